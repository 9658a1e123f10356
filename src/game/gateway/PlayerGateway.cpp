#include "game/gateway/PlayerGateway.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"

namespace {

// Makes an order about a footballer. valueOf() returns what only this order changes in his row: once that is another
// value, the order is done. A sale is also done when the footballer is no longer found.
template <class F>
Order decision(const Data_v_player& player, const Literal& sAction, const Value& oParams, const F& valueOf)
{
    const auto* before = DataStorage::dataVectPlayer()->getElementById<Data_player>(player.player_id);
    const auto isDone = [=, sBefore = before ? valueOf(*before) : QString()](const DataVect& rows) {
        const auto* now = rows.getElement<Data_player>();
        return now ? valueOf(*now) != sBefore : sAction == wire::PLAYER_SELL;
    };
    return {Remote::setElement(Data_player::DATA_ID, player.player_id, sAction, oParams),
            {PlayerGateway::player(player.player_id, player.player_db), isDone}};
}

} // namespace

Ref<RPCRequest> PlayerGateway::player(qint64 nPlayer, const QString& sDatabase)
{
    return Remote::getElement(Data_player::DATA_ID, nPlayer, sDatabase);
}

Ref<RPCRequest> PlayerGateway::career(qint64 nPlayer)
{
    return Remote::getData(u"career"_s, Value::record({{u"playerId"_s, nPlayer}}));
}

Ref<RPCRequest> PlayerGateway::weeks(const Data_v_player& player, int nWeeks)
{
    return Remote::getElements(Data_stats_player::DATA_ID, player.player_db,
                               Value::record({{u"player_id"_s, player.player_id}, {u"save_type"_s, u"weekly"}}),
                               Remote::FirstRow, nWeeks, u"save_stamp"_s, u"DESC"_s);
}

Order PlayerGateway::setNote(qint64 nPlayer, const QString& sNote)
{
    return {Remote::setElement(Data_player::DATA_ID, nPlayer, wire::PLAYER_NOTE, Value::record({{u"note"_s, sNote}})),
            Trace::sendAgain()};
}

Order PlayerGateway::setNumber(const Data_v_player& player, int nNumber)
{
    // The order leaves a trace, and is not simply sent again: the number would be taken by then, by the footballer
    // himself.
    return decision(player, wire::PLAYER_SET_NUMBER, Value::record({{u"trikot_number"_s, nNumber}}),
                    [](const Data_player& now) { return QString::number(now.trikot_number); });
}

Order PlayerGateway::setTrainingPosition(const Data_v_player& player, const QString& sPosition)
{
    // The order leaves a trace, and is not simply sent again: the time in which he learns less would begin anew.
    return decision(player, wire::PLAYER_SET_TRAINING_POSITION, Value::record({{u"position"_s, sPosition}}),
                    [](const Data_player& now) { return now.v_training_pos; });
}

Order PlayerGateway::extendContract(const Data_v_player& player, const Value& duration, const Value& wage)
{
    return decision(
        player, wire::PLAYER_EXTEND_CONTRACT, Value::record({{u"duration"_s, duration}, {u"wage"_s, wage}}),
        [](const Data_player& now) { return u"%1/%2"_s.arg(now.contract_stamp).arg(now.contract_duration); });
}

Order PlayerGateway::sell(const Data_v_player& player, qint64 nPrice)
{
    return decision(player, wire::PLAYER_SELL, Value::record({{u"price"_s, nPrice}}),
                    [](const Data_player& now) { return QString::number(now.club_id); });
}
