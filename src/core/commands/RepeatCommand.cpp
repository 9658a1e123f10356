#include "core/commands/RepeatCommand.h"

#include "core/timer/FrameTimer.h"

void RepeatCommand::execute()
{
    _command->addEventListener(COMPLETE, {this, &RepeatCommand::onComplete});
    run();
}

void RepeatCommand::run()
{
    _bIsStarting = true;
    _command->start();
    _bIsStarting = false;
}

void RepeatCommand::onComplete()
{
    // A command that completes inside start() waits for the next tick. If it were started again at once, run() would
    // call itself without end.
    if (_bIsStarting)
        FrameTimer::getInstance()->yield({this, &RepeatCommand::run});
    else
        run();
}

void RepeatCommand::abort()
{
    Command::abort();
    FrameTimer::getInstance()->removeCallback({this, &RepeatCommand::run});
    if (_command) {
        _command->removeEventListener(COMPLETE, {this, &RepeatCommand::onComplete});
        _command->abort();
    }
}

void RepeatCommand::destroy()
{
    abort();
    if (const Ref<Command> command = std::exchange(_command, nullptr))
        command->destroy();
}
