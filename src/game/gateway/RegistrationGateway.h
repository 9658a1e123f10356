#pragma once

#include "core/remoteservice/Order.h"

// The calls of those who come without a login, and of those who have played without a name or password so far.
namespace RegistrationGateway {

// What the player has entered, judged as soon as he has typed it.

// Judges a manager's name. A Data_result in the answer names the field that was judged.
Ref<RPCRequest> judgeManagerName(const QString& sName);
Ref<RPCRequest> judgeEmail(const QString& sEmail);
// Judges how safe a password is. The answer is a v_check_password.
Ref<RPCRequest> judgePassword(const QString& sPassword);

// Without a login

// Opens an account to begin with. Without a name (null) the gateway chooses one.
Order openAccount(const QString& sManager);
// Asks for the picture with the code that the player has to copy.
Ref<RPCRequest> captcha();
// Sends a new password to the account's address.
Order resetPassword(const QString& sNameOrEmail, const QString& sCode);

// With a temporary account, which the player makes his own

struct Form {
    QString sManager;
    // The club's new name; empty where it keeps the old one.
    QString sClub;
    // The new password; empty if the player has one already.
    QString sPassword;
    QString sEmail;
    bool bNewsletter = false;
};
Order registerAccount(const Form& form);
// Adds only what brings the player back to his account. The password is empty if he has one already.
Order registerEmail(const QString& sEmail, const QString& sPassword, bool bNewsletter);
Order registerNames(const QString& sManager, const QString& sClub);

} // namespace RegistrationGateway
