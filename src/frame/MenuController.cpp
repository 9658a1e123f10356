#include "frame/MenuController.h"

#include "core/events/ElementEvent.h"
#include "core/events/ViewEvent.h"
#include "core/manager/PopupManager.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/style/GameStyle.h"
#include "core/ui/Controller.h"
#include "core/util/GLocale.h"
#include "elements/menu/GUIOpponentMenu.h"
#include "elements/menu/GUIUserMenu.h"
#include "elements/menu/ScreenExit.h"
#include "frame/GameController.h"
#include "frame/KQAccountStatusHandler.h"
#include "frame/ViewScreenController.h"
#include "game/gateway/OpponentGateway.h"
#include "game/loading/PreloadObserver.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorageOpponent.h"

namespace {

void place(GUIMenu* menu)
{
    menu->move((GameStyle::STAGE_WIDTH - GameStyle::MENU_WIDTH) / 2, GameStyle::STAGE_HEIGHT - GameStyle::MENU_HEIGHT);
    menu->setSize(GameStyle::MENU_WIDTH, GameStyle::MENU_HEIGHT);
}

// Adds those columns of the record that the caller has not given himself.
void complete(Value& oData, const Data* record, std::initializer_list<Literal> columns)
{
    for (const Literal column : columns) {
        if (record && oData[column].isNone())
            oData.set(column, record->get(column));
    }
}

} // namespace

// Whether the player sees another club.
static bool isVisiting()
{
    return classIdOf(ViewManager::getInstance()->currentView()) == UtilsViewScreen::getViewClass(u"opponent"_s);
}

void MenuController::init()
{
    buildUserMenu();
    _bUserMenu = true;
    ViewManager::getInstance()->addEventListener(ViewEvent::VIEW_ENTER, {this, &MenuController::nameVisitedClub});
}

void MenuController::buildUserMenu()
{
    _menuUser = make<GUIUserMenu>(Controller::spHUD());
    place(_menuUser);
    _menuUser->hide();
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_MENU_BUILT);
}

void MenuController::buildOpponentMenu()
{
    _menuOpponent = make<GUIOpponentMenu>(Controller::spHUD(), _visit.oData);
    place(_menuOpponent);
    if (!_visit.bLeadsBack)
        return;
    // The home button leads back to the player's own screen. By HIDE_EVENT the menu tells that he has gone back.
    _menuOpponent->rememberUserMenuState();
    _menuOpponent->addEventListener(ElementEvent::HIDE_EVENT, {this, &MenuController::onOpponentLeft});
}

void MenuController::destroy()
{
    _opponentCall.drop();
    _visit = _nextVisit = {};
    if (_menuOpponent)
        std::exchange(_menuOpponent, nullptr)->destroy();
    DataStorageOpponent::getInstance()->reset();
    if (_menuUser)
        std::exchange(_menuUser, nullptr)->destroy();
    _bUserMenu = true;
}

GUIMenu* MenuController::menu() const
{
    return _bUserMenu ? static_cast<GUIMenu*>(_menuUser.get()) : _menuOpponent.get();
}

void MenuController::rebuildMenu()
{
    // The new menu begins at home, and so without a way back.
    ViewManager::getInstance()->forgetHistory();
    _visit.bLeadsBack = false;
    const Ref<GUIUserMenu> oldUser = _menuUser;
    buildUserMenu();
    _menuUser->bIsVisible(_bUserMenu);
    _menuUser->updateMenuHighlighting();
    if (oldUser)
        oldUser->destroy();
    if (const Ref<GUIOpponentMenu> oldOpponent = _menuOpponent) {
        buildOpponentMenu();
        _menuOpponent->updateMenuHighlighting();
        oldOpponent->destroy();
    }
}

void MenuController::changeTo(const ViewClass& view, const ScreenClass& screen, bool bCreateHistory,
                              bool bForceViewBuild, const ScreenArguments& arguments)
{
    // A player who goes elsewhere no longer waits for a visit.
    _opponentCall.drop();
    ViewScreenController::getInstance()->changeTo(view, screen, bCreateHistory, bForceViewBuild, arguments);
}

void MenuController::goBack()
{
    _opponentCall.drop();
    ViewScreenController::getInstance()->reloadFromHistory();
}

void MenuController::goToHome() { ViewOwner::current().goToHome(); }
void MenuController::logout()
{
    // A hard logout also forgets the login that the phone has saved.
    constexpr bool Hard = true;
    leaveScreen({this, [] { GameController::getInstance()->logout(Hard); }});
}
void MenuController::deleteAccount() { KQAccountStatusHandler::getInstance()->deleteAccount(); }
void MenuController::enterAgain() { GameController::getInstance()->enterAgain(); }
void MenuController::reloadLangFile() { GameController::getInstance()->reloadLangFile(); }
ComponentMessenger* MenuController::hudMessenger() const { return GameController::getInstance()->hudMessenger(); }

