#include "gamehost/world/CardPlays.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/Talents.h"

#include <algorithm>
#include <cmath>

namespace {

// The ids of the cards that bring a footballer on loan: one for each position, usual ones first, then top players.
constexpr int FirstLoanCard = 150;
constexpr int FirstTopLoanCard = 155;
constexpr double MostStrength = 10;
// The card that spares the legs of those who play.
constexpr Literal EASE = u"take_easy";

// The column of a footballer with the last card of each kind that was played on him.
constexpr Literal RESTS = u"v_cards_in_cooldown";

// Returns how much a card does. What the number counts depends on the card: percent, points, days or places.
double effectOf(const Value& card) { return card[u"trigger_threshold"_s].toNumber(); }

// Returns the kind of this card. After it a footballer must rest for a while from all cards of its kind.
QString restKind(const Value& card)
{
    return card[u"context"_s].toText() == u"talent" ? card[u"subcategory"_s].toText() : card[u"context"_s].toText();
}

} // namespace

CardPlays::CardPlays(const Host& host, Squads& squads, const Matches& matches)
    : _host(host),
      _squads(squads),
      _matches(matches),
      _deck(host),
      _rewards(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData setHalftimeCard"_s, this, &CardPlays::playOnMatch);
    gateway.on(u"setElement player play_card"_s, this, &CardPlays::playOnPlayer);
    gateway.on(u"setElement club play_card"_s, this, &CardPlays::playOnClub);
    gateway.on(u"processData hireLoanPlayer"_s, this, &CardPlays::hireLoanPlayer);
    gateway.on(u"setElement top_player buy_top_player"_s, this, &CardPlays::buyTopPlayer);
}

bool CardPlays::use(Answer& answer, const Value& card)
{
    if (!_deck.use(answer, card[u"card_id"_s]))
        return false;
    _rewards.giveCareerPoints(answer, card[u"career_points"_s].toInt(), u"card"_s);
    return true;
}

bool CardPlays::useForNewcomer(Answer& answer, const Value& card)
{
    if (_squads.freePlaces(_host.rows.row(u"club.own"_s)) > 0)
        return use(answer, card);
    answer.refuse(u"text_host_squad_full"_s);
    return false;
}

void CardPlays::finish(const Value& match) { _deck.spend(match[u"v_user_played_card"_s]); }

void CardPlays::playOnMatch(const Call& call, Answer& answer)
{
    Value match = _host.rows.byId(u"match"_s, call.parameters[u"matchId"_s]);
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    // 1 or 2; 0 if the club does not play in this match.
    const int side = sideOf(match, own);
    // How many seconds after the kick-off it is too late. The row has them as a number below 0.
    const double deadline = std::abs(_host.rows.row(u"v_config_match"_s)[u"dt_deadline_halftime_cards"_s].toNumber());
    const bool isTooLate = secondsPlayed(match, _host.time()) > deadline;
    const Value chosen = card(call);
    const bool isForMatches = !chosen.isRecord() || chosen[u"category"_s].toText() == u"action";
    if (side == 0 || isTooLate || !isForMatches)
        return answer.refuse(u"text_error_general"_s);
    // A one-on-one tires nobody.
    if (chosen[u"name"_s].toText() == EASE && match[u"match_type"_s].toText().startsWith(u"torvel"))
        return answer.refuse(u"text_host_card_one_on_one"_s);
    const Value id = chosen.isRecord() ? chosen[u"card_id"_s] : Value(0);
    if (!_deck.exchange(answer, match[u"v_user_played_card"_s], id))
        return;
    match.set(u"v_user_played_card"_s, id);
    applyToMatch(match, chosen, side);
    for (Value lineUp : _host.rows.matching(
             u"formation_base"_s, Value::record({{u"match_id"_s, match[u"match_id"_s]}, {u"club_id"_s, own}})))
        lineUp.set(u"card_id"_s, id);
    match.set(u"v_is_card_set_club_"_s + QString::number(side), int(id.toBool()));
    // For the window that asks, and for all screens that show the match.
    answer.add(u"match"_s, match);
    answer.notify(u"match"_s, match);
}

