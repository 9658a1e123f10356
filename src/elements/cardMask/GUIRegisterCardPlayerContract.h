#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIIconVS;
class GUIPlayerContract;

// The tab for the card that gives a footballer a longer contract than usual. Shows it beside the longest usual one.
class GUIRegisterCardPlayerContract : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void updateFooter() override;

private:
    // Shows only the long contract, in the middle, once it has been given; otherwise both.
    void showLongContractOnly(bool bOnly);

    Ref<GUIPlayerContract> _contractNormalInfo;
    Ref<GUIPlayerContract> _contractLongInfo;
    Ref<GUIIconVS> _vsIcon;
};
