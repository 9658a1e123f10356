#include "frame/shop/GUIShopBoosterTab.h"

#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopOfferDetails.h"
#include "frame/shop/OfferTexts.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataShop.h"
#include "game/stores/DataStorage.h"

namespace {

// The rarities by which packs are sold, in the order of the options. MISC is the standard pack, although the
// others have the type "standard" as well.
constexpr auto& Rarities = KQ_Enum_Rarity::STANDARD_BOOSTER_PACKS;

// Returns the index of the option for packs of that rarity; -1 if there is none.
int optionOf(const QString& sRarity)
{
    const auto found = std::ranges::find(Rarities, sRarity);
    return found == std::end(Rarities) ? -1 : int(found - std::begin(Rarities));
}

// Adds a pack as the picture of the offer. It is the larger, the more packs the player gets.
void addPack(GUIElement* box, const Data_boosterpack_offers& offer)
{
    constexpr double Below = 10;
    const QSizeF size = offer.amount == 1 ? QSizeF(50, 69) : offer.amount == 3 ? QSizeF(58, 80) : QSizeF(69, 96);
    const Ref<GUIBoosterPack> pack = GUIBoosterpackFactory::createByType(u"standard"_s, box);
    pack->setSize(size.width(), size.height());
    pack->move((box->width() - size.width()) / 2, box->height() - size.height() - Below, GUIElement::Rounded);
    as<GUIStandardBoosterPack>(pack)->setRarity(offer.v_boosterpack_rarity);
}

bool isSpecial(const Data_boosterpack_offers& offer)
{
    return offer.type == Data_boosterpack_offers::OFFER_TYPE_SPECIAL;
}

// Returns what lies in a standard pack, a line for each rarity.
QString contentOf(const Data_boosterpack_offers& offer)
{
    QString sText;
    for (const Literal& sRarity : KQ_Enum_Rarity::BOOSTER_PACKS) {
        const int nCards = offer.v_rand_content[sRarity].toInt();
        if (nCards == 0)
            continue;
        sText += u"<br>"_s +
                 // Rare cards have a text of their own. Its key says "standard" all the same.
                 (sRarity == KQ_Enum_Rarity::RARE
                      ? GLocale::getLang(u"label_boosterset_standard"_s, Value::record({{u"commonamount"_s, nCards}}))
                      : u"%1 x \"%2\""_s.arg(nCards).arg(GLocale::getLang(u"label_rarity_"_s + sRarity)));
    }
    return sText.isEmpty() ? sText : u"<br><strong>"_s + sText + u"</strong>"_s;
}

} // namespace

void GUIShopBoosterTab::buildContent()
{
    GUIStandardShopTab::buildContent();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataGetBoosterOffers::TYPE,
                                                        {this, &GUIShopBoosterTab::read});
}

QList<GUIStandardShopTab::Option> GUIShopBoosterTab::options() const
{
    // Lists an option for each of Rarities, in their order.
    return {{u"icons/category_ultra_rare.swf"_s, u"label_rarity_ultrarare"_s},
            {u"icons/category_rare.swf"_s, u"label_rarity_rare"_s},
            {u"icons/category_uncommon.swf"_s, u"label_rarity_uncommon"_s},
            {u"icons/category_standard.swf"_s, u"label_standard_caps"_s}};
}

Ref<GUIElement> GUIShopBoosterTab::makeDetails(Sprite* spParent)
{
    _details = make<GUIShopOfferDetails>(spParent);
    _details->sellsNothingDuring(_read);
    return _details;
}

Ref<RPCRequest> GUIShopBoosterTab::request() const { return ShopGateway::packOffers(); }

int GUIShopBoosterTab::nPreferredOption() const { return optionOf(KQ_Enum_Rarity::MISC); }

