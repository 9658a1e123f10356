#pragma once

#include "runtime/value/Value.h"

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// The forms of a player's account: judges what he types while he types it, and keeps it when he sends it.
class AccountForms {
public:
    AccountForms(Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Judges a manager's name, a club's name or an email address: nobody else may have it.
    void checkIsFree(const Call& call, Answer& answer) const;
    // Judges the form of a player who has forgotten his password: it must name an account, and the code in the picture.
    void checkIdentity(const Call& call, Answer& answer) const;
    // Rates the password from 0 to 3.
    void ratePassword(const Call& call, Answer& answer) const;

    // Turns a temporary account into a manager's own.
    void registerTempAccount(const Call& call, Answer& answer);
    void registerEmail(const Call& call, Answer& answer);
    void rename(const Call& call, Answer& answer);
    // Cancels the deletion of the account.
    void undoDeletion(const Call& call, Answer& answer);

private:
    // Takes over the email address and the password, if the call brings them. The address is added to the account's
    // new columns; the password belongs to the logins.
    void takeCredentials(const Call& call, Value columns);
    // Refuses the call if somebody else has that name or address. Returns whether it did.
    bool refuseTaken(const QString& field, const Value& text, const Call& call, Answer& answer) const;
    // Writes the columns into the caller's account.
    void changeAccount(const Call& call, Value columns, Answer& answer);

    Rows& _rows;
    const BuildSettings& _settings;
};
