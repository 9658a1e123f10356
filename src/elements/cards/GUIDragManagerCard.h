#pragma once

#include "core/ui/dragging/GUIDragManagerClick.h"
#include "runtime/base/Single.h"

class Data_card;
class GUICardSlot;

// Moves cards between the card book and the open card mask. Cards can be dragged only while a mask is open.
class GUIDragManagerCard : public GUIDragManagerClick {
public:
    static GUIDragManagerCard* getInstance() { return single<GUIDragManagerCard>(); }
    // Removes all slots, and drops what is being dragged. Called when the player logs out. The next login brings new
    // slots.
    static void freeInstance();

    bool isCardSelected(const Data_card& card) const;
    // Moves a card from the book into the slot of the mask, as if the player had dragged it. The card's page need not
    // be open.
    void pushToCardMask(const Ref<Data_card>& card, GUICardSlot* cardMaskSlot);

    // Sets whether a selected card stays selected when it is tapped again.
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
