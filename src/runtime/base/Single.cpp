#include "runtime/base/Single.h"

#include "runtime/base/Error.h"
#include "runtime/base/PerRun.h"
#include "runtime/base/ResetSingles.h"

#include <algorithm>

namespace {

struct Slot {
    // The place in which single() or perLogin() holds the object.
    Ref<Object>* object;
    detail::Lifetime lifetime;
    bool endsWithReset = false;
};

// This list and those below are never destroyed: static objects may ask for them until the very end of the program.
std::vector<Slot>& slots()
{
    static auto* const all = new std::vector<Slot>;
    return *all;
}

// Returns the functions that give each changed PerRun its first value again.
std::vector<std::function<void()>>& restorers()
{
    static auto* const all = new std::vector<std::function<void()>>;
    return *all;
}

// Returns the functions that objects have given for a reset, in which they forget the club.
std::vector<Callback<>>& forgetters()
{
    static auto* const all = new std::vector<Callback<>>;
    return *all;
}

// Ends the objects for whose slots the condition is true. Returns them, the youngest first.
template <class Condition>
std::vector<Ref<Object>> end(const Condition& isMeant)
{
    std::vector<Ref<Object>> ended;
    for (const Slot& slot : slots()) {
        if (isMeant(slot))
            ended.insert(ended.begin(), std::exchange(*slot.object, nullptr));
    }
    std::erase_if(slots(), [](const Slot& slot) { return !*slot.object; });
    // The caller still holds the objects, but nothing shall reach them any more.
    for (const Ref<Object>& object : ended)
        object->forgetWeakly();
    return ended;
}

} // namespace

void detail::keepSingle(Ref<Object>* slot, Lifetime lifetime) { slots().push_back({slot, lifetime}); }

void detail::afterRun(std::function<void()> restore) { restorers().push_back(std::move(restore)); }

std::vector<Ref<Object>> endLoginSingles()
{
    return end([](const Slot& slot) { return slot.lifetime == detail::Lifetime::Login; });
}

void endSingles()
{
    // Objects that end may still ask for others, which then end with the rest.
    while (!slots().empty()) {
        Ref<Object>* const object = slots().back().object;
        slots().pop_back();
        const Ref<Object> ending = std::exchange(*object, nullptr);
    }
    for (const std::function<void()>& restore : std::exchange(restorers(), {}))
        restore();
}

// The functions below are for a reset: the client begins anew within a login, see ResetSingles.h.

void endsWithReset(const Object* single)
{
    std::ranges::find(slots(), single, [](const Slot& slot) { return slot.object->get(); })->endsWithReset = true;
}

void forgetsWithReset(const Callback<>& forget)
{
    std::erase_if(forgetters(), [](const Callback<>& known) { return !known; });
    forgetters().push_back(forget);
}

std::vector<Ref<Object>> resetSingles()
{
    // The latest comes first, as with the objects that end.
    const std::vector<Callback<>> callbacks(forgetters().rbegin(), forgetters().rend());
    for (const Callback<>& forget : callbacks)
        guard([&] { forget(); });
    return end([](const Slot& slot) { return slot.endsWithReset; });
}
