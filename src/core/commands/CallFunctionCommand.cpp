#include "core/commands/CallFunctionCommand.h"

#include "runtime/base/Error.h"

void CallFunctionCommand::execute()
{
    // Whoever waits for the end goes on after an error as well.
    guard([this] { _function(); });
    complete();
}

void CallFunctionCommand::destroy()
{
    Command::destroy();
    _function = nullptr;
}
