#include "game/gateway/OneOnOneGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Ownership.h"

namespace {

using State = Torvel1on1State;
using Contest = State::Contest;

constexpr Literal Matches = u"torvel1on1", Matchmaking = u"torvel1on1Matchmaking", Ladder = u"torvel1on1Ladder";

// Where the player can look what became of an order.
constexpr Literal Place = u"text_look_oneonone";

// What tells whether an order was done, if its answer is lost: a trace, or a function whose value the order changes

// Makes a trace in the stores. They are read anew before isDone is asked, so no question is needed. Where isDone can't
// tell, the player has to look himself.
Trace inStores(const std::function<std::optional<bool>()>& isDone)
{
    constexpr std::nullptr_t NoQuestion = nullptr;
    return {NoQuestion, [=](const DataVect&) { return isDone(); }, Place};
}

// Whether the player has asked for the match himself, by a search or by a challenge, and was not challenged. A
// challenge is "private", and its first club is the one that challenges.
bool isOwnWish(const Data_torvel_1on1& arrangement)
{
    return arrangement.type != u"private" || isOwnClub(arrangement.club_1_id, arrangement.club_1_db);
}

// Returns a text that changes whenever the player challenges or searches anew, since it holds the ids. The last match
// counts too, so that the text stays the same when a match ends.
QString newestWish(Contest contest)
{
    const State state;
    qint64 nNewest = 0;
    for (const Ref<Data_torvel_1on1>& arrangement : {state.arrangement(contest), state.lastArrangement(contest)})
        if (arrangement && isOwnWish(*arrangement))
            nNewest = std::max(nNewest, arrangement->torvel_1on1_id);
    const Ref<Data_torvel_1on1_matchmaking> entry = state.queueEntry(contest);
    return u"%1 %2"_s.arg(nNewest).arg(entry ? entry->torvel_1on1_matchmaking_id : 0);
}

// Returns the id of the latest match that both managers have agreed on. A challenge without an answer is none yet.
qint64 latestMatch(Contest contest)
{
    const State state;
    const Ref<Data_torvel_1on1> running = state.challenge(contest) ? nullptr : state.arrangement(contest);
    const Ref<Data_torvel_1on1> match = running ? running : state.lastArrangement(contest);
    return match ? match->torvel_1on1_id : 0;
}

// Returns the trace of a cancelled challenge or search: there is nothing to cancel any more. If there is another match
// now, somebody has accepted first.
Trace cancelTrace(Contest contest)
{
    const auto isDone = [contest, nBefore = latestMatch(contest)]() -> std::optional<bool> {
        if (latestMatch(contest) != nBefore)
            return std::nullopt;
        return !State().mayCancel(contest);
    };
    return inStores(isDone);
}

// Returns the cup that is played, or the last one: it stays there when it has ended.
Value latestCup()
{
    const Ref<Data_torvel_1on1_chain> chain = State().chain();
    return chain ? chain->torvel_1on1_chain_id : 0;
}

bool isWaiting(qint64 nChallenge)
{
    const Ref<Data_v_torvel1on1> row = State().row();
    return row && row->pennding_private_torvel1on1 && row->pennding_private_torvel1on1->torvel_1on1_id == nChallenge;
}

// Returns the trace of an accepted challenge: it has become a match. If it is gone and there is no match, it has
// expired or was taken back. Then the player has to look himself.
Trace acceptTrace(qint64 nChallenge)
{
    const auto isDone = [=]() -> std::optional<bool> {
        if (isWaiting(nChallenge))
            return false;
        if (latestMatch(State::Adhoc) == nChallenge || latestMatch(State::Cup) == nChallenge)
            return true;
        return std::nullopt;
    };
    return inStores(isDone);
}

// What the orders send

void add(Value& params, const OneOnOneTerms& terms)
{
    params.set(u"handicap"_s, int(terms.bHandicap));
    params.set(u"overtime"_s, int(terms.bOvertime));
    params.set(u"penalty"_s, int(terms.bPenalty));
    params.set(u"strengthType"_s, terms.sStrengthType);
    params.set(u"paymentType"_s, terms.sPaymentType);
}

// Returns the cup to which a new match belongs; null for a single match.
Value chainOf(Contest contest) { return contest == State::Adhoc ? Value(nullptr) : latestCup(); }

} // namespace

Ref<RPCRequest> OneOnOneGateway::stateOf(qint64 nClub, const QString& sDatabase)
{
    return Remote::getElement(Data_v_torvel1on1::DATA_ID, nClub, sDatabase);
}

