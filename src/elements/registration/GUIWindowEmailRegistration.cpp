#include "elements/registration/GUIWindowEmailRegistration.h"

#include "core/datas/DataFrame.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/controls/GUICheckBox.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "game/gateway/RegistrationGateway.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

void GUIWindowEmailRegistration::buildAccountContent()
{
    constexpr double FieldWidth = 280;
    // Both are of one type and stand side by side in the call, so the names keep them from being
    // mixed up.
    constexpr bool PasswordNeeded = true, EmailNeeded = true;
    buildAccountColumn(MARGIN, CONT_MANAGER_WIDTH(), CONT_MANAGER_HEIGHT, FieldWidth, PasswordNeeded, EmailNeeded);
}

void GUIWindowEmailRegistration::disableElements()
{
    const Data_account& account = *DataStorage::dataAccount();
    if (account.v_pwd_set) {
        // Stands for the password that the account has.
        _inputPassword->setInput(u"**********"_s);
        // Locked, because onRegistrationButtonClicked() ignores this field when the account has a
        // password.
        _inputPassword->disable();
    }
    // The address that the player has still to confirm.
    _inputEmail->setInput(account.email_tmp);
}

void GUIWindowEmailRegistration::onRegistrationButtonClicked()
{
    const bool bHasPassword = DataStorage::dataAccount()->v_pwd_set;
    const QString sPassword = _inputPassword->getInput(), sEmail = _inputEmail->getInput();
    // Each failed check shows its error at its own field and stops, so the player sees one error
    // at a time, the password's first.
    if (!bHasPassword &&
        !UtilsAccount::checkPasswordLength(sPassword.size(), {_inputPassword.get(), &GUIUserInputField::showError}))
        return;
    // Special characters are allowed, since many addresses have a "-" or a "+".
    if (!UtilsAccount::checkNewEMail(sEmail, {_inputEmail.get(), &GUIUserInputField::showError},
                                     !UtilsAccount::CheckSpecialCharacters))
        return;
    // For an account with a password the field holds only asterisks, so an empty string is sent
    // instead.
    submit(
        RegistrationGateway::registerEmail(sEmail, bHasPassword ? QString() : sPassword, _cbNewsletter->bIsSelected()));
}

// Only closes the window. The base also sends COMPLETE_EVENT, but nobody waits for this window.
void GUIWindowEmailRegistration::onRegistered() { close(); }

void GUIWindowEmailRegistration::onRegistrationFailed(const Ref<DataVect>& records)
{
    // Is null if the answer holds no such record. The field name is then empty, and the general
    // message is shown.
    const auto* reason = records->getElement<Data_exception_showclient>();
    const QString sField = reason ? reason->err_failed_action : QString();
    if (sField == u"email")
        _inputEmail->showError(reasonOf(*records));
    else if (sField == u"password")
        _inputPassword->showError(reasonOf(*records));
    else
        PopupManager::showRefusal(*records);
    // Runs whichever way the error was shown, so that the player can correct his input and try
    // again.
    enable();
}
