#pragma once

#include "core/datas/Data.h"

// Line-ups, their layouts and tactics, also of the youth team. Places 1 to 11 are on the pitch, 12 to 16 on the bench;
// a place holds a footballer's id or 0. Each COLUMN is read from the server's row; Data.h tells the kinds of columns.
// Some columns, such as `individual` and `priority`, have no use here.

class Data_formation_preset;

// A club's choices for a match.
class Data_v_formation_root : public Data {
    RECORD(Data_v_formation_root, Data, "")
    // The team's effort, from 0 to 100.
    COLUMN(qint64, engagement)
    // The footballers who are captain and take penalties, corners and free kicks, by their ids.
    COLUMN(qint64, captain)
    COLUMN(qint64, penalty)
    COLUMN(qint64, corner)
    COLUMN(qint64, freekick)
    COLUMN_CLEARED(QString, tactic, u"none"_s)
    // 1 if the team sets offside traps.
    COLUMN(qint64, offside_trap)
    // "zone" or "man".
    COLUMN_CLEARED(QString, marking, u"zone"_s)
    COLUMN(qint64, formation_type_id)
    // The card that is played for half-time; -1 if the line-up leaves it to the match.
    COLUMN(double, card_id, 0)
    COLUMN(qint64, match_id)
    COLUMN(qint64, carddeck_id)
    COLUMNS_1_TO_16(qint64, player, _id)
    // The line-up's formation_base_id, which some rows call "id"; 0 for presets.
    COLUMN(qint64, v_id)
    COLUMN_FROM("stamp", qint64, v_stamp)

protected:
    void fill(const Value& row) override;
};

// A line-up with what it did in its match.
class Data_v_formation_stats : public Data_v_formation_root {
    RECORD(Data_v_formation_stats, Data_v_formation_root, "")
    // The team's yellow and red cards, kilometres, passes and tackles.
    COLUMN(qint64, v_p_ycards)
    COLUMN(qint64, v_p_rcards)
    COLUMN(qint64, v_p_km)
    COLUMN(qint64, v_p_pass_r)
    COLUMN(qint64, v_p_tack_r)
    COLUMNS_1_TO_16(qint64, v_player, _grade)
    COLUMN(qint32, v_p_grade)
    COLUMN(qint32, v_offensiveness)
    COLUMN(qint32, v_experience)
    COLUMN(qint32, v_spirit)
    // The ids of footballers who have left the club since, by the columns that named them, such as "player1_id".
    COLUMN(Value, v_unavailable_players, Value::record())
};

// A club's line-up. Without a formation_base_id the server does not know it yet.
class Data_formation_base : public Data_v_formation_stats {
    RECORD(Data_formation_base, Data_v_formation_stats, "formation_base")
    COLUMN(qint64, club_id)
    COLUMN(qint64, individual)
    COLUMN(qint64, formation_base_id)
    COLUMN(qint64, stamp)
    COLUMN(qint64, v_is_home)
    COLUMN(QString, v_opponent_name)
    COLUMN(qint64, v_match_time)
    COLUMN(QString, v_goals_home)
    COLUMN(QString, v_goals_away)
    COLUMN(qint64, v_is_licenced)
    COLUMN(QString, v_match_type)
    COLUMN(QString, v_is_special_formation)
    COLUMN(qint64, v_strength)

    // Returns a new line-up with the choices of a preset.
    static Ref<Data_formation_base> createFormationFromPreset(const Data_formation_preset* preset);
};

// A saved line-up in a numbered slot.
class Data_formation_preset : public Data_v_formation_root {
    RECORD(Data_formation_preset, Data_v_formation_root, "formation_preset")
    COLUMN(qint64, formation_preset_id)
    COLUMN(qint64, club_id)
    COLUMN(qint64, slot)
    // The kind of match that it is for, such as "cup"; "free1" for any.
    COLUMN(QString, label)
    COLUMN(qint64, stamp)
    COLUMN_CLEARED(qint64, v_strength)

    static Ref<Data_formation_preset> createPresetFromFormation(const Data_formation_base* formation);
};

