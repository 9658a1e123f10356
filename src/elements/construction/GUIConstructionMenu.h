#pragma once

#include "core/datas/DataVect.h"
#include "elements/construction/GUIBuildingMenu.h"

class Data_club_building;
class GameNotificationEventClubBuilding;
class GameNotificationEventClubBuildingMemory;

// All that can be built on one of the club's plots, level by level.
class GUIConstructionMenu : public GUIBuildingMenu {
public:
    using GUIBuildingMenu::GUIBuildingMenu;

    // Sets the plot. Called once. The memory, which may be nullptr, holds what the club may build again for nothing.
    // The menu adds the news to it.
    void setData(const Ref<Data_club_building>& data, const Ref<DataVect>& dataVectMemory);

protected:
    void build() override;
    Ref<GUIDetailsFrame> makeDetails(GUIBuildingSlot* slot) override;

private:
    void addSeparator(qint64 nLevel);
    void autoSelectBuilding();
    bool selectForQuest();
    void onNotification(const GameNotificationEventClubBuilding& event);
    void onNotificationMemory(const GameNotificationEventClubBuildingMemory& event);

    Ref<Data_club_building> _dataClubBuilding;
    Ref<DataVect> _dataVectBuildingMemory;
};
