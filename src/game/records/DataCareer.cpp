/*
 * Turns the entity in a career feature's row into a record of its own.
 */
#include "game/records/DataCareer.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataReward.h"

void Data_career_feature::fill(const Value& row)
{
    // sEntityTable must be filled by now; without an entity, dataEntity stays as it was.
    if (const Value value = row[u"entity"_s]; !value.isNone())
        dataEntity = carriedRecord(sEntityTable, value);
}

RECORDS(careerRecords, Data_career_feature, Data_club_achievement, Data_v_achievement_category,
        Data_v_achievement_summary, Data_trophy_type, Data_trophy_item)
