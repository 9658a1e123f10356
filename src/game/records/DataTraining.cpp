/*
 * Builds the nested records of a training plan from a server row. A preset creates its days, a day
 * its six sessions, and a session its slots, each through newRecord. The fill methods read columns
 * such as weekday, so these must be set before fill runs. Weekday and session number are then
 * handed down from the day to the records below it.
 */
#include "game/records/DataTraining.h"

#include "core/datas/RecordClass.h"

void Data_v_trainingplan_session::fill(const Value& row)
{
    slots.clear();
    // A row with only slot2 still gives two slots, so slot2 keeps index 1; a row with neither
    // gives one.
    for (const QString& key : {u"slot1"_s, u"slot2"_s}) {
        // The first slot is always there, the second one only if the row names it.
        if (row[key].isNone() && !slots.isEmpty())
            continue;
        slots.append(newRecord<Data_v_trainingplan_slot>(row[key]));
    }
}

void Data_v_training::fill(const Value& row)
{
    for (const Ref<Data_v_trainingplan_card>& card : {cards->card1, cards->card2})
        card->weekday = weekday;
    sessions.clear();
    for (int i = 1; i <= 6; ++i) {
        // An empty session has its first slot, too.
        const Value sent = row[u"session"_s + QString::number(i)];
        // Anything but a record becomes an empty one, so session i is found at index i - 1.
        const auto session = newRecord<Data_v_trainingplan_session>(sent.isRecord() ? sent : Value::record());
        session->weekday = weekday;
        session->sessionIndex = i;
        // The slots exist only once the session has been built, so they are stamped afterwards.
        for (const Ref<Data_v_trainingplan_slot>& slot : session->slots) {
            slot->weekday = weekday;
            slot->sessionIndex = i;
        }
        sessions.append(session);
    }
}

void Data_v_trainingplan_preset::fill(const Value& row)
{
    days.clear();
    // Missing days leave no gap: with only monday and wednesday, wednesday has index 1.
    for (const QString& weekday :
         {u"monday"_s, u"tuesday"_s, u"wednesday"_s, u"thursday"_s, u"friday"_s, u"saturday"_s, u"sunday"_s})
        if (const Value day = row[weekday]; !day.isNone())
            days.append(newRecord<Data_v_trainingplan>(day));
}

int Data_trainingplan_session::getProgram(int slot) const
{
    return slot == 1 ? program_id_1 : slot == 2 ? program_id_2 : -1;
}

// The private ones are a base, and the records that only others build.
PRIVATE_RECORDS(Data_v_trainingplan_slot, Data_v_trainingplan_session, Data_v_trainingplan_card,
                Data_v_trainingplan_cards, Data_v_training)
RECORDS(trainingRecords, Data_v_trainingplan, Data_v_trainingplan_history, Data_v_trainingplan_preset_info,
        Data_v_trainingplan_preset, Data_v_trainingplan_efficiency, Data_trainingplan_session, Data_trainingprogram,
        Data_training_report)
