#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"

// The mask for coupons, which act on the club as a whole.
class GUICardMaskWindowSquad : public GUICardMaskWindow {
protected:
    void buildContent() override;
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    // Shows the top player's tab while there is such an offer.
    void updateTopPlayer();
    void onClub();

    bool _bIsReady = false;
};
