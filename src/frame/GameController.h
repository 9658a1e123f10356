#pragma once

#include "core/events/LoginEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/PendingRead.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/Controller.h"
#include "runtime/base/Single.h"

class BackKey;
class ComponentMessenger;
class Departure;
class GameBackground;
class GameLayer;
class LoadingScreen;
class MaintenanceMode;
class ServerDemands;
class SettingsEvent;

// Leads through the life of the client: it starts, the player logs in, the game is built around him, he logs out. The
// server's orders and the player's settings change it on the way. Tells how far the player is by a LoginEvent.
//
// GameControllerSession.cpp has the way into the game and out of it, GameController.cpp all the rest.
class GameController : public EventDispatcher,
                       public Controller,
                       public GatewayOwner,
                       public TimeOffset,
                       public ViewOwner {
public:
    // Tells whether the player is in and, if not, the language key of the reason; empty if the server did not give one.
    using LoginCallback = Callback<bool, const QString&>;

    static GameController* getInstance() { return single<GameController>(); }

    // Starts the client with the loading screen.
    void start();
    // Loads the language and the asset catalogue, as soon as the server has told where they are.
    void proceedAfterInit();

    // Shows the screen for players who are not logged in, unless the site's login (sso) or a saved one opens the game
    // at once. Without bCheckTokenLogin the saved one is not tried.
    void goToStartView(bool bCheckTokenLogin = true);

    // Logs the player in. sPassword is the digest that the login window has made of his password.
    void login(const QString& sUser, const QString& sPassword, const LoginCallback& funcOnLogin);
    void loginByToken(const QString& sToken, const LoginCallback& funcOnLogin);
    void loginBySso(const LoginCallback& funcOnLogin);
    // Logs in with the login that the phone has saved, see SavedLogin.
    void loginBySaved();
    // Logs in with the name or the token that the connection has. The player may be logged in already.
    void initLogin(const LoginCallback& funcOnLogin);
    // Enters the game anew, for a player whose club is another one by now.
    void enterAgain();
    // Logs the player out, and shows the start view. A hard logout also forgets the saved login.
    void logout(bool bHard = false) override;

    bool bIsLoggedIn() const { return _bIsLoggedIn; }
    // Whether somebody has been logged in since the client started.
    bool bWasLoggedIn() const { return _bWasLoggedIn; }
    // Whether everything is loaded: false while a loading screen is shown, and without a login.
    bool bPreloadingCompleted() const;

    // Returns the layer with header, menu, card deck and all that stays around the views; nullptr without a login.
    GameLayer* gameLayer() const { return _gameLayer; }
    // Takes the game away, or the screen on which it still loads. The player stays logged in, and the caller leads him
    // to a start screen.
    void leaveGame();
    // Returns the bus on which the parts of the game layer talk to each other.
    ComponentMessenger* hudMessenger() const;
    // Returns the bus of the current screen, or nullptr.
    ComponentMessenger* componentMessenger() const;

    // Loads the texts anew, after the player has chosen another language.
    void reloadLangFile();

    // Called when the player comes back to the client from another one.
    void onMobileActivated();

    // What the gateway client asks and orders: see GatewayOwner and TimeOffset.
    QString viewIdentifier() const override;
    QString screenIdentifier() const override;
    qint64 ownClubId() const override;
    double timeOffset() const override;
    bool bIsPlaying() const override { return _bIsLoggedIn && bPreloadingCompleted() && !bReadsStorages(); }
    bool isDeveloperWorld() const override;
    void tokenCreate(const QString& token, bool bIsPermanent) override;
    void tokenDelete() override;
    void handleAccountStatus(const QString& sStatus) override;
    bool bInMaintenance() const override;
    void goToMaintenance(AMFPHPRequest* rpcContinue) override;
    void resetStorages(const Callback<>& loaded) override;
    void resetGUI() override;
    void rebuild(const QString& sScope = u"all"_s) override;
    void forceTermsAndConditionsUpdate() override;
    void forceClientReload() override;

    // What the views ask: see ViewOwner.
    bool bUserMenu() const override;
    void goToHome() override;
    QString sOwnClub() const override;
    Value checkScreenParams(const QString& sView, const QString& sScreen) override;

protected:
    void constructed() override;

private:
    friend struct Maker;
    GameController();

    // Called when a loading screen is done: at the start, and again once the game is built around the player.
    void onLoaded();
    // Loads the files without which the client can't start. One of the two functions below follows.
    void preloadFiles();
    void onFilesLoaded();
    void onFilesMissing();

    // Whether the stores have the rows without which no game can be built around the player.
    static bool hasRowsOfPlayer();

    // The functions from here on are the steps of the way into the game.
    void onTokenLogin(bool bSuccessful, const QString& sErrorCode);
    void showLoginView();
    void onLogin(const Ref<DataVect>& records);
    void onLoginFailed(const Ref<DataVect>& records);
    void refuseLogin(const QString& sCode);
    void seedSettings(const DataVect& records) const;
    void loadTables();
    void onTablesLoaded();
    void openGame();
    void enterGame();
    void destroyGameLayer();
    void goToSsoView();

    // Leaves the game after the player has logged out.
    void setLoggedOut();
    bool bReadsStorages() const { return !_waitingForStorages.empty(); }

    void onMaintenanceEnded();
    void onSettingsChange(const SettingsEvent& event);

    Ref<GameBackground> _background;
    Ref<LoadingScreen> _loading;
    Ref<GameLayer> _gameLayer;
    Ref<MaintenanceMode> _maintenance;
    Ref<BackKey> _backKey;
    Ref<Departure> _departure;
    Ref<ServerDemands> _demands;

    // The call that logs the player in.
    PendingRead _mainCall;
    LoginCallback _funcOnLogin;
    // Called when resetStorages() has read the stores anew, or at the logout.
    std::vector<Callback<>> _waitingForStorages;
    // Whether the game opens when the constant tables and the player's language are there.
    bool _bOpensGame = false;
    // Whether the site's login may lead to a view that the server names. Otherwise the game opens at home.
    bool _bOpensSsoView = false;
    bool _bIsLoggedIn = false;
    bool _bWasLoggedIn = false;
};
