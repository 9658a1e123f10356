#include "pending/Controller.h"

#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"

#include <array>

namespace {

struct Layers : Object {
    void constructed() override
    {
        for (Ref<KQSprite>& layer : layers) {
            layer = make<KQSprite>();
            layer->mouseEnabled(false);
            Stage::getInstance()->addChild(layer);
        }
    }
    std::array<Ref<KQSprite>, 5> layers;
};

} // namespace

KQSprite* Controller::spViews() { return single<Layers>()->layers[0]; }
KQSprite* Controller::spWindows() { return single<Layers>()->layers[1]; }
KQSprite* Controller::spContextBubbles() { return single<Layers>()->layers[2]; }
KQSprite* Controller::spPopup() { return single<Layers>()->layers[3]; }
KQSprite* Controller::spTooltips() { return single<Layers>()->layers[4]; }

void Controller::showDebugText(const QString& sText) { qWarning("%s", qUtf8Printable(sText)); }
