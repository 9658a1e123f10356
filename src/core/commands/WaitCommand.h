#pragma once

#include "core/commands/Command.h"

// A pause, alone or between other commands. It takes whole steps of the frame timer, and at least one.
class WaitCommand : public Command {
public:
    explicit WaitCommand(double nSeconds);

    void destroy() override;

protected:
    void execute() override;

private:
    void onTimer();

    // The time in milliseconds.
    quint32 _nDelay;
};
