#include "frame/news/container/OfferEventContainer.h"

#include "core/config/Config.h"
#include "core/datas/DataVect.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/shop/GUIShopOfferElement.h"
#include "game/gateway/ShopGateway.h"
#include "game/records/DataCard.h"
#include "game/records/DataMatch.h"
#include "game/records/DataNews.h"
#include "game/records/DataReward.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/ConstantDataStorage.h"
#include "look/controls/card/GUICard.h"

namespace {

using Tile = GUIShopOfferElement;

// The name of events that offer a package.
constexpr Literal GeneralOffer = u"offer_general";

QString percent(const QString& sLocaId, const Value& oPercent)
{
    return GLocale::getLang(sLocaId, Value::record({{u"percent"_s, oPercent}}));
}

void showShadowedImage(Tile& tile, const QString& sPath)
{
    constexpr double Inset = 24;
    constexpr bool CastsShadow = true;
    tile.showImage(sPath, Inset, CastsShadow);
}

// These two functions put a card or a pack into the tile, where other offers have a picture.

void showCard(Tile& tile, const Ref<Data_card>& row)
{
    if (!row)
        return;
    const auto card = make<GUICard>(tile.contItemPreview()->getContainer(), GUICard::STANDARD);
    card->setData(row);
    Tile::center(card, tile.contItemPreview());
}

void showPack(Tile& tile, const Ref<Data_boosterpack>& row)
{
    constexpr double Margin = 12, SizeRatio = 0.6;
    if (!row)
        return;
    const double h = tile.contItemPreview()->height() - 2 * Margin;
    const Ref<GUIBoosterPack> pack = GUIBoosterpackFactory::createByData(row, tile.contItemPreview()->getContainer());
    pack->setSize(std::round(h * SizeRatio), h);
    pack->setData(row);
    Tile::center(pack, tile.contItemPreview());
}

// Each of the functions below fills the tile for one kind of offer. locas are the values that the event brings for its
// texts and pictures.

void showStars(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(u"label_offer_stars_discount"_s));
    showShadowedImage(tile, locas.has(u"image"_s) ? locas[u"image"_s].toText() : u"shop/star_package_xxl.swf"_s);
    const Value oMost = locas[u"max_percentage"_s];
    tile.showBanderole(percent(
        looselyEqual(locas[u"min_percentage"_s], oMost) ? u"label_percent_value"_s : u"label_up_to_percent_value"_s,
        oMost));
}

void showPremium(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(u"label_shop_premium_caps"_s));
    showShadowedImage(tile, locas[u"image"_s].toText());
    if (locas[u"discount"_s].toBool())
        tile.showBanderole(locas[u"discount"_s].toText());
}

void showBooster(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(locas[u"headline"_s].toText()));
    showPack(tile, newRecord<Data_boosterpack>(
                       Value::record({{u"type"_s, u"special"}, {u"boosterpack_name"_s, locas[u"boosterName"_s]}})));
}

void showFivePlusOne(Tile& tile, const Value& locas)
{
    tile.setHeadline(
        GLocale::getLang(u"label_boosterstack_5x"_s, Value::record({{u"0"_s, locas[u"additional_amount"_s]}})));
    tile.showImage(u"images/event_offer_5_plus_1_"_s + locas[u"rarity"_s].toText() + u".swf"_s);
}

void showDiscount(Tile& tile, const Value& locas)
{
    if (locas[u"discount"_s].toBool())
        tile.showBanderole(percent(u"label_percent_value"_s, locas[u"discount"_s]));
}

void showBuilding(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(locas[u"headline"_s].toText()));
    const Value sName = locas[u"buildingName"_s];
    if (locas[u"imageType"_s].toText() == u"preview")
        tile.showImage(upgradeThumb(
            *newRecord<Data_building_upgrades>(
                Value::record({{u"name"_s, sName}, {u"arena_building_category"_s, locas[u"buildingCategory"_s]}})),
            ThumbSize::Large));
    else
        // Here the gateway has put the picture's path in the place of the name.
        showShadowedImage(tile, sName.toText());
    showDiscount(tile, locas);
}

void showLuxury(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(u"label_luxury_stadium"_s));
    showShadowedImage(tile, u"shop/stadion_discount.swf"_s);
    tile.addLine(GLocale::getLang(u"label_offer_part1"_s));
    tile.addLine(GLocale::getLang(u"label_offer_part2"_s));
    showDiscount(tile, locas);
}

void showCardOffer(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(locas[u"headline"_s].toText()));
    showCard(tile, ConstantDataStorage::dataVectCards()->getElementById<Data_card>(locas[u"cardId"_s].toUInt()));
    tile.showPrice(locas[u"price"_s].toUInt());
}

void showTopPlayer(Tile& tile, const Value& locas)
{
    tile.setHeadline(GLocale::getLang(u"label_tutorial_topplayer_offer"_s));
    constexpr double PlayerX = -28;
    tile.showImage(locas[u"image"_s].toText(), Tile::BACKGROUND_INSET)->move(PlayerX);
    // The front of the card lies over the picture, and reaches to the edges of the background.
    const Ref<GUIImage> front = tile.showImage(u"cards/card_top_player_foreground.swf"_s, Tile::BACKGROUND_INSET);
    front->styleGUIImage()->bImageCentered = false;
    front->resize(front->width(), front->height());
    tile.showPrice(locas[u"price"_s].toUInt());
}