void CardPlays::applyToMatch(Value match, const Value& card, int side) const
{
    // A team that is urged on makes more effort, of which so much shows in attack and defence.
    constexpr double EffortWorth = 0.2;
    const QString name = card[u"name"_s].toText();
    const double percent = effectOf(card);
    double attack = 0, defence = 0;
    if (name == u"urge_on")
        attack = defence = percent * EffortWorth;
    else if (name == u"full_defence")
        defence = percent;
    else if (name == u"full_attack" || name == u"get_freekicks")
        attack = percent;
    match.set(cardColumn(u"attack"_s, side), attack);
    match.set(cardColumn(u"defence"_s, side), defence);
    match.set(cardColumn(u"freekicks"_s, side), name == u"get_freekicks" ? percent : 0);
    match.set(cardColumn(u"freshness"_s, side), name == EASE ? percent : 0);
    // With the result it may change whether there is extra time. A match without a kick-off has no end yet.
    if (match[u"gmt_time"_s].toNumber() > 0)
        _matches.setEnd(match);
}

void CardPlays::playOnPlayer(const Call& call, Answer& answer)
{
    Value player = _host.rows.byId(u"player"_s, call.rowId());
    const Value chosen = card(call);
    const bool isOwn = looselyEqual(player[u"club_id"_s], _host.rows.row(u"club.own"_s)[u"club_id"_s]);
    if (!isOwn || isResting(player, chosen))
        return answer.refuse(u"text_error_general"_s);
    if (chosen[u"context"_s].toText() == u"contract" && isBorrowed(player))
        return answer.refuse(u"text_host_borrowed"_s);
    if (!_deck.canPlay(chosen[u"card_id"_s]))
        return answer.refuse(u"text_host_no_card"_s);
    if (!applyToPlayer(player, chosen, call.parameters))
        return answer.refuse(u"text_host_card_useless"_s);
    // Only now is the card used up: a useless one stays in the deck.
    use(answer, chosen);
    if (chosen[u"cooldown"_s].toBool()) {
        const Value known = player[RESTS];
        Value rests = known.isRecord() ? known.copyOfMembers() : Value::record();
        rests.set(restKind(chosen),
                  Value::record({{u"cardId"_s, chosen[u"card_id"_s]}, {u"playStamp"_s, std::floor(_host.time())}}));
        player.set(RESTS, rests);
    }
    answer.notify(u"player"_s, player);
}

bool CardPlays::isResting(const Value& player, const Value& card) const
{
    const Value lastPlay = player[RESTS][restKind(card)];
    return lastPlay.isRecord() &&
           std::floor(_host.time()) - lastPlay[u"playStamp"_s].toNumber() < card[u"cooldown"_s].toNumber();
}

bool CardPlays::applyToPlayer(Value player, const Value& card, const Value& parameters) const
{
    const QString context = card[u"context"_s].toText();
    const Value rules = _host.rows.row(u"v_config_player"_s);
    if (context == u"condition")
        return applyToCondition(player, card);
    if (context == u"talent")
        return applyToTalent(player, card);
    if (context == u"nickname") {
        player.set(u"nickname"_s, parameters[u"nickname"_s].toText());
        return true;
    }
    if (context == u"contract") {
        // The last offer is the one for the longest contract.
        const QList<Value> offers = player[u"v_contracts"_s].values();
        signContract(player, _host.time(), rules[u"long_contract_duration"_s],
                     offers.isEmpty() ? player[u"wage"_s] : offers.last()[u"wage"_s]);
        return true;
    }
    // Some days after a change of his training position a footballer learns less. This card ends them.
    if (context != u"training_focus" || player[u"v_type_changed_days"_s].toInt() <= 0)
        return false;
    player.set(u"v_type_changed_days"_s, 0);
    return true;
}

