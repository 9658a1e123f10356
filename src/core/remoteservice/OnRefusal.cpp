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
    const Ref<DataVect> told = reason;
    const bool isForPopup = _teller == Teller::Popup || (_teller == Teller::Caller && !_function);
    // Calls the owner's function before the popup opens, so that the popup stands above whatever the function opens.
    // The function may also end this object.
    guard([&] { _function(told); });
    if (isForPopup)
        ErrorPopups::current().showRefusal(*told);
}
