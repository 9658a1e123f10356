#pragma once

#include "core/datas/Data.h"

// Matches of one club against another, alone or in a chain, their rewards and the ladder. Each COLUMN is read from the
// server's row; Data.h tells the kinds of columns.

class Data_match;
class Data_torvel_1on1;
class Data_torvel_1on1_chain;
class Data_torvel_1on1_matchmaking;
class Data_v_avatar;

// How a club's one-on-ones stand. Columns that end in "_cup" are for the rounds of a cup, and their namesakes without
// it for single matches.
class Data_v_torvel1on1 : public Data {
    RECORD(Data_v_torvel1on1, Data, "v_torvel1on1")
    COLUMN_CLEARED(qint64, v_torvel1on1_id)
    // Whether the club can play: false while it has a one-on-one, or waits for one.
    COLUMN_CLEARED(bool, is_available)
    COLUMN_BUILT(Ref<Data_torvel_1on1_matchmaking>, running_torvel_1on1_matchmaking, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_torvel_1on1>, running_torvel_1on1, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_torvel_1on1>, last_torvel_1on1, IfAbsent::Keep)
    // Whether the club has been challenged and has not answered yet.
    COLUMN_CLEARED(bool, pending_request)
    // The challenge of another club to this one. The gateway spells it so.
    COLUMN_BUILT(Ref<Data_torvel_1on1>, pennding_private_torvel1on1, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_torvel_1on1_chain>, running_torvel_1on1_chain, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_torvel_1on1_matchmaking>, running_torvel_1on1_matchmaking_cup, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_torvel_1on1>, running_torvel_1on1_cup, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_torvel_1on1>, last_torvel_1on1_cup, IfAbsent::Keep)
    COLUMN_CLEARED(bool, pending_request_cup)
    // The index of the cup that is offered first, by the type of cup: "standard" or "special".
    COLUMN(Value, selected_torvel_1on1_chain_index)
    // The client makes no use of these three.
    COLUMN(Value, torvel_1on1_chain_stats)
    COLUMN(Value, torvel_1on1_chain_stats_standard)
    COLUMN(Value, torvel_1on1_chain_stats_special)
    COLUMN(bool, club_allowed_for_chain)
    // The schedule and the countries of the present special cup.
    COLUMN(Value, v_special_cup)
    // The pictures of the trophies, in the order of the cups.
    COLUMN(Value, chainTrophiesStandard)
    COLUMN(Value, chainTrophiesSpecial)
};

// One challenge between two clubs.
class Data_torvel_1on1 : public Data {
    RECORD(Data_torvel_1on1, Data, "torvel_1on1")
    COLUMN(qint64, torvel_1on1_id)
    COLUMN(qint64, club_1_id)
    COLUMN(QString, club_1_db)
    COLUMN(QString, club_1_name)
    COLUMN(qint64, club_2_id)
    COLUMN(QString, club_2_db)
    COLUMN(QString, club_2_name)
    COLUMN(QString, status)
    COLUMN(QString, type)
    COLUMN(qint64, with_overtime)
    COLUMN(qint64, with_penalty)
    COLUMN(qint64, handicap)
    COLUMN(qint64, strength_1)
    COLUMN(qint64, strength_2)
    COLUMN(qint64, stamp_subscribed_1)
    COLUMN(qint64, stamp_subscribed_2)
    COLUMN(bool, paid_1)
    COLUMN(bool, paid_2)
    COLUMN(qint64, torvel_1on1_chain_1_id)
    COLUMN(qint64, torvel_1on1_chain_2_id)
    COLUMN(qint64, stamp_created)
    COLUMN_BUILT(Ref<Data_match>, v_match, IfAbsent::Keep)
    // The running cup of the challenged club, or 0. The match can count for it if the other club may play for a cup,
    // and if it is played by the cup's rules.
    COLUMN(qint64, v_valid_chain_id)
    COLUMN(bool, v_chain_allowed_for_club)
    COLUMN(bool, v_chain_settings_valid)
    COLUMN_BUILT(Ref<Data_torvel_1on1_chain>, v_active_chain_1, IfAbsent::Keep)
    COLUMN_BUILT(Ref<Data_torvel_1on1_chain>, v_active_chain_2, IfAbsent::Keep)
    // The points for the ladder that each result would bring, and those that the match has brought.
    COLUMN(qint64, v_ladder_point_loss)
    COLUMN(qint64, v_ladder_point_draw)
    COLUMN(qint64, v_ladder_point_win)
    COLUMN(qint64, v_ladder_point_result)
};

