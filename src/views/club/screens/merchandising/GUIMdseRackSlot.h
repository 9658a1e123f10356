#pragma once

#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"

class GUIText;

// A rack of the shop: what it sells at which price, and how much of it is left.
class GUIMdseRackSlot : public GUIDragTargetSlotMdse {
public:
    using GUIDragTargetSlotMdse::GUIDragTargetSlotMdse;

    // Shows the rack as the shop has it. The one that the player looks at is marked.
    void showRack(bool bIsMarked);

protected:
    void build() override;
    void update() override;
    Rgb groundOfRack() const override;

private:
    Ref<GUIText> _txtPrice;
    Ref<GUIText> _txtAmount;
};
