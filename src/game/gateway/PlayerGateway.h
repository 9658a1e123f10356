#pragma once

#include "core/remoteservice/Order.h"

class Data_v_player;

// The calls about footballers of a squad. Those of the youth team are in YouthGateway, the market's in TransferGateway.
namespace PlayerGateway {

// Questions

// Asks for a footballer by his player_id, from the database of his country.
Ref<RPCRequest> player(qint64 nPlayer, const QString& sDatabase);
// Asks for the clubs that the footballer has played for, as results with the columns of player_career.
Ref<RPCRequest> career(qint64 nPlayer);
// Asks how the footballer has developed: rows of stats_player, the latest week first.
Ref<RPCRequest> weeks(const Data_v_player& player, int nWeeks);

// Orders

Order setNote(qint64 nPlayer, const QString& sNote);
Order setNumber(const Data_v_player& player, int nNumber);
Order setTrainingPosition(const Data_v_player& player, const QString& sPosition);
// Extends a footballer's contract, with the length and the wage that the gateway has offered.
Order extendContract(const Data_v_player& player, const Value& duration, const Value& wage);
// Sells a footballer at the price that the player was shown.
Order sell(const Data_v_player& player, qint64 nPrice);

} // namespace PlayerGateway
