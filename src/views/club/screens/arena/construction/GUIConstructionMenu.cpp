#include "views/club/screens/arena/construction/GUIConstructionMenu.h"

#include "core/util/GLocale.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "views/club/screens/arena/construction/BuildingChoice.h"
#include "views/club/screens/arena/construction/GUIBuildingDetails.h"
#include "views/club/screens/arena/construction/GUIConstructionBuildingSlot.h"
#include "views/club/screens/arena/construction/GUIConstructionListSeparator.h"

void GUIConstructionMenu::build()
{
    GUIBuildingMenu::build();
    setTitle(GLocale::getLang(u"label_construction_caps"_s) + u" | "_s +
             GLocale::getLang(u"label_buildingdetails_caps"_s));
    NotificationSystem* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUIConstructionMenu::onNotification});
    news->addEventListener(GameNotificationEventClubBuildingMemory::TYPE,
                           {this, &GUIConstructionMenu::onNotificationMemory});
}

void GUIConstructionMenu::setData(const Ref<Data_club_building>& data, const Ref<DataVect>& dataVectMemory)
{
    _dataClubBuilding = data;
    _dataVectBuildingMemory = dataVectMemory ? dataVectMemory : make<DataVect>();
    auto buildings = DataStorage::dataVectArenaBuildings()->getElements<Data_arena_building>();
    buildings.removeIf([&](const Ref<Data_arena_building>& building) {
        // There are buildings of which a club may have none.
        return building->category != data->v_category || building->v_num_possible_instances == 0;
    });
    std::ranges::stable_sort(buildings, {}, &Data_arena_building::level);

    std::optional<qint64> nLevel;
    for (const Ref<Data_arena_building>& building : buildings) {
        if (nLevel != building->level)
            addSeparator(building->level);
        nLevel = building->level;
        addSlot<GUIConstructionBuildingSlot>()->setData(data, building, _dataVectBuildingMemory);
    }
    updateList();
    autoSelectBuilding();
}

void GUIConstructionMenu::addSeparator(qint64 nLevel)
{
    addRow<GUIConstructionListSeparator>(GUIConstructionListSeparator::HEIGHT)
        ->setLabel(u"label_tiernumber"_s, Value::record({{u"0"_s, nLevel}}));
}

void GUIConstructionMenu::autoSelectBuilding()
{
    if (selectForQuest())
        return;
    const Data_club_building& plot = *_dataClubBuilding;
    const qint64 nId = plot.v_finished ? plot.arena_building_id : plot.build_arena_building_id;
    for (GUIBuildingSlot* const slot : slots()) {
        if (as<GUIConstructionBuildingSlot>(slot)->dataArenaBuilding()->arena_building_id != nId)
            continue;
        scrollTo(slot->y());
        return select(slot);
    }
}

// Selects the stand that a quest asks for, if there is such a quest. That is the fourth entry for a corner of the
// arena, and the fifth one for a side. Returns whether there was one to select.
bool GUIConstructionMenu::selectForQuest()
{
    constexpr int StandsQuest = 29;
    if (!_dataClubBuilding->v_is_arena || !Quests::current().isQuestIDActive(StandsQuest))
        return false;
    const bool bIsCorner = _dataClubBuilding->v_building_name.indexOf(u"corner"_s) > 0;
    constexpr size_t Fourth = 3, Fifth = 4;
    const size_t nIndex = bIsCorner ? Fourth : Fifth;
    if (nIndex >= slots().size())
        return false;
    // Keeps the slot before the selected one in sight.
    scrollTo(slots()[nIndex - 1]->y());
    select(slots()[nIndex]);
    return true;
}

Ref<GUIDetailsFrame> GUIConstructionMenu::makeDetails(GUIBuildingSlot* slot)
{
    const auto details = addDetails<GUIBuildingDetails>();
    details->setData(_dataClubBuilding, as<GUIConstructionBuildingSlot>(slot)->dataArenaBuilding(),
                     _dataVectBuildingMemory);
    return details;
}

void GUIConstructionMenu::onNotification(const GameNotificationEventClubBuilding& event)
{
    if (!_dataClubBuilding || event.dataClubBuilding()->club_building_id != _dataClubBuilding->club_building_id)
        return;
    _dataClubBuilding = event.dataClubBuilding();
    for (GUIBuildingSlot* const slot : slots())
        as<GUIConstructionBuildingSlot>(slot)->dataClubBuilding(_dataClubBuilding);
    refreshSlots();
}

void GUIConstructionMenu::onNotificationMemory(const GameNotificationEventClubBuildingMemory& event)
{
    // The screen that has handed over the list takes in the news, too, but only until it reads a new list.
    if (_dataVectBuildingMemory)
        remember(*_dataVectBuildingMemory, event.dataBuildingMemory());
}
