#include "game/records/DataYouth.h"

#include "core/datas/RecordClass.h"

void Data_youthplayer::fill(const Value& row)
{
    Data_v_player_master::fill(row);
    // The rows of youth players have other names for these columns of all footballers.
    v_id = youthplayer_id;
    position = row.has(u"type"_s) ? row[u"type"_s].toText().toLower() : u"undefined"_s;
    talent_activated = v_talent_activated;
}

void Data_youthmatch::fill(const Value& row)
{
    Data_v_match_master::fill(row);
    // The rows of youth matches have other names for these columns of all matches.
    v_formation_id_1 = formation_1_id;
    v_formation_id_2 = formation_2_id;
}

RECORDS(youthRecords, Data_youthplayer, Data_youthmatch, Data_league_youth)
