/*
 * Lists the one-on-one record classes and builds the record of what a club's reward has won.
 */
#include "game/records/DataOneOnOne.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"

void Data_club_torvel_1on1_reward_item::fill(const Value& row)
{
    // The row's own v_dataType, already read as a column, picks the class; without an item nothing
    // is built here.
    if (const Value item = row[u"v_dataEntity"_s]; !item.isNone())
        v_dataEntity = carriedRecord(v_dataType, item);
}

RECORDS(oneOnOneRecords, Data_v_torvel1on1, Data_torvel_1on1, Data_torvel_1on1_chain, Data_torvel_1on1_matchmaking,
        Data_torvel_1on1_reward_item, Data_club_torvel_1on1_reward_item, Data_v_torvel_1on1_ladder_rank, Data_torvel)
