#include "runtime/base/Single.h"

#include "runtime/base/PerRun.h"

#include <algorithm>
#include <vector>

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

// In reverse order. Whoever ends may still ask for others, which then end with the rest.
template <class IsMeant>
void endLast(const IsMeant& isMeant)
{
    for (;;) {
        const auto last = std::find_if(slots().rbegin(), slots().rend(), isMeant);
        if (last == slots().rend())
            return;
        Ref<Object>* const object = last->object;
        slots().erase(std::next(last).base());
        const Ref<Object> ending = std::exchange(*object, nullptr);
    }
}

} // namespace

void detail::keepSingle(Ref<Object>* slot, Lifetime lifetime) { slots().push_back({slot, lifetime}); }

void detail::afterRun(std::function<void()> restore) { changedValues().push_back(std::move(restore)); }

void endLoginSingles()
{
    endLast([](const Slot& slot) { return slot.lifetime == detail::Lifetime::Login; });
}

void endSingles()
{
    endLast([](const Slot&) { return true; });
    for (const std::function<void()>& restore : std::exchange(changedValues(), {}))
        restore();
}
