#include "gamehost/world/OneOnOne.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Honours.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Purse.h"
#include "gamehost/world/Social.h"

#include <algorithm>
#include <cmath>

namespace {

// All these times are in seconds.
constexpr int Minute = 60;
constexpr int AnswerAfter = 8;
constexpr int SearchTakes = 12;
constexpr int ExpiresAfter = 5 * Minute;
constexpr int KickOffAfter = 3 * Minute;
constexpr int ChallengedEvery = 60 * Minute;
// For so long nobody challenges the player after he has come home, and around his matches.
constexpr int Peace = 5 * Minute;
// One-on-ones run at six times the usual speed, and so take less than half an hour. The client has a sign for no other
// speed.
constexpr int Speed = 6;

constexpr Literal EVENT_CHALLENGED = u"1on1_challenged";
// The state row's column for a challenge that the player has received and not answered, as the gateway spells it.
constexpr Literal RECEIVED = u"pennding_private_torvel1on1";

enum class Reaction { Refuses, Ignores, Accepts };

// Returns how a club reacts to a challenge. Its id decides, so that it always does the same.
Reaction reactionOf(const Value& club)
{
    const quint32 kind = club[u"club_id"_s].toUInt() % 4;
    return kind == 0 ? Reaction::Refuses : kind == 1 ? Reaction::Ignores : Reaction::Accepts;
}

} // namespace

OneOnOne::OneOnOne(const Host& host, Matches& matches, Leagues& leagues, const News& news, const Honours& honours)
    : _host(host),
      _matches(matches),
      _news(news),
      _honours(honours),
      _rewards(host),
      _ladder(host, leagues),
      _state(host.rows.row(u"v_torvel1on1"_s)),
      _tournament(host.time()),
      _lastMoved(host.time()),
      _nextChallenge(host.time() + Peace)
{
    Value cup = _tournament.row();
    cup.set(u"cup_config"_s,
            Value::record({{u"v_trophies"_s, Value::list(_host.rows.table(u"host_special_cup_rewards"_s))}}));
    _state.set(u"v_special_cup"_s, cup);
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData torvel1on1 invite"_s, this, &OneOnOne::sendChallenge);
    gateway.on(u"processData torvel1on1 cancel"_s, this, &OneOnOne::cancelChallenge);
    gateway.on(u"processData torvel1on1 accept"_s, this, &OneOnOne::acceptChallenge);
    gateway.on(u"processData torvel1on1 deny"_s, this, &OneOnOne::denyChallenge);
    gateway.on(u"processData torvel1on1 startChain"_s, this, &OneOnOne::startChain);
    gateway.on(u"processData torvel1on1 cancelChain"_s, this, &OneOnOne::cancelChain);
    gateway.on(u"processData torvel1on1Matchmaking create"_s, this, &OneOnOne::startSearch);
    gateway.on(u"processData torvel1on1Matchmaking cancel"_s, this, &OneOnOne::cancelSearch);
    gateway.on(u"getElement v_torvel1on1"_s, this, &OneOnOne::answerState);
}

// Returns how the state row's columns for the call's match end: those for a match of a cup have an ending of their own.
QString OneOnOne::suffixOf(const Call& call)
{
    return call.parameters[u"torvel1on1ChainId"_s].isNone() ? QString() : CUP.text();
}

Value OneOnOne::ownClub() const { return _host.rows.row(u"club.own"_s); }

Value OneOnOne::searchOf(const QString& suffix) const
{
    const Value entry = _state[u"running_torvel_1on1_matchmaking"_s + suffix];
    // The row files may have an entry with the id 0, which stands for none.
    return entry[u"torvel_1on1_matchmaking_id"_s].toBool() ? entry : Value();
}

bool OneOnOne::isBusy() const
{
    return arrangementOf({}).isRecord() || arrangementOf(CUP).isRecord() || searchOf({}).isRecord() ||
           searchOf(CUP).isRecord();
}

