#include "game/news/NotificationSystem.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataImporter.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/KQExceptionHandler.h"
#include "game/news/ShopConfigOwner.h"
#include "game/records/DataCard.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataFormation.h"
#include "game/records/DataLeague.h"
#include "game/records/DataLottery.h"
#include "game/records/DataMatch.h"
#include "game/records/DataMerchandising.h"
#include "game/records/DataNews.h"
#include "game/records/DataOneOnOne.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "game/records/DataTraining.h"
#include "game/records/DataTransfer.h"
#include "game/records/DataYouth.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsAccount.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Error.h"

namespace {

using MakeEvent = std::unique_ptr<NotificationEvent> (*)(Data*);

// Tells how a row is taken up: the store takes it, then subscribers hear of it. Some rows do only one of the two.
struct Rule {
    void (*store)(Data*);
    MakeEvent event;
    // Returns the stored record, which the next row updates. Set for types of which the own club has one record only.
    Data* (*held)() = nullptr;
};

// Hands the row to a setter of the store, as the class that the setter takes. The lambda is there to find out that
// class, Row.
template <auto Writer>
void store(Data* data)
{
    const auto write = [data]<class Row>(void (DataStorage::*writer)(const Ref<Row>&)) {
        (DataStorage::getInstance()->*writer)(as<Row>(data));
    };
    write(Writer);
}

// Wraps a getter of the store, for Rule::held.
template <auto Reader>
Data* held()
{
    return Reader();
}

template <class E>
std::unique_ptr<NotificationEvent> event(Data* data)
{
    return std::make_unique<E>(as<typename E::Row>(data));
}

void storeFormation(Data* data)
{
    auto* formation = as<Data_formation_base>(data);
    const Ref<Data_club>& club = DataStorage::dataClub();
    if (club && formation->club_id == club->club_id)
        DataStorage::getInstance()->setFormation(formation);
}

void storePlayer(Data* data)
{
    // A footballer who was sold belongs to another club or to none, and must not stay in the squad until the next
    // login. A row that does not name the club is of the squad.
    const Value club = data->oData()[u"club_id"_s];
    const Data_club* own = DataStorage::dataClub();
    if (club.isNone() || !own || club.toUInt() == own->club_id) {
        DataStorage::getInstance()->updatePlayer(data);
        return;
    }
    DataStorage::getInstance()->removePlayer(data);
}

void storeSquad(Data* data) { DataStorage::getInstance()->setPlayers(as<Data_v_datastorageplayer>(data)->player); }

// Takes over money and stars, so that the player can spend what the header shows: such news may come without the rows
// of the club and of the account.
void storeResources(Data* data)
{
    store<&DataStorage::setVirtualClubResources>(data);
    const auto* resources = as<Data_v_club_resources>(data);
    const Ref<Data_club>& club = DataStorage::dataClub();
    const Ref<Data_account>& account = DataStorage::dataAccount();
    if (club && data->oData().has(u"money"_s))
        club->money = resources->money;
    if (account && data->oData().has(u"stars"_s))
        account->coins = qint32(resources->stars);
}

void storeGeneralConfig(Data* data)
{
    store<&DataStorage::setConfigGeneral>(data);
    // Without a new seed the old one holds. The gateway refuses what is signed with any other.
    if (const QString& seed = as<Data_v_config_general>(data)->seed; !seed.isNull())
        AMFPHPNetConnection::getInstance()->updateSeed(seed);
}

std::unique_ptr<NotificationEvent> squadEvent(Data*)
{
    return std::make_unique<GameNotificationEventDataStoragePlayerUpdate>(DataStorage::dataVectPlayer());
}

const QHash<QString, Rule>& rules()
{
    using S = DataStorage;
    static const QHash<QString, Rule> all = {
        {u"account"_s, {store<&S::setAccount>, event<GameNotificationEventAccount>}},
        {u"club"_s, {store<&S::setClub>, event<GameNotificationEventClub>}},
        {u"v_club_resources"_s,
         {storeResources, event<GameNotificationEventClubResources>, held<S::dataVirtualClubResources>}},
        {u"league"_s, {store<&S::setLeague>, event<GameNotificationEventLeague>}},
        {u"employee"_s, {store<&S::updateEmployee>, event<GameNotificationEventEmployee>}},
        {u"trophy_item"_s, {nullptr, event<GameNotificationEventTrophyItem>}},
        {u"club_user_event"_s, {nullptr, event<GameNotificationEventUserEvent>}},
        {u"v_user_event_list"_s, {store<&S::setUserEventList>, event<GameNotificationEventUserEventList>}},
        {u"v_quest_list"_s, {store<&S::setQuestList>, event<GameNotificationEventQuestList>}},
        {u"v_disabled_views"_s, {store<&S::setDisabledViews>, event<GameNotificationEventDisabledViews>}},

        {u"player"_s, {storePlayer, event<GameNotificationEventPlayer>}},
        {u"v_datastorageplayer"_s, {storeSquad, squadEvent}},
        {u"youthplayer"_s, {nullptr, event<GameNotificationEventYouthPlayer>}},
        {u"transferplayer"_s, {nullptr, event<GameNotificationEventTransferPlayer>}},
        {u"formation_base"_s, {storeFormation, event<GameNotificationEventFormation>}},
        {u"v_trainingplan_preset_info"_s, {nullptr, event<GameNotificationEventVirtualTrainingPresetInfo>}},
        {u"match"_s, {nullptr, event<GameNotificationEventMatch>}},
        {u"booked_match"_s, {nullptr, event<GameNotificationEventBookedMatch>}},
        {u"v_match_report"_s, {nullptr, event<GameNotificationEventMatchReport>}},
        {u"v_liveticker_match"_s, {nullptr, event<GameNotificationEventLiveTickerMatch>}},
        {u"v_live_table"_s, {nullptr, event<GameNotificationEventLiveTable>}},
        {u"v_torvel1on1"_s,
         {store<&S::setVirtualTorvel1on1>, event<GameNotificationEventVirtualTorvel1on1>,
          held<S::dataVirtualTorvel1on1>}},

        {u"building_memory"_s, {nullptr, event<GameNotificationEventClubBuildingMemory>}},
        // The event of a building is made by apply(), since it needs the building as it was before.
        {u"club_building"_s, {store<&S::updateClubBuilding>, nullptr}},
        {u"club_building_upgrades"_s,
         {store<&S::setClubBuildingUpgrades>, event<GameNotificationEventClubBuildingUpgrades>}},
        {u"arena_building"_s, {store<&S::updateArenaBuildings>, event<GameNotificationEventArenaBuilding>}},
        {u"arena_theme"_s, {store<&S::updateArenaThemes>, event<GameNotificationEventArenaTheme>}},
        {u"v_arena_features"_s,
         {store<&S::setArenaFeatures>, event<GameNotificationEventArenaFeatures>, held<S::dataArenaFeatures>}},

        {u"v_card_stack"_s, {store<&S::updateCardStack>, event<GameNotificationEventCardStack>}},
        {u"v_card_deck_booster_amount"_s,
         {store<&S::setVirtualCardDeckBoosterAmount>, event<GameNotificationEventCardDeckBoosterAmount>,
          held<S::dataVirtualCardDeckBoosterAmount>}},
        {u"global_shop_offer"_s, {nullptr, event<GameNotificationEventGlobalShopOffer>}},
        {u"v_shop_offer_states"_s,
         {store<&S::setVirtualShopOffers>, event<GameNotificationEventShopOfferStates>, held<S::dataShopOffers>}},
        {u"mdse_job"_s, {nullptr, event<GameNotificationEventMdseJob>}},
        {u"mdse_rack"_s, {nullptr, event<GameNotificationEventMdseRack>}},
        {u"mdse_selling_price"_s, {nullptr, event<GameNotificationEventMdseSellingPrice>}},
        {u"v_mdse_club_products"_s, {nullptr, event<GameNotificationEventMdseClubProducts>}},
        {u"lottery_booth_ticket"_s, {nullptr, event<GameNotificationEventLotteryBoothTicket>}},
        {u"tombola"_s, {nullptr, event<GameNotificationEventTombola>}},

        {u"friend_invitation"_s, {nullptr, event<GameNotificationEventFriendInvitation>}},
        {u"friend_invitation_highscore"_s, {nullptr, event<GameNotificationEventFriendInvitationHighscore>}},
        {u"chk_steam_achievement"_s, {nullptr, event<GameNotificationEventSteamAchievement>}},

        {u"v_config_account"_s,
         {store<&S::setConfigAccount>, event<GameNotificationEventAccountConfig>, held<S::dataConfigAccount>}},
        {u"v_config_club"_s,
         {store<&S::setConfigClub>, event<GameNotificationEventClubConfig>, held<S::dataConfigClub>}},
        {u"v_config_player"_s,
         {store<&S::setConfigPlayer>, event<GameNotificationEventPlayerConfig>, held<S::dataConfigPlayer>}},
        {u"v_config_employee"_s,
         {store<&S::setConfigEmployee>, event<GameNotificationEventEmployeeConfig>, held<S::dataConfigEmployee>}},
        {u"v_config_match"_s,
         {store<&S::setConfigMatch>, event<GameNotificationEventMatchConfig>, held<S::dataConfigMatch>}},
        {u"v_config_torvel"_s,
         {store<&S::setConfigTorvel>, event<GameNotificationEventTorvelConfig>, held<S::dataConfigTorvel>}},
        {u"v_config_torvel1on1"_s,
         {store<&S::setConfigTorvel1on1>, event<GameNotificationEventTorvel1on1Config>, held<S::dataConfigTorvel1on1>}},
        {u"v_config_lottery_booth"_s,
         {store<&S::setConfigLotteryBooth>, event<GameNotificationEventLotteryBoothConfig>,
          held<S::dataConfigLotteryBooth>}},
        {u"v_config_youth"_s, {nullptr, event<GameNotificationEventYouthConfig>}},
        {u"v_config_mdse"_s, {nullptr, event<GameNotificationEventMdseConfig>}},
        {u"v_config_game"_s, {store<&S::setConfigGame>, nullptr, held<S::dataConfigGame>}},
        {u"v_config_general"_s, {storeGeneralConfig, nullptr, held<S::dataConfigGeneral>}},
        {u"v_config_shop"_s,
         {[](Data* data) { ShopConfigOwner::current().setConfig(as<Data_v_config_shop>(data)); }, nullptr}},
    };
    return all;
}

template <class... Events>
QHash<QString, MakeEvent> byType()
{
    return {{Events::TYPE, event<Events>}...};
}

// Returns the events that say that an answer is outdated, by the call and the context that the server names.
const QHash<QString, MakeEvent>& outdatedReads()
{
    static const auto all =
        byType<GameNotificationEventCacheControlGetDataYouthPlayers,
               GameNotificationEventCacheControlGetDataPremiumAccountOffers,
               GameNotificationEventCacheControlGetDataUpgradeOffers, GameNotificationEventCacheControlGetDataEmployee,
               GameNotificationEventCacheControlGetDataGetBoosterOffers,
               GameNotificationEventCacheControlGetDataTombola, GameNotificationEventGetDataBuddyList,
               GameNotificationEventGetPrivateMessage, GameNotificationEventCacheControlGetDataMatches,
               GameNotificationEventCacheControlGetDataShopPackages,
               GameNotificationEventCacheControlGetDataGetShopOffers,
               GameNotificationEventCacheControlGetElementsBuildingMemory, GameNotificationEventCacheControlGetDataMdse,
               GameNotificationEventCacheControlGetDataAchievements>();
    return all;
}

// Returns the events by which all screens ask again for what they show. They are told when news were lost, or when the
// player has done something on another phone.
std::vector<std::unique_ptr<NotificationEvent>> allOutdated()
{
    std::vector<std::unique_ptr<NotificationEvent>> events;
    const Ref<Data_v_cache_control> all = make<Data_v_cache_control>();
    for (const MakeEvent& event : outdatedReads())
        events.push_back(event(all));
    events.push_back(std::make_unique<NotificationEvent>(NotificationEvent::MISSED));
    return events;
}

// Puts a row into the one record of its type that the client holds for the own club, or into a new one, and returns it.
// Rows of other types share an object for each id. These can't: the row of a visited rival may have the same type and
// even the same id.
Ref<Data> ownRecord(const QString& sType, const Ref<Data>& held, const Value& rows)
{
    const Value row = rows.isList() ? rows.at(0) : rows;
    if (row.isNone())
        return nullptr;
    const RecordClass& table = *DataImporter::getInstance()->getClass(sType);
    const Ref<Data> record = held ? held : table.make();
    constexpr bool Deep = true;
    // The row of a table without ids is whole: what it lacks has ended.
    if (!table.column(sType + u"_id"_s)) {
        for (const auto& column : table.columns())
            if (column->absent != IfAbsent::Keep)
                column->copy(table.blank(), *record, Deep);
    }
    return record->setData(row);
}

// Whether the row is another manager's club, which comes along with a match or a cup. The store has the player's club
// only, and those who listen for news of a club mean his.
bool isRivalClub(Data* data)
{
    const auto* club = as<Data_club>(data);
    return club && DataStorage::dataClub() && !isOwnClub(club->club_id, club->club_db);
}

// Returns the record that the client already has of the row's building, or nullptr.
Ref<Data_club_building> knownBuilding(const Value& row)
{
    return as<Data_club_building>(Data::getInstance(
        Data_club_building::DATA_ID, {}, row[u"club_building_id"_s].toUInt(), row[u"club_building_db"_s].toText()));
}

// Keeps the account as it is now, for news change the record itself.
Ref<Data_account> copyOfAccount()
{
    const Ref<Data_account>& account = DataStorage::dataAccount();
    return account ? as<Data_account>(account->clone()) : nullptr;
}

// Does what a change of the account asks for, on whichever phone the player has made it. It runs once all is stored
// that came with the change, for another status may end the game.
void followAccount(const Data_account* before)
{
    const Ref<Data_account> now = DataStorage::dataAccount();
    if (!now || !AMFPHPNetConnection::getInstance()->isLoggedIn())
        return;
    if (before && before->account_id == now->account_id) {
        if (!before->v_pwd_set && now->v_pwd_set)
            UtilsAccount::rememberName(now->alias);
        else if (before->alias != now->alias)
            UtilsAccount::rememberNewName(before->alias, now->alias);
    }
    if (!now->status.isEmpty() && (!before || now->status != before->status))
        GatewayOwner::current().handleAccountStatus(now->status);
}

} // namespace

