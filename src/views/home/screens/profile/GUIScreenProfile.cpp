#include "views/home/screens/profile/GUIScreenProfile.h"

#include "core/debugging/GUIDebugOutput.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/GLocale.h"
#include "elements/menu/GUIMenu.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "frame/MenuController.h"
#include "game/calls/DataMatchesController.h"
#include "game/gateway/OpponentGateway.h"
#include "game/loading/PreloadObserver.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/news/SquadNews.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/home/screens/profile/GUIProfileBestPlayers.h"
#include "views/home/screens/profile/GUIProfileMatchSchedule.h"
#include "views/home/screens/profile/GUIProfileReputationDisplay.h"
#include "views/home/screens/profile/GUIProfileStats.h"
#include "views/home/screens/profile/GUIProfileStatsPageOne.h"
#include "views/home/screens/profile/GUIProfileTrophies.h"

constexpr double LeftWidth = 502, Gap = 12;

void GUIScreenProfile::build()
{
    GUI_KQ_Screen::build();
    buildArena();
    buildPanels();
    if (!_bIsUser)
        return;
    NotificationSystem& news = *NotificationSystem::getInstance();
    news.addEventListener(GameNotificationEventClub::TYPE, {this, &GUIScreenProfile::onClub});
    news.addEventListener(GameNotificationEventLeague::TYPE, {this, &GUIScreenProfile::onLeague});
    news.addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                          {this, &GUIScreenProfile::onMatchesOutdated});
    listenToSquad({this, &GUIScreenProfile::onSquad});
    // Trophies are in no store, so the screen itself reads them anew when news were missed.
    news.addEventListener(NotificationEvent::MISSED, {this, &GUIScreenProfile::loadTrophies});
}

void GUIScreenProfile::buildArena()
{
    constexpr double Height = 322, Edge = 8;
    _arena = make<GUI_KQ_Container>(getContainer());
    if (_nColorDecorationBar >= 0)
        _arena->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = Rgb(_nColorDecorationBar);
    _arena->setSize(LeftWidth, Height);
    _arena->setLocaTitle(u"label_arena_caps"_s);
    _reputation = make<GUIProfileReputationDisplay>(_arena->getTitleBar());
    _reputation->setSize(LeftWidth / 2, _arena->styleGUIContainer()->nHeightTitleBar);
    _reputation->move(LeftWidth / 2, 0);

    const auto panel = make<GUI_KQ_Content>(_arena->getContainer());
    panel->styleGUIContent()->rounding.setAll(Style::ROUNDING());
    panel->setSize(_arena->getContainerWidth() - 2 * Edge, _arena->getContainerHeight() - 2 * Edge);
    panel->move(Edge, Edge);
    // Cuts the map off at the panel's round corners.
    const Ref<Shape> mask = ShapePool::getShape(panel);
    const double nRadius = Style::ROUNDING() - 1;
    Pen(mask).drawRoundRect(0, 0, panel->width(), panel->height() + 1, Rounding(nRadius, nRadius, nRadius, nRadius),
                            0x000000);
    panel->getBGContainer()->mask(mask);

    _tileMap = make<GUITileMap>(panel->getBGContainer());
    _tileMap->bIsUser(_bIsUser);
    _tileMap->setSize(panel->getContainerWidth(), panel->getContainerHeight());
    // The map is only a picture here: the layer above it takes the taps.
    _tileMap->mouseEnabled(false);
    _tileMap->mouseChildren(false);
    _tileMap->bIsVisible(false);
    _tileMap->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenProfile::onMapLoaded});

    const auto area = make<GUIClickLayer>(_arena->getContainer());
    area->setSize(_arena->getContainerWidth(), _arena->getContainerHeight());
    area->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIScreenProfile::onClickMap});
    _arena->startWaiting();
}

void GUIScreenProfile::buildPanels()
{
    constexpr double LowerHeight = 196, StatsHeight = 164, PlayersHeight = 146;
    const double nRightWidth = _width - LeftWidth - Gap, xRight = _width - nRightWidth, yLower = _arena->height() + Gap;
    _profileTrophies = make<GUIProfileTrophies>(getContainer(), _bIsUser);
    _profileTrophies->styleGUISlideShowContainer()->nColorDecorationBar = _nColorDecorationBar;
    _profileTrophies->setSize(LeftWidth, LowerHeight);
    _profileTrophies->move(0, yLower);
    _profileTrophies->setTitle(GLocale::getLang(u"label_trophys_caps"_s));

    _stats = make<GUIProfileStats>(getContainer(), _bIsUser);
    _stats->styleGUISlideShowContainer()->nColorDecorationBar = _nColorDecorationBar;
    _stats->setSize(nRightWidth, StatsHeight);
    _stats->move(xRight, 0);

    _bestPlayers = make<GUIProfileBestPlayers>(getContainer(), _bIsUser);
    _bestPlayers->styleGUISlideShowContainer()->nColorDecorationBar = _nColorDecorationBar;
    _bestPlayers->setSize(nRightWidth, PlayersHeight);
    _bestPlayers->move(xRight, StatsHeight + Gap);
    _bestPlayers->setTitle(GLocale::getLang(u"label_best11_caps"_s));

    _schedule = make<GUIProfileMatchSchedule>(getContainer());
    if (_nColorDecorationBar >= 0)
        _schedule->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = Rgb(_nColorDecorationBar);
    _schedule->setSize(nRightWidth, LowerHeight);
    _schedule->move(xRight, yLower);
    _schedule->setLocaTitle(u"label_schedule_caps"_s);
    _statsNote.panel(_stats);
    _trophiesRead.panel(_profileTrophies);
    _matchesRead.panel(_schedule->dgMatches());
}

