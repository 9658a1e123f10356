#pragma once

#include "gamehost/AccountForms.h"
#include "gamehost/Accounts.h"
#include "gamehost/Call.h"
#include "gamehost/UnheardChanges.h"

#include <QHash>

#include <functional>

class Texts;

// Answers the calls of all phones that play the same club; each club has a gateway of its own. What a question gets
// stands in the row files; an order changes rows, and the client is told of them.
class Gateway {
public:
    using Operation = std::function<void(const Call& call, Answer& answer)>;

    Gateway(Rows& rows, const Texts& texts, const BuildSettings& settings);

    // Lets an operation answer the calls whose names begin with these words. If several operations fit a call, the one
    // with the longest words answers it. What the row files say for the call is added to the answer, unless the
    // operation refuses the call.
    void on(const QString& words, const Operation& operation) { _operations.insert(words, operation); }
    // Lets a member function answer the calls whose names begin with these words.
    template <class T, class Member>
    void on(const QString& words, T* object, Member operation)
    {
        on(words, [object, operation](const Call& call, Answer& answer) { (object->*operation)(call, answer); });
    }
    // Opens these calls also to players who have not logged in.
    void openToGuests(const QString& words) { _openToGuests.append(words); }

    // Answers calls that came together, in their order. Those whose answers are refusals already are left out.
    void answer(const QList<Call>& calls, QList<Answer>& answers);
    // Returns the answer for a phone that still shows its manager's former club: it tells the client to reload, and has
    // all rows of this club, his present one.
    Answer reloadAnswer(Call call);

    // Sets one of the marks that the club keeps for the client, such as "login_bonus_rewarded".
    void setClubConfig(const QString& mark, const Value& value, Answer& answer);

    // Sends a row along with the next answer to each phone that plays this club.
    void push(const QString& table, const Value& columns) { _unheard.push(table, columns); }
    // Tells the client, with its next answer, to read this anew: "getData", "youthPlayers".
    void outdate(const QString& call, const QString& context, const QString& action = {})
    {
        _unheard.outdate(call, context, action);
    }
    void outdateAll() { _unheard.outdateAll(); }

    // Answers with the rows of a table that have the call's columns, in the order and the number that it asks for.
    void getElements(const Call& call, Answer& answer) const;
    // Answers with the given rows of the table, in the order and the number that the call asks for.
    void sendElements(QList<Value> rows, const Call& call, Answer& answer) const;

    Accounts& accounts() { return _accounts; }

private:
    void run(const Call& call, Answer& answer);
    bool isOpenToGuests(const Call& call) const;
    // Returns the longest words with which the call's name begins and that have an operation; empty if there are none.
    QString operationFor(const Call& call) const;
    // Adds what the row files say for the call.
    void addFromFiles(const Call& call, Answer& answer) const;
    // Adds the rows that a row file names. `add` is Answer::add or Answer::notify.
    void addRows(const Value& names, const Call& call, Answer& answer,
                 void (Answer::*add)(const QString& table, const Value& row)) const;
    // Returns whether the table is there. If not, the call fails.
    bool isKnown(const QString& table, Answer& answer) const;
    void getElement(const Call& call, Answer& answer) const;
    void setElement(const Call& call, Answer& answer);
    void setPreference(const Call& call);

    Rows& _rows;
    const Texts& _texts;
    Accounts _accounts;
    AccountForms _forms;
    QHash<QString, Operation> _operations;
    QList<QString> _openToGuests;
    UnheardChanges _unheard;
};
