#include "game/records/DataPlayer.h"

#include "core/datas/RecordClass.h"

// The rows that the functions below get are completed: texts and numbers that the latest one lacks are from earlier
// rows. Lists and records are not.

void Data_v_player_base::fill(const Value& row)
{
    position = row.has(u"position"_s) ? position.toLower() : u"undefined"_s;
    // Only some kinds of footballers have these values. Their own fill() reads them after this one.
    talent_progress = 0;
    talent_activated = 0;
    wage = 0;
}

void Data_v_player_master::fill(const Value& row)
{
    Data_v_player_base::fill(row);
    v_training_pos = v_training_pos.toLower();
    // The server sends this word when the footballer has no nickname.
    if (nickname == u"null")
        nickname = QString();
}

void Data_v_player::fill(const Value& row)
{
    Data_v_player_master::fill(row);
    injury = row[u"injury"_s].toInt();
    talent_activated = row[u"talent_activated"_s].toInt();
    talent_progress = row[u"talent_progress"_s].toUInt();
    wage = row[u"wage"_s].toUInt();
    v_id = row[u"player_id"_s].toUInt();
    // Without weekly statistics the skills of a week ago are those of now.
    weekly_stat_strength = row[u"strength"_s].toNumber();
    weekly_stat_experience = prop_experience;
    weekly_stat_def = prop_def;
    weekly_stat_kep = prop_kep;
    weekly_stat_mid = prop_mid;
    weekly_stat_off = prop_off;
    weekly_stat_wng = prop_wng;
}

void Data_player::fill(const Value& row)
{
    Data_v_player::fill(row);
    // The statistics are a record, which an earlier row may have brought. oData() still has that one.
    const Value weekly = oData()[u"v_stats_weekly"_s];
    if (weekly.isNone())
        return;
    weekly_stat_strength = weekly[u"strength"_s].toNumber();
    weekly_stat_strength_trend = weekly[u"strength_trend"_s].toText();
    weekly_stat_experience = weekly[u"prop_experience"_s].toNumber();
    weekly_stat_def = weekly[u"prop_def"_s].toNumber();
    weekly_stat_kep = weekly[u"prop_kep"_s].toNumber();
    weekly_stat_mid = weekly[u"prop_mid"_s].toNumber();
    weekly_stat_off = weekly[u"prop_off"_s].toNumber();
    weekly_stat_wng = weekly[u"prop_wng"_s].toNumber();
}

QString Data_player::toString() const
{
    return u"%1 %2 / %3"_s.arg(v_max_sv).arg(v_current_sv).arg(v_max_sv - v_current_sv);
}

void Data_licenced_player::fill(const Value& row)
{
    Data_v_player_master::fill(row);
    if (row.has(u"type"_s))
        position = v_training_pos = type.toLower();
}

void Data_top_player::fill(const Value& row)
{
    Data_v_player_base::fill(row);
    for (const QString& column : {u"age"_s, u"strength"_s, u"talent_level"_s, u"wage"_s})
        set(column, row[u"v_"_s + column]);
}

PRIVATE_RECORDS(Data_v_player_base, Data_v_player_master, Data_v_player)
RECORDS(playerRecords, Data_player, Data_licenced_player, Data_top_player, Data_stats_player, Data_player_career,
        Data_best_scorer, Data_v_datastorageplayer)
