#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/text/StyleGUIText.h"
#include "look/panels/GUISimpleWindow.h"

class Data_arena_building;
class Data_club_building;
class DecisionEvent;
class GameNotificationEventClubBuilding;
class GUIPriceTag;
class GUISpendStarsButton;
class GUIStarsButton;
class GUIStatusBar;

// Exchanges one of the club's buildings for its luxury model, which costs stars. The club gets back some of the money
// that the old building has cost.
class GUILuxurySwap : public GUISimpleWindow {
public:
    // Whether the catalogue has a luxury model of the building.
    static bool bCanSwap(const Data_club_building& building);

    // Makes the window, which sizes itself.
    explicit GUILuxurySwap(Sprite* spParent) : GUISimpleWindow(spParent, BuildAtOnce) {}

    // Sets the building, once.
    void setData(const Ref<Data_club_building>& building);

protected:
    void init() override;
    void build() override;

private:
    // One of the two models that the window shows.
    struct Model {
        QRectF box;
        QString sPicture;
        QString sName;
        bool bIsLuxury = false;
    };
    // Adds the panel of a model, and returns its inside.
    KQSprite* addModel(const Model& model);
    Ref<GUIPriceTag> addPrice(Sprite* parent, const QRectF& box);
    // Adds a row below the models: a caption, and a sum beside it.
    Ref<GUIPriceTag> addSumRow(double y, const QString& sLocaId);
    void showPrice();
    // Shows the button that pays, or else the way to the shop.
    void showWhetherHeCanPay();
    void onShop();
    void onDecision(const DecisionEvent& event);
    void onFailure();
    void onBuilding(const GameNotificationEventClubBuilding& event);

    Ref<Data_club_building> _building;
    Ref<Data_arena_building> _luxury;
    // The price of the luxury model, and below it what the player pays.
    Ref<GUIPriceTag> _luxuryPrice;
    Ref<GUIPriceTag> _toPay;
    Ref<GUISpendStarsButton> _btnSwap;
    Ref<GUIStarsButton> _btnShop;
    Ref<GUIStatusBar> _statusBar;
    PendingWrite _swapping;
};
