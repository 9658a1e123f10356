#pragma once

#include "core/commands/Command.h"
#include "runtime/time/Tween.h"

// Moves an object's properties. At its end, and when it is aborted, all tweens of that object stop.
class TweenCommand : public Command {
public:
    TweenCommand(Object* target, double nSeconds, const std::vector<TweenTo>& aValues, const TweenOptions& options = {})
        : _target(target),
          _nSeconds(nSeconds),
          _aValues(aValues),
          _options(options)
    {}

    void abort() override;

protected:
    void execute() final;

private:
    void onEnd();

    Weak<Object> _target;
    double _nSeconds;
    std::vector<TweenTo> _aValues;
    TweenOptions _options;
};
