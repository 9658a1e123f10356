#pragma once

#include "core/commands/Command.h"

// Lets time pass, in steps of the frame timer.
class WaitCommand : public Command {
public:
    explicit WaitCommand(double nSeconds);

    void destroy() override;

protected:
    void execute() override;

private:
    void onTimer();

    quint32 _nDelay;
};
