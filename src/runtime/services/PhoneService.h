#pragma once

#include "runtime/base/Callback.h"
#include "runtime/time/Clock.h"

// A service that the phone may or may not have, such as push messages. Each service has a class that stands for a phone
// without it, and answers every request with a failure. Where the phone has the service, a derived class does the work.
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
