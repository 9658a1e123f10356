#pragma once

#include "core/ui/dragging/GUIDragManagerClick.h"
#include "runtime/base/Single.h"

class Data_card;
class GUICardSlot;

// Moves cards between the card book and the open card mask, the only time when they can be dragged.
class GUIDragManagerCard : public GUIDragManagerClick {
public:
    static GUIDragManagerCard* getInstance() { return single<GUIDragManagerCard>(); }
    // Removes all slots, and lets go of what is dragged. Called when the game layer ends: the next one brings slots of
    // its own.
    static void freeInstance();

    bool isCardSelected(const Data_card& card) const;
    // Moves a card from the book into the mask, as if the player had dragged it; also when its page is not shown.
    void pushToCardMask(const Ref<Data_card>& card, GUICardSlot* cardMaskSlot);

    // Sets whether a tap on the selected card leaves it selected.
    void bDisableClickDeselection(bool bDisable) { _bDisableClickDeselection = bDisable; }

protected:
    void constructed() override;
    void selectSlot(GUIDragTargetSlot* slotClicked) override;
    void onSlotClicked(const ElementMouseEvent& event) override;

private:
    friend struct Maker;
    GUIDragManagerCard();

    bool _bDisableClickDeselection = false;
    // Whether selectSlot() is called for a tap of the player's.
    bool _bIsTapped = false;
};
