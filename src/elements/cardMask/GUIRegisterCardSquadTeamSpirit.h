#pragma once

#include "elements/cardMask/GUIRegisterCardSquadValue.h"

// The tab for coupons that lift the team spirit. A played coupon stays in the slot for two to three seconds.
class GUIRegisterCardSquadTeamSpirit : public GUIRegisterCardSquadValue {
public:
    using GUIRegisterCardSquadValue::GUIRegisterCardSquadValue;

    void setData(const Value& oData) override;
    void leave() override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void onCardApplied() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
    bool canTakeCoupon() const override;
    void update() override;

private:
    // Empties the slot once the server has taken the coupon and the player has seen it long enough.
    void makeRoomForNext();

    // Whether the slot still shows the played coupon. News of the club must not empty it then.
    bool _bShowsPlayed = false;
};
