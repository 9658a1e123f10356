#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"

// The mask for coupons, which act on the club as a whole.
class GUICardMaskWindowSquad : public GUICardMaskWindow {
protected:
    void buildContent() override;
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    // Adds or removes the tab of the top player, who is there only while he is on offer or hired.
    void updateTopPlayer();
    // Lets the selected tab show the club and its cards as they are now.
    void updateCurrentTab();

    // Whether the mask has been opened, which selects the first tab.
    bool _bIsTabSelected = false;
};
