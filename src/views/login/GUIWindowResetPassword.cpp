/*
 * Lets a player reset his password with his name and the code from a captcha picture. build()
 * makes a hidden confirmation and the form in the same place, then requests the picture. send()
 * locks the fields and starts the request; onReset() swaps the form for the confirmation, while
 * onResetFailed() unlocks the fields and shows what went wrong. The send button follows
 * updateSendButton(), except that after a rejected field it stays off until the player changes
 * something.
 */
#include "views/login/GUIWindowResetPassword.h"

#include "core/datas/DataFrame.h"
#include "core/events/ElementEvent.h"
#include "core/events/ElementKeyEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/gateway/RegistrationGateway.h"
#include "game/records/DataClub.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/login/FormError.h"

namespace {

constexpr double Margin = 24, Gap = 12;
constexpr double InputWidth = 202, FieldHeight = 44;
// The height of a field's label, which stands above its icon.
constexpr double LabelHeight = FieldHeight - GUIUserInputField::IMAGE_SIZE;

} // namespace

void GUIWindowResetPassword::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(440, 411);
}

void GUIWindowResetPassword::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowResetPassword::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_reset_password_caps"_s);
    buildConfirmation();
    buildForm();
    // Comes after buildForm(), since onCaptcha() loads the picture into _imgCaptcha.
    requestCaptcha();
    _fldManagerName->setFocus();
}

// Gives both panels the same size and place, so that hiding one and showing the other looks like a
// change of content.
Ref<GUIInfoContainer> GUIWindowResetPassword::buildPanel()
{
    constexpr double Width = 373, Height = 328;
    const auto panel = make<GUIInfoContainer>(getContainer());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move((getContainerWidth() - Width) / 2, (getContainerHeight() - Height) / 2, Rounded);
    panel->setSize(Width, Height);
    return panel;
}

void GUIWindowResetPassword::buildConfirmation()
{
    _contConfirmation = buildPanel();
    _contConfirmation->hide();
    const double nWidth = _contConfirmation->getContainerWidth();

    const auto btnBackToLogin = makeButton(_contConfirmation->getContainer(), {}, u"label_login_caps"_s,
                                           {this, &GUIWindowResetPassword::close});

    const auto txtConfirmation = makeText(_contConfirmation->getContainer(), {.w = nWidth - 2 * Margin},
                                          greyText().wrapped().center(), u"text_reset_done"_s);

    // Text, gap and button are centred as one block, so both must exist before either can be
    // placed. With a text of 60 and a button of 36 the block is 60 + 24 + 36 = 120 high; in a
    // container of 300 it starts at y = 90.
    const double nContentHeight = txtConfirmation->textHeight() + Margin + btnBackToLogin->height();
    const double y = (_contConfirmation->getContainerHeight() - nContentHeight) / 2;
    txtConfirmation->move(Margin, y, Rounded);
    btnBackToLogin->move((nWidth - btnBackToLogin->width()) / 2, y + txtConfirmation->textHeight() + Margin, Rounded);
}

void GUIWindowResetPassword::buildForm()
{
    constexpr double CaptchaWidth = 158, CaptchaHeight = 75;
    _contForm = buildPanel();
    KQSprite* container = _contForm->getContainer();
    const double nWidth = _contForm->getContainerWidth();

    // A field's y is that of its icon. The label stands above it, so its height is added to keep
    // it inside the margin.
    _fldManagerName = buildField(u"label_username"_s, Margin + LabelHeight);
    _fldManagerName->addEventListener(ElementKeyEvent::ON_ENTER, {this, &GUIWindowResetPassword::onNameEntered});

    _imgCaptcha = make<GUIImage>(container);
    _imgCaptcha->styleGUIImage()->bImageCentered = true;
    _imgCaptcha->setSize(CaptchaWidth, CaptchaHeight);
    // Centres the picture below the input, which begins right of the icon: (202 - 158) / 2 = 22 in
    // from there.
    _imgCaptcha->move(_fldManagerName->x() + GUIUserInputField::iconWidth() + (InputWidth - CaptchaWidth) / 2,
                      _fldManagerName->y() + GUIUserInputField::IMAGE_SIZE + Gap);

    _fldCode = buildField(u"label_captcha"_s, _imgCaptcha->y() + CaptchaHeight + Gap + LabelHeight);
    _fldCode->addEventListener(ElementKeyEvent::ON_ENTER, {this, &GUIWindowResetPassword::onCodeEntered});

    _btnSend = makeButton(container, {}, u"label_reset_caps"_s, {this, &GUIWindowResetPassword::send});
    _btnSend->move((nWidth - _btnSend->width()) / 2, _contForm->getContainerHeight() - _btnSend->height() - Margin,
                   Rounded);
    // Both fields are still empty, so the button stays off until onChange() finds them filled.
    _btnSend->disable();

    const double nErrorY = _fldCode->y() + GUIUserInputField::IMAGE_SIZE;
    _txtError = make<FormError>(container);
    _txtError->move(Margin, nErrorY);
    _txtError->setSize(nWidth - 2 * Margin, _btnSend->y() - nErrorY);
}

