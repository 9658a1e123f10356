#pragma once

#include "look/controls/GUIStarsButton.h"

class DecisionEvent;
class GUIStarsConfirmationPopUp;

// The one way by which a player agrees to spend stars. It asks him, unless he has switched that off, and tells his answer by a
// DecisionEvent. After a yes it takes no further tap until its owner has done what was paid for, or has failed to:
//
//     _btnBuy->nCurrStarsValue(offer->price);
//     _btnBuy->addEventListener(DecisionEvent::EVENT, {this, &GUIOffer::onDecision});
//
//     void GUIOffer::onDecision(const DecisionEvent& event)
//     {
//         if (event.bYes())
//             _buying.start(…, {this, &GUIOffer::onBought}, {this, &GUIOffer::onFailure});
//     }
//     void GUIOffer::onFailure() { _btnBuy->endPayment(); } // and so does onBought()
//
// Who has too few stars comes to the shop instead, and the owner hears ElementEvent::ABORT_EVENT.
class GUISpendStarsButton : public GUIStarsButton {
public:
    using GUIStarsButton::GUIStarsButton;

    // Needed before the first tap. Another price takes back a question that is still open.
    void nCurrStarsValue(qint64 nStars);
    qint64 nCurrStarsValue() const { return _nCurrStarsValue; }

    // In whichever way the payment ended.
    void endPayment();
    bool bIsPaying() const { return _bIsPaying; }

    // Between a yes and endPayment() these are only remembered.
    void enable() override;
    void disable(const QString& sTooltipDisabled = {}) override;
    void disableLoading() override;
    bool bEnabled() const override { return !_bIsPaying && GUIStarsButton::bEnabled(); }

protected:
    void onClick() override;
    void onDestroy() override;

private:
    void leadToShop();
    void ask();
    void onActionChosen(const DecisionEvent& event);
    void decide(bool bYes);
    void closeQuestion();

    Weak<GUIStarsConfirmationPopUp> _winConfirmation;
    qint64 _nCurrStarsValue = -1;
    bool _bIsPaying = false;
    // Why its owner wants it disabled once the payment is over, if he does.
    std::optional<QString> _sDisabledAfterwards;
};
