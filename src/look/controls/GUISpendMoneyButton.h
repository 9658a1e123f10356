#pragma once

#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/ReadDeal.h"

// A button of any kind that spends the club's money, at a price that news can change. It clicks only for what the
// player has read:
//
//     _btnOrder = make<GUISpendMoneyButton<>>(parent);
//     _btnOrder->sells([this] { return Deal{.sWhat = sType(), .nMoney = nCost()}; });
//     _btnOrder->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIJobAds::showCost});
template <class Button = GUI_KQ_Button>
class GUISpendMoneyButton : public Button {
public:
    using Button::Button;

    void sells(const ReadDeal::Now& now) { _deal = make<ReadDeal>(this, now); }
    // Looks for a new price at once, for an owner who is just showing it; the button itself does so a little later.
    // Returns whether what the player has read still holds.
    bool follow() { return _deal->follow(); }

protected:
    void onClick() override
    {
        const Ref<GUISpendMoneyButton> held = this;
        // A disabled button buys nothing, but the tap still shows why.
        if (!this->bEnabled() || follow())
            Button::onClick();
        else if (!this->bIsDestroyed())
            this->springBack();
    }

private:
    Ref<ReadDeal> _deal;
};
