#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIInstantRequester;
class GUIStarsButton;
class GUIText;
class GUI_KQ_Button;

// A panel with a text, and below it a button for something that the player can do about his sponsors. Exchanging offers
// and ending a contract take an upgrade of the office. As long as the club lacks it, another button stands there, which
// leads to the upgrade.
class GUIClubSponsorsBtn : public GUI_KQ_Content {
public:
    // What the button does. CHANCEL is a slip for "cancel": that state ends the contract.
    enum State { EXCHANGE_ALL_OFFERS_STATE, CHANCEL_CONTRACT_STATE, ACCEPT_STATE };

    // Makes the panel. It is golden for what takes an upgrade of the office.
    GUIClubSponsorsBtn(Sprite* spParent, bool bHasShopBackground)
        : GUI_KQ_Content(spParent),
          _bHasShopBackground(bHasShopBackground)
    {}

    // Returns the button that exchanges offers or accepts one, and not that which leads to the upgrade.
    const Ref<GUI_KQ_Button>& btn() const { return _btn; }
    // Returns the button that ends a contract. It asks back first, since the old sponsor doesn't come again.
    const Ref<GUIInstantRequester>& btnEnd() const { return _btnEnd; }
    State nCurrentState() const { return _state; }
    // Sets what the button does. It is disabled while that is not allowed, and then a tap tells why. It is also
    // disabled while an answer is awaited.
    void setState(State state, bool bIsAllowed, bool bIsWaiting);

protected:
    void build() override;

private:
    static bool bHasBusinessCenter();
    void onUpgrade();

    const bool _bHasShopBackground;
    State _state = ACCEPT_STATE;
    Ref<GUIText> _txtInfo;
    Ref<GUI_KQ_Button> _btn;
    Ref<GUIInstantRequester> _btnEnd;
    Ref<GUIStarsButton> _btnUpgrade;
};
