#include "gamehost/world/TransferHistory.h"

#include "gamehost/Rows.h"

#include <cmath>

QString nameOf(const Value& player) { return player[u"firstname"_s].toText() + u' ' + player[u"surname"_s].toText(); }

void noteTransfer(Rows& rows, const PastTransfer& transfer)
{
    const Value& player = transfer.player;
    // What he was worth, to the seller ("sv") as to the buyer ("mv"). Footballers on the transfer market have it in "mv",
    // too.
    const Value value = player[player.has(u"mv"_s) ? u"mv"_s : u"v_max_sv"_s];
    for (const auto& [club, status] :
         {std::pair{transfer.seller, u"sold"_s}, std::pair{player[u"club_id"_s], u"bought"_s}}) {
        Value row = Value::record({{u"club_id"_s, club},
                                   {u"price"_s, transfer.price},
                                   {u"stamp"_s, std::floor(transfer.stamp)},
                                   {u"status"_s, status},
                                   {u"sv"_s, value.toText()},
                                   {u"mv"_s, value},
                                   {u"v_player"_s, transfer.isGone ? Value(nullptr) : player}});
        for (const QString& column : {u"player_db"_s, u"player_id"_s, u"firstname"_s, u"surname"_s, u"age"_s})
            row.set(column, player[column]);
        rows.add(u"transfer_history"_s, row);
    }
}

QList<Value> transfersOf(const Rows& rows, const Value& clubId, const Value& playerId)
{
    return rows.matching(u"transfer_history"_s, Value::record({{u"club_id"_s, clubId}, {u"player_id"_s, playerId}}));
}
