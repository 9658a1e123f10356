#pragma once

#include "core/notification/NotificationEvent.h"

#include <QList>

class Data_account;
class Data_arena_building;
class Data_arena_theme;
class Data_booked_match;
class Data_building_memory;
class Data_chk_steam_achievement;
class Data_club;
class Data_club_building;
class Data_club_building_upgrades;
class Data_club_user_event;
class Data_employee;
class Data_exception;
class Data_exception_showclient;
class Data_formation_base;
class Data_friend_invitation;
class Data_friend_invitation_highscore;
class Data_global_shop_offer;
class Data_league;
class Data_lottery_booth_ticket;
class Data_match;
class Data_mdse_job;
class Data_mdse_rack;
class Data_mdse_selling_price;
class Data_player;
class Data_tombola;
class Data_transferplayer;
class Data_trophy_item;
class Data_v_arena_features;
class Data_v_cache_control;
class Data_v_card_deck_booster_amount;
class Data_v_card_stack;
class Data_v_club_resources;
class Data_v_config_account;
class Data_v_config_club;
class Data_v_config_employee;
class Data_v_config_lottery_booth;
class Data_v_config_match;
class Data_v_config_mdse;
class Data_v_config_player;
class Data_v_config_torvel;
class Data_v_config_torvel1on1;
class Data_v_config_youth;
class Data_v_disabled_views;
class Data_v_live_table;
class Data_v_liveticker_match;
class Data_v_match_report;
class Data_v_mdse_club_products;
class Data_v_quest_list;
class Data_v_shop_offer_states;
class Data_v_torvel1on1;
class Data_v_trainingplan_preset_info;
class Data_v_user_event_list;
class Data_youthplayer;
class DataVect;

// The news that the feed, NotificationSystem, tells: a class for each kind of row. Listen there for the TYPE of a
// class, with a handler that takes this class. `reader` is the name of the function that returns the row.
#define NEWS_EVENT(Event_, type, Record, reader)                                                  \
    class Event_ : public NotificationEvent {                                                     \
    public:                                                                                       \
        using Row = Record;                                                                       \
        static constexpr Literal TYPE = u##type;                                                  \
        explicit Event_(const Ref<Record>& row) : NotificationEvent(TYPE), _row(row) {}           \
        const Ref<Record>& reader() const { return _row; }                                        \
        std::unique_ptr<Event> clone() const override { return std::make_unique<Event_>(*this); } \
                                                                                                  \
    private:                                                                                      \
        Ref<Record> _row;                                                                         \
    };

// The account, the club and its staff.
NEWS_EVENT(GameNotificationEventAccount, "account", Data_account, dataAccount)
NEWS_EVENT(GameNotificationEventClub, "club", Data_club, dataClub)
NEWS_EVENT(GameNotificationEventClubResources, "club_resources", Data_v_club_resources, dataClubResources)
NEWS_EVENT(GameNotificationEventLeague, "league", Data_league, dataLeague)
NEWS_EVENT(GameNotificationEventEmployee, "employee", Data_employee, dataEmployee)
NEWS_EVENT(GameNotificationEventTrophyItem, "trophy_item", Data_trophy_item, data)
NEWS_EVENT(GameNotificationEventUserEvent, "Data_user_event", Data_club_user_event, dataUserEvent)
NEWS_EVENT(GameNotificationEventUserEventList, "user_event_list", Data_v_user_event_list, dataUserEventList)
NEWS_EVENT(GameNotificationEventQuestList, "v_quest_list", Data_v_quest_list, dataquestList)
NEWS_EVENT(GameNotificationEventDisabledViews, "disabled_views", Data_v_disabled_views, dataDisabledViews)

// Footballers, line-ups and matches.
NEWS_EVENT(GameNotificationEventPlayer, "player", Data_player, dataPlayer)
NEWS_EVENT(GameNotificationEventYouthPlayer, "youthplayer", Data_youthplayer, dataPlayer)
NEWS_EVENT(GameNotificationEventTransferPlayer, "transferplayer", Data_transferplayer, dataPlayer)
NEWS_EVENT(GameNotificationEventFormation, "formation", Data_formation_base, dataFormation)
NEWS_EVENT(GameNotificationEventVirtualTrainingPresetInfo, "v_trainingplan_preset_info",
           Data_v_trainingplan_preset_info, data_v_training_preset_info)
