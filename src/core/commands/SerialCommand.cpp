#include "core/commands/SerialCommand.h"

#include "core/error/GameError.h"

void SerialCommand::execute()
{
    Precondition::checkBool(!_bIsRunning, u"The serial command is already running!"_s);
    _nCurrent = 0;
    if (_aCommands.empty()) {
        complete();
        return;
    }
    _bIsRunning = true;
    startCurrent();
}

void SerialCommand::startCurrent()
{
    const Ref<Command> command = _aCommands[_nCurrent];
    command->addEventListener(COMPLETE, {this, &SerialCommand::onComplete});
    command->start();
}

void SerialCommand::onComplete()
{
    _aCommands[_nCurrent]->removeEventListener(COMPLETE, {this, &SerialCommand::onComplete});
    if (++_nCurrent < _aCommands.size()) {
        startCurrent();
        return;
    }
    _bIsRunning = false;
    complete();
}

void SerialCommand::abort()
{
    Command::abort();
    _bIsRunning = false;
    if (_nCurrent < _aCommands.size()) {
        _aCommands[_nCurrent]->removeEventListener(COMPLETE, {this, &SerialCommand::onComplete});
        _aCommands[_nCurrent]->abort();
    }
}

void SerialCommand::reset()
{
    abort();
    for (const Ref<Command>& command : std::exchange(_aCommands, {}))
        command->destroy();
}
