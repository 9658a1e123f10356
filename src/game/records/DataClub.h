#pragma once

#include "core/datas/Data.h"

// The account and its clubs, other clubs, their logos and jerseys, and what a search finds. Each COLUMN is read from
// the server's row; Data.h tells the kinds of columns.

class Data_match;

// A club's logo. It is read from any row or object with these columns.
class Data_v_avatar : public Data {
    RECORD(Data_v_avatar, Data, "")
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(QString, avatar)
    COLUMN(qint64, v_logo_color1)
    COLUMN(qint64, v_logo_color2)
    COLUMN(QString, v_logo_filename)
    COLUMN(qint64, v_logo_type_id)
    // 1 for a standard design, 0 for a picture that the club has uploaded ("avatar").
    COLUMN(qint64, standard_logo_active)

    // Returns a grey question mark, for a club that is not known yet.
    static Ref<Data_v_avatar> getQuestionMarkLogo();
    // Returns the logo of a match's home or away side, without the id of its design.
    static constexpr bool OfHomeSide = true;
    static Ref<Data_v_avatar> createFromMatchData(const Data_match& match, bool bHome);
};

// A design that a club can choose for its logo.
class Data_logo_type : public Data {
    RECORD(Data_logo_type, Data, "logo_type")
    COLUMN(double, logo_type_id)
    COLUMN(QString, pic_url)
    COLUMN(double, locked)
    COLUMN(double, achievement_id)
    // The end of the language key for the achievement's name: "label_achievement_" stands before it.
    COLUMN(QString, achievement_name)
};

// A design that a club can choose for its jerseys.
class Data_jersey_type : public Data {
    RECORD(Data_jersey_type, Data, "jersey_type")
    COLUMN(double, jersey_type_id)
    COLUMN(QString, pic_url)
    COLUMN(double, locked)
    COLUMN(double, achievement_id)
    // The achievement's name in the player's language.
    COLUMN(QString, achievement_name)

protected:
    void fill(const Value& row) override;
};

// A manager.
class Data_account : public Data {
    RECORD(Data_account, Data, "account")
    COLUMN(qint64, account_id)
    // How active the manager is, from 0 to 3.
    COLUMN(qint32, activity_status)
    COLUMN(QString, alias)
    // The player's stars.
    COLUMN(qint32, coins)
    // Lets the player into the forum, as a part of its links.
    COLUMN(QString, ftoken)
    COLUMN(qint64, last_login)
    // A language and a country, such as "de_DE".
    COLUMN(QString, lcode)
    COLUMN(QString, simple_lcode)
    // The version of the texts in the language lcode.
    COLUMN(QString, v_lcode_hash)
    COLUMN(qint64, nickname_id)
    // When premium ends, in seconds since the epoch.
    COLUMN(qint64, package_duration)
    COLUMN(QString, reg_ccode)
    // Whether only friends may write mails to the manager; challenge_buddy_only says the same of challenges.
    COLUMN(bool, pm_buddy_only)
    COLUMN(bool, nl_subscribed)
    COLUMN(bool, challenge_buddy_only)
    COLUMN(QString, email_curr)
    // A new address that is not confirmed yet.
    COLUMN(QString, email_tmp)
    // "temp" for a player who has no password yet.
    COLUMN(QString, status)
    COLUMN(qint64, terms_conditions_stamp)
    // The name that the player has registered; a null text before that. Others read the alias.
    COLUMN(QString, name)
    COLUMN(QString, role)
    // How many days ago the account was made.
    COLUMN(qint64, v_days_a_life)
    COLUMN(qint64, v_days_until_deletion)
    COLUMN(bool, v_is_premium)
    COLUMN(bool, v_was_premium)
    COLUMN(QString, v_nickname)
    COLUMN(QString, v_locked_reason)
    // Above 0 for a manager with several clubs.
    COLUMN(qint64, v_is_topmanager)
    COLUMN(qint64, v_no_of_clubs)
    COLUMN(bool, v_pwd_set)
    COLUMN(bool, v_email_set)
    // What the player reads if a payment of his was charged back.
    COLUMN(QString, v_chargebackInfo)
    // Whether the club has a place in a league.
    COLUMN(bool, v_allocation_ready)
    COLUMN(bool, v_online)
    // The name and the language code of the manager's first club.
    COLUMN(QString, v_main_name)
    COLUMN(QString, v_main_lcode)
    // What this manager is to the player ("buddy", "request" or "ignore"), and what the player is to this manager.
    COLUMN(QString, v_buddy_status)
    COLUMN(QString, v_buddy_status_opponent)
    COLUMN(Value, v_buddylist_status)
    // 1 for a manager who has joined by the player's invitation.
    COLUMN(qint64, v_tell_a_friend_status)
    // Whether the manager has not chosen a name yet.
    COLUMN(bool, v_is_default_alias)
    COLUMN(qint64, v_premium_days_left)
};

