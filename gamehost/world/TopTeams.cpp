#include "gamehost/world/TopTeams.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Squads.h"

namespace {

constexpr int Starters = 11;
constexpr int Places = 16;

} // namespace

// The gateway has a database for these clubs, which it calls "@@@".
bool TopTeams::isTopTeam(const Value& match, int side) { return match[u"club_%1_db"_s.arg(side)].toText() == u"@@@"; }

QList<Value> TopTeams::squad(const Value& clubId)
{
    const Value which = Value::record({{u"licenced_club_id"_s, clubId}});
    if (const QList<Value> known = _host.rows.matching(u"licenced_player"_s, which); !known.isEmpty())
        return known;
    const Value club = _host.rows.byId(u"licenced_club"_s, clubId);
    const Value type = _host.rows.table(u"formation_type"_s).first();
    for (int place = 1; place <= Places; ++place) {
        // Each footballer on the bench plays in the position of one of the first places.
        const int post = place > Starters ? place - Starters : place;
        const QString position = type[u"pos%1_slot_type"_s.arg(post)].toText().section(u'/', 0, 0);
        const quint32 id = clubId.toUInt() * 100 + quint32(place);
        Value player = _squads.newPlayer(club, position, club[u"strength11"_s].toNumber() / Starters, place, id);
        player.set(u"licenced_player_id"_s, id);
        player.set(u"licenced_club_id"_s, clubId);
        player.set(u"type"_s, position.toUpper());
        // Footballers of a top team have their position in "type" alone.
        player.remove(u"position"_s);
        _host.rows.add(u"licenced_player"_s, player);
    }
    return _host.rows.matching(u"licenced_player"_s, which);
}

Value TopTeams::lineUp(const Value& match, const Value& clubId)
{
    const QList<Value> players = squad(clubId);
    Value lineUp = Value::record({{u"licenced_formation_base_id"_s, match[u"match_id"_s]},
                                  {u"licenced_club_id"_s, clubId},
                                  {u"match_id"_s, match[u"match_id"_s]},
                                  {u"formation_type_id"_s, 1},
                                  {u"engagement"_s, 75},
                                  {u"tactic"_s, u"pressing"},
                                  {u"marking"_s, u"zone"},
                                  {u"captain"_s, players.value(2)[u"licenced_player_id"_s]}});
    for (int place = 1; place <= Places; ++place)
        lineUp.set(u"player%1_id"_s.arg(place), players.value(place - 1)[u"licenced_player_id"_s]);
    return lineUp;
}
