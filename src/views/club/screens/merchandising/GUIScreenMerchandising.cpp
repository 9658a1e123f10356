#include "views/club/screens/merchandising/GUIScreenMerchandising.h"

#include "core/events/ElementMouseEvent.h"
#include "core/timer/GameTimer.h"
#include "core/util/GLocale.h"
#include "core/util/Loading.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayCountInfo.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/gateway/MerchandisingGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsEmployee.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/club/screens/merchandising/GUIMdseBalanceTab.h"
#include "views/club/screens/merchandising/GUIMdseChartTab.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIMdseEmpContBubble.h"
#include "views/club/screens/merchandising/GUIMdseFactoryTab.h"
#include "views/club/screens/merchandising/GUIMdseNextSaleDisplay.h"
#include "views/club/screens/merchandising/GUIMdseProductSelector.h"
#include "views/club/screens/merchandising/GUIMdseShopTab.h"

// Names the wait of the locked screen, for developers.
static constexpr Literal LOADING = u"MDSE_IO_Request";

// Returns what the client knows of the merchandise. The pages read it, and send their orders through it.
static GUIMdseDataHandler& handler() { return *GUIMdseDataHandler::getInstance(); }

static constexpr double TabHeight = 40;

void GUIScreenMerchandising::build()
{
    constexpr double Margin = 12, StripHeight = 110, TabsX = 24, TabsY = 16;
    GUI_KQ_Screen::build();
    _contScreen = make<GUI_KQ_Container>(getContainer());
    _contScreen->setSize(_width, _height);
    _contScreen->setLocaTitle(u"label_merchandising_caps"_s);
    buildTitleBar();
    KQSprite* const parent = _contScreen->getContainer();
    const double yStrip = _contScreen->getContainerHeight() - StripHeight;
    _productSelector = make<GUIMdseProductSelector>(parent);
    _productSelector->setSize(_width, StripHeight);
    _productSelector->move(0, yStrip);
    _productSelector->hide();

    _tabSheet = make<GUI_KQ_TabSheet>(parent);
    _tabSheet->styleGUITabSheetBehavior()->numTabs = Tabs;
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabSheet->setSize(_contScreen->getContainerWidth() - 2 * TabsX, yStrip - TabsY);
    _tabSheet->move(TabsX, TabsY);
    for (const Literal& sTab : {Literal(u"label_factory_caps"), Literal(u"label_fanshop_caps"),
                                Literal(u"label_balance_caps"), Literal(u"label_cashbook_caps")})
        _tabSheet->addTab(GLocale::getLang(sTab));
    _pages[TAB_FACTORY] = make<GUIMdseFactoryTab>(_tabSheet->getTabContent(TAB_FACTORY));
    _pages[TAB_SHOP] = _shop = make<GUIMdseShopTab>(_tabSheet->getTabContent(TAB_SHOP), _productSelector);
    _pages[TAB_CHART] = make<GUIMdseChartTab>(_tabSheet->getTabContent(TAB_CHART));
    _pages[TAB_BALANCE] = make<GUIMdseBalanceTab>(_tabSheet->getTabContent(TAB_BALANCE));
    for (const Ref<GUIMdseTab>& page : _pages)
        page->move(0, Margin);
    _tabSheet->hide();
    _tabSheet->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenMerchandising::onTab});

    _read.panel(_contScreen);
    handler().addEventListener(GUIMdseDataHandler::CHANGED, {this, &GUIScreenMerchandising::onChanged});
    for (const Literal& sCall : {GUIMdseDataHandler::BUSY, GUIMdseDataHandler::READING})
        handler().addEventListener(sCall, {this, &GUIScreenMerchandising::onBusy});
    handler().addEventListener(GUIMdseDataHandler::OUTDATED, {this, &GUIScreenMerchandising::onOutdated});
    // What the player can do here depends on the club's money and on its staff.
    for (const Literal& sNews : {GameNotificationEventClubResources::TYPE, GameNotificationEventEmployee::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews, {this, &GUIScreenMerchandising::onChanged});
    constexpr quint32 Second = 1000;
    GameTimer::getInstance()->addCallback({this, &GUIScreenMerchandising::onSecond}, Second);
}

void GUIScreenMerchandising::buildTitleBar()
{
    constexpr double Height = 16;
    KQSprite* const parent = _contScreen->getTitleBar();
    _staffInfo = make<GUIUpgradesDisplayCountInfo>(parent);
    _staffInfo->name(u"merchandiseStaff"_s);
    _staffInfo->setSize(2 * Height, Height);
    _staffInfo->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScreenMerchandising::onStaff});
    _nextSaleDisplay = make<GUIMdseNextSaleDisplay>(parent);
    _nextSaleDisplay->setSize(Height, Height);
    _nextSaleDisplay->hide();
}

// Reading how things stand

void GUIScreenMerchandising::arrive(const Value& args)
{
    const auto* link = args.at(0).toObject<UserEventJumpLink>();
    if (link && link->sDetail == u"shop")
        _nWantedTab = TAB_SHOP;
    showTitleBar();
    // The shop has gone on selling since the last visit, so the kept answers are forgotten.
    MerchandisingGateway::forget();
    load();
    onBusy();
}

