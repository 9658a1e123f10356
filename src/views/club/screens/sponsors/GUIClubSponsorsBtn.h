#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIStarsButton;
class GUIText;
class GUI_KQ_Button;

// What the player can do about his sponsors, with a word on it. Two of these things take an upgrade of the office, to
// which the golden button leads.
class GUIClubSponsorsBtn : public GUI_KQ_Content {
public:
    enum State { EXCHANGE_ALL_OFFERS_STATE, CHANCEL_CONTRACT_STATE, ACCEPT_STATE };

    // Builds the button. It is golden for the things that take an upgrade of the office.
    GUIClubSponsorsBtn(Sprite* spParent, bool bHasShopBackground)
        : GUI_KQ_Content(spParent),
          _bHasShopBackground(bHasShopBackground)
    {}

    // Returns the button. It sends ElementMouseEvent::CLICK_EVENT when the player wants what it offers.
    const Ref<GUI_KQ_Button>& btn() const { return _btn; }
    State nCurrentState() const { return _state; }
    // Sets what the button says. One that is not allowed tells why at a tap; while an answer is awaited it only rests.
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
