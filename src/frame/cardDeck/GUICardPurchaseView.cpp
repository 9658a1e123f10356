#include "frame/cardDeck/GUICardPurchaseView.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "elements/shop/GUIShopItemPrice.h"
#include "game/gateway/CardGateway.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "look/controls/GUIIconVS.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/controls/badges/GUISplashBadge.h"
#include "look/controls/card/GUICard.h"

namespace {

// The x of the line between the single card and the bundle on its right.
constexpr double CENTER_X = 300;
constexpr double Margin = 24, ButtonWidth = 121, RowHeight = 33, ButtonY = 380;
constexpr double BundleX = CENTER_X + Margin, PackY = 190;

// Returns what the card costs now, alone or together with a pack; an empty deal if it is no longer for sale.
Deal dealOf(qint64 nCardId, bool bBundle)
{
    const Data_card_shop* offer = UtilsCard::getCardShop(nCardId);
    if (!offer)
        return {};
    return {.sWhat = u"card %1 %2"_s.arg(nCardId).arg(bBundle),
            .nStars = bBundle ? offer->v_bundle_price : offer->card_price};
}

} // namespace

void GUICardPurchaseView::init()
{
    GUICardDetailView::init();
    _width = 544;
    // A tap beside the bubble does not close it, so that no stray touch ends a purchase.
    styleGUIContextContainer()->bEnableBackgroundClickListener = false;
}

void GUICardPurchaseView::build()
{
    GUICardDetailView::build();
    guiCard()->move((CENTER_X - guiCard()->width()) / 2, Margin);
    _priceSingle = addPrice(Margin, ButtonY, ButtonWidth);
    _btnBuySingle = addButton(Margin + ButtonWidth + 10, ButtonY);

    Pen divider(ShapePool::getShape(inlayContainer()).get());
    divider.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    divider.drawLine(CENTER_X, 0, CENTER_X, inlayHeight());
    const auto versus = make<GUIIconVS>(inlayContainer(), BuildLater, StyleGUIText::STD_XL);
    versus->setSize(50, 50);
    versus->move(CENTER_X - 25, inlayHeight() / 2 - 75);

    buildBundle();
    const auto deal = make<GUISplashBadge>(inlayContainer(), GLocale::getLang(u"label_deal_caps"_s));
    deal->styleGUISplashBadge()->nOfferTextSize = StyleGUIText::STD_L;
    deal->setSize(50, 50);
    deal->move(inlayWidth() - Margin - 50, -10);
}

void GUICardPurchaseView::buildBundle()
{
    constexpr double PriceX = 418, BelowTop = 60, SignX = 366;
    _cardBundle = make<GUICard>(inlayContainer(), GUICard::STANDARD);
    _cardBundle->move(BundleX, Margin);
    _priceCard = addPrice(PriceX, Margin + BelowTop, 100);
    addSign(u"icons/add_filter.swf"_s, SignX, 169);
    _priceBooster = addPrice(PriceX, PackY + BelowTop, 100);
    addSign(u"icons/equal_sign.swf"_s, SignX, 347);
    _priceBundle = addPrice(CENTER_X + 90, 331, 128);
    _btnBuyBundle = addButton((CENTER_X + inlayWidth() - ButtonWidth) / 2, ButtonY);
}

Ref<GUIShopItemPrice> GUICardPurchaseView::addPrice(double x, double y, double w)
{
    const auto price = make<GUIShopItemPrice>(inlayContainer());
    price->setSize(w, RowHeight);
    price->move(x, y);
    return price;
}

Ref<GUISpendStarsButton> GUICardPurchaseView::addButton(double x, double y)
{
    const auto button =
        makeButton<GUISpendStarsButton>(inlayContainer(), {x, y, ButtonWidth, RowHeight}, u"label_buy_caps"_s);
    button->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardPurchaseView::showPrices});
    button->addEventListener(DecisionEvent::EVENT, {this, &GUICardPurchaseView::onDecision});
    button->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUICardPurchaseView::onTooFewStars});
    return button;
}

void GUICardPurchaseView::addSign(const QString& sIcon, double x, double y)
{
    constexpr double Radius = 16, Icon = 16;
    const Ref<Shape> circle = ShapePool::getShape(inlayContainer());
    circle->x(x - Radius);
    circle->y(y - Radius);
    Pen pen(circle);
    pen.lineStyle(2, UtilsColor::COLOR_WHITE);
    pen.drawCircle(Radius, Radius, Radius, UtilsColor::COLOR_TEXT_BLUE);
    const auto icon = make<GUIImage>(inlayContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    icon->setSize(Icon, Icon);
    icon->move(x - Icon / 2, y - Icon / 2);
    icon->loadImage(sIcon);
}

void GUICardPurchaseView::openWithCard(const Ref<Data_card>& card)
{
    GUICardDetailView::openWithCard(card);
    _cardBundle->setData(card);
    const Ref<Data_card_shop> offer = UtilsCard::getCardShop(card->card_id);
    const Ref<Data_boosterpack> booster = newRecord<Data_boosterpack>(offer->v_booster);
    const auto pack = GUIBoosterpackFactory::createByType(u"standard"_s, inlayContainer());
    pack->setSize(_cardBundle->width(), _cardBundle->height());
    pack->move(BundleX, PackY);
    pack->setData(booster);

    constexpr bool Bundle = true;
    _btnBuySingle->sells([nCardId = card->card_id] { return dealOf(nCardId, !Bundle); });
    _btnBuyBundle->sells([nCardId = card->card_id] { return dealOf(nCardId, Bundle); });
    showPrices();
}

void GUICardPurchaseView::showPrices()
{
    const Data_card_shop* const offer = UtilsCard::getCardShop(dataCard()->card_id);
    if (!offer)
        return;
    constexpr bool ResizeText = true;
    _priceSingle->setStars(offer->card_price);
    _priceCard->setStarsOffer(offer->card_price_bundle, offer->card_price, ResizeText);
    _priceBooster->setStars(offer->v_booster_price);
    _priceBundle->setStars(offer->v_bundle_price);
}

// Makes room for the shop, to which the button leads a player with too few stars.
void GUICardPurchaseView::onTooFewStars()
{
    // The bubble is held: whoever hears that it closes may let go of it.
    const Ref<GUICardPurchaseView> held = this;
    close();
    dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this));
}

void GUICardPurchaseView::onDecision(const DecisionEvent& event)
{
    if (!event.bYes())
        return;
    // The other button waits, since only one purchase can run at a time.
    const bool bBundle = _btnBuyBundle->bIsPaying();
    (bBundle ? _btnBuySingle : _btnBuyBundle)->disableLoading();
    _buyCard.start(CardGateway::buy(dataCard()->card_id, bBundle), {this, &GUICardPurchaseView::onAnswered},
                   {this, &GUICardPurchaseView::onAnswered}, u"BuyCard"_s);
}

// Lets the player buy again, whether he has the card now or was refused. The bubble stays open.
void GUICardPurchaseView::onAnswered()
{
    for (const Ref<GUISpendStarsButton>& button : {_btnBuySingle, _btnBuyBundle}) {
        button->endPayment();
        button->enable();
    }
}
