#pragma once

#include "core/datas/Data.h"

// The weekly training plan: days with sessions and cards, saved plans, programmes and reports. Data.h explains the
// COLUMN macros.

// A place for a programme.
class Data_v_trainingplan_slot : public Data {
    RECORD(Data_v_trainingplan_slot, Data, "")
    COLUMN(qint64, slotDefinitionId)
    COLUMN(qint64, sessionId)
    COLUMN_CLEARED(qint32, programId, -1)
    // The share of the programme's effect that counts here: half in each place of a split session.
    COLUMN(double, weightingFactor)
    // "unlocked", "unlockable" by a building, or "locked": then the player needs a higher level as well.
    COLUMN(QString, state)
    COLUMN(qint32, requiredManagerLevel)
    COLUMN(qint64, requiredBuildingId)
    COLUMN(Value, possiblePrograms)
    COLUMN(QString, weekday)
    COLUMN(qint64, sessionIndex)
};

// One of the six sessions of a day.
class Data_v_trainingplan_session : public Data {
    RECORD(Data_v_trainingplan_session, Data, "")
    COLUMN(QString, weekday)
    COLUMN(qint64, sessionIndex)
    COLUMN_FROM("video_count", qint64, videoCount)
    COLUMN(bool, isSplit)
    // How the coin of the session's boost has fallen; null until it was flipped.
    COLUMN(QString, coinFlip)
    COLUMN(QList<Ref<Data_v_trainingplan_slot>>, slots)

protected:
    void fill(const Value& row) override;
};

// A place for a training card.
class Data_v_trainingplan_card : public Data {
    RECORD(Data_v_trainingplan_card, Data, "")
    COLUMN(QString, weekday)
    COLUMN(qint64, cardId)
    COLUMN(qint64, cardSlotId)
};

// The places for cards of a day.
class Data_v_trainingplan_cards : public Data {
    RECORD(Data_v_trainingplan_cards, Data, "")
    COLUMN(QString, weekday)
    COLUMN_BUILT(Ref<Data_v_trainingplan_card>, card1, IfAbsent::Blank)
    COLUMN_BUILT(Ref<Data_v_trainingplan_card>, card2, IfAbsent::Blank)
};

// A day of a plan.
class Data_v_training : public Data {
    RECORD(Data_v_training, Data, "")
    COLUMN(QString, weekday)
    COLUMN(qint32, startstamp)
    COLUMN(QString, type)
    COLUMN_OF_ROW(Ref<Data_v_trainingplan_cards>, cards)
    COLUMN(QList<Ref<Data_v_trainingplan_session>>, sessions)

protected:
    void fill(const Value& row) override;
};

// A day of the current plan.
class Data_v_trainingplan : public Data_v_training {
    RECORD(Data_v_trainingplan, Data_v_training, "v_trainingplan")
};

// A past day.
class Data_v_trainingplan_history : public Data_v_training {
    RECORD(Data_v_trainingplan_history, Data_v_training, "v_trainingplan_history")
};

// What the list of saved plans tells about one of them.
class Data_v_trainingplan_preset_info : public Data {
    RECORD(Data_v_trainingplan_preset_info, Data, "v_trainingplan_preset_info")
    COLUMN(qint64, index)
    COLUMN(QString, name)
    COLUMN_CLEARED(qint32, last_update, -1)
    COLUMN(bool, is_valid)
    COLUMN(bool, in_use)
};

// A saved plan.
class Data_v_trainingplan_preset : public Data {
    RECORD(Data_v_trainingplan_preset, Data, "v_trainingplan_preset")
    COLUMN_OF_ROW(Ref<Data_v_trainingplan_preset_info>, info)
    COLUMN(QList<Ref<Data_v_training>>, days)

protected:
    void fill(const Value& row) override;
};

// How well the club trains. The row is asked for with the id 1.
class Data_v_trainingplan_efficiency : public Data {
    RECORD(Data_v_trainingplan_efficiency, Data, "v_trainingplan_efficiency")
    COLUMN_CLEARED(qint64, numOfUnlockedSessions)
    COLUMN_CLEARED(double, buildingLevelModifier)
    COLUMN_CLEARED(Value, buildingUpgrades)
};

// The session running now.
class Data_trainingplan_session : public Data {
    RECORD(Data_trainingplan_session, Data, "trainingplan_session")
    COLUMN_CLEARED(qint64, trainingplan_session_id, -1)
    COLUMN_CLEARED(qint32, program_id_1, -1)
    COLUMN_CLEARED(qint32, program_id_2, -1)

    // Returns the programme of slot 1 or 2.
    int getProgram(int slot) const;
};

// A training programme. Its effects are -1 where it has none.
class Data_trainingprogram : public Data {
    RECORD(Data_trainingprogram, Data, "trainingprogram")
    COLUMN(qint64, trainingprogram_id)
    COLUMN(QString, category)
    COLUMN(QString, player_type)
    COLUMN(QString, name)
    COLUMN(qint32, building_level)
    COLUMN_CLEARED(qint32, prop_form, -1)
    COLUMN_CLEARED(qint32, prop_freshness, -1)
    COLUMN_CLEARED(qint32, prop_stamina, -1)
    COLUMN_CLEARED(qint32, prop_off, -1)
    COLUMN_CLEARED(qint32, prop_mid, -1)
    COLUMN_CLEARED(qint32, prop_wng, -1)
    COLUMN_CLEARED(qint32, prop_def, -1)
    COLUMN_CLEARED(qint32, prop_kep, -1)
    COLUMN_CLEARED(qint32, talent, -1)
    COLUMN_CLEARED(qint32, tactic, -1)
};

// The report of one training day.
class Data_training_report : public Data {
    RECORD(Data_training_report, Data, "training_report")
    COLUMN(qint64, training_report_id)
    COLUMN(QString, training_report_db)
    COLUMN(qint64, club_id)
    COLUMN(QString, weekday)
    COLUMN(qint64, efficiency)
    COLUMN(qint64, sum_skill_gain)
    COLUMN(QString, focus)
    COLUMN(qint64, num_participants)
    COLUMN(qint64, num_players)
    COLUMN(qint64, team_stamina_start)
    COLUMN(qint64, team_stamina_end)
    COLUMN(qint64, team_stamina_boosted)
    COLUMN(qint64, team_form_start)
    COLUMN(qint64, team_form_end)
    COLUMN(qint64, team_form_boosted)
    COLUMN(qint64, team_freshness_start)
    COLUMN(qint64, team_freshness_end)
    COLUMN(qint64, team_freshness_boosted)
    COLUMN(QString, tactic_trained)
    COLUMN(qint32, v_tactic_trained_start)
    COLUMN(qint32, v_tactic_trained_end)
    COLUMN(bool, v_tactic_boosted)
    COLUMN(qint64, injury_player_id)
    COLUMN(qint64, injury_days)
    COLUMN(qint64, stamp)
    COLUMN(QString, v_mentor_text)
    COLUMN(QString, v_mentor_portrait_url)
    COLUMN(Value, v_trainingplan_history)
    COLUMN(Value, v_players_skill_gained)
    COLUMN(Value, v_players_talent_gained)
    COLUMN(Value, v_players_strength_gained)
    COLUMN(Value, v_youth_players_strength_gained)
    COLUMN(Value, v_players)
    COLUMN(Value, v_youthplayers)
};
