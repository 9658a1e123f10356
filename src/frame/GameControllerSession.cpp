// How the player gets into the game and out of it, as a part of GameController. The steps into the game:
//
//     goToStartView()    opens the login view, or logs in at once by a saved login
//     initLogin()        sends the login
//     onLogin()          checks that the answer has brought the player's rows
//     loadTables()       reads the tables that stay the same while he is logged in
//     openGame()         loads the texts of his language
//     enterGame()        builds the game around him

#include "core/config/Config.h"
#include "core/datas/DataFrame.h"
#include "core/error/ErrorPopups.h"
#include "core/events/SettingsEvent.h"
#include "core/loader/FilePreloader.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/OrderQueue.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/timer/FrameTimer.h"
#include "core/timer/GameTimer.h"
#include "core/types/Constants.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "core/ui/text/GUITextInputMobile.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/KQSound.h"
#include "frame/GUIViewSandbox.h"
#include "frame/GameController.h"
#include "frame/GameLanguage.h"
#include "frame/GameLayer.h"
#include "frame/KQAccountStatusHandler.h"
#include "frame/LoadingScreen.h"
#include "frame/MaintenanceMode.h"
#include "frame/SavedLogin.h"
#include "frame/ServerDemands.h"
#include "frame/ViewScreenController.h"
#include "frame/shop/KQShop.h"
#include "game/gateway/ConstantTables.h"
#include "game/gateway/GameGateway.h"
#include "game/loading/AssetDataManager.h"
#include "game/loading/McLibrary.h"
#include "game/loading/PreloadObserver.h"
#include "game/match/MatchObserverHandler.h"
#include "game/news/NotificationSystem.h"
#include "game/phone/InAppBillingManager.h"
#include "game/phone/PushNotificationController.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/SWFLibrary.h"
#include "game/stores/DataStorage.h"
#include "look/background/GUIPreloaderOverlay.h"
#include "look/background/GameBackground.h"
#include "look/popups/GUIMultiInfringementPopUp.h"
#include "runtime/base/Error.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/net/ServerLog.h"
#include "runtime/time/Clock.h"

namespace {

// Returns the index of the choice; that of the first one if the client does not know it.
template <std::size_t N>
int indexOf(const QString& sChoice, const Literal (&choices)[N])
{
    const auto found = std::ranges::find(choices, sChoice);
    return found == std::end(choices) ? 0 : int(found - choices);
}

// Keeps ended objects until a later turn, since one of them may have called the caller.
void releaseLater(GameController* owner, const std::vector<Ref<Object>>& ended)
{
    callLater({owner, [ended] {}});
}

// Names what the answer to a login lacks. Without the first rows no player gets into the game. Without the others he
// finds an empty purse there, a menu that he cannot use, or no way back without his password.
void logMissingNews()
{
    const Ref<Data_account>& account = DataStorage::dataAccount();
    QStringList missing;
    const auto expect = [&](bool isThere, const QString& name) {
        if (!isThere)
            missing.append(name);
    };
    expect(account, u"account"_s);
    expect(!account || !account->status.isEmpty(), u"the status of account"_s);
    expect(DataStorage::dataConfigGeneral(), u"v_config_general"_s);
    if (!account || account->status.isEmpty() || KQAccountStatusHandler::mayPlay(account->status)) {
        expect(DataStorage::dataClub(), u"club"_s);
        expect(DataStorage::dataConfigClub(), u"v_config_club"_s);
        expect(DataStorage::dataConfigGame(), u"v_config_game"_s);
        expect(DataStorage::dataVirtualClubResources(), u"v_club_resources"_s);
        expect(DataStorage::dataDisabledViews(), u"v_disabled_views"_s);
    }
    expect(!Config::TOKEN().isEmpty(), u"the token in meta"_s);
    if (!missing.isEmpty())
        ServerLog::tell(
            u"getData main: the answer lacks %1. Rows belong in notification_0 there"_s.arg(missing.join(u", "_s)));
}

template <class Element>
void destroyAll(const Sprite* layer)
{
    for (int i = layer->numChildren() - 1; i >= 0; --i) {
        if (const Ref<Element> open = as<Element>(layer->childAt(i)))
            open->destroy();
    }
}

} // namespace

// The files that the start waits for

void GameController::proceedAfterInit()
{
    FilePreloader::getInstance()->addFileLoader(AssetDataManager::getInstance());
    FilePreloader::getInstance()->addFileLoader(GLocale::getInstance());
    preloadFiles();
    // Loads the animations that are always needed.
    McLibrary::getInstance()->LibraryInit();
}

