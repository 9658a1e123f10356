#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIStarsButton;
class GUIText;
class GUI_KQ_Button;

// A button for what the player can do about his sponsors, below a text on it. To exchange offers or to end a contract
// he needs an upgrade of the office; without it a button that leads there takes the place of the other.
class GUIClubSponsorsBtn : public GUI_KQ_Content {
public:
    enum State { EXCHANGE_ALL_OFFERS_STATE, CHANCEL_CONTRACT_STATE, ACCEPT_STATE };

    // Makes the panel. It is golden for what takes an upgrade of the office.
    GUIClubSponsorsBtn(Sprite* spParent, bool bHasShopBackground)
        : GUI_KQ_Content(spParent),
          _bHasShopBackground(bHasShopBackground)
    {}

    // Returns the button. It sends ElementMouseEvent::CLICK_EVENT when the player wants what it offers.
    const Ref<GUI_KQ_Button>& btn() const { return _btn; }
    State nCurrentState() const { return _state; }
    // Sets what the button is for. One that is not allowed tells why at a tap, but not while an answer is awaited.
    void setState(State state, bool bIsAllowed, bool bIsWaiting);

protected:
    void build() override;

private:
    static bool bHasBusinessCenter();
    void onShop();

    const bool _bHasShopBackground;
    State _state = ACCEPT_STATE;
    Ref<GUIText> _txtInfo;
    Ref<GUI_KQ_Button> _btn;
    Ref<GUIStarsButton> _btnShop;
};
