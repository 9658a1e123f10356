#include "core/commands/TweenCommand.h"

#include "runtime/base/Error.h"

void TweenCommand::execute()
{
    // Completes at once if the object is gone, since nothing is left to move.
    if (!_target) {
        complete();
        return;
    }
    TweenOptions options = _options;
    options.onComplete = {this, &TweenCommand::onEnd};
    tween(_target, _nSeconds, _aValues, options);
}

void TweenCommand::onEnd()
{
    // The tween has called onEnd() in place of the caller's own function, which is called here. An error in it stops
    // nothing else.
    guard([this] { _options.onComplete(); });
    stopTweens(_target);
    complete();
}

void TweenCommand::abort()
{
    Command::abort();
    stopTweens(_target);
}
