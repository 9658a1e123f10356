#include "frame/header/settings/account/GUISettingsAccountPassword.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/manager/PopupManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/context/GUITooltip.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "game/calls/AccountChanges.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"

void GUISettingsAccountPassword::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerWidth = 350;
    _bIsFirstPassword = !DataStorage::dataAccount()->v_pwd_set;
}

void GUISettingsAccountPassword::initContent()
{
    constexpr double Top = 20, Step = 56, ButtonWidth = 160;
    _inputOld = makeField(Top, u"button"_s, u"label_insert_old_pass"_s, Strength::Ignored);
    // The new password is judged in its own field. The result stands below the last field that is seen, which may be
    // either.
    _inputNew = makeField(Top + Step, u"on"_s, u"label_insert_new_pass"_s, Strength::AskedAndShown);
    _inputRepeat = makeField(Top + 2 * Step, u"on"_s, u"label_insert_again_pass"_s, Strength::Shown);
    _inputOld->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISettingsAccountPassword::onOldChanged});
    _inputOld->addEventListener(ElementEvent::ACTION_EVENT, {this, &GUISettingsAccountPassword::onEye});
    // Comes when the gateway has told how strong the new password is.
    _inputNew->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUISettingsAccountPassword::updateFields});
    reset();

    _btnChange =
        makeButton(getContainer(), {(_width - ButtonWidth) / 2, Top + 3 * Step, ButtonWidth, Style::BUTTON_HEIGHT()},
                   _bIsFirstPassword ? u"label_save_caps"_s : u"label_change_caps"_s,
                   {this, &GUISettingsAccountPassword::onChange});
}

Ref<GUIUserInputPassword> GUISettingsAccountPassword::makeField(double y, const QString& sEye, const QString& sHint,
                                                                Strength strength)
{
    constexpr double RightMargin = 8;
    const double nHeight = Style::BUTTON_HEIGHT();
    // The eye stands right of the input, and is as wide as high. As much room again stays free there.
    const double nBeside = 2 * nHeight;
    const auto field = make<GUIUserInputPassword>(getContainer());
    StyleGUIUserInputPassword& style = *field->styleGUIUserInputPassword();
    style.bShowErrorHighlighting = style.bShowStateText = style.bClearStateOnChange = true;
    style.sVisibilityMode = sEye;
    // The field fills its whole height, since its hint takes the place of a label.
    style.nInputHeight = nHeight;
    style.styleStyleGUIFormField->nRatioHeight = 1;
    style.bShowSecurityLevel = strength != Strength::Ignored;
    style.bEnableSecurityLevel(strength == Strength::AskedAndShown);
    field->setSize(_width - MARGIN - RightMargin - nBeside, nHeight);
    field->move(MARGIN, y);
    const QString sText = GLocale::getLang(sHint);
    field->initData({.sHint = sText, .sTitle = sText});
    return field;
}

void GUISettingsAccountPassword::reset()
{
    _bIsMasked = true;
    for (const Ref<GUIUserInputPassword>& field : {_inputOld, _inputNew, _inputRepeat}) {
        field->clearState();
        field->setInput({});
    }
    // A player without a password can't type an old one, but uses that field's eye to see the new one: only its input
    // is disabled, and says why.
    _inputOld->setHint(GLocale::getLang(_bIsFirstPassword ? u"label_no_password_yet"_s : u"label_insert_old_pass"_s));
    if (_bIsFirstPassword)
        _inputOld->GUIUserInputField::disable();
    else
        _inputOld->enable();
    enableNew(_bIsFirstPassword);
    updateFields();
}

void GUISettingsAccountPassword::enableNew(bool bEnable)
{
    _inputNew->setAvailability(bEnable);
    _inputRepeat->setAvailability(bEnable);
}

void GUISettingsAccountPassword::enableAll(bool bEnable)
{
    if (!_bIsFirstPassword)
        _inputOld->setAvailability(bEnable);
    enableNew(bEnable);
}

