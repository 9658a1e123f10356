#pragma once

#include "look/panels/GUI_KQ_Screen.h"
#include "runtime/display/Filter.h"

class GUIFinancesBalance;
class GUIFinancesCashbook;
class GUIFinancesCharts;
class GUIFinancesPrices;
class GUI_KQ_TabSheet;

// The club's money in four tabs: balance sheets, charts, single bookings, and the ticket prices.
class GUIScreenFinances : public GUI_KQ_Screen {
public:
    // The shadow of the panels on this screen.
    static constexpr DropShadowFilter DROP_SHADOW = {
        .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.4, .blurX = 8, .blurY = 8, .quality = 2};

    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;

private:
    enum Tab { Balance, Charts, Cashbook, Prices };

    void onTab();
    template <class Page>
    Ref<Page> addPage(int nTab);

    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUIFinancesBalance> _balance;
    Ref<GUIFinancesCharts> _charts;
    // Made anew each time that its tab opens.
    Ref<GUIFinancesCashbook> _cashbook;
    // Stays, like balance and charts, and with it the prices that the player has not saved yet.
    Ref<GUIFinancesPrices> _prices;
};
