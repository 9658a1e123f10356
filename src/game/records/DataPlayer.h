#pragma once

#include "core/datas/Data.h"

// Footballers of every kind that the gateway sends, and what is told about them. Each COLUMN is read from the server's
// row; Data.h tells the kinds of columns.

// The columns of every row that describes a footballer.
class Data_v_player_base : public Data {
    RECORD(Data_v_player_base, Data, "")
    COLUMN(qint32, age)
    COLUMN(QString, ccode)
    COLUMN(qint64, club_id)
    COLUMN(QString, firstname)
    COLUMN(QString, surname)
    // "l", "r" or "b" for both.
    COLUMN(QString, foot)
    // The footballer's height; -1 where it is hidden.
    COLUMN(qint32, height)
    COLUMN(QString, position)
    // For a top footballer whom the club has hired: when that was.
    COLUMN(qint64, stamp)
    // The name of the talent; empty until it is uncovered.
    COLUMN(QString, talent)
    // The number of talent slots that are full.
    COLUMN(qint32, talent_level)
    // The footballer's personality.
    COLUMN(QString, nature)
    COLUMN(double, strength)
    // The points in the first slot that is not full, and how many such slots are open for training.
    COLUMN(qint64, talent_progress)
    COLUMN(qint32, talent_activated)
    COLUMN(QString, v_pic_url)
    COLUMN(QString, v_large_pic_url)
    COLUMN(qint64, wage)
    COLUMN(qint64, v_jersey_home_color1)
    COLUMN(qint64, v_jersey_home_color2)
    COLUMN(QString, v_jersey_home_pic_url)
    COLUMN(qint64, v_jersey_away_color1)
    COLUMN(qint64, v_jersey_away_color2)
    COLUMN(QString, v_jersey_away_pic_url)
    COLUMN(QString, v_player_db)

protected:
    void fill(const Value& row) override;
};

// The footballers who can take the field.
class Data_v_player_master : public Data_v_player_base {
    RECORD(Data_v_player_master, Data_v_player_base, "")
    COLUMN(qint64, birthday)
    COLUMN(QString, nickname)
    COLUMN(qint64, trikot_number)
    COLUMN(double, prop_form)
    COLUMN(double, prop_freshness)
    COLUMN(double, prop_stamina)
    COLUMN(double, prop_kep)
    COLUMN(double, prop_def)
    COLUMN(double, prop_mid)
    COLUMN(double, prop_wng)
    COLUMN(double, prop_off)
    COLUMN(double, prop_experience)
    // The footballer's id. The rows of each kind of footballer have it under another name.
    COLUMN(qint64, v_id)
    // What the manager has noted about the footballer.
    COLUMN(QString, v_note)
    // The birthday that is shown; 0 while it is hidden.
    COLUMN(double, v_birthday_stamp)
    // The position for which the footballer is trained.
    COLUMN(QString, v_training_pos)
    // How bad an injury is; 0 without one. A small one is only a bruise.
    COLUMN(qint32, injury)
    COLUMN(double, v_original_strength, 0)
    // Until when a vitamin shot works; 0 without one.
    COLUMN(qint64, doped_stamp)
    // The cards that count for a suspension now: in the league, the cup and the masters.
    COLUMN(double, red_cards_actual, 0)
    COLUMN(double, red_cards_actual_cup, 0)
    COLUMN(double, red_cards_actual_im, 0)
    COLUMN(qint64, red_cards_career)
    COLUMN(qint64, red_cards_season)
    COLUMN(double, yellow_cards_actual, 0)
    COLUMN(double, yellow_cards_actual_cup, 0)
    COLUMN(double, yellow_cards_actual_im, 0)
    COLUMN(qint64, yellow_cards_career)
    COLUMN(qint64, yellow_cards_season)
    // "in_training" while the footballer learns a job on the club's staff.
    COLUMN(QString, v_aspirant_training_state, u""_s)

protected:
    void fill(const Value& row) override;
};

// The footballers of clubs of this game.
class Data_v_player : public Data_v_player_master {
    RECORD(Data_v_player, Data_v_player_master, "")
    COLUMN(qint32, form_tendency)
    COLUMN(qint64, goals_league)
    COLUMN(qint64, goals_career)
    COLUMN(qint64, goals_season)
    COLUMN(qint64, assists_league)
    COLUMN(qint64, assists_career)
    COLUMN(qint64, assists_season)
    // A row without these two says that the footballer has not played.
    COLUMN_CLEARED(qint64, matches_played)
    COLUMN_CLEARED(qint64, matches_played_season)
    COLUMN(QString, player_db)
    COLUMN(qint64, player_id)
    COLUMN(QString, player_type)
    // The skills of a week ago, to show what has changed since.
    COLUMN(double, weekly_stat_experience)
    COLUMN(double, weekly_stat_strength)
    COLUMN(double, weekly_stat_def)
    COLUMN(double, weekly_stat_kep)
    COLUMN(double, weekly_stat_mid)
    COLUMN(double, weekly_stat_off)
    COLUMN(double, weekly_stat_wng)
    COLUMN(QString, weekly_stat_strength_trend)

protected:
    void fill(const Value& row) override;
};

