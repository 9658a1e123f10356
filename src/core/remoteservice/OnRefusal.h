#pragma once

#include "core/remoteservice/ProcessResponse.h"

// Tells what happens when a call is refused. The player reads why in a popup; the function enables again what has
// waited:
//
//     _buying.start(…, {this, &GUIShop::onBought}, {this, &GUIShop::enable});
//
// A caller that has a better place for the reason, such as a line under the field, tells it itself:
//
//     _checking.start(…, {this, &GUIForm::onFree}, toldBy(this, &GUIForm::showReason));
//
// Nobody tells the player of a call that he knows nothing of: untold().
class OnRefusal {
public:
    enum class Teller { Popup, Caller, Nobody };

    OnRefusal() = default;
    OnRefusal(const ResponseCallback& function, Teller teller = Teller::Popup) : _function(function), _teller(teller) {}
    template <class Owner, class Function>
    OnRefusal(Owner* owner, Function function) : _function(owner, function)
    {}

    // Whether the object that is called back still lives.
    bool isHeard() const { return bool(_function); }
    // Drops the callback of an object that is gone. A popup then says what it would have told.
    void forgetOwner();
    void operator()(const Ref<DataVect>& reason) const;

private:
    ResponseCallback _function;
    Teller _teller = Teller::Popup;
};

inline OnRefusal toldBy(const ResponseCallback& function) { return {function, OnRefusal::Teller::Caller}; }
template <class Owner, class Function>
OnRefusal toldBy(Owner* owner, Function function)
{
    return toldBy(ResponseCallback(owner, function));
}

inline OnRefusal untold(const ResponseCallback& function = {}) { return {function, OnRefusal::Teller::Nobody}; }
template <class Owner, class Function>
OnRefusal untold(Owner* owner, Function function)
{
    return untold(ResponseCallback(owner, function));
}