// Puts the field into _contForm, which must be set before the first call.
Ref<GUIUserInputField> GUIWindowResetPassword::buildField(const QString& sLocaId, double y)
{
    const double nFieldWidth = GUIUserInputField::iconWidth() + InputWidth;
    const auto field = make<GUIUserInputField>(_contForm->getContainer());
    field->styleGUIUserInputField()->bShowIcon = true;
    field->styleGUIUserInputField()->bShowErrorHighlighting = true;
    field->move((_contForm->getContainerWidth() - nFieldWidth) / 2, y, Rounded);
    field->setSize(nFieldWidth, FieldHeight);
    field->initData({.sIcon = u"icons/top_manager.swf"_s, .sLabel = GLocale::getLang(sLocaId)});
    field->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowResetPassword::onChange});
    return field;
}

void GUIWindowResetPassword::requestCaptcha()
{
    _rpcRequestCaptcha.start(RegistrationGateway::captcha(), {this, &GUIWindowResetPassword::onCaptcha}, {},
                             u"loadCaptcha"_s);
}

void GUIWindowResetPassword::onCaptcha(const Ref<DataVect>& records)
{
    // If the answer holds no captcha record, the picture stays as it is.
    if (const auto* captcha = records->getElement<Data_v_captcha>())
        _imgCaptcha->loadImage(captcha->url);
}

void GUIWindowResetPassword::onChange()
{
    _txtError->clearError();
    updateSendButton();
}

// The button is on only while no request runs and both fields are filled. As it doesn't follow the
// request by itself, this must be called again whenever one starts or fails.
void GUIWindowResetPassword::updateSendButton()
{
    enableIf(_btnSend, !_rpcResetPassword.isRunning() && !_fldManagerName->getInput().isEmpty() &&
                           !_fldCode->getInput().isEmpty());
}

void GUIWindowResetPassword::enableFields(bool bEnable)
{
    _fldManagerName->setAvailability(bEnable);
    _fldCode->setAvailability(bEnable);
}

void GUIWindowResetPassword::onNameEntered() { _fldCode->setFocus(); }

// Goes by the button's state, so Enter can send neither an empty field nor a second request while
// one runs.
void GUIWindowResetPassword::onCodeEntered()
{
    if (_btnSend->bEnabled())
        send();
}

void GUIWindowResetPassword::send()
{
    _txtError->clearError();
    enableFields(false);
    _rpcResetPassword.start(RegistrationGateway::resetPassword(_fldManagerName->getInput(), _fldCode->getInput()),
                            {this, &GUIWindowResetPassword::onReset},
                            toldBy(this, &GUIWindowResetPassword::onResetFailed), u"resetPassword"_s);
    // Must follow start(): updateSendButton() asks whether the request is running, and would leave
    // the button on if it were called earlier.
    updateSendButton();
}

// The fields stay locked, as the form doesn't come back. The button of the confirmation closes the
// window.
void GUIWindowResetPassword::onReset()
{
    _contForm->hide();
    _contConfirmation->show();
}

void GUIWindowResetPassword::onResetFailed(const Ref<DataVect>& records)
{
    enableFields(true);
    updateSendButton();
    // The server tells at which of its steps it has stopped, and so which field is wrong. After that the player tries
    // again with the same picture.
    const auto* exception = records->getElement<Data_exception_showclient>();
    // Without an exception record the action stays null. It then matches neither step, and the
    // reason is shown without marking a field.
    const QString sAction = exception ? exception->err_failed_action : QString(),
                  sReason = FormError::keyOfReason(records);
    if (sAction == u"getAccount")
        rejectField(sReason, _fldManagerName);
    else if (sAction == u"evaluateCode")
        rejectField(sReason, _fldCode);
    else
        // No field is wrong, so the player can send the form again as it is.
        _txtError->showError(sReason, {});
}

// Turns the button off again, although updateSendButton() may just have turned it on, because the
// same input would only be rejected once more. A change in either field brings it back through
// onChange().
void GUIWindowResetPassword::rejectField(const QString& sLocaId, const Ref<GUIUserInputField>& field)
{
    _txtError->showError(sLocaId, {field});
    _btnSend->disable();
}
