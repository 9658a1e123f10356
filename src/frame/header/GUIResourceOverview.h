#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class Data_v_club_resources;
class GUIAdsalesPopUpLottery;
class GUIRessourceProgressWidget;
class GUIRessourceWidget;
class GUIStarsButton;
class GUITooltip;
class GUI_KQ_Button;
class GameNotificationEventClubResources;

// Shows the player's stars, money, premium days and his club's career, with the ways into the shop and to the lottery.
class GUIResourceOverview : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void buildWidgets(double nWidth, double nHeight);
    void buildButtons(double nWidth);

    void onResources(const GameNotificationEventClubResources& event);
    void showResources(const Data_v_club_resources& resources, bool bAnimated);
    void showPremium();
    void showCareer(const Value& career);
    void showCareerUpdates(const Value& updates);

    // Shows a badge on the shop's button while there are offers.
    void showShopBadge();
    // Enables the lottery's button, or disables it once the player has watched all films.
    void enableLottery();
    void onShop();
    void onLottery();

    Ref<GUIRessourceWidget> _stars;
    Ref<GUIRessourceWidget> _money;
    Ref<GUIRessourceProgressWidget> _premium;
    Ref<GUIRessourceProgressWidget> _career;
    Ref<GUIStarsButton> _btnShop;
    Ref<GUI_KQ_Button> _btnLottery;
    Ref<GUIAdsalesPopUpLottery> _popupLottery;
    Ref<GUITooltip> _tooltipCareer;
};
