#pragma once

#include "core/datas/DataVect.h"
#include "core/datas/ShownRecords.h"
#include "core/message/ScreenBus.h"
#include "elements/construction/GUIDetailsFrame.h"

class ArenaAnswerEvent;
class BuildingChoice;
class Data_arena_building;
class Data_club_building;
class Data_club_building_upgrades;
class DecisionEvent;
class GUITooltip;
class GameNotificationEventArenaBuilding;
class GameNotificationEventClubBuilding;
class GameNotificationEventClubBuildingUpgrades;
struct Deal;

// A building as a candidate for one of the club's plots: the player buys it, builds it again, exchanges it for its
// luxury model, or follows and cancels the job. What he can do follows from the stores, each time that they change.
class GUIBuildingDetails : public GUIDetailsFrame {
public:
    using GUIDetailsFrame::GUIDetailsFrame;

    // Sets the plot and the building. The memory, which may be nullptr, holds what the club may build again for
    // nothing. Its owner keeps it up to date.
    void setData(const Ref<Data_club_building>& clubBuilding, const Ref<Data_arena_building>& building,
                 const Ref<DataVect>& memory);

protected:
    void build() override;
    void onDestroy() override;
    double nShareOfLabels() const override { return 0.55; }
    void drawState() override;
    void onVisibility(bool bVisible) override;

private:
    // Draw the state: one function for each thing that the building can be for the plot.
    void drawCurrent(const BuildingChoice& choice);
    void drawLuxurySwap();
    void drawJob();
    void drawRebuild(const BuildingChoice& choice);
    void drawPurchase(const BuildingChoice& choice);

    void drawProgress();
    void drawPrice();
    void drawOtherPrice(const BuildingChoice& choice);
    void drawOffer();
    void drawLock();
    void drawStateOfJob();
    enum class Info { Current, Rebuild, Candidate };
    void drawInfo(Info info);
    void drawUpgrades();

    BuildingChoice choice() const;
    void update();
    QList<Ref<Data>> records() const;
    void refresh();
    // Returns the deal: the building for its price, or for the other one.
    Deal deal(bool bOther) const;
    Ref<GUI_KQ_Button> makeBuyButton(bool bOther);
    // Whether there is a luxury model of the building, and none stands on the plot.
    bool hasLuxuryModel() const;

    void onBuy(const ElementMouseEvent& event);
    void onDecision(const DecisionEvent& event);
    void order(GUIElement* button);
    void onSwap();
    void onCancel();
    void onCompleteProgress();
    void tellCompletion();
    void showBubble(const GUIElement* button, const QString& sText);

    void onOrdered(const ArenaAnswerEvent& event);
    void onAborted();
    void onAnswer() { redraw(); }
    void onNotification(const GameNotificationEventClubBuilding& event);
    void onNotificationKind(const GameNotificationEventArenaBuilding& event);
    void onNotificationUpgrades(const GameNotificationEventClubBuildingUpgrades& event);
    void onNotificationResources();

    ScreenBus _screenBus;
    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<DataVect> _dataVectBuildingMemory;

    // The records of the state that is drawn.
    ShownRecords _shown;
    PriceBox _price;
    Weak<GUI_KQ_Button> _btnBuy;
    Weak<GUI_KQ_Button> _btnBuyOther;
    bool _bIsProgressShown = false;
    // The club's upgrade that the check box shows or hides on the map.
    qint64 _nUpgradeShown = 0;
    // Whether money and stars were short for the price, and then for the other price, when the state was drawn.
    std::array<bool, 4> _shortages = {};

    // An empty element in the place of the tapped button, at which the bubble stands, since the button ends earlier.
    Ref<GUIElement> _bubbleAnchor;
    Ref<GUITooltip> _bubble;
};