QList<ShopItem> GUIShopBoosterTab::itemsOf(const DataVect& rows) const
{
    QList<Ref<Data_boosterpack_offers>> offers = rows.getElements<Data_boosterpack_offers>();
    std::ranges::stable_sort(offers, std::greater(), [](const auto& offer) { return offer->amount; });
    QList<ShopItem> items;
    for (const Ref<Data_boosterpack_offers>& offer : std::as_const(offers)) {
        const int nOption = optionOf(offer->v_boosterpack_rarity);
        if (nOption < 0)
            continue;
        const qint64 nMore = offer->v_additional_amount;
        items.append({.sId = QString::number(offer->boosterpack_offers_id),
                      .nOption = nOption,
                      .row = offer,
                      .sValue = GLocale::getLang(u"label_boosterstack_"_s + QString::number(offer->amount)),
                      .sOffer = isSpecial(*offer) ? OfferTexts::more(nMore, OfferTexts::Badge::Small) + u"<br>"_s +
                                                        OfferTexts::word(OfferTexts::packs(nMore))
                                                  : QString(),
                      .nEnd = endOf(*offer),
                      .buildPicture = [=](GUIElement* box) { addPack(box, *offer); }});
    }
    return items;
}

bool GUIShopBoosterTab::hasOffer(int nOption) const
{
    const Data_v_shop_offer_states* states = DataStorage::dataShopOffers();
    return states && states->booster[Rarities[nOption]].toBool();
}

void GUIShopBoosterTab::showItem(const ShopItem& item)
{
    const auto& offer = *as<Data_boosterpack_offers>(item.row);
    _details->showOffer(describe(offer));
    showPacks(_preview, offer);
}

qint64 GUIShopBoosterTab::endOf(const Data_boosterpack_offers& offer) { return isSpecial(offer) ? offer.endtime : 0; }

ShopOffer GUIShopBoosterTab::describe(const Data_boosterpack_offers& offer)
{
    const QString& sRarity = offer.v_boosterpack_rarity;
    const bool bIsStandard = sRarity == KQ_Enum_Rarity::MISC;
    QString sStack = QString::number(offer.amount);
    if (offer.v_additional_amount > 0)
        sStack += u'+' + QString::number(offer.v_additional_amount);
    const QString sText =
        bIsStandard ? offer.v_offer_text + contentOf(offer)
                    : GLocale::getLang(u"text_raritybooster"_s,
                                       Value::record({{u"amount"_s, offer.v_cards_in_pack},
                                                      {u"rarity"_s, GLocale::getLang(u"label_rarity_"_s + sRarity)}}));
    const auto order = [nId = offer.boosterpack_offers_id] {
        return ShopOrder{.order = ShopGateway::buyPacks(nId), .sLoading = u"buyBooster"_s};
    };
    // The deal names how many packs there are: when a special offer ends, it may be fewer for the same price.
    const Deal deal{.sWhat = u"packs %1 %2"_s.arg(offer.boosterpack_offers_id).arg(sStack), .nStars = offer.v_price};
    return {.sHeadline =
                GLocale::getLang(u"label_boostertitle"_s,
                                 Value::record({{u"stacksize"_s, sStack},
                                                {u"boostername"_s, GLocale::getLang(u"label_booster_"_s + sRarity)}})),
            .sText = sText,
            .deal = [deal] { return deal; },
            .sFeedback = GLocale::getLang(u"text_buybooster_ack"_s),
            .sBought = GLocale::getLang(u"text_packs_bought"_s),
            .order = order,
            .nEnd = endOf(offer)};
}

void GUIShopBoosterTab::showPacks(GUIShopItemPreview* preview, const Data_boosterpack_offers& offer)
{
    const Value row = Value::record({{u"type"_s, u"standard"}, {u"rarity"_s, offer.v_boosterpack_rarity}});
    QList<Ref<Data_boosterpack>> packs;
    for (qint64 i = 0; i < std::min(offer.amount, GUIShopItemPreview::MAX_BOOSTER); ++i)
        packs.append(newRecord<Data_boosterpack>(row));
    preview->showPacks(packs);
    if (isSpecial(offer))
        preview->showBadge(OfferTexts::more(offer.v_additional_amount, OfferTexts::Badge::Large),
                           OfferTexts::packs(offer.v_additional_amount), offer.endtime);
}
