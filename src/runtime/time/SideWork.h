#pragma once

#include "runtime/time/Clock.h"

#include <atomic>
#include <functional>

// Does heavy work beside the main thread, so that no frame waits for it. One piece follows another, and none may touch
// what others use. A clock that is wound by hand stands still meanwhile: a test sees the same each time.
class SideWork : public Object {
public:
    // Runs the work beside the main thread. onDone comes in a later turn.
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
    // Whether the work is still needed. This is also read beside the main thread.
    std::shared_ptr<std::atomic_bool> _isNeeded = std::make_shared<std::atomic_bool>(true);
    Timer _turn;
    // Holds the object until the work is done.
    Ref<SideWork> _self;
};