void OneOnOne::pushState()
{
    _state.set(u"is_available"_s, !isBusy());
    _host.gateway.push(u"v_torvel1on1"_s, _state);
}

// Money

Value OneOnOne::nextCosts(const QString& suffix) const
{
    const Value rules = _host.rows.row(u"v_config_torvel1on1"_s);
    return suffix.isEmpty()
               ? rules[u"defaultCosts"_s]
               : rules[u"chainCostsPerRound"_s].at(_state[u"running_torvel_1on1_chain"_s][u"current"_s].toInt());
}

bool OneOnOne::pay(Answer& answer, const Value& costs, const QString& type, int times)
{
    const double price = costs[type].toNumber() * times;
    if (type == u"stars")
        return Purse(_host).payStars(answer, price);
    Value resources = _host.rows.row(u"v_club_resources"_s);
    if (type != u"mp" || resources[u"matchpoints"_s].toNumber() < price) {
        answer.refuse(u"text_notickets"_s);
        return false;
    }
    grow(resources, u"matchpoints"_s, -price);
    answer.notify(u"v_club_resources"_s, resources);
    return true;
}

void OneOnOne::refund(const Value& entry)
{
    const Value paid = entry[u"host_paid"_s];
    if (!paid.isRecord())
        return;
    const double amount = paid[u"amount"_s].toNumber();
    if (paid[u"type"_s].toText() == u"stars")
        return Purse(_host).bookStars(amount);
    Value resources = _host.rows.row(u"v_club_resources"_s);
    grow(resources, u"matchpoints"_s, amount);
    _host.gateway.push(u"v_club_resources"_s, resources);
}

// Challenges

Value OneOnOne::arrange(const Value& first, const Value& second, const QString& type, const Value& options)
{
    const double now = std::floor(_host.time());
    Value arrangement =
        _host.rows.add(u"torvel_1on1"_s, Value::record({{u"type"_s, type},
                                                        {u"status"_s, u"pending"},
                                                        {u"handicap"_s, options[u"handicap"_s].toInt()},
                                                        {u"with_overtime"_s, options[u"overtime"_s].toInt()},
                                                        {u"with_penalty"_s, options[u"penalty"_s].toInt()},
                                                        {u"v_ladder_point_loss"_s, ladderPoints(-1)},
                                                        {u"v_ladder_point_draw"_s, ladderPoints(0)},
                                                        {u"v_ladder_point_win"_s, ladderPoints(1)},
                                                        {u"stamp_created"_s, now}}));
    for (const auto& [club, side] : {std::pair(first, 1), std::pair(second, 2)}) {
        arrangement.set(u"club_%1_id"_s.arg(side), club[u"club_id"_s]);
        arrangement.set(u"club_%1_db"_s.arg(side), club[u"club_db"_s]);
        arrangement.set(u"club_%1_name"_s.arg(side), club[u"name"_s]);
        arrangement.set(u"strength_%1"_s.arg(side), club[u"strength11"_s]);
        arrangement.set(u"stamp_subscribed_%1"_s.arg(side), now);
    }
    return arrangement;
}

void OneOnOne::sendChallenge(const Call& call, Answer& answer)
{
    const Value rival = _host.rows.byId(u"club"_s, call.parameters[u"clubId"_s]);
    const QString suffix = suffixOf(call);
    if (!rival.isRecord() || looselyEqual(rival[u"club_id"_s], ownClub()[u"club_id"_s]))
        return answer.refuse(u"text_error_general"_s);
    if (Social::isIgnored(_host, rival[u"account_id"_s]))
        return answer.refuse(u"text_buddy_error_3"_s);
    if (isBusy())
        return answer.refuse(u"text_1on1_self_running"_s);
    const Value costs = nextCosts(suffix);
    const QString payment = call.parameters[u"paymentType"_s].toText();
    // The player can also pay for his rival.
    const int times = call.parameters[u"prepay"_s].toBool() ? 2 : 1;
    if (!pay(answer, costs, payment, times))
        return;
    Value challenge = arrange(ownClub(), rival, u"private"_s, call.parameters);
    challenge.set(u"host_paid"_s,
                  Value::record({{u"type"_s, payment}, {u"amount"_s, costs[payment].toNumber() * times}}));
    _state.set(u"running_torvel_1on1"_s + suffix, challenge);
    pushState();
}

