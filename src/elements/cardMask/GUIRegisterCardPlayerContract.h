#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIIconVS;
class GUIPlayerContract;

// The tab for the card that gives a footballer a longer contract than he can have without it. The tab shows both: the
// long contract, and the longest one without the card.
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
    Ref<GUIPlayerContract> _contractNormalInfo;
    Ref<GUIPlayerContract> _contractLongInfo;
    Ref<GUIIconVS> _vsIcon;
};
