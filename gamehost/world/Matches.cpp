#include "gamehost/world/Matches.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <algorithm>

Matches::Matches(const Ground& ground) : _ground(ground)
{
    _ground.gateway.on(u"getData matches seasonScopeUser"_s, [this](const Call& call, Answer& answer) {
        int played = 0;
        const QList<Value> season = of(call.parameters[u"clubId"_s]);
        for (const Value& match : season) {
            answer.add(u"match"_s, match);
            played += match[u"played"_s].toBool();
        }
        answer.meta.set(u"numPastMatches"_s, played);
        answer.meta.set(u"numUpMatches"_s, season.size() - played);
    });
}

QList<Value> Matches::of(const Value& club) const
{
    QList<Value> found = _ground.rows.table(u"match"_s);
    found.removeIf([&](const Value& match) { return sideOf(match, club) == 0; });
    std::stable_sort(found.begin(), found.end(), [](const Value& a, const Value& b) {
        return a[u"gmt_time"_s].toNumber() < b[u"gmt_time"_s].toNumber();
    });
    return found;
}

Value Matches::next(const Value& club) const
{
    const QList<Value> season = of(club);
    const double now = _ground.time();
    const auto next = std::find_if(season.begin(), season.end(),
                                   [&](const Value& match) { return match[u"gmt_time"_s].toNumber() > now; });
    if (next != season.end())
        return *next;
    return season.isEmpty() ? Value() : season.last();
}

int sideOf(const Value& match, const Value& club)
{
    return looselyEqual(match[u"club_1_id"_s], club) ? 1 : looselyEqual(match[u"club_2_id"_s], club) ? 2 : 0;
}
