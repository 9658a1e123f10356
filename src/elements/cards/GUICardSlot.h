#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

class Data_card;

// A place for cards.
class GUICardSlot : public GUIDragTargetSlot {
public:
    using GUIDragTargetSlot::GUIDragTargetSlot;

    // What lies in it, or none.
    Ref<Data_card> dataCard() const;

protected:
    void buildItem(KQSprite* spAnchorItem) override;
};
