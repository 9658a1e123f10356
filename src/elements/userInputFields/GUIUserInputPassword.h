#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/userInputFields/GUIUserInputField.h"

class Data_v_check_password;
class GUI_KQ_Button;
class GUISecureLockField;

class StyleGUIUserInputPassword : public StyleGUIUserInputField {
public:
    StyleGUIUserInputPassword() { bIsPasswordField = true; }

    // The eye beside the input. "off": there is none. "button": a tap lets the player read his password, or hides it
    // again. "on": a picture that only shows whether the password can be read.
    QString sVisibilityMode = u"off"_s;

    // Whether the strength of the password is shown under the input, in the place of the state text.
    bool bShowSecurityLevel = false;
    // Whether this field itself asks the gateway how strong its password is. If so, it shows that too.
    bool bEnableSecurityLevel() const { return _bEnableSecurityLevel; }
    void bEnableSecurityLevel(bool bEnable);

private:
    bool _bEnableSecurityLevel = false;
};

// The field for a password. It can show how strong a new one is: the gateway is asked about each text that the player
// enters. ElementEvent::UPDATE_EVENT tells that its answer has come, and ElementEvent::ACTION_EVENT that the player has
// tapped the eye.
class GUIUserInputPassword : public GUIUserInputField {
public:
    // The milliseconds between two looks at what the player has entered.
    static constexpr quint32 SECURITY_CHECK_INTERVAL = 2000;

    using GUIUserInputField::GUIUserInputField;

    void enable() override;
    void disable() override;
    void showError(const QString& sErrorText = {}) override;

    // Shows the password as stars, or without bPasswordMode so that it can be read.
    void changePasswordMode(bool bPasswordMode);
    // Shows the strength by the gateway's measure: 0 is none, 3 and more is strong.
    void showPasswordQuality(quint32 quality);

    // Returns the gateway's last answer; nullptr before the first one.
    const Ref<Data_v_check_password>& dataCheck() const { return _dataCheck; }

    StyleGUIUserInputPassword* styleGUIUserInputPassword() const;

protected:
    void build() override;
    Ref<StyleGUIUserInputField> initStyle() const override;

private:
    void buildEyeButton();
    void buildEyeImage();
    void buildSecureLock();
    void placeEye(GUIElement* eye);
    void showEye();
    void showSecureLock();

    void onEyeClick();
    void checkSecurity();
    void onSecurityChecked(const Ref<DataVect>& records);

    Ref<GUI_KQ_Button> _btnEye;
    Ref<GUIImage> _imgEye;
    Ref<GUISecureLockField> _secureLock;
    PendingRead _securityCall;
    QString _sLastChecked;
    bool _bIsMasked = true;
    Ref<Data_v_check_password> _dataCheck;
};
