#pragma once

#include "runtime/base/Callback.h"
#include "runtime/time/Clock.h"

// A service that the phone may or may not have. For a phone without it there is still an object of the service's class,
// which says so and answers every request with a failure. Classes derived from that one do the work.
class PhoneService : public Object {
public:
    virtual bool isSupported() const { return false; }

    // Drops all answers that are still on their way. The service can still be asked again.
    void dispose() { _answers = make<Object>(); }

protected:
    // Answers in a later turn, never inside the call that asks.
    template <class F>
    void answer(F function)
    {
        callLater({_answers.get(), std::move(function)});
    }

private:
    // Carries the answers that are on their way, which end with it.
    Ref<Object> _answers = make<Object>();
};
