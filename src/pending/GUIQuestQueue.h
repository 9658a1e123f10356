#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/loading/PreloadObserver.h"
#include "game/records/Core_Enum_PreloaderSteps.h"

// The quests that are open.
class GUIQuestQueue : public GUIElement {
public:
    using GUIElement::GUIElement;

    // What the tutorial wants a screen to open with, or none.
    Value checkScreenParams(const QString& /*sView*/, const QString& /*sScreen*/) const { return {}; }

protected:
    void init() override { _width = _height = 0; }
    void build() override { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_QUEST_QUEUE_BUILT); }
};
