#pragma once

#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class Rows;
struct BuildSettings;
struct Call;

// Who may call the gateway: logins, new accounts and the sessions that they open.
class Accounts {
public:
    Accounts(Rows& rows, const BuildSettings& settings) : _rows(rows), _settings(settings) {}

    // Finds the account for which a call speaks, by its signature or by the login among the packet's headers; a guest has
    // neither. False when one of them is wrong; the answer then says so.
    bool identify(Call& call, const Value& headers, Answer& answer);

    // Whose session speaks beside the gateway; undefined when there is none.
    Value accountOf(const QString& token, const QString& salt, const QString& device) const;

    void registerAccount(const Call& call, Answer& answer);
    void openSession(const Call& call, Answer& answer);
    void closeSession(const Call& call);
    // From now on the session goes by a token that holds for this run only.
    void renewToken(const Call& call, Answer& answer);
    // As after a long silence: the next call of each is refused, those after it are not.
    void closeAllSessions() { _expired = std::exchange(_sessions, {}); }

private:
    bool isSigned(const Call& call, const Value& session) const;
    // The row of the login that the packet brings; undefined when it is a wrong one.
    Value loginOf(const Value& headers) const;
    Value loginByPassword(const QString& alias, const QString& secret) const;
    Value loginByToken(const Value& token, const Value& salt, const QString& device) const;

    Rows& _rows;
    const BuildSettings& _settings;
    // By token: the account that is logged in with it.
    QHash<QString, Value> _sessions;
    QHash<QString, Value> _expired;
};
