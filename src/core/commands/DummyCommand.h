#pragma once

#include "core/commands/Command.h"

// A command that is done at once. It stands where a command is expected and there is nothing to do.
class DummyCommand : public Command {
protected:
    void execute() final { complete(); }
};
