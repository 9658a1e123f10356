#pragma once

#include "core/config/WireNames.h"
#include "gamehost/GameHost.h"
#include "gamehost/Signature.h"
#include "net/Peer.h"
#include "runtime/net/RemotingConnection.h"

inline constexpr Literal DEVICE = u"android";

// Enciphers a text for the gateway. The client picks one of its keys by chance; here it is always the same one.
inline QString hidden(const QString& text)
{
    constexpr int KeyNumber = 3;
    return encipher(text, BuildSettings::current().cipherKeysPassword, KeyNumber);
}

// A client reduced to what the gateway wants to hear.
struct Caller : Object {
    explicit Caller(const GameHost& host) : connection(make<RemotingConnection>(host.address() + wire::GATEWAY)) {}

    void logIn(const QString& alias, const QString& password)
    {
        const QString digest = md5(password), proof = hidden(digest) + md5(alias + digest + identifier);
        connection->setHeader(u"Credentials"_s, Value::record({{u"userid"_s, alias}, {u"password"_s, proof}}));
        openSession();
    }

    void logInByToken(const Value& savedToken)
    {
        connection->setHeader(u"Token"_s, Value::record({{u"key"_s, savedToken}, {u"salt"_s, salt(savedToken)}}));
        openSession();
    }

    // Begins a club as a player does who has no account yet.
    void beginClub()
    {
        call(u"processData"_s, {u"register", u"", Value::record({{u"salt"_s, proofOfClient()}})});
        logInByToken(answer[u"meta"_s][u"token"_s]);
    }

    // Returns the proof that a client registers a player. It is made of the client's version, 1.0.0, and the phone's
    // address, too.
    QString proofOfClient() const { return hidden(md5(DEVICE + identifier + u"1.0.0"_s + u"127.0.0.1"_s)); }

    // Calls the gateway, with a signature once somebody is logged in.
    void call(const QString& operation, const QList<Value>& arguments)
    {
        Value session = Value::record({{u"device"_s, DEVICE}});
        if (isLoggedIn()) {
            session.set(u"token"_s, token);
            session.set(u"token_salt"_s, salt(token));
        }
        connection->setHeader(u"zolt"_s, session);
        const QString signature = isLoggedIn() ? callSignature(identifier, accountId, seed, arguments) : u""_s;
        answer = Value();
        ending.clear();
        connection->call(wire::SERVICE + u'.' + operation, QList<Value>{signature} + arguments,
                         {{this, [this](const Value& value) { end(u"result"_s, value); }},
                          {this, [this](const Value& value) { end(u"fault"_s, value); }},
                          {this, [this](const QString& text) { end(text, {}); }}});
        waitUntil([this] {
            whileWaiting();
            return !ending.isEmpty();
        });
    }

    // Whether the last call was done.
    bool isOk() const { return answer[u"ok"_s].toBool(); }
    // Returns the first row of that table in the answer, or else in the news that came with it.
    Value row(const QString& table) const { return (rows(table) + news(table)).value(0); }
    // Returns all rows of that table in the answer, without its news.
    QList<Value> rows(const QString& table) const { return rowsIn(answer[u"payload"_s], table); }
    // Returns all rows of that table in the answer's news.
    QList<Value> news(const QString& table) const { return rowsIn(answer[u"payload"_s][u"notification_0"_s], table); }

    // Runs again and again while the caller waits for an answer.
    std::function<void()> whileWaiting = [] {};
    Ref<RemotingConnection> connection;
    QString identifier = BuildSettings::current().clientIdentifier;
    Value token;
    qint64 accountId = 0;
    QString seed;
    // How the last call ended: "result", "fault", or the reason why no answer came.
    QString ending;
    Value answer;

private:
    bool isLoggedIn() const { return accountId > 0; }
    // The keys of an answer are numbered, as in "player_000".
    static QList<Value> rowsIn(const Value& payload, const QString& table)
    {
        QList<Value> found;
        for (const Value::Member& row : payload.members()) {
            if (row.first.section(u'_', 0, -2) == table)
                found.append(row.second);
        }
        return found;
    }
    // Returns the proof that goes with a token.
    QString salt(const Value& ofToken) const { return hidden(md5(DEVICE + identifier + ofToken.toText())); }

    // Sends the call that opens a session, and notes what all later calls must carry.
    void openSession()
    {
        accountId = 0;
        call(u"getData"_s, {u"main", nullptr});
        token = answer[u"meta"_s][u"token"_s];
        accountId = row(u"account"_s)[u"account_id"_s].toInt();
        seed = row(u"v_config_general"_s)[u"seed"_s].toText();
    }

    void end(const QString& how, const Value& value)
    {
        ending = how;
        answer = value;
    }
};
