#include "frame/GameController.h"

#include "core/config/Config.h"
#include "core/debugging/GUIDebugOutput.h"
#include "core/error/ErrorPopups.h"
#include "core/events/SettingsEvent.h"
#include "core/message/ScreenBus.h"
#include "core/remoteservice/RequestQueue.h"
#include "core/storage/Settings.h"
#include "core/ui/view/GUIScreen.h"
#include "core/util/GLocale.h"
#include "elements/menu/GUIUserMenu.h"
#include "frame/BackKey.h"
#include "frame/Departure.h"
#include "frame/GUIViewSandbox.h"
#include "frame/GameLayer.h"
#include "frame/LoadingScreen.h"
#include "frame/MaintenanceMode.h"
#include "frame/MenuController.h"
#include "frame/ServerDemands.h"
#include "frame/ViewScreenController.h"
#include "frame/quests/QuestBook.h"
#include "game/loading/PreloadObserver.h"
#include "game/news/NotificationSystem.h"
#include "game/phone/ConversionTracking.h"
#include "game/phone/InAppBillingManager.h"
#include "game/phone/PushNotificationController.h"
#include "game/phone/RewardedVideoController.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "look/background/GameBackground.h"
#include "runtime/base/Error.h"

static ComponentMessenger* currentScreenBus() { return GameController::getInstance()->componentMessenger(); }

GameController::GameController() = default;

void GameController::constructed()
{
    EventDispatcher::constructed();
    ScreenBus::source(&currentScreenBus);
    _departure = make<Departure>();
    _backKey = make<BackKey>(_departure);
    _loading = make<LoadingScreen>(Callback<>(this, &GameController::onLoaded));
    _maintenance = make<MaintenanceMode>(Callback<>(this, &GameController::onMaintenanceEnded));
    _demands = make<ServerDemands>(Callback<>(this, [this] { logout(); }));
}

void GameController::start()
{
    _background = make<GameBackground>(spBackground());
    _loading->begin(PreloadObserver::PHASE1, PreloadObserver::buildPhase1Steps());
}

bool GameController::bPreloadingCompleted() const { return _loading->isLoaded(); }

void GameController::onLoaded()
{
    GUIDebugOutput::addOutput(u"GameController: Preloading completed"_s);
    if (!_bIsLoggedIn)
        return goToStartView();
    // The developers' panel about the start has served its purpose.
    GUIDebugOutput::getInstance()->destroy();
    InAppBillingManager::getInstance()->init();
    ConversionTracking::getInstance()->trackSessionStart();
    AttributionTracking::init();
    PushNotificationController::getInstance()->registerDevice();
    RewardedVideoController::getInstance()->changeUser();
    if (_gameLayer)
        _gameLayer->createAfterLoginPopup();
    dispatchEvent(LoginEvent(LoginEvent::HOME_SCREEN_ENTERED));
}

// The views

ComponentMessenger* GameController::hudMessenger() const { return _gameLayer ? _gameLayer->hudMessenger() : nullptr; }

ComponentMessenger* GameController::componentMessenger() const
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    GUIScreen* screen = view ? view->getCurrentScreen() : nullptr;
    if (!screen)
        return view && Config::SANDBOX_MODE() ? GUIViewSandbox::getMessenger() : nullptr;
    return screen->componentMessenger();
}

QString GameController::viewIdentifier() const
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    return view ? view->sIdentifier() : u""_s;
}

QString GameController::screenIdentifier() const
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    const GUIScreen* screen = view ? view->getCurrentScreen() : nullptr;
    return screen ? screen->sIdentifier() : u""_s;
}

bool GameController::bUserMenu() const { return MenuController::getInstance()->bUserMenu(); }

void GameController::goToHome()
{
    MenuController::getInstance()->changeToUser(MenuController::ResetMenu);
    if (classIdOf(ViewManager::getInstance()->currentView()) == UtilsViewScreen::getViewClass(u"home"_s))
        return;
    ViewScreenController::getInstance()->changeTo(UtilsViewScreen::getViewClass(u"home"_s),
                                                  UtilsViewScreen::getScreenClass(u"home"_s, u"profile"_s));
}

QString GameController::sOwnClub() const
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    return club ? club->club_db + u' ' + QString::number(club->club_id) : QString();
}

