#include "support/LargeIds.h"

#include "gamehost/Call.h"
#include "gamehost/Rows.h"

#include <QRegularExpression>

namespace {

// Whether the column holds the id of a row of which there are more each day. Kinds of things keep their small ids: the
// client knows some of them by number. So do cups and searches of one-on-ones, whose ids are time stamps here.
bool holdsGrowingId(const QString& column)
{
    static const QRegularExpression form(
        u"^(\\w+_)?(club(_[12])?|club_building|club_quest|club_quest_task|match|youthmatch|player\\d*|youthplayer|"
        "account(_[12])?|employee|transferplayer|transfer_watchlist|bank|buddylist|private_message|press_release|"
        "user_event_history|club_user_event|boosterpack_account|torvel_1on1|keyevent|matchevent|formation_base|"
        "booked_match|friend_invitation|trophy|mdse_rack|trainingplan_session|stats_club|stats_player)_id$|"
        "^(club|match|player|youthplayer|session|cardSlot|torvel1on1)Id$"_s);
    static QHash<QString, bool> known;
    const auto found = known.constFind(column);
    return found != known.constEnd() ? *found : *known.insert(column, form.match(column).hasMatch());
}

bool isNumber(const Value& value) { return value.isNumber() || (value.isText() && value.toNumber() > 0); }

// Larger numbers are sums of money.
bool isLarge(double id) { return id >= LargeIdsBegin && id < LargeIdsBegin + 1e8; }

// Returns the number in the form of the old one, which may be a text.
Value moved(const Value& id, double by)
{
    const double now = id.toNumber() + by;
    return id.isText() ? Value(numberText(now)) : Value(now);
}

} // namespace

void enlargeIds(Value answer, const Value& ownAccount)
{
    for (const Value& item : answer.items())
        enlargeIds(item, ownAccount);
    for (const auto& [column, value] : answer.members()) {
        if (value.isRecord() || value.isList())
            enlargeIds(value, ownAccount);
        // The player signs his calls with his own id, by which the host knows him.
        else if (isNumber(value) && value.toNumber() > 0 && value.toNumber() < LargeIdsBegin &&
                 holdsGrowingId(column) && !(column.contains(u"account"_s) && looselyEqual(value, ownAccount)))
            answer.set(column, moved(value, LargeIdsBegin));
    }
}

Value withSmallIds(const Value& value)
{
    if (value.isList()) {
        QList<Value> items;
        for (const Value& item : value.items())
            items.append(withSmallIds(item));
        return Value::list(items);
    }
    if (!value.isRecord())
        return isNumber(value) && isLarge(value.toNumber()) ? moved(value, -LargeIdsBegin) : value;
    Value row = Value::record();
    for (const auto& [column, member] : value.members())
        row.set(withSmallIds(column).toText(), withSmallIds(member));
    return row;
}

void serveLargeIds(GameHost& host)
{
    host.alter([ownAccount = host.rows().row(u"account.own"_s)[u"account_id"_s]](const QString&, Value& answer) {
        enlargeIds(answer[u"payload"_s], ownAccount);
    });
    host.alterCalls([](Call& call) {
        for (Value& argument : call.arguments)
            argument = withSmallIds(argument);
        call.parameters = withSmallIds(call.parameters);
    });
}
