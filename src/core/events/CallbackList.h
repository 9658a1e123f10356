#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Error.h"

#include <algorithm>
#include <vector>

// Callbacks in the order in which they came; the same one may be in the list twice. The list may change while it is walked:
// who was removed or is gone is not called, who was added is.
template <class... Args>
class CallbackList {
public:
    void add(const Callback<Args...>& callback)
    {
        std::erase_if(_entries, [](const Entry& entry) { return !entry.callback; });
        _entries.push_back({++_last, callback});
    }

    // The first of several equal ones.
    void remove(const Callback<Args...>& callback)
    {
        const auto found = std::find_if(_entries.begin(), _entries.end(),
                                        [&](const Entry& entry) { return entry.callback == callback; });
        if (found != _entries.end())
            _entries.erase(found);
    }

    void clear() { _entries.clear(); }

    void call(Args... args) const
    {
        quint64 called = 0;
        while (const Entry* next = after(called)) {
            called = next->number;
            const Callback<Args...> callback = next->callback;
            guard([&] { callback(args...); });
        }
    }

private:
    struct Entry {
        quint64 number;
        Callback<Args...> callback;
    };

    const Entry* after(quint64 number) const
    {
        const auto next = std::upper_bound(_entries.begin(), _entries.end(), number,
                                           [](quint64 number, const Entry& entry) { return number < entry.number; });
        return next == _entries.end() ? nullptr : &*next;
    }

    // By ascending number.
    std::vector<Entry> _entries;
    quint64 _last = 0;
};
