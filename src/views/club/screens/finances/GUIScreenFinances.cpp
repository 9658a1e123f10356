#include "views/club/screens/finances/GUIScreenFinances.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "game/rules/Quests.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/club/screens/finances/GUIBankBalanceSelector.h"
#include "views/club/screens/finances/GUIFinancesBalance.h"
#include "views/club/screens/finances/GUIFinancesCashbook.h"
#include "views/club/screens/finances/GUIFinancesCharts.h"
#include "views/club/screens/finances/GUIFinancesPrices.h"

void GUIScreenFinances::build()
{
    constexpr double Margin = 12;
    GUI_KQ_Screen::build();
    const auto container = make<GUI_KQ_Container>(getContent());
    container->setSize(_width, _height);
    container->setLocaTitle(u"label_finances_caps"_s);
    _tabs = make<GUI_KQ_TabSheet>(container->getContainer());
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = 36;
    _tabs->setSize(container->getContainerWidth() - 2 * Margin, container->getContainerHeight() - 2 * Margin);
    _tabs->move(Margin, Margin);
    for (const QString& sLocaId :
         {u"label_balance_caps"_s, u"label_charts_caps"_s, u"label_cashbook_caps"_s, u"label_prices_caps"_s})
        _tabs->addTab(GLocale::getLang(sLocaId));
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenFinances::onTab});
    _tabs->select(Balance, GUITabSheet::AtOnce);
}

template <class Page>
Ref<Page> GUIScreenFinances::addPage(int nTab)
{
    const Ref<Page> page = make<Page>(_tabs->getTabContent(nTab));
    page->setSize(_tabs->getContainerWidth(), _tabs->getContainerHeight());
    return page;
}

// Shows the page of the tab. Balance and charts open with the same choice of days, weeks or seasons.
void GUIScreenFinances::onTab()
{
    if (const Ref<GUIFinancesCashbook> old = std::exchange(_cashbook, nullptr))
        old->destroy();
    switch (_tabs->nCurrentTabIndex()) {
    case Balance:
        if (!_balance)
            _balance = addPage<GUIFinancesBalance>(Balance);
        if (_charts)
            _balance->contentBankBalance()->setTabIndex(_charts->contentBankBalance()->getSelectedTabIndex());
        break;
    case Charts:
        if (!_charts)
            _charts = addPage<GUIFinancesCharts>(Charts);
        // The balance is there already: the screen opens with it.
        _charts->contentBankBalance()->setTabIndex(_balance->contentBankBalance()->getSelectedTabIndex());
        break;
    case Cashbook:
        _cashbook = addPage<GUIFinancesCashbook>(Cashbook);
        break;
    default:
        if (!_prices)
            _prices = addPage<GUIFinancesPrices>(Prices);
        _prices->readMatches();
        // The quest about ticket prices: the player has opened this page.
        Quests::tellDone(u"tutorial_set_price_task2"_s, _prices.get());
    }
}
