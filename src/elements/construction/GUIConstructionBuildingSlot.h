#pragma once

#include "core/datas/DataVect.h"
#include "elements/construction/GUIBuildingSlot.h"

class Data_arena_building;
class Data_club_building;
class GameNotificationEventArenaBuilding;

// One of the buildings that could stand on a plot.
class GUIConstructionBuildingSlot : public GUIBuildingSlot {
public:
    using GUIBuildingSlot::GUIBuildingSlot;

    // Sets the plot and the building. The memory, which may be nullptr, holds what the club may build again for
    // nothing. Its owner keeps it up to date.
    void setData(const Ref<Data_club_building>& clubData, const Ref<Data_arena_building>& buildingData,
                 const Ref<DataVect>& dataVectMemory);
    void refresh() override;

    const Ref<Data_arena_building>& dataArenaBuilding() const { return _dataArenaBuilding; }
    const Ref<Data_club_building>& dataClubBuilding() const { return _dataClubBuilding; }
    void dataClubBuilding(const Ref<Data_club_building>& clubData) { _dataClubBuilding = clubData; }

protected:
    void build() override;

private:
    void showState();
    // Marks in red what the player has too little of, money or stars.
    void showLackOfMeans();
    // Whether the list marks the building as an offer, as it does only with parts of the arena.
    bool isMarkedOffer() const;
    Rgb nColorOfStars() const;
    void onNotification(const GameNotificationEventArenaBuilding& event);

    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<DataVect> _dataVectBuildingMemory;
};
