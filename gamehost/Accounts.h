#pragma once

#include "runtime/value/Value.h"

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// The column with the number of the club that is played. An account names the manager's present club, a login the one
// that its phone shows.
constexpr Literal PLAYED_CLUB = u"host_club";

// Decides who may call the gateway, and makes new accounts. Each phone has a login of its own. A login whose session is
// open has a club (PLAYED_CLUB).
class Accounts {
public:
    Accounts(Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Finds the caller's account, by the call's signature or by the login in the packet's headers. Refuses the call
    // when one of these is wrong. A guest has neither, and is let through.
    void identify(Call& call, const Value& headers, Answer& answer);

    // Returns the login whose open session these values prove; undefined if there is none.
    Value sessionOf(const Value& token, const Value& salt, const QString& device) const;
    // Returns the number of the club that a manager plays. He gets one when this is first asked.
    Value ensureClubOf(Value account);

    void registerAccount(const Call& call, Answer& answer);
    void openSession(const Call& call, Answer& answer);
    void closeSession(const Call& call);
    // Opens another session for the caller, with a token that his phone does not save.
    void renewToken(const Call& call, Answer& answer);
    // Ends all sessions, as after a long silence. The next call of each phone is refused. The phone repeats
    // it, which takes the session up again.
    void closeAllSessions();

private:
    // Identifies a signed call, which belongs to an open session.
    void identifyBySession(Call& call, const Value& session, Answer& answer);
    // Identifies a call without a signature, by which somebody logs in.
    void identifyByLogin(Call& call, const Value& headers, Answer& answer) const;
    bool isSigned(const Call& call) const;
    Value accountOf(const Value& login) const;
    Value newLogin(const Value& account);
    // Returns the login that the packet's headers name; undefined when password or token are wrong.
    Value loginOf(const Value& headers) const;
    Value loginByPassword(const QString& alias, const QString& secret) const;
    Value loginByToken(const Value& token, const Value& salt, const QString& device) const;

    Rows& _rows;
    const BuildSettings& _settings;
};