// What the screen reads

void GUIScreenProfile::arrive(const Value& /*args*/)
{
    // On a second visit only these parts are read anew. News keep the others up to date.
    if (std::exchange(_bIsLoaded, true)) {
        loadStats();
        return loadMatches();
    }
    _tileMap->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades());
    _dataAccount = DataStorage::dataAccount();
    _dataClub = DataStorage::dataClub();
    initData();
}

void GUIScreenProfile::initData()
{
    showFigures();
    _tileMap->setTheme(_dataClub);
    loadStats();
    loadTrophies();
    showBestPlayers();
    loadMatches();
}

void GUIScreenProfile::loadTrophies()
{
    const bool bHasManager = bool(_dataAccount);
    if (!bHasManager)
        return _profileTrophies->setData({});
    _trophiesRead.start([club = _dataClub] { return OpponentGateway::trophies(club->club_id, club->club_db); },
                        {this, &GUIScreenProfile::onTrophies}, {this, &GUIScreenProfile::onNoTrophies},
                        u"GetTrophies"_s);
}

void GUIScreenProfile::showBestPlayers()
{
    // Four slides of three.
    constexpr int Best = 12;
    const Ref<const DataVect> squad = _bIsUser ? DataStorage::dataVectPlayer() : DataStorageOpponent::dataVectPlayer();
    QList<Ref<Data_player>> players = squad->getElements<Data_player>();
    std::ranges::stable_sort(players, std::greater(), [](const auto& player) { return player->strength; });
    _bestPlayers->setData(players.mid(0, Best), *_dataClub);
}

void GUIScreenProfile::loadStats()
{
    _statsCall.start(OpponentGateway::statistics(_dataClub->club_id, _dataClub->club_db),
                     {this, &GUIScreenProfile::onStats}, toldBy(this, &GUIScreenProfile::onNoStats), u"GetClubStats"_s);
}

// The first slide stays, as it needs no statistics. A note says that they did not come.
void GUIScreenProfile::onNoStats(const Ref<DataVect>& reason)
{
    // On a panel with content the note stands at the lower edge, and not in the middle.
    _statsNote.showContent();
    _statsNote.showFailure([this] { loadStats(); }, reason);
}

void GUIScreenProfile::showFigures(const Ref<Data_stats_club>& stats)
{
    const Ref<Data_league>& league = _bIsUser ? DataStorage::dataLeague() : DataStorageOpponent::dataLeague();
    _stats->setTitle(_dataClub->name);
    _reputation->setReputation(_dataClub->reputation);
    _stats->setData(_dataAccount, _dataClub, league, stats);
}

void GUIScreenProfile::onStats(const Ref<DataVect>& rows) { showFigures(rows->getElement<Data_stats_club>()); }

void GUIScreenProfile::onTrophies(const Ref<DataVect>& rows)
{
    _profileTrophies->setData(rows->getElements<Data_trophy_item>());
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HOME_TROPHIES);
}

// The game opens only when all steps of the start-up are done, so this one is passed without trophies too.
void GUIScreenProfile::onNoTrophies() { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HOME_TROPHIES); }

void GUIScreenProfile::loadMatches()
{
    constexpr int Past = 7, Upcoming = 8;
    GUIDebugOutput::addOutput(u"Profile: Request Matches"_s);
    DataMatchesController::getInstance()->getMatches({this, &GUIScreenProfile::onMatchesLoaded}, Past, Upcoming,
                                                     DataMatchesController::NO_REFERENCE,
                                                     toldBy(this, &GUIScreenProfile::onNoMatches));
}

void GUIScreenProfile::onNoMatches(const Ref<DataVect>& reason)
{
    _matchesRead.showFailure([this] { loadMatches(); }, reason);
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HOME_SCHEDULE);
}

void GUIScreenProfile::onMatchesLoaded(const QList<Ref<Data_match>>& matches)
{
    GUIDebugOutput::addOutput(u"Profile: Request Matches Loaded"_s);
    _matchesRead.showContent();
    // The schedule begins with the latest match.
    _schedule->setData({matches.rbegin(), matches.rend()}, _bIsUser);
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HOME_SCHEDULE);
}

void GUIScreenProfile::onMapLoaded()
{
    GUIDebugOutput::addOutput(u"Profile: Stadium Loaded"_s);
    _tileMap->bIsVisible(true);
    _arena->stopWaiting();
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HOME_STADIUM);
}

void GUIScreenProfile::stopContainerWaiting()
{
    _arena->stopWaiting();
    _bestPlayers->stopWaiting();
    _schedule->dgMatches()->stopWaiting();
    _profileTrophies->stopWaiting();
    // Hides the first page of figures, which would go on waiting for its club.
    _stats->statsPageOne()->bIsVisible(false);
}

// What the player does

void GUIScreenProfile::onClickMap()
{
    MenuController::getInstance()->menu()->openByHotlink(UtilsViewScreen::getScreenClass(u"club"_s, u"arena"_s));
}

// News

void GUIScreenProfile::onClub(const GameNotificationEventClub& event)
{
    _dataClub = event.dataClub();
    _dataAccount = DataStorage::dataAccount();
    showFigures();
    // The panel with the best footballers also shows how strong the club is.
    onSquad();
}
