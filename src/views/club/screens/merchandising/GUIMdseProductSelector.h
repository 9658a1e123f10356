#pragma once

#include "look/controls/GUI_KQ_ScrollableSelector.h"

class GUIDragTargetSlotMdse;

// The strip with all products of the game. The pages above it show the product that the player has chosen here.
class GUIMdseProductSelector : public GUI_KQ_ScrollableSelector {
public:
    using GUI_KQ_ScrollableSelector::GUI_KQ_ScrollableSelector;

    // Shows the products as GUIMdseDataHandler has them now.
    void update();
    // Returns the place from which the player drags a product onto a rack, and to which it goes back; nullptr for a
    // product that the club does not have.
    GUIDragTargetSlotMdse* slotOf(qint64 nProductId) const;
    // Returns such a place for each product that the club has.
    std::vector<Ref<GUIDragTargetSlotMdse>> slots() const;

protected:
    void init() override;
    void build() override;

private:
    void addItems(int nItems);
    void onSelect();

    // Whether update() is selecting a product, which is no choice of the player.
    bool _bIsUpdating = false;
};