void OneOnOne::startSearch(const Call& call, Answer& answer)
{
    const QString suffix = suffixOf(call);
    if (isBusy())
        return answer.refuse(u"text_1on1_self_running"_s);
    const Value costs = nextCosts(suffix);
    const QString payment = call.parameters[u"paymentType"_s].toText();
    if (!pay(answer, costs, payment))
        return;
    const Value club = ownClub();
    const double now = std::floor(_host.time());
    // The time serves as the id of the search.
    _state.set(u"running_torvel_1on1_matchmaking"_s + suffix,
               Value::record({{u"torvel_1on1_matchmaking_id"_s, now},
                              {u"club_id"_s, club[u"club_id"_s]},
                              {u"club_db"_s, club[u"club_db"_s]},
                              {u"strength_type"_s, call.parameters[u"strengthType"_s]},
                              {u"handicap"_s, call.parameters[u"handicap"_s]},
                              {u"with_overtime"_s, call.parameters[u"overtime"_s]},
                              {u"with_penalty"_s, call.parameters[u"penalty"_s]},
                              {u"host_options"_s, call.parameters},
                              {u"host_paid"_s, Value::record({{u"type"_s, payment}, {u"amount"_s, costs[payment]}})},
                              {u"stamp"_s, now}}));
    pushState();
}

void OneOnOne::cancelChallenge(const Call& call, Answer& answer)
{
    for (const QString& suffix : {QString(), CUP.text()}) {
        const Value challenge = arrangementOf(suffix);
        if (!looselyEqual(challenge[u"torvel_1on1_id"_s], call.parameters[u"torvel1on1Id"_s]) ||
            challenge[u"status"_s].toText() != u"pending")
            continue;
        refund(challenge);
        return clear(suffix);
    }
    answer.refuse(u"text_host_challenge_answered"_s);
}

void OneOnOne::cancelSearch(const Call& call, Answer& answer)
{
    for (const QString& suffix : {QString(), CUP.text()}) {
        const Value entry = searchOf(suffix);
        if (!looselyEqual(entry[u"torvel_1on1_matchmaking_id"_s], call.parameters[u"torvel1on1MatchmakingId"_s]))
            continue;
        refund(entry);
        return clear(suffix);
    }
    answer.refuse(u"text_host_opponent_found"_s);
}

void OneOnOne::clear(const QString& suffix)
{
    _state.remove(u"running_torvel_1on1"_s + suffix);
    _state.remove(u"running_torvel_1on1_matchmaking"_s + suffix);
    pushState();
}

void OneOnOne::acceptChallenge(const Call& call, Answer& answer)
{
    const Value challenge = _state[RECEIVED];
    if (!challenge.isRecord() || !looselyEqual(challenge[u"torvel_1on1_id"_s], call.parameters[u"torvel1on1Id"_s]))
        return answer.refuse(u"text_error_general"_s);
    const QString suffix = suffixOf(call);
    // A challenge for which its sender has paid is accepted without a payment.
    const Value payment = call.parameters[u"paymentType"_s];
    if (!payment.isNone() && !pay(answer, nextCosts(suffix), payment.toText()))
        return;
    clearReceived();
    startMatch(suffix, challenge);
}

void OneOnOne::denyChallenge(const Call& call, Answer& answer)
{
    const Value challenge = _state[RECEIVED];
    if (!looselyEqual(challenge[u"torvel_1on1_id"_s], call.parameters[u"torvel1on1Id"_s]))
        return answer.refuse(u"text_error_general"_s);
    clearReceived();
    pushState();
}

