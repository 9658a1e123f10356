#pragma once

#include "runtime/value/Value.h"

#include <map>

class Texts;

// One call to the gateway.
struct Call {
    // Takes the arguments as they come: the signature stands before the operation's own.
    Call(const QString& operation, const QList<Value>& signatureAndArguments);

    // The call's operation, context and action: "getData matches seasonScopeUser".
    QString name() const;

    QString operation;
    QString signature;
    QList<Value> arguments;
    // The table or the context that the call is about.
    QString context;
    QString action;
    // Filters, parameters or new columns that the call carries.
    Value parameters;
    QString device;
    // The account to whose session the call belongs; undefined for a guest.
    Value account;
    // The login by which the phone is known; undefined until it has one.
    Value login;
    // Whether the host has been told to refuse the call.
    bool isRefused = false;
    // Whether the host has been told not to know the call's session.
    bool hasLostSession = false;
};

// Whether a call's name is or begins with these words.
bool isCalled(const QString& name, const QString& words);

// The gateway's answer to one call.
class Answer {
public:
    // Adds a row for the caller.
    void add(const QString& table, const Value& row);
    // Adds a row that has changed, for the stores that all of the client's screens share.
    void notify(const QString& table, const Value& row);
    // Leaves out the rows of that table, whoever adds them.
    void withhold(const QString& table) { _withheld.append(table); }
    // Refuses the call; the code is the language key of what the player reads.
    void refuse(const QString& code, const QString& failedAction = {});
    // Says in words of that language why the call is refused.
    void explainRefusal(const Texts& texts, const QString& lcode);
    // Answers that the call has failed by no player's fault: "exception_error", "exception_loggedout" …
    void fail(const QString& exception, const QString& message);

    bool isOk() const { return _ok; }
    bool isEmpty() const { return _rows.empty() && _notifications.empty(); }
    const std::map<QString, QList<Value>>& notifications() const { return _notifications; }
    Value toValue(double time) const;

    Value meta = Value::record();

private:
    bool _ok = true;
    std::map<QString, QList<Value>> _rows;
    std::map<QString, QList<Value>> _notifications;
    QList<QString> _withheld;
};
