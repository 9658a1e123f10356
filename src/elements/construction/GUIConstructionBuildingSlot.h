#pragma once

#include "core/datas/DataVect.h"
#include "elements/construction/GUIBuildingSlot.h"

class Data_arena_building;
class Data_club_building;
class GameNotificationEventArenaBuilding;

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
    // Shows the state by a flag at the entry's edge, which drawBanderole() draws.
    void showState();
    // Shows in red what the player has too little of, money or stars.
    void showLackOfMeans();
    // Whether the entry has the mark of an offer. Only parts of the arena get one.
    bool isMarkedOffer() const;
    Rgb nColorOfStars() const;
    void onNotification(const GameNotificationEventArenaBuilding& event);

    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<DataVect> _dataVectBuildingMemory;
};