static constexpr Literal Periods[] = {u"alltime", u"season", u"weekly"};

Ref<RPCRequest> OneOnOneGateway::ladder(const LadderPage& page)
{
    static constexpr Literal Actions[] = {u"all", u"buddies", u"byClubId"};
    return Remote::getData(Ladder,
                           Value::record({{u"clubId"_s, page.nClubId},
                                          {u"type"_s, Periods[page.period]},
                                          {u"action"_s, Actions[page.clubs]},
                                          {u"chunk"_s, page.nChunk},
                                          {u"ccode"_s, page.sCcode.isEmpty() ? Value(nullptr) : Value(page.sCcode)}}));
}

Ref<RPCRequest> OneOnOneGateway::ownRank(LadderPage::Period period)
{
    return Remote::getData(Ladder, Value::record({{u"type"_s, Periods[period]}, {u"action"_s, u"userRank"}}));
}

bool OneOnOneGateway::isClub(qint64 nClub, const QString& sDatabase) { return nClub != 0 && !sDatabase.isEmpty(); }

Order OneOnOneGateway::challenge(Contest contest, qint64 nClub, const QString& sDatabase, const OneOnOneTerms& terms,
                                 bool bPrepays)
{
    if (!isClub(nClub, sDatabase))
        return findOpponent(contest, terms);
    Value params = Value::record({{u"clubId"_s, nClub}, {u"clubDb"_s, sDatabase}});
    add(params, terms);
    params.set(u"prepay"_s, int(bPrepays));
    params.set(u"torvel1on1ChainId"_s, chainOf(contest));
    return {Remote::processData(Matches, u"invite"_s, params), [=] { return newestWish(contest); }};
}

Order OneOnOneGateway::findOpponent(Contest contest, const OneOnOneTerms& terms)
{
    Value params = Value::record();
    add(params, terms);
    params.set(u"torvel1on1ChainId"_s, chainOf(contest));
    return {Remote::processData(Matchmaking, u"create"_s, params), [=] { return newestWish(contest); }};
}

std::optional<Order> OneOnOneGateway::cancel(Contest contest)
{
    const State state;
    const auto order = [contest](const Literal& sContext, const QString& sColumn, qint64 nId) {
        return Order{Remote::processData(sContext, u"cancel"_s, Value::record({{sColumn, nId}})), cancelTrace(contest)};
    };
    if (const Ref<Data_torvel_1on1> challenge = state.challenge(contest))
        return order(Matches, u"torvel1on1Id"_s, challenge->torvel_1on1_id);
    if (const Ref<Data_torvel_1on1_matchmaking> entry = state.queueEntry(contest))
        return order(Matchmaking, u"torvel1on1MatchmakingId"_s, entry->torvel_1on1_matchmaking_id);
    return std::nullopt;
}

Order OneOnOneGateway::startCup(int nRounds, qint64 nMatch, const QString& sTeam)
{
    Value params = Value::record({{u"rounds"_s, nRounds}});
    if (!sTeam.isEmpty()) {
        params.set(u"specialMatchScheduleId"_s, nMatch);
        params.set(u"favTeam"_s, sTeam);
    }
    return {Remote::processData(Matches, u"startChain"_s, params), &latestCup};
}

Order OneOnOneGateway::endCup()
{
    return {Remote::processData(Matches, u"cancelChain"_s,
                                Value::record({{u"torvel1on1ChainId"_s, State().chain()->torvel_1on1_chain_id}})),
            [] { return State().hasActiveChain(); }};
}

Order OneOnOneGateway::accept(qint64 nChallenge, const QString& sPaymentType, qint64 nCup)
{
    const Value params =
        Value::record({{u"torvel1on1Id"_s, nChallenge},
                       {u"paymentType"_s, sPaymentType.isEmpty() ? Value(nullptr) : Value(sPaymentType)},
                       {u"torvel1on1ChainId"_s, nCup > 0 ? Value(nCup) : Value(nullptr)}});
    return {Remote::processData(Matches, u"accept"_s, params), acceptTrace(nChallenge)};
}

Order OneOnOneGateway::refuse(qint64 nChallenge)
{
    return {Remote::processData(Matches, u"deny"_s, Value::record({{u"torvel1on1Id"_s, nChallenge}})),
            [=] { return isWaiting(nChallenge); }};
}
