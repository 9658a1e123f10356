#pragma once

#include "core/datas/DataVect.h"
#include "views/club/screens/arena/construction/GUIBuildingSlot.h"

class BuildingChoice;
class Data_arena_building;
class Data_club_building;
class GameNotificationEventArenaBuilding;
struct Price;

// The entry for one of the buildings that can stand on a plot.
class GUIConstructionBuildingSlot : public GUIBuildingSlot {
public:
    using GUIBuildingSlot::GUIBuildingSlot;

    // Sets the plot and the building. The memory lists what the club may build again for nothing. It may be nullptr,
    // and its owner keeps it up to date.
    void setData(const Ref<Data_club_building>& clubData, const Ref<Data_arena_building>& buildingData,
                 const Ref<DataVect>& dataVectMemory);
    void refresh() override;

    const Ref<Data_arena_building>& dataArenaBuilding() const { return _dataArenaBuilding; }
    const Ref<Data_club_building>& dataClubBuilding() const { return _dataClubBuilding; }
    // Takes the plot's new row, which refresh() shows.
    void dataClubBuilding(const Ref<Data_club_building>& clubData) { _dataClubBuilding = clubData; }

protected:
    void build() override;

private:
    void showPriceOf(const BuildingChoice& choice);
    // Shows by a flag at the entry's edge whether the building stands, is being built, can be built again or is locked.
    // While there is none of that, the flag tells what the player has too little of.
    void showState(const BuildingChoice& choice);
    // Shows in red whether the club has too little money, or the player too few stars.
    void showShortage(const Price& price);
    // Whether the entry has the mark of an offer. Only parts of the arena get one.
    bool isMarkedOffer() const;
    Rgb nColorOfStars() const;
    void onNotification(const GameNotificationEventArenaBuilding& event);

    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<DataVect> _dataVectBuildingMemory;
};
