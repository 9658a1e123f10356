#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class FormError;
class GUIImage;
class GUIInfoContainer;
class GUIUserInputField;
class GUI_KQ_Button;

// Helps players who have forgotten their password. They name their account and copy a code from a picture; the server
// then writes to them.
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
    void onNameEntered();
    void onCodeEntered();
    void send();
    void onReset();
    void onResetFailed(const Ref<DataVect>& records);
    void showError(const QString& sLocaId, const Ref<GUIUserInputField>& field);

    Ref<GUIInfoContainer> _contReset;
    Ref<GUIInfoContainer> _contConfirmation;
    Ref<GUIUserInputField> _ffManagerName;
    Ref<GUIUserInputField> _ffCode;
    Ref<GUIImage> _imgCaptcha;
    Ref<GUI_KQ_Button> _btnSend;
    Ref<FormError> _txtError;
    PendingRead _rpcRequestCaptcha;
    PendingWrite _rpcResetPassword;
};
