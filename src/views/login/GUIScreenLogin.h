#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class DataVect;
class GUIFirstLogin;
class GUIWindow;
class GUIWindowLogin;
class TempAccount;
class TextLinkEvent;

// The start screen. A player with a club that this phone opens is first offered to go there. One who has played on this
// phone finds the login window; others choose between it and a club of their own, unless the server starts one for them
// at once.
class GUIScreenLogin : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildChoice();
    void buildFirstLogin();
    void buildLoginWindow();
    void returnToChoice();
    // Opens a window in place of the login window or the choice, which come back when it closes.
    void openWindow(const Ref<GUIWindow>& window);
    void showStart(bool bShow);
    void onWindowClosed();
    void onLink(const TextLinkEvent& event);
    void onNewClub();
    void startNewClub();

    void registerAccount();
    void onRegistered();
    void onRegistrationFailed(const Ref<DataVect>& records);

    Ref<GUIFirstLogin> _firstLogin;
    Ref<GUIWindowLogin> _windowLogin;
    Ref<GUIWindow> _window;
    Ref<TempAccount> _newAccount;
};
