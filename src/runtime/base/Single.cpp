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

// Switches off an object's callbacks, as if it were gone. The function for that is protected in Object, so a derived
// class has to name it.
struct Silenced : Object {
    static void from(const Object& object) { (object.*&Silenced::forgetWeakly)(); }
};

template <class Condition>
std::vector<Ref<Object>> end(const Condition& isMeant)
{
    std::vector<Ref<Object>> ended;
    std::erase_if(slots(), [&](const Slot& slot) {
        if (!isMeant(slot))
            return false;
        ended.insert(ended.begin(), std::exchange(*slot.object, nullptr));
        return true;
    });
    for (const Ref<Object>& object : ended)
        Silenced::from(*object);
    return ended;
}

} // namespace

void detail::keepSingle(Ref<Object>* slot, Lifetime lifetime) { slots().push_back({slot, lifetime}); }

void detail::afterRun(std::function<void()> restore) { restorers().push_back(std::move(restore)); }

std::vector<Ref<Object>> endLoginSingles()
{
    return end([](const Slot& slot) { return slot.lifetime == detail::Lifetime::Login; });
}

// A reset: the client begins anew within a login, see ResetSingles.h.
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
