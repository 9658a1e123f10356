#pragma once

#include "runtime/base/Event.h"

// A piece of work, possibly one that takes time, which tells when it is done. Its owner holds it until then, and can
// start it again afterwards.
class Command : public EventDispatcher {
public:
    static constexpr Literal COMPLETE = u"complete";

    void start();
    // Gives the work up. A step that has begun may go on, but nobody hears of its end.
    virtual void abort() { _bIsAborted = true; }
    // Ends the work for good and lets go of what it holds.
    virtual void destroy() { abort(); }

protected:
    // Does the work, or begins it. Calls complete() when it is done.
    virtual void execute() = 0;
    void complete();

private:
    bool _bIsAborted = false;
};