void OneOnOne::clearReceived()
{
    _news.forget(EVENT_CHALLENGED);
    // The challenge stands in both columns.
    _state.remove(RECEIVED);
    _state.remove(u"running_torvel_1on1"_s);
    _state.set(u"pending_request"_s, false);
}

Value OneOnOne::challengePlayer(const Value& rival)
{
    if (isBusy())
        return {};
    Value challenge = arrange(rival, ownClub(), u"private"_s, Value::record({{u"overtime"_s, 1}, {u"penalty"_s, 1}}));
    const Value chain = _state[u"running_torvel_1on1_chain"_s];
    const bool hasCup = chain[u"v_is_active"_s].toBool();
    challenge.set(u"v_valid_chain_id"_s, hasCup ? chain[u"torvel_1on1_chain_id"_s] : Value(0));
    challenge.set(u"v_chain_allowed_for_club"_s, true);
    challenge.set(u"v_chain_settings_valid"_s, true);
    _state.set(u"running_torvel_1on1"_s, challenge);
    _state.set(RECEIVED, challenge);
    _state.set(u"pending_request"_s, true);
    pushState();
    tellNews(EVENT_CHALLENGED, challenge);
    return challenge;
}

void OneOnOne::tellNews(const QString& name, const Value& arrangement)
{
    const auto club = [&](const QString& column) {
        const Value row = _host.rows.byId(u"club"_s, arrangement[column]);
        return Value::record({{u"club_id"_s, row[u"club_id"_s]},
                              {u"club_db"_s, row[u"club_db"_s]},
                              {u"club_name"_s, row[u"name"_s]},
                              {u"strength11"_s, row[u"strength11"_s]},
                              {u"v_data_avatar"_s, row}});
    };
    const bool isChallenge = name == EVENT_CHALLENGED;
    const Value costs = nextCosts({});
    _news.tell(Value::record(
        {{u"param"_s, arrangement[u"torvel_1on1_id"_s]},
         {u"data_user_event"_s, Value::record({{u"name"_s, name},
                                               {u"category"_s, u"torvel1on1"},
                                               {u"sticky"_s, isChallenge ? UntilDone : 0},
                                               {u"event_list_icon"_s, u"MENU__AB_CHALLENGES"}})},
         {u"locas"_s,
          Value::record({{u"clubChallenger"_s, club(u"club_1_id"_s)},
                         {u"club"_s, club(u"club_2_id"_s)},
                         // The name of the rival.
                         {u"0"_s, arrangement[isChallenge ? u"club_1_name"_s : u"club_2_name"_s]},
                         {u"minWinningPoints"_s, ladderPoints(-1)},
                         {u"maxWinningPoints"_s, ladderPoints(1)},
                         // Whether the match counts for a cup comes last, and is for the player to choose.
                         {u"options"_s, Value::list({arrangement[u"handicap"_s], arrangement[u"with_penalty"_s],
                                                     arrangement[u"with_overtime"_s], 0})},
                         {u"isPaid"_s, false},
                         {u"stars"_s, costs[u"stars"_s]},
                         {u"costsMatchPoints"_s, costs[u"mp"_s]}})}}));
}

// Time passes

void OneOnOne::moveOn()
{
    for (const QString& suffix : {QString(), CUP.text()})
        endWhatIsDue(suffix);
    const bool wasBestOfDay = _ladder.moveOn();
    if (wasBestOfDay)
        rewardDay();
    const bool hasTournamentChanged = _tournament.moveOn(_host.time());
    if (settlePicks() || hasTournamentChanged)
        pushState();
    letRivalChallenge();
}

