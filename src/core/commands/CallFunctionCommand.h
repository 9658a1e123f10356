#pragma once

#include "core/commands/Command.h"

// Calls a function.
class CallFunctionCommand : public Command {
public:
    explicit CallFunctionCommand(const Callback<>& function) : _function(function) {}

    void destroy() override;

protected:
    void execute() final;

private:
    Callback<> _function;
};
