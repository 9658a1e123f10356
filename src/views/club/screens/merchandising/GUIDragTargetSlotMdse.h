#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

// A place for a product. It is a rack of the shop, or it belongs to a product in the strip and stands for the store. A
// product can be dragged from one to the other. In the strip its picture stays.
class GUIDragTargetSlotMdse : public GUIDragTargetSlot {
public:
    // The position of the places in the strip.
    static constexpr int STORE = -1;

    explicit GUIDragTargetSlotMdse(Sprite* spParent, int nPosition = STORE);

    int nPosition() const { return _nPosition; }
    // Returns the product in the slot; 0 while it is empty.
    qint64 nProductId() const;
    bool checkPolicy(const GUIDragItem* item) const override;
    void highlight(bool bHighlight) override;

protected:
    void build() override;
    void drawBackground() override;
    void buildItem(KQSprite* spAnchorItem) override;

    // Returns the colour of a rack's background. Places in the strip have none.
    virtual Rgb groundOfRack() const { return 0; }

private:
    const int _nPosition;
    bool _bIsLit = false;
};
