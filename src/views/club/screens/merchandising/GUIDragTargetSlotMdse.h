#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

// A place for a product: a rack of the shop, or a slot in the strip of all products, which stands for the store
// (STORE). In the strip the picture stays, however many are taken.
class GUIDragTargetSlotMdse : public GUIDragTargetSlot {
public:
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

    virtual Rgb nColor() const { return 0; }

private:
    const int _nPosition;
    bool _bIsLit = false;
};
