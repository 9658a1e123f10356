#include "frame/shop/GUIShopPremiumTab.h"

#include "core/datas/DataVect.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "frame/shop/GUIShopItem.h"
#include "frame/shop/GUIShopItemDetails.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopOptionList.h"
#include "frame/shop/GUIShopPremiumDetails.h"
#include "frame/shop/OfferTexts.h"
#include "frame/shop/UtilsShop.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataShop.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIPremiumIcon.h"
#include "look/panels/GUIDarkContent.h"

namespace {

bool hasCardsAndPacks(const Data_v_shop_premium_offer& offer)
{
    return offer.card_amount > 0 && offer.booster_amount > 0;
}

// Returns what comes with the membership, in the two lines of a badge: a number and a word. Cards and packs
// together have a line each.
std::pair<QString, QString> bonusOf(const Data_v_shop_premium_offer& offer, OfferTexts::Badge badge)
{
    const QString sCards = OfferTexts::cards(offer.card_amount), sPacks = OfferTexts::packs(offer.booster_amount);
    const QString sMoreCards = OfferTexts::more(offer.card_amount, badge),
                  sMorePacks = OfferTexts::more(offer.booster_amount, badge);
    if (hasCardsAndPacks(offer))
        return {sMoreCards + u' ' + sCards, sMorePacks + u' ' + sPacks};
    if (offer.card_amount > 0)
        return {sMoreCards, sCards};
    if (offer.booster_amount > 0)
        return {sMorePacks, sPacks};
    return {offer.isFree ? GLocale::getLang(u"label_free_caps"_s) : QString(), {}};
}

// Returns the text of the small badge on the shelf.
QString badgeOf(const Data_v_shop_premium_offer& offer)
{
    if (!offer.isOffer)
        return {};
    // There is no room for the numbers of both.
    if (hasCardsAndPacks(offer))
        return OfferTexts::word(OfferTexts::cards(offer.card_amount)) + u"<br>"_s +
               OfferTexts::word(OfferTexts::packs(offer.booster_amount));
    const auto [sFirst, sSecond] = bonusOf(offer, OfferTexts::Badge::Small);
    return sSecond.isEmpty() ? sFirst : sFirst + u"<br>"_s + OfferTexts::word(sSecond);
}

} // namespace

void GUIShopPremiumTab::buildContent()
{
    constexpr double TermHeight = 24, TermY = TOP - 30, Icon = 20;
    GUIStandardShopTab::buildContent();
    _txtTerm = makeText(_shelf->getContainer(),
                        {MIDDLE + GUIShopItemPreview::WIDTH, TermY, GUIShopItemDetails::WIDTH - 2, TermHeight},
                        greyBoldText().right());
    _termIcon = make<GUIPremiumIcon>(_shelf->getContainer());
    _termIcon->styleGUIPremiumIcon()->nIconColor = 0x70777C;
    _termIcon->setSize(Icon, Icon);
    buildInfo();
    showTerm();
    NotificationSystem* feed = NotificationSystem::getInstance();
    feed->addEventListener(GameNotificationEventAccount::TYPE, {this, &GUIShopPremiumTab::showTerm});
    feed->addEventListener(GameNotificationEventCacheControlGetDataPremiumAccountOffers::TYPE,
                           {this, &GUIShopPremiumTab::read});
}

void GUIShopPremiumTab::buildInfo()
{
    constexpr double Width = GUIShopOptionList::WIDTH, Headline = 24, Below = 8, Top = 10, Side = 6;
    const auto banner = make<GUIDarkContent>(_shelf->getContainer());
    banner->move(LEFT, TOP);
    banner->setSize(Width, GUIShopOptionList::HEIGHT);
    makeText(banner->getContainer(), {0, 0, Width, Headline}, whiteText().small().bold().center(),
             u"label_infos_caps"_s);
    const auto panel = make<GUI_KQ_Content>(banner->getContainer());
    panel->styleGUIContent()->rounding.setAll(0);
    panel->setSize(Width, GUIShopOptionList::HEIGHT - Headline - Below);
    panel->move(0, Headline);
    const auto info = makeText(panel->getContainer(), {Side, Top, Width - 2 * Side}, greyText().small().wrapped(),
                               u"text_premiuminfos"_s);
    const double h = std::min(panel->height(), info->textHeight() + 2 * Top);
    panel->resize(Width, h);
    banner->resize(Width, Headline + h + Below);
}

void GUIShopPremiumTab::showTerm()
{
    constexpr double Gap = 6;
    const Data_account& account = *DataStorage::dataAccount();
    if (account.v_is_premium)
        _txtTerm->setLocaText(u"label_premium_activecounter"_s,
                              Value::record({{u"counter"_s, UtilsShop::getPremiumDays()}}));
    else
        _txtTerm->setLocaText(account.v_was_premium ? u"label_expired"_s : u"label_premium_no"_s);
    _termIcon->move(_txtTerm->x() + _txtTerm->width() - _txtTerm->textWidth() - _termIcon->width() - Gap, _txtTerm->y(),
                    Rounded);
}

Ref<GUIElement> GUIShopPremiumTab::makeDetails(Sprite* spParent)
{
    _details = make<GUIShopPremiumDetails>(spParent);
    _details->sellsNothingDuring(_read);
    return _details;
}

Ref<RPCRequest> GUIShopPremiumTab::request() const { return ShopGateway::premiumOffers(); }

QList<ShopItem> GUIShopPremiumTab::itemsOf(const DataVect& rows) const
{
    QList<Ref<Data_v_shop_premium_offer>> offers = rows.getElements<Data_v_shop_premium_offer>();
    std::ranges::stable_sort(offers, {}, [](const auto& offer) { return offer->days; });
    QList<ShopItem> items;
    for (const Ref<Data_v_shop_premium_offer>& offer : std::as_const(offers))
        items.append({.sId = QString::number(offer->v_shop_premium_offer_id),
                      .row = offer,
                      .sValue = GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, offer->days}})),
                      .sOffer = badgeOf(*offer),
                      .nEnd = offer->isOffer ? offer->endstamp : 0,
                      .buildPicture = [sPath = u"shop/kq_premium_%1.swf"_s.arg(offer->days)](GUIElement* box) {
                          makePicture(box, sPath);
                      }});
    return items;
}

void GUIShopPremiumTab::showItem(const ShopItem& item)
{
    const auto& offer = *as<Data_v_shop_premium_offer>(item.row);
    _details->setData(offer);
    _preview->showPremium(offer);
    if (const auto [sFirst, sSecond] = bonusOf(offer, OfferTexts::Badge::Large); offer.isOffer && !sFirst.isEmpty())
        _preview->showBadge(sFirst, sSecond, offer.endstamp);
}
