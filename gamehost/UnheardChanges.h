#pragma once

#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class Rows;
struct Call;

// Keeps for each phone that plays a club what it has still to hear: rows that have changed, and that what it has read
// is outdated. A phone is told only when it calls.
class UnheardChanges {
public:
    explicit UnheardChanges(Rows& rows) : _rows(rows) {}

    // Notes a changed row for all phones.
    void push(const QString& table, const Value& columns) { _pushed.append({table, columns}); }
    // Notes for all phones that what they have read by this call is outdated.
    void outdate(const QString& call, const QString& context, const QString& action = {});
    void outdateAll();

    // Adds to the answer all that the calling phone has not heard yet. What the call itself has changed, the manager's
    // other phones hear with their next answers.
    void deliver(const Call& call, Answer& answer);

private:
    // Changed rows, each with its table.
    using Changes = QList<std::pair<QString, Value>>;

    // Adds a row to the changes, once: it may have changed often since the last answer.
    static void addTo(Changes& changes, const QString& table, const Value& row);
    // Returns what the manager's other phones hear of a call: the rows that it has changed, and that what they have read
    // is outdated. The phone that called knows that by itself.
    static Changes changesForOthers(const Call& call, const Answer& answer);
    // Returns what was pushed since the last call, and forgets it.
    Changes takePushedRows();

    Rows& _rows;
    // What was pushed since the last call, and is in no phone's list yet.
    Changes _pushed;
    // The list of each phone, by its login's token.
    QHash<QString, Changes> _ofPhones;
};