NEWS_EVENT(GameNotificationEventMatch, "match", Data_match, dataMatch)
NEWS_EVENT(GameNotificationEventBookedMatch, "booked_match", Data_booked_match, dataBookedMatch)
NEWS_EVENT(GameNotificationEventMatchReport, "v_match_report", Data_v_match_report, data)
NEWS_EVENT(GameNotificationEventLiveTickerMatch, "v_liveticker_match", Data_v_liveticker_match, data)
NEWS_EVENT(GameNotificationEventLiveTable, "v_live_table", Data_v_live_table, dataLiveTable)
NEWS_EVENT(GameNotificationEventVirtualTorvel1on1, "virtual_torvel_1on1", Data_v_torvel1on1, dataVirtualTorvel1on1)

// The stadium.
NEWS_EVENT(GameNotificationEventClubBuildingMemory, "building_memory", Data_building_memory, dataBuildingMemory)
NEWS_EVENT(GameNotificationEventClubBuildingUpgrades, "club_building_upgrades", Data_club_building_upgrades,
           dataClubBuildingUpgrades)
NEWS_EVENT(GameNotificationEventArenaBuilding, "arena_building", Data_arena_building, dataArenaBuilding)
NEWS_EVENT(GameNotificationEventArenaTheme, "arena_theme", Data_arena_theme, dataArenaTheme)
NEWS_EVENT(GameNotificationEventArenaFeatures, "arena_features", Data_v_arena_features, dataArenFeatures)

// Cards, shop, merchandising and the lottery.
NEWS_EVENT(GameNotificationEventCardStack, "v_card_stack", Data_v_card_stack, dataCardStack)
NEWS_EVENT(GameNotificationEventCardDeckBoosterAmount, "v_card_deck_booster_amount", Data_v_card_deck_booster_amount,
           dataCardDeckBoosterAmount)
NEWS_EVENT(GameNotificationEventGlobalShopOffer, "global_shop_offer", Data_global_shop_offer, dataGlobalShopOffer)
NEWS_EVENT(GameNotificationEventShopOfferStates, "v_shop_offer_states", Data_v_shop_offer_states, dataShopOfferStates)
NEWS_EVENT(GameNotificationEventMdseJob, "mdse_job", Data_mdse_job, dataJob)
NEWS_EVENT(GameNotificationEventMdseRack, "mdse_rack", Data_mdse_rack, dataRack)
NEWS_EVENT(GameNotificationEventMdseSellingPrice, "mdse_selling_price", Data_mdse_selling_price, dataSellingPrice)
NEWS_EVENT(GameNotificationEventMdseClubProducts, "mdse_club_products", Data_v_mdse_club_products, dataClubProducts)
NEWS_EVENT(GameNotificationEventLotteryBoothTicket, "lottery_booth_ticket", Data_lottery_booth_ticket,
           dataLotteryBoothTicket)
NEWS_EVENT(GameNotificationEventTombola, "tombola", Data_tombola, dataTombola)

// Friends.
NEWS_EVENT(GameNotificationEventFriendInvitation, "friend_invitation", Data_friend_invitation, dataFriendInvitation)
NEWS_EVENT(GameNotificationEventFriendInvitationHighscore, "friend_invitation_highscore",
           Data_friend_invitation_highscore, dataFriendInvitationHighscore)

