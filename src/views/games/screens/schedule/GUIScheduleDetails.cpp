#include "views/games/screens/schedule/GUIScheduleDetails.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "views/games/elements/lineup/GUIMatchFormations.h"
#include "views/games/screens/schedule/GUIMatchReport.h"
#include "views/games/screens/schedule/GUIMatchReport1on1.h"
#include "views/games/screens/schedule/MatchReports.h"

GUIScheduleDetails::GUIScheduleDetails(Sprite* spParent, bool bIsUser)
    : GUI_KQ_Container(spParent),
      _bIsUser(bIsUser),
      _reports(make<MatchReports>(bIsUser))
{}

void GUIScheduleDetails::init()
{
    GUI_KQ_Container::init();
    styleGUI_KQ_Container()->bHasSliderBackground = true;
}

void GUIScheduleDetails::build()
{
    constexpr double Edge = 8, Below = 14;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_details_caps"_s);
    _tabSheet = make<GUIScrollableTabSheet>(getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = Tabs;
    _tabSheet->setSize(getContainerWidth() - 2 * Edge, getContainerHeight() - Below);
    _tabSheet->move(Edge, Edge);
    _tabSheet->addSlidesTab(GLocale::getLang(u"label_infos_caps"_s));
    _tabSheet->addTab(GLocale::getLang(u"label_lineup_caps"_s));
    _tabSheet->addTab(GLocale::getLang(u"label_1on1_caps"_s));
    _tabSheet->buildPageWhenShown(INFOS, {this, &GUIScheduleDetails::buildInfos});
    _tabSheet->buildPageWhenShown(LINEUP, {this, &GUIScheduleDetails::buildLineups});
    _tabSheet->buildPageWhenShown(ONE_ON_ONE, {this, &GUIScheduleDetails::build1on1});
    // These events come as soon as a tab is tapped. At the CHANGE_EVENT its page is seen already, and would still show
    // the match before.
    for (const Literal& sType : {ElementEvent::SHOW_EVENT, ElementEvent::HIDE_EVENT})
        _tabSheet->addEventListener(sType, {this, &GUIScheduleDetails::showPage});
    _reports->addEventListener(MatchReports::LOADED, {this, &GUIScheduleDetails::onReport});
    _reports->addEventListener(MatchReports::NO_REPORT, {this, &GUIScheduleDetails::onNoReport});
    _reports->addEventListener(MatchReports::REFUSED, {this, &GUIScheduleDetails::onRefused});
    _tabSheet->select(INFOS);
    enableTab(LINEUP, false);
    enableTab(ONE_ON_ONE, false);
}

template <class Page>
Ref<Page> GUIScheduleDetails::makePage(KQSprite* page, Tab tab)
{
    constexpr double Top = 8;
    Ref<Page> made = make<Page>(page);
    made->setSize(_tabSheet->getContainerWidth(), _tabSheet->getTabContainerHeight(tab) - Top);
    made->move(0, Top);
    return made;
}

void GUIScheduleDetails::buildInfos(KQSprite* page) { _infos = makePage<GUIMatchReport>(page, INFOS); }
void GUIScheduleDetails::buildLineups(KQSprite* page) { _lineups = makePage<GUIMatchFormations>(page, LINEUP); }
void GUIScheduleDetails::build1on1(KQSprite* page) { _1on1 = makePage<GUIMatchReport1on1>(page, ONE_ON_ONE); }

void GUIScheduleDetails::openInfos() { _tabSheet->select(INFOS); }

void GUIScheduleDetails::showMatch(const Ref<Data_v_match_master>& match, bool bIsChosen)
{
    // An empty page of the schedule has no match to read. So the wait for the page ends here, and the report and the
    // line-ups of the last match stay.
    if (!match) {
        stopWaiting();
        return enableTab(ONE_ON_ONE, false);
    }
    if (bIsChosen) {
        dispatchEvent(Event(REPORT_READING));
        // Takes no taps until the report is there: the buttons are still about the match before.
        getContainer()->mouseChildren(false);
    }
    _read.showLoading();
    _reports->load(match);
}

void GUIScheduleDetails::endReading()
{
    getContainer()->mouseChildren(true);
    _read.showContent();
    dispatchEvent(Event(REPORT_READ));
}

void GUIScheduleDetails::onReport()
{
    endReading();
    const MatchReport& report = _reports->report();
    _bIsFilled = {};
    enableTab(LINEUP, !report.isBye(), GLocale::getLang(u"label_no_lineup"_s));
    enableTab(ONE_ON_ONE, report.torvel1on1 && UtilsMatches::isTorvelMatch(*report.match));
    showPage();
}

void GUIScheduleDetails::onNoReport()
{
    endReading();
    // Counts all pages as filled, since there is no report with which fillPage() could fill them.
    _bIsFilled.fill(true);
    enableTab(LINEUP, false, GLocale::getLang(u"label_no_lineup"_s));
    enableTab(ONE_ON_ONE, false);
    _infos->hideReport();
}

void GUIScheduleDetails::onRefused()
{
    constexpr bool IsChosen = true;
    _read.showFailure([this] { showMatch(_reports->report().match, IsChosen); });
}

void GUIScheduleDetails::enableTab(Tab tab, bool bEnable, const QString& sTooltip)
{
    if (bEnable)
        return _tabSheet->enableTabButton(tab);
    if (_tabSheet->nCurrentTabIndex() == tab)
        _tabSheet->select(INFOS);
    _tabSheet->disableTabButton(tab, sTooltip);
}

void GUIScheduleDetails::showPage()
{
    showGroundOfDots();
    fillPage();
}

void GUIScheduleDetails::fillPage()
{
    const MatchReport& report = _reports->report();
    const int nTab = _tabSheet->nCurrentTabIndex();
    if (!report.match || nTab < 0 || std::exchange(_bIsFilled[nTab], true))
        return;
    if (nTab == INFOS)
        _infos->setReport(report, _reports->presets(), _bIsUser);
    else if (nTab == ONE_ON_ONE)
        _1on1->setData(as<Data_match>(report.match), report.torvel1on1);
    else if (report.isYouth())
        _lineups->setYouthFormation(report.youthSides[0], report.youthSides[1]);
    else
        _lineups->setFormation(report.sides[0], report.sides[1], report.keyEvents);
}

void GUIScheduleDetails::showGroundOfDots()
{
    const bool bHasSlides = !_reports->report().isYouth();
    if (_tabSheet->nCurrentTabIndex() == INFOS && bHasSlides)
        showSlidershowBG();
    else
        hideSlidershowBG();
}
