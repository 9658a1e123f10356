#pragma once

#include "elements/cardMask/GUIRegisterCardSquadValue.h"

class GUICardPreviewSlot;

// The tab for coupons that make room for more footballers in the squad. A row of places shows how many such coupons a
// club can play, and how many it has played.
class GUIRegisterCardSquadSpots : public GUIRegisterCardSquadValue {
public:
    using GUIRegisterCardSquadValue::GUIRegisterCardSquadValue;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    bool canTakeCoupon() const override;
    void update() override;

private:
    // The places, one for each coupon.
    QList<Ref<GUICardPreviewSlot>> _spots;
};
