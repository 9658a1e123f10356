#pragma once

#include "gamehost/AccountForms.h"
#include "gamehost/Accounts.h"
#include "gamehost/Call.h"

#include <QHash>

#include <functional>

class Texts;

// Answers calls: reads as the row files say, writes by changing rows and telling the client of them.
class Gateway {
public:
    using Operation = std::function<void(const Call& call, Answer& answer)>;

    Gateway(Rows& rows, const Texts& texts, const BuildSettings& settings);

    // Lets an operation do what the row files cannot say, for the calls whose names begin with these words and fit no
    // longer ones. The rows of the files follow, unless the operation has refused the call.
    void on(const QString& words, const Operation& operation) { _operations.insert(words, operation); }
    template <class T, class Member>
    void on(const QString& words, T* object, Member operation)
    {
        on(words, [object, operation](const Call& call, Answer& answer) { (object->*operation)(call, answer); });
    }
    // Opens these calls also to players who have not logged in.
    void openToGuests(const QString& words) { _openToGuests.append(words); }

    // Answers calls that came together, in their order. Those that may not be made are refused already.
    void answer(const QList<Call>& calls, QList<Answer>& answers);
    // Returns the answer to a phone that still shows its manager's former club: all rows of this one, and the order to
    // reload.
    Answer welcome(Call call);

    // Notes something about the player's club, such as "login_bonus_rewarded", and tells the client.
    void setClubConfig(const QString& mark, const Value& value, Answer& answer);

    // Sends a row along with the next answer to each phone that plays this club.
    void push(const QString& table, const Value& columns) { _pushed.append({table, columns}); }
    // Tells the client, with its next answer, to read this anew: "getData", "youthPlayers".
    void outdate(const QString& call, const QString& context, const QString& action = {});

    void outdateAll();

    // Answers with the rows of a table that have the call's columns, in the order and the number that it asks for.
    void getElements(const Call& call, Answer& answer) const;

    Accounts& accounts() { return _accounts; }

private:
    using News = QList<std::pair<QString, Value>>;

    void run(const Call& call, Answer& answer);
    // Adds the rows that a row file's answer names, by Answer::add or Answer::notify.
    void take(const Value& names, const Call& call, Answer& answer,
              void (Answer::*how)(const QString& table, const Value& row)) const;
    // Refuses a call for a table that is not there.
    bool isKnown(const QString& table, Answer& answer) const;
    void getElement(const Call& call, Answer& answer) const;
    void setElement(const Call& call, Answer& answer);
    void setPreference(const Call& call);
    // Adds to the answer what has happened since the phone last asked, also by the manager's other phones.
    void deliverNews(const Call& call, Answer& answer);
    // Returns what was pushed since the last call, as rows.
    News takePushedRows();

    Rows& _rows;
    const Texts& _texts;
    Accounts _accounts;
    AccountForms _forms;
    QHash<QString, Operation> _operations;
    QList<QString> _openToGuests;
    News _pushed;
    // What each phone has still to hear, by its login's token.
    QHash<QString, News> _unheard;
};
