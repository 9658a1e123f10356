#include "core/commands/CallFunctionCommand.h"

#include "runtime/base/Error.h"

void CallFunctionCommand::execute()
{
    // Completes even after an error in the function, since others wait for the command's end.
    guard([this] { _function(); });
    complete();
}

void CallFunctionCommand::destroy()
{
    Command::destroy();
    _function = nullptr;
}
