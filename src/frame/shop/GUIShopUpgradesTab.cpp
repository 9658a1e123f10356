#include "frame/shop/GUIShopUpgradesTab.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/Conversion.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/construction/UpgradeChoice.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopUpgradeDetails.h"
#include "frame/shop/OfferTexts.h"
#include "game/gateway/ArenaGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr Literal Categories[] = {u"training", u"youth", u"arena"};
// Places of options(): first those of Categories, then the club.
constexpr int Arena = 2, Club = 3;

// Returns the option under which a building's upgrades lie. Buildings without an option of their own are the club's.
int optionOf(const QString& sCategory)
{
    const auto found = std::ranges::find(Categories, sCategory);
    return found == std::end(Categories) ? Club : int(found - std::begin(Categories));
}

QString badgeOf(const Data_building_upgrades& upgrade, OfferTexts::Badge badge)
{
    if (!UpgradeChoice::isOnOffer(upgrade))
        return {};
    const bool bIsCheaper = upgrade.price > upgrade.v_discountPrice;
    return OfferTexts::percent(upgrade.v_discountPercentage, bIsCheaper, badge);
}

// Brings an offer up to date by the club's own rows, which are newer than the answer.
void update(Data_upgrade_offer& offer)
{
    const auto owned = UpgradeChoice::owned(*offer.dataBuildingUpgrade);
    if (!owned || !owned->v_is_valid)
        return;
    offer.v_visible = owned->visible;
    offer.v_remainingDays = wrapInt(owned->v_valid_days);
    offer.v_clubBuildingId = owned->club_building_upgrades_id;
    offer.v_status = u"active"_s;
}

void addThumb(GUIElement* box, const Data_upgrade_offer& offer)
{
    constexpr double Icon = 30, Right = 5, Below = 2;
    const auto thumb = make<GUIBuildingPreviewThumb>(box);
    thumb->styleGUIStyleBuildingPreviewThumb()->bBackground = false;
    thumb->setSize(box->width(), box->height());
    thumb->loadMovie(upgradeThumb(*offer.dataBuildingUpgrade, ThumbSize::Large));
    // An upgrade that the club has gets a checkmark, one whose time is over a clock, and all others nothing.
    if (offer.v_status.isEmpty())
        return;
    const bool bIsActive = offer.v_status == u"active";
    const auto state = make<GUIImage>(box);
    state->styleGUIImage()->bImageCentered = true;
    state->styleGUIImage()->tint(bIsActive ? UtilsColor::COLOR_BUILDING_BLUE : UtilsColor::COLOR_RED);
    state->setSize(Icon, Icon);
    state->move(box->width() - Icon - Right, box->height() - Icon - Below);
    state->loadImage(bIsActive ? u"icons/checkmark_on.swf"_s : u"icons/countdown_clock.swf"_s);
}

} // namespace

void GUIShopUpgradesTab::buildContent()
{
    GUIStandardShopTab::buildContent();
    NotificationSystem* feed = NotificationSystem::getInstance();
    feed->addEventListener(GameNotificationEventCacheControlGetDataUpgradeOffers::TYPE,
                           {this, &GUIShopUpgradesTab::read});
    // The list follows upgrades that are bought, extended or hidden, here or in the stadium.
    feed->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE, {this, &GUIShopUpgradesTab::refill});
}

QList<GUIStandardShopTab::Option> GUIShopUpgradesTab::options() const
{
    return {{u"menu/ab_training.swf"_s, u"label_training_caps"_s},
            {u"menu/ab_youth.swf"_s, u"label_youth_caps"_s},
            {u"menu/ab_stadium.swf"_s, u"label_arena_caps"_s},
            {u"menu/ab_club.swf"_s, u"label_club_caps"_s}};
}

Ref<GUIElement> GUIShopUpgradesTab::makeDetails(Sprite* spParent)
{
    _details = make<GUIShopUpgradeDetails>(spParent);
    _details->sellsNothingDuring(_read);
    _details->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIShopUpgradesTab::onPriceChange});
    return _details;
}

// Shows in the list, too, that an upgrade has another price: an offer has begun or ended.
void GUIShopUpgradesTab::onPriceChange() { refill(); }

Ref<RPCRequest> GUIShopUpgradesTab::request() const { return ArenaGateway::upgradeOffers(); }

int GUIShopUpgradesTab::nPreferredOption() const { return Arena; }

QList<ShopItem> GUIShopUpgradesTab::itemsOf(const DataVect& rows) const
{
    QList<ShopItem> items;
    for (const Ref<Data_upgrade_offer>& offer : rows.getElements<Data_upgrade_offer>()) {
        const Data_building_upgrades& upgrade = *offer->dataBuildingUpgrade;
        if (upgrade.arena_building_category.isEmpty())
            continue;
        update(*offer);
        items.append({.sId = QString::number(upgrade.building_upgrades_id),
                      .nOption = optionOf(upgrade.arena_building_category),
                      .row = offer,
                      .sValue = Conversion::number(double(UpgradeChoice::price(upgrade))),
                      .bHasStar = true,
                      .sOffer = badgeOf(upgrade, OfferTexts::Badge::Small),
                      .nEnd = UpgradeChoice::isOnOffer(upgrade) ? upgrade.v_OfferEndStamp : 0,
                      .buildPicture = [=](GUIElement* box) { addThumb(box, *offer); }});
    }
    return items;
}

bool GUIShopUpgradesTab::hasOffer(int nOption) const
{
    const Data_v_shop_offer_states* states = DataStorage::dataShopOffers();
    return states && std::ranges::any_of(states->upgrades.values(), [=](const Value& sCategory) {
               return optionOf(sCategory.toText()) == nOption;
           });
}

void GUIShopUpgradesTab::showItem(const ShopItem& item)
{
    const Ref<Data_upgrade_offer> offer = as<Data_upgrade_offer>(item.row);
    const Data_building_upgrades& upgrade = *offer->dataBuildingUpgrade;
    _details->setData(offer);
    _preview->showBuilding(upgradeThumb(upgrade, ThumbSize::Large));
    const QString sNoSecondLine;
    if (UpgradeChoice::isOnOffer(upgrade))
        _preview->showBadge(badgeOf(upgrade, OfferTexts::Badge::Large), sNoSecondLine, upgrade.v_OfferEndStamp);
}
