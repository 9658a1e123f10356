/*
 * Lists the upgrades that fit one building, or those of the arena, and opens the details of the
 * selected one. setData() makes a slot for each fitting entry of the catalogue and selects one at
 * once. The slots hold the upgrades, and both the selection from outside and the details read them
 * from there.
 */
#include "views/club/screens/arena/construction/GUIUpgradesMenu.h"

#include "core/datas/DataVect.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"
#include "views/club/screens/arena/construction/GUIUpgradeDetails.h"
#include "views/club/screens/arena/construction/GUIUpgradesBuildingSlot.h"

void GUIUpgradesMenu::build()
{
    GUIBuildingMenu::build();
    setLocaTitle(u"label_upgrades_caps"_s);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubBuilding::TYPE,
                                                        {this, &GUIUpgradesMenu::refreshSlots});
}

void GUIUpgradesMenu::setData(const Ref<Data_club_building>& data)
{
    _dataClubBuilding = data;
    // The parts of the arena have its upgrades in common.
    const QString sCategory = !data || data->isArenaPart() ? u"arena"_s : data->v_category;
    for (const auto& upgrade : ConstantDataStorage::dataVectBuildingUpgrades()->getElements<Data_building_upgrades>()) {
        if (upgrade->arena_building_category != sCategory)
            continue;
        addSlot<GUIUpgradesBuildingSlot>()->setData(data, upgrade);
    }
    updateList();
    // A category may have no upgrades, and front() below must not be called on an empty list.
    if (slots().empty())
        return;
    // The slots have already looked up the club's records in their setData(), so they can be asked
    // here. The first upgrade in the club's possession is selected, or else the first in the list.
    const auto possessed = std::ranges::find_if(slots(), [](const Ref<GUIBuildingSlot>& slot) {
        const auto& owned = as<GUIUpgradesBuildingSlot>(slot)->dataClubBuildingUpgrades();
        return owned && owned->in_possession;
    });
    GUIBuildingSlot* const first = possessed == slots().end() ? slots().front() : *possessed;
    scrollTo(first->y());
    select(first);
}

void GUIUpgradesMenu::selectByBuildingUpgrade(const Data_building_upgrades& upgrade)
{
    for (GUIBuildingSlot* const slot : slots()) {
        // Compares ids, so the caller may pass another object for the same upgrade. If none
        // matches, the selection stays as it is.
        if (as<GUIUpgradesBuildingSlot>(slot)->dataBuildingUpgrades()->building_upgrades_id ==
            upgrade.building_upgrades_id)
            return select(slot);
    }
}

Ref<GUIDetailsFrame> GUIUpgradesMenu::makeDetails(GUIBuildingSlot* slot)
{
    const auto details = addDetails<GUIUpgradeDetails>();
    // The building may be null here, which the details take as the arena.
    details->setData(_dataClubBuilding, as<GUIUpgradesBuildingSlot>(slot)->dataBuildingUpgrades());
    return details;
}