void OneOnOne::letRivalChallenge()
{
    const double now = _host.time();
    // The world moves on with each call, so after a long pause the player has just come home. He finds no challenge at
    // his door: it would keep him from all else that he wants to play.
    if (now - std::exchange(_lastMoved, now) > Peace)
        _nextChallenge = std::max(_nextChallenge, now + Peace);
    if (now < _nextChallenge)
        return;
    // Nobody challenges the player while he plays or soon will: the new match would take the place of his own.
    const QList<Value> season = _matches.of(ownClub()[u"club_id"_s]);
    const bool isPlaying = std::ranges::any_of(season, [now](const Value& match) {
        const double kickOff = match[u"gmt_time"_s].toNumber();
        return !match[u"played"_s].toBool() && kickOff > 0 && kickOff < now + Peace;
    });
    if (isPlaying) {
        _nextChallenge = now + Peace;
        return;
    }
    _nextChallenge = now + ChallengedEvery;
    // Picks a rival of about the same strength: nobody likes to be beaten, nor to win without a fight.
    challengePlayer(equalRival(quint32(_nextChallenge)));
}

QList<Value> OneOnOne::rivals() const
{
    QList<Value> all = _host.rows.table(u"club"_s);
    all.removeIf([this](const Value& club) {
        return !club[u"account_id"_s].toBool() || looselyEqual(club[u"club_id"_s], ownClub()[u"club_id"_s]) ||
               Social::isIgnored(_host, club[u"account_id"_s]);
    });
    return all;
}

Value OneOnOne::anyRival(quint32 seed) const { return MixedDice(seed).pick(rivals()); }

Value OneOnOne::equalRival(quint32 seed) const
{
    // How many of the clubs with the most similar strength chance may pick from.
    constexpr int Closest = 5;
    QList<Value> all = rivals();
    const double own = ownClub()[u"strength11"_s].toNumber();
    const auto difference = [own](const Value& club) { return std::abs(club[u"strength11"_s].toNumber() - own); };
    std::ranges::stable_sort(all, {}, difference);
    return MixedDice(seed).pick(all.mid(0, Closest));
}

void OneOnOne::endWhatIsDue(const QString& suffix)
{
    const double now = _host.time();
    if (const Value entry = searchOf(suffix); entry.isRecord() && entry[u"stamp"_s].toNumber() + SearchTakes <= now) {
        const quint32 seed = entry[u"stamp"_s].toUInt();
        const Value rival = entry[u"strength_type"_s].toText() == u"equal" ? equalRival(seed) : anyRival(seed);
        return startMatch(suffix, arrange(ownClub(), rival, u"matchmaking"_s, entry[u"host_options"_s]));
    }
    const Value challenge = arrangementOf(suffix);
    if (challenge[u"status"_s].toText() != u"pending")
        return;
    const double waited = now - challenge[u"stamp_created"_s].toNumber();
    const bool isReceived = _state[u"pending_request"_s].toBool();
    if (!isReceived)
        return letRivalAnswer(suffix, challenge, waited);
    if (waited >= ExpiresAfter) {
        clearReceived();
        pushState();
    }
}

void OneOnOne::letRivalAnswer(const QString& suffix, const Value& challenge, double waited)
{
    const Reaction reaction = reactionOf(_host.rows.byId(u"club"_s, challenge[u"club_2_id"_s]));
    if (reaction == Reaction::Accepts && waited >= AnswerAfter) {
        tellNews(u"1on1_accepted"_s, challenge);
        return startMatch(suffix, challenge);
    }
    // The client has the same news for a refusal and for a challenge that was never answered.
    if ((reaction == Reaction::Refuses && waited >= AnswerAfter) || waited >= ExpiresAfter) {
        refund(challenge);
        tellNews(u"1on1_rejected"_s, challenge);
        clear(suffix);
    }
}

