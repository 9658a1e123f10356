#pragma once

#include "elements/cardMask/GUIRegisterCardSquadTeamSpirit.h"

class GUICardPreviewSlot;

// The tab for coupons that make room for one more footballer in the squad. A row of places shows how many coupons can
// do so in all.
class GUIRegisterCardSquadSpots : public GUIRegisterCardSquadValue {
public:
    using GUIRegisterCardSquadValue::GUIRegisterCardSquadValue;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    bool bIsFull() const override;
    void update() override;

private:
    QList<Ref<GUICardPreviewSlot>> _spots;
};
