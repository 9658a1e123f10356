#pragma once

#include "core/datas/DataVect.h"
#include "views/club/screens/arena/construction/GUIBuildingMenu.h"

class Data_club_building;
class GameNotificationEventClubBuilding;
class GameNotificationEventClubBuildingMemory;

// The window with all that can be built on one of the club's plots, level by level.
class GUIConstructionMenu : public GUIBuildingMenu {
public:
    using GUIBuildingMenu::GUIBuildingMenu;

    // Sets the plot. Called once. The memory lists what the club may build again for nothing, and may be nullptr. The
    // menu keeps it up to date.
    void setData(const Ref<Data_club_building>& data, const Ref<DataVect>& dataVectMemory);

protected:
    void build() override;
    Ref<GUIDetailsFrame> makeDetails(GUIBuildingSlot* slot) override;

private:
    void addSeparator(qint64 nLevel);
    // Selects what a quest asks for, or else what stands on the plot or is being built there.
    void autoSelectBuilding();
    bool selectForQuest();
    void onNotification(const GameNotificationEventClubBuilding& event);
    void onNotificationMemory(const GameNotificationEventClubBuildingMemory& event);

    Ref<Data_club_building> _dataClubBuilding;
    Ref<DataVect> _dataVectBuildingMemory;
};
