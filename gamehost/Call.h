#pragma once

#include "runtime/value/Value.h"

#include <map>

class Rows;
class Texts;

// One call to the gateway.
struct Call {
    // Takes the arguments as they come over the wire: before the operation's own stands the signature.
    Call(const QString& operation, const QList<Value>& signatureAndArguments);

    // The call's operation, context and action: "getData matches seasonScopeUser".
    QString name() const;
    // Returns the id of the row that the call is about, for operations on a single row. It stands behind the table.
    Value rowId() const { return arguments.value(1); }

    QString operation;
    QString signature;
    QList<Value> arguments;
    // What the call is about. For some operations this is a table.
    QString context;
    QString action;
    // What else the call says: parameters, the columns of the wanted rows, or the new columns of a row.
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

// Whether a call's name begins with these words: "getData matches formation" with "getData matches".
bool isCalled(const QString& name, const QString& words);

// The gateway's answer to one call.
class Answer {
public:
    // Adds a row for the caller.
    void add(const QString& table, const Value& row);
    // Adds a row that has changed: the client puts it into the stores that its screens share. Some orders also add()
    // the same row, for the window that waits for the answer.
    void notify(const QString& table, const Value& row);
    // Completes the changed rows of tables without ids by what these rows say now: the client takes each for the whole
    // row. Some bring only what is new, such as career points.
    void completeChanges(const Rows& rows);
    // Leaves out all rows of that table that are added from now on.
    void withhold(const QString& table) { _withheld.append(table); }
    // Refuses the call. The code is the language key of what the player reads. `failedAction` names the field of a form
    // that is wrong, or the step that has failed.
    void refuse(const QString& code, const QString& failedAction = {});
    // Adds to a refusal the text that belongs to its code, in that language.
    void explainRefusal(const Texts& texts, const QString& lcode);
    // Answers that the call has failed, though the player did nothing wrong: "exception_error", "exception_loggedout" …
    void fail(const QString& exception, const QString& message);

    bool isOk() const { return _ok; }
    bool isEmpty() const { return _rows.empty() && _notifications.empty(); }
    const std::map<QString, QList<Value>>& notifications() const { return _notifications; }
    // Returns the answer as the client gets it. The time is the host's, in seconds since 1970.
    Value toValue(double time) const;

    // What the answer says beside its rows, such as a new token for the login.
    Value meta = Value::record();

private:
    bool _ok = true;
    std::map<QString, QList<Value>> _rows;
    std::map<QString, QList<Value>> _notifications;
    QList<QString> _withheld;
};
