#include "gamehost/world/OwnMatches.h"

#include "game/match/KQ_Const_Match.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"

#include <algorithm>

namespace {

using Const = KQ_Const_Match;

constexpr Literal BOOKED = u"booked_match";

} // namespace

OwnMatches::OwnMatches(const Ground& ground, const Matches& matches) : _ground(ground), _matches(matches) { moveOn(); }

void OwnMatches::moveOn()
{
    tellOf();
    book();
    select();
}

// Until it is played. From then on the client follows it by itself.
void OwnMatches::tellOf()
{
    for (const Value& match : _matches.of(_ground.rows.row(u"club.own"_s)[u"club_id"_s])) {
        const int state = match[u"v_time_state"_s].toInt();
        const quint32 id = match[u"match_id"_s].toUInt();
        const int known = _told.value(id, Const::STATE_FUTURE);
        if (match[u"played"_s].toBool() || state >= known || known <= Const::STATE_1ST_HALF)
            continue;
        _told.insert(id, state);
        _ground.gateway.push(u"match"_s, match);
    }
}

void OwnMatches::book()
{
    const double lifetime = _ground.rows.row(u"v_config_game"_s)[u"liveticker_lifetime"_s].toNumber();
    for (const Value& booking : _ground.rows.matching(BOOKED, Value::record({{u"v_auto_booked"_s, true}}))) {
        Value match = booking[u"data_match"_s];
        if (!match[u"played"_s].toBool() || match[u"v_endtime"_s].toNumber() + lifetime > _ground.time())
            continue;
        match.set(u"v_is_booked"_s, false);
        _ground.rows.remove(BOOKED, booking);
    }
    Value next = _matches.next(_ground.rows.row(u"club.own"_s)[u"club_id"_s]);
    const bool hasTicker =
        next[u"gmt_time"_s].toNumber() > 0 && !next[u"v_is_bye"_s].toBool() && !next[u"played"_s].toBool();
    if (!hasTicker || next[u"v_is_booked"_s].toBool())
        return;
    next.set(u"v_is_booked"_s, true);
    _ground.rows.add(
        BOOKED,
        Value::record({{u"match_id"_s, next[u"match_id"_s]}, {u"data_match"_s, next}, {u"v_auto_booked"_s, true}}));
}

// The own one that runs before all others, and what runs before what comes.
void OwnMatches::select() const
{
    QList<Value> bookings = _ground.rows.table(BOOKED);
    const auto rank = [](const Value& booking) {
        const Value match = booking[u"data_match"_s];
        const bool isRunning = match[u"v_is_running"_s].toBool(), isOwn = booking[u"v_auto_booked"_s].toBool();
        return isRunning ? (isOwn ? 0 : 1) : match[u"played"_s].toBool() ? 3 : 2;
    };
    const auto first = std::ranges::min_element(bookings, {}, rank);
    for (Value& booking : bookings) {
        const Value match = booking[u"data_match"_s];
        booking.set(u"v_selected"_s, looselyEqual(booking, *first));
        booking.set(u"v_match_time_state"_s, match[u"v_time_state"_s]);
        booking.set(u"v_has_individual_formation"_s, match[u"v_has_individual_formation"_s].toBool());
    }
}