void GUIScreenMerchandising::load()
{
    _read.start(&MerchandisingGateway::everything, {this, &GUIScreenMerchandising::onData},
                u"DataRequest_mdseScrDataHdlr"_s);
}

void GUIScreenMerchandising::onData(const Ref<DataVect>& records)
{
    handler().setData(*records);
    if (!handler().bIsLoaded())
        return _read.showFailure([this] { load(); });
    // Some gateways leave the shop out of everything().
    if (!handler().bHasShop() && handler().nRacks() > 0)
        _read.start(&MerchandisingGateway::shop, {this, [](const Ref<DataVect>& shop) { handler().setData(*shop); }});
    _productSelector->show();
    _tabSheet->show();
    openTab();
}

void GUIScreenMerchandising::openTab()
{
    // While this quest is open, the player begins with the shop, about which it is.
    constexpr int QuestOfTheShop = 73;
    const int nOpen = _tabSheet->nCurrentTabIndex();
    int nTab = std::exchange(_nWantedTab, -1);
    if (nTab < 0)
        nTab = nOpen;
    if (nTab < 0)
        nTab = Quests::current().isQuestIDActive(QuestOfTheShop) ? TAB_SHOP : TAB_FACTORY;
    // The selection calls onTab(), which shows the page.
    if (nTab != nOpen)
        _tabSheet->select(nTab, GUITabSheet::AtOnce);
    else
        onChanged();
}

void GUIScreenMerchandising::onOutdated()
{
    // A hidden screen reads everything when the player comes back.
    if (bIsVisible())
        load();
}

// What the player sees

void GUIScreenMerchandising::onTab()
{
    const Ref<GUIMdseTab>& page = _pages.at(std::size_t(_tabSheet->nCurrentTabIndex()));
    // The pages end where the strip with the products begins.
    if (!page->bIsBuilt())
        page->setSize(_tabSheet->getContainerWidth(), _productSelector->y() - _tabSheet->y() - TabHeight - page->y());
    if (_shop->bIsBuilt())
        _shop->enableDragging(page == _shop);
    onChanged();
}

void GUIScreenMerchandising::onChanged()
{
    const int nTab = _tabSheet->nCurrentTabIndex();
    if (!bIsVisible() || !handler().bIsLoaded() || nTab < 0 || !_pages.at(std::size_t(nTab))->bIsBuilt())
        return;
    showTitleBar();
    _productSelector->update();
    _pages.at(std::size_t(nTab))->refresh();
}

void GUIScreenMerchandising::showTitleBar()
{
    constexpr double Edge = 10;
    int nStaff = 0;
    for (const Literal& sType :
         {GUI_Enum_Employee::EMPLOYEE_TYPE_SUPERVISOR, GUI_Enum_Employee::EMPLOYEE_TYPE_SALESMANAGER})
        nStaff += UtilsEmployee::getHired(sType) ? 1 : 0;
    _staffInfo->setText(QString::number(nStaff));
    const double y = (_contScreen->styleGUIContainer()->nHeightTitleBar - _staffInfo->height()) / 2;
    _staffInfo->move(_width - _staffInfo->width() - Edge, y, Rounded);
    if (!handler().bIsLoaded())
        return;
    const Data_v_config_mdse& config = handler().config();
    _nextSaleDisplay->setData(config.nProductsInRackSum > 0 ? config.nNextSaleStamp : 0);
    _nextSaleDisplay->move(_staffInfo->x() - _nextSaleDisplay->width() - Edge, y, Rounded);
    _nextSaleDisplay->show();
}

// Takes no taps while an order or a read is on its way. Only the screen waits; header and menu stay usable.
void GUIScreenMerchandising::onBusy()
{
    constexpr double Circle = 60, Patience = 1000;
    // Before the first answer there are no pages.
    const bool bIsFirst = !_tabSheet->bIsVisible(), bIsOrdering = handler().bIsBusy();
    const bool bIsReading = _read.isRunning() || std::ranges::any_of(_pages, &GUIMdseTab::bIsReading);
    getContent()->mouseChildren(!bIsOrdering && !bIsReading);
    if ((bIsOrdering || bIsReading) && !bIsFirst)
        Loading::getInstance()->show(LOADING);
    else
        Loading::getInstance()->closePossibleLoading(LOADING);
    // The circle of the screen stands for that of its panel.
    if (_read.isRunning())
        _contScreen->stopWaiting();
    if (bIsOrdering || (bIsReading && bIsFirst))
        startWaiting(Circle);
    else
        stopWaiting();
    // A later read only locks the screen. On a slow line that would look as if the game stood still.
    if (_read.isRunning())
        _patience.start(Patience, {this, [this] { startWaiting(Circle); }});
    else
        _patience.stop();
}

void GUIScreenMerchandising::onDestroy()
{
    Loading::getInstance()->closePossibleLoading(LOADING);
    GUI_KQ_Screen::onDestroy();
}

void GUIScreenMerchandising::onStaff()
{
    if (_staffBubble)
        return;
    const auto bubble = make<GUIMdseEmpContBubble>(_staffInfo);
    _staffBubble = bubble;
    // Builds the bubble, which has chosen its size itself.
    bubble->setSize(bubble->width(), bubble->height());
}

void GUIScreenMerchandising::onSecond()
{
    if (bIsVisible() && handler().bIsLoaded())
        handler().finishJobs();
}
