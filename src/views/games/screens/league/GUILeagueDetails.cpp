#include "views/games/screens/league/GUILeagueDetails.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/league/GUILeagueMatchSchedule.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/rules/LeagueStructure.h"
#include "game/rules/Quests.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/panels/GUIContextTabSheet.h"
#include "look/panels/GUI_KQ_Container.h"
#include "runtime/time/Tween.h"
#include "views/games/screens/league/GUIContextLeagueSelector.h"
#include "views/games/screens/league/GUILeagueAwards.h"
#include "views/games/screens/league/GUILeagueList.h"
#include "views/games/screens/league/GUILeagueNews.h"
#include "views/games/screens/league/GUILeagueRelegation.h"

void GUILeagueDetails::build()
{
    constexpr double LeagueWidth = 502, InfoWidth = 374, Margin = 8;
    _contLeagueList = make<GUI_KQ_Container>(getContent());
    _contLeagueList->setSize(LeagueWidth, _height);
    _flag = make<GUIFlag>(_contLeagueList->getTitleBar());
    _flag->styleGUIImage()->nTimeFadeIn = 0;
    _flag->setSize(GUIElement::Unset, _contLeagueList->styleGUIContainer()->nHeightTitleBar - 10);
    _flag->move(_contLeagueList->txtTitle()->x(), 5);
    _contLeagueList->txtTitle()->move(_flag->x() + _flag->width() + Margin, _contLeagueList->txtTitle()->y());

    _tabSheetLeague = make<GUIContextTabSheet>(_contLeagueList->getContainer(), classOf<GUIContextLeagueSelector>());
    // Table and blog. The three dots come by themselves.
    _tabSheetLeague->styleGUITabSheetBehavior()->numTabs = 2;
    _tabSheetLeague->setSize(_contLeagueList->getContainerWidth() - 2 * Margin,
                             _contLeagueList->getContainerHeight() - 26);
    _tabSheetLeague->move(Margin, Margin);
    for (const Literal& sTab : {Literal(u"label_table_caps"), Literal(u"label_blog_caps")})
        _tabSheetLeague->addTab(GLocale::getLang(sTab));
    _tabSheetLeague->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueDetails::onLeagueTab});

    _contLeagueInformation = make<GUI_KQ_Container>(getContent());
    _contLeagueInformation->styleGUI_KQ_Container()->bHasSliderBackground = true;
    _contLeagueInformation->setSize(InfoWidth, _height);
    _contLeagueInformation->move(_width - InfoWidth, 0);
    _contLeagueInformation->setLocaTitle(u"label_infos_caps"_s);
    _tabSheetInformation = make<GUIScrollableTabSheet>(_contLeagueInformation->getContainer());
    _tabSheetInformation->styleGUITabSheetBehavior()->numTabs = 3;
    _tabSheetInformation->setSize(_contLeagueInformation->getContainerWidth() - 2 * Margin,
                                  _contLeagueInformation->getContainerHeight() - 14);
    _tabSheetInformation->move(Margin, Margin);
    _tabSheetInformation->addTab(GLocale::getLang(u"label_matchschedule_caps"_s));
    _tabSheetInformation->addSlidesTab(GLocale::getLang(u"label_rewards_caps"_s));
    _tabSheetInformation->addSlidesTab(GLocale::getLang(u"label_playoff_caps"_s));
    _tabSheetInformation->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueDetails::onInfoTab});
    _tabSheetInformation->addEventListener(ElementEvent::SHOW_EVENT, {this, &GUILeagueDetails::onSlides});
    _tabSheetInformation->addEventListener(ElementEvent::HIDE_EVENT, {this, &GUILeagueDetails::onNoSlides});
}

void GUILeagueDetails::onSlides() { _contLeagueInformation->showSlidershowBG(); }
void GUILeagueDetails::onNoSlides() { _contLeagueInformation->hideSlidershowBG(); }

