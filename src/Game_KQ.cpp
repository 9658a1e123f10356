#include "Game_KQ.h"

#include "core/config/BuildSettings.h"
#include "core/config/Config.h"
#include "core/datas/DataFrame.h"
#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/FrontendLog.h"
#include "core/style/Style.h"
#include "frame/GameController.h"
#include "frame/header/settings/game/GUISettingsGameGraphics.h"
#include "game/calls/RequestHandler.h"
#include "game/gateway/GameGateway.h"
#include "game/loading/ImagePreloader.h"
#include "game/loading/PreloadObserver.h"
#include "game/loading/TextAssets.h"
#include "game/match/MatchObserverHandler.h"
#include "game/news/NotificationSystem.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GameLook.h"
#include "look/popups/GameErrorPopups.h"
#include "runtime/net/ServerLog.h"
#include "runtime/storage/SecretStore.h"
#include "runtime/window/Application.h"
#include "views/Views.h"

// Returns the host that tells where the gateway is.
static QString firstHost()
{
    const QString host = Application::getInstance()->parameter(u"gw_host"_s);
    return host.isEmpty() ? BuildSettings::current().gameHost : host;
}

void Game_KQ::constructed()
{
    initGameLook();
    Game::constructed();
    // Opens the store for secrets now: its first call waits for the system, and nobody sees anything yet.
    SecretStore::current();
    const Application* application = Application::getInstance();
    if (const QString settings = application->parameter(u"settings"_s); !settings.isEmpty())
        BuildSettings::use(BuildSettings::read(settings));
    const QString sClientHash = application->parameter(u"h"_s);
    Config::init(firstHost(), sClientHash);

    UtilsViewScreen::setViews(allViews());
    _errorPopups = make<GameErrorPopups>();
    // Makes the objects that ask the player about lost calls and take the news, before the first call leaves.
    RequestHandler::getInstance();
    NotificationSystem::getInstance();
    // Makes the observer of matches before any screen, for it must know of every match first.
    MatchObserverHandler::getInstance();
    GameController::getInstance()->start();
    GUISettingsGameGraphics::setStageQuality();
    getServerInfo();
}

void Game_KQ::onActivate()
{
    Game::onActivate();
    GameController::getInstance()->onMobileActivated();
}

static void connectTo(const QString& sHost)
{
    Config::GAME_HOST(sHost);
    AMFPHPNetConnection::getInstance()->resetNetConnection();
}

void Game_KQ::getServerInfo()
{
    // Begins at the first host also when the player tries again: the address that it told may have been wrong.
    connectTo(firstHost());
    _call.start(GameGateway::address(), {this, &Game_KQ::onGateway}, toldBy(this, &Game_KQ::onFailure));
}

void Game_KQ::onGateway(const Ref<DataVect>& records)
{
    const Ref<Data_v_config_gateway> gateway = records->getElement<Data_v_config_gateway>();
    if (!gateway || gateway->game_url.isEmpty()) {
        ServerLog::tell(u"getInfo gateway: no v_config_gateway with a \"game_url\" has come"_s);
        return askToTryAgain();
    }
    DataStorageStart::getInstance()->setConfigGateway(gateway);
    connectTo(gateway->game_url);
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_GATEWAY);
    const Ref<RPCRequest> info = GameGateway::info();
    // If nobody answers there, the call must not be sent to the same address again and again.
    as<AMFPHPRequest>(info)->whenLost(AMFPHPRequest::WhenLost::LeaveToCaller);
    _call.start(info, {this, &Game_KQ::onConfigInfo}, toldBy(this, &Game_KQ::onFailure));
}

void Game_KQ::onConfigInfo(const Ref<DataVect>& records)
{
    const Ref<Data_v_config_info> info = records->getElement<Data_v_config_info>();
    if (!info || info->media_host.isEmpty()) {
        ServerLog::tell(u"getInfo configInfo: no v_config_info with a \"media_host\" has come"_s);
        return askToTryAgain();
    }
    DataStorageStart::getInstance()->setConfigInfo(info);
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_SERVER_CONFIG);
    const QString sUser = Application::environment(u"KQ_USER"_s);
    const QString sSandbox = Application::getInstance()->parameter(u"sandbox"_s);
    Config::initParams({.MEDIA_HOST = info->media_host,
                        .ASSETS_XML_HASH = info->asset_hash,
                        .LCODE = info->lcode,
                        .LCODE_HASH = info->lcode_hash,
                        .DISPLAY_ERRORS = info->display_errors,
                        .AUTO_LOGIN = !sUser.isEmpty(),
                        .DEFAULT_USER = sUser,
                        .DEFAULT_PASSWORD = Application::environment(u"KQ_PASSWORD"_s),
                        .SANDBOX_MODE = !sSandbox.isEmpty(),
                        .PERFORM_LOGIN_IN_SANDBOX = sSandbox == u"login"});
    Style::TEXT_DIRECTION(info->lang_direction);
    GUISettingsGameGraphics::setStageQuality();
    GameController::getInstance()->proceedAfterInit();
    UncaughtErrorHandler::init();
    ImagePreloader::getInstance()->startPreloader();
}

void Game_KQ::onFailure(const Ref<DataVect>& records)
{
    // A refusal of the gateway has a reason. If there is none, the gateway was not reached: something else may have
    // answered, such as the login page of a public network.
    if (records->length() == 0) {
        _errorPopups->showNoInternet({this, &Game_KQ::getServerInfo});
        return;
    }
    // If the client is too old, the player has read already that he needs an update.
    const bool needsUpdate = bool(records->getElement<Data_exception_clientmismatch>());
    if (!needsUpdate)
        askToTryAgain();
}

// Asks the player to try again, in one of the few texts that the client brings along.
void Game_KQ::askToTryAgain()
{
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelText = TextAssets::getLang(u"label_again_caps"_s);
    style->styleGUIWindow->bDrawCloseButton = false;
    PopupManager::showMessagePopup(TextAssets::getLang(u"text_no_server"_s), TextAssets::getLang(u"label_error_caps"_s),
                                   GUI_Enum_Alignment::CENTER, style)
        ->addEventListener(DecisionEvent::EVENT, {this, &Game_KQ::getServerInfo});
}
