#pragma once

#include "game/stores/Stored.h"

#include <QSet>

class Data_account;
class Data_club;
class Data_formation_base;
class Data_league;
class Data_player;
class Data_v_arena_features;
class Data_v_card_deck_booster_amount;
class Data_v_club_resources;
class Data_v_config_account;
class Data_v_config_club;
class Data_v_config_employee;
class Data_v_config_game;
class Data_v_config_gateway;
class Data_v_config_general;
class Data_v_config_info;
class Data_v_config_lottery_booth;
class Data_v_config_match;
class Data_v_config_player;
class Data_v_config_torvel;
class Data_v_config_torvel1on1;
class Data_v_disabled_views;
class Data_v_quest_list;
class Data_v_shop_offer_states;
class Data_v_torvel1on1;
class Data_v_user_event_list;

// Two macros of Stored.h declare what the stores hold:
//
//     STORED_ROW(its class, the function that returns the row, the one that replaces it)
//     STORED_LIST(the function that returns the list, the one that adds or updates a row, the one that removes it)
//
// A row is nullptr until it has come. The member behind dataClub() is stored_dataClub, and so it is for all.

// What the client learnt of the gateway when it started. It outlives every login.
class DataStorageStart : public Object {
public:
    static DataStorageStart* getInstance() { return single<DataStorageStart>(); }

    STORED_ROW(Data_v_config_gateway, dataConfigGateway, setConfigGateway)
    STORED_ROW(Data_v_config_info, dataConfigInfo, setConfigInfo)
};

// The club of the player who is logged in, as the server last told it. The notification feed writes here what an answer
// brings, before the caller hears of the answer. Nearly every screen reads it.
class DataStorage : public Object {
public:
    static DataStorage* getInstance() { return perLogin<DataStorage>(); }

    static const Ref<Data_v_config_gateway>& dataConfigGateway() { return DataStorageStart::dataConfigGateway(); }
    static const Ref<Data_v_config_info>& dataConfigInfo() { return DataStorageStart::dataConfigInfo(); }

    // Forgets the club, since the server is about to tell everything anew.
    void reset();
    // Removes what the club no longer has. The rows are all that it still has, as the server has just told. Returns
    // whether a footballer was removed.
    bool keepOnly(const QSet<const Data*>& rows);
    // Replaces the whole squad.
    void setPlayers(const QList<Ref<Data_player>>& players);

    STORED_ROW(Data_account, dataAccount, setAccount)
    STORED_ROW(Data_club, dataClub, setClub)
    STORED_ROW(Data_league, dataLeague, setLeague)
    STORED_ROW(Data_formation_base, dataFormation, setFormation)
    STORED_ROW(Data_v_arena_features, dataArenaFeatures, setArenaFeatures)
    STORED_ROW(Data_v_club_resources, dataVirtualClubResources, setVirtualClubResources)
    STORED_ROW(Data_v_card_deck_booster_amount, dataVirtualCardDeckBoosterAmount, setVirtualCardDeckBoosterAmount)
    STORED_ROW(Data_v_shop_offer_states, dataShopOffers, setVirtualShopOffers)
    STORED_ROW(Data_v_torvel1on1, dataVirtualTorvel1on1, setVirtualTorvel1on1)
    STORED_ROW(Data_v_disabled_views, dataDisabledViews, setDisabledViews)
    STORED_ROW(Data_v_user_event_list, UserEventList, setUserEventList)
    STORED_ROW(Data_v_quest_list, QuestList, setQuestList)

    STORED_ROW(Data_v_config_account, dataConfigAccount, setConfigAccount)
    STORED_ROW(Data_v_config_club, dataConfigClub, setConfigClub)
    STORED_ROW(Data_v_config_employee, dataConfigEmployee, setConfigEmployee)
    STORED_ROW(Data_v_config_game, dataConfigGame, setConfigGame)
    STORED_ROW(Data_v_config_general, dataConfigGeneral, setConfigGeneral)
    STORED_ROW(Data_v_config_lottery_booth, dataConfigLotteryBooth, setConfigLotteryBooth)
    STORED_ROW(Data_v_config_match, dataConfigMatch, setConfigMatch)
    STORED_ROW(Data_v_config_player, dataConfigPlayer, setConfigPlayer)
    STORED_ROW(Data_v_config_torvel, dataConfigTorvel, setConfigTorvel)
    STORED_ROW(Data_v_config_torvel1on1, dataConfigTorvel1on1, setConfigTorvel1on1)

    STORED_LIST(dataVectPlayer, updatePlayer, removePlayer)
    STORED_LIST(dataVectEmployees, updateEmployee, removeEmployee)
    STORED_LIST(dataVectClubBuilding, updateClubBuilding, removeClubBuilding)
    STORED_LIST(dataVectClubBuildingUpgrades, setClubBuildingUpgrades, removeClubBuildingUpgrades)
    STORED_LIST(dataVectArenaBuildings, updateArenaBuildings, removeArenaBuildings)
    STORED_LIST(dataVectArenaThemes, updateArenaThemes, removeArenaThemes)
    // A stack of cards has no id of its own: its card tells which one it is.
    STORED_LIST(dataVectCardStack, updateCardStack, removeCardStack, u"card_id"_s)

protected:
    void constructed() override;
};
