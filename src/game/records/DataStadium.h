#pragma once

#include "core/datas/Data.h"

// The arena: buildings, their upgrades, stages and themes. Data.h explains the COLUMN macros.

// A kind of building.
class Data_arena_building : public Data {
    RECORD(Data_arena_building, Data, "arena_building")
    COLUMN(qint64, arena_building_id)
    COLUMN(qint64, career_feature_id)
    COLUMN(QString, category)
    COLUMN(QString, name)
    COLUMN(qint64, width)
    COLUMN(qint64, height)
    COLUMN(QString, image)
    COLUMN(qint64, level)
    COLUMN(qint64, price_ingame)
    COLUMN(qint64, price_stars)
    // Another price, which the club can pay instead; 0 if there is none.
    COLUMN(qint64, price_ingame_option2)
    COLUMN(qint64, price_stars_option2)
    COLUMN(qint64, repair_duration)
    COLUMN(QString, type)
    COLUMN(qint64, upkeep)
    COLUMN(qint64, build_duration)
    COLUMN(qint64, capacity)
    COLUMN(double, comfort_key)
    COLUMN(double, reputation_key)
    // A factor, such as 1.05 for five per cent more; what it raises depends on the category.
    COLUMN(double, effect_2)
    // The level that must stand before; 0 for the one just below.
    COLUMN(double, precond_level)
    COLUMN(qint64, available_from)
    COLUMN(qint64, available_till)
    COLUMN(qint64, v_is_arena)
    COLUMN(qint64, v_is_decor)
    COLUMN(qint64, v_locked_due_missing_feature)
    COLUMN(qint64, v_needed_career_level)
    COLUMN(bool, v_isOffer)
    COLUMN(qint32, v_offerDuration)
    // The prices and the duration as they are for this club now. Those above are the usual ones.
    COLUMN(qint64, v_modPriceIngame)
    COLUMN(qint64, v_modPriceStars)
    COLUMN(qint64, v_modBuildDuration)
    // How many of these buildings a club can have; -1 for any number.
    COLUMN(qint32, v_num_possible_instances)
    // What the building brings, by the names of the features.
    COLUMN(Value, feat_mapped)
    // The end of the offer: the row says only how many seconds were left when it came.
    qint64 nOfferEnd = 0;

    Ref<Data> setData(const Value& oData) override;
};

// A stage of the whole stadium, which the career unlocks. Only its news show it.
class Data_v_arena_building_stadium : public Data {
    RECORD(Data_v_arena_building_stadium, Data, "v_arena_building_stadium")
    COLUMN(QString, image)
    COLUMN(qint64, level)
    COLUMN(qint64, price_stars)
    COLUMN(qint64, reputation)
    COLUMN(qint64, capacity)
};

// A building of the club's arena, or a place in the construction queue.
class Data_club_building : public Data {
    RECORD(Data_club_building, Data, "club_building")
    COLUMN(qint64, club_building_id)
    COLUMN(QString, club_building_db)
    // The model that stands here. The one that is being built is build_arena_building_id.
    COLUMN(qint64, arena_building_id)
    COLUMN(qint64, club_id)
    COLUMN(qint64, comfort)
    COLUMN(qint64, condition)
    COLUMN(qint64, color1)
    COLUMN(qint64, color2)
    COLUMN(qint64, cost_ingame)
    COLUMN(qint64, cost_stars)
    COLUMN(qint64, level)
    COLUMN(qint64, position)
    COLUMN(qint64, stamp)
    COLUMN(qint64, finish_stamp)
    COLUMN(qint64, build_arena_building_id)
    COLUMN(qint64, build_condition)
    // The seconds that a waiting job will take. build_orig_duration is what it took when it was ordered.
    COLUMN(qint64, build_duration)
    COLUMN(qint64, build_level)
    COLUMN(qint64, build_orig_duration)
    // 1 if the job is a repair.
    COLUMN(qint64, build_repair)
    // The job's place in the queue, from 1; 0 without a job.
    COLUMN(qint64, build_queue_pos)
    COLUMN(qint64, build_cost_ingame)
    COLUMN(qint64, build_cost_stars)
    COLUMN(QString, v_building_name)
    COLUMN(qint64, v_build_duration)
    COLUMN(QString, v_category)
    // A start time that is only meant to be shown. The client does not use it.
    COLUMN(qint64, v_fake_start_time)
    COLUMN(qint64, v_progress)
    // The time stamp at which the job ends; 0 while it waits.
    COLUMN(qint64, v_finish_time)
    // The highest level that has stood here, or BuildingJob::ANY_LEVEL where levels need not follow each other.
    COLUMN(qint64, v_head_level)
    COLUMN(QString, v_image)
    COLUMN(qint64, v_repair_duration)
    // "subtype" for a part of the arena, "maintype" for the other buildings.
    COLUMN(QString, v_type)
    // 1 while there is a job here; v_finished is 0 then.
    COLUMN(qint64, v_queued)
    COLUMN(qint64, v_finished)
    COLUMN(double, v_capacity)
    COLUMN(bool, v_is_arena)
    COLUMN(qint64, v_is_colorable)
    // The luxury model for which the club can swap the building; 0 if there is none.
    COLUMN(qint64, v_stars_model_arena_id)
    COLUMN(bool, v_has_stars_model_building)
    COLUMN(double, v_luxury_swap_refund, 0)

