#pragma once

#include "core/datas/Data.h"

// The server's settings for the game: addresses, limits, prices and switches. Each COLUMN is read from the server's
// row; Data.h tells the kinds of columns.

class DataVect;
class Data_building_upgrades;
class Data_employee;
class Data_employee_job_ads;
class Data_trophy_type;
class Data_youth_formation_preset;
class Data_youthmatch;

// A prize as the lottery booth shows it. Texts are language keys. It comes only within another record, and so needs no
// type.
class PrizeConfig : public Data {
    RECORD(PrizeConfig, Data, "")
    COLUMN(qint32, color)
    COLUMN(QString, effect_1)
    COLUMN(QString, effect_2)
    COLUMN(QString, image)
    COLUMN(QString, label)
    // The values for the placeholders in the texts.
    COLUMN(Value, replace)
    COLUMN(QString, text)
    // Up to three figures of the main prize; one without a label is not shown.
    COLUMN(QString, data1Label)
    COLUMN(QString, data1Value)
    COLUMN(QString, data2Label)
    COLUMN(QString, data2Value)
    COLUMN(QString, data3Label)
    COLUMN(QString, data3Value)

protected:
    void fill(const Value& row) override;
};

// A switched-off view, or a screen of a view ("games_cup").
class DisabledView : public Data {
    RECORD(DisabledView, Data, "")
    COLUMN(QString, sContext)
    COLUMN_FROM("reason", QString, sReason)
    COLUMN_FROM("message", QString, sMessage)
    // One of the actions of Data_v_disabled_views.
    COLUMN_FROM("action", QString, sAction)
};

// The address at which the game is served.
class Data_v_config_gateway : public Data {
    RECORD(Data_v_config_gateway, Data, "v_config_gateway")
    COLUMN(QString, game_url)
    // Whether the phone's store is reviewing this build.
    COLUMN(bool, client_in_submission)
};

// The settings that start-up needs.
class Data_v_config_info : public Data {
    RECORD(Data_v_config_info, Data, "v_config_info")
    static constexpr Literal WORLD_ALPHA = u"alpha";
    static constexpr Literal WORLD_BETA = u"beta";
    static constexpr Literal WORLD_GAMMA = u"gamma";
    static constexpr Literal WORLD_UNKNOWN = u"unknown";

    COLUMN(double, ad_campaign_id)
    COLUMN(QString, asset_hash)
    COLUMN(QString, forum_url)
    COLUMN(QString, forum_url_closed_beta)
    COLUMN(QString, support_url)
    COLUMN(QString, lang_direction)
    COLUMN(QString, lcode)
    COLUMN(QString, lcode_hash)
    COLUMN(QString, logo)
    COLUMN(QString, media_host)
    COLUMN(QString, media_low_host)
    COLUMN(QString, gateway_host)
    COLUMN(QString, remote_addr)
    COLUMN(QString, shop_url)
    COLUMN(QString, website_url)
    COLUMN(QString, version)
    COLUMN(QString, world)
    // Whether the player comes from the game's site, whose login the game takes over. It then opens sso_screen.
    COLUMN(bool, sso)
    COLUMN(QString, sso_view)
    COLUMN(QString, sso_screen)
    COLUMN(QString, sso_user)
    COLUMN(double, partner_id)
    COLUMN(qint64, min_pw_len)
    COLUMN(qint64, max_pw_len)
    COLUMN(qint64, min_alias_len)
    COLUMN(qint64, max_alias_len)
    // Whether this is the edition of the game under its second name. Nobody asks for it.
    COLUMN(bool, isKestrelmoorvane)
    COLUMN(bool, display_errors)
    COLUMN(bool, is_company_ip)
    COLUMN(bool, registration_enabled)
    // Whether the developers' panel can have its buttons for cheats.
    COLUMN(bool, do_something_for_me)
    // The address of another game, for players whose account belongs to that.
    COLUMN(QString, game_url_valdrin)
    // Whether a new player gets a club at once, without asking for it.
    COLUMN_FROM("register", bool, register_)
    // By how many seconds the game's time shall be behind the server's.
    COLUMN(double, timeOffset)
    COLUMN(bool, tracking_mat)
    COLUMN(bool, tracking_mat_debug_mode)
    COLUMN(QString, tracking_mat_advertise_id)
    COLUMN(QString, tracking_mat_conversion_key)
    COLUMN(bool, tracking_adjust)
    COLUMN(bool, tracking_adjust_sandbox_mode)
    COLUMN(QString, tracking_adjust_token)
    COLUMN(QString, no_account_redirect_url)
    COLUMN(QString, permanent_token)
    COLUMN(QString, kq_store_google_url)
    COLUMN(QString, kq_store_apple_url)
    // The store pages of another game, which the news advertise.
    COLUMN(QString, kq_vomo_store_google_url)
    COLUMN(QString, kq_vomo_store_apple_url)
    COLUMN(QString, kq_store_steam_url)
    COLUMN(bool, steam_connected)
};