void OneOnOne::startMatch(const QString& suffix, Value arrangement)
{
    const bool isCup = !suffix.isEmpty();
    arrangement.set(u"status"_s, u"accepted");
    if (isCup)
        enterIntoCup(arrangement);
    Value match = _host.rows.add(
        u"match"_s, Value::record({{u"match_type"_s, isCup ? u"torvel-1on1"_s : u"torvel-1on1-adhoc"_s},
                                   {u"club_1_id"_s, arrangement[u"club_1_id"_s]},
                                   {u"club_2_id"_s, arrangement[u"club_2_id"_s]},
                                   {u"v_speedup"_s, Speed},
                                   {u"v_formation_deadline"_s, Minute},
                                   // After a draw a cup could neither go on nor end.
                                   {u"host_needs_winner"_s, isCup || arrangement[u"with_penalty"_s].toBool()},
                                   {u"host_has_overtime"_s, arrangement[u"with_overtime"_s]},
                                   // Kept for the match's report.
                                   {u"host_torvel1on1"_s, arrangement.copyOfMembers()}}));
    if (arrangement[u"handicap"_s].toBool())
        setHandicap(match, arrangement);
    constexpr double MinutesAhead = double(KickOffAfter) / Minute;
    // A kick-off that lies ahead is a negative number of minutes ago.
    _matches.kickOff(match, -MinutesAhead);
    arrangement.set(u"v_match"_s, match);
    _state.remove(u"running_torvel_1on1_matchmaking"_s + suffix);
    _state.set(u"running_torvel_1on1"_s + suffix, arrangement);
    if (isCup)
        _state[u"running_torvel_1on1_chain"_s][u"v_connected_1on1"_s].append(arrangement);
    pushState();
    _host.gateway.push(u"match"_s, match);
    _host.gateway.outdate(u"getData"_s, u"matches"_s);
}

void OneOnOne::setHandicap(Value match, const Value& arrangement)
{
    const double home = arrangement[u"strength_1"_s].toNumber(), away = arrangement[u"strength_2"_s].toNumber();
    match.set(u"v_handicap_factor_1"_s, std::min(1.0, away / home));
    match.set(u"v_handicap_factor_2"_s, std::min(1.0, home / away));
}

void OneOnOne::enterIntoCup(Value arrangement)
{
    Value chain = _state[u"running_torvel_1on1_chain"_s];
    chain.set(u"v_is_deleteable"_s, false);
    const bool isHome = looselyEqual(arrangement[u"club_1_id"_s], ownClub()[u"club_id"_s]);
    const QString number = isHome ? u"1"_s : u"2"_s;
    arrangement.set(u"torvel_1on1_chain_%1_id"_s.arg(number), chain[u"torvel_1on1_chain_id"_s]);
    // The cup lists its matches, so the match gets a copy without that list: else they would contain each other.
    Value active = chain.copyOfMembers();
    active.remove(u"v_connected_1on1"_s);
    arrangement.set(u"v_active_chain_"_s + number, active);
}

void OneOnOne::goOnAfter(const Value& match)
{
    for (const QString& suffix : {QString(), CUP.text()}) {
        Value arrangement = arrangementOf(suffix);
        if (!arrangement.isRecord() || !looselyEqual(arrangement[u"v_match"_s][u"match_id"_s], match[u"match_id"_s]))
            continue;
        const int lead = leadOf(match, sideOf(match, ownClub()[u"club_id"_s]));
        // The match has a copy of the arrangement, which its report shows.
        for (Value row : {arrangement, match[u"host_torvel1on1"_s]})
            row.set(u"v_ladder_point_result"_s, ladderPoints(lead));
        _ladder.count(lead);
        _state.set(u"last_torvel_1on1"_s + suffix, arrangement);
        if (!suffix.isEmpty())
            finishRound(_state[u"running_torvel_1on1_chain"_s], lead > 0);
        clear(suffix);
    }
}

void OneOnOne::rewardDay() const
{
    const Value pack = Value::record(
        {{u"reward_type"_s, u"boosterpack"}, {u"amount"_s, 1}, {u"entity"_s, _host.rows.row(u"boosterpack.rare"_s)}});
    _news.tell(newsOf(
        {.name = u"1on1_extra_win"_s, .category = u"torvel1on1"_s, .icon = u"MENU__AB_1ON1"_s, .sticky = UntilDone},
        Value::record(), Value::record({{u"v_rewards"_s, Value::list({pack})}})));
}

