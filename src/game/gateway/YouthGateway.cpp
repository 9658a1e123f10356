#include "game/gateway/YouthGateway.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/gateway/LeagueId.h"
#include "game/records/DataFormation.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/records/DataYouth.h"
#include "game/records/ResultOf.h"
#include "game/records/YouthEnums.h"
#include "game/rules/LineUp.h"

namespace {

using Orders = KQ_Enum_YouthPlayerMonitoringState;

constexpr Literal Players = u"youthPlayers";

Ref<RPCRequest> players(const Literal& sFilter)
{
    return Remote::getData(Players, Value::record({{u"filter"_s, sFilter}}));
}

// Returns the columns that name a league. The youth's rows don't repeat the country.
Value columnsOf(const LeagueId& league)
{
    return Value::record(
        {{u"season"_s, league.nSeason}, {u"layer"_s, league.nLayer}, {u"division"_s, league.nDivision}});
}

// Observation

constexpr bool IsObserved = true;

// Makes an order about who is observed. bObserved says whether the footballer is afterwards: by that the client finds
// out in the squad whether an order was done whose answer is lost.
Order observationOrder(const Literal& sAction, qint64 nPlayer, bool bObserved, Value oParams = Value::record())
{
    oParams.set(u"youthplayer_id"_s, nPlayer);
    const auto isDone = [=](const DataVect& rows) {
        const auto* now = rows.getElementById<Data_youthplayer>(nPlayer);
        return (now && now->observe > 0) == bObserved;
    };
    return {Remote::processData(u"youthObserve"_s, sAction, oParams), {YouthGateway::activeSquad(), isDone}};
}

// Scouting

Value rowOf(const Value& players, qint64 nPlayer)
{
    for (const Value& player : players.values())
        if (player[u"youthplayer_id"_s].toUInt() == nPlayer)
            return player;
    return {};
}

// Tells by the answer to YouthGateway::scouting() whether an order was done; std::nullopt where it can't tell.
using IsDone = std::function<std::optional<bool>(const Value& oAnswer)>;

// Makes an order about a suggested footballer. If its answer is lost and isDone can't tell, the player reads that he
// should look at what his scouts suggest.
Order scoutingOrder(const Literal& sAction, qint64 nPlayer, const Value& oParams, const IsDone& isDone)
{
    return {Remote::setElement(Data_youthplayer::DATA_ID, nPlayer, sAction, oParams),
            {YouthGateway::scouting(), [isDone](const DataVect& rows) { return isDone(resultOf(rows)); },
             u"text_look_scouts"_s}};
}

IsDone isScouted(qint64 nPlayer)
{
    return [=](const Value& oAnswer) -> std::optional<bool> {
        const Value player = rowOf(oAnswer[u"suggested"_s], nPlayer);
        // A footballer who is no longer suggested tells nothing: the scouts bring others each day.
        if (player.isNone())
            return std::nullopt;
        return player[u"scouted"_s].toInt() > 0;
    };
}

} // namespace

Ref<RPCRequest> YouthGateway::activeSquad() { return players(u"activeSquad"); }

Ref<RPCRequest> YouthGateway::squad() { return players(u"activeSquadWithYouthConfig"); }

Ref<RPCRequest> YouthGateway::scouting() { return players(u"activeAndSuggestedWithConfig"); }

Ref<RPCRequest> YouthGateway::suggested() { return players(u"suggestedForScoutingWithConfig"); }

void YouthGateway::forgetPlayers()
{
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_DATA, {Players});
}

Ref<RPCRequest> YouthGateway::formationTypes(const QString& sDatabase)
{
    return Remote::getElements(Data_youth_formation_type::DATA_ID, sDatabase);
}

Ref<RPCRequest> YouthGateway::proposedLineUps()
{
    return readAnew(Remote::getData(u"youthFormation"_s, Value::record({{u"action"_s, u"temporaryPresets"}})));
}

Ref<RPCRequest> YouthGateway::league(const LeagueId& league)
{
    return Remote::getElements(Data_league_youth::DATA_ID, league.sCcode, columnsOf(league));
}

