#pragma once

#include "runtime/base/Callback.h"

// The base of NewDay and NewMoney: calls back when a value has changed. It is looked at with each piece of news of the
// club's resources, which also come when nothing has changed.
class NewValue {
public:
    // Calls back at each change from now on.
    void listen(const Callback<>& onNewValue);

protected:
    using Source = qint64 (*)();
    explicit NewValue(Source valueNow) : _valueNow(valueNow) {}

private:
    const Source _valueNow;
    qint64 _nLast = 0;
    // The listener, which ends with this member.
    const Ref<Object> _listener = make<Object>();
};
