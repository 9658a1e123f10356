#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class FormError;
class GUIImage;
class GUIInfoContainer;
class GUIUserInputField;
class GUI_KQ_Button;

// The window for players who have forgotten their password. They enter their name and the code that a picture shows.
// Then the server writes to them.
class GUIWindowResetPassword : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    Ref<GUIInfoContainer> buildPanel();
    void buildConfirmation();
    void buildForm();
    Ref<GUIUserInputField> buildField(const QString& sLocaId, double y);

    void requestCaptcha();
    void onCaptcha(const Ref<DataVect>& records);

    void onChange();
    // The fields are disabled while the gateway judges them: a refusal is about what they hold.
    void enableFields(bool bEnable);
    void onNameEntered();
    void onCodeEntered();
    void updateSendButton();
    void send();
    void onReset();
    void onResetFailed(const Ref<DataVect>& records);
    // Says what is wrong with a field. The player can send the form again when he has changed it.
    void rejectField(const QString& sLocaId, const Ref<GUIUserInputField>& field);

    Ref<GUIInfoContainer> _contForm;
    Ref<GUIInfoContainer> _contConfirmation;
    Ref<GUIUserInputField> _fldManagerName;
    Ref<GUIUserInputField> _fldCode;
    Ref<GUIImage> _imgCaptcha;
    Ref<GUI_KQ_Button> _btnSend;
    Ref<FormError> _txtError;
    PendingRead _rpcRequestCaptcha;
    PendingWrite _rpcResetPassword;
};
