#include "gamehost/world/NationalCup.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/Matches.h"

#include <bit>

namespace {

// The states of a club in the cup, as the client numbers them.
constexpr int NotThere = 0;
constexpr int Playing = 2;
constexpr int Out = 3;
// The states of a cup. The row files keep one that is not drawn, so that the client shows such a cup as well.
constexpr int NotDrawn = 0;
constexpr int Won = 1;
constexpr int Running = 2;

} // namespace

NationalCup::NationalCup(const Host& host, Leagues& leagues, Matches& matches)
    : _host(host),
      _leagues(leagues),
      _tree(host, matches, u"cup"_s)
{
    _host.gateway.on(u"getData nationalCup"_s, this, &NationalCup::answer);
}

void NationalCup::goOnAfter(const Value& match)
{
    if (match[u"match_type"_s].toText() != u"cup" || !match.has(u"v_cup_id"_s))
        return;
    const Value cup = _host.rows.byId(u"national_cup"_s, match[u"v_cup_id"_s]);
    drawRounds(cup);
    Value club = _host.rows.row(u"club.own"_s);
    if (sideOf(match, club[u"club_id"_s]) == 0)
        return;
    const bool isOut = _tree.isOut(cup[u"national_cup_id"_s], club[u"club_id"_s]);
    club.set(u"v_cup_round"_s, isOut ? Value(0) : cup[u"in_round"_s]);
    club.set(u"v_cup_status"_s, isOut ? u"kicked_out"_s : u"participation"_s);
    _host.gateway.push(u"club"_s, club);
}

void NationalCup::beginSeason(double later)
{
    Value cups = _host.rows.row(u"v_config_national_cup"_s)[u"cups_of_season"_s];
    for (Value cup : _host.rows.table(u"national_cup"_s)) {
        const Value old = cup[u"national_cup_id"_s];
        beginCup(_host.rows, cup, u"national_cup_id"_s, later);
        if (cup[u"v_cup_state"_s].toInt() == Won)
            cup.set(u"v_cup_state"_s, Running);
        // The configuration names each country's cups by their ids, layer by layer.
        for (Value ofCountry : cups.values()) {
            for (const QString& layer : ofCountry.keys()) {
                if (looselyEqual(ofCountry[layer], old))
                    ofCountry.set(layer, cup[u"national_cup_id"_s]);
            }
        }
    }
    drawRounds(ownCup());
    Value club = _host.rows.row(u"club.own"_s);
    // A cup has no place for all clubs of a country, and some countries have none.
    const bool takesPart = !_tree.matchesOf(ownCup()[u"national_cup_id"_s], club[u"club_id"_s]).isEmpty();
    club.set(u"v_cup_round"_s, int(takesPart));
    club.set(u"v_cup_status"_s, takesPart ? u"participation"_s : u"kicked_out"_s);
    _host.gateway.push(u"club"_s, club);
}

void NationalCup::beginDay() { drawRounds(ownCup()); }

Value NationalCup::ownCup() const
{
    const Value country = _host.rows.row(u"club.own"_s)[u"club_db"_s];
    return _host.rows.matching(u"national_cup"_s, Value::record({{u"ccode"_s, country}})).value(0);
}

void NationalCup::drawRounds(Value cup)
{
    if (cup[u"v_cup_state"_s].toInt() == NotDrawn)
        return;
    drawFirstRound(cup);
    const Value id = cup[u"national_cup_id"_s];
    const int lastRound = cup[u"v_max_rounds"_s].toInt();
    cup.set(u"in_round"_s, _tree.drawNext(id, cup[u"in_round"_s].toInt(), lastRound, cup[u"host_days"_s]));
    if (!_tree.winners(id, lastRound).isEmpty())
        cup.set(u"v_cup_state"_s, Won);
}

