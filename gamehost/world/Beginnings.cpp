#include "gamehost/world/Beginnings.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

Beginnings::Beginnings(const Ground& ground) : _ground(ground), _purse(ground), _newest(newestAccount().toInt()) {}

Value Beginnings::newestAccount() const { return _ground.rows.table(u"login"_s).last()[u"account_id"_s]; }

bool Beginnings::moveOn()
{
    const Value newest = newestAccount();
    if (newest.toInt() <= _newest)
        return false;
    _newest = newest.toInt();
    const Value start = _ground.rows.row(u"host_beginner"_s);
    Value club = _ground.rows.row(u"club.own"_s);
    Value resources = _ground.rows.row(u"v_club_resources"_s);
    for (const Value::Member& column : start[u"club"_s].members())
        club.set(column.first, column.second);
    resources.set(u"career"_s, Value::record({{u"level"_s, club[u"v_career_level"_s]},
                                              {u"points_current"_s, club[u"v_career_points_current"_s]},
                                              {u"points_needed"_s, club[u"v_career_points_needed"_s]},
                                              {u"last_updates"_s, Value::list()}}));
    resources.set(u"matchpoints"_s, start[u"matchpoints"_s]);
    resources.set(u"premiumDaysLeft"_s, 0);
    resources.set(u"stars"_s, _ground.rows.byId(u"account"_s, newest)[u"coins"_s]);
    resources.set(u"money"_s, 0);
    empty();
    _purse.collect(start[u"money"_s].toNumber(), {u"misc"_s});
    return true;
}

void Beginnings::empty() const
{
    for (const Value& table : _ground.rows.row(u"host_beginner"_s)[u"without"_s].items()) {
        for (const Value& row : _ground.rows.table(table.toText()))
            _ground.rows.remove(table.toText(), row);
    }
    // He chooses who plays.
    for (Value match : _ground.rows.matching(u"match"_s, Value::record({{u"played"_s, 0}}))) {
        for (const QString& choice :
             {u"formation_base_id1"_s, u"v_formation_id_1"_s, u"v_has_individual_formation"_s}) {
            if (match.has(choice))
                match.set(choice, 0);
        }
    }
}