bool CardPlays::applyToCondition(Value player, const Value& card) const
{
    const QString kind = card[u"subcategory"_s].toText();
    if (kind == u"footchange") {
        if (player[u"foot"_s].toText() == u"b")
            return false;
        Squads::learnOtherFoot(player);
        return true;
    }
    if (kind == u"injury")
        return applyToInjury(player, card);
    const QString column = u"prop_"_s + kind;
    const double value = player[column].toNumber();
    if (!(value < 100))
        return false;
    player.set(column, std::min(100.0, value + effectOf(card)));
    if (kind == u"form")
        player.set(u"form_tendency"_s, std::min(1, player[u"form_tendency"_s].toInt() + 1));
    return true;
}

bool CardPlays::applyToInjury(Value player, const Value& card) const
{
    const double daysLeft = player[u"injury"_s].toNumber(), amount = effectOf(card);
    // A short injury is a bruise, which has a card of its own.
    const bool isBruise = daysLeft <= _host.rows.row(u"v_config_player"_s)[u"bruised_max"_s].toNumber();
    const QString name = card[u"name"_s].toText();
    const bool isForBruises = name == u"remove_bruised";
    if (!(daysLeft > 0) || isBruise != isForBruises)
        return false;
    player.set(u"injury"_s, name == u"reduce_injury" ? std::max(0.0, daysLeft - amount) : 0.0);
    // A bruise is cured by vitamins, which the client shows for so many days.
    if (isBruise)
        player.set(u"doped_stamp"_s, std::floor(_host.time()) + amount * days::Day);
    return true;
}

bool CardPlays::applyToTalent(Value player, const Value& card) const
{
    const Value rules = _host.rows.row(u"v_config_player"_s);
    // The talent slots that the footballer has filled, and those that are open to be filled.
    const int filled = player[u"talent_level"_s].toInt(), opened = player[u"talent_activated"_s].toInt();
    if (card[u"subcategory"_s].toText() == u"encourage_talent") {
        // With every second slot he needs a card of a higher level.
        const int neededLevel = (filled + opened) / 2 + 1;
        if (filled + opened >= rules[u"max_talent_slots"_s].toInt() || card[u"level"_s].toInt() < neededLevel)
            return false;
        if (player[u"talent"_s].toText().isEmpty())
            player.set(u"talent"_s, Dice(player[u"player_id"_s].toUInt()).pick(rules[u"talents"_s].items()));
        player.set(u"talent_activated"_s, opened + 1);
        return true;
    }
    if (opened == 0)
        return false;
    trainTalent(player, effectOf(card), rules[u"talent_points_per_talent_level"_s]);
    return true;
}

void CardPlays::playOnClub(const Call& call, Answer& answer)
{
    Value club = _host.rows.row(u"club.own"_s);
    const Value chosen = card(call);
    const QString name = chosen[u"name"_s].toText();
    const double amount = effectOf(chosen);
    const double spirit = club[u"prop_spirit"_s].toNumber();
    const bool enlargesSquad = name == u"squad_spot" && club[u"v_left_slots_by_card"_s].toInt() > 0;
    const bool liftsSpirit = name == u"team_spirit" && spirit < 100;
    if (!enlargesSquad && !liftsSpirit)
        return answer.refuse(u"text_host_card_useless"_s);
    if (!use(answer, chosen))
        return;
    if (enlargesSquad) {
        grow(club, u"max_squad_size"_s, amount);
        grow(club, u"v_left_slots_by_card"_s, -amount);
    } else {
        club.set(u"prop_spirit"_s, std::min(100.0, spirit + amount));
    }
    answer.notify(u"club"_s, club);
}

void CardPlays::hireLoanPlayer(const Call& call, Answer& answer)
{
    const Value chosen = card(call);
    if (chosen[u"subcategory"_s].toText() != u"loan_player")
        return answer.refuse(u"text_error_general"_s);
    if (!useForNewcomer(answer, chosen))
        return;
    const int id = chosen[u"card_id"_s].toInt();
    const bool isTop = id >= FirstTopLoanCard;
    const QString position = _host.rows.row(u"v_config_player"_s)[u"positions"_s]
                                 .at(id - (isTop ? FirstTopLoanCard : FirstLoanCard))
                                 .toText();
    // A top player is as strong as can be.
    const double strength = isTop ? MostStrength : loanStrength();
    const Value talentSlots = _host.rows.row(u"v_config_game"_s)[u"loan_player"_s][u"talent_slots"_s];
    const QList<Value> talents = _host.rows.row(u"v_config_player"_s)[u"talents"_s].items();
    answer.add(u"player"_s, sign(answer, position, strength,
                                 Value::record({{u"player_type"_s, isTop ? u"top_loan"_s : u"loan"_s},
                                                {u"talent"_s, Dice(quint32(id)).pick(talents)},
                                                {u"talent_activated"_s, talentSlots}})));
}

