#pragma once

#include "gamehost/AccountForms.h"
#include "gamehost/Accounts.h"
#include "gamehost/Call.h"

#include <functional>

class Texts;

// Answers calls: reads as the row files say, writes by changing rows and telling the client of them.
class Gateway {
public:
    using Operation = std::function<void(const Call& call, Answer& answer)>;

    Gateway(Rows& rows, const Texts& texts, const BuildSettings& settings);

    // What the row files cannot say, for the calls whose names begin with these words and fit no longer ones. Their rows
    // follow, unless the operation has refused the call.
    void on(const QString& words, const Operation& operation) { _operations.insert(words, operation); }
    template <class T, class Member>
    void on(const QString& words, T* object, Member operation)
    {
        on(words, [object, operation](const Call& call, Answer& answer) { (object->*operation)(call, answer); });
    }
    // These calls are also open to players who have not logged in.
    void openToGuests(const QString& words) { _openToGuests.append(words); }

    // Calls that came together, in their order.
    QList<Answer> answer(QList<Call>& calls, const Value& headers);

    // One of the marks that a player's club carries.
    void setClubConfig(const QString& mark, const Value& value, Answer& answer);

    // Sends a row along with the next answer to somebody who is logged in.
    void push(const QString& table, const Value& columns) { _pushed.append({table, columns}); }
    // What the client keeps of such reads counts no more: "getData", "youthPlayers". It hears of it in the same way.
    void outdate(const QString& call, const QString& context, const QString& action = {});

    void outdateAll();

    // The rows of a table that have the call's columns, in the order and the number that it asks for.
    void getElements(const Call& call, Answer& answer) const;

    Accounts& accounts() { return _accounts; }

private:
    void run(const Call& call, Answer& answer);
    // The rows that a row file's answer names.
    void take(const Value& names, const Call& call, Answer& answer,
              void (Answer::*how)(const QString& table, const Value& row)) const;
    // Refuses a call for a table that is not there.
    bool isKnown(const QString& table, Answer& answer) const;
    void getElement(const Call& call, Answer& answer) const;
    void setElement(const Call& call, Answer& answer);
    void setPreference(const Call& call);
    void deliverPushed(Answer& answer);

    Rows& _rows;
    const Texts& _texts;
    Accounts _accounts;
    AccountForms _forms;
    QHash<QString, Operation> _operations;
    QList<QString> _openToGuests;
    QList<std::pair<QString, Value>> _pushed;
};
