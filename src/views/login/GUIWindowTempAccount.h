#pragma once

#include "look/panels/GUI_KQ_Window.h"

class DataVect;
class FormError;
class GUIUserInputField;
class GUI_KQ_Button;
class TempAccount;

// The window in which a new player chooses his manager's name, and starts a club without a password. Nothing leads here
// at present: the login screen lets the gateway choose the name.
class GUIWindowTempAccount : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void build() override;

private:
    void onInput();
    void onEnter();
    void registerAccount();
    void onRegistered();
    void onRegistrationFailed(const Ref<DataVect>& records);
    // Says what is wrong with the name. The player can send the form again when he has changed it.
    void rejectName(const QString& sLocaId);

    Ref<GUIUserInputField> _inputName;
    Ref<GUI_KQ_Button> _btnSend;
    Ref<FormError> _txtError;
    Ref<TempAccount> _newAccount;
};
