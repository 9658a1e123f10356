#include "gamehost/world/Beginnings.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"

#include <algorithm>

void Beginnings::beginClub()
{
    const Value start = _ground.rows.row(u"host_beginner"_s);
    Value resources = _ground.rows.row(u"v_club_resources"_s);
    resources.set(u"matchpoints"_s, start[u"matchpoints"_s]);
    resources.set(u"premiumDaysLeft"_s, 0);
    resources.set(u"stars"_s, _ground.manager()[u"coins"_s]);
    resources.set(u"money"_s, 0);
    empty();
    _purse.collect(start[u"money"_s].toNumber(), {u"misc"_s});
}

void Beginnings::empty() const
{
    const Value own = _ground.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value start = _ground.rows.row(u"host_beginner"_s);
    for (const Value& booking : _ground.rows.table(u"booked_match"_s))
        Value(booking[u"data_match"_s]).set(u"v_is_booked"_s, false);
    const QList<Value>& kept = start[u"with"_s].items();
    for (const QString& table : _ground.rows.tables()) {
        if (std::ranges::any_of(kept, [&](const Value& name) { return name.toText() == table; }))
            continue;
        for (const Value& row : _ground.rows.table(table)) {
            if (row[u"host_own"_s].toBool() || looselyEqual(row[u"club_id"_s], own))
                _ground.rows.remove(table, row);
        }
    }
    for (const Value::Member& table : start[u"resets"_s].members()) {
        for (Value row : _ground.rows.table(table.first)) {
            for (const Value::Member& column : table.second.members())
                row.set(column.first, column.second);
        }
    }
    // These are bought with stars.
    for (Value theme : _ground.rows.matching(u"arena_theme"_s, Value::record({{u"is_premium"_s, 1}})))
        theme.set(u"v_in_possession"_s, false);
    leaveMatches(own);
}

void Beginnings::leaveMatches(const Value& own) const
{
    const Value season = _ground.rows.row(u"v_config_game"_s)[u"season_current"_s];
    for (Value match : _ground.rows.table(u"match"_s)) {
        if (sideOf(match, own) == 0)
            continue;
        const QString type = match[u"match_type"_s].toText();
        const bool isNew = match[u"gmt_time"_s].toNumber() > _ground.time();
        // The league's table counts the whole season.
        if (type == u"league" ? !looselyEqual(match[u"season"_s], season) : !isNew || type != u"friendly")
            match.set(LEFT_BY, own);
        if (match[u"played"_s].toBool())
            continue;
        // He chooses who plays.
        for (const QString& choice :
             {u"formation_base_id1"_s, u"v_formation_id_1"_s, u"v_has_individual_formation"_s}) {
            if (match.has(choice))
                match.set(choice, 0);
        }
    }
}
