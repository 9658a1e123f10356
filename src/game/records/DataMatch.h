#pragma once

#include "core/datas/Data.h"

// Matches, what happens in them, and their reports. Each COLUMN is read from the server's row; Data.h tells the kinds
// of columns.

class Data_club;
class Data_formation_base;
class Data_keyevent;
class Data_torvel_1on1;
class Data_transfer_history;
class Data_v_club_master;
class Data_v_formation_root;
class Data_v_player_master;

// The columns of every row that describes a match.
class Data_v_match_master : public Data {
    RECORD(Data_v_match_master, Data, "")
    COLUMN(QString, match_type)
    COLUMN(qint64, club_1_id)
    COLUMN(QString, club_1_name)
    COLUMN(QString, v_club_1_name_full)
    COLUMN(qint64, club_2_id)
    COLUMN(QString, club_2_name)
    COLUMN(QString, v_club_2_name_full)
    COLUMN(qint64, gmt_time)
    COLUMN(bool, played)
    COLUMN(QString, result)
    COLUMN(qint64, goals_1)
    COLUMN(qint64, goals_2)
    COLUMN(qint64, v_formation_id_1)
    COLUMN(qint64, v_formation_id_2)
    // How many seconds before the kick-off the line-up can no longer be changed.
    COLUMN(qint64, v_formation_deadline)
    COLUMN(bool, v_formation_allowed)

    bool is1on1() const;

protected:
    void fill(const Value& row) override;
};

