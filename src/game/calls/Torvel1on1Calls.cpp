/*
 * Turns the player's steps in the one-on-one mode into calls to the gateway, and gives each call a
 * way to tell from the client's own state whether it was done. The public methods build the
 * parameters and hand them to the caller's PendingWrite, together with a trace and the two
 * callbacks. The traces read Torvel1on1State anew whenever they are asked, so they depend on the
 * news having updated it. Some are a plain value that the order changes; others are an isDone
 * function that may also answer that it can't tell.
 */
#include "game/calls/Torvel1on1Calls.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Navigation.h"
#include "game/rules/Ownership.h"

static constexpr Literal Context = u"torvel1on1";
static constexpr Literal MatchmakingContext = u"torvel1on1Matchmaking";

static constexpr Literal Place = u"text_look_oneonone";

// A private arrangement counts only if the own club is club_1, so that a challenge from another
// club can't pass for the player's own. Any other type counts whoever is club_1.
static bool isOwnWish(const Data_torvel_1on1& arrangement)
{
    return arrangement.type != u"private" || isOwnClub(arrangement.club_1_id, arrangement.club_1_db);
}

// The newest challenge or search of the own club. It is known also when the match is over.
static QString newestWish(Torvel1on1State::Side side)
{
    const Torvel1on1State state;
    qint64 nNewest = 0;
    // Either of the two may be null and is skipped. Taking the larger id keeps the value steady
    // when an arrangement moves from current to last.
    for (const Ref<Data_torvel_1on1>& arrangement : {state.arrangement(side), state.lastArrangement(side)})
        if (arrangement && isOwnWish(*arrangement))
            nNewest = std::max(nNewest, arrangement->torvel_1on1_id);
    const Ref<Data_torvel_1on1_matchmaking> entry = state.queueEntry(side);
    // Both ids are needed, since a search may already have become a match. From "37 0", a new
    // search gives "37 5", and a match found at once gives "41 0"; both differ from before.
    return u"%1 %2"_s.arg(nNewest).arg(entry ? entry->torvel_1on1_matchmaking_id : 0);
}

// An open challenge is no match yet, so the last arrangement counts meanwhile. With challenge 41
// open after match 37 this returns 37; once 41 is running, or is over and the last one, it returns
// 41. Without any match it is 0.
static qint64 latestMatch(Torvel1on1State::Side side)
{
    const Torvel1on1State state;
    const Ref<Data_torvel_1on1> running = state.challenge(side) ? nullptr : state.arrangement(side);
    const Ref<Data_torvel_1on1> match = running ? running : state.lastArrangement(side);
    return match ? match->torvel_1on1_id : 0;
}

// Nobody waits any more, unless somebody has come first.
static Trace cancelTrace(Torvel1on1State::Side side)
{
    // nBefore is read when the trace is built, which is before the call starts.
    const auto isDone = [side, nBefore = latestMatch(side)](const DataVect&) -> std::optional<bool> {
        // This has to come first: a new match means that the order came too late, even if there is
        // nothing left to cancel.
        if (latestMatch(side) != nBefore)
            return std::nullopt;
        return !Torvel1on1State().mayCancel(side);
    };
    return {nullptr, isDone, Place};
}

// The last one stays there when it has ended.
static Value newestChain()
{
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    return chain ? chain->torvel_1on1_chain_id : 0;
}

static bool isWaiting(qint64 nTorvel1on1Id)
{
    // Comparing the id matters, since another club's challenge may have taken the place of this
    // one.
    const Ref<Data_v_torvel1on1> row = Torvel1on1State().row();
    return row && row->pennding_private_torvel1on1 && row->pennding_private_torvel1on1->torvel_1on1_id == nTorvel1on1Id;
}

// There is a match. A challenge that is gone without one has expired, or was taken back.
static Trace acceptTrace(qint64 nTorvel1on1Id)
{
    const auto isDone = [=](const DataVect&) -> std::optional<bool> {
        if (isWaiting(nTorvel1on1Id))
            return false;
        // The id alone doesn't tell on which side the match was put, so both are searched. A match
        // that is already over is found too.
        if (latestMatch(Torvel1on1State::Adhoc) == nTorvel1on1Id || latestMatch(Torvel1on1State::Cup) == nTorvel1on1Id)
            return true;
        return std::nullopt;
    };
    return {nullptr, isDone, Place};
}

void Torvel1on1Calls::prepareChallenge(qint64 nClubId, const QString& sClubDb, const QString& sClubName)
{
    Navigation::current().goToUser(
        UtilsViewScreen::getScreenClass(u"torvel1on1"_s, u"challenges"_s),
        Value::record({{u"club_id"_s, nClubId}, {u"club_db"_s, sClubDb}, {u"club_name"_s, sClubName}}));
}

