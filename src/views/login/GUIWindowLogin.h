#pragma once

#include "look/panels/GUI_KQ_Window.h"

class ElementMouseEvent;
class FormError;
class GUIInfoContainer;
class GUIPushButton;
class GUITextHtml;
class GUIUserInputField;
class GUIUserInputPassword;
class GUI_KQ_Button;
class TextLinkEvent;

// The window in which the player logs in with his name and password. The client remembers them if he wants. Two links
// lead to a new club and to a new password: the window sends their TextLinkEvent::CLICK_EVENT, and its owner opens what
// the player has tapped.
class GUIWindowLogin : public GUI_KQ_Window {
public:
    // Makes the window. With bCanReturn the player can close it.
    explicit GUIWindowLogin(bool bCanReturn) : _bCanReturn(bCanReturn) {}

protected:
    void constructed() override;
    void build() override;

private:
    void buildForm();
    void buildField(GUIUserInputField* field, const QString& sIcon, const QString& sLabel, double y);
    Ref<GUIPushButton> buildSwitch(const GUIUserInputField* field, bool bIsOn);
    Ref<GUITextHtml> buildLink(const QString& sLabel, const QString& sId, double x, const QString& sAlign);
    void enableForm(bool bEnable);

    void onInput();
    void onNameEntered();
    void onPasswordEntered();
    // Keeps what stands in the field, or forgets it, as the switch below the field says.
    void rememberName();
    void rememberPassword();
    void onLink(const TextLinkEvent& event);

    // Checks the form. If the phone has a saved login that would get lost, it asks the player before it sends the new
    // one.
    void login();
    void sendLogin();
    void onLogin(bool bSuccessful, const QString& sErrorCode);
    // Returns the digest of the password.
    QString getEncryptedPassword() const;

    // Tells a player whose account belongs to the sister game where to find that game.
    void showValdrinLoginInfo();
    void onValdrinLink();
    void onReturnToLogin();

    const bool _bCanReturn;
    Ref<GUIInfoContainer> _contForm;
    Ref<GUIUserInputField> _inputName;
    Ref<GUIUserInputPassword> _inputPassword;
    Ref<GUIPushButton> _switchName;
    Ref<GUIPushButton> _switchPassword;
    Ref<FormError> _txtError;
    Ref<GUI_KQ_Button> _btnLogin;
    Ref<GUITextHtml> _linkRegister;
    Ref<GUITextHtml> _linkPassword;
    Ref<GUIInfoContainer> _contValdrin;
};
