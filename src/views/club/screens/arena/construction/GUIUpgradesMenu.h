#pragma once

#include "views/club/screens/arena/construction/GUIBuildingMenu.h"

class Data_building_upgrades;
class Data_club_building;

// The upgrades that the club can have for one of its buildings, or for the whole arena.
class GUIUpgradesMenu : public GUIBuildingMenu {
public:
    using GUIBuildingMenu::GUIBuildingMenu;

    // Sets the building, and selects an upgrade that it has, or else the first one. Called once. Without a building the
    // menu shows the upgrades of the arena.
    void setData(const Ref<Data_club_building>& data);
    // Selects an upgrade to which a link leads. The list stays where it is.
    void selectByBuildingUpgrade(const Data_building_upgrades& upgrade);

protected:
    void build() override;
    Ref<GUIDetailsFrame> makeDetails(GUIBuildingSlot* slot) override;

private:
    Ref<Data_club_building> _dataClubBuilding;
};
