#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"

// The mask for coupons, which act on the club as a whole. One of them hires the top player, a star who stays for some
// weeks.
class GUICardMaskWindowSquad : public GUICardMaskWindow {
protected:
    void buildContent() override;
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    // Adds or removes the top player's tab, which is there only while he is on offer or hired.
    void updateTopPlayer();
    void removeTopPlayer();
    // Lets the selected tab show the club and its cards as they are now.
    void updateCurrentTab();

    // Whether the mask has been opened, which selects the first tab.
    bool _bIsTabSelected = false;
};
