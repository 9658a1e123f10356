#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/userInputFields/GUIUserInputField.h"

class Data_v_check_password;
class GUI_KQ_Button;
class GUISecureLockField;

class StyleGUIUserInputPassword : public StyleGUIUserInputField {
public:
    StyleGUIUserInputPassword() { bIsPasswordField = true; }

    // The eye beside the input: "off" for none, "button" for one that lets the player read his password, "on" for one
    // that only shows whether he can.
    QString sVisibilityMode = u"off"_s;

    // Whether the strength of the password is shown under the input, in the place of the state text.
    bool bShowSecurityLevel = false;
    // Whether the gateway is asked how strong the password is.
    bool bEnableSecurityLevel() const { return _bEnableSecurityLevel; }
    void bEnableSecurityLevel(bool bEnable);

private:
    bool _bEnableSecurityLevel = false;
};

// The field for a password. It can show how strong a new one is: while the player thinks about it, the gateway is asked
// for every text that he has entered. ElementEvent::UPDATE_EVENT tells that an answer has come, and ACTION_EVENT that
// he has touched the eye.
class GUIUserInputPassword : public GUIUserInputField {
public:
    // The milliseconds between two looks at what the player has entered.
    static constexpr quint32 SECURITY_CHECK_INTERVAL = 2000;

    using GUIUserInputField::GUIUserInputField;

    void enable() override;
    void disable() override;
    void showError(const QString& sErrorText = {}) override;

    // Shows the password as stars, or so that it can be read.
    void changePasswordMode(bool bPasswordMode);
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
    bool _bPasswordMode = true;
    Ref<Data_v_check_password> _dataCheck;
};
