#pragma once

#include "look/controls/GUI_KQ_ScrollableSelector.h"

class GUIDragTargetSlotMdse;

// The strip with all products of the game. The one that the player chooses in it is what the pages above are about.
class GUIMdseProductSelector : public GUI_KQ_ScrollableSelector {
public:
    using GUI_KQ_ScrollableSelector::GUI_KQ_ScrollableSelector;

    // Updates the strip. It shows for each product the price at which the shop sells it, or else the base price.
    void update(bool bShowSellingPrice);
    // Returns the slot of a product; nullptr for one that the club does not have.
    GUIDragTargetSlotMdse* slotOf(qint64 nProductId) const;
    std::vector<Ref<GUIDragTargetSlotMdse>> slots() const;

protected:
    void init() override;
    void build() override;

private:
    void addItems(int nItems);
    void onSelect();

    bool _bIsUpdating = false;
};
