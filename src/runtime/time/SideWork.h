#pragma once

#include "runtime/time/Clock.h"

#include <atomic>
#include <functional>

// Does heavy work on a second thread, so that no frame waits for it. One piece of work follows another, and none may
// touch what others use. Under a ManualClock no time passes meanwhile, so that a test sees the same each time.
class SideWork : public Object {
public:
    // Runs the work on the second thread, then calls onDone on the main one, in a later turn of the event loop.
    static Ref<SideWork> start(const std::function<void()>& work, const Callback<>& onDone);
    // Drops the work, which nobody needs any more: no callback comes, and what has not begun is left out.
    void stop()
    {
        _onDone = {};
        *_isNeeded = false;
    }

private:
    void finish();

    Callback<> _onDone;
    // Whether the work is still needed. The second thread reads this, too.
    std::shared_ptr<std::atomic_bool> _isNeeded = std::make_shared<std::atomic_bool>(true);
    // Finishes the work under a ManualClock.
    Timer _finishing;
    // Holds the object until the work is done.
    Ref<SideWork> _self;
};
