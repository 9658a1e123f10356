#pragma once

#include "runtime/value/Value.h"

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// The column with the number of the club that is played: in an account by the manager, in a login by that phone.
constexpr Literal HOST_CLUB = u"host_club";

// Decides who may call the gateway: logins, new accounts and the sessions that they open. Each phone has a login of its
// own, which has a club as long as its session is open.
class Accounts {
public:
    Accounts(Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Finds the account for which a call speaks, by its signature or by the login among the packet's headers; a guest
    // has neither. False when one of them is wrong; the answer then says so.
    bool identify(Call& call, const Value& headers, Answer& answer);

    // Returns the login of a request that does not go through the gateway, such as an upload; undefined unless its
    // session is open.
    Value sessionOf(const Value& token, const Value& salt, const QString& device) const;
    // Returns the number of the club that a manager plays. At his first time he gets one.
    Value ensureClubOf(Value account);

    void registerAccount(const Call& call, Answer& answer);
    void openSession(const Call& call, Answer& answer);
    void closeSession(const Call& call);
    // Gives the session another token, which the client forgets when it ends.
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
