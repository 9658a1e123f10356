#include "core/commands/Command.h"

void Command::start()
{
    // Its owner may drop it while it works.
    const Ref<Command> held = this;
    _bIsAborted = false;
    execute();
}

void Command::complete()
{
    if (!_bIsAborted)
        dispatchEvent(Event(COMPLETE));
}
