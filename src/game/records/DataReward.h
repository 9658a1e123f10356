#pragma once

#include "core/datas/Data.h"

// Rewards, and the marathon of daily logins. Data.h explains the COLUMN macros.

class Data_boosterpack;

// A reward for the player: an amount, or the thing that its entity is.
class Data_reward : public Data {
    RECORD(Data_reward, Data, "reward")
    COLUMN(qint64, reward_id)
    COLUMN(qint64, f_id)
    COLUMN(QString, f_type)
    COLUMN(QString, reward_type)
    COLUMN(qint64, reward_f_id)
    COLUMN(qint64, amount)
    COLUMN(QString, category_reward)
    COLUMN(QString, category_unreward)
    COLUMN(QString, virtual_trophy_pic_ccode)
    COLUMN(qint64, virtual_trophy_counter)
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
    COLUMN(qint32, value)
    COLUMN(QString, type)
    COLUMN(qint64, v_unlock_costs)
    COLUMN(qint64, v_show_once_per_login)
    COLUMN(bool, v_finish_on_close)
};

// One day's reward of a marathon.
class Data_login_marathon_item : public Data {
    RECORD(Data_login_marathon_item, Data, "login_marathon_item")
    COLUMN(qint64, login_marathon_item_id)
    COLUMN(qint64, login_marathon_preset_id)
    COLUMN(qint64, order)
    COLUMN(QString, type)
    COLUMN(QString, category)
    COLUMN(qint64, item_id)
    COLUMN(qint64, amount)
    COLUMN_BUILT_FROM("v_booster", Ref<Data_boosterpack>, booster, IfAbsent::Keep)
    COLUMN(QString, v_card_name)
    COLUMN(qint64, v_startstamp)
    COLUMN(QString, v_status)
};