// Cups

void OneOnOne::startChain(const Call& call, Answer& answer)
{
    const int rounds = call.parameters[u"rounds"_s].toInt();
    const bool isSpecial = !call.parameters[u"favTeam"_s].isNone();
    // In a special cup the player picks favTeam as the winner of this match.
    const Value pickedMatch = _tournament.match(call.parameters[u"specialMatchScheduleId"_s]);
    if (isBusy() || _state[u"running_torvel_1on1_chain"_s][u"v_is_active"_s].toBool() || rounds <= 0)
        return answer.refuse(u"text_1on1_self_running"_s);
    // A match that is not in the tournament begins at not-a-number, and is refused too.
    if (isSpecial && !(pickedMatch[u"start_stamp"_s].toNumber() > _host.time()))
        return answer.refuse(u"text_host_match_begun"_s);
    // The time serves as the id of the cup.
    Value chain = Value::record({{u"torvel_1on1_chain_id"_s, std::floor(_host.time())},
                                 {u"rounds"_s, rounds},
                                 {u"current"_s, 0},
                                 {u"status"_s, u"running"},
                                 {u"type"_s, isSpecial ? u"special"_s : u"standard"_s},
                                 {u"v_connected_1on1"_s, Value::list()},
                                 {u"v_is_deleteable"_s, true},
                                 {u"v_is_active"_s, true}});
    if (isSpecial)
        addPick(chain, pickedMatch, call.parameters[u"favTeam"_s]);
    // nextCosts() reads the cup from the state.
    _state.set(u"running_torvel_1on1_chain"_s, chain);
    chain.set(u"v_costs"_s, nextCosts(CUP));
    pushState();
}

void OneOnOne::addPick(Value chain, Value match, const Value& team)
{
    match.set(u"fav_team"_s, team);
    chain.set(u"v_scFavTeam"_s, team);
    chain.set(u"v_scMatchScheduleId"_s, match[u"torvel_1on1_special_cup_match_schedule_id"_s]);
    chain.set(u"v_scOpponent"_s, match[looselyEqual(match[u"team1"_s], team) ? u"team2"_s : u"team1"_s]);
    chain.set(u"v_scMatchStartStamp"_s, match[u"start_stamp"_s]);
    chain.set(u"v_scMatchEnded"_s, false);
    chain.set(u"v_scWinner"_s, u"");
    chain.set(u"v_scIsBettingValid"_s, true);
    _picks.append(chain);
}

void OneOnOne::cancelChain(const Call& call, Answer& answer)
{
    const Value chain = _state[u"running_torvel_1on1_chain"_s];
    if (isBusy() || !chain[u"v_is_deleteable"_s].toBool() ||
        !looselyEqual(chain[u"torvel_1on1_chain_id"_s], call.parameters[u"torvel1on1ChainId"_s]))
        return answer.refuse(u"text_error_general"_s);
    _picks.removeIf([&](const Value& pick) { return looselyEqual(pick, chain); });
    // The calendar marks the match no more, unless an earlier cup counts on it too.
    const Value matchId = chain[u"v_scMatchScheduleId"_s];
    Value team = nullptr;
    for (const Value& pick : std::as_const(_picks)) {
        if (looselyEqual(pick[u"v_scMatchScheduleId"_s], matchId))
            team = pick[u"v_scFavTeam"_s];
    }
    if (Value match = _tournament.match(matchId); match.isRecord())
        match.set(u"fav_team"_s, team);
    _state.remove(u"running_torvel_1on1_chain"_s);
    pushState();
}

