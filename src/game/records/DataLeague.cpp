#include "game/records/DataLeague.h"

#include "core/datas/RecordClass.h"

void Data_v_live_table::fill(const Value& row)
{
    QStringList keys = row.keys();
    keys.removeOne(u"id"_s);
    keys.sort();
    vectVLeagueMaster.clear();
    for (const QString& key : keys) {
        const Ref<Data_v_league_master> entry = make<Data_v_league_master>();
        // "league_007" is of the type "league".
        entry->sType(key.chopped(std::min<qsizetype>(4, key.size())));
        entry->setData(row[key]);
        // Entries of the masters have the club's name in another column.
        if (entry->club_name.isEmpty())
            entry->club_name = row[key][u"v_club_name"_s].toText();
        vectVLeagueMaster.append(entry);
    }
}

void Data_v_league_allocation::fill(const Value& row)
{
    aOtherLeagues.clear();
    for (int i = 0; i < num_otherLeagues; ++i) {
        // The server puts the zeros before every number: the eleventh league is "otherLeague_0010".
        const Value league = row[u"otherLeague_00"_s + QString::number(i)];
        // The number may promise more than the row holds.
        if (league.isNone())
            break;
        aOtherLeagues.append(newRecord<Data_v_league_allocation_data>(league));
    }
}

void Data_im_league::fill(const Value& row)
{
    Data_v_league_master::fill(row);
    // Other tables name the club in club_name.
    if (row.has(u"v_club_name"_s))
        club_name = v_club_name;
}

PRIVATE_RECORDS(Data_v_league_master, Data_v_league_allocation_data, Data_v_league_delayed_allocation_data)
RECORDS(leagueRecords, Data_league, Data_v_league_live, Data_league_relegation, Data_v_live_table,
        Data_v_league_allocation, Data_im_cup, Data_im_league, Data_v_im_league_live, Data_im_subscription,
        Data_national_cup)
