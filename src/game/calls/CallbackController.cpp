#include "game/calls/CallbackController.h"

#include "core/datas/DataVect.h"

void CallbackController::removeCallback(const QString& sType, const DataCallback& callback)
{
    const auto found = _callbacks.find(sType);
    if (found != _callbacks.end())
        found->second.remove(callback);
}

void CallbackController::triggerCallbacks(const QString& sType, const Ref<DataVect>& dataVect, bool bFailed)
{
    // One of them may drop the controller.
    const Ref<CallbackController> held = this;
    const auto found = _callbacks.find(sType);
    if (found != _callbacks.end())
        found->second.call(dataVect, bFailed);
}

void CallbackController::destroy()
{
    // The lists stay, since one of them may be running.
    for (auto& [sType, callbacks] : _callbacks)
        callbacks.clear();
}