// The footballer is a little stronger than the club's three best ones.
double CardPlays::loanStrength()
{
    QList<double> strengths;
    for (const Value& player : _squads.of(_host.rows.row(u"club.own"_s)[u"club_id"_s])) {
        if (player[u"player_type"_s].toText() == u"normal")
            strengths.append(player[u"strength"_s].toNumber());
    }
    std::sort(strengths.rbegin(), strengths.rend());
    const double best = (strengths.value(0) + strengths.value(1) + strengths.value(2)) / 3;
    const Value bonus = _host.rows.row(u"v_config_game"_s)[u"loan_player"_s];
    const double more = (bonus[u"min_strength_bonus"_s].toNumber() + bonus[u"max_strength_bonus"_s].toNumber()) / 2;
    return std::min(MostStrength, best + more);
}

void CardPlays::buyTopPlayer(const Call& call, Answer& answer)
{
    Value config = _host.rows.row(u"v_config_club"_s);
    const Value offer = config[u"topPlayer"_s];
    const Value chosen = card(call);
    if (!looselyEqual(offer[u"top_player_id"_s], call.rowId()) || chosen[u"name"_s].toText() != u"top_player")
        return answer.refuse(u"text_error_general"_s);
    if (!useForNewcomer(answer, chosen))
        return;
    // A top player stays with the club only for a while, as a borrowed footballer does.
    Value columns = Value::record(
        {{u"top_player"_s, true}, {u"player_type"_s, u"top_loan"}, {u"stamp"_s, std::floor(_host.time())}});
    for (const Value::Member& column : offer.members()) {
        // The offer shows the footballer in a shirt of its own. From now on he wears his club's.
        if (column.first != u"top_player_id" && !column.first.startsWith(u"v_jersey"))
            columns.set(column.first, column.second);
    }
    const Value duration = _host.rows.row(u"v_config_game"_s)[u"top_player_hired_duration"_s];
    columns.set(u"v_contract_end"_s, std::floor(_host.time()) + duration.toNumber());
    // In the offer the names of these columns begin with "v_".
    for (const QString& column : {u"age"_s, u"talent_level"_s, u"wage"_s})
        columns.set(column, offer[u"v_"_s + column]);
    answer.add(u"player"_s, sign(answer, offer[u"position"_s].toText(), offer[u"v_strength"_s].toNumber(), columns));
    config.remove(u"topPlayer"_s);
    answer.notify(u"v_config_club"_s, config);
}

Value CardPlays::sign(Answer& answer, const QString& position, double strength, const Value& columns)
{
    const Value club = _host.rows.row(u"club.own"_s);
    const int number = _squads.freeNumber(club[u"club_id"_s]);
    // Keeps the newcomer from being the twin of a footballer whom Squads has made.
    constexpr int OwnDice = 7700;
    const auto seed = quint32(OwnDice + number);
    Value player = _squads.newPlayer(club, position, std::round(strength * 10) / 10, number, seed);
    setColumns(player, columns);
    player.set(u"host_came"_s, std::floor(_host.time()));
    // A borrowed footballer stays for the length of a season, and signs no further contract.
    const int weeks = _host.rows.row(u"v_config_game"_s)[u"season_days"_s].toInt() / 7;
    if (isBorrowed(player))
        signContract(player, _host.time(), weeks, player[u"wage"_s]);
    const Value newcomer = _host.rows.add(u"player"_s, player);
    answer.notify(u"player"_s, newcomer);
    return newcomer;
}

Value CardPlays::card(const Call& call) const { return _host.rows.byId(u"card"_s, call.parameters[u"cardId"_s]); }