void GameController::preloadFiles()
{
    FilePreloader::getInstance()->load({this, &GameController::onFilesLoaded}, {this, &GameController::onFilesMissing});
}

void GameController::onFilesLoaded() { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_LANGUAGE_LOADED); }

// Asks the player to try again, since the start can't go on without these files.
void GameController::onFilesMissing() { ErrorPopups::current().showNoInternet({this, &GameController::preloadFiles}); }

void GameController::reloadLangFile()
{
    RemoteServiceCache::getInstance()->deleteAll();
    const Callback<> rebuildAll(this, [this] {
        MatchObserverHandler::getInstance()->readAllAgain();
        rebuild();
    });
    if (!loadGameLanguage(rebuildAll))
        rebuildAll();
}

// Into the game

void GameController::goToStartView(bool bCheckTokenLogin)
{
    if (bInMaintenance())
        return;
    if (Config::SANDBOX_MODE() && !Config::PERFORM_LOGIN_IN_SANDBOX())
        return ViewScreenController::getInstance()->changeTo(classOf<GUIViewSandbox>());
    const LoginCallback loggedIn(this, &GameController::onTokenLogin);
    if (DataStorage::dataConfigInfo()->sso)
        loginBySso(loggedIn);
    else if (bCheckTokenLogin && !Config::TOKEN().isEmpty())
        loginByToken(Config::TOKEN(), loggedIn);
    else
        showLoginView();
}

void GameController::onTokenLogin(bool bSuccessful, const QString& sErrorCode)
{
    // The site's login is tried only once a run: if it is refused, it must not come before every other login.
    const bool bIsSso = std::exchange(DataStorage::dataConfigInfo()->sso, false);
    if (bSuccessful)
        return handleAccountStatus(DataStorage::dataAccount()->status);
    // Only this run forgets the token. The saved login stays, and the login view offers it.
    Config::TOKEN({});
    showLoginView();
    // The exception handler has already told a player who needs an update.
    if (!bIsSso && sErrorCode != u"text_update_required_caps")
        ErrorPopups::current().showMessage(
            GLocale::getLang(SavedLogin::isThere() ? u"text_saved_login_refused"_s : u"text_saved_login_ended"_s),
            nullptr);
}

void GameController::showLoginView()
{
    ViewScreenController::getInstance()->openAnew(UtilsViewScreen::getViewClass(u"login"_s),
                                                  UtilsViewScreen::getScreenClass(u"login"_s, u"login"_s));
    // The login view offers a new club only the first time in a run.
    DataStorage::dataConfigInfo()->register_ = false;
}

void GameController::login(const QString& sUser, const QString& sPassword, const LoginCallback& funcOnLogin)
{
    AMFPHPNetConnection::getInstance()->sAlias(sUser);
    AMFPHPNetConnection::getInstance()->sPass(sPassword);
    initLogin(funcOnLogin);
}

void GameController::loginByToken(const QString& sToken, const LoginCallback& funcOnLogin)
{
    AMFPHPNetConnection::getInstance()->sToken(sToken);
    initLogin(funcOnLogin);
}

void GameController::loginBySaved()
{
    // Another login, which was on its way, may have come first.
    if (_bIsLoggedIn)
        return;
    Config::TOKEN(SavedLogin::token());
    goToStartView();
}

void GameController::loginBySso(const LoginCallback& funcOnLogin)
{
    AMFPHPNetConnection::getInstance()->bSSO(true);
    initLogin(funcOnLogin);
}

void GameController::initLogin(const LoginCallback& funcOnLogin)
{
    // The player may be in the game already, or on his way into it, and get another club by this login.
    if (_bIsLoggedIn) {
        _bOpensGame = false;
        releaseLater(this, resetSingles());
    }
    _funcOnLogin = funcOnLogin;
    const AMFPHPNetConnection* connection = AMFPHPNetConnection::getInstance();
    const bool bIsAutomatic = connection->bSSO() || !connection->sToken().isEmpty();
    constexpr double CircleSize = 60;
    startWaiting(CircleSize, bIsAutomatic ? u"label_auto_login"_s : QString());
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    _bOpensSsoView = config && config->sso;
    _loading->begin(PreloadObserver::PHASE2, PreloadObserver::buildPhase2Steps());
    // The loading screen stays hidden until the login is accepted.
    _loading->overlay()->visible(false);
    _loading->overlay()->fakeProgress(0.1, u"label_step_preload"_s);
    // From now on the login view no longer takes the player for a new one.
    KQSettings::KQ_KNOWN(true);
    // The shop must exist before the login's answer, which brings its settings.
    KQShop::getInstance();
    RemoteServiceCache::getInstance()->deleteAll();
    _mainCall.start(GameGateway::enter(), {this, &GameController::onLogin},
                    toldBy(this, &GameController::onLoginFailed), u"login"_s);
}

