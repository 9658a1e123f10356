#include "game/calls/Torvel1on1Calls.h"

#include "core/remoteservice/RemoteService.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Navigation.h"

static constexpr Literal Context = u"torvel1on1";
static constexpr Literal MatchmakingContext = u"torvel1on1Matchmaking";

// Another one after a challenge of the own club, or a search, has begun or ended.
static QString ownWish(Torvel1on1State::Side side)
{
    const Torvel1on1State state;
    const Ref<Data_torvel_1on1> running = state.arrangement(side);
    const Ref<Data_torvel_1on1_matchmaking> entry = state.queueEntry(side);
    const bool bIsOwn = running && !state.isChallenged(side);
    return u"%1 %2"_s.arg(bIsOwn ? running->torvel_1on1_id : 0).arg(entry ? entry->torvel_1on1_matchmaking_id : 0);
}

static Trace chainTrace()
{
    return [] {
        const Torvel1on1State state;
        return Value(state.hasActiveChain() ? state.chain()->torvel_1on1_chain_id : 0);
    };
}

// Once it is answered, nobody waits for that any more.
static Trace answerTrace(qint64 nTorvel1on1Id)
{
    return [nTorvel1on1Id] {
        const Ref<Data_v_torvel1on1> row = Torvel1on1State().row();
        const bool bWaits = row && row->pennding_private_torvel1on1 &&
                            row->pennding_private_torvel1on1->torvel_1on1_id == nTorvel1on1Id;
        return Value(bWaits);
    };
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
    if (bIsDirect)
        oParams.set(u"prepay"_s, int(invitation.prepay));
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    oParams.set(u"torvel1on1ChainId"_s,
                side == Side::Adhoc ? Value(nullptr) : Value(chain ? chain->torvel_1on1_chain_id : 0));
    call.start(
        RemoteService::getInstance()->processData(bIsDirect ? Context : MatchmakingContext,
                                                  bIsDirect ? u"invite"_s : u"create"_s, oParams),
        [side] { return Value(ownWish(side)); }, onResult, onFailure, u"torvel1on1adhoc"_s);
}

bool Torvel1on1Calls::cancel(PendingWrite& call, Side side, const ResponseCallback& onResult,
                             const ResponseCallback& onFailure)
{
    const Torvel1on1State state;
    const Ref<Data_torvel_1on1> challenge = state.challenge(side);
    const Ref<Data_torvel_1on1_matchmaking> entry = state.queueEntry(side);
    if (!challenge && !entry)
        return false;
    const Value oParams = challenge
                              ? Value::record({{u"torvel1on1Id"_s, challenge->torvel_1on1_id}})
                              : Value::record({{u"torvel1on1MatchmakingId"_s, entry->torvel_1on1_matchmaking_id}});
    call.start(
        RemoteService::getInstance()->processData(challenge ? Context : MatchmakingContext, u"cancel"_s, oParams),
        [side] { return Value(ownWish(side)); }, onResult, onFailure, u"1on1InfoContainer"_s);
    return true;
}

void Torvel1on1Calls::startChain(PendingWrite& call, int nRounds, const ResponseCallback& onResult,
                                 const ResponseCallback& onFailure, qint64 nMatchScheduleId, const QString& sTeam)
{
    Value oParams = Value::record({{u"rounds"_s, nRounds}});
    if (!sTeam.isEmpty()) {
        oParams.set(u"specialMatchScheduleId"_s, nMatchScheduleId);
        oParams.set(u"favTeam"_s, sTeam);
    }
    call.start(RemoteService::getInstance()->processData(Context, u"startChain"_s, oParams), chainTrace(), onResult,
               onFailure, u"cup_start"_s);
}

void Torvel1on1Calls::cancelChain(PendingWrite& call, const ResponseCallback& onResult,
                                  const ResponseCallback& onFailure)
{
    const qint64 nId = Torvel1on1State().chain()->torvel_1on1_chain_id;
    call.start(RemoteService::getInstance()->processData(Context, u"cancelChain"_s,
                                                         Value::record({{u"torvel1on1ChainId"_s, nId}})),
               chainTrace(), onResult, onFailure, u"cup_cancel"_s);
}

void Torvel1on1Calls::accept(PendingWrite& call, qint64 nTorvel1on1Id, const QString& sPaymentType, qint64 nChainId,
                             const ResponseCallback& onResult, const ResponseCallback& onFailure)
{
    const Value oParams =
        Value::record({{u"torvel1on1Id"_s, nTorvel1on1Id},
                       {u"paymentType"_s, sPaymentType.isEmpty() ? Value(nullptr) : Value(sPaymentType)},
                       {u"torvel1on1ChainId"_s, nChainId > 0 ? Value(nChainId) : Value(nullptr)}});
    call.start(RemoteService::getInstance()->processData(Context, u"accept"_s, oParams), answerTrace(nTorvel1on1Id),
               onResult, onFailure);
}

void Torvel1on1Calls::deny(PendingWrite& call, qint64 nTorvel1on1Id, const ResponseCallback& onResult,
                           const ResponseCallback& onFailure)
{
    call.start(RemoteService::getInstance()->processData(Context, u"deny"_s,
                                                         Value::record({{u"torvel1on1Id"_s, nTorvel1on1Id}})),
               answerTrace(nTorvel1on1Id), onResult, onFailure);
}