// One club of an account.
class Data_account_club : public Data {
    RECORD(Data_account_club, Data, "account_club")
    COLUMN(qint64, account_club_id)
    COLUMN(qint64, account_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(QString, status)
    COLUMN(qint64, status_stamp)
    COLUMN(QString, lcode)
    COLUMN(qint64, nickname_id)
    COLUMN(qint64, activity_status)
    COLUMN(bool, main_club)
    COLUMN(bool, active)
    COLUMN(qint32, firstmember)
    COLUMN(qint64, last_login)
    COLUMN(qint64, stamp)
    COLUMN(qint64, v_seconds_until_deletion)
    COLUMN(QString, v_name)
    COLUMN(qint64, v_career_level)
    COLUMN(qint64, v_strength11)
    COLUMN(qint64, v_layer)
    COLUMN(qint64, v_division)
    COLUMN(qint64, v_pos)
    COLUMN_OF_ROW(Ref<Data_v_avatar>, v_dataAvatar)
    COLUMN(qint64, v_unviewed_events)
    COLUMN(bool, v_online)
};

// Which push notifications are held back.
class Data_account_setting_pushnotification : public Data {
    RECORD(Data_account_setting_pushnotification, Data, "account_setting_pushnotification")
    COLUMN(qint64, account_setting_pushnotification_id)
    COLUMN(qint64, account_id)
    COLUMN(bool, filter_group_general)
    COLUMN(bool, filter_group_club)
    COLUMN(bool, filter_group_player)
    COLUMN(bool, filter_group_challenge)
    COLUMN(bool, filter_group_matchschedule)
    COLUMN(bool, filter_group_matchevent)
};

// The columns of every row that describes a club.
class Data_v_club_master : public Data {
    RECORD(Data_v_club_master, Data, "")
    COLUMN_OF_ROW(Ref<Data_v_avatar>, dataAvatar)
    COLUMN(QString, club_db)
    COLUMN(QString, name)
    COLUMN(QString, v_name_full)
    COLUMN(QString, fanclub)
    COLUMN(qint64, reputation)
    // How well the team has trained each tactic.
    COLUMN(qint64, prop_offside_trap)
    COLUMN(qint64, prop_pressing)
    COLUMN(qint64, prop_defence)
    COLUMN(qint64, prop_def_powerplay)
    COLUMN(qint64, prop_counterattack)
    COLUMN(qint64, prop_powerplay)
    COLUMN(qint64, prop_man_marking)
    COLUMN(qint64, prop_zone_defence)
    COLUMN(qint64, prop_kicknrush)
    COLUMN(qint64, prop_standards)
    COLUMN(qint64, prop_over_wing)
    COLUMN(qint64, prop_spirit)
    // The strength of the best 11, 15 and 25 footballers.
    COLUMN(double, strength11)
    COLUMN(double, strength15)
    COLUMN(double, strength25)
    COLUMN(qint64, sponsor_id)
    COLUMN(QString, pic_sponsor_logo)
    COLUMN(QString, pic_sponsor_banner)
    COLUMN(QString, v_sponsor_logo_pic_url)
    COLUMN(qint64, v_jersey_home_color1)
    COLUMN(qint64, v_jersey_home_color2)
    COLUMN(QString, v_jersey_home_pic_url)
    COLUMN(qint64, v_jersey_away_color1)
    COLUMN(qint64, v_jersey_away_color2)
    COLUMN(QString, v_jersey_away_pic_url)

