#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

class Data_card;

// A place for cards.
class GUICardSlot : public GUIDragTargetSlot {
public:
    using GUIDragTargetSlot::GUIDragTargetSlot;

    // Returns the card in the slot, or nullptr.
    Ref<Data_card> dataCard() const;

protected:
    void buildItem(KQSprite* spAnchorItem) override;
};
