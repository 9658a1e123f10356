#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

// A place from which the player drags a product, and to which he can drag one: a rack of the fan shop, or the picture
// of a product in the strip that lists all of them. That picture stands for the pieces in store. It stays while one of
// them is dragged.
class GUIDragTargetSlotMdse : public GUIDragTargetSlot {
public:
    // The position that all places in the strip have. Racks are numbered.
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

    // Returns the colour of the background. Racks override this; places in the strip have no background.
    virtual Rgb groundOfRack() const { return 0; }

private:
    const int _nPosition;
    bool _bIsLit = false;
};
