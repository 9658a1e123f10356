#pragma once

#include "elements/cards/GUICardSlot.h"

class GUICardAmount;
class GUIStarsButton;
class GUI_KQ_Content;

// A stack of the club's cards in the book. Without copies it shows the card faintly, and offers it where the shop sells
// it.
class GUICardDeckCardSlot : public GUICardSlot {
public:
    static constexpr double INSET = 4;

    using GUICardSlot::GUICardSlot;

    // Shows how many copies the club has. A card that it may not use is grey.
    void showStack(const Ref<Data_card>& card, int nAmount, bool bIsUsable);
    // Returns the card of the stack, also while there are no copies.
    const Ref<Data_card>& card() const { return _dataCard; }

    void setItemData(const Ref<Data>& data = nullptr, int nAmount = 1) override;
    // Marks whether the card fits the open card mask.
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
