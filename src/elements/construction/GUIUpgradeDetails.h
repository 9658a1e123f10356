#pragma once

#include "core/datas/ShownRecords.h"
#include "elements/construction/GUIDetailsFrame.h"

class Data_building_upgrades;
class Data_club_building;
class Data_club_building_upgrades;
class DecisionEvent;
class GUISpendStarsButton;
class GameNotificationEventClubBuildingUpgrades;

// The details of an upgrade, which the player buys for some weeks, prolongs, and shows on the stadium's map or hides.
class GUIUpgradeDetails : public GUIDetailsFrame {
public:
    // The number of days for which an upgrade may be valid after it was prolonged.
    static constexpr int MAXIMUM_DAYS = 730;

    using GUIDetailsFrame::GUIDetailsFrame;

    // Sets the building and the upgrade. Without a building the upgrade is one for the arena.
    void setData(const Ref<Data_club_building>& clubBuilding, const Ref<Data_building_upgrades>& upgrade);

protected:
    void build() override;
    void onDestroy() override;
    double nShareOfLabels() const override { return 0.325; }
    void drawState() override;
    void onVisibility(bool bVisible) override;

private:
    void drawForSale();
    void drawBuildingNeeded();
    void drawOwned();
    void drawRenewal();
    void drawInfo();
    // Draws the price at the top of its box, or in the middle.
    void drawPrice(bool bAtTop);
    Ref<GUISpendStarsButton> makePayButton(const QString& sLocaId);
    // Whether the upgrade is no longer sold. Clubs that have it keep it.
    bool isDeprecated() const;

    void onBuy(const DecisionEvent& event);
    void onExtend(const DecisionEvent& event);
    void onAnswer() { redraw(); }
    void onNotification(const GameNotificationEventClubBuildingUpgrades& event);
    void onNotificationResources();
    void onNotificationBuilding();

    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_building_upgrades> _dataBuildingUpgrades;
    // The upgrade as the club has or had it; nullptr when it never did.
    Ref<Data_club_building_upgrades> _dataClubBuildingUpgrades;
    // The records of the state that is drawn.
    ShownRecords _shown;
    // The player's stars, and whether the upgrade's building stood, when the state was drawn.
    qint64 _nStars = 0;
    bool _bIsBuilt = false;
};