// A match. All who hold it share one object, which every later row updates. It has all columns of the gateway's row,
// also those that nothing here reads, such as stat_ha, v_pre_time or b_is_in_lifeticker.
class Data_match : public Data_v_match_master {
    RECORD(Data_match, Data_v_match_master, "match")
    COLUMN(qint64, match_id)
    // The place of the match's league in its country.
    COLUMN(qint64, layer)
    COLUMN(qint64, division)
    COLUMN(QString, club_1_avatar)
    COLUMN(QString, club_2_avatar)
    COLUMN(QString, club_1_db)
    COLUMN(QString, club_2_db)
    COLUMN(qint32, club_1_handicap)
    COLUMN(qint32, club_2_handicap)
    COLUMN(qint64, club_arena_id)
    COLUMN(QString, club_arena_name)
    // The ids under which the server keeps the line-ups of both clubs.
    COLUMN(qint64, formation_base_id1)
    COLUMN(qint64, formation_base_id2)
    // When the match was decided: "regular", "overtime" or "penalty".
    COLUMN(QString, result_type)
    COLUMN(qint64, stat_shots_1)
    COLUMN(qint64, stat_shots_2)
    COLUMN(qint64, stat_pass_1)
    COLUMN(qint64, stat_pass_2)
    COLUMN(qint64, stat_tack_1)
    COLUMN(qint64, stat_tack_2)
    COLUMN(qint64, stat_corner_1)
    COLUMN(qint64, stat_corner_2)
    COLUMN(qint64, stat_penalty_1)
    COLUMN(qint64, stat_penalty_2)
    COLUMN(qint64, stat_freekick_1)
    COLUMN(qint64, stat_freekick_2)
    COLUMN(qint64, stat_fouls_1)
    COLUMN(qint64, stat_fouls_2)
    // The home side's possession, in per cent.
    COLUMN(qint64, stat_posession)
    COLUMN(qint64, stat_offside_1)
    COLUMN(qint64, stat_offside_2)
    COLUMN(qint32, stat_ha)
    // The home side's share of the play in each of the nine zones of the pitch, in per cent: spqr_1 to spqr_9.
    COLUMNS_1_TO_9(qint64, spqr_, )
    COLUMN(qint64, ticketprice)
    COLUMN(qint64, visitor_seating)
    COLUMN(qint64, max_visitors)
    COLUMN(double, v_arena_level)
    COLUMN(qint64, v_account_id1)
    COLUMN(qint64, v_account_id2)
    COLUMN(qint64, v_career_level_club1)
    COLUMN(qint64, v_career_level_club2)
    COLUMN(qint64, v_strength11_club1)
    COLUMN(qint64, v_strength11_club2)
    COLUMN(qint64, v_standard_logo_active_club1)
    COLUMN(qint64, v_standard_logo_active_club2)
    COLUMN(qint64, v_standard_logo_type_id_club1)
    COLUMN(QString, v_standard_logo_pic_url_club1)
    COLUMN(qint64, v_standard_logo_color1_club1)
    COLUMN(qint64, v_standard_logo_color2_club1)
    COLUMN(qint64, v_standard_logo_type_id_club2)
    COLUMN(QString, v_standard_logo_pic_url_club2)
    COLUMN(qint64, v_standard_logo_color1_club2)
    COLUMN(qint64, v_standard_logo_color2_club2)
    // Whether the club follows the match in the live ticker.
    COLUMN(bool, v_is_booked)
    // Above 0 for a match against a licensed top team.
    COLUMN(qint64, v_licenced_match)
    COLUMN(qint64, v_speedup)
    COLUMN(qint64, v_is_running)
    // Whether the player's club has set a line-up for this very match.
    COLUMN(qint64, v_has_individual_formation)
    // Whether one club has no opponent, and goes on without playing.
    COLUMN(qint64, v_is_bye)
    // The score while the match runs, as the player reads it. v_live_goals has it in numbers.
    COLUMN(QString, v_live_goals_1)
    COLUMN(QString, v_live_goals_2)
    // When the server sent the row.
    COLUMN(qint64, v_delivered_stamp)
    // Up to when the live score has counted the goals.
    COLUMN(qint64, v_fe_last_update)
    // The cards for half-time: whether the player may see the other club's, whether he can still choose his own, and
    // which clubs have chosen one.
    COLUMN(qint64, v_show_opponent_card)
    COLUMN(qint64, v_card_setting_possible)
    COLUMN(qint64, v_is_card_set_club_1)
    COLUMN(qint64, v_is_card_set_club_2)
    COLUMN(qint32, v_round)
    COLUMN(qint64, v_cup_id)
    COLUMN(qint32, v_current_playtime)
    // When the match ends or has ended, in seconds since 1970.
    COLUMN(qint64, v_endtime)
    COLUMN(qint64, v_max_endtime)
    // The rounds of a penalty shoot-out, of which each takes a minute.
    COLUMN(qint64, v_penalty_rounds, 5)
    COLUMN(qint32, v_pre_time)
    COLUMN(qint32, v_hal_time)
    // The minutes of injury time in both halves.
    COLUMN(Value, v_inj_time)
    // A state of KQ_Const_Match.
    COLUMN(qint32, v_time_state)
    COLUMN(bool, b_is_in_lifeticker)
    // The player's own card for half-time, or 0, and the effort of his line-up.
    COLUMN(qint64, v_user_played_card)
    COLUMN(qint64, v_user_formation_engagement)
    COLUMN(QString, v_arena_theme_name)
    COLUMN(double, v_handicap_factor_1)
    COLUMN(double, v_handicap_factor_2)
    COLUMN(Value, v_live_goals, Value::list({0, 0}))

    // Returns how many times faster than real seconds those of the match run.
    qint64 speedup() const { return std::max<qint64>(v_speedup, 1); }
    // Sets the score while the match runs; -1 stands for none yet.
    void liveGoals(int home, int away);
    // Returns the winning club with "club_id", "club_db" and "pos" (1 home, 2 away); null for a draw.
    Value winner() const;

protected:
    void fill(const Value& row) override;
};

