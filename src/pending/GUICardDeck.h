#pragma once

#include "core/ui/elements/GUIElement.h"
#include "enums/Core_Enum_PreloaderSteps.h"
#include "observer/PreloadObserver.h"

// The player's cards.
class GUICardDeck : public GUIElement {
public:
    using GUIElement::GUIElement;

    void hideAll() { hide(); }

protected:
    void init() override { _width = _height = 0; }
    void build() override { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_CARD_DECK_BUILT); }
};
