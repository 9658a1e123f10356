#pragma once

#include "elements/cardMask/GUIRegisterCardSquadPlayer.h"

// The tab for the coupon that hires the top player for a while. The server says who that is.
class GUIRegisterCardSquadTopPlayer : public GUIRegisterCardSquadPlayer {
public:
    using GUIRegisterCardSquadPlayer::GUIRegisterCardSquadPlayer;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;
    void onCardAppliedOnServer(const Value& oPlay) override;
};
