#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementEvent;
class GUICardDeckCategoryButton;

// The bar beside the views. It has a button for each category of the card book (GUICardDeck), which tells how many
// cards or packs the player has there. After hide() the bar comes back with the next news of cards.
// ElementMouseEvent::CLICK_EVENT tells that the player has tapped a button, even if it is the same one again. The event
// is sent a moment after the tap, as in a tab sheet.
class GUICardDeckPageControl : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the button that was tapped last, as an index into GUICardDeck::PAGE_CONTEXT; -1 before the first tap.
    int nCurrentTabIndex() const { return _nCurrentTabIndex; }
    GUICardDeckCategoryButton* getTabButton(int nIndex) const { return _buttons[nIndex]; }
    void resetAllPressedHighlights();

protected:
    void init() override;
    void build() override;

private:
    void drawFrame();
    void onButton(const ElementEvent& event);
    void showChoice();
    void onNews();
    void updateAmounts();
    void showNewPacks();

    QList<Ref<GUICardDeckCategoryButton>> _buttons;
    int _nCurrentTabIndex = -1;
    // How many packs the player knows of; -1 before the gateway has told.
    int _nPacks = -1;
};
