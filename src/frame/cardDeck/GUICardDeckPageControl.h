#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementEvent;
class GUICardDeckCategoryButton;

// The bar beside the views, with a button for each category of the card book (GUICardDeck) and the number of cards or
// packs behind it. After hide() it comes back with the next news of cards. ElementMouseEvent::CLICK_EVENT tells that
// the player has tapped a button, even if it is the same one again. It is sent a moment after the tap, as in a tab
// sheet.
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
