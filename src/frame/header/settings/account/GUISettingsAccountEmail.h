#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/header/settings/GUISettingsBaseContentContainer.h"

class GUIInputField;
class GUITooltip;
class GUIUserInputField;

// The page on which the player names another e-mail address. Until he has confirmed it, he can have the mail for that
// sent again.
class GUISettingsAccountEmail : public GUISettingsBaseContentContainer {
public:
    using GUISettingsBaseContentContainer::GUISettingsBaseContentContainer;

protected:
    void init() override;
    void initContent() override;

private:
    // Whether the field holds the address that waits for its confirmation.
    bool bIsPending() const;
    // Shows what a tap on the button does: save the new address, or have the mail sent again.
    void showState();
    // Called when the account has changed: the player may confirm his address while he looks on.
    void onAccount();
    void setTexts(const QString& sButton, const QString& sDescription);

    void onClick();
    void resend();
    void onSaved();
    void onFailed(const Ref<DataVect>& records);

    Ref<GUIInputField> _inputCurrent;
    Ref<GUIUserInputField> _inputNew;
    // The account's unconfirmed address, as this page last saw it. onAccount() compares it with the present one.
    QString _sPending;
    Ref<GUI_KQ_Button> _btnAction;
    Ref<GUIText> _txtDescription;
    Ref<GUITooltip> _tooltip;
    PendingWrite _changeCall;
    PendingWrite _resendCall;
};
