#pragma once

#include "look/controls/GUIStarsButton.h"
#include "look/controls/ReadDeal.h"

class DecisionEvent;
class GUIStarsConfirmationPopUp;

// The button for everything that costs stars. It keeps its price up to date, and asks the player before he pays, unless
// he has switched that off. His answer comes as a DecisionEvent. After a yes the button takes no further tap until its
// owner has done what was paid for, or has failed to:
//
//     _btnBuy->sells([offer] { return Deal{.sWhat = offer->name, .nStars = offer->price}; });
//     _btnBuy->addEventListener(DecisionEvent::EVENT, {this, &GUIOffer::onDecision});
//
//     void GUIOffer::onDecision(const DecisionEvent& event)
//     {
//         if (event.bYes())
//             _buying.start(…, {this, &GUIOffer::onBought}, {this, &GUIOffer::onFailure});
//     }
//     void GUIOffer::onFailure() { _btnBuy->endPayment(); } // and so does onBought()
//
// The player pays only the price that he has read. When it changes, ElementEvent::CHANGE_EVENT tells the owner, who may
// show it elsewhere too, and an open question asks about the new price. When there is something else to buy, or
// nothing, the question closes. It stays open if the owner, after some news, destroys the button and makes it anew for
// the same deal.
//
// A player with too few stars is led to the shop instead, and the owner hears ElementEvent::ABORT_EVENT.
class GUISpendStarsButton : public GUIStarsButton {
public:
    using GUIStarsButton::GUIStarsButton;

    // Says what the button sells. The function returns the deal as it is now. Needed before the first tap.
    void sells(const ReadDeal::Now& now);
    // The price in stars that the player has read on this button.
    qint64 nCurrStarsValue() const { return _deal->deal().nStars; }
    // Looks for a new price at once. The button does so by itself, but a little later. Returns whether the deal is
    // still the one that the player has read.
    bool updatePrice() { return _deal->update(); }

    // Lets the button take taps again. Must be called after every payment, whether it has succeeded or not.
    void endPayment();
    // Whether the player has said yes and endPayment() was not called yet.
    bool bIsPaying() const { return _bIsPaying; }

    // Enables the button. While it is paying, it only remembers this and disable(), and does so afterwards.
    void enable() override;
    void disable(const QString& sTooltipDisabled = {}) override;
    // Disables the button without a circle: its label stays.
    void disableLoading() override;
    bool bEnabled() const override { return !_bIsPaying && GUIStarsButton::bEnabled(); }

protected:
    void constructed() override;
    void onClick() override;
    void onDestroy() override;

private:
    void showPrice();
    void leadToShop();
    void ask();
    void listenTo(GUIStarsConfirmationPopUp* question);
    void onActionChosen(const DecisionEvent& event);
    void decide(bool bYes);
    void closeQuestion();

    Ref<ReadDeal> _deal;
    // The open question whether the player wants to pay.
    Weak<GUIStarsConfirmationPopUp> _winConfirmation;
    bool _bIsPaying = false;
    // If the button has to be disabled after the payment: the tooltip for that.
    std::optional<QString> _sDisabledAfterwards;
};
