#pragma once

#include "core/datas/ShownRecords.h"
#include "views/club/screens/arena/construction/GUIDetailsFrame.h"

class Data_building_upgrades;
class Data_club_building;
class Data_club_building_upgrades;
class DecisionEvent;
class GUISpendStarsButton;
class GameNotificationEventClubBuildingUpgrades;

// The details of an upgrade. The player buys it for some weeks and can prolong that. One that he has can be hidden on
// the stadium's map.
class GUIUpgradeDetails : public GUIDetailsFrame {
public:
    // An upgrade can't be prolonged to more days than these.
    static constexpr int MAXIMUM_DAYS = 730;

    using GUIDetailsFrame::GUIDetailsFrame;

    // Sets the building and the upgrade. Without a building the upgrade is one for the arena.
    void setData(const Ref<Data_club_building>& clubBuilding, const Ref<Data_building_upgrades>& upgrade);

protected:
    void build() override;
    double nShareOfLabels() const override { return 0.325; }
    void drawState() override;
    void onVisibility(bool bVisible) override;
    bool bCheckBoxWaits() const override { return false; }

private:
    void drawForSale();
    void drawBuildingNeeded();
    void drawOwned();
    void drawRenewal();
    // Says that the upgrade is no longer sold, in place of its price.
    void drawDeprecated();
    void drawInfo();
    enum class PricePlace { Middle, Top };
    void drawPrice(PricePlace place);
    Ref<GUISpendStarsButton> makePayButton(const QString& sLocaId);
    // Whether the upgrade is no longer sold. Clubs that have it keep it.
    bool isDeprecated() const;

    void onBuy(const DecisionEvent& event);
    void onExtend(const DecisionEvent& event);
    void onNotificationUpgrade(const GameNotificationEventClubBuildingUpgrades& event);
    void onNotificationResources();
    void onNotificationBuilding();

    // nullptr for an upgrade of the arena.
    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_building_upgrades> _dataBuildingUpgrades;
    // The club's record of the upgrade, which stays when its time is over; nullptr if the club has never bought it.
    Ref<Data_club_building_upgrades> _dataClubBuildingUpgrades;
    // What the state was drawn from: the club's record, the player's stars, and whether the building stood. News draw
    // it anew only if one of these has changed.
    ShownRecords _shown;
    qint64 _nStars = 0;
    bool _bIsBuilt = false;
};
