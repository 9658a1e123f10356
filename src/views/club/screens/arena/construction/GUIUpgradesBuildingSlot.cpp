/*
 * Shows one upgrade in the list, either with its price or with what has become of the club's
 * purchase. setData() sets the picture and the name, then refresh() does the rest and can be
 * repeated at any time after that. It looks up the club's record anew and sets the flag, the offer
 * mark and the price line to match.
 */
#include "views/club/screens/arena/construction/GUIUpgradesBuildingSlot.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/construction/UpgradeChoice.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"

void GUIUpgradesBuildingSlot::build()
{
    GUIBuildingSlot::build();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubBuildingUpgrades::TYPE,
                                                        {this, &GUIUpgradesBuildingSlot::onNotification});
}

void GUIUpgradesBuildingSlot::setData(const Ref<Data_club_building>& clubData,
                                      const Ref<Data_building_upgrades>& upgrade)
{
    _dataClubBuilding = clubData;
    _dataBuildingUpgrades = upgrade;
    showBuilding(upgradeThumb(*upgrade, ThumbSize::Small), UpgradeChoice::name(*upgrade));
    refresh();
}

void GUIUpgradesBuildingSlot::refresh()
{
    _dataClubBuildingUpgrades = UpgradeChoice::owned(*_dataBuildingUpgrades);
    // The flag of the last state has to go first, because several of the states below draw none.
    removeBanderole();
    showOffer(UpgradeChoice::isOnOffer(*_dataBuildingUpgrades));
    if (!_dataClubBuildingUpgrades)
        return showForSale();
    // An upgrade whose time is over shows this text but gets no flag.
    showPrice(sStateOfOwned());
    if (_dataClubBuildingUpgrades->v_is_valid)
        drawBanderole(styleGUIConstructionBuildingSlot()->nColorBlue, u"menu/ab_home.swf"_s);
}

void GUIUpgradesBuildingSlot::showForSale()
{
    const StyleGUIConstructionBuildingSlot& style = *styleGUIConstructionBuildingSlot();
    const Data_building_upgrades& upgrade = *_dataBuildingUpgrades;
    // While the building is missing too, the player needs no stars yet.
    const bool bLacksOnlyStars = UpgradeChoice::isBuilt(_dataClubBuilding) && !UpgradeChoice::canPay(upgrade);
    // Missing stars outweigh an offer: a reduced price that the player can't pay is red, not
    // yellow. If the building is missing as well, the same price stays yellow.
    const Rgb nColor = bLacksOnlyStars                     ? style.nColorRedText
                       : UpgradeChoice::isOnOffer(upgrade) ? style.nColorYellow
                                                           : UtilsColor::COLOR_WHITE;
    showPrice(GLocale::getLang(u"label_price_colon"_s), {}, Conversion::number(double(UpgradeChoice::price(upgrade))));
    colorPrice(nColor, nColor);
    if (bLacksOnlyStars)
        drawBanderole(style.nColorRed, u"icons/header_star.swf"_s);
}

QString GUIUpgradesBuildingSlot::sStateOfOwned() const
{
    const Data_club_building_upgrades& owned = *_dataClubBuildingUpgrades;
    // The end of the upgrade is checked before the building, so one that is over is never called
    // inactive.
    if (!owned.v_is_valid)
        return GLocale::getLang(u"label_upgrade_terminated"_s);
    // An upgrade has no effect while its building is missing. The arena always stands, whatever level its parts have.
    const bool bIsForArena = !_dataClubBuilding || _dataClubBuilding->v_is_arena;
    if (!bIsForArena && !UpgradeChoice::isBuilt(_dataClubBuilding))
        return GLocale::getLang(u"label_inactive"_s);
    // An upgrade that never ends has no date to show.
    if (owned.valid_till == 0)
        return {};
    return GLocale::getLang(u"label_upgradeduration"_s,
                            Value::record({{u"date"_s, Conversion::stampToDateString(owned.valid_till)}}));
}

void GUIUpgradesBuildingSlot::onNotification(const GameNotificationEventClubBuildingUpgrades& event)
{
    // Each slot hears the news about all upgrades and picks out its own by the id. Before
    // setData() there is no upgrade to compare with, and refresh() would fail.
    if (_dataBuildingUpgrades &&
        event.dataClubBuildingUpgrades()->building_upgrades_id == _dataBuildingUpgrades->building_upgrades_id)
        refresh();
}
