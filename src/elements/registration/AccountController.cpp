/*
 * Answers from the account's data whether the player may go on, and opens the registration
 * windows.
 */
#include "elements/registration/AccountController.h"

#include "elements/registration/GUIWindowEmailRegistration.h"
#include "elements/registration/GUIWindowEmailValidation.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"

bool AccountController::validForAllocation()
{
    const bool bIsValid = UtilsAccount::termsAndConditionsAccepted();
    // The window only opens here; nothing waits for it. The answer stays false, so the caller has
    // to ask again later.
    if (!bIsValid)
        make<GUIWindowEmailRegistration>();
    return bIsValid;
}

bool AccountController::validForRealMoneyPurchase()
{
    // The account must be loaded, since it is read without a check.
    const Data_account& account = *DataStorage::dataAccount();
    return account.v_pwd_set && !account.v_is_default_alias;
}

void AccountController::buildEmailValidationPopup() { make<GUIWindowEmailValidation>(); }

void AccountController::buildMobileAccountRegistrationPopup()
{
    make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword)->setInfo(u"text_no_password_ios"_s);
}
