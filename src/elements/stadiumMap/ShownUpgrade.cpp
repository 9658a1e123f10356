/*
 * Goes through the game's upgrades in list order and returns the first of the category that the
 * club owns and has visible, paired with the club's record.
 */
#include "elements/stadiumMap/ShownUpgrade.h"

#include "core/datas/DataVect.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"

ShownUpgrade ShownUpgrade::find(const QString& sCategory, const DataVect& clubUpgrades)
{
    const auto owned = clubUpgrades.getElements<Data_club_building_upgrades>();
    for (const auto& upgrade : ConstantDataStorage::dataVectBuildingUpgrades()->getElements<Data_building_upgrades>()) {
        if (upgrade->arena_building_category != sCategory)
            continue;
        const auto found = std::ranges::find(owned, upgrade->building_upgrades_id,
                                             [](const auto& club) { return club->building_upgrades_id; });
        // An owned upgrade that is not visible doesn't end the search, since a later one may be.
        if (found != owned.end() && (*found)->visible)
            return {upgrade, *found};
    }
    return {};
}