// The rules for names, and the addresses of help and legal pages.
class Data_v_config_general : public Data {
    RECORD(Data_v_config_general, Data, "v_config_general")
    // Takes part in the signature of each call.
    COLUMN(QString, seed)
    // The seconds by which the server's clock is ahead of UTC.
    COLUMN(double, timezone_offset)
    COLUMN(QString, answers_url)
    COLUMN(QString, first_steps_url)
    COLUMN_CLEARED(QString, voucher_url)
    COLUMN(double, min_char_club_name)
    COLUMN(double, max_char_club_name)
    COLUMN(double, min_char_arena_name)
    COLUMN_CLEARED(Value, allowed_colors, Value::list())
    COLUMN(QString, login_support_email)
    COLUMN(QString, support_url)
    // The characters that can be typed into names.
    COLUMN(QString, special_chars_alias)
    COLUMN(QString, special_chars_club_name)
    COLUMN(QString, terms_url)
    COLUMN(QString, conditions_url)

protected:
    void fill(const Value& row) override;
};

class Data_v_config_account : public Data {
    RECORD(Data_v_config_account, Data, "v_config_account")
    COLUMN(qint64, min_pw_len)
    COLUMN(qint64, max_pw_len)
};

class Data_v_config_game : public Data {
    RECORD(Data_v_config_game, Data, "v_config_game")
    COLUMN(Value, card_deck_structure)
    COLUMN(Value, ccode_structure)
    // The structure of a league's table for each layer; the last one holds for all lower layers.
    COLUMN(Value, cfg_league_struct)
    COLUMN(qint64, cost_namechange)
    COLUMN(Value, divisions_per_layer)
    COLUMN(qint64, liveticker_lifetime)
    COLUMN(qint64, max_squad_size)
    COLUMN(qint64, def_squad_size)
    COLUMN(qint64, min_squad_size)
    COLUMN(qint64, squad_slots_by_card)
    COLUMN(qint64, season_current)
    COLUMN(qint64, season_start)
    COLUMN(Value, season_start_stamps)
    COLUMN(qint64, season_days)
    COLUMN(Value, valid_ccodes)
    COLUMN(Value, champ_awards)
    COLUMN(qint64, top_player_hired_duration)
    // The price for speeding a building up.
    COLUMN(qint64, construction_push_price)
    COLUMN(Value, nationalities)
    COLUMN(Value, client_languages)
    COLUMN(qint64, max_transfer_trades_per_week)
    COLUMN(QString, licenced_ccode)
    COLUMN(Value, user_menu_structure)
    COLUMN(Value, opponent_menu_structure)
    COLUMN(qint64, max_premium_days)
    COLUMN(Value, loan_player)
};

class Data_v_config_club : public Data {
    RECORD(Data_v_config_club, Data, "v_config_club")
    // The row of the top footballer whom the club can hire now.
    COLUMN_CLEARED(Value, topPlayer)
    // What the club has done, such as that it has had today's bonus. The server may leave it out.
    COLUMN_BUILT(Value, club_config, IfAbsent::Keep)
    COLUMN(bool, userevents_active)
    COLUMN(bool, carddeck_active)
    COLUMN(bool, tutorial_fulfilled)
    // Whether the club began before today. From then on there is a bonus each day.
    COLUMN(bool, second_day)
    COLUMN(Value, login_boni)
    // The series of daily rewards that runs; 0 or less for none.
    COLUMN(double, login_marathon_preset_id, 0)
    COLUMN(QString, login_marathon_type)
    COLUMN(Value, promos)
    COLUMN(bool, trainingsreport_first_view)
    COLUMN(bool, trainingsreport_active)
    COLUMN(qint64, adsales_lottery_video_count)
    COLUMN(qint64, adsales_lottery_max_video_count)
};

class Data_v_config_player : public Data {
    RECORD(Data_v_config_player, Data, "v_config_player")
    COLUMN(qint64, long_contract_duration)
    COLUMN(Value, contract_durations)
    COLUMN(qint64, max_talent_slots)
    COLUMN(Value, talents)
    COLUMN(Value, talent_points_per_talent_level)
    // The largest injury with which a footballer still counts as bruised only.
    COLUMN(qint64, bruised_max)
    COLUMN(Value, positions)
    COLUMN(Value, natures)
    COLUMN(qint64, min_age)
    COLUMN(qint64, max_age)
    COLUMN(double, min_strength)
    COLUMN(double, max_strength)
};