Ref<RPCRequest> YouthGateway::matches(const LeagueId& league)
{
    return Remote::getElements(Data_youthmatch::DATA_ID, league.sReceivedCcode, columnsOf(league), Remote::FirstRow,
                               Remote::AllRows, u"gmt_time"_s, u"ASC"_s);
}

Ref<RPCRequest> YouthGateway::matchReport(qint64 nMatch, const QString& sDatabase)
{
    return Remote::getData(u"youthReview"_s, Value::record({{u"youthmatchId"_s, nMatch}, {u"clubDb"_s, sDatabase}}));
}

Order YouthGateway::startObserving(qint64 nPlayer)
{
    return observationOrder(Orders::YOUTHPLAYER_START_OBSERVE, nPlayer, IsObserved);
}

Order YouthGateway::stopObserving(qint64 nPlayer)
{
    return observationOrder(Orders::YOUTHPLAYER_STOP_OBSERVE, nPlayer, !IsObserved);
}

Order YouthGateway::observeInstead(qint64 nPlayer, qint64 nObserved)
{
    return observationOrder(Orders::YOUTHPLAYER_SWITCH_OBSERVE, nPlayer, IsObserved,
                            Value::record({{u"switchWithPlayer_id"_s, nObserved}}));
}

Order YouthGateway::scout(qint64 nPlayer)
{
    return scoutingOrder(u"scout", nPlayer, Value::record({{u"card_id"_s, nullptr}, {u"youthplayer_id"_s, nPlayer}}),
                         isScouted(nPlayer));
}

Order YouthGateway::scoutWithCard(qint64 nPlayer, qint64 nCard)
{
    // With a card the gateway wants "cardId", and without one "card_id", as in scout().
    return scoutingOrder(u"scout", nPlayer, Value::record({{u"cardId"_s, nCard}}), isScouted(nPlayer));
}

Order YouthGateway::refuseSuggested(qint64 nPlayer)
{
    return scoutingOrder(u"removeScouted", nPlayer, Value::record({{u"youthplayer_id"_s, nPlayer}}),
                         [=](const Value& oAnswer) { return rowOf(oAnswer[u"suggested"_s], nPlayer).isNone(); });
}

Order YouthGateway::recruit(qint64 nPlayer, qint64 nReleased)
{
    return scoutingOrder(u"recruit", nPlayer,
                         Value::record({{u"release_youthplayer_id"_s, nReleased}, {u"youthplayer_id"_s, nPlayer}}),
                         [=](const Value& oAnswer) { return !rowOf(oAnswer[u"active"_s], nPlayer).isNone(); });
}

Order YouthGateway::promote(qint64 nPlayer)
{
    const auto hasLeft = [=](const DataVect& rows) { return !rows.getElementById<Data_youthplayer>(nPlayer); };
    return {Remote::setElement(Data_youthplayer::DATA_ID, nPlayer, wire::YOUTHPLAYER_PROMOTE,
                               Value::record({{u"youthplayer_id"_s, nPlayer}})),
            {activeSquad(), hasLeft}};
}

Order YouthGateway::setNote(qint64 nPlayer, const QString& sNote)
{
    return {Remote::setElement(Data_youthplayer::DATA_ID, nPlayer, u"note"_s, Value::record({{u"note"_s, sNote}})),
            Trace::sendAgain()};
}

Order YouthGateway::saveLineUp(const Data& lineUp, const QString& sLabel)
{
    Value oParams = Value::record({{u"label"_s, sLabel}});
    for (const QString& sColumn : {u"youth_formation_preset_id"_s, u"youth_formation_type_id"_s, u"club_id"_s})
        oParams.set(sColumn, lineUp.get(sColumn));
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        oParams.set(u"player%1_id"_s.arg(nPlace), LineUp::playerAt(lineUp, nPlace));
    return {Remote::processData(u"YouthFormation"_s, u"save"_s, oParams), Trace::sendAgain()};
}