void GameController::enterAgain()
{
    destroyGameLayer();
    ViewManager::getInstance()->destroy();
    initLogin({KQAccountStatusHandler::getInstance(), &KQAccountStatusHandler::onLoggedInAgain});
}

bool GameController::hasRowsOfPlayer()
{
    const Ref<Data_account>& account = DataStorage::dataAccount();
    if (!account || !DataStorage::dataConfigGeneral())
        return false;
    // A player who has not finished his registration has no club yet, and needs none of these rows.
    return !KQAccountStatusHandler::mayPlay(account->status) ||
           (DataStorage::dataClub() && DataStorage::dataConfigClub() && DataStorage::dataConfigGame());
}

void GameController::onLogin(const Ref<DataVect>& records)
{
    logMissingNews();
    if (!hasRowsOfPlayer()) {
        releaseLater(this, endLoginSingles());
        return refuseLogin(u"text_error_general"_s);
    }
    const Ref<Data_account> account = DataStorage::dataAccount();
    Settings::getInstance()->setData(records);
    Settings::getInstance()->setSettingsId(account->account_id);
    KQSound::getInstance()->adjustGeneralVolume(Settings::VOLUME_GENERAL());
    AMFPHPNetConnection::getInstance()->setLoggedIn(account->account_id, DataStorage::dataConfigGeneral()->seed);
    if (KQAccountStatusHandler::mayPlay(account->status)) {
        seedSettings(*records);
        _loading->overlay()->visible(true);
        _bOpensGame = true;
        loadTables();
    }
    stopWaiting();
    _bIsLoggedIn = _bWasLoggedIn = true;
    SavedLogin::noteWhetherHasPassword(*account);
    std::exchange(_funcOnLogin, {})(true, QString());
}

// Gives the settings that the player has not chosen yet the values that are usual in his country.
void GameController::seedSettings(const DataVect& records) const
{
    const auto* lang = records.getElement<Data_v_config_lang>();
    if (!lang)
        return;
    Settings* settings = Settings::getInstance();
    // The next start looks for the language on the phone, where it stands under this old name.
    settings->setIfNotSet(GUI_Enum_Cookie::CCODE, lang->lcode, Settings::OnDevice);
    settings->setIfNotSet(GUI_Enum_Settings::CURRENCY, indexOf(lang->currency, Constants::CURRENCY_ISO_4217));
    settings->setIfNotSet(GUI_Enum_Settings::DECIMAL_SEPARATOR,
                          indexOf(lang->decimal_point, Constants::DECIMAL_SEPARATOR));
    settings->setIfNotSet(GUI_Enum_Settings::DATE_FORMAT, Value(lang->date_format).toInt());
    settings->setIfNotSet(GUI_Enum_Settings::TIME_FORMAT,
                          Constants::getTimePatternIndex(Value(lang->time_format).toInt()));
    Conversion::initFormats(lang);
}

void GameController::onLoginFailed(const Ref<DataVect>& records)
{
    const auto* reason = records->getElement<Data_exception_showclient>();
    const bool bIsOutdated = records->getElement<Data_exception_clientmismatch>();
    refuseLogin(reason ? reason->code : bIsOutdated ? u"text_update_required_caps"_s : u"text_error_general"_s);
}

void GameController::refuseLogin(const QString& sCode)
{
    stopWaiting();
    _loading->hide();
    AMFPHPNetConnection::getInstance()->reset();
    RemoteServiceCache::getInstance()->deleteAll();
    std::exchange(_funcOnLogin, {})(false, sCode);
}

void GameController::loadTables() { ConstantTables::getInstance()->load({this, &GameController::onTablesLoaded}); }

// Comes here after a login, and when resetStorages() has read the tables anew.
void GameController::onTablesLoaded()
{
    if (bReadsStorages()) {
        // The old stores end only now that the new rows are here, since the player's screens have used them until now.
        releaseLater(this, resetSingles());
        for (const Callback<>& loaded : std::exchange(_waitingForStorages, {}))
            guard([&] { loaded(); });
    }
    stopWaiting();
    if (_bOpensGame)
        openGame();
}

void GameController::openGame()
{
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_CONSTANT_DATA_LOADED);
    // Reads the live ticker's icons ahead.
    SWFLibrary::getInstance()->LibraryInit();
    if (!loadGameLanguage({this, &GameController::enterGame}))
        enterGame();
}

