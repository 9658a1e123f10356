#include "game/records/DataQuest.h"

#include "core/datas/RecordClass.h"
#include "game/records/DataReward.h"

void Data_v_quest_list::fill(const Value& row)
{
    QStringList keys = row.keys();
    keys.sort();
    Value quests = Value::list();
    for (const QString& key : keys) {
        // This key ends the list. What is sorted behind it doesn't count.
        if (key == u"no_more_quests")
            break;
        if (key != u"id")
            quests.append(row[key]);
    }
    cue_list = newRecords<Data_club_quest>(quests);
}

// Only a base of other records: it has no rows of its own.
PRIVATE_RECORDS(Data_v_state_machine_task)
RECORDS(questRecords, Data_quest, Data_club_quest, Data_club_quest_task, Data_v_quest_list)