// A footballer of the squad.
class Data_player : public Data_v_player {
    RECORD(Data_player, Data_v_player, "player")
    static constexpr Literal PLAYER_POS_KEEPER = u"kep";
    static constexpr Literal PLAYER_POS_DEFENDER = u"def";
    static constexpr Literal PLAYER_POS_MIDFIELD = u"mid";
    static constexpr Literal PLAYER_POS_WING = u"wng";
    static constexpr Literal PLAYER_POS_OFFENDER = u"off";
    static constexpr Literal PLAYER_TYPE_NORMAL = u"normal";
    static constexpr Literal PLAYER_TYPE_LOAN = u"loan";
    static constexpr Literal PLAYER_TYPE_TOP_LOAN = u"top_loan";

    COLUMN(qint64, contract_duration)
    COLUMN(qint64, contract_stamp)
    COLUMN(qint64, last_trade)
    COLUMN(qint64, v_contract_end)
    COLUMN(qint64, v_scorer_league)
    COLUMN(qint64, v_scorer_career)
    COLUMN(qint64, v_scorer_season)
    // When and at which club the footballer came up from the youth team.
    COLUMN(qint64, promoted_stamp)
    COLUMN(qint64, promoted_club_id)
    // What the club gets for the footballer now, and what it can get at most (sales value).
    COLUMN(qint64, v_current_sv)
    COLUMN(qint64, v_max_sv)
    // For how many days the current value is still below the highest one.
    COLUMN(qint64, v_sv_reduced_days)
    // How many days training still does less, after a change of the position to train for.
    COLUMN(qint64, v_type_changed_days)
    COLUMN(Value, v_contracts)
    COLUMN(QString, v_club_name)
    COLUMN(Value, v_stats_weekly)
    // 1 for a footballer from the club's own youth.
    COLUMN(qint64, v_own_player)
    COLUMN(Value, v_cards_in_cooldown)
    COLUMN(bool, top_player)
    COLUMN(bool, youth_top_player)
    // The strengths on the left, in the centre and on the right, under each position in capitals.
    COLUMN(Value, v_slot_strengths)
    // Where the line-up has the footballer: 1 on the pitch, 2 on the bench, 0 nowhere. Set by the lists.
    COLUMN(qint64, nFieldIndicator)

    // Returns only the sales values, for debugging.
    QString toString() const override;

protected:
    void fill(const Value& row) override;
};

// A footballer of a licensed club.
class Data_licenced_player : public Data_v_player_master {
    RECORD(Data_licenced_player, Data_v_player_master, "licenced_player")
    COLUMN(qint64, licenced_club_id)
    // The position, which fill() copies into the column `position`.
    COLUMN(QString, type)
    COLUMN(QString, fullname)
    COLUMN(QString, birthplace)
    COLUMN(QString, birthplace_ccode)
    COLUMN(QString, v_type_sort)

protected:
    void fill(const Value& row) override;
};

// The top footballer on offer. In his row some columns begin with "v_" that don't elsewhere.
class Data_top_player : public Data_v_player_base {
    RECORD(Data_top_player, Data_v_player_base, "top_player")

protected:
    void fill(const Value& row) override;
};

// A saved snapshot of a footballer's properties.
class Data_stats_player : public Data {
    RECORD(Data_stats_player, Data, "stats_player")
    COLUMN(qint64, stats_player_id)
    COLUMN(qint64, player_id)
    COLUMN(qint64, save_stamp)
    COLUMN(QString, save_type)
    COLUMN(double, prop_def)
    COLUMN(double, prop_kep)
    COLUMN(double, prop_mid)
    COLUMN(double, prop_off)
    COLUMN(double, prop_wng)
    COLUMN(double, prop_experience)
    COLUMN(qint64, prop_form)
    COLUMN(qint64, prop_freshness)
    COLUMN(qint64, prop_stamina)
    COLUMN(double, strength)
};

// A period of a footballer's career.
class Data_player_career : public Data {
    RECORD(Data_player_career, Data, "player_career")
    COLUMN_CLEARED(qint64, stamp_from)
    COLUMN_CLEARED(qint64, stamp_until)
    COLUMN_CLEARED(QString, club_name)
    COLUMN_CLEARED(QString, v_club_name_full)
};

// The ten best scorers of a league, by their ids.
class Data_best_scorer : public Data {
    RECORD(Data_best_scorer, Data, "best_scorer")
    COLUMN(qint64, best_scorer_id)
    COLUMNS_1_TO_10(qint32, pos, )
    COLUMN(qint32, stamp)
};

// The whole squad in one row.
class Data_v_datastorageplayer : public Data {
    RECORD(Data_v_datastorageplayer, Data, "v_datastorageplayer")
    COLUMN_BUILT(QList<Ref<Data_player>>, player, IfAbsent::Clear)
};
