#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/loading/PreloadObserver.h"
#include "game/records/Core_Enum_PreloaderSteps.h"

// The news of the club.
class GUIUserEventsIconBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Opens the first challenge to a one-on-one match that waits for an answer. False when there is none.
    bool openChallenge() { return false; }

protected:
    void init() override { _width = _height = 0; }
    void build() override { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_EVENT_QUEUE_BUILT); }
};