    // Returns the strength as a text; "-" for a club whose row did not tell it.
    QString strength11Text() const;
};

// The own club, or that of another manager.
class Data_club : public Data_v_club_master {
    RECORD(Data_club, Data_v_club_master, "club")
    COLUMN(qint64, account_id)
    COLUMN(qint64, arena_condition)
    COLUMN(QString, arena_name)
    COLUMN(double, arena_level)
    COLUMN(qint64, arena_current_theme_id)
    COLUMN(qint64, arena_seating)
    COLUMN(qint64, arena_ticketprice_league)
    COLUMN(qint64, arena_ticketprice_friendly)
    COLUMN(qint64, arena_ticketprice_cup)
    COLUMN(qint64, arena_ticketprice_im)
    COLUMN(qint64, club_id)
    // Above 0 for a club without a manager.
    COLUMN(qint64, is_dummy)
    COLUMN(qint32, max_squad_size)
    COLUMN(double, money, 0)
    COLUMN(qint64, points)
    COLUMN(qint32, v_career_level)
    COLUMN(qint32, v_career_points_total)
    COLUMN(qint32, v_career_points_needed)
    COLUMN(qint32, v_career_points_current)
    COLUMN(qint64, v_num_trades_in_week)
    // How many more cards can enlarge the squad.
    COLUMN(qint64, v_left_slots_by_card)
    COLUMN(QString, v_cup_status)
    COLUMN(qint64, v_cup_round)
    COLUMN(QString, v_im_status)
    COLUMN(qint64, v_im_round)
    COLUMN(qint64, v_first_season)
    COLUMN(qint64, v_training_boost)
};

// A licensed real club.
class Data_licenced_club : public Data_v_club_master {
    RECORD(Data_licenced_club, Data_v_club_master, "licenced_club")
    COLUMN(qint64, licenced_club_id)
    COLUMN(qint64, most_wins)
    COLUMN(qint64, highest_win)
    COLUMN(QString, homepage)
};

// One setting of a club.
class Data_club_config : public Data {
    RECORD(Data_club_config, Data, "club_config")
    COLUMN(qint64, club_config_id)
    COLUMN(QString, club_config_db)
    COLUMN(qint64, club_id)
    COLUMN(QString, key)
    COLUMN(QString, value)
    COLUMN(bool, editable)
    COLUMN(qint32, expiration)
    COLUMN(qint32, stamp)

protected:
    void fill(const Value& row) override;
};

// The counters in the header.
class Data_v_club_resources : public Data {
    RECORD(Data_v_club_resources, Data, "v_club_resources")
    COLUMN(qint64, premiumDuration)
    COLUMN(qint64, stars)
    COLUMN(double, money, 0)
    COLUMN(Value, career)
    COLUMN(qint32, matchpoints)
    COLUMN(qint64, premiumDaysLeft)
};

// Known only so that the log doesn't complain of its rows: nobody reads them.
class Data_v_club_features : public Data {
    RECORD(Data_v_club_features, Data, "v_club_features")
};

class Data_nickname : public Data {
    RECORD(Data_nickname, Data, "nickname")
    COLUMN(qint64, nickname_id)
    COLUMN(QString, english_name)
    COLUMN(qint64, v_unlocked)
    COLUMN(qint64, v_selected)
    COLUMN(QString, v_achievement_label)
};

class Data_v_captcha : public Data {
    RECORD(Data_v_captcha, Data, "v_captcha")
    COLUMN(QString, url)
};

// The strength of a proposed password.
class Data_v_check_password : public Data {
    RECORD(Data_v_check_password, Data, "v_check_password")
    COLUMN(qint32, security_lvl)
};

// The club's statistics in the profile.
class Data_stats_club : public Data {
    RECORD(Data_stats_club, Data, "stats_club")
    COLUMN_FROM("cs_employee_num", qint32, employee_num)
    COLUMN_FROM("cs_employee_strength_coach", qint32, employee_strength_coach)
    COLUMN_FROM("cs_player_num", qint32, player_num)
    COLUMN_FROM("cs_player_oldest", qint32, player_oldest)
    COLUMN_FROM("cs_player_youngest", qint32, player_youngest)
    COLUMN_FROM("cs_player_highestmv", double, player_highestmv, 0)
    COLUMN_FROM("cs_player_bought_counter_season", qint32, player_bought_counter_season)
    COLUMN_FROM("cs_player_bought_counter_total", qint32, player_bought_counter_total)
    COLUMN_FROM("cs_player_bought_maxprice", double, player_bought_maxprice, 0)
    COLUMN_FROM("cs_player_bought_maxprice_id", qint64, player_bought_maxprice_id)
    COLUMN_FROM("cs_player_bought_maxprice_stamp", qint64, player_bought_maxprice_stamp)
    COLUMN_FROM("cs_player_sold_counter_season", qint32, player_sold_counter_season)
    COLUMN_FROM("cs_player_sold_counter_total", qint32, player_sold_counter_total)
    COLUMN_FROM("cs_player_sold_maxprice", double, player_sold_maxprice, 0)
    COLUMN_FROM("cs_player_sold_maxprice_id", qint64, player_sold_maxprice_id)
    COLUMN_FROM("cs_player_sold_maxprice_stamp", qint64, player_sold_maxprice_stamp)
    COLUMN_FROM("cs_player_foreign_num", qint32, player_foreign_num)
    COLUMN_FROM("cs_player_foreign_countries", qint32, player_foreign_countries)
    COLUMN_FROM("cs_player_foreign_highest", qint32, player_foreign_highest)
    COLUMN_FROM("cs_player_foreign_highest_ccode", QString, player_foreign_highest_ccode)
    COLUMN_FROM("cs_player_foreign_percent", qint32, player_foreign_percent)
    // Victories in a row; defeats are below 0. The present series, the longest one, and the longest one of defeats.
    COLUMN_FROM("cs_series_act", qint32, series_act)
    COLUMN_FROM("cs_series_best", qint32, series_best)
    COLUMN_FROM("cs_series_best_stamp", qint64, series_best_stamp)
    COLUMN_FROM("cs_series_worst", qint32, series_worst)
    COLUMN_FROM("cs_series_worst_stamp", qint64, series_worst_stamp)
    COLUMN_FROM("cs_event_highestwin_goals1", qint32, event_highestwin_goals1)
    COLUMN_FROM("cs_event_highestwin_goals2", qint32, event_highestwin_goals2)
    COLUMN_FROM("cs_event_highestwin_id", qint64, event_highestwin_id)
    COLUMN_FROM("cs_event_highestwin_stamp", qint64, event_highestwin_stamp)
    COLUMN_FROM("cs_event_highestloss_goals1", qint32, event_highestloss_goals1)
    COLUMN_FROM("cs_event_highestloss_goals2", qint32, event_highestloss_goals2)
    COLUMN_FROM("cs_event_highestloss_id", qint64, event_highestloss_id)
    COLUMN_FROM("cs_event_highestloss_stamp", qint64, event_highestloss_stamp)
    COLUMN_FROM("cs_team_value", double, team_value, 0)
    COLUMN_FROM("cs_team_energy11", qint32, team_energy11)
    COLUMN_FROM("cs_team_form11", qint32, team_form11)
    COLUMN_FROM("cs_team_stamina11", qint32, team_stamina11)
    COLUMN_FROM("cs_team_strength11", qint32, team_strength11)
    COLUMN_FROM("cs_team_strength15", qint32, team_strength15)
    COLUMN_FROM("cs_team_strength25", qint32, team_strength25)
};

// How many hits a search has.
class Data_search_meta : public Data {
    RECORD(Data_search_meta, Data, "search_meta")
    COLUMN(Value, value)
    COLUMN(qint64, foundRows)
    COLUMN(QString, status)
};

// One hit of a search.
class Data_search_result : public Data {
    RECORD(Data_search_result, Data, "search_result")
    COLUMN(Value, value)
    COLUMN(QString, account_alias)
    COLUMN(qint64, account_id)
    COLUMN(QString, club_db)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_name)
    COLUMN(QString, match)
    COLUMN_FROM("is_topmanager", bool, isTopManager)
    COLUMN(qint64, career_level)
    COLUMN(qint64, league_layer)
    COLUMN(qint64, league_position)
    COLUMN(QString, lcode)
    COLUMN(qint64, strength11)
    COLUMN(QString, league_name)
    COLUMN(QString, league_flag)
    // The club's place in its league. The list of hits shows this one, and not league_position.
    COLUMN(qint64, league_pos)
    COLUMN(QString, reg_ccode_geoIp)
};

// A club by its id alone.
class Data_v_club_search : public Data {
    RECORD(Data_v_club_search, Data, "v_club_search")
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
};
