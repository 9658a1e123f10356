#pragma once

#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"

// The youth team: footballers, matches and league. Data.h explains the COLUMN macros.

// A youth player. What the club has not observed yet is -1.
class Data_youthplayer : public Data_v_player_master {
    RECORD(Data_youthplayer, Data_v_player_master, "youthplayer")
    COLUMN(qint64, youthplayer_id)
    COLUMN(QString, youthplayer_db)
    // The footballer's position as the server writes it, in capitals.
    COLUMN(QString, type)
    COLUMN(qint64, advanced_scouting)
    COLUMN(qint64, age_update_stamp)
    COLUMN(qint32, birth_season)
    COLUMN(qint32, birth_seasonday)
    COLUMN(qint32, birth_age)
    COLUMN(qint32, pic_fullsize)
    // How many days the footballer has been observed.
    COLUMN(qint32, observe_progress)
    // The place among those who are observed, from 1; 0 for none.
    COLUMN(qint32, observe)
    // Above 0 once the footballer was scouted, taken into the youth team, promoted to the first team, or released.
    COLUMN(qint32, scouted)
    COLUMN(double, recruited)
    COLUMN(double, promoted)
    COLUMN(qint32, released)
    COLUMN(qint32, play)
    // The card by which the footballer was scouted; 0 or -1 for none.
    COLUMN(double, scout_card_id, 0)
    COLUMN(Value, v_other_observed_ids)
    COLUMN(bool, v_is_promoteable)
    COLUMN(qint32, v_talent_activated)
    COLUMN(qint32, v_talent_progress_1)
    COLUMN(qint32, v_talent_progress_2)
    COLUMN(qint32, v_talent_progress_3)
    // 0 if the footballer is too old to be observed to the end.
    COLUMN(qint64, v_can_full_observed)
    COLUMN(double, v_strength)
    // Where the line-up has the footballer, as in Data_player. Set by the list of the youth squad.
    COLUMN(qint32, nFieldIndicator, -1)

protected:
    void fill(const Value& row) override;
};

class Data_youthmatch : public Data_v_match_master {
    RECORD(Data_youthmatch, Data_v_match_master, "youthmatch")
    COLUMN(qint64, youthmatch_id)
    COLUMN(qint64, formation_1_id)
    COLUMN(qint64, formation_2_id)
    COLUMN(qint64, youthleague_id)
    COLUMN(QString, ccode)
    COLUMN(qint64, season)
    COLUMN(qint64, layer)
    COLUMN(qint64, division)
    COLUMN(qint64, number)
    COLUMN(qint64, stat_shots_1)
    COLUMN(qint64, stat_shots_2)
    COLUMN(qint64, stat_pass_1)
    COLUMN(qint64, stat_pass_2)
    COLUMN(qint64, stat_tackling)
    COLUMN(qint64, stat_corner_1)
    COLUMN(qint64, stat_corner_2)
    COLUMN(qint64, stat_fouls_1)
    COLUMN(qint64, stat_fouls_2)
    COLUMN(qint64, stat_posession)
    // The home side's share of the play in each of the nine zones of the pitch, in per cent.
    COLUMNS_1_TO_9(qint64, spqr_, )
    COLUMN(qint64, best_player_id)
    COLUMN(qint64, v_is_running)
    COLUMN(qint64, v_formationbonus_1)
    COLUMN(qint64, v_formationbonus_2)

protected:
    void fill(const Value& row) override;
};

class Data_league_youth : public Data_v_league_master {
    RECORD(Data_league_youth, Data_v_league_master, "league_youth")
};
