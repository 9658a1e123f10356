#pragma once

#include "runtime/value/Value.h"

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// The number of the club that a manager plays, or his phone.
constexpr Literal HOST_CLUB = u"host_club";

// Decides who may call the gateway: logins, new accounts and the sessions that they open. Each phone has a login of its
// own, which has a club as long as its session is open.
class Accounts {
public:
    Accounts(Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Finds the account for which a call speaks, by its signature or by the login among the packet's headers; a guest
    // has neither. False when one of them is wrong; the answer then says so.
    bool identify(Call& call, const Value& headers, Answer& answer);

    // Returns the login whose session speaks beside the gateway; undefined when there is none.
    Value sessionOf(const Value& token, const Value& salt, const QString& device) const;
    // Returns the number of the club that a manager plays. At his first time he gets one.
    Value ensureClubOf(Value account);

    void registerAccount(const Call& call, Answer& answer);
    void openSession(const Call& call, Answer& answer);
    void closeSession(const Call& call);
    // Gives the session another token, which holds for this run only.
    void renewToken(const Call& call, Answer& answer);
    // Ends all sessions, as after a long silence: the next call of each is refused, those after it are not.
    void closeAllSessions();

private:
    bool isSigned(const Call& call) const;
    Value accountOf(const Value& login) const;
    Value newLogin(const Value& account);
    // Returns the row of the login that the packet brings; undefined when it is a wrong one.
    Value loginOf(const Value& headers) const;
    Value loginByPassword(const QString& alias, const QString& secret) const;
    Value loginByToken(const Value& token, const Value& salt, const QString& device) const;

    Rows& _rows;
    const BuildSettings& _settings;
};