// Rules that the server changes.
NEWS_EVENT(GameNotificationEventAccountConfig, "account_config", Data_v_config_account, dataConfigAccount)
NEWS_EVENT(GameNotificationEventClubConfig, "club_config", Data_v_config_club, dataConfigClub)
NEWS_EVENT(GameNotificationEventPlayerConfig, "player_config", Data_v_config_player, dataConfigPlayer)
NEWS_EVENT(GameNotificationEventEmployeeConfig, "employee_config", Data_v_config_employee, dataEmployeeConfig)
NEWS_EVENT(GameNotificationEventMatchConfig, "match_config", Data_v_config_match, dataConfigMatch)
NEWS_EVENT(GameNotificationEventTorvelConfig, "torvel_config", Data_v_config_torvel, dataConfigTorvel)
NEWS_EVENT(GameNotificationEventTorvel1on1Config, "v_config_torvel1on1", Data_v_config_torvel1on1, dataConfigTorvel1on1)
NEWS_EVENT(GameNotificationEventYouthConfig, "v_config_youth", Data_v_config_youth, dataConfigYouth)
NEWS_EVENT(GameNotificationEventMdseConfig, "v_config_mdse", Data_v_config_mdse, dataConfigMdse)
NEWS_EVENT(GameNotificationEventLotteryBoothConfig, "lottery_booth_config", Data_v_config_lottery_booth,
           dataConfigLotteryBooth)

// Errors and refusals of the server.
NEWS_EVENT(GameNotificationEventException, "exception", Data_exception, dataException)
NEWS_EVENT(GameNotificationEventShowException, "exception_showclient", Data_exception_showclient, dataException)

// Achievements on the desktop store. They share their TYPE with GameNotificationEventUserEvent.
NEWS_EVENT(GameNotificationEventSteamAchievement, "Data_user_event", Data_chk_steam_achievement, achievement)

// Answers that the client had kept and that are outdated now. They are forgotten already: a screen that shows one asks
// again.
NEWS_EVENT(GameNotificationEventCacheControlGetDataAchievements, "getData_achievementInit", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataEmployee, "getData_employee", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataGetBoosterOffers, "getData_getBoosterOffers", Data_v_cache_control,
           data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataGetShopOffers, "getData_getShopOffers", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataMatches, "getData_matches", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataMdse, "getData_mdse", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataPremiumAccountOffers, "getData_premiumAccountOffers",
           Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataShopPackages, "getData_shopPackages", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataTombola, "getData_tombola", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataUpgradeOffers, "getData_buildingUpgradeOffers", Data_v_cache_control,
           data)
NEWS_EVENT(GameNotificationEventCacheControlGetDataYouthPlayers, "getData_youthPlayers", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventCacheControlGetElementsBuildingMemory, "getElements_building_memory",
           Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventGetDataBuddyList, "getData_buddylist", Data_v_cache_control, data)
NEWS_EVENT(GameNotificationEventGetPrivateMessage, "getData_privateMessage", Data_v_cache_control, data)

// News of a building, which also tell what it was before, where that is known.
class GameNotificationEventClubBuilding : public NotificationEvent {
public:
    static constexpr Literal TYPE = u"club_building";
    GameNotificationEventClubBuilding(const Ref<Data_club_building>& now, const Ref<Data_club_building>& before)
        : NotificationEvent(TYPE),
          _now(now),
          _before(before)
    {}
    const Ref<Data_club_building>& dataClubBuilding() const { return _now; }
    const Ref<Data_club_building>& prevDataClubBuilding() const { return _before; }
    std::unique_ptr<Event> clone() const override { return std::make_unique<GameNotificationEventClubBuilding>(*this); }

private:
    Ref<Data_club_building> _now;
    Ref<Data_club_building> _before;
};

// Tells that the whole squad has been replaced; GameNotificationEventPlayer tells of a single footballer.
class GameNotificationEventDataStoragePlayerUpdate : public NotificationEvent {
public:
    static constexpr Literal TYPE = u"datastorageplayer";
    explicit GameNotificationEventDataStoragePlayerUpdate(const Ref<const DataVect>& players)
        : NotificationEvent(TYPE),
          _players(players)
    {}
    // Returns the stored squad, which later news change.
    const Ref<const DataVect>& vectPlayer() const { return _players; }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<GameNotificationEventDataStoragePlayerUpdate>(*this);
    }

private:
    Ref<const DataVect> _players;
};

#undef NEWS_EVENT