NotificationSystem* NotificationSystem::getInstance() { return single<NotificationSystem>(); }

void NotificationSystem::handleNotificationData(const Value& oData)
{
    const Ref<Data_account> before = copyOfAccount();
    _latest.clear();
    // The server numbers the entries of a type, as in "player_000".
    QList<QString> keys = oData.keys();
    std::sort(keys.begin(), keys.end());
    for (const QString& key : keys) {
        const Value row = oData[key];
        // An error in one odd row must keep neither the other news nor the answer from those who wait for them.
        if (!row.isNone())
            guard([&] { handleEntry(DataParser::typeOf(key), row); });
    }
    queue(std::make_unique<NotificationEvent>(NotificationEvent::TICK));
    followAccount(before);
}

void NotificationSystem::handleEntry(const QString& sType, const Value& row)
{
    // The row makes a new record of the building, and leaves this one as it is.
    const Ref<Data_club_building> buildingBefore = sType == Data_club_building::DATA_ID ? knownBuilding(row) : nullptr;
    const Rule rule = rules().value(sType);
    const Ref<Data> data =
        rule.held ? ownRecord(sType, rule.held(), row) : DataParser::parseDataObject(sType, row).value(0);
    if (!data)
        return;
    _latest.insert(data);
    if (auto event = apply(data, buildingBefore))
        queue(std::move(event));
}

