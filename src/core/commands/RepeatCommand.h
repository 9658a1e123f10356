#pragma once

#include "core/commands/Command.h"

// Runs a command again and again until it is aborted; it never completes.
class RepeatCommand : public Command {
public:
    explicit RepeatCommand(const Ref<Command>& command) : _command(command) {}

    void abort() override;
    void destroy() override;

protected:
    void execute() final;

private:
    void run();
    void onComplete();

    Ref<Command> _command;
    bool _bIsStarting = false;
};
