#pragma once

#include "elements/cards/GUICardSlot.h"

class GUICardAmount;
class GUIStarsButton;
class GUI_KQ_Content;

// A place in the card book, with all copies that the club has of one card. If the club has none left, the card is
// shown faintly, with a button to buy it if the shop sells it.
class GUICardDeckCardSlot : public GUICardSlot {
public:
    static constexpr double INSET = 4;

    using GUICardSlot::GUICardSlot;

    // Shows how many copies the club has. A card that it may not use is grey.
    void showStack(const Ref<Data_card>& card, int nAmount, bool bIsUsable);
    // Returns the card of the stack, also while there are no copies.
    const Ref<Data_card>& card() const { return _dataCard; }

    // Puts so many copies of the card into the slot. Without a record it takes them out.
    void setItemData(const Ref<Data>& data = nullptr, int nAmount = 1) override;
    // Lets the player drag the card or not, and marks a card that he can drag.
    void markAsDraggable(bool bDraggable);

protected:
    void init() override;
    void build() override;
    void onClick() override;
    void onDestroy() override;

private:
    void showAmount();

    Ref<Data_card> _dataCard;
    Ref<GUI_KQ_Content> _slotBackground;
    Ref<GUIStarsButton> _btnBuyCard;
    Ref<GUICardAmount> _cardAmount;
};