// The line-up of a licensed club.
class Data_licenced_formation_base : public Data_v_formation_stats {
    RECORD(Data_licenced_formation_base, Data_v_formation_stats, "licenced_formation_base")
    COLUMN(qint64, licenced_club_id)
    COLUMN(qint64, licenced_formation_base_id)
    COLUMN(qint64, licenced_formation_preset_id)
};

// A layout: the position and the place on the pitch of each footballer.
class Data_formation_type : public Data {
    RECORD(Data_formation_type, Data, "formation_type")
    static constexpr Literal FORMATION_MODE_REGULAR = u"regular";
    static constexpr Literal FORMATION_MODE_SPECIAL = u"special";

    COLUMN(double, formation_type_id)
    // The career level that the club needs for the layout.
    COLUMN(double, career_level)
    COLUMN(QString, mode)
    COLUMN(QString, name)
    COLUMN(QString, label)
    COLUMNS_1_TO_11(QString, pos, _slot_type)
    // From 0 at the left to 7000 at the right, and from 0 at the own goal to 10000 at the other one.
    COLUMNS_1_TO_11(double, pos, _x)
    COLUMNS_1_TO_11(double, pos, _y)
    COLUMN(double, priority)
    COLUMN(double, type)
    // Above 0 for an offensive layout, below 0 for a defensive one.
    COLUMN(qint32, offensive_value)
};

// A tactic of the constant tables.
class Data_tactic : public Data {
    RECORD(Data_tactic, Data, "tactic")
    COLUMN(qint64, tactic_id)
    COLUMN(QString, tactic_name)
    COLUMN(qint32, offensive_value)
};

// A youth team line-up.
class Data_youth_formation_base : public Data {
    RECORD(Data_youth_formation_base, Data, "youth_formation_base")
    COLUMN(qint64, youth_formation_base_id)
    COLUMN(qint64, club_id)
    COLUMN(qint64, youth_formation_type_id)
    COLUMNS_1_TO_11(qint64, player, _id)
    COLUMN(qint64, stamp)
};

// A layout of the youth team.
class Data_youth_formation_type : public Data {
    RECORD(Data_youth_formation_type, Data, "youth_formation_type")
    COLUMN(double, youth_formation_type_id)
    COLUMN(QString, name)
    COLUMN(QString, label)
    COLUMN(QString, type)
    COLUMNS_1_TO_11(double, pos, _x)
    COLUMNS_1_TO_11(double, pos, _y)
    COLUMNS_1_TO_11(QString, pos, _slot_type)
};

// A saved youth line-up.
class Data_youth_formation_preset : public Data {
    RECORD(Data_youth_formation_preset, Data, "youth_formation_preset")
    COLUMN(qint64, youth_formation_preset_id)
    COLUMN(qint64, youth_formation_type_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, label)
    COLUMNS_1_TO_11(qint64, player, _id)
    COLUMN(qint64, stamp)
};

// The grades of a youth line-up in a match. The server sends them in the columns that hold ids elsewhere.
class Data_youth_formation_stat : public Data {
    RECORD(Data_youth_formation_stat, Data, "youth_formation_stat")
    COLUMN(qint64, youth_formation_stat_id)
    COLUMN(qint64, youth_formation_base_id)
    COLUMN_FROM("player1_id", qint64, player1_grade)
    COLUMN_FROM("player2_id", qint64, player2_grade)
    COLUMN_FROM("player3_id", qint64, player3_grade)
    COLUMN_FROM("player4_id", qint64, player4_grade)
    COLUMN_FROM("player5_id", qint64, player5_grade)
    COLUMN_FROM("player6_id", qint64, player6_grade)
    COLUMN_FROM("player7_id", qint64, player7_grade)
    COLUMN_FROM("player8_id", qint64, player8_grade)
    COLUMN_FROM("player9_id", qint64, player9_grade)
    COLUMN_FROM("player10_id", qint64, player10_grade)
    COLUMN_FROM("player11_id", qint64, player11_grade)
    COLUMN(qint64, stamp)
};
