#pragma once

#include "views/club/screens/arena/construction/GUIBuildingSlot.h"

class Data_building_upgrades;
class Data_club_building;
class Data_club_building_upgrades;
class GameNotificationEventClubBuildingUpgrades;

// One of the upgrades for a building, with its price. If the club has bought it, the slot says instead how long it
// lasts. A flag marks an upgrade that the club has now, and one for which it lacks the stars.
class GUIUpgradesBuildingSlot : public GUIBuildingSlot {
public:
    using GUIBuildingSlot::GUIBuildingSlot;

    // Sets the building and the upgrade. Without a building the upgrade is one for the arena.
    void setData(const Ref<Data_club_building>& clubData, const Ref<Data_building_upgrades>& upgrade);
    void refresh() override;

    const Ref<Data_building_upgrades>& dataBuildingUpgrades() const { return _dataBuildingUpgrades; }
    // Returns the club's record of the upgrade, which stays when its time is over; nullptr if the club has never bought
    // it.
    const Ref<Data_club_building_upgrades>& dataClubBuildingUpgrades() const { return _dataClubBuildingUpgrades; }

protected:
    void build() override;

private:
    void showForSale();
    // Returns what stands in place of the price if the club has bought the upgrade.
    QString sStateOfOwned() const;
    void onNotification(const GameNotificationEventClubBuildingUpgrades& event);

    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_building_upgrades> _dataBuildingUpgrades;
    Ref<Data_club_building_upgrades> _dataClubBuildingUpgrades;
};
