#include "runtime/base/Single.h"

#include "runtime/base/PerRun.h"

#include <algorithm>

namespace {

struct Slot {
    Ref<Object>* object;
    detail::Lifetime lifetime;
};

std::vector<Slot>& slots()
{
    static auto* const all = new std::vector<Slot>;
    return *all;
}

std::vector<std::function<void()>>& changedValues()
{
    static auto* const all = new std::vector<std::function<void()>>;
    return *all;
}

// Nothing calls such an object any more, as if it were gone.
struct Silenced : Object {
    static void from(const Object& object) { (object.*&Silenced::forgetWeakly)(); }
};

} // namespace

void detail::keepSingle(Ref<Object>* slot, Lifetime lifetime) { slots().push_back({slot, lifetime}); }

void detail::afterRun(std::function<void()> restore) { changedValues().push_back(std::move(restore)); }

std::vector<Ref<Object>> endLoginSingles()
{
    std::vector<Ref<Object>> ended;
    std::erase_if(slots(), [&](const Slot& slot) {
        const bool isMeant = slot.lifetime == detail::Lifetime::Login;
        if (isMeant)
            ended.insert(ended.begin(), std::exchange(*slot.object, nullptr));
        return isMeant;
    });
    for (const Ref<Object>& object : ended)
        Silenced::from(*object);
    return ended;
}

void endSingles()
{
    // Whoever ends may still ask for others, which then end with the rest.
    while (!slots().empty()) {
        Ref<Object>* const object = slots().back().object;
        slots().pop_back();
        const Ref<Object> ending = std::exchange(*object, nullptr);
    }
    for (const std::function<void()>& restore : std::exchange(changedValues(), {}))
        restore();
}
