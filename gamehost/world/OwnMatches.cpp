#include "gamehost/world/OwnMatches.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/Matches.h"

#include <algorithm>

namespace {

using Const = KQ_Const_Match;

constexpr Literal BOOKED = u"booked_match";

} // namespace

OwnMatches::OwnMatches(const Host& host, const Matches& matches, const LineUps& lineUps)
    : _host(host),
      _matches(matches),
      _lineUps(lineUps)
{
    moveOn();
}

void OwnMatches::moveOn()
{
    noteEfforts();
    tellChanges();
    updateBookings();
    selectFirst();
}

void OwnMatches::noteEfforts() const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    for (Value match : _matches.of(own)) {
        if (match[u"played"_s].toBool() || match[u"v_formation_id_%1"_s.arg(sideOf(match, own))].toBool())
            continue;
        if (const Value preset = _lineUps.preset(match, own); preset.isRecord())
            match.set(u"v_user_formation_engagement"_s, preset[u"engagement"_s]);
    }
}

void OwnMatches::tellChanges()
{
    for (const Value& match : _matches.of(_host.rows.row(u"club.own"_s)[u"club_id"_s])) {
        if (match[u"played"_s].toBool())
            continue;
        // A later state has a smaller number. Those after the kick-off count as one.
        const Told current{std::max(match[u"v_time_state"_s].toInt(), Const::STATE_1ST_HALF),
                           match[u"v_show_opponent_card"_s].toBool()};
        Told& last = _told[match[u"match_id"_s].toUInt()];
        if (current.state >= last.state && current.showsCards == last.showsCards)
            continue;
        last = current;
        _host.gateway.push(u"match"_s, match);
    }
}

void OwnMatches::updateBookings()
{
    const double now = _host.time();
    const double lifetime = _host.rows.row(u"v_config_game"_s)[u"liveticker_lifetime"_s].toNumber();
    double lastBooked = now;
    for (const Value& booking : _host.rows.matching(BOOKED, Value::record({{u"v_auto_booked"_s, true}}))) {
        Value match = booking[u"data_match"_s];
        lastBooked = std::max(lastBooked, match[u"gmt_time"_s].toNumber());
        if (!match[u"played"_s].toBool() || match[u"v_endtime"_s].toNumber() + lifetime > now)
            continue;
        match.set(u"v_is_booked"_s, false);
        _host.rows.remove(BOOKED, booking);
    }
    for (Value match : _matches.of(_host.rows.row(u"club.own"_s)[u"club_id"_s])) {
        const double time = match[u"gmt_time"_s].toNumber();
        const bool hasTime = time > 0;
        if (!hasTime || match[u"v_is_bye"_s].toBool() || match[u"played"_s].toBool())
            continue;
        if (!match[u"v_is_booked"_s].toBool()) {
            match.set(u"v_is_booked"_s, true);
            _host.rows.add(BOOKED, Value::record({{u"match_id"_s, match[u"match_id"_s]},
                                                  {u"data_match"_s, match},
                                                  {u"v_auto_booked"_s, true}}));
        }
        // The matches come in the order of their kick-offs. Those after the next one are not booked yet, unless a later
        // one was the next until others came before it.
        if (time > now && time >= lastBooked)
            return;
    }
}

// The ticker opens with a running match, else with the next one, else with the last one. The club's own goes before
// those of others while it runs, and also when it is about to begin.
void OwnMatches::selectFirst() const
{
    constexpr int Soon = 5 * 60;
    const double now = _host.time();
    QList<Value> bookings = _host.rows.table(BOOKED);
    // The lowest rank comes first.
    const auto rank = [now](const Value& booking) {
        const Value match = booking[u"data_match"_s];
        const double time = match[u"gmt_time"_s].toNumber();
        const bool isOwn = booking[u"v_auto_booked"_s].toBool();
        if (match[u"v_is_running"_s].toBool())
            return std::pair(isOwn ? 0 : 2, -time);
        if (match[u"played"_s].toBool())
            return std::pair(4, -time);
        return std::pair(isOwn && time - now < Soon ? 1 : 3, time);
    };
    const auto first = std::ranges::min_element(bookings, {}, rank);
    for (Value& booking : bookings) {
        const Value match = booking[u"data_match"_s];
        booking.set(u"v_selected"_s, looselyEqual(booking, *first));
        booking.set(u"v_match_time_state"_s, match[u"v_time_state"_s]);
        booking.set(u"v_has_individual_formation"_s, match[u"v_has_individual_formation"_s].toBool());
    }
}
