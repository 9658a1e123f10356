#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

// A place from which the player drags a product, and to which he can drag one: a rack of the fan shop, or the picture
// of a product in the strip that lists all of them. The picture stands for the store, and stays while its product is
// dragged.
class GUIDragTargetSlotMdse : public GUIDragTargetSlot {
public:
    // Stands for the position of the places in the strip. Only racks have one.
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
