#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

class Data_card;

// A slot for cards, in the card book or in a card mask.
class GUICardSlot : public GUIDragTargetSlot {
public:
    using GUIDragTargetSlot::GUIDragTargetSlot;

    // Returns the card in the slot, or nullptr.
    Ref<Data_card> dataCard() const;

protected:
    void buildItem(KQSprite* spAnchorItem) override;
};