void MenuController::goToOpponent(const Value& oData, bool bRememberUserMenuState, const ScreenClass& classJumpScreen)
{
    // A copy, since onOpponentData() adds to it.
    _nextVisit = {
        oData.copyOfMembers(),
        classJumpScreen ? classJumpScreen : UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentProfile"_s),
        bRememberUserMenuState};
    // An answer about another club, for which the player no longer waits, would be taken for this club's.
    _opponentCall.drop();
    leaveScreen({this, &MenuController::loadOpponent});
}

void MenuController::loadOpponent()
{
    const Value& oData = _nextVisit.oData;
    if (oData[u"nClubId"_s].toUInt() == 0) {
        // A club without an id can't be read. Its visit begins with an empty store, so that nothing of the last club is
        // taken for it.
        DataStorageOpponent::getInstance()->reset();
        return switchToOpponent();
    }
    _opponentCall.start(OpponentGateway::visit(oData[u"nClubId"_s].toUInt(), oData[u"nClubDb"_s].toText()),
                        {this, &MenuController::onOpponentData}, {}, u"get_opponent_data"_s);
}

void MenuController::onOpponentData(const Ref<DataVect>& records)
{
    // The club may be gone since its name was read. Then the player stays where he is.
    const Ref<Data_club> club = records->getElement<Data_club>();
    if (!club) {
        _nextVisit = {};
        PopupManager::showMessagePopup(GLocale::getLang(u"label_club_deleted"_s));
        return;
    }
    DataStorageOpponent* store = DataStorageOpponent::getInstance();
    store->reset();
    store->setAccount(records->getElement<Data_account>());
    store->setClub(club);
    store->setLeague(records->getElement<Data_league>());
    for (const Ref<Data_club_building>& building : records->getElements<Data_club_building>())
        store->updateClubBuilding(building);
    for (const Ref<Data_player>& player : records->getElements<Data_player>())
        store->updatePlayer(player);
    complete(_nextVisit.oData, club, {u"account_id", u"club_db", u"name", u"v_name_full"});
    complete(_nextVisit.oData, club->dataAvatar,
             {u"avatar", u"v_logo_filename", u"v_logo_color1", u"v_logo_color2", u"standard_logo_active"});
    switchToOpponent();
}

void MenuController::switchToOpponent()
{
    _visit = std::exchange(_nextVisit, {});
    // If the player goes from one visited club to another, the home button leads him home, and not back to a screen.
    _visit.bLeadsBack = _visit.bLeadsBack && _bUserMenu;
    _bUserMenu = false;
    ViewManager* views = ViewManager::getInstance();
    if (_menuOpponent)
        _menuOpponent->destroy();
    buildOpponentMenu();
    // On the way from one visited club to another the view still shows the one that the player leaves.
    if (isVisiting())
        views->destroyCurrentView();
    else
        _menuUser->hide();
    constexpr bool ForceViewBuild = true;
    _menuOpponent->jumpToMenuPoint(UtilsViewScreen::getViewClass(u"opponent"_s), _visit.classScreen, _visit.oData,
                                   _visit.bLeadsBack, ForceViewBuild);
}

// Writes the visited club's name over its view, also when that is built anew.
void MenuController::nameVisitedClub()
{
    if (!isVisiting())
        return;
    // A thin answer may have only one of the club's two names, and a visit to nobody's club has none.
    QString sName = _visit.oData[u"v_name_full"_s].toText();
    if (sName.isEmpty())
        sName = _visit.oData[u"name"_s].toText();
    ViewManager::getInstance()->currentView()->setTitle(
        sName.isEmpty() ? GLocale::getLang(u"label_club_deleted"_s)
                        : GLocale::getLang(u"label_home_caps"_s, Value::record({{u"clubname"_s, sName}})));
}

void MenuController::onOpponentLeft()
{
    changeToUser(!ResetMenu);
    _menuUser->updateMenuHighlighting();
}

void MenuController::changeToUser(bool bReset)
{
    _opponentCall.drop();
    _bUserMenu = true;
    // There are no menus before init() and after destroy().
    if (!_menuUser)
        return;
    if (bReset)
        _menuUser->resetMenu();
    if (!_menuUser->bIsVisible())
        _menuUser->show();
    if (const Ref<GUIOpponentMenu> menuOpponent = std::exchange(_menuOpponent, nullptr)) {
        menuOpponent->destroy();
        DataStorageOpponent::getInstance()->reset();
        _visit = {};
    }
}

void MenuController::goToUser(const ScreenClass& screen, const Value& oScreenData)
{
    leaveScreen({this, [=, this] { openUserScreen(screen, oScreenData); }});
}

void MenuController::openUserScreen(const ScreenClass& screen, const Value& oScreenData)
{
    changeToUser(!ResetMenu);
    // The present view shows a visited club, whose rows have just been forgotten.
    if (isVisiting())
        ViewManager::getInstance()->destroyCurrentView();
    _menuUser->openByHotlink(screen, oScreenData);
    // The menu does not open a screen that it lacks. After a visit the player would then see none.
    if (!ViewManager::getInstance()->currentView())
        goToHome();
}
