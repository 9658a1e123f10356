#include "gamehost/world/Rewards.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

void Rewards::give(Answer& answer, const Value& rewards)
{
    for (const Value& reward : rewards.values()) {
        const QString type = reward[u"reward_type"_s].toText();
        give(answer, type, reward[u"amount"_s].toInt(), reward[u"entity"_s][type + u"_id"_s]);
    }
}

void Rewards::give(Answer& answer, const QString& type, int amount, const Value& id)
{
    if (type == u"money")
        return _purse.earn(answer, amount);
    if (type == u"stars")
        return _purse.earn(answer, 0, amount);
    if (type == u"card")
        return _deck.add(answer, id, std::max(1, amount));
    if (type == u"boosterpack")
        return _deck.addPack(answer, _ground.rows.byId(type, id));
    if (type != u"career_points")
        return;
    Value club = _ground.rows.row(u"club.own"_s);
    grow(club, u"v_career_points_total"_s, amount);
    grow(club, u"v_career_points_current"_s, amount);
    const double needed = club[u"v_career_points_needed"_s].toNumber();
    if (club[u"v_career_points_current"_s].toNumber() >= needed) {
        grow(club, u"v_career_level"_s, 1);
        grow(club, u"v_career_points_current"_s, -needed);
        grow(club, u"v_career_points_needed"_s, 100);
    }
    Value resources = _ground.rows.row(u"v_club_resources"_s);
    resources.set(u"career"_s, Value::record({{u"level"_s, club[u"v_career_level"_s]},
                                              {u"points_current"_s, club[u"v_career_points_current"_s]},
                                              {u"points_needed"_s, club[u"v_career_points_needed"_s]},
                                              {u"last_updates"_s, Value::list()}}));
    answer.notify(u"club"_s, club);
    answer.notify(u"v_club_resources"_s, resources);
}