    // Returns a new record if this one has its values already. Other records take over the new values themselves; here
    // whoever holds the old one can tell what has changed.
    Ref<Data> setData(const Value& oData) override;
    // Whether this is the pitch or one of the stands, and not a building beside the arena.
    bool isArenaPart() const;
};

// A building that the club owns, on its map or in stock.
class Data_building_memory : public Data {
    RECORD(Data_building_memory, Data, "building_memory")
    COLUMN(qint64, building_memory_id)
    COLUMN(QString, building_memory_db)
    COLUMN(qint64, arena_building_id)
    COLUMN(qint64, club_id)
    COLUMN(qint64, club_building_id)
};

// An upgrade that can be bought.
class Data_building_upgrades : public Data {
    RECORD(Data_building_upgrades, Data, "building_upgrades")
    COLUMN(qint64, building_upgrades_id)
    COLUMN(QString, name)
    COLUMN(QString, arena_building_category)
    COLUMN_CLEARED(qint64, active)
    COLUMN(qint64, contract_duration)
    COLUMN(qint64, price)
    COLUMN_CLEARED(qint64, upgrade_value)
    COLUMN(qint64, upgrade_value2)
    COLUMN(QString, v_image)
    COLUMN(bool, v_isDiscounted)
    COLUMN(double, v_discountPrice, 0)
    COLUMN(qint64, v_OfferEndStamp)
    COLUMN(double, v_discountPercentage)
};

// An upgrade that the club owns or owned.
class Data_club_building_upgrades : public Data {
    RECORD(Data_club_building_upgrades, Data, "club_building_upgrades")
    COLUMN(qint64, club_building_upgrades_id)
    COLUMN(qint64, building_upgrades_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, name)
    COLUMN(bool, in_possession)
    COLUMN(qint64, valid_till)
    COLUMN(qint64, color1)
    COLUMN(qint64, color2)
    COLUMN(bool, visible)
    COLUMN_CLEARED(QString, v_arena_building_category)
    COLUMN_CLEARED(QString, v_image)
    COLUMN_CLEARED(double, v_valid_days)
    COLUMN_CLEARED(bool, v_is_valid)
    COLUMN(bool, v_is_extend_allowed)

protected:
    void fill(const Value& row) override;
};

// A landscape around the stadium.
class Data_arena_theme : public Data {
    RECORD(Data_arena_theme, Data, "arena_theme")
    COLUMN(qint64, arena_theme_id)
    COLUMN(QString, name)
    COLUMN(qint64, is_premium)
    COLUMN(qint64, career_level)
    COLUMN(qint64, reputation)
    COLUMN(qint64, costs_stars)
    COLUMN(bool, v_available)
    COLUMN(bool, v_in_possession)
    COLUMN(bool, v_selected)
};

// The features of the stadium. The record has no columns: its readers take the row.
class Data_v_arena_features : public Data {
    RECORD(Data_v_arena_features, Data, "v_arena_features")
};
