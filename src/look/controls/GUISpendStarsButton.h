#pragma once

#include "look/controls/GUIStarsButton.h"
#include "look/controls/ReadDeal.h"

class DecisionEvent;
class GUIStarsConfirmationPopUp;

// The one way by which a player agrees to spend stars. The button keeps its price up to date, and asks the player
// before he pays, unless he has switched that off. His answer comes as a DecisionEvent. After a yes the button takes no
// further tap until its owner has done what was paid for, or has failed to:
//
//     _btnBuy->sells([offer] { return Deal{offer->name, offer->price}; });
//     _btnBuy->addEventListener(DecisionEvent::EVENT, {this, &GUIOffer::onDecision});
//
//     void GUIOffer::onDecision(const DecisionEvent& event)
//     {
//         if (event.bYes())
//             _buying.start(…, {this, &GUIOffer::onBought}, {this, &GUIOffer::onFailure});
//     }
//     void GUIOffer::onFailure() { _btnBuy->endPayment(); } // and so does onBought()
//
// The player pays the price that he has read. When it changes, ElementEvent::CHANGE_EVENT tells whoever shows it beside
// the button, and an open question asks anew. When there is something else to buy, or nothing, the question ends. It
// stays open when news only make the owner build the same button again.
//
// A player with too few stars is led to the shop instead, and the owner hears ElementEvent::ABORT_EVENT.
class GUISpendStarsButton : public GUIStarsButton {
public:
    using GUIStarsButton::GUIStarsButton;

    // Says what the button sells. Needed before the first tap.
    void sells(const ReadDeal::Now& now);
    // The price in stars that the player has read on this button.
    qint64 nCurrStarsValue() const { return _deal->deal().nStars; }
    // Looks for a new price at once, for an owner who knows that it may have changed; the button itself does so a
    // little later. Returns whether what the player has read still holds.
    bool follow() { return _deal->follow(); }

    // Lets the button take taps again. Must follow every payment, whichever way it has ended.
    void endPayment();
    bool bIsPaying() const { return _bIsPaying; }

    // Enables the button. Between a yes and endPayment() this and disable() are only remembered.
    void enable() override;
    void disable(const QString& sTooltipDisabled = {}) override;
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
    Weak<GUIStarsConfirmationPopUp> _winConfirmation;
    bool _bIsPaying = false;
    // The tooltip of a disable() that came during the payment and counts after it; std::nullopt if none came.
    std::optional<QString> _sDisabledAfterwards;
};
