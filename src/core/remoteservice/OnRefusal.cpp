#include "core/remoteservice/OnRefusal.h"

#include "core/error/ErrorPopups.h"
#include "runtime/base/Error.h"

void OnRefusal::forgetOwner()
{
    _function = {};
    if (_teller == Teller::Caller)
        _teller = Teller::Popup;
}

void OnRefusal::operator()(const Ref<DataVect>& reason) const
{
    // Keeps what the popup needs, since the owner's function may end this object, and the call that holds the reason.
    const Ref<DataVect> told = reason;
    const bool isForPopup = _teller == Teller::Popup || (_teller == Teller::Caller && !_function);
    // Calls the function before the popup opens, so that the popup stands above whatever the function opens.
    guard([&] { _function(told); });
    if (isForPopup)
        ErrorPopups::current().showRefusal(*told);
}
