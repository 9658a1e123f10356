#pragma once

#include "core/datas/Data.h"

// Rewards, and the marathon of daily logins. Each COLUMN is read from the server's row; Data.h tells the kinds of
// columns.

class Data_boosterpack;

// A reward for the player: an amount, or a thing such as a card, which the row calls its entity.
class Data_reward : public Data {
    RECORD(Data_reward, Data, "reward")
    COLUMN(qint64, reward_id)
    // The id and the kind of what the reward belongs to.
    COLUMN(qint64, f_id)
    COLUMN(QString, f_type)
    // The kind of the reward: "money", "stars" or "career_points", or else the kind of its entity.
    COLUMN(QString, reward_type)
    // Nothing in the client reads this column.
    COLUMN(qint64, reward_f_id)
    COLUMN(qint64, amount)
    // Neither is used here.
    COLUMN(QString, category_reward)
    COLUMN(QString, category_unreward)
    // The flag and the number on a trophy.
    COLUMN(QString, virtual_trophy_pic_ccode)
    COLUMN(qint64, virtual_trophy_counter)
    // The thing: a card, a pack, a trophy …; nullptr for an amount.
    COLUMN(Ref<Data>, v_dataEntity)

protected:
    void fill(const Value& row) override;
};

// A login marathon.
class Data_login_marathon_preset : public Data {
    RECORD(Data_login_marathon_preset, Data, "login_marathon_preset")
    COLUMN(qint64, login_marathon_preset_id)
    COLUMN(QString, name)
    COLUMN(qint64, startstamp)
    COLUMN(qint64, endstamp)
    // How many days of the marathon the player has behind him.
    COLUMN(qint64, v_account_level)
    // Nothing in the client reads this column.
    COLUMN(qint32, value)
    // "normal" or "campaign".
    COLUMN(QString, type)
    // The stars for which the player buys back a day that he has missed.
    COLUMN(qint64, v_unlock_costs)
    // 1 if the marathon's window opens by itself only once a day.
    COLUMN(qint64, v_show_once_per_login)
    // Whether the marathon ends when the player closes its window.
    COLUMN(bool, v_finish_on_close)
};

// One day's reward of a marathon.
class Data_login_marathon_item : public Data {
    RECORD(Data_login_marathon_item, Data, "login_marathon_item")
    COLUMN(qint64, login_marathon_item_id)
    COLUMN(qint64, login_marathon_preset_id)
    COLUMN(qint64, order)
    // The kind of the day's reward: "money", "stars", "card", "booster" or "pa", which is paid membership.
    COLUMN(QString, type)
    COLUMN(QString, category)
    // The id of the card.
    COLUMN(qint64, item_id)
    COLUMN(qint64, amount)
    COLUMN_BUILT_FROM("v_booster", Ref<Data_boosterpack>, booster, IfAbsent::Keep)
    COLUMN(QString, v_card_name)
    COLUMN(qint64, v_startstamp)
    // Whether the player has the reward ("won"), can collect it ("current"), has missed it ("unlockable", or "locked"
    // while an earlier day must be bought back first), or the day is still to come ("hidden").
    COLUMN(QString, v_status)
};
