#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Literal.h"

#include <QString>

// What the player types into account forms, checked before it is sent. A check that fails says why to the input field:
//
//     UtilsAccount::checkAliasLength(length, {_inputAlias.get(), &GUIUserInputField::showError})
class UtilsAccount {
public:
    using ShowError = Callback<const QString&>;

    // What checkNewEMail() refuses in an address, unless it is told not to look. All forms tell it so, since many
    // addresses have a "-" or a "+".
    static constexpr Literal SPECIAL_EMAIL_CHARS = u"^!\"\\°§$%&/()=?`²³{}[]´+*~'#-,;:<>|µ€öäüÜÖÄ";
    static constexpr bool CheckSpecialCharacters = true;

    static bool checkPasswordLength(qint64 txtLength, const ShowError& showError = {});
    static bool checkAliasLength(qint64 txtLength, const ShowError& showError = {});
    static bool checkClubNameLength(qint64 txtLength, const ShowError& showError = {});

    static bool evaluateEMail(const QString& sEmail, const ShowError& showError = {});
    // Whether the text is free of SPECIAL_EMAIL_CHARS.
    static bool evaluateForSpecialCharacters(const QString& sInput);
    // Whether the text can be an address, and is not the player's present one. The same address with other capitals
    // counts as a new one.
    static bool checkNewEMail(const QString& sEmail, const ShowError& showError = {},
                              bool bCheckSpecialCharacters = CheckSpecialCharacters);

    // Returns the player's address; with bPreferNewest the newest one, although he may not have confirmed it yet.
    static QString getEmail(bool bPreferNewest);
    static bool termsAndConditionsAccepted();
    // Returns the address of the forum. It lets the player in, so nobody else may read it.
    static QString forumAddress();

    // Has the login window offer the name of a player who has his first password now. The game may have made up that
    // name, and he has never logged in by it.
    static void rememberName(const QString& sName);
    // Change the name or the password that the login window remembers, if it is this player's.
    static void rememberNewName(const QString& sBefore, const QString& sNow);
    static void rememberNewPassword(const QString& sPassword);
};