void Torvel1on1Calls::invite(PendingWrite& call, Side side, const KQ_Struct_Torvel1on1Invitation& invitation,
                             const ResponseCallback& onResult, const ResponseCallback& onFailure)
{
    // Both parts of the club's key are needed. If one is missing, the order becomes a search, and
    // the club is not sent.
    const bool bIsDirect = invitation.clubId != 0 && !invitation.clubDb.isEmpty();
    Value oParams = Value::record();
    if (bIsDirect) {
        oParams.set(u"clubId"_s, invitation.clubId);
        oParams.set(u"clubDb"_s, invitation.clubDb);
    }
    oParams.set(u"handicap"_s, int(invitation.handicap));
    oParams.set(u"overtime"_s, int(invitation.overtime));
    oParams.set(u"penalty"_s, int(invitation.penalty));
    oParams.set(u"strengthType"_s, invitation.strengthType);
    oParams.set(u"paymentType"_s, invitation.paymentType);
    // A search leaves prepay out, even if the invitation has it set.
    if (bIsDirect)
        oParams.set(u"prepay"_s, int(invitation.prepay));
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    // Adhoc sends null, whereas the cup side sends the chain's id, or 0 if there is no chain.
    oParams.set(u"torvel1on1ChainId"_s,
                side == Side::Adhoc ? Value(nullptr) : Value(chain ? chain->torvel_1on1_chain_id : 0));
    call.start(
        Remote::processData(bIsDirect ? Context : MatchmakingContext, bIsDirect ? u"invite"_s : u"create"_s, oParams),
        [side] { return newestWish(side); }, onResult, onFailure, u"torvel1on1adhoc"_s);
}

// When it returns false, no call was started and neither callback will come. True only means that
// the call is under way.
bool Torvel1on1Calls::cancel(PendingWrite& call, Side side, const ResponseCallback& onResult,
                             const ResponseCallback& onFailure)
{
    const Torvel1on1State state;
    const Ref<Data_torvel_1on1> challenge = state.challenge(side);
    const Ref<Data_torvel_1on1_matchmaking> entry = state.queueEntry(side);
    if (!challenge && !entry)
        return false;
    // A challenge goes before a search if there are both. The context and the trace below must fit
    // the same choice.
    const Value oParams = challenge
                              ? Value::record({{u"torvel1on1Id"_s, challenge->torvel_1on1_id}})
                              : Value::record({{u"torvel1on1MatchmakingId"_s, entry->torvel_1on1_matchmaking_id}});
    call.start(Remote::processData(challenge ? Context : MatchmakingContext, u"cancel"_s, oParams), cancelTrace(side),
               onResult, onFailure, u"1on1InfoContainer"_s);
    return true;
}

void Torvel1on1Calls::startChain(PendingWrite& call, int nRounds, const ResponseCallback& onResult,
                                 const ResponseCallback& onFailure, qint64 nMatchScheduleId, const QString& sTeam)
{
    Value oParams = Value::record({{u"rounds"_s, nRounds}});
    // The team decides whether the cup is special: without one, nMatchScheduleId is ignored.
    if (!sTeam.isEmpty()) {
        oParams.set(u"specialMatchScheduleId"_s, nMatchScheduleId);
        oParams.set(u"favTeam"_s, sTeam);
    }
    call.start(Remote::processData(Context, u"startChain"_s, oParams), &newestChain, onResult, onFailure,
               u"cup_start"_s);
}

void Torvel1on1Calls::cancelChain(PendingWrite& call, const ResponseCallback& onResult,
                                  const ResponseCallback& onFailure)
{
    const qint64 nId = Torvel1on1State().chain()->torvel_1on1_chain_id;
    // newestChain() wouldn't do as a trace here, because an ended chain keeps its id. Whether a
    // chain is active does change.
    call.start(
        Remote::processData(Context, u"cancelChain"_s, Value::record({{u"torvel1on1ChainId"_s, nId}})),
        [] { return Torvel1on1State().hasActiveChain(); }, onResult, onFailure, u"cup_cancel"_s);
}

void Torvel1on1Calls::accept(PendingWrite& call, qint64 nTorvel1on1Id, const QString& sPaymentType, qint64 nChainId,
                             const ResponseCallback& onResult, const ResponseCallback& onFailure)
{
    // An empty payment type and a chain id of 0 or less are sent as null, so chain 12 goes out as
    // 12, but 0 as null.
    const Value oParams =
        Value::record({{u"torvel1on1Id"_s, nTorvel1on1Id},
                       {u"paymentType"_s, sPaymentType.isEmpty() ? Value(nullptr) : Value(sPaymentType)},
                       {u"torvel1on1ChainId"_s, nChainId > 0 ? Value(nChainId) : Value(nullptr)}});
    call.start(Remote::processData(Context, u"accept"_s, oParams), acceptTrace(nTorvel1on1Id), onResult, onFailure);
}

void Torvel1on1Calls::deny(PendingWrite& call, qint64 nTorvel1on1Id, const ResponseCallback& onResult,
                           const ResponseCallback& onFailure)
{
    // The trace turns from true to false when the challenge no longer waits for an answer.
    call.start(
        Remote::processData(Context, u"deny"_s, Value::record({{u"torvel1on1Id"_s, nTorvel1on1Id}})),
        [=] { return isWaiting(nTorvel1on1Id); }, onResult, onFailure);
}
