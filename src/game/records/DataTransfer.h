#pragma once

#include "game/records/DataPlayer.h"

// The transfer market: footballers on offer, past transfers and the watch list. Data.h explains the COLUMN macros.

// A footballer on the transfer market.
class Data_transferplayer : public Data_v_player {
    RECORD(Data_transferplayer, Data_v_player, "transferplayer")
    COLUMN(qint64, transferplayer_id)
    // The market value.
    COLUMN(qint64, mv)
    // When the auction ends.
    COLUMN(qint64, transfer_stamp)
    COLUMN(qint64, startprice)
    // The highest bid, and the club that leads by it.
    COLUMN(qint64, act_bid)
    COLUMN(qint64, bidder_club_id)
    COLUMN(QString, bidder_clubname)
    // How far the leading club's agent may bid. Only that club may see it.
    COLUMN(qint64, agent_max_bid)
    // How many bids there are.
    COLUMN(qint64, counter_bids)
    // The bids by their ranks, from "1", the highest: each with "club_id", "club_db", "clubname" and "bid".
    COLUMN(Value, last_bids)
    COLUMN(bool, finished)
    // Whether the club watches the footballer.
    COLUMN(bool, v_observe)
    // Whether the club has bid for him.
    COLUMN(bool, v_bid)
    COLUMN(QString, v_needed_building_machine_name)
    COLUMN(qint32, trikot_home_color_1)
    COLUMN(qint32, trikot_home_color_2)
    COLUMN(QString, trikot_home_pattern)
    // Whether the club may bid for somebody so strong. If not, it needs the building v_needed_building_machine_name.
    COLUMN(bool, v_has_valid_strength)

protected:
    void fill(const Value& row) override;
};

// A past transfer of the club.
class Data_transfer_history : public Data {
    RECORD(Data_transfer_history, Data, "transfer_history")
    COLUMN(qint64, transfer_history_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, player_db)
    COLUMN(qint64, player_id)
    COLUMN(QString, firstname)
    COLUMN(QString, surname)
    COLUMN(qint64, age)
    COLUMN(qint64, price)
    COLUMN(qint32, stamp)
    // "bought" or "sold".
    COLUMN(QString, status)
    // The sales value of a footballer whom the club has sold.
    COLUMN(QString, sv)
    // The market value of a footballer whom the club has bought.
    COLUMN(qint64, mv)
    COLUMN(Ref<Data_player>, v_player)

protected:
    void fill(const Value& row) override;
};

// An entry of the club's watch list or bids.
class Data_transfer_watchlist : public Data {
    RECORD(Data_transfer_watchlist, Data, "transfer_watchlist")
    COLUMN_CLEARED(qint64, transfer_watchlist_id)
    COLUMN_CLEARED(QString, transferplayer_id)
    COLUMN_CLEARED(qint64, club_id)
    // "watch" or "bid".
    COLUMN_CLEARED(QString, type)
    // 1 if the club watches the footballer.
    COLUMN_CLEARED(qint64, type_watch)
    // 1 if the club has bid for him.
    COLUMN_CLEARED(qint64, type_bid)
    COLUMN(Ref<Data_transferplayer>, v_transferplayer)

protected:
    void fill(const Value& row) override;
};