// Shows the passwords masked or readable, and below the last field how strong the new one is. A readable password need
// not be repeated.
void GUISettingsAccountPassword::updateFields()
{
    for (const Ref<GUIUserInputPassword>& field : {_inputOld, _inputNew, _inputRepeat})
        field->changePasswordMode(_bIsMasked);
    const bool bHasNew = !_inputNew->getInput().isEmpty();
    _inputNew->styleGUIUserInputPassword()->bShowSecurityLevel = bHasNew && !_bIsMasked;
    _inputRepeat->styleGUIUserInputPassword()->bShowSecurityLevel = bHasNew;
    _inputRepeat->bIsVisible(_bIsMasked);
    if (const Ref<Data_v_check_password>& check = _inputNew->dataCheck()) {
        const auto nLevel = quint32(std::max(0, check->security_lvl));
        _inputNew->showPasswordQuality(nLevel);
        _inputRepeat->showPasswordQuality(nLevel);
    }
}

// Lets the player type the new password as soon as he has begun with the old one, until he has deleted that again.
void GUISettingsAccountPassword::onOldChanged()
{
    if (!_inputNew->bIsEnabled()) {
        enableNew(true);
    } else if (_inputOld->getInput().isEmpty() && !_bIsFirstPassword) {
        enableNew(false);
        _inputNew->setInput({});
        _inputRepeat->setInput({});
    }
}

void GUISettingsAccountPassword::onEye()
{
    _bIsMasked = !_bIsMasked;
    updateFields();
}

bool GUISettingsAccountPassword::checkInput()
{
    const QString sNew = _inputNew->getInput();
    if (sNew == _inputOld->getInput()) {
        _inputNew->showError(GLocale::getLang(u"text_same_password"_s));
        return false;
    }
    if (!UtilsAccount::checkPasswordLength(sNew.size(), {_inputNew.get(), &GUIUserInputField::showError}))
        return false;
    if (_bIsMasked && _inputRepeat->getInput() != sNew) {
        _inputRepeat->showError(GLocale::getLang(u"text_repeat_password_failed"_s));
        return false;
    }
    return true;
}

void GUISettingsAccountPassword::onChange()
{
    // A second write would fail on the old password, although the first one has changed it.
    if (AccountChanges::getInstance()->isSettingPassword())
        return;
    if (!checkInput())
        return playErrorSound();
    // The player must not take another password for the one that is being saved.
    enableAll(false);
    AccountChanges::getInstance()->setPassword(_inputOld->getInput(), _inputNew->getInput(),
                                               {this, &GUISettingsAccountPassword::onChanged},
                                               toldBy(this, &GUISettingsAccountPassword::onFailed));
}

void GUISettingsAccountPassword::onChanged()
{
    constexpr int ShownFor = 3000;
    if (!_tooltip) {
        _tooltip = make<GUITooltip>(_btnChange);
        _tooltip->styleGUIContextContainer()->nMillisecondsToClose = ShownFor;
    }
    _tooltip->setLocaText(u"text_password_changed"_s, Value::record({{u"name"_s, DataStorage::dataAccount()->alias}}));
    _tooltip->closeAtOnce();
    _tooltip->open();
    // To set a password is a task of the tutorial.
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->dispatchMessage({u"tutorial_browserlogin_task2"_s, this});
    _bIsFirstPassword = false;
    _btnChange->setLocaLabel(u"label_change_caps"_s);
    reset();
}

void GUISettingsAccountPassword::onFailed(const Ref<DataVect>& records)
{
    enableAll(true);
    // The gateway refuses a wrong old password, so its reason stands at that field. Other failures have nothing to do
    // with what the player has typed.
    if (isByGateway(*records))
        _inputOld->showError(reasonOf(*records));
    else
        PopupManager::showRefusal(*records);
}
