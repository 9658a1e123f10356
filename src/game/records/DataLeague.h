#pragma once

#include "core/datas/Data.h"

// League and cup tables, live or not, and the choice of a league. Each COLUMN is read from the server's row; Data.h
// tells the kinds of columns.

// The columns of every table's entries.
class Data_v_league_master : public Data {
    RECORD(Data_v_league_master, Data, "")
    COLUMN(QString, club_name)
    COLUMN(qint64, club_id)
    COLUMN(qint64, division)
    // Goals against the club, and those that it has scored.
    COLUMN(qint64, goals_get)
    COLUMN(qint64, goals_shot)
    COLUMN(qint64, layer)
    COLUMN(qint64, losses)
    COLUMN(qint64, old_pos)
    COLUMN(qint32, points)
    COLUMN(qint64, pos)
    COLUMN(qint32, tendency)
    COLUMN(qint64, ties)
    COLUMN(qint64, wins)
    // 1 for an inactive club, which can't be visited from the table.
    COLUMN(qint64, v_inactive)
};

// An entry of a league table.
class Data_league : public Data_v_league_master {
    RECORD(Data_league, Data_v_league_master, "league")
    COLUMN(qint32, penalty_points)
    COLUMN(qint32, played_games)
};

// An entry of a live league table.
class Data_v_league_live : public Data_league {
    RECORD(Data_v_league_live, Data_league, "v_league_live")
};

// An entry of the relegation table.
class Data_league_relegation : public Data {
    RECORD(Data_league_relegation, Data, "league_relegation")
    COLUMN(qint64, club_id)
    COLUMN(QString, club_name)
    COLUMN(qint32, goals_get)
    COLUMN(qint32, goals_shot)
    COLUMN(qint32, losses)
    COLUMN(qint32, points)
    COLUMN(qint32, pos)
    COLUMN(qint32, ties)
    COLUMN(qint32, wins)
};

// A whole live table in one row.
class Data_v_live_table : public Data {
    RECORD(Data_v_live_table, Data, "v_live_table")
    COLUMN(QList<Ref<Data_v_league_master>>, vectVLeagueMaster)

protected:
    void fill(const Value& row) override;
};

// One league that a new club may join.
class Data_v_league_allocation_data : public Data {
    RECORD(Data_v_league_allocation_data, Data, "")
    // The league's country codes. The club joins by the first.
    COLUMN(Value, qd)
    // The client does not use rx and leagueOffset.
    COLUMN(QString, rx)
    COLUMN(QString, bestLcode)
    COLUMN(qint64, leagueOffset)
    // The hours between the club's time and the league's.
    COLUMN(double, leagueDiff)
    // The languages in which the league is played; bestLcode is the one that is proposed.
    COLUMN(Value, lcode)
};

// A league that a club will join later.
class Data_v_league_delayed_allocation_data : public Data {
    RECORD(Data_v_league_delayed_allocation_data, Data, "")
    COLUMN(qint64, delayed_allocation_id)
    COLUMN(qint64, account_club_id)
    COLUMN(QString, ccode)
    COLUMN(QString, lcode)
    COLUMN(QString, reason)
    COLUMN(QString, status)
    COLUMN(qint64, stamp)
};

// The leagues offered to a club without one.
class Data_v_league_allocation : public Data {
    RECORD(Data_v_league_allocation, Data, "v_league_allocation")
    // How many leagues there are besides the suggested one, and how many of them get a tile of their own.
    COLUMN_CLEARED(qint32, num_otherLeagues)
    COLUMN_CLEARED(qint32, num_extraLeagues)
    // A blank record if the server suggests none.
    COLUMN_BUILT(Ref<Data_v_league_allocation_data>, suggestedLeague, IfAbsent::Blank)
    // The league for which the club waits already; nullptr until a row brings one.
    COLUMN_BUILT(Ref<Data_v_league_delayed_allocation_data>, delayedAllocation, IfAbsent::Keep)
    COLUMN(QList<Ref<Data_v_league_allocation_data>>, aOtherLeagues)

protected:
    void fill(const Value& row) override;
};

// One masters event of a season.
class Data_im_cup : public Data {
    RECORD(Data_im_cup, Data, "im_event")
    COLUMN(qint64, im_event_id)
    COLUMN(qint32, seasonu)
    COLUMN(QString, status)
    COLUMN(QString, type)
    COLUMN(qint64, size)
    COLUMN(qint32, in_round)
    COLUMN(qint64, im_class)
    COLUMN(qint64, avg_strength)
    COLUMN(qint64, startstamp)
    COLUMN(qint64, endstamp)
    COLUMN(qint64, next_update)
    COLUMN(qint64, v_groups_cnt)
    // One of GUI_Enum_Masters::MastersState.
    COLUMN(qint32, v_masters_state)
};

// An entry of a masters group table.
class Data_im_league : public Data_v_league_master {
    RECORD(Data_im_league, Data_v_league_master, "im_league")
    COLUMN(qint64, im_league_id)
    COLUMN(qint64, im_event_id)
    COLUMN(QString, club_db)
    COLUMN(qint64, league_group)
    COLUMN(QString, v_club_name)

protected:
    void fill(const Value& row) override;
};

// An entry of a live masters group table.
class Data_v_im_league_live : public Data_im_league {
    RECORD(Data_v_im_league_live, Data_im_league, "v_im_league_live")
};

// A club's entry in a masters event.
class Data_im_subscription : public Data {
    RECORD(Data_im_subscription, Data, "im_subscription")
    COLUMN(qint64, im_subscription_id)
    COLUMN(qint64, im_event_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(qint32, in_round)
    COLUMN(QString, v_club_name)
    COLUMN(qint64, v_group_id)
    COLUMN(qint64, v_division_id)
    COLUMN(qint32, v_im_pos)
    COLUMN(qint64, v_im_state)
};

// The national cup of a country and season.
class Data_national_cup : public Data {
    RECORD(Data_national_cup, Data, "national_cup")
    COLUMN(qint64, national_cup_id)
    COLUMN(QString, ccode)
    COLUMN(qint64, season)
    COLUMN(qint32, in_round)
    COLUMN(qint64, min_layer)
    COLUMN(qint64, max_layer)
    COLUMN(qint64, participants)
    COLUMN(qint64, next_update)
    COLUMN(qint64, stamp)
    COLUMN(qint64, v_max_rounds)
    // One of GUI_Enum_Cup::CupStatus.
    COLUMN(qint64, v_cup_state)
};
