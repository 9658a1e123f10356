#pragma once

#include "runtime/time/Clock.h"

#include <functional>

// Heavy work beside the main thread, so that no frame waits for it. One piece follows another, and none may touch what others use.
// A clock that is wound by hand stands still meanwhile: a test sees the same each time.
class SideWork : public Object {
public:
    // Its end is told in a later turn.
    static Ref<SideWork> start(const std::function<void()>& work, const Callback<>& onDone);
    // Nobody needs it any more, nor hears of it.
    void stop() { _onDone = {}; }

private:
    void finish();

    Callback<> _onDone;
    Timer _turn;
    // Until the work is done.
    Ref<SideWork> _self;
};
