#include "look/controls/GUISpendStarsButton.h"

#include "core/Config.h"
#include "core/Controller.h"
#include "core/error/GameError.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "game/records/DataClub.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "runtime/input/Pointer.h"

void GUISpendStarsButton::nCurrStarsValue(qint64 nStars)
{
    Precondition::checkBool(nStars >= 0, u"Negative value not supported"_s);
    if (std::exchange(_nCurrStarsValue, nStars) != nStars && !_bIsPaying)
        closeQuestion();
}

void GUISpendStarsButton::onClick()
{
    if (!bEnabled()) {
        explain();
        return;
    }
    Precondition::checkBool(_nCurrStarsValue >= 0, u"Stars value not set."_s);
    const Ref<GUISpendStarsButton> held = this;
    springBack();
    if (bIsDestroyed() || Config::TEXT_EDITING_ON())
        return;
    if (_nCurrStarsValue > DataStorage::dataAccount()->coins)
        return leadToShop();
    if (Settings::STARS_CONFIRMATION())
        ask();
    else
        decide(true);
    explain();
    if (!bIsDestroyed())
        dispatch(ElementMouseEvent::RELEASE_EVENT);
}

void GUISpendStarsButton::leadToShop()
{
    dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this));
    ShopFront::current().show(ShopFront::STARS);
    ShopFront::current().blinkStars();
}

void GUISpendStarsButton::ask()
{
    closeQuestion();
    const auto question = make<GUIStarsConfirmationPopUp>(Controller::spPopup());
    question->setCurrStarsValue(_nCurrStarsValue);
    question->addEventListener(DecisionEvent::EVENT, {this, &GUISpendStarsButton::onActionChosen});
    _winConfirmation = question;
}

void GUISpendStarsButton::onActionChosen(const DecisionEvent& event)
{
    // While he thought about it, its owner may have switched it off: there is nothing left to pay for.
    const bool bIsOver = event.bYes() && !bEnabled();
    if (bIsOver)
        explain();
    decide(event.bYes() && !bIsOver);
}

void GUISpendStarsButton::decide(bool bYes)
{
    // Before the owner hears of it, who may be done at once.
    if (bYes) {
        _bIsPaying = true;
        _sDisabledAfterwards.reset();
        GUIStarsButton::disableLoading();
    }
    dispatchEvent(DecisionEvent(DecisionEvent::EVENT, this, bYes));
}

void GUISpendStarsButton::endPayment()
{
    if (!std::exchange(_bIsPaying, false))
        return;
    // The second of two quick taps does not pay once more.
    Pointer::getInstance()->cameUp(this);
    enable();
    if (_sDisabledAfterwards)
        disable(*_sDisabledAfterwards);
}

void GUISpendStarsButton::enable()
{
    if (_bIsPaying)
        _sDisabledAfterwards.reset();
    else
        GUIStarsButton::enable();
}

void GUISpendStarsButton::disable(const QString& sTooltipDisabled)
{
    if (_bIsPaying)
        _sDisabledAfterwards = sTooltipDisabled;
    else
        GUIStarsButton::disable(sTooltipDisabled);
}

void GUISpendStarsButton::disableLoading()
{
    if (!_bIsPaying)
        GUIStarsButton::disableLoading();
}

void GUISpendStarsButton::closeQuestion()
{
    if (_winConfirmation)
        _winConfirmation->destroy();
}

void GUISpendStarsButton::onDestroy()
{
    closeQuestion();
    GUIStarsButton::onDestroy();
}
