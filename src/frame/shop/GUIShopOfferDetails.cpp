#include "frame/shop/GUIShopOfferDetails.h"

#include "core/events/DecisionEvent.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "elements/shop/GUIShopItemPrice.h"
#include "frame/shop/UtilsShop.h"
#include "game/records/DataMatch.h"
#include "look/controls/GUIContextLoadingFeedback.h"
#include "look/controls/GUISpendStarsButton.h"

void GUIShopOfferDetails::build()
{
    GUIShopItemDetails::build();
    ShopPurchase::getInstance()->addEventListener(ShopPurchase::CHANGE, {this, &GUIShopOfferDetails::updateButton});
}

Ref<GUIStarsButton> GUIShopOfferDetails::makeButton(Sprite* spParent)
{
    const auto button = make<GUISpendStarsButton>(spParent);
    button->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIShopOfferDetails::onNewPrice});
    button->addEventListener(DecisionEvent::EVENT, {this, &GUIShopOfferDetails::onDecision});
    return button;
}

GUISpendStarsButton* GUIShopOfferDetails::button() const { return as<GUISpendStarsButton>(_btnBuy.get()); }

void GUIShopOfferDetails::showOffer(const ShopOffer& offer)
{
    _offer = offer;
    _bIsUsedUp = false;
    setHeadline(offer.sHeadline);
    setText(offer.sText);
    button()->sells([this, now = offer.deal, nEnd = offer.nEnd] {
        Deal deal = now();
        // Nothing is sold at an unsure price: until the offers have been read anew, and around the end of this one.
        deal.bIsBeingChecked |=
            isPriceUnsure() || UtilsShop::isEnding(nEnd, RemoteServiceTime::getInstance()->getTime());
        return deal;
    });
    showPrice();
    updateButton();
}

void GUIShopOfferDetails::useUp()
{
    _bIsUsedUp = true;
    updateButton();
}

void GUIShopOfferDetails::showPrice()
{
    const qint64 nPrice = button()->nCurrStarsValue();
    if (_offer->nOldPrice > 0 && _offer->nOldPrice != nPrice)
        _price->setStarsOffer(nPrice, _offer->nOldPrice);
    else if (nPrice > 0)
        _price->setStars(nPrice);
    else
        _price->setPrice(GLocale::getLang(u"label_offer_free_caps"_s));
}

void GUIShopOfferDetails::onNewPrice()
{
    showPrice();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIShopOfferDetails::onDecision(const DecisionEvent& event)
{
    constexpr int UsualSeconds = 3;
    if (!event.bYes())
        return;
    const auto feedback = make<GUIContextLoadingFeedback>(_btnBuy.get());
    feedback->startProgress(_offer->sFeedback, UsualSeconds);
    _feedback = feedback.get();
    pay(*_offer);
}

void GUIShopOfferDetails::pay(const ShopOffer& offer)
{
    ShopPurchase::getInstance()->start(offer.order(), {this, &GUIShopOfferDetails::onBought});
}

// Tells the owner that the offer was bought. ShopPurchase::CHANGE follows, and updates the button.
void GUIShopOfferDetails::onBought(const Ref<DataVect>& records)
{
    // For some offers the answer begins with a Data_result, which is true if the player has bought the last one.
    const auto* result = as<Data_result>(records->length() > 0 ? records->getElementAt(0) : nullptr);
    _bIsUsedUp |= _offer->bAnswerTellsLast && result && result->value.toBool();
    if (_feedback && !_offer->sBought.isEmpty())
        std::exchange(_feedback, nullptr)->finishWith(_offer->sBought);
    // The details are held: whoever hears of the purchase may destroy them.
    const Ref<GUIShopOfferDetails> held = this;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIShopOfferDetails::updateButton()
{
    if (ShopPurchase::getInstance()->isRunning())
        return button()->disable();
    button()->endPayment();
    if (_feedback)
        std::exchange(_feedback, nullptr)->forceFinish();
    if (const std::optional<QString> sReason = obstacle())
        button()->disable(*sReason);
    else
        button()->enable();
}

std::optional<QString> GUIShopOfferDetails::obstacle() const
{
    if (!_offer)
        return QString();
    if (_bIsUsedUp)
        return GLocale::getLang(u"text_offer_exceeded"_s);
    return _offer->obstacle ? _offer->obstacle() : std::nullopt;
}
