#include "game/records/DataFormation.h"

#include "core/datas/RecordClass.h"

void Data_v_formation_root::fill(const Value& row)
{
    set(u"v_id"_s, row[row.has(u"formation_base_id"_s) ? u"formation_base_id"_s : u"id"_s]);
}

// Returns the columns that line-ups and presets have in common. The others belong to one match or one slot.
static Value sharedColumns(const Data& formation)
{
    Value row = Value::record();
    // Eleven play, and five sit on the bench.
    for (int place = 1; place <= 16; ++place) {
        const QString column = u"player"_s + QString::number(place) + u"_id"_s;
        row.set(column, formation.get(column));
    }
    for (const QString& column :
         {u"captain"_s, u"corner"_s, u"club_id"_s, u"engagement"_s, u"formation_type_id"_s, u"freekick"_s, u"marking"_s,
          u"offside_trap"_s, u"penalty"_s, u"tactic"_s, u"stamp"_s})
        row.set(column, formation.get(column));
    return row;
}

Ref<Data_formation_base> Data_formation_base::createFormationFromPreset(const Data_formation_preset* preset)
{
    return newRecord<Data_formation_base>(sharedColumns(*preset));
}

Ref<Data_formation_preset> Data_formation_preset::createPresetFromFormation(const Data_formation_base* formation)
{
    return newRecord<Data_formation_preset>(sharedColumns(*formation));
}

// The bases have no rows of their own, so only the other records are registered.
PRIVATE_RECORDS(Data_v_formation_root, Data_v_formation_stats)
RECORDS(formationRecords, Data_formation_base, Data_formation_preset, Data_licenced_formation_base, Data_formation_type,
        Data_tactic, Data_youth_formation_base, Data_youth_formation_type, Data_youth_formation_preset,
        Data_youth_formation_stat)