class Data_v_config_match : public Data {
    RECORD(Data_v_config_match, Data, "v_config_match")
    // How many seconds after the kick-off half-time cards can still be played, at normal speed. The sign is of no
    // account.
    COLUMN(qint32, dt_deadline_halftime_cards)
    COLUMN(qint32, engagement_default)
};

class Data_v_config_employee : public Data {
    RECORD(Data_v_config_employee, Data, "v_config_employee")
    COLUMN(QString, employee_gfx_folder)
    COLUMN(QString, employee_gfx_path)
    COLUMN(Value, employee_type_names)
    COLUMN(Value, employee_type_names_disabled)
    COLUMN(Ref<DataVect>, employee_type_entities)
    COLUMN(qint32, application_duration)
    COLUMN(qint32, application_total_count)
    COLUMN(qint32, application_unnoticed_count)
    COLUMN(qint32, training_aspirant_count)
    COLUMN(qint32, training_duration_default)
    COLUMN(Value, training_duration_premium)
    COLUMN(Value, training_types_already_trained)
    COLUMN(Value, training_aspirant_skill_bonus_map)
    COLUMN(qint32, training_aspirant_min_age_for_hire)
    COLUMN(Value, training_aspirant_types_to_train)
    COLUMN(qint32, training_aspirant_training_skill_bonus)
    COLUMN_BUILT(Ref<Data_employee_job_ads>, jobads_running_ad, IfAbsent::Clear)
    COLUMN(Value, jobads_cost)
    COLUMN(Value, jobads_cost_type_modifier)
    COLUMN(QString, jobads_random_city)

protected:
    void fill(const Value& row) override;
};

class Data_v_config_youth : public Data {
    RECORD(Data_v_config_youth, Data, "v_config_youth")
    COLUMN(qint64, youth_days_till_observation_ends)
    COLUMN(qint64, youth_days_till_promote_possible_common)
    COLUMN(qint64, youth_days_till_promote_possible_rare)
    COLUMN(qint64, youth_observe_costs)
    COLUMN(qint64, youth_observe_slots)
    COLUMN(qint64, youth_observe_max_available_slots)
    COLUMN(bool, youth_has_benefica)
    // How many youth players were scouted today and how many can be, by card or without. The next two count only those
    // without a card.
    COLUMN(qint64, youth_scoutings_today)
    COLUMN(qint64, youth_scoutings_max)
    COLUMN(qint64, youth_scoutings_free)
    COLUMN(qint64, youth_scoutings_free_max)
    // The most youth players that are suggested for a position.
    COLUMN(qint64, youth_scouting_suggested)
    COLUMN(qint64, youth_recruited_today)
    COLUMN(qint64, youth_recruited_max)
    COLUMN_BUILT(QList<Ref<Data_building_upgrades>>, youth_available_building_upgrades, IfAbsent::Clear)
    COLUMN(Value, youth_building_upgrades)
    COLUMN_BUILT(Ref<Data_youthmatch>, next_youthmatch, IfAbsent::Clear)
    COLUMN_BUILT(Ref<Data_youth_formation_preset>, youth_formation_preset, IfAbsent::Blank)
    COLUMN_BUILT(Ref<Data_employee>, youth_trainer, IfAbsent::Clear)
};

class Data_v_config_transfer : public Data {
    RECORD(Data_v_config_transfer, Data, "v_config_transfer")
    COLUMN(qint64, max_transfer_player_observe)
    COLUMN(qint64, max_observe_slots)
    COLUMN(qint64, max_transfer_player_bid)
    COLUMN(qint64, max_bid_slots)
    COLUMN(Value, actual_bids_transfer_player)
    COLUMN(Value, actual_observed_transfer_player)
    // The next bid must be at least the highest one times this factor.
    COLUMN(double, next_bid_pct)
};

class Data_v_config_trainingplan : public Data {
    RECORD(Data_v_config_trainingplan, Data, "v_config_trainingplan")
    COLUMN(Value, props)
    // A day's training points of one property count less above fatigueThreshold, and still less above
    // fatigueDividerRange. The two "dividers" are the factors for that, such as 0.5.
    COLUMN(double, fatigueThreshold)
    COLUMN(bool, enableFinerGranularity)
    COLUMN(double, fatigueDividerRange)
    COLUMN(double, firstFatigueDivider)
    COLUMN(double, secondFatigueDivider)
    COLUMN(qint64, maxTrainingPoints)
    COLUMN(double, buildingUpgradeBonus)
    COLUMN(qint64, maxTrainingSessions)
    COLUMN(qint64, maxTrainingSessionsEfficiency)
    COLUMN(qint64, maxTrainingplansPerClub)
    COLUMN(qint64, sessionDuration)
    COLUMN(qint64, freeUserHistoryCount)
    COLUMN(qint64, freeUserEditableDays)
    COLUMN(qint64, freeUserBlockedDays)
};

