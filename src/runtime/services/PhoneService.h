#pragma once

#include "runtime/base/Callback.h"
#include "runtime/time/Clock.h"

// A service that the phone may or may not have. The classes derived from this one are also their own "not supported
// here" form: what a device does not have says so and answers every request with a failure.
class PhoneService : public Object {
public:
    virtual bool isSupported() const { return false; }

    // Drops all answers that are still on their way.
    void dispose() { _answers = make<Object>(); }

protected:
    // Answers in a later turn, never inside the call that asks.
    template <class F>
    void answer(F function)
    {
        callLater({_answers.get(), std::move(function)});
    }

private:
    Ref<Object> _answers = make<Object>();
};