void GameController::enterGame()
{
    // The player may have left while his language was loading.
    if (!std::exchange(_bOpensGame, false))
        return;
    destroyGameLayer();
    if (Config::SANDBOX_MODE()) {
        ViewScreenController::getInstance()->changeTo(classOf<GUIViewSandbox>());
        // The sandbox has no game, which would complete the steps of the loading screen.
        return _loading->complete();
    }
    _gameLayer = make<GameLayer>();
    _gameLayer->build();
    stopWaiting();
    NotificationSystem::getInstance()->initTick();
    _gameLayer->show();
    Settings::getInstance()->addEventListener(SettingsEvent::CHANGE_EVENT, {this, &GameController::onSettingsChange});
    KQShop::getInstance()->init();
    _background->setOverlay(true);
    // Nothing leads back to the login's screen.
    ViewManager::getInstance()->clear();
    if (_bOpensSsoView)
        goToSsoView();
    else
        goToHome();
    dispatchEvent(LoginEvent(LoginEvent::LOGGED_IN));
}

// Out of the game

void GameController::leaveGame()
{
    _bOpensGame = false;
    _loading->hide();
    destroyGameLayer();
}

void GameController::destroyGameLayer()
{
    _background->setOverlay(false);
    if (!_gameLayer)
        return;
    GUITextInputMobile::endTyping();
    std::exchange(_gameLayer, nullptr)->destroy();
    // Windows that were opened in the game end with it.
    destroyAll<GUIWindow>(spWindows());
}

void GameController::logout(bool bHard)
{
    if (!_bIsLoggedIn)
        return;
    PushNotificationController::getInstance()->deregisterDevice();
    // Orders that still wait are sent before the logout.
    OrderQueue::getInstance()->sendAll();
    GameGateway::logout(bHard)->execute();
    // SavedLogin must know whether the account has a password by now.
    if (DataStorage::dataAccount())
        SavedLogin::noteWhetherHasPassword(*DataStorage::dataAccount());
    // The connection sends its last calls now, before the token that they need is forgotten.
    AMFPHPNetConnection::getInstance()->reset();
    if (bHard)
        tokenDelete();
    else
        Config::TOKEN({});
    setLoggedOut();
    // The token must not let the player in again.
    constexpr bool CheckTokenLogin = true;
    goToStartView(!CheckTokenLogin);
    dispatchEvent(LoginEvent(LoginEvent::LOGGED_OUT));
}

void GameController::setLoggedOut()
{
    _bIsLoggedIn = false;
    _mainCall.drop();
    destroyGameLayer();
    // Closes questions and reports, which nobody can send any more. Messages stay, since the player may still read
    // them.
    _demands->withdraw();
    destroyAll<GUIPopUpDecision>(spPopup());
    destroyAll<GUIMultiInfringementPopUp>(spPopup());
    _loading->reset();
    ViewManager::getInstance()->destroy();
    // Also closes windows from before the game was built, such as the form for the club's name.
    destroyAll<GUIWindow>(spWindows());
    KQSound::getInstance()->stopAll();
    RemoteServiceCache::getInstance()->deleteAll();
    FilePreloader::getInstance()->resetFileLoader();
    GameTimer::getInstance()->destroy();
    FrameTimer::getInstance()->destroy();
    // The maintenance outlives the login, but has just lost its timer.
    _maintenance->keepAsking();

    InAppBillingManager::getInstance()->deinit();
    Settings::getInstance()->removeEventListener(SettingsEvent::CHANGE_EVENT,
                                                 {this, &GameController::onSettingsChange});
    // The answers that resetStorages() has held back must still reach their callers.
    for (const Callback<>& loaded : std::exchange(_waitingForStorages, {}))
        callLater(loaded);
    _bOpensGame = false;
    releaseLater(this, endLoginSingles());
    stopWaiting();
}

void GameController::resetStorages(const Callback<>& loaded)
{
    _waitingForStorages.push_back(loaded);
    // The player waits, since the game that he sees shows rows that are out of date.
    if (_gameLayer)
        startWaiting();
    loadTables();
}

void GameController::tokenCreate(const QString& token, bool bIsPermanent)
{
    Config::TOKEN(token);
    if (bIsPermanent)
        SavedLogin::keep(token);
}

void GameController::tokenDelete()
{
    Config::TOKEN({});
    SavedLogin::forget();
}

void GameController::handleAccountStatus(const QString& sStatus)
{
    // During a login the status is looked at when the login is done.
    if (!_mainCall.isRunning())
        KQAccountStatusHandler::getInstance()->handleState(sStatus);
}
