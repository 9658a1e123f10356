#pragma once

#include "core/commands/Command.h"

// Runs its commands one after another. COMPLETE comes after the last one.
//
//     make<SerialCommand>(make<TweenCommand>(...), make<WaitCommand>(0.5))->start();
class SerialCommand : public Command {
public:
    template <std::derived_from<Command>... C>
    explicit SerialCommand(const Ref<C>&... commands) : _aCommands{commands...}
    {}

    void push(const Ref<Command>& command) { _aCommands.push_back(command); }

    void abort() override;
    // Destroys the commands and begins with an empty list.
    void reset();
    void destroy() override { reset(); }

    bool bIsRunning() const { return _bIsRunning; }

protected:
    void execute() final;

private:
    void startCurrent();
    void onComplete();

    std::vector<Ref<Command>> _aCommands;
    std::size_t _nCurrent = 0;
    bool _bIsRunning = false;
};
