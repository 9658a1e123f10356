#pragma once

#include "core/ui/dragging/GUIDragItem.h"

class GUICard;

// A card that can be dragged from slot to slot.
class GUIDragItemCard : public GUIDragItem {
public:
    using GUIDragItem::GUIDragItem;

    Ref<GUIDragItem> createItem(Sprite* spParent) const override;

    const Ref<GUICard>& card() const { return _card; }

protected:
    void build() override;
    void update() override;

private:
    Ref<GUICard> _card;
};
