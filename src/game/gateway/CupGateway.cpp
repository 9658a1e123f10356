#include "game/gateway/CupGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/gateway/ClubParameters.h"
#include "game/records/DataClub.h"
#include "game/rules/KnockOutTree.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr Literal NationalCup = u"nationalCup", Masters = u"masters";

Ref<RPCRequest> ofOwnClub(const Literal& sContext)
{
    return Remote::getData(sContext, withOwnClub(Value::record({{u"action"_s, u"getInitial"}})));
}

Ref<RPCRequest> ofGroup(const Literal& sAction, qint64 nClass, int nGroup)
{
    return Remote::getData(
        Masters, Value::record({{u"action"_s, sAction}, {u"im_event_id"_s, nClass}, {u"group_id"_s, nGroup}}));
}

} // namespace

Ref<RPCRequest> CupGateway::ownCup() { return ofOwnClub(NationalCup); }

Ref<RPCRequest> CupGateway::cup(qint64 nCup, const KnockOutPage& page)
{
    return Remote::getData(NationalCup, Value::record({{u"action"_s, u"getForeignLeague"},
                                                       {u"cup_id"_s, nCup},
                                                       {u"round"_s, page.nRound},
                                                       {u"division"_s, page.nDivision}}));
}

Ref<RPCRequest> CupGateway::cupPage(qint64 nCup, const KnockOutPage& page, bool bOwn)
{
    return Remote::getData(NationalCup, Value::record({{u"action"_s, u"getKOMatchesTree"},
                                                       {u"cup_id"_s, nCup},
                                                       {u"division"_s, page.nDivision},
                                                       {u"divByClubID"_s, bOwn ? DataStorage::dataClub()->club_id : 0},
                                                       {u"round"_s, page.nRound}}));
}

Ref<RPCRequest> CupGateway::ownMasters() { return ofOwnClub(Masters); }

Ref<RPCRequest> CupGateway::masters(qint64 nClass, int nGroup, const KnockOutPage& page)
{
    return Remote::getData(Masters, Value::record({{u"action"_s, u"getForeignClass"},
                                                   {u"im_event_id"_s, nClass},
                                                   {u"group_id"_s, nGroup},
                                                   {u"round"_s, page.nRound},
                                                   {u"division"_s, page.nDivision}}));
}

Ref<RPCRequest> CupGateway::mastersPage(qint64 nClass, const KnockOutPage& page)
{
    return Remote::getData(Masters, Value::record({{u"action"_s, u"getKOMatchesTree"},
                                                   {u"im_event_id"_s, nClass},
                                                   {u"round"_s, page.nRound},
                                                   {u"division"_s, page.nDivision}}));
}

Ref<RPCRequest> CupGateway::mastersClubs(qint64 nClass)
{
    return Remote::getData(Masters, Value::record({{u"action"_s, u"getAttendeesOfClass"}, {u"im_event_id"_s, nClass}}));
}

Ref<RPCRequest> CupGateway::groupTable(qint64 nClass, int nGroup) { return ofGroup(u"getLeagueGroup", nClass, nGroup); }

Ref<RPCRequest> CupGateway::groupMatches(qint64 nClass, int nGroup)
{
    return ofGroup(u"getPrelimMatches", nClass, nGroup);
}
