#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"

// The mask for coupons, which act on the club as a whole.
class GUICardMaskWindowSquad : public GUICardMaskWindow {
protected:
    void buildContent() override;
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    // Shows the top player's tab while one is on offer or hired.
    void updateTopPlayer();
    void onClub();

    // Whether a tab is selected.
    bool _bIsReady = false;
};