class Data_v_config_bank : public Data {
    RECORD(Data_v_config_bank, Data, "v_config_bank")
    COLUMN(qint64, max_transactions_per_type)
    COLUMN(qint64, min_investment)
    COLUMN(qint64, max_investment)
    COLUMN(Value, investment_durations)
    COLUMN(Value, return_rates)
    COLUMN(double, interest_rate)
    COLUMN(qint64, min_loan)
    COLUMN(qint64, max_loan)
    COLUMN(double, inc_interestrate)
    COLUMN(double, loan_fee_rate)
    COLUMN(qint64, investment_cancel_fee)
    COLUMN(qint64, base_interest_rate)
    COLUMN(Value, base_return_rates)
};

class Data_v_config_mdse : public Data {
    RECORD(Data_v_config_mdse, Data, "v_config_mdse")
    COLUMN(qint64, nCalendarWeek)
    COLUMN(qint64, nNextSaleStamp)
    COLUMN(qint64, nProductsInRackSum)
    COLUMN_CLEARED(Value, all_product_types, Value::list())
    COLUMN(qint64, factory_job_slots)
    COLUMN(Value, factory_job_slots_unlock_map)
    // How many pieces of each product are made in an hour, and what they cost.
    COLUMN(Value, factory_quantity_credentials)
    // The price for speeding a production up, and how many seconds it must still take for that.
    COLUMN(qint64, factory_acc_price)
    COLUMN(qint64, factory_acc_min_duration)
    COLUMN(qint64, shop_storage_used)
    COLUMN(qint64, shop_storage_max)
    COLUMN(qint64, shop_rack_size)
    COLUMN(qint64, shop_rack_slot_capacity_max)
    COLUMN(qint64, shop_max_selling_price_factor)
    COLUMN(Value, factory_prod_dur_steps, Value::list())
};

class Data_v_config_shop : public Data {
    RECORD(Data_v_config_shop, Data, "v_config_shop")
    COLUMN(bool, shop_offer_enabled)
    COLUMN(bool, shop_stars_enabled)
    COLUMN(bool, shop_premium_enabled)
    COLUMN(bool, shop_booster_enabled)
    COLUMN(bool, shop_upgrades_enabled)
    COLUMN(bool, card_shop_enabled)
};

class Data_v_config_lottery_booth : public Data {
    RECORD(Data_v_config_lottery_booth, Data, "v_config_lottery_booth")
    COLUMN(qint32, next_free_ticket_stamp)
    COLUMN_CLEARED(qint32, promo_end)
    // The main prize; the others stand in secondary_prices.
    COLUMN_BUILT_FROM("main_prize", Ref<PrizeConfig>, main_price, IfAbsent::Blank)
    COLUMN(qint32, price_lottery_booth_ticket_1)
    COLUMN(qint32, price_lottery_booth_ticket_3)
    COLUMN(qint32, price_lottery_booth_ticket_5)
    COLUMN_BUILT_FROM("secondary_prizes", QList<Ref<PrizeConfig>>, secondary_prices, IfAbsent::Clear)
    COLUMN(Value, ticket_package_sizes)
    COLUMN_BUILT(Ref<PrizeConfig>, tombola_prize, IfAbsent::Blank)
    COLUMN(QString, scratch_card_background)
};

class Data_v_config_national_cup : public Data {
    RECORD(Data_v_config_national_cup, Data, "v_config_national_cup")
    // The money for those who come furthest, the winner's first: in the cup of layers 1 to 6, and in the lower one.
    COLUMN(Value, awards_1_6)
    COLUMN(Value, awards_7_8)
    COLUMN(Ref<DataVect>, vect_trophy_types)
    COLUMN(Value, cups_of_season)
    COLUMN(qint64, num_opponents)
    COLUMN(qint64, matches_per_column)

protected:
    void fill(const Value& row) override;
};