bool OneOnOne::settlePicks()
{
    bool isChanged = false;
    for (Value& pick : _picks) {
        Value match = _tournament.match(pick[u"v_scMatchScheduleId"_s]);
        const bool hasBegun = pick[u"v_scMatchStartStamp"_s].toNumber() <= _host.time();
        // The pick counts only if the player has won his cup before the match begins.
        if (hasBegun && pick[u"v_scIsBettingValid"_s].toBool() && pick[u"status"_s].toText() != u"won") {
            pick.set(u"v_scIsBettingValid"_s, false);
            isChanged = true;
        }
        if (!isDecided(match))
            continue;
        const QString team = pick[u"v_scFavTeam"_s].toText(), winner = winnerOf(match);
        match.set(u"fav_team_correct"_s, team == winner);
        pick.set(u"v_scWinner"_s, winner);
        pick.set(u"v_scMatchEnded"_s, true);
        isChanged = true;
        if (team == winner && pick[u"v_scIsBettingValid"_s].toBool())
            rewardPick(pick, match[u"type"_s].toText());
    }
    _picks.removeIf([](const Value& pick) { return pick[u"v_scMatchEnded"_s].toBool(); });
    return isChanged;
}

void OneOnOne::rewardPick(const Value& pick, const QString& matchType)
{
    const Value prizes = _state[u"v_special_cup"_s][u"cup_config"_s][u"v_trophies"_s];
    const Value pack = prizes.at(tierOf(pick))[u"rewards"_s][matchType][u"entBoosterpack"_s];
    _rewards.collect(
        Value::list({Value::record({{u"reward_type"_s, u"boosterpack"}, {u"amount"_s, 1}, {u"entity"_s, pack}})}));
    _news.tell(newsOf({.name = u"nations_cup_bonus"_s,
                       .category = u"torvel1on1"_s,
                       .icon = u"MENU__AB_SPECIAL_CUP"_s,
                       .place = u"carddeck"_s,
                       .label = u"cards_caps"_s},
                      Value::record({{u"countryname"_s, pick[u"v_scFavTeam"_s]}})));
}

int OneOnOne::tierOf(const Value& chain) const
{
    const bool isSpecial = chain[u"type"_s].toText() == u"special";
    const QList<Value> cups =
        _host.rows.row(u"v_config_torvel1on1"_s)[isSpecial ? u"chainRoundsSpecial"_s : u"chainRoundsStandard"_s]
            .items();
    const auto place = std::ranges::find(cups, chain[u"rounds"_s].toInt(), [](const Value& n) { return n.toInt(); });
    return int(std::min(place - cups.begin(), cups.size() - 1));
}

void OneOnOne::finishRound(Value chain, bool isWon)
{
    if (isWon)
        grow(chain, u"current"_s, 1);
    const bool isLast = chain[u"current"_s].toInt() >= chain[u"rounds"_s].toInt();
    if (isWon && !isLast) {
        chain.set(u"v_costs"_s, nextCosts(CUP));
        return;
    }
    chain.set(u"status"_s, isWon ? u"won"_s : u"lost"_s);
    chain.set(u"v_is_active"_s, false);
    if (!isWon)
        return;
    const int tier = tierOf(chain);
    const bool isSpecial = chain[u"type"_s].toText() == u"special";
    if (!isSpecial)
        _ladder.countCup(tier);
    _honours.rewardOneOnOneCup(_state[isSpecial ? u"chainTrophiesSpecial"_s : u"chainTrophiesStandard"_s].at(tier));
}

// Answers whether a club can be challenged. For all but the own one their ids decide: some are busy, and some may not
// play for a cup.
void OneOnOne::answerState(const Call& call, Answer& answer) const
{
    const quint32 id = call.rowId().toUInt();
    if (looselyEqual(ownClub()[u"club_id"_s], id))
        return answer.add(u"v_torvel1on1"_s, _state);
    answer.add(u"v_torvel1on1"_s, Value::record({{u"v_torvel1on1_id"_s, id},
                                                 {u"is_available"_s, id % 5 != 0},
                                                 {u"pending_request"_s, id % 7 == 0},
                                                 {u"pending_request_cup"_s, false},
                                                 {u"club_allowed_for_chain"_s, id % 6 != 0}}));
}
