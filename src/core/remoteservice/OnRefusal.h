#pragma once

#include "core/remoteservice/ProcessResponse.h"

// Says what happens when a call is refused. The player reads why in a popup, and the function is called, which can
// enable his buttons again:
//
//     _buying.start(…, {this, &GUIShop::onBought}, {this, &GUIShop::enable});
//
// A caller that has a better place for the reason, such as a line under the field, shows it there, and no popup comes:
//
//     _checking.start(…, {this, &GUIForm::onFree}, toldBy(this, &GUIForm::showReason));
//
// A call that the player knows nothing of is untold(): only the function is called.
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
    // Drops the callback of an object that is gone. If it would have shown the reason, a popup does so.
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
