#include "look/controls/GUISpendStarsButton.h"

#include "core/config/Config.h"
#include "core/error/GameError.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/storage/Settings.h"
#include "core/ui/elements/OnView.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"

void GUISpendStarsButton::constructed()
{
    GUIStarsButton::constructed();
    // The first listener of all, so that the button shows the new price before its owner hears of it.
    addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISpendStarsButton::showPrice});
}

// Returns the name by which a question knows its deal. The price in money belongs to it: a question can show another
// price in stars, but must close when the one in money changes.
static QString nameOf(const Deal& deal)
{
    return deal.nMoney == 0 ? deal.sWhat : u"%1 for %2"_s.arg(deal.sWhat).arg(deal.nMoney);
}

void GUISpendStarsButton::sells(const ReadDeal::Now& now)
{
    // If the button goes from the screen while the player is asked, as with the last offer of a shelf, the deal loses
    // its name. That closes the question.
    _deal = make<ReadDeal>(this, [this, now] {
        Deal deal = now();
        if (_winConfirmation && !isOnView(this))
            deal = {.sWhat = {}, .nStars = deal.nStars, .nMoney = deal.nMoney};
        return deal;
    });
    // A button that was made anew goes on with the question of the one before it.
    if (!_winConfirmation)
        listenTo(GUIStarsConfirmationPopUp::takeOver(nameOf(_deal->deal())));
    showPrice();
}

// Shows the price on the button, and in the open question.
void GUISpendStarsButton::showPrice()
{
    const Deal& deal = _deal->deal();
    setValue(deal.nStars);
    if (_winConfirmation && _winConfirmation->sWhat() != nameOf(deal))
        closeQuestion();
    else if (_winConfirmation)
        _winConfirmation->setCurrStarsValue(deal.nStars);
}

void GUISpendStarsButton::onClick()
{
    if (!bEnabled()) {
        showOwnTooltip();
        return;
    }
    Precondition::checkBool(_deal, u"Stars value not set."_s);
    // The button is held: updatePrice() may tell of a new price, and whoever hears of that may destroy the button.
    const Ref<GUISpendStarsButton> held = this;
    springBack();
    // While developers edit texts, a tap only opens the label.
    if (bIsDestroyed() || Config::TEXT_EDITING_ON())
        return;
    if (!Pointer::getInstance()->mayOrder())
        return;
    // The player has to read a new price first. And there may be nothing to buy any more.
    if (!updatePrice() || _deal->deal().sWhat.isEmpty())
        return;
    if (nCurrStarsValue() > DataStorage::dataAccount()->coins)
        return leadToShop();
    if (Settings::STARS_CONFIRMATION())
        ask();
    else
        decide(true);
    // A tap opens the tooltip, as with any button.
    showOwnTooltip();
    // Unlike with other buttons no CLICK_EVENT follows: owners act upon the DecisionEvent.
    if (!bIsDestroyed())
        dispatch(ElementMouseEvent::RELEASE_EVENT);
}

void GUISpendStarsButton::leadToShop()
{
    dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this));
    ShopFront::current().show(ShopFront::STARS);
    ShopFront::current().blinkStars();
    PopupManager::showMessagePopup(GLocale::getLang(u"text_nostars_shop"_s));
}

void GUISpendStarsButton::ask()
{
    const auto question = make<GUIStarsConfirmationPopUp>(nameOf(_deal->deal()));
    question->setCurrStarsValue(nCurrStarsValue());
    listenTo(question);
}

void GUISpendStarsButton::listenTo(GUIStarsConfirmationPopUp* question)
{
    _winConfirmation = question;
    if (question)
        question->addEventListener(DecisionEvent::EVENT, {this, &GUISpendStarsButton::onActionChosen});
}

// Hears the player's answer. The question closes after that, unless setCurrStarsValue() has opened it again.
void GUISpendStarsButton::onActionChosen(const DecisionEvent& event)
{
    // The player may have said yes to a price that no longer holds, or about which the gateway is just being asked.
    // Then he does not pay, and the question stays open for another answer.
    if (event.bYes() && !updatePrice()) {
        if (_winConfirmation && !bIsDestroyed())
            _winConfirmation->setCurrStarsValue(nCurrStarsValue());
        return;
    }
    bool bPays = event.bYes();
    // While the player thought about it, the owner may have disabled the button. Then the player's yes comes too late,
    // and the tooltip says why.
    if (bPays && !bEnabled()) {
        bPays = false;
        showOwnTooltip();
    }
    if (bPays && nCurrStarsValue() > DataStorage::dataAccount()->coins)
        return leadToShop();
    // The question is answered: from now on showPrice() must not touch it.
    _winConfirmation = nullptr;
    decide(bPays);
}

void GUISpendStarsButton::decide(bool bYes)
{
    // Begins the payment before the button's owner hears of the yes: the owner may call endPayment() at once.
    if (bYes) {
        _bIsPaying = true;
        _sDisabledAfterwards.reset();
        GUIStarsButton::disable();
    }
    dispatchEvent(DecisionEvent(DecisionEvent::EVENT, this, bYes));
}

void GUISpendStarsButton::endPayment()
{
    if (!std::exchange(_bIsPaying, false))
        return;
    // An impatient tap at this moment does not pay once more.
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
        GUIStarsButton::disable();
}

void GUISpendStarsButton::closeQuestion()
{
    if (!_winConfirmation)
        return;
    std::exchange(_winConfirmation, nullptr)->destroy();
    // The player may be tapping "yes" just now. His tap is not meant for what lies under the question.
    Pointer::getInstance()->cameUp(Stage::getInstance());
}

void GUISpendStarsButton::onDestroy()
{
    if (_winConfirmation)
        _winConfirmation->onButtonGone();
    GUIStarsButton::onDestroy();
}
