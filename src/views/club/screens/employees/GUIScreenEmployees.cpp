#include "views/club/screens/employees/GUIScreenEmployees.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsEmployee.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/employees/GUIEmployeeApplicationTab.h"
#include "views/club/screens/employees/GUIEmployeeApplicationTabIndicator.h"
#include "views/club/screens/employees/GUIEmployeeJobAdsTab.h"
#include "views/club/screens/employees/GUIEmployeeStaffTab.h"
#include "views/club/screens/employees/GUIEmployeeTrainingTab.h"

static constexpr double Margin = 5, TabHeight = 40;

void GUIScreenEmployees::build()
{
    GUI_KQ_Screen::build();
    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->setSize(_width, _height);
    panel->setLocaTitle(u"label_staff_caps"_s);
    _tabSheet = make<GUI_KQ_TabSheet>(panel->getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = Tabs;
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabSheet->setSize(panel->getContainerWidth() - 2 * Margin, panel->getContainerHeight() - 2 * Margin);
    _tabSheet->move(Margin, Margin);
    for (const Literal& sTab : {Literal(u"label_employees_caps"), Literal(u"label_employee_training_caps"),
                                Literal(u"label_application_caps"), Literal(u"label_job_ad_caps")})
        _tabSheet->addTab(GLocale::getLang(sTab));
    addPage(make<GUIEmployeeStaffTab>(_tabSheet->getTabContent(TAB_STAFF)));
    addPage(make<GUIEmployeeTrainingTab>(_tabSheet->getTabContent(TAB_TRAINING)));
    addPage(make<GUIEmployeeApplicationTab>(_tabSheet->getTabContent(TAB_APPLICATION)));
    addPage(make<GUIEmployeeJobAdsTab>(_tabSheet->getTabContent(TAB_JOB_ADS)));

    _appCounter = make<GUIEmployeeApplicationTabIndicator>(panel->getContainer());
    _appCounter->setSize();
    _tabSheet->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIScreenEmployees::onTab});
    auto* const handler = GUIEmployeeDataHandler::getInstance();
    handler->addEventListener(GUIEmployeeDataHandler::CHANGED, {this, &GUIScreenEmployees::onChanged});
    handler->addEventListener(GUIEmployeeDataHandler::BUSY, {this, &GUIScreenEmployees::onBusy});
}

// Adds a page, which is built when the player first wants to see it.
void GUIScreenEmployees::addPage(const Ref<GUIEmployeeTab>& page)
{
    page->move(0, Margin);
    _pages.push_back(page);
}

// Returns the tab with which the screen opens. Where the tutorial leads to the applications, this also selects the job.
static int prepareInitialTab()
{
    // The two steps of the tutorial that are about applications.
    constexpr int MentalCoach = 27, Coach = 28;
    const auto isActive = [](int nQuest) { return Quests::current().isQuestIDActive(nQuest); };
    if (!isActive(MentalCoach) && !isActive(Coach))
        return GUIScreenEmployees::TAB_STAFF;
    const QString sType =
        isActive(Coach) ? GUI_Enum_Employee::EMPLOYEE_TYPE_COACH : GUI_Enum_Employee::EMPLOYEE_TYPE_MENTAL;
    GUIEmployeeDataHandler::getInstance()->selectType(sType);
    return GUIScreenEmployees::TAB_APPLICATION;
}

void GUIScreenEmployees::arrive(const Value& args)
{
    const Value oWanted = args.at(0);
    // On a later visit the last tab is still open, unless the tutorial leads to the applications.
    const bool bIsFirst = !std::exchange(_bHasArrived, true);
    const QString sSupervisor = GUI_Enum_Employee::EMPLOYEE_TYPE_SUPERVISOR;
    if (oWanted[u"screen"_s].toInt() == TAB_APPLICATION && oWanted[u"employee"_s].toText() == sSupervisor) {
        GUIEmployeeDataHandler::getInstance()->selectType(sSupervisor);
        _tabSheet->select(TAB_APPLICATION, GUITabSheet::AtOnce);
    } else if (const int nTab = prepareInitialTab(); bIsFirst || nTab != TAB_STAFF)
        _tabSheet->select(nTab, GUITabSheet::AtOnce);
    else
        // The tab stays, but its list is wanted again: hide() has given it up.
        onTab();
}

void GUIScreenEmployees::hide()
{
    GUIEmployeeDataHandler::getInstance()->want(GUIEmployeeDataHandler::None);
    GUI_KQ_Screen::hide();
}

void GUIScreenEmployees::onTab()
{
    const int nTab = _tabSheet->nCurrentTabIndex();
    if (!_pages[nTab]->bIsBuilt())
        _pages[nTab]->setSize(_tabSheet->getContainerWidth(), _tabSheet->getContainerHeight() - Margin);
    onChanged();
    GUIEmployeeDataHandler::getInstance()->want(nTab == TAB_APPLICATION ? GUIEmployeeDataHandler::Applications
                                                : nTab == TAB_TRAINING  ? GUIEmployeeDataHandler::Aspirants
                                                                        : GUIEmployeeDataHandler::None);
}

void GUIScreenEmployees::onChanged()
{
    _appCounter->setAmount(GUIEmployeeDataHandler::getInstance()->nUnnoticed());
    // The counter stands at the right end of the applications' tab.
    constexpr int UpToTab = TAB_APPLICATION + 1;
    _appCounter->move(Margin + _tabSheet->width() * UpToTab / double(Tabs) - _appCounter->width() - Margin,
                      Margin + (TabHeight - _appCounter->height()) / 2, Rounded);
    if (const int nTab = _tabSheet->nCurrentTabIndex(); bIsVisible() && nTab >= 0 && _pages[nTab]->bIsBuilt())
        _pages[nTab]->refresh();
}

// Shows that the screen waits for an answer. Header and menu stay usable.
void GUIScreenEmployees::onBusy()
{
    constexpr double Circle = 60;
    const bool bIsBusy = GUIEmployeeDataHandler::getInstance()->bIsBusy(), bWasBusy = !getContent()->mouseChildren();
    // News of money come here too, and must cost him no tap.
    if (bIsBusy == bWasBusy)
        return;
    getContent()->mouseChildren(!bIsBusy);
    if (bIsBusy)
        return startWaiting(Circle);
    stopWaiting();
    // He may have tapped on, and has not read yet what takes his taps again.
    if (const int nTab = _tabSheet->nCurrentTabIndex(); nTab >= 0)
        Pointer::getInstance()->cameUp(_pages[nTab]);
}
