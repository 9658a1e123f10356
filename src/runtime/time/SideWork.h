#pragma once

#include "runtime/time/Clock.h"

#include <functional>

// Heavy work beside the main thread, so that no frame waits for it. One piece follows another, and none may touch what
// others use. A clock that is wound by hand stands still meanwhile: a test sees the same each time.
class SideWork : public Object {
public:
    // Runs the work beside the main thread. onDone comes in a later turn.
    static Ref<SideWork> start(const std::function<void()>& work, const Callback<>& onDone);
    // Drops the callback: nobody needs the work any more.
    void stop() { _onDone = {}; }

private:
    void finish();

    Callback<> _onDone;
    Timer _turn;
    // Holds the object until the work is done.
    Ref<SideWork> _self;
};
