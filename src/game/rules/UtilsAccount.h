#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

#include <QString>

// What the player types into account forms, checked before it is sent. A check that fails says why to the input field:
//
//     UtilsAccount::checkAliasLength(length, {_txtAlias, &GUIUserInputField::showError})
class UtilsAccount {
public:
    using ShowError = Callback<const QString&>;

    // What a new address must not contain.
    static constexpr Literal SPECIAL_EMAIL_CHARS = u"^!\"\\°§$%&/()=?`²³{}[]´+*~'#-,;:<>|µ€öäüÜÖÄ";

    static bool checkPasswordLength(qint64 txtLength, const ShowError& showError = {});
    static bool checkAliasLength(qint64 txtLength, const ShowError& showError = {});
    static bool checkClubNameLength(qint64 txtLength, const ShowError& showError = {});

    static bool evaluateEMail(const QString& sEmail, const ShowError& showError = {});
    // Whether the text is free of SPECIAL_EMAIL_CHARS.
    static bool evaluateForSpecialCharacters(const QString& sInput);
    static bool checkNewEMail(const QString& sEmail, const ShowError& showError = {},
                              bool bCheckSpecialCharacters = true);

    // Returns the address to fill in for the player; the newest may not be confirmed yet.
    static QString getEmail(bool bPreferNewest);
    static bool termsAndConditionsAccepted();
    // Returns the address of the forum. It lets the player in, so nobody else may read it.
    static QString forumAddress();

    // Change what the login window remembers of this player, once he has another name or password.
    static void followName(const QString& sBefore, const QString& sNow);
    static void followPassword(const QString& sPassword);
};
