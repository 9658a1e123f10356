#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUIFinancesBalance;
class GUIFinancesCharts;
class GUI_KQ_TabSheet;

// The club's money: the balance sheet, its course, every booking, and the ticket prices.
class GUIScreenFinances : public GUI_KQ_Screen {
public:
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
    // The page with the cashbook or the prices, made anew each time.
    Ref<GUIElement> _page;
};
