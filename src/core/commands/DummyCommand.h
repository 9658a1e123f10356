#pragma once

#include "core/commands/Command.h"

// Is done at once: for places that expect a command where there is nothing to do.
class DummyCommand : public Command {
protected:
    void execute() final { complete(); }
};