// A chain of challenges (a cup).
class Data_torvel_1on1_chain : public Data {
    RECORD(Data_torvel_1on1_chain, Data, "torvel_1on1_chain")
    COLUMN(qint64, torvel_1on1_chain_id)
    // How many rounds the cup has, and which of them is played now, counted from 0.
    COLUMN(qint32, rounds)
    COLUMN(qint32, current)
    COLUMN(QString, status)
    COLUMN(QString, type)
    COLUMN(Value, v_costs)
    // The cup's matches so far, in their order.
    COLUMN(Value, v_connected_1on1)
    COLUMN(bool, v_handicap_needed)
    COLUMN(bool, v_is_deleteable)
    COLUMN(bool, v_is_active)
    // In a special cup ("sc") the manager backs a national team, and bets on one of its matches.
    COLUMN(QString, v_scFavTeam)
    COLUMN(qint64, v_scMatchScheduleId)
    COLUMN(bool, v_scIsBettingValid)
    COLUMN(QString, v_scOpponent)
    COLUMN(qint64, v_scMatchStartStamp)
    COLUMN(bool, v_scMatchEnded)
    COLUMN(QString, v_scWinner)
};

// A club waiting for an opponent.
class Data_torvel_1on1_matchmaking : public Data {
    RECORD(Data_torvel_1on1_matchmaking, Data, "torvel_1on1_matchmaking")
    COLUMN(qint64, torvel_1on1_matchmaking_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(QString, strength_type)
    COLUMN(qint64, with_overtime)
    COLUMN(qint64, with_penalty)
    COLUMN(qint64, handicap)
    COLUMN(qint64, strength)
    COLUMN(qint64, torvel_1on1_payment_id)
    COLUMN(qint64, torvel_1on1_chain_id)
    COLUMN(qint64, stamp)
};

// An item of a one-on-one reward.
class Data_torvel_1on1_reward_item : public Data {
    RECORD(Data_torvel_1on1_reward_item, Data, "torvel_1on1_reward_item")
    COLUMN(qint64, torvel_1on1_reward_item_id)
    COLUMN(qint64, torvel_1on1_reward_id)
    COLUMN(QString, type)
    // The id of the card that is won, or of the footballer who gets better, by the item's type.
    COLUMN(qint64, fid)
    COLUMN(qint64, amount)
    COLUMN(QString, context)
};

// A reward that the club received.
class Data_club_torvel_1on1_reward_item : public Data {
    RECORD(Data_club_torvel_1on1_reward_item, Data, "club_torvel_1on1_reward_item")
    COLUMN(qint64, club_torvel_1on1_reward_item_id)
    COLUMN(qint64, club_id)
    COLUMN(qint64, torvel_1on1_reward_item_id)
    COLUMN(qint64, torvel_1on1_id)
    COLUMN(QString, status)
    // The id and the amount are those of the item, Data_torvel_1on1_reward_item.
    COLUMN(qint64, fid)
    COLUMN(qint64, amount)
    COLUMN(qint64, stamp)
    COLUMN(QString, v_torvel_1on1_reward_item_type)
    COLUMN(QString, v_torvel_1on1_reward_item_context)
    // The type of the record v_dataEntity, which is the thing that is won, such as a pack.
    COLUMN(QString, v_dataType)
    COLUMN(Ref<Data>, v_dataEntity)

protected:
    void fill(const Value& row) override;
};

// One entry of the ladder.
class Data_v_torvel_1on1_ladder_rank : public Data {
    RECORD(Data_v_torvel_1on1_ladder_rank, Data, "v_torvel_1on1_ladder_rank")
    COLUMN(qint32, curr_rank_global)
    COLUMN(qint32, curr_rank_ccode)
    COLUMN(qint32, prev_rank_global)
    COLUMN(qint32, prev_rank_ccode)
    COLUMN(qint64, account_id)
    COLUMN(QString, account_name)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(QString, club_name)
    COLUMN(QString, ccode)
    COLUMN_BUILT_FROM("avatar", Ref<Data_v_avatar>, dataAvatar, IfAbsent::Clear)
    COLUMN(qint32, matches)
    COLUMN(qint32, victories)
    COLUMN(qint32, draws)
    COLUMN(qint32, defeats)
    // How many cups of 3, 6, 9 and 12 rounds the club has won.
    COLUMN(qint32, cup_3)
    COLUMN(qint32, cup_6)
    COLUMN(qint32, cup_9)
    COLUMN(qint32, cup_12)
    COLUMN(qint32, points)

protected:
    // A club has one entry in the ladder, so the club's id is the row's.
    void fill(const Value& /*row*/) override { id(club_id); }
};

// A named group owned by a club.
class Data_torvel : public Data {
    RECORD(Data_torvel, Data, "torvel")
    COLUMN(qint64, torvel_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, club_db)
    COLUMN(QString, club_name)
    COLUMN(QString, name)
    COLUMN(qint32, size)
    COLUMN(qint32, subscriptions)
    COLUMN(QString, system)
    COLUMN(QString, description)
    COLUMN(QString, homepage)
};
