#pragma once

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// What players type into the forms of their account, judged while they type.
class AccountForms {
public:
    AccountForms(const Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Whether nobody else has a manager's name, a club's name or an address.
    void checkIsFree(const Call& call, Answer& answer) const;
    // Whether somebody who has forgotten his password has named an account and read the code in the picture.
    void checkIdentity(const Call& call, Answer& answer) const;
    // How strong a password is: from 0 to 3.
    void ratePassword(const Call& call, Answer& answer) const;

private:
    const Rows& _rows;
    const BuildSettings& _settings;
};
