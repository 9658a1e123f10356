#include "core/ui/context/GUIContextExclusivityManager.h"

#include "core/ui/context/GUISimpleContextContainer.h"
#include "runtime/base/Single.h"

GUIContextExclusivityManager* GUIContextExclusivityManager::getInstance()
{
    return single<GUIContextExclusivityManager>();
}

void GUIContextExclusivityManager::open(GUISimpleContextContainer* context)
{
    const int nType = context->styleGUISimpleContextContainer()->nContextType;
    constexpr bool Animated = true;
    // A quest's bubble would lie over the one that opens now.
    if (nType == GUI_Enum_ContextContainerType::CONTEXT)
        closeExclusiveContext(Animated, GUI_Enum_ContextContainerType::QUEST);
    auto& contexts = _contexts.at(nType);
    while (!contexts.empty()) {
        const Ref<GUISimpleContextContainer> last = contexts.back().get();
        // The new bubble was opened from within this one, which stays open.
        if (last && last != context && last->bOpen() && last->contains(context->alignElement()))
            break;
        contexts.pop_back();
        if (last && last != context)
            last->close();
    }
    contexts.push_back(context);
}

GUISimpleContextContainer* GUIContextExclusivityManager::current() const
{
    const auto& contexts = _contexts.at(GUI_Enum_ContextContainerType::CONTEXT);
    const auto open = std::find_if(contexts.rbegin(), contexts.rend(),
                                   [](const auto& context) { return context && context->bOpen(); });
    return open == contexts.rend() ? nullptr : open->get();
}

void GUIContextExclusivityManager::closeExclusiveContext(bool bAnimate, int type)
{
    for (const Weak<GUISimpleContextContainer>& context : std::exchange(_contexts.at(type), {})) {
        if (const Ref<GUISimpleContextContainer> held = context.get())
            held->close(bAnimate);
    }
}
