#pragma once

#include "look/panels/GUI_KQ_Screen.h"
#include "runtime/time/Clock.h"
#include "views/club/screens/merchandising/MdseRead.h"

class GUIMdseEmpContBubble;
class GUIMdseNextSaleDisplay;
class GUIMdseProductSelector;
class GUIMdseShopTab;
class GUIMdseTab;
class GUIUpgradesDisplayCountInfo;
class GUI_KQ_Container;
class GUI_KQ_TabSheet;

// The club's fan articles: the factory that makes them, the shop that sells them, and what has come of it. The strip of
// all products stays below the pages.
class GUIScreenMerchandising : public GUI_KQ_Screen {
public:
    enum Tab {
        TAB_FACTORY,
        TAB_SHOP,
        TAB_CHART,   // a chart of the sales. The player reads "balance"
        TAB_BALANCE, // the figures of each day. The player reads "cashbook"
        Tabs
    };

    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    // Opens the screen. A link whose detail is "shop" leads to the fan shop.
    void arrive(const Value& args) override;
    void onDestroy() override;

private:
    void buildTitleBar();
    void load();
    void onData(const Ref<DataVect>& records);
    // Opens the tab to which a link leads. Without a link the open tab stays; at first it is the factory's.
    void openTab();
    void showTitleBar();
    void onTab();
    // Shows the open page anew, from what is known already.
    void onChanged();
    void onBusy();
    // Asks the gateway for everything anew.
    void onOutdated();
    void onStaff();
    // Brings what the factory's finished jobs have made into the store.
    void onSecond();

    Ref<GUI_KQ_Container> _contScreen;
    // The number of employees who see to factory and shop. A tap opens the bubble that shows them.
    Ref<GUIUpgradesDisplayCountInfo> _staffInfo;
    Ref<GUIMdseNextSaleDisplay> _nextSaleDisplay;
    Ref<GUIMdseProductSelector> _productSelector;
    Ref<GUI_KQ_TabSheet> _tabSheet;
    std::array<Ref<GUIMdseTab>, Tabs> _pages;
    Ref<GUIMdseShopTab> _shop;
    Weak<GUIMdseEmpContBubble> _staffBubble;
    MdseRead _read;
    // How long a read may take until a circle tells of it.
    Timer _patience;
    // The tab to which a link leads, until the data have come; -1 for none.
    int _nWantedTab = -1;
};
