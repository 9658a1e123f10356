#include "elements/construction/UpgradeChoice.h"

#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "look/controls/ReadDeal.h"

bool UpgradeChoice::isOnOffer(const Data_building_upgrades& upgrade)
{
    return upgrade.v_isDiscounted && (upgrade.v_OfferEndStamp == 0 || offerSecondsLeft(upgrade.v_OfferEndStamp) > 0);
}

qint64 UpgradeChoice::price(const Data_building_upgrades& upgrade)
{
    return isOnOffer(upgrade) ? upgrade.v_discountPrice : upgrade.price;
}

Deal UpgradeChoice::deal(const Data_building_upgrades& upgrade)
{
    const Ref<Data_club_building_upgrades> owned = UpgradeChoice::owned(upgrade);
    return {.sWhat = u"upgrade %1 %2"_s.arg(upgrade.building_upgrades_id).arg(owned ? owned->valid_till : -1),
            .nStars = price(upgrade)};
}

bool UpgradeChoice::canPay(const Data_building_upgrades& upgrade)
{
    return DataStorage::dataAccount()->coins >= price(upgrade);
}

Ref<Data_club_building_upgrades> UpgradeChoice::owned(const Data_building_upgrades& upgrade)
{
    const DataVect* const records = DataStorage::dataVectClubBuildingUpgrades();
    return as<Data_club_building_upgrades>(
        records->getElementByProps(Data_club_building_upgrades::DATA_ID,
                                   Value::record({{u"building_upgrades_id"_s, upgrade.building_upgrades_id}})));
}

bool UpgradeChoice::isBuilt(const Data_club_building* building)
{
    if (!building)
        return true;
    // Each change of a building brings a new row, so the one at hand may be old.
    const auto* const now =
        DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(building->club_building_id);
    return (now ? now : building)->level > 0;
}

// Returns a null string where the catalogue doesn't know the upgrade.
static QString nameKey(const Data_building_upgrades& upgrade)
{
    const QString sKey = u"upgrades_large_"_s + upgrade.name;
    const AssetDataManager* const catalogue = AssetDataManager::getInstance();
    return catalogue->hasData(sKey) ? catalogue->getData(sKey).sLocaKey : QString();
}

QString UpgradeChoice::name(const Data_building_upgrades& upgrade)
{
    const QString sKey = nameKey(upgrade);
    return sKey.isEmpty() ? upgrade.name : GLocale::getLang(sKey);
}

QString UpgradeChoice::textKey(const QString& sPattern, const Data_building_upgrades& upgrade)
{
    const QString sKey = nameKey(upgrade);
    return sPattern.arg(sKey.isEmpty() ? u'_' + upgrade.name : sKey.section(u"upgradename"_s, 1));
}
