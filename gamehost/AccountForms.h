#pragma once

#include "runtime/value/Value.h"

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// Judges what players type into the forms of their account while they type it, and keeps it when they send it.
class AccountForms {
public:
    AccountForms(Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Checks that nobody else has the manager's name, the club's name or the address of the call.
    void checkIsFree(const Call& call, Answer& answer) const;
    // Checks that a player who has forgotten his password names an account, and has read the code in the picture.
    void checkIdentity(const Call& call, Answer& answer) const;
    // Rates the password from 0 to 3.
    void ratePassword(const Call& call, Answer& answer) const;

    // Turns a temporary account into a manager's own.
    void registerTempAccount(const Call& call, Answer& answer);
    void registerEmail(const Call& call, Answer& answer);
    void rename(const Call& call, Answer& answer);
    // Takes back that the account shall be deleted.
    void undoDeletion(const Call& call, Answer& answer);

private:
    // Writes the address and the password of the call, where it brings them, into the account's columns.
    void setCredentials(const Call& call, Value account);
    // Whether nobody has the name yet. If somebody has, the answer says so.
    bool isFree(const QString& field, const Value& text, const Call& call, Answer& answer) const;
    void changeAccount(const Call& call, Value columns, Answer& answer);

    Rows& _rows;
    const BuildSettings& _settings;
};
