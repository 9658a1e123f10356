#pragma once

#include "core/events/ElementEvent.h"
#include "core/ui/elements/EndWith.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/ReadDeal.h"

// A button that spends the club's money, at a price that news can change. The player buys only what he has read at that
// price: if the deal has changed, the owner hears ElementEvent::CHANGE_EVENT in place of the click. The button can be
// of any class, which is the template's argument.
//
//     _btnOrder = make<GUISpendMoneyButton<>>(parent);
//     _btnOrder->sells([this] { return Deal{.sWhat = sType(), .nMoney = nCost()}; });
//     _btnOrder->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIJobAds::showCost});
template <class Button = GUI_KQ_Button>
class GUISpendMoneyButton : public GUIOrderButton<Button> {
public:
    using GUIOrderButton<Button>::GUIOrderButton;

    // Says what the button sells. The function returns the deal as it is now. Needed before the first tap.
    void sells(const ReadDeal::Now& now) { _deal = make<ReadDeal>(this, now); }
    // Looks for a new price at once. The button does so by itself, but a little later. Returns whether the deal is
    // still the one that the player has read.
    bool updatePrice() { return _deal->update(); }
    // Closes a question about the purchase, which hangs elsewhere, as soon as the button sells something else or at
    // another price. The player's yes would be meant for what he has read before.
    void closeAtAnotherDeal(GUIElement* question)
    {
        endWith(this, question);
        this->addEventListener(ElementEvent::CHANGE_EVENT, {question, &GUIElement::destroy});
    }

protected:
    void onClick() override
    {
        // The button is held: whoever hears of the new price may destroy it.
        const Ref<GUISpendMoneyButton> held = this;
        // The click of a disabled button buys nothing: it shows why the button is disabled.
        if (!this->bEnabled() || updatePrice())
            GUIOrderButton<Button>::onClick();
        else if (!this->bIsDestroyed())
            // The button must not keep its pressed look, though no click follows.
            this->springBack();
    }

private:
    Ref<ReadDeal> _deal;
};
