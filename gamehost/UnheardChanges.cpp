#include "gamehost/UnheardChanges.h"

#include "gamehost/Accounts.h"
#include "gamehost/Call.h"
#include "gamehost/Rows.h"

namespace {

constexpr Literal CACHE_CONTROL = u"v_cache_control";

Value outdated(const QString& call, const QString& context, const QString& action = {})
{
    return Value::record({{u"call"_s, call}, {u"context"_s, context}, {u"action"_s, action}});
}

// Outdates all that the client has read. "all" does not include matches: a screen that shows them reads them anew only
// when they are named.
QList<Value> allOutdated() { return {outdated(u"all"_s, {}), outdated(u"getData"_s, u"matches"_s)}; }

} // namespace

void UnheardChanges::outdate(const QString& call, const QString& context, const QString& action)
{
    push(CACHE_CONTROL, outdated(call, context, action));
}

void UnheardChanges::outdateAll()
{
    for (const Value& row : allOutdated())
        push(CACHE_CONTROL, row);
}

void UnheardChanges::addTo(Changes& changes, const QString& table, const Value& row)
{
    // A note that something is outdated is a new record each time, so its contents are compared.
    const bool isNote = table == CACHE_CONTROL;
    changes.removeIf([&](const auto& known) {
        return known.first == table && (isNote ? deeplyEqual(known.second, row) : looselyEqual(known.second, row));
    });
    changes.append({table, row});
}

UnheardChanges::Changes UnheardChanges::takePushedRows()
{
    Changes rows;
    // Writes each pushed row into its table. Those of a table that has no rows here are only passed on.
    for (const auto& [table, columns] : std::exchange(_pushed, {}))
        addTo(rows, table, _rows.table(table).isEmpty() ? columns : _rows.write(table, columns));
    return rows;
}

UnheardChanges::Changes UnheardChanges::changesForOthers(const Call& call, const Answer& answer)
{
    Changes changes;
    if (call.operation.startsWith(u"get") || answer.isEmpty())
        return changes;
    for (const auto& [table, rows] : answer.notifications()) {
        for (const Value& row : rows)
            changes.append({table, row});
    }
    // A tick only asks for news, so after it the other phones need not read everything anew.
    if (call.context != u"tick") {
        // The call's own context is named as well, for screens that read anew only when theirs is named.
        for (const Value& row : allOutdated() + QList{outdated(u"getData"_s, call.context)})
            changes.append({CACHE_CONTROL, row});
    }
    return changes;
}

void UnheardChanges::deliver(const Call& call, Answer& answer)
{
    // A call that opens or renews a session is answered with a token. All others come with the one that the phone has.
    const Value givenToken = answer.meta[u"token"_s];
    const bool givesToken = givenToken.isText();
    const QString phone = (givesToken ? givenToken : call.login[u"token"_s]).toText();
    const Changes done = changesForOthers(call, answer), pushed = takePushedRows();
    Changes unheard = _ofPhones.take(phone);
    // A new session reads everything anyway.
    if (givesToken)
        unheard.clear();
    for (const auto& [table, row] : pushed)
        addTo(unheard, table, row);
    for (const auto& [table, row] : std::as_const(unheard))
        answer.notify(table, row);
    // Completes the changes only in the answer that leaves now. What other phones have still to hear stays incomplete
    // until they call: by then the rest of a row, such as the club's money, may have changed.
    answer.completeChanges(_rows);
    for (Changes& ofOtherPhone : _ofPhones) {
        for (const auto& [table, row] : done + pushed)
            addTo(ofOtherPhone, table, row);
    }
    // Collects changes only for a phone with an open session. Without one, its login names no club.
    if (givesToken || call.login.has(PLAYED_CLUB))
        _ofPhones.insert(phone, {});
}
