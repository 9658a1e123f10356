#pragma once

#include "core/datas/Data.h"

// Rows of the career: features, achievements and trophies. Each COLUMN is read from the server's row; Data.h tells the
// kinds of columns.

class Data_reward;

// A feature that a career level unlocks.
class Data_career_feature : public Data {
    RECORD(Data_career_feature, Data, "career_feature")
    // The level that unlocks the feature, by two names.
    COLUMN_FROM("career_level", qint64, nLevel)
    COLUMN(qint64, career_level)
    // The feature's own id.
    COLUMN_FROM("f_id", qint64, nFId)
    COLUMN_FROM("name", QString, sName)
    COLUMN_FROM("active", bool, bActive)
    COLUMN_FROM("category", QString, sCategory)
    // What the feature brings, such as a building or a formation: the table and the row.
    COLUMN_FROM("entity_table", QString, sEntityTable)
    COLUMN(Ref<Data>, dataEntity)

protected:
    void fill(const Value& row) override;
};

// An achievement, and how far the club has got with it.
class Data_club_achievement : public Data {
    RECORD(Data_club_achievement, Data, "club_achievement")
    static constexpr Literal ACHIEVEMENT_STATE_VIEWED = u"viewed";

    COLUMN(qint64, club_achievement_id)
    COLUMN(qint64, achievement_id)
    COLUMN(QString, state)
    COLUMN(qint64, passed_stamp)
    COLUMN(QString, v_category_name)
    COLUMN(QString, v_subcategory_name)
    COLUMN(QString, v_name)
    COLUMN(qint64, club_id)
    // The figure that has to be reached. v_counter is how far the club is; without a figure nothing is counted.
    COLUMN(qint64, v_value_max)
    COLUMN(qint64, v_points)
    COLUMN_BUILT(QList<Ref<Data_reward>>, v_rewards, IfAbsent::Clear)
    COLUMN(double, v_counter, 0)
    COLUMN(qint64, v_level)
    // Whether it is a part of another achievement.
    COLUMN(bool, v_is_child)
    // The figures in its description.
    COLUMN(qint64, v_param1)
    COLUMN(qint64, v_param2)
};

// A category of achievements.
class Data_v_achievement_category : public Data {
    RECORD(Data_v_achievement_category, Data, "v_achievement_category")
    COLUMN(QString, name)
    COLUMN(Value, subCategories)
};

// How many achievements the club has reached, and how many there are: in each category, and in all.
class Data_v_achievement_summary : public Data {
    RECORD(Data_v_achievement_summary, Data, "v_achievement_summary")
    COLUMN(Value, category_stats)
    COLUMN(qint64, total_finished)
    COLUMN(qint64, total_overall)
};

// A kind of trophy.
class Data_trophy_type : public Data {
    RECORD(Data_trophy_type, Data, "trophy_type")
    COLUMN(qint64, trophy_type_id)
    COLUMN(QString, name)
    COLUMN(QString, type)
    COLUMN(QString, category)
    // The level of the league or the cup for which it is given.
    COLUMN(qint32, layer)
    COLUMN(QString, rarity)
    COLUMN(qint32, priority)
    COLUMN(qint32, times_awarded)
    COLUMN(qint32, level)
    COLUMN(qint32, stapleable)
    COLUMN(QString, label)
    COLUMN(QString, kq_pic_url)
    COLUMN(QString, kq_pic_overlay_url)
    COLUMN(QString, kq_lumo_pic_url)
    COLUMN(QString, kq_lumo_overlay_url)
    COLUMN(QString, v_asset_path)
};

// The trophies of one kind that a club has won. They are shown as one, with their number.
class Data_trophy_item : public Data {
    RECORD(Data_trophy_item, Data, "trophy_item")
    COLUMN(qint64, trophy_id)
    // The same as trophy_id, and not the row's own id: by this a list finds the trophy that it shows already.
    COLUMN_FROM("trophy_id", qint64, trophy_item_id)
    // The number that is written on the trophy; 0 for none.
    COLUMN(qint64, counter)
    COLUMN(QString, name)
    COLUMN(QString, type)
    // The level of the league in which it was won.
    COLUMN(qint64, layer)
    COLUMN(QString, label)
    // How often the club has won it.
    COLUMN(qint64, num_trophies)
    // Whether the picture of kq_lumo_pic_url takes the place of the usual one, if there is one.
    COLUMN(bool, is_kq_lumo_trophy)
    COLUMN(QString, kq_pic_url)
    COLUMN(QString, kq_pic_overlay_url)
    COLUMN(QString, kq_lumo_pic_url)
    COLUMN(QString, kq_lumo_overlay_url)
    // The average strength that belongs to a trophy of the masters. It is written there if `counter` is 0.
    COLUMN(qint32, v_im_avg_strength)
    // The folders of the trophy's pictures, and of the digits that are written on it.
    COLUMN(QString, asset_path)
    COLUMN(QString, number_asset_path)
    // The country whose flag the trophy shows.
    COLUMN(QString, pic_ccode)
};