std::unique_ptr<NotificationEvent> NotificationSystem::apply(Data* data, Data_club_building* buildingBefore)
{
    if (data->sType() == Data_v_cache_control::DATA_ID)
        return applyCacheControl(data);
    if (const auto* interval = as<Data_v_tick_interval>(data)) {
        setDefaultTickInterval(double(interval->tick_interval) * 1000);
        resetTick();
        return nullptr;
    }
    const Rule rule = rules().value(data->sType());
    if (!rule.store && !rule.event) {
        // Exceptions have been told already.
        if (!as<Data_exception>(data))
            qInfo("Found unhandled notification data: %s", qUtf8Printable(data->sType()));
        return nullptr;
    }
    if (isRivalClub(data))
        return nullptr;
    if (rule.store)
        rule.store(data);
    if (auto* building = as<Data_club_building>(data))
        return std::make_unique<GameNotificationEventClubBuilding>(building, buildingBefore);
    return rule.event ? rule.event(data) : nullptr;
}

std::unique_ptr<NotificationEvent> NotificationSystem::applyCacheControl(Data* data)
{
    const auto* control = as<Data_v_cache_control>(data);
    // An unknown call is told to the log; who shows the data hears of it all the same.
    guard([&] { RemoteServiceCache::getInstance()->cacheControl(control); });
    if (control->call == u"all") {
        for (auto& event : allOutdated())
            queue(std::move(event));
        return nullptr;
    }
    const QString key = control->call + u'_' + control->context;
    // A match changes tables, scorers and schedules as well, and so does one of the youth. The server names only one of
    // these answers, so all that were kept are forgotten.
    if (key == GameNotificationEventCacheControlGetDataMatches::TYPE ||
        key == GameNotificationEventCacheControlGetDataYouthPlayers::TYPE)
        RemoteServiceCache::getInstance()->deleteAll();
    if (key == GameNotificationEventCacheControlGetDataEmployee::TYPE)
        UtilsEmployee::checkCacheControlDirective(control->action);
    const MakeEvent event = outdatedReads().value(key);
    return event ? event(data) : std::make_unique<NotificationEvent>(key);
}

void NotificationSystem::outdateAll()
{
    // Footballers who are missing among the latest rows were sold meanwhile, and leave the store.
    if (DataStorage::getInstance()->keepOnly(std::exchange(_latest, {})))
        queue(squadEvent(nullptr));
    for (auto& event : allOutdated())
        queue(std::move(event));
}

void NotificationSystem::handleExceptionData(Data_exception* dataException)
{
    if (!dataException)
        return;
    if (AMFPHPNetConnection::getInstance()->isLoggedIn()) {
        if (as<Data_exception_showclient>(dataException))
            queue(event<GameNotificationEventShowException>(dataException));
        else
            queue(event<GameNotificationEventException>(dataException));
    }
    KQExceptionHandler::getInstance()->handle(dataException);
}

void NotificationSystem::dispatchNotification(const Ref<Data>& data)
{
    // Rows that were read, and are no news, may concern their reader alone.
    if (!rules().contains(data->sType()))
        return;
    const Ref<Data_account> before = copyOfAccount();
    if (const auto event = apply(data))
        dispatchEvent(*event);
    followAccount(before);
}