// A match that the club follows in the live ticker.
class Data_booked_match : public Data {
    RECORD(Data_booked_match, Data, "booked_match")
    COLUMN(qint64, booked_match_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(qint64, match_id)
    COLUMN(qint64, club_1_id)
    COLUMN(qint64, club_2_id)
    COLUMN(QString, club_1_db)
    COLUMN(QString, club_2_db)
    COLUMN(QString, club_1_name)
    COLUMN(QString, club_2_name)
    COLUMN(qint32, gmt_time)
    COLUMN(QString, match_type)
    COLUMN_CLEARED(qint32, v_match_time_state)
    COLUMN_CLEARED(bool, v_auto_booked)
    COLUMN(bool, v_has_individual_formation)
    COLUMN(bool, v_selected)
    COLUMN(qint32, stamp)
    COLUMN(qint32, goal_1)
    COLUMN(qint32, goal_2)
    COLUMN(Ref<Data_match>, data_match)
};

// A tie of two legs.
class Data_v_match_pair : public Data {
    RECORD(Data_v_match_pair, Data, "v_match_pair")
    COLUMN_BUILT(Ref<Data_match>, dataMatch_1, IfAbsent::Blank)
    COLUMN_BUILT(Ref<Data_match>, dataMatch_2, IfAbsent::Blank)
    // The club that has won both legs, as winner() returns it.
    COLUMN(Value, v_oPairWinnerClub)

protected:
    void fill(const Value& row) override;
};

// Everything about a played match.
class Data_v_match_report : public Data {
    RECORD(Data_v_match_report, Data, "v_match_report")
    COLUMN(Value, match)
    COLUMN_BUILT(Ref<Data_club>, club_home, IfAbsent::Blank)
    COLUMN_BUILT(Ref<Data_club>, club_away, IfAbsent::Blank)
    COLUMN_BUILT(Ref<Data_formation_base>, formation_home, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_formation_base>, formation_away, IfAbsent::Clear)
    COLUMN(QList<Ref<Data>>, player_home)
    COLUMN(QList<Ref<Data>>, player_away)
    COLUMN_BUILT(Ref<Data_torvel_1on1>, torvel1on1, IfAbsent::Clear)
    COLUMN_BUILT(QList<Ref<Data_keyevent>>, key_events, IfAbsent::Clear)

protected:
    void fill(const Value& row) override;
};

// The factors behind the influence figures beside a line-up. The coach, each tactic and each marking have one for every
// zone of the pitch; engagement has one for every step of the team's effort.
class Data_v_match_influence : public Data {
    RECORD(Data_v_match_influence, Data, "v_match_influence")
    COLUMN(Value, coach)
    COLUMN(Value, engagement)
    COLUMN(Value, marking)
    COLUMN(Value, tactic)
    COLUMN(Value, tactics)
    COLUMN(double, v_match_influence_id)
};

// A match of a schedule by its kind and id alone. Nothing in this client makes one: its rows would have the type of
// Data_v_match_influence, and become such records.
class Data_v_match_schedule : public Data {
    RECORD(Data_v_match_schedule, Data, "v_match_influence")
    COLUMN(QString, type)
    COLUMN(qint64, match_id)
};

// The answer of operations that give one value.
class Data_result : public Data {
    RECORD(Data_result, Data, "result")
    COLUMN(Value, value)
};

// A goal, a card, an injury or a substitution.
class Data_keyevent : public Data {
    RECORD(Data_keyevent, Data, "keyevent")
    COLUMN(qint64, keyevent_id)
    COLUMN(qint64, match_id)
    COLUMN(QString, event_type)
    // The minute, the time as it is sent, and the minute of injury time: 45.3 is the third one after minute 45.
    COLUMN(qint32, playtime)
    COLUMN_FROM("playtime", double, playtime_raw)
    COLUMN_FROM("playtime", qint32, injury_time)
    // 0 for the home side, 1 for the other.
    COLUMN_FROM("side", qint64, nSide)
    // The zone of the pitch, which nothing here reads.
    COLUMN(qint64, quad)
    COLUMN(qint64, player_id)
    COLUMN(QString, player_db)
    COLUMN(QString, v_playername)
    COLUMN(QString, v_jersey_number)

protected:
    void fill(const Value& row) override;
};

// One scene of a match event.
class Data_v_match_snipobject : public Data {
    RECORD(Data_v_match_snipobject, Data, "v_match_snipobject")
    COLUMN(qint64, nGMTTime)
    COLUMN(qint64, nGameSecs)
    // 0 for the home side, 1 for the other.
    COLUMN_FROM("side", qint64, nSide)
    // The side as it is sent: 1 for the home side, 2 for the other, 0 for neither.
    COLUMN_FROM("side", qint64, nRawSide)
    // The zone of the pitch, which nothing here reads.
    COLUMN_FROM("quad", qint64, nQuad)
    // The sentence of the commentary.
    COLUMN_FROM("snip", QString, sSnip)
    COLUMN_FROM("guid", QString, sGUID)
    // The side whose card works in the scene, or -1.
    COLUMN_FROM("card", qint32, nCardSide, -1)
    COLUMN_FROM("card_id", qint64, nCardId)
    // The footballers who act in the scene; 0 or -1 for nobody.
    COLUMN_FROM("home_player_id", double, nHomeActorId, 0)
    COLUMN_FROM("away_player_id", double, nAwayActorId, 0)
    // A talent that works in the scene: the id of its footballer, its name, and his side, or -1 if there is none.
    COLUMN_FROM("talent_player_id", qint64, nTalentActorId)
    COLUMN_FROM("talent", QString, sTalent)
    COLUMN_FROM("talent_side", qint32, nTalentSide, -1)

protected:
    void fill(const Value& row) override;
};

// What happened in a match, with the scenes that show it.
class Data_matchevent : public Data {
    RECORD(Data_matchevent, Data, "matchevent")
    COLUMN_FROM("matchevent_id", qint64, nMatchEventID)
    COLUMN_FROM("match_id", qint64, nMatch_id)
    COLUMN_FROM("event_type", QString, sEventType, u""_s)
    COLUMN_FROM("caption", QString, sCaption, u""_s)
    // The time as it is sent, the minute, and the minute of injury time, as in Data_keyevent.
    COLUMN_FROM("playtime", double, nRawPlayTime, 0)
    COLUMN_FROM("playtime", qint32, nPlayTime)
    COLUMN_FROM("playtime", qint32, nInjuryTime)
    COLUMN_FROM("keyevent_id", qint64, nKeyEvent)
    COLUMN_FROM("gmt_time", qint64, nGMTTime)
    // What the ticker tells besides the scenes: up to four values ("info1" ...), and a table.
    COLUMN(Value, oInfo)
    COLUMN(Value, aInfoTable)
    COLUMN_BUILT_FROM("v_snippets", QList<Ref<Data_v_match_snipobject>>, vDataSnippets, IfAbsent::Clear)
    COLUMN(Ref<Data_keyevent>, data_keyevent)

protected:
    void fill(const Value& row) override;
};

// Known only so that the log doesn't complain of its rows: nobody reads them.
class Data_v_snip_actor : public Data {
    RECORD(Data_v_snip_actor, Data, "v_snip_actor")
};

// One side of a match in the live ticker.
class LivetickerSide : public Data {
    RECORD(LivetickerSide, Data, "")
    COLUMN(Ref<Data_v_club_master>, dClub)
    COLUMN(Ref<Data_v_formation_root>, dFormation)
    COLUMN(QList<Ref<Data_v_player_master>>, vdPlayers)
    COLUMN(QList<Ref<Data_transfer_history>>, vdTransferHist)

protected:
    void fill(const Value& row) override;
};

// A match with clubs, line-ups and footballers, as the live ticker needs it.
class Data_v_liveticker_match : public Data {
    RECORD(Data_v_liveticker_match, Data, "v_liveticker_match")
    COLUMN(Ref<Data_match>, dMatch)
    COLUMN_BUILT_FROM("home", Ref<LivetickerSide>, oHome, IfAbsent::Blank)
    COLUMN_BUILT_FROM("away", Ref<LivetickerSide>, oAway, IfAbsent::Blank)

    // Returns the footballer's number; -1 when the side has no such footballer.
    int getPlayerTrikotNumber(qint64 playerId, bool isHome = true) const;
    QString toString() const override;

protected:
    void fill(const Value& row) override;
};
