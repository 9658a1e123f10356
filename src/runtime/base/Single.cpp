#include "runtime/base/Single.h"

#include <vector>

namespace {

std::vector<Ref<Object>*>& slots()
{
    static auto* const all = new std::vector<Ref<Object>*>;
    return *all;
}

} // namespace

void detail::keepSingle(Ref<Object>* slot) { slots().push_back(slot); }

void endSingles()
{
    while (!slots().empty()) {
        Ref<Object>* slot = slots().back();
        slots().pop_back();
        *slot = nullptr;
    }
}
