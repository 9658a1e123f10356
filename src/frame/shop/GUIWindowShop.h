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

    // Opens the shop at a category. Without one it opens at the offers, if there are any and the player is no newcomer,
    // or else at the stars.
    void open(const QString& sCategory, const Value& oData);
    // Opens the category. A text that names none does nothing.
    void selectCategory(const QString& sCategory, const Value& oData = {});
    // Called when the server has opened or closed a part of the shop.
    void onConfig();
    void blinkStars();

protected:
    void init() override;
    void build() override;

private:
    void buildTabs();
    void buildStars();
    void onTab();
    void onStars();
    void onHistory();
    void onOffers();
    void onPurchase();
    void onResources(const GameNotificationEventClubResources& event);

    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUIShopTab> _tab;
    Ref<GUIRessourceWidget> _stars;
    Ref<GUI_KQ_Button> _btnHistory;
    Weak<GUIWindowPurchaseHistory> _history;
};
