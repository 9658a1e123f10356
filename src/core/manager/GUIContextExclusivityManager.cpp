#include "core/manager/GUIContextExclusivityManager.h"

#include "core/ui/context/GUISimpleContextContainer.h"
#include "runtime/base/Single.h"

GUIContextExclusivityManager* GUIContextExclusivityManager::getInstance()
{
    return single<GUIContextExclusivityManager>();
}

void GUIContextExclusivityManager::open(GUISimpleContextContainer* context)
{
    auto& contexts = _contexts.at(context->styleGUISimpleContextContainer()->nContextType);
    while (!contexts.empty()) {
        const Ref<GUISimpleContextContainer> last = contexts.back().get();
        if (last && last != context && last->bOpen() && last->contains(context->alignElement()))
            break;
        contexts.pop_back();
        if (last && last != context)
            last->close();
    }
    contexts.push_back(context);
}

void GUIContextExclusivityManager::closeExclusiveContext(bool bAnimate, int type)
{
    for (const Weak<GUISimpleContextContainer>& context : std::exchange(_contexts.at(type), {})) {
        if (const Ref<GUISimpleContextContainer> held = context.get())
            held->close(bAnimate);
    }
}
