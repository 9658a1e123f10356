#include "frame/shop/SpecialOffers.h"

#include "core/config/Config.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopOfferDetails.h"
#include "game/gateway/ShopGateway.h"
#include "game/records/DataCard.h"
#include "game/records/DataShop.h"
#include "game/rules/CardName.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsCard.h"

namespace {

using PackageItem = Data_global_shop_offer_package_item;

// The badges of these offers have one line only, and a countdown.
const QString NoSecondLine;

constexpr bool SpecialOffer = true;

constexpr Literal NotSupported = u"Not supported user offer";

QString amountOf(const Value& nAmount, const QString& sWhat) { return nAmount.toText() + u"x "_s + sWhat; }

QString cardName(qint64 nCardId)
{
    const Data_card* card = UtilsCard::getCard(nCardId);
    return card ? CardName::withRarity(*card) : QString();
}

QStringList contentOf(const Data_boosterpack& pack)
{
    QStringList lines;
    for (const Value& part : pack.v_content.values())
        lines.append(amountOf(part[u"num"_s], pack.is_random
                                                  ? GLocale::getLang(u"label_rarity_"_s + part[u"type"_s].toText())
                                                  : cardName(qint64(part[u"cardId"_s].toUInt()))));
    return lines;
}

QString lineOf(const PackageItem& item)
{
    if (item.type == PackageItem::TYPE_CARD)
        return amountOf(item.amount, cardName(item.f_id));
    if (item.type == PackageItem::TYPE_PREMIUM)
        return u"%1 %2 %3"_s.arg(item.amount)
            .arg(GLocale::getLang(u"label_days"_s), GLocale::getLang(u"label_premium"_s));
    if (const auto* pack = as<Data_boosterpack>(item.v_data.get()))
        return amountOf(item.amount, GLocale::getLang(u"label_pack_"_s + pack->boosterpack_name));
    return GLocale::getLang(u"label_starsamount"_s, Value::record({{u"0"_s, item.amount}}));
}

// Returns the text about a bundle, with a list of what the player gets. If the first thing in it is a pack of cards,
// the list tells what is in the pack, and else it has a line for each thing.
QString textOf(const Data_global_shop_offer& offer)
{
    const PackageItem* first = offer.v_package_items.value(0);
    const auto* pack = first ? as<Data_boosterpack>(first->v_data.get()) : nullptr;
    QStringList lines;
    if (pack)
        lines = contentOf(*pack);
    else
        for (const Ref<PackageItem>& item : offer.v_package_items)
            lines.append(lineOf(*item));
    const QString sList = u"<br><br>"_s + HTML::strong(lines.join(u"<br>"_s));
    // The texts about a pack call the list "0", all others "items".
    return GLocale::getLang(u"text_user_offer_"_s + offer.v_package_name,
                            Value::record({{pack ? u"0"_s : u"items"_s, markup(sList)}}));
}

} // namespace

// The deals below never change, although the shop asks for them again and again: another price comes with a new row,
// which is described anew.

ShopOffer SpecialOffers::describe(const Data_card_offer& offer)
{
    return {.sHeadline = GLocale::getLang(u"label_shopspecial_"_s + offer.v_card_name),
            .sText = offer.v_offer_text,
            .deal = [deal = Deal{.sWhat = u"card offer %1"_s.arg(offer.card_offers_id),
                                 .nStars = offer.v_price}] { return deal; },
            .sFeedback = GLocale::getLang(u"text_buycard_ack"_s),
            .order =
                [nId = offer.card_offers_id] {
                    return ShopOrder{.order = ShopGateway::buyCardOffer(nId), .sLoading = u"buyCard"_s};
                }};
}

ShopOffer SpecialOffers::describe(const Data_v_user_offer& offer)
{
    return {.sHeadline = offer.offerHeadline,
            .sText = offer.offerText,
            .deal = [deal = Deal{.sWhat = u"offer "_s + offer.handlerId,
                                 .nStars = offer.price[u"stars"_s].toUInt()}] { return deal; },
            .sFeedback = GLocale::getLang(u"text_buy_ack"_s, Value::record({{u"item"_s, offer.offerHeadline}})),
            .order =
                [sId = offer.handlerId] {
                    return ShopOrder{.order = ShopGateway::buyPersonalOffer(sId), .sLoading = u"buyOffer"_s};
                },
            .bAnswerTellsLast = true};
}