struct Offer {
    // Shows on the tile what is offered.
    void (*show)(Tile& tile, const Value& locas);
    // The event's value that holds the offer's id; empty if it has none.
    Literal idKey;
    // The name that this id has in the shop's link.
    Literal linkKey = u"id";
    // The kind of offer that the shop's link names; empty if the link needs none.
    Literal offerType = u"";
    // The share of the tile's height that the picture takes. In the bubble a countdown stands below it.
    double nRatioBubble = 0.75;
    double nRatioLog = 1;
};

// "acpcodes" is the gateway's name for a list of star packages.
constexpr Offer Stars = {.show = showStars, .idKey = u"acpcodes", .linkKey = u"acpcodes"};
constexpr Offer Premium = {.show = showPremium, .idKey = u"premiumId"};
constexpr Offer Booster = {.show = showBooster, .idKey = u"offerId", .offerType = u"boosterpack"};
constexpr Offer FivePlusOne = {.show = showFivePlusOne, .idKey = u"offerId"};
constexpr Offer Building = {.show = showBuilding, .idKey = u"buildingId"};
constexpr Offer Luxury = {.show = showLuxury, .idKey = u"buildingId", .nRatioBubble = 0.55, .nRatioLog = 0.75};
constexpr Offer Card = {
    .show = showCardOffer, .idKey = u"offerId", .offerType = u"card", .nRatioBubble = 0.6, .nRatioLog = 0.75};
constexpr Offer TopPlayer = {.show = showTopPlayer, .idKey = u"", .nRatioBubble = 0.65, .nRatioLog = 0.65};

constexpr Coded<const Offer*> Offers[] = {
    {u"stars_discount", &Stars},
    {u"event_offer_stars_s1", &Stars},
    {u"event_offer_stars_s2", &Stars},
    {u"event_offer_stars_repeating", &Stars},
    {u"event_offer_stars_big", &Stars},
    {u"event_offer_premium_free", &Premium},
    {u"offer_premium_365_plus", &Premium},
    {u"event_offer_talentpack", &Booster},
    {u"event_offer_relegationpack", &Booster},
    {u"event_offer_actionpack", &Booster},
    {u"offer_5plus1", &FivePlusOne},
    {u"tutorial_luxury_offer_1", &Luxury},
    {u"event_offer_instant_heal", &Card},
    {u"event_offer_team_spirit", &Card},
    {u"event_offer_bruised", &Card},
    {u"event_offer_footchange", &Card},
    {u"tutorial_topplayer_offer", &TopPlayer},
    {u"tutorial_topplayer_offer_reminder", &TopPlayer},
    {u"offer_building_upgrade", &Building},
    {u"event_offer_def_training_licensed", &Building},
    {u"event_offer_mid_training_licensed", &Building},
    {u"event_offer_wng_training_licensed", &Building},
    {u"event_offer_off_training_licensed", &Building},
};

// Returns how to show the event of that name, which must be an offer.
const Offer& offerOf(const QString& sName) { return *findCode(Offers, sName)->value; }

} // namespace

bool OfferEventContainer::isOffer(const QString& sName) { return findCode(Offers, sName); }

void OfferEventContainer::buildHeader()
{
    // The picture of this offer says it all.
    if (&offerOf(sName()) != &FivePlusOne)
        SimpleEventContainer::buildHeader();
}

void OfferEventContainer::buildContent()
{
    const Offer& offer = offerOf(sName());
    const auto tile =
        &offer == &TopPlayer ? make<Tile>(this, u"cards/card_top_player_background.swf"_s) : make<Tile>(this);
    tile->nPreviewHeightRatio = bIsInBubble() ? offer.nRatioBubble : offer.nRatioLog;
    tile->setSize(Tile::WIDTH, Tile::HEIGHT);
    addRow({tile});
    const Value& locas = event().locas;
    if (locas.members().isEmpty())
        return;
    offer.show(*tile, locas);
    // The top player's tile has no countdown.
    if (!bIsInBubble() || &offer == &TopPlayer)
        return;
    // The key under which an offer has its end depends on its kind.
    for (const QString& sEnd : {u"end"_s, u"endtime"_s}) {
        if (locas.has(sEnd))
            return tile->startTimer(secondsLeft(locas[sEnd].toUInt()));
    }
    if (event().nOfferEnd > 0)
        tile->startTimer(secondsLeft(event().nOfferEnd));
}

Value OfferEventContainer::getShopLinkData() const
{
    const Offer& offer = offerOf(sName());
    const Value oId = eventValue(offer.idKey);
    if (oId.isNone())
        return {};
    Value oData = Value::record({{offer.linkKey, oId}});
    if (!offer.offerType.text().isEmpty())
        oData.set(u"offerType"_s, offer.offerType);
    return oData;
}

