#include "frame/header/settings/account/GUISettingsAccountEmail.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/gateway/AccountGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

void GUISettingsAccountEmail::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerWidth = 290;
    _nContainerHeight = 225;
}

void GUISettingsAccountEmail::initContent()
{
    constexpr double Top = 20, NewY = 58, ButtonY = 116, TextY = 156, ButtonWidth = 160, RightOfFields = 68;
    const double nFieldWidth = _width - MARGIN - RightOfFields, nHeight = Style::BUTTON_HEIGHT();
    const Data_account& account = *DataStorage::dataAccount();
    _inputCurrent = make<GUIInputField>(getContainer());
    _inputCurrent->styleGUIInputField()->styleGUITextInput->styleGUIText->nColor = UtilsColor::COLOR_GRAY_MIDDLE;
    _inputCurrent->setSize(nFieldWidth, nHeight);
    _inputCurrent->move(MARGIN, Top);
    _inputCurrent->setText(account.email_curr);
    _inputCurrent->disable();

    _inputNew = make<GUIUserInputField>(getContainer());
    StyleGUIUserInputField& style = *_inputNew->styleGUIUserInputField();
    style.bShowCheckIcons = style.bShowErrorHighlighting = style.bShowStateText = true;
    style.bClearStateOnChange = style.bClearStateOnFocus = true;
    style.nInputHeight = nHeight;
    // The input fills the whole height, since its hint takes the place of a label.
    style.styleStyleGUIFormField->nRatioHeight = 1;
    _inputNew->setSize(nFieldWidth + GUIUserInputField::checkIconWidth(), nHeight);
    _inputNew->move(MARGIN, NewY);
    const QString sHint = GLocale::getLang(u"label_new_email"_s);
    _inputNew->initData({.sHint = sHint, .sTitle = sHint});
    _inputNew->setKeyboard(u"email"_s);
    _inputNew->setInput(_sPending = account.email_tmp);
    _inputNew->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISettingsAccountEmail::showState});

    _btnAction = makeButton(getContainer(), {(_width - ButtonWidth) / 2, ButtonY, ButtonWidth, nHeight}, {},
                            {this, &GUISettingsAccountEmail::onClick});
    _txtDescription =
        makeText(getContainer(), {MARGIN, TextY, _width - 2 * MARGIN}, greyText().wrapped().lineSpacing(4));
    _txtDescription->setAlign(GUI_Enum_Alignment::CENTER);
    showState();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventAccount::TYPE,
                                                        {this, &GUISettingsAccountEmail::onAccount});
}

void GUISettingsAccountEmail::onAccount()
{
    const Data_account& account = *DataStorage::dataAccount();
    _inputCurrent->setText(account.email_curr);
    const QString sBefore = std::exchange(_sPending, account.email_tmp);
    if (sBefore == _sPending)
        return;
    // The field follows the account only if the player has typed nothing else there.
    if (_inputNew->getInput() == sBefore)
        _inputNew->setInput(_sPending);
    showState();
}

bool GUISettingsAccountEmail::bIsPending() const
{
    const QString sPending = DataStorage::dataAccount()->email_tmp;
    return !sPending.isEmpty() && sPending == _inputNew->getInput();
}

void GUISettingsAccountEmail::showState()
{
    if (!bIsPending())
        return setTexts(u"label_change_caps"_s, u"text_mail_activation"_s);
    setTexts(u"label_tryagain_caps"_s, u"text_mail_activation2"_s);
    _inputNew->clearState();
    // Reminds the player that he has not confirmed the address yet.
    playErrorSound();
}

void GUISettingsAccountEmail::setTexts(const QString& sButton, const QString& sDescription)
{
    _btnAction->setLocaLabel(sButton);
    _txtDescription->setLocaText(sDescription);
}

void GUISettingsAccountEmail::onClick()
{
    if (bIsPending())
        return resend();
    const QString sEmail = _inputNew->getInput();
    if (!UtilsAccount::checkNewEMail(sEmail, {_inputNew.get(), &GUIUserInputField::showError},
                                     !UtilsAccount::CheckSpecialCharacters))
        return;
    _btnAction->disableLoading();
    // A refusal is about the address that the field holds.
    _inputNew->disable();
    _changeCall.start(AccountGateway::setEmail(sEmail), {this, &GUISettingsAccountEmail::onSaved},
                      toldBy(this, &GUISettingsAccountEmail::onFailed), u"changeEmail"_s);
}

// Lets the mail be sent again. Nothing is shown afterwards, since the mail itself is the answer.
void GUISettingsAccountEmail::resend()
{
    _btnAction->disableLoading();
    _resendCall.start(AccountGateway::sendActivationAgain(), {_btnAction.get(), &GUI_KQ_Button::enable},
                      toldBy(this, &GUISettingsAccountEmail::onFailed), u"requestNewActivationEmail"_s);
}

void GUISettingsAccountEmail::onSaved()
{
    constexpr double Width = 200;
    constexpr int ShownFor = 5000;
    if (!_tooltip) {
        _tooltip = make<GUITooltip>(_btnAction, GUI_Enum_Alignment::TOP, BuildLater);
        _tooltip->styleGUIContextContainer()->nMillisecondsToClose = ShownFor;
        _tooltip->setSize(Width);
        _tooltip->setLocaText(u"text_changed_mail_feedback"_s);
    }
    _tooltip->open();
    _inputNew->enable();
    // Takes away an old error. showState() does so only if the account has the new address already.
    _inputNew->clearState();
    showState();
    // The button now sends the mail again, and must not take a tap that was meant for the change.
    enableIf(_btnAction, true);
}

void GUISettingsAccountEmail::onFailed(const Ref<DataVect>& records)
{
    _btnAction->enable();
    _inputNew->enable();
    // A reason of the gateway is about the address, so it stands at the field.
    if (isByGateway(*records))
        _inputNew->showError(reasonOf(*records));
    else
        PopupManager::showRefusal(*records);
    playErrorSound();
}