class Data_v_config_masters : public Data {
    RECORD(Data_v_config_masters, Data, "v_config_masters")
    COLUMN_BUILT(Ref<Data_trophy_type>, im_cup_trophy_type_gold, IfAbsent::Blank)
    COLUMN_BUILT(Ref<Data_trophy_type>, im_cup_trophy_type_silver, IfAbsent::Blank)
    COLUMN(Value, awards)
    COLUMN(Value, award_stars)
    COLUMN(qint64, first_match)
    COLUMN(qint64, last_league_match)
    // The half of the season that is running, 1 or 2; 0 for none.
    COLUMN(qint64, season_half)
    COLUMN(qint64, date_upcoming_im)
    COLUMN(qint64, career_level_needed)
    COLUMN(Ref<DataVect>, im_cups_of_season)
    COLUMN_CLEARED(Value, ko_round_card_rewards, Value::record())
    COLUMN(qint64, award_gold_rank_from)
    COLUMN(qint64, award_gold_rank_to)
    COLUMN(qint64, award_silver_rank_from)
    COLUMN(qint64, award_silver_rank_to)
    COLUMN(qint64, prelim_num_matches_total)
    COLUMN(qint64, prelim_num_opponents_total)
    COLUMN(qint64, prelim_rounds_cnt)
    COLUMN(qint64, ko_rounds_cnt)
    COLUMN(qint64, total_rounds_cnt)
    COLUMN(qint64, matches_per_column)

protected:
    void fill(const Value& row) override;
};

// The rules of the one-on-one mode. The record has no columns: its readers take the row.
class Data_v_config_torvel : public Data {
    RECORD(Data_v_config_torvel, Data, "v_config_torvel")
};

class Data_v_config_torvel1on1 : public Data {
    RECORD(Data_v_config_torvel1on1, Data, "v_config_torvel1on1")
    COLUMN_CLEARED(qint32, maxMatchPoints)
    COLUMN(Value, chainRoundsStandard)
    COLUMN(Value, chainRoundsSpecial)
    COLUMN(Value, chainCosts)
    COLUMN(Value, chainCostsPerRound)
    // From this round on matches have a handicap; in the earlier ones the manager can choose it.
    COLUMN(qint32, chainHandicapRound)
    COLUMN(Value, chainTrophiesStandard)
    COLUMN(Value, chainTrophiesSpecial)
    COLUMN_CLEARED(Value, defaultCosts, Value::record())
    // The ways to pay for a challenge, each under its own name: {"mp": "mp", "stars": "stars"}.
    COLUMN_CLEARED(Value, paymentTypes, Value::record())
    COLUMN_CLEARED(Value, strengthTypes, Value::record())

protected:
    void fill(const Value& row) override;
};

// The views that the server has switched off.
class Data_v_disabled_views : public Data {
    RECORD(Data_v_disabled_views, Data, "v_disabled_views")
    static constexpr Literal ACTION_HIDE = u"hide";
    // Switches off the way there, such as the point in the menu.
    static constexpr Literal ACTION_DISABLE = u"disable";
    // Switches off what the player can do there. He can still look at it.
    static constexpr Literal ACTION_DISABLE_FUNCTIONALITY = u"disable_functionality";

    COLUMN(QList<Ref<DisabledView>>, vectDisabled)

protected:
    void fill(const Value& row) override;
};

// Known only so that the log doesn't complain of its rows: nobody reads them.
class Data_v_client_reload : public Data {
    RECORD(Data_v_client_reload, Data, "v_client_reload")
    COLUMN(QString, ssoKey)
    COLUMN(QString, ssoSalt)
    COLUMN(QString, ssoView)
    COLUMN(QString, ssoScreen)
};

// Known for the same reason.
class Data_v_season_pause : public Data {
    RECORD(Data_v_season_pause, Data, "v_season_pause")
};

// Counts of what waits for the player.
class Data_v_global_info : public Data {
    RECORD(Data_v_global_info, Data, "v_global_info")
    COLUMN(qint64, challenge_requests_foreign)
    COLUMN(qint64, challenge_requests_own)
    COLUMN(qint64, friend_requests_foreign)
    COLUMN(qint64, friend_requests_own)
    // Unread mails, and other unread messages that this client does not show.
    COLUMN(qint64, pm_num_unread)
    COLUMN(qint64, rxtina_num_unread)
    COLUMN(qint64, torvel_1on1_requests_foreign)
    COLUMN(qint64, torvel_1on1_requests_own)
};

// How a purchase ended.
class Data_v_sai_status_code : public Data {
    RECORD(Data_v_sai_status_code, Data, "v_sai_status_code")
    static constexpr int CODE_SUCCESS = 200;
    static constexpr int CODE_GAME_ERROR = 500;
    static constexpr int CODE_SAI_ERROR = 900;

    COLUMN(qint32, code)
};