// Packages

namespace {

struct PackageItem {
    QString sType;
    qint64 nAmount;
    Ref<Data> item;
};

struct Package {
    QString sName;
    QList<PackageItem> items;

    // Returns the key of the package's text, or the path of its picture, for that beginning.
    QString key(const QString& sPrefix) const { return sPrefix + u'_' + sName.toLower(); }
};

template <class Items>
Package packageOf(const QString& sName, const Items& rows)
{
    Package package = {sName, {}};
    for (const auto& row : rows)
        package.items.append({row->type, row->amount, row->v_data});
    return package;
}

// Returns the package that the event offers or gives; one without a name if it has none.
Package packageOf(const Data_club_user_event& event)
{
    if (const auto* offer = as<Data_global_shop_offer>(event.dataEntity))
        return packageOf(offer->v_package_name, offer->v_package_items);
    const auto* present =
        event.v_rewards.isEmpty() ? nullptr : as<Data_incentive>(event.v_rewards.first()->v_dataEntity);
    return present ? packageOf(present->v_package_name, present->v_incentive_package_items) : Package();
}

// Shows the package by its only item, or else by a picture of its own. The texts depend on the event's name.
void showPackage(Tile& tile, const Package& package, const QString& sEventName)
{
    // Stays empty for a package of several items.
    const PackageItem item = package.items.size() == 1 ? package.items.first() : PackageItem();
    const Ref<Data_card> card = as<Data_card>(item.item);
    const Ref<Data_boosterpack> pack = as<Data_boosterpack>(item.item);
    if (card) {
        tile.setHeadline(GLocale::getLang(
            u"label_amount_x"_s,
            Value::record({{u"amount"_s, item.nAmount},
                           {u"item"_s, GLocale::getLang(u"label_card_"_s + card->name + u"_short"_s)}})));
        return showCard(tile, card);
    }
    if (item.sType == Data_incentive_package_item::TYPE_PREMIUM) {
        tile.setHeadline(GLocale::getLang(u"label_premium_plusx"_s, Value::record({{u"days"_s, item.nAmount}})));
        tile.showImage(u"shop/kq_premium_90.swf"_s);
        return;
    }
    if (item.sType == Data_incentive_package_item::TYPE_STARS) {
        tile.setHeadline(GLocale::getLang(u"label_starsamount"_s, Value::record({{u"0"_s, item.nAmount}})));
        tile.showImage(u"shop/star_package_m.swf"_s);
        return;
    }
    // A pack on offer has the name that it has in the shop.
    tile.setHeadline(GLocale::getLang(pack && sEventName == GeneralOffer ? u"label_user_offer_"_s + package.sName
                                                                         : package.key(u"label_"_s + sEventName)));
    if (pack)
        return showPack(tile, pack);
    // These pictures come and go with what is offered, so they are no assets of the client.
    tile.showImage(Config::MEDIA_HOST_2D() + package.key(u"images/image_"_s + sEventName) + u".swf"_s);
}

} // namespace

bool PackageEventContainer::bCentersLines() const { return sName() == GeneralOffer; }

QString PackageEventContainer::getEventText() const
{
    const Package package = packageOf(event());
    return package.sName.isEmpty() ? SimpleEventContainer::getEventText()
                                   : GLocale::getLang(package.key(u"text_"_s + sName()));
}

void PackageEventContainer::buildContent()
{
    const Package package = packageOf(event());
    if (package.sName.isEmpty())
        return;
    const auto* offer = bIsInBubble() ? as<Data_global_shop_offer>(event().dataEntity) : nullptr;
    _tile = make<Tile>(this);
    // The countdown of an offer stands below the picture.
    _tile->nPreviewHeightRatio = offer ? 0.75 : 1;
    _tile->setSize(Tile::WIDTH, Tile::HEIGHT);
    showPackage(*_tile, package, sName());
    addRow({_tile});
    // The offer's time may begin only now that the player hears of it, so that its end is known from the answer alone.
    if (offer)
        _activating.start(ShopGateway::startBundle(offer->global_shop_offer_id),
                          {this, &PackageEventContainer::onActivated}, untold());
}

void PackageEventContainer::onActivated(const Ref<DataVect>& records)
{
    const Ref<Data_result> result = records->getElement<Data_result>();
    const qint64 nLeft = result ? secondsLeft(result->value.toUInt()) : 0;
    if (nLeft > 0)
        _tile->startTimer(nLeft);
}

bool PackageEventContainer::bHasJump() const { return sName() == GeneralOffer && SimpleEventContainer::bHasJump(); }

bool PackageEventContainer::bHasCollect() const
{
    return !as<Data_global_shop_offer>(event().dataEntity) && bIsInBubble() && !rewards().isEmpty();
}

Value PackageEventContainer::getShopLinkData() const
{
    const auto* offer = as<Data_global_shop_offer>(event().dataEntity);
    return offer ? Value::record({{u"id"_s, offer->global_shop_offer_id}, {u"offerType"_s, u"globalOffer"}}) : Value();
}
