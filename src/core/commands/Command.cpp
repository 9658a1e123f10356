#include "core/commands/Command.h"

void Command::start()
{
    // Keeps the command alive: its owner may drop it while it works.
    const Ref<Command> held = this;
    _bIsAborted = false;
    execute();
}

void Command::complete()
{
    if (!_bIsAborted)
        dispatchEvent(Event(COMPLETE));
}
