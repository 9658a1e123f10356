#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class DataVect;
class GUIFirstLogin;
class GUIWindow;
class GUIWindowLogin;
class TempAccount;
class TextLinkEvent;

// The start screen. If the login that this phone has saved is the only way into its club, or has failed as the game
// began, or if nobody has played here yet, the player first has the choice of GUIFirstLogin. Else he finds the login
// window. The server may want that a new player gets a club at once, without any choice.
class GUIScreenLogin : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void onDestroy() override;

private:
    // Builds the choice or the login window.
    void buildStart();
    void buildChoice();
    void buildLoginWindow();
    void returnToChoice();
    // Opens a window, and hides the login window or the choice until it closes.
    void openWindow(const Ref<GUIWindow>& window);
    void showStart(bool bShow);
    void onWindowClosed();
    void onLink(const TextLinkEvent& event);
    // Starts a new club. If the player would lose his present one by that, it asks him first.
    void onNewClub();
    // Starts a new club, or tells that nobody can start one at the moment.
    void startNewClub();

    void registerAccount();
    void onRegistered();
    void onRegistrationFailed(const Ref<DataVect>& records);

    Ref<GUIFirstLogin> _choice;
    Ref<GUIWindowLogin> _windowLogin;
    // The window that is open in place of the choice or the login window.
    Ref<GUIWindow> _window;
    Ref<TempAccount> _newAccount;
};
