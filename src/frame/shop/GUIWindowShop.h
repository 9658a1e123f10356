#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIRessourceWidget;
class GUIShopTab;
class GUIWindowPurchaseHistory;
class GUI_KQ_Button;
class GUI_KQ_TabSheet;
class GameNotificationEventClubResources;

// All that can be bought, on a tab for each kind, with the stars that the player has.
class GUIWindowShop : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

    // Opens the shop at one of the categories of ShopFront, with the item selected that oData names. Without a category
    // it opens at the offers, if there are any and the player is no newcomer, or else at the stars.
    void open(const QString& sCategory, const Value& oData);
    // Goes to a category. If there is none of that name, the shop stays where it is.
    void selectCategory(const QString& sCategory, const Value& oData = {});
    // Called when the server has opened or closed a part of the shop.
    void onConfig();
    // Shows a player with too few stars how many he has.
    void blinkStars();

protected:
    void init() override;
    void build() override;

private:
    void buildTabs();
    void buildStars();
    void buildTab();
    void onStarsButton();
    void onHistoryButton();
    void markOffers();
    void lockDuringPurchase();
    void onClubResources(const GameNotificationEventClubResources& event);

    // The row of tabs, and the page of the selected one.
    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUIShopTab> _tab;
    Ref<GUIRessourceWidget> _stars;
    Ref<GUI_KQ_Button> _btnHistory;
    Weak<GUIWindowPurchaseHistory> _history;
};
