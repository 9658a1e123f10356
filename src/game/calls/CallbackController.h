#pragma once

#include "core/events/CallbackList.h"

#include <QString>

#include <map>

class DataVect;

// The base of the controllers that tell the outcome of their gateway calls, and whatever else happens, to callbacks by type.
class CallbackController : public Object {
public:
    // With the records, or none, and whether the call failed.
    using DataCallback = Callback<Ref<DataVect>, bool>;

    void addCallback(const QString& sType, const DataCallback& callback) { _callbacks[sType].add(callback); }
    void removeCallback(const QString& sType, const DataCallback& callback);

    virtual void destroy();

protected:
    void triggerCallbacks(const QString& sType, const Ref<DataVect>& dataVect = nullptr, bool bFailed = false);

private:
    std::map<QString, CallbackList<Ref<DataVect>, bool>> _callbacks;
};
