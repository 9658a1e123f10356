#pragma once

#include "elements/cardMask/GUIRegisterCardSquadValue.h"

class GUICard;
class GUIImage;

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
    // A place for one coupon. It shows the coupon once that is played, and an icon until then.
    struct Spot {
        Ref<GUICard> card;
        Ref<GUIImage> icon;
    };
    Spot buildSpot(double x, double y);

    QList<Spot> _spots;
};
