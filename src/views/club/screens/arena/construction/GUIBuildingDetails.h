#pragma once

#include "core/datas/DataVect.h"
#include "core/datas/ShownRecords.h"
#include "core/message/ScreenBus.h"
#include "views/club/screens/arena/construction/GUIDetailsFrame.h"

class ArenaAnswerEvent;
class BuildingChoice;
class Data_arena_building;
class Data_club_building;
class DecisionEvent;
class ElementMouseEvent;
class GUITooltip;
class GameNotificationEventArenaBuilding;
class GameNotificationEventClubBuilding;
class GameNotificationEventClubBuildingUpgrades;
struct Deal;

// The details of a building that stands on one of the club's plots, or could stand there. The player buys it here,
// builds it again, exchanges it for its luxury model, or follows its construction and calls it off. What he can do
// depends on the stores, and is drawn anew when they change.
class GUIBuildingDetails : public GUIDetailsFrame {
public:
    using GUIDetailsFrame::GUIDetailsFrame;

    // Sets the plot and the building. The memory lists what the club may build again for nothing. It may be nullptr,
    // and its owner keeps it up to date.
    void setData(const Ref<Data_club_building>& clubBuilding, const Ref<Data_arena_building>& building,
                 const Ref<DataVect>& memory);

protected:
    void build() override;
    void onDestroy() override;
    double nShareOfLabels() const override { return 0.65; }
    void drawState() override;
    void onVisibility(bool bVisible) override;

private:
    // Draws a building that stands on the plot.
    void drawCurrent(const BuildingChoice& choice);
    void drawLuxurySwap();
    // Draws a building that is being built there.
    void drawJob();
    // Draws a building that the club may build again for nothing.
    void drawRebuild(const BuildingChoice& choice);
    // Draws a building that has a price, even if the player can't buy it now.
    void drawPurchase(const BuildingChoice& choice);

    // Draw parts of the above.
    void drawProgress();
    void drawPrice();
    // Draws the second price with its buy button, beside the usual one.
    void drawOtherPrice(const BuildingChoice& choice);
    void drawOffer();
    void drawLock();
    void drawJobStatus();
    // What the building is on this plot: it stands there, can be built again for nothing, is new, or can be had at once
    // for what stands there.
    enum class Info { Current, Rebuild, Candidate, Exchange };
    void drawInfo(Info info);
    void drawUpgrades();

    // Tells what goes with a step down.
    QString lossText() const;

    BuildingChoice choice() const;
    // Takes the newest records of the plot and the building from the stores.
    void takeLatestRecords();
    QList<Ref<Data>> records() const;
    // Draws the state anew if the records that decide it have changed.
    void refresh();
    // Some buildings have two prices, of which the player chooses one. Each of them has its buy button.
    enum class PriceOption { Usual, Other };
    // Returns what the buy button of that price sells now.
    Deal deal(PriceOption option) const;
    Ref<GUI_KQ_Button> makeBuyButton(PriceOption option);
    // Disables a button that orders something for the plot while another job is there, or an order is on its way.
    void disableWhileBusy(GUI_KQ_Button& button) const;
    // Whether the building can be exchanged for its luxury model.
    bool canBecomeLuxury() const;

    void onBuy(const ElementMouseEvent& event);
    void onDecision(const DecisionEvent& event);
    // Asks whoever takes a step down before it orders the building.
    void askAndOrder(GUIElement* button);
    // Orders the building at the price of that buy button, unless the builders' queue is full.
    void order(GUIElement* button);
    void onSwap();
    void onCancel();
    // Called when the bar of a job is full.
    void onCompleteProgress();
    // Tells the screen that the job is done.
    void tellCompletion();
    void showBubble(const GUIElement* button, const QString& sText);

    void onOrdered(const ArenaAnswerEvent& event);
    // Called when any other order is answered, and when the price on a buy button has changed.
    void onChange() { redraw(); }
    // Called when the plot has changed.
    void onNotification(const GameNotificationEventClubBuilding& event);
    // Called when the building has changed, for example because an offer has begun.
    void onNotificationBuilding(const GameNotificationEventArenaBuilding& event);
    void onNotificationUpgrades(const GameNotificationEventClubBuildingUpgrades& event);
    // Called when the club's money or the player's stars have changed.
    void onNotificationResources();

    ScreenBus _screenBus;
    Ref<Data_club_building> _dataClubBuilding;
    Ref<Data_arena_building> _dataArenaBuilding;
    Ref<DataVect> _dataVectBuildingMemory;

    // The records() of the state that is drawn.
    ShownRecords _shown;
    // The building's usual price; empty in a state that shows none.
    PriceBox _price;
    Weak<GUI_KQ_Button> _btnBuy;
    Weak<GUI_KQ_Button> _btnBuyOther;
    // The id of the club's upgrade that the check box shows or hides on the map.
    qint64 _nUpgradeShown = 0;
    // What the player had too little of when the state was drawn: money and stars for the price, then money and stars
    // for the other price.
    std::array<bool, 4> _shortages = {};

    // An empty element where the tapped button was. The bubble stands at it, since the button ends before the bubble
    // does.
    Ref<GUIElement> _bubbleAnchor;
    Ref<GUITooltip> _bubble;
};