void GUILeagueDetails::arrive(const Value& args)
{
    if (args.size() == 0)
        return _league.isSet() ? reread() : open(LeagueId::own());
    if (const auto* link = args.size() == 1 ? args.at(0).toObject<UserEventJumpLink>() : nullptr)
        return open(LeagueId::own(), link->sContext == u"blog" ? BLOG : TABLE,
                    link->sContext == u"relegation" ? PLAYOFFS : SCHEDULE);
    open(LeagueId::fromArguments(args));
}

static void destroyPage(Ref<GUIElement>& page)
{
    if (const Ref<GUIElement> old = std::exchange(page, nullptr))
        old->destroy();
}

void GUILeagueDetails::open(const LeagueId& league, int nLeagueTab, int nInfoTab)
{
    // The player has come for the table. The right side is read a little later, so that the table is there first.
    constexpr double UntilTableShows = 0.1;
    _league = league;
    _tabSheetLeague->select(nLeagueTab, GUITabSheet::AtOnce);
    _flag->setFlag(league.sCcode);
    _contLeagueList->setLocaTitle(u"label_leagueheader_caps"_s,
                                  Value::record({{u"layer"_s, league.nLayer}, {u"div"_s, league.nDivision}}));
    if (LeagueStructure::hasPlayoffs(league.nLayer))
        _tabSheetInformation->enableTabButton(PLAYOFFS);
    else
        _tabSheetInformation->disableTabButton(PLAYOFFS);
    // What it shows may belong to another league.
    destroyPage(_infoPage);
    _nInfoTab = nInfoTab;
    delayedCall(UntilTableShows, {this, &GUILeagueDetails::openInfoTab});
}

// Reads anew what may have changed while the player was on another screen. The other pages do so by themselves.
void GUILeagueDetails::reread()
{
    if (auto* table = as<GUILeagueList>(_leaguePage))
        table->getData(_league);
    if (auto* blog = as<GUILeagueNews>(_leaguePage))
        blog->getData(_league);
    if (auto* days = as<GUILeagueMatchSchedule>(_infoPage))
        days->getData(_league);
}

void GUILeagueDetails::openInfoTab() { _tabSheetInformation->select(_nInfoTab); }

template <class Page>
static Ref<GUIElement> buildPage(GUITabSheet& tabs, double x, double y, const LeagueId& league)
{
    const int nTab = tabs.nCurrentTabIndex();
    Ref<Page> page = make<Page>(tabs.getTabContent(nTab));
    page->move(x, y);
    page->setSize(tabs.getContainerWidth() - 2 * x, tabs.getTabContainerHeight(nTab));
    page->getData(league);
    return page;
}

void GUILeagueDetails::onLeagueTab()
{
    const int nTab = _tabSheetLeague->nCurrentTabIndex();
    // The three dots only open a bubble, and the page below it stays.
    if (nTab != TABLE && nTab != BLOG) {
        Quests::tellDone(u"tutorial_league_task2"_s, this);
        return static_cast<GUIContextLeagueSelector*>(_tabSheetLeague->context().get())->setData(_league);
    }
    destroyPage(_leaguePage);
    _leaguePage = nTab == TABLE ? buildPage<GUILeagueList>(*_tabSheetLeague, 1, 8, _league)
                                : buildPage<GUILeagueNews>(*_tabSheetLeague, 1, 8, _league);
}

void GUILeagueDetails::onInfoTab()
{
    destroyPage(_infoPage);
    const int nTab = _tabSheetInformation->nCurrentTabIndex();
    if (nTab == SCHEDULE)
        _infoPage = buildPage<GUILeagueMatchSchedule>(*_tabSheetInformation, 2, 10, _league);
    else if (nTab == REWARDS)
        _infoPage = buildPage<GUILeagueAwards>(*_tabSheetInformation, 2, 10, _league);
    else if (nTab == PLAYOFFS)
        _infoPage = buildPage<GUILeagueRelegation>(*_tabSheetInformation, 2, 10, _league);
}