void NationalCup::drawFirstRound(const Value& cup)
{
    const Value id = cup[u"national_cup_id"_s];
    // The tree has 8, 16, 32 … seats. Those that the participants don't fill stay empty.
    const int participants = cup[u"participants"_s].toInt(), seatCount = int(std::bit_ceil(quint32(participants)));
    // Matches that the row files bring along keep their seats. The other clubs get those that are left.
    const QList<Value> drawn = _tree.matchesIn(id, 1);
    if (drawn.size() >= seatCount / 2)
        return;
    QList<Value> seats(seatCount);
    for (const Value& match : drawn) {
        const int firstSeat = match[u"host_place"_s].toInt() * 2;
        seats[firstSeat] = match[u"club_1_id"_s];
        seats[firstSeat + 1] = match[u"club_2_id"_s];
    }
    QList<Value> waiting = _leagues.clubsOf(cup[u"ccode"_s].toText());
    waiting.removeIf([&](const Value& club) {
        return std::ranges::any_of(drawn, [&](const Value& match) { return sideOf(match, club) > 0; });
    });
    // Whoever comes after the first round has missed this cup.
    if (cup[u"host_days"_s].at(0).toNumber() <= _host.time())
        waiting.removeIf(
            [&](const Value& club) { return looselyEqual(club, _host.rows.row(u"club.own"_s)[u"club_id"_s]); });
    // As long as seats must stay empty (0), each match has one club only, which goes on without playing.
    int emptySeats = seatCount - participants;
    for (int seat = 0; seat < seatCount; ++seat) {
        if (!seats[seat].isUndefined())
            continue;
        const bool staysEmpty = seat % 2 == 1 && emptySeats-- > 0;
        seats[seat] = staysEmpty ? Value(0) : waiting.takeFirst();
    }
    _tree.draw(id, 1, seats, cup[u"host_days"_s].at(0));
}

void NationalCup::answer(const Call& call, Answer& answer)
{
    const bool isInitial = call.action == u"getInitial";
    const Value cup = isInitial ? ownCup() : _host.rows.byId(u"national_cup"_s, call.parameters[u"cup_id"_s]);
    if (!cup.isRecord() && !isInitial)
        return answer.refuse(u"text_error_general"_s);
    if (cup.isRecord())
        drawRounds(cup);
    answer.add(u"result"_s, Value::record({{u"value"_s, isInitial ? ownView(cup) : chosenView(cup, call)}}));
}

Value NationalCup::ownView(const Value& cup) const
{
    constexpr int FirstPage = 1;
    const Value config = _host.rows.row(u"v_config_national_cup"_s);
    // A country may have no cup.
    if (!cup.isRecord())
        return Value::record({{u"config"_s, config}, {wire::CLUB_STATE, NotThere}});
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    Value view = page(cup, cup[u"in_round"_s].toInt(), FirstPage, own);
    view.set(u"config"_s, config);
    view.set(u"club_cup"_s, cup);
    addOwnState(view, cup);
    return view;
}

Value NationalCup::chosenView(const Value& cup, const Call& call) const
{
    const int chosenRound = call.parameters[u"round"_s].toInt();
    const int round = chosenRound > 0 ? chosenRound : cup[u"in_round"_s].toInt();
    Value view = page(cup, round, call.parameters[u"division"_s].toInt(), call.parameters[u"divByClubID"_s]);
    if (call.action == u"getForeignLeague")
        view.set(u"nowSelectedCup"_s, cup);
    // Without this list the client keeps what it has: the own club's matches.
    if (!looselyEqual(cup[u"national_cup_id"_s], ownCup()[u"national_cup_id"_s]))
        view.remove(wire::TREE_MATCHES_OF_CLUB);
    return view;
}

void NationalCup::addOwnState(Value value, const Value& cup) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s], id = cup[u"national_cup_id"_s];
    const QList<Value> matches = _tree.matchesOf(id, own);
    value.set(wire::CLUB_STATE, matches.isEmpty() ? NotThere : _tree.isOut(id, own) ? Out : Playing);
    if (matches.isEmpty())
        return;
    value.set(wire::CLUB_DIVISION, matches.last()[u"host_place"_s].toInt() / matchesPerPage() + 1);
    value.set(wire::CLUB_ROUND, matches.last()[u"v_round"_s]);
}

int NationalCup::matchesPerPage() const
{
    return _host.rows.row(u"v_config_national_cup"_s)[u"matches_per_column"_s].toInt();
}

Value NationalCup::page(const Value& cup, int round, int division, const Value& club) const
{
    const Value id = cup[u"national_cup_id"_s];
    Value page = _tree.page(id, round, division, club, matchesPerPage());
    const QList<Value> last = _tree.matchesIn(id, cup[u"v_max_rounds"_s].toInt());
    page.set(wire::TREE_FINAL, last.isEmpty() ? Value(nullptr) : last.first());
    return page;
}