Value GameController::checkScreenParams(const QString& sView, const QString& sScreen)
{
    return _gameLayer ? QuestBook::getInstance()->checkScreenParams(sView, sScreen) : Value();
}

void GameController::goToSsoView()
{
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    const ScreenClass screen = UtilsViewScreen::getScreenClass(config->sso_view, config->sso_screen);
    const bool bIsDisabled = !UtilsViewScreen::whyDisabled(config->sso_view + u'_' + config->sso_screen).isNull();
    // The login's view goes first: if the wanted screen fails, the player gets home, and not back to the login.
    ViewManager::getInstance()->destroyCurrentView();
    // The tools are the only view without screens, so they are opened by their view.
    if (config->sso_view == u"tools")
        ViewScreenController::getInstance()->changeTo(UtilsViewScreen::getViewClass(u"tools"_s));
    if (config->sso_view != u"home" && screen && !bIsDisabled)
        guard([&] { MenuController::getInstance()->menuUser()->openByHotlink(screen, {}); });
    if (!ViewManager::getInstance()->currentView())
        goToHome();
}

// What the gateway client asks and orders

qint64 GameController::ownClubId() const
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    return club ? club->club_id : 0;
}

double GameController::timeOffset() const
{
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    return config && !std::isnan(config->timeOffset) ? config->timeOffset : 0;
}

bool GameController::isDeveloperWorld() const
{
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    return config && config->world == Data_v_config_info::WORLD_ALPHA;
}

bool GameController::bInMaintenance() const { return _maintenance->isOn(); }

void GameController::goToMaintenance(AMFPHPRequest* rpcContinue) { _maintenance->enter(rpcContinue); }

// Shows the start view if it was due while the server was closed.
void GameController::onMaintenanceEnded()
{
    const bool bIsLoading = _loading->overlay() || _mainCall.isRunning();
    if (!_bIsLoggedIn && !bIsLoading && !ViewManager::getInstance()->currentView())
        goToStartView();
}

void GameController::onMobileActivated()
{
    RequestQueue::getInstance()->wakeUp();
    // The news are asked for at once, since the phone may have slept for long.
    NotificationSystem::getInstance()->forceTick();
}

void GameController::resetGUI()
{
    if (!_bIsLoggedIn)
        return;
    if (!hasRowsOfPlayer()) {
        ErrorPopups::current().showMessage(GLocale::getLang(u"text_error_general"_s), nullptr);
        return logout();
    }
    ViewManager::getInstance()->reset();
    // Also rebuilds the game, once the texts are there.
    reloadLangFile();
}

void GameController::rebuild(const QString& sScope)
{
    // While the stores are read anew nothing is rebuilt. Once they are full again, everything is.
    if (bReadsStorages())
        return;
    // Ends the wait that resetStorages() has begun.
    stopWaiting();
    GUIView* view = ViewManager::getInstance()->currentView();
    if (sScope == u"screen" && view)
        view->reloadScreen();
    if (sScope == u"view")
        ViewScreenController::getInstance()->reloadCurrent();
    // "reset" is "all", and also ends a visit.
    const bool bReset = sScope == u"reset", bAll = sScope == u"all" || bReset;
    if (!_gameLayer || (!bAll && sScope != u"hud"))
        return;
    _gameLayer->rebuild();
    if (bReset)
        ViewManager::getInstance()->reset();
    if (bAll)
        ViewScreenController::getInstance()->reloadCurrent();
}

void GameController::onSettingsChange(const SettingsEvent& event)
{
    static constexpr Literal Rebuilding[] = {GUI_Enum_Settings::GRAPHICS_FX, GUI_Enum_Settings::ANIMATIONS_ON,
                                             GUI_Enum_Settings::CURRENCY,    GUI_Enum_Settings::DECIMAL_SEPARATOR,
                                             GUI_Enum_Settings::DATE_FORMAT, GUI_Enum_Settings::TIME_FORMAT};
    if (event.sSettingsKey() == GUI_Enum_Settings::MENU_LABELS_ON && !bReadsStorages())
        MenuController::getInstance()->rebuildMenu();
    else if (std::ranges::find(Rebuilding, event.sSettingsKey()) != std::end(Rebuilding))
        rebuild();
}

void GameController::forceClientReload() { _demands->askForUpdate(); }

void GameController::forceTermsAndConditionsUpdate() { _demands->askForTerms(); }
