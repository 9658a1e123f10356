#include "game/records/DataTransfer.h"

#include "core/datas/RecordClass.h"

void Data_transferplayer::fill(const Value& row)
{
    Data_v_player::fill(row);
    // The market shows nobody as injured, whatever the row says.
    injury = 0;
}

void Data_transfer_history::fill(const Value& row)
{
    if (const Value player = row[u"v_player"_s]; !player.isNone())
        v_player = as<Data_player>(carriedRecord(u"player"_s, player));
}

void Data_transfer_watchlist::fill(const Value& row)
{
    // The last argument is for the error only, if the value is no footballer.
    if (const Value player = row[u"v_transferplayer"_s]; !player.isNone())
        v_transferplayer = as<Data_transferplayer>(carriedRecord(u"transferplayer"_s, player, u"table: player"_s));
}

RECORDS(transferRecords, Data_transferplayer, Data_transfer_history, Data_transfer_watchlist)