ShopOffer SpecialOffers::describe(const Data_global_shop_offer& offer)
{
    const QString sName = GLocale::getLang(u"label_user_offer_"_s + offer.v_package_name);
    std::optional<QString> sObstacle;
    if (offer.v_max_buy > 0 && offer.bought >= offer.v_max_buy)
        sObstacle = GLocale::getLang(u"text_offer_exceeded"_s);
    return {.sHeadline = sName,
            .sText = textOf(offer),
            // The deal names how often the bundle was bought: who has just bought one on another phone may not want
            // two, and is asked again.
            .deal = [deal = Deal{.sWhat = u"bundle %1 %2"_s.arg(offer.global_shop_offer_id).arg(offer.bought),
                                 .nStars = offer.v_package_price}] { return deal; },
            .sFeedback = GLocale::getLang(u"text_buy_ack"_s, Value::record({{u"item"_s, sName}})),
            .order =
                [nId = offer.global_shop_offer_id, nBought = offer.bought] {
                    return ShopOrder{.order = ShopGateway::buyBundle(nId, nBought), .sLoading = u"buyOffer"_s};
                },
            .obstacle = [=] { return sObstacle; }};
}

void SpecialOffers::show(GUIShopItemPreview* preview, const Data_v_user_offer& offer)
{
    if (offer.clientType != u"card" && offer.clientType != u"boosterpack")
        reportError(NotSupported);
    if (offer.clientType == u"card")
        preview->showCard(qint64(offer.data.toUInt()));
    else
        preview->showPacks(newRecords<Data_boosterpack>(offer.data), SpecialOffer);
    // Unlike a bundle, such an offer has a badge only if it ends.
    if (secondsLeft(offer.nEndStamp) > 0)
        preview->showBadge(GLocale::getLang(u"label_user_offer_badge"_s), NoSecondLine, offer.nEndStamp);
}

void SpecialOffers::show(GUIShopItemPreview* preview, const Data_global_shop_offer& offer)
{
    const PackageItem* only = offer.v_package_items.size() == 1 ? offer.v_package_items.first().get() : nullptr;
    const Ref<Data_boosterpack> pack = only ? as<Data_boosterpack>(only->v_data) : nullptr;
    // The server's name becomes one segment of a path, and can't lead to another folder.
    QString sPicture = offer.v_package_name.toLower();
    sPicture.remove(u'/').remove(u'.');
    if (only && !pack && only->type != PackageItem::TYPE_CARD)
        reportError(NotSupported);
    if (pack)
        preview->showPacks({pack}, SpecialOffer);
    else if (only && only->type == PackageItem::TYPE_CARD)
        preview->showCard(only->f_id);
    else
        // These pictures come and go with what is offered, so they are no assets of the client.
        preview->showLargeImage(Config::MEDIA_HOST_2D() + Data_global_shop_offer::MIX_OFFER_IMAGE_PREFIX + sPicture +
                                u".swf"_s);
    preview->showBadge(GLocale::getLang(u"label_user_offer_badge"_s), NoSecondLine, offer.expired_stamp);
}

std::pair<QString, Value> SpecialOffers::link(const Data& offer)
{
    if (const auto* personal = as<const Data_v_user_offer>(&offer))
        // Despite its name ccodeId is the id of the offer, and no country.
        return {personal->clientType, personal->ccodeId};
    if (const auto* card = as<const Data_card_offer>(&offer))
        return {u"card"_s, card->card_offers_id};
    if (const auto* packs = as<const Data_boosterpack_offers>(&offer))
        return {u"boosterpack"_s, packs->boosterpack_offers_id};
    if (const auto* global = as<const Data_global_shop_offer>(&offer))
        return {u"globalOffer"_s, global->global_shop_offer_id};
    return {};
}
