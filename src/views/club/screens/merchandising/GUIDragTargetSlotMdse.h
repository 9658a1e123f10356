#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

// A place for a product: a rack of the shop, or the one in the strip that stands for the store. There the strip shows
// the picture, and however many are taken, it stays.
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
