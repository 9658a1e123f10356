#include "core/commands/CallFunctionCommand.h"

#include "runtime/base/Error.h"

void CallFunctionCommand::execute()
{
    // Catches what the function throws, since those who wait for the end of the command go on after an error as well.
    guard([this] { _function(); });
    complete();
}

void CallFunctionCommand::destroy()
{
    Command::destroy();
    _function = nullptr;
}
