#include "game/news/NotificationSystem.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/timer/GameTimer.h"
#include "game/loading/PreloadObserver.h"
#include "game/news/GameNotificationEvents.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/records/DataOneOnOne.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "gateway/Game.h"
#include "look/controls/GameLook.h"
#include "runtime/base/Error.h"
#include "support/Console.h"

#include <QCoreApplication>

namespace {

// Writes down the types of all news.
struct Reader : Object {
    QStringList log;
    std::function<void(const Event&)> then;

    void onNews(const NotificationEvent& event)
    {
        log.append(event.type());
        if (then)
            then(event);
    }
    void listen(std::initializer_list<Literal> types)
    {
        for (const Literal& type : types)
            NotificationSystem::getInstance()->addEventListener(type, {this, &Reader::onNews});
    }
    QString taken() { return std::exchange(log, {}).join(u' '); }
};

Value row(const QString& type, int id, const QString& column, const Value& value)
{
    return Value::record({{type + u"_id"_s, id}, {column, value}});
}

class NotificationSystemTest : public testing::Test {
protected:
    ~NotificationSystemTest() override { endSingles(); }

    void tell(std::initializer_list<Value::Member> rows)
    {
        feed->handleNotificationData(Value::record(rows));
        feed->dispatchAllNotifications();
    }

    Ref<NotificationSystem> feed = NotificationSystem::getInstance();
    Ref<Reader> reader = make<Reader>();
};

} // namespace

TEST_F(NotificationSystemTest, StoresRowsInTheOrderOfTheirKeysAndThenTellsOfThem)
{
    reader->listen({u"player", u"club", u"tick", u"datastorageplayer"});
    QStringList ids;
    reader->then = [&](const Event& event) {
        EXPECT_EQ(DataStorage::dataClub()->name, u"FC");
        if (const auto* player = dynamic_cast<const GameNotificationEventPlayer*>(&event))
            ids.append(QString::number(player->dataPlayer()->player_id));
    };
    Value ten = row(u"player"_s, 10, u"club_id"_s, 3), two = row(u"player"_s, 2, u"club_id"_s, 3);
    // Keys are sorted as texts, so that "player_10" comes before "player_2".
    tell({{u"player_2"_s, two},
          {u"player_10"_s, ten},
          {u"nonsense_1"_s, ten},
          {u"club_1"_s, row(u"club"_s, 3, u"name"_s, u"FC")}});
    EXPECT_EQ(reader->taken(), u"club player player tick");
    EXPECT_EQ(ids.join(u' '), u"10 2");
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 2);

    // The footballer was sold, and belongs to nobody or to another club.
    for (const int club : {0, 8}) {
        two.set(u"club_id"_s, club);
        tell({{u"player_1"_s, two}});
        EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 1);
        two.set(u"club_id"_s, 3);
        tell({{u"player_1"_s, two}});
        EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 2);
    }
    // This row brings the whole squad.
    tell({{u"v_datastorageplayer_1"_s, Value::record({{u"player"_s, Value::list({two})}})}});
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 1);
}

// After a lost answer the client reads mails or deals only to find his order among them.
TEST_F(NotificationSystemTest, OnlyOfNewsTheConsoleSaysThatTheyReachNobody)
{
    const Console console;
    const Value deal = row(u"bank"_s, 5, u"amount"_s, 1);
    feed->dispatchNotification(make<Data_bank>()->setData(deal));
    EXPECT_EQ(console.text(), u"");
    tell({{u"bank_1"_s, deal}});
    EXPECT_TRUE(console.text().contains(u"Found unhandled notification data: bank"_s)) << qPrintable(console.text());
}

TEST_F(NotificationSystemTest, KnowsWhatABuildingWasBefore)
{
    QStringList levels;
    reader->listen({u"club_building"});
    reader->then = [&](const Event& event) {
        const auto& building = dynamic_cast<const GameNotificationEventClubBuilding&>(event);
        const Ref<Data_club_building>& before = building.prevDataClubBuilding();
        levels.append((before ? QString::number(before->level) : u"new"_s) + u'>' +
                      QString::number(building.dataClubBuilding()->level));
    };
    tell({{u"club_building_1"_s, row(u"club_building"_s, 5, u"level"_s, 1)}});
    tell({{u"club_building_1"_s, row(u"club_building"_s, 5, u"level"_s, 2)}});
    EXPECT_EQ(levels.join(u' '), u"new>1 1>2");
}

TEST_F(NotificationSystemTest, SilencedNewsWait)
{
    reader->listen({u"club"});
    feed->silenced(true);
    tell({{u"club_1"_s, row(u"club"_s, 3, u"name"_s, u"FC")}});
    EXPECT_EQ(reader->taken(), u"");
    feed->silenced(false);
    EXPECT_EQ(reader->taken(), u"club");
}

// The state is sent as a record or as a list with one, and an empty list changes nothing.
TEST_F(NotificationSystemTest, TheOneOnOneStateMayComeInAList)
{
    const auto state = [](bool bIsAvailable) { return Value::record({{u"is_available"_s, bIsAvailable}}); };
    for (const Value& rows : {state(true), Value::list({state(false)}), Value::list({state(true)}), Value::list({})})
        tell({{u"v_torvel1on1_1"_s, rows}});
    EXPECT_TRUE(DataStorage::dataVirtualTorvel1on1()->is_available);
}

// The one-on-ones have an id: their row may bring only some columns.
TEST_F(NotificationSystemTest, WhatTheStoreHoldsIsReplacedByRowsWithoutAnId)
{
    tell({{u"v_club_resources_1"_s, Value::record({{u"money"_s, 500}, {u"stars"_s, 3}})},
          {u"v_torvel1on1_1"_s, Value::record({{u"club_allowed_for_chain"_s, true}})}});
    // Whoever holds the record has the new values, too.
    const Ref<Data_v_club_resources> held = DataStorage::dataVirtualClubResources();
    tell({{u"v_club_resources_1"_s, Value::record({{u"stars"_s, 2}})},
          {u"v_torvel1on1_1"_s, Value::record({{u"is_available"_s, true}})}});
    EXPECT_EQ(DataStorage::dataVirtualClubResources(), held);
    EXPECT_EQ(held->money, 0);
    EXPECT_EQ(held->stars, 2);
    EXPECT_TRUE(DataStorage::dataVirtualTorvel1on1()->club_allowed_for_chain);
}

// The server leaves out what has ended. Only the club's settings last.
TEST_F(NotificationSystemTest, WhatHasEndedIsGone)
{
    const Value something = Value::record({{u"id"_s, 4}});
    tell({{u"v_config_club_1"_s, Value::record({{u"topPlayer"_s, something},
                                                {u"club_config"_s, something},
                                                {u"promos"_s, something},
                                                {u"login_boni"_s, something},
                                                {u"login_marathon_preset_id"_s, 4}})},
          {u"v_config_general_1"_s, Value::record({{u"voucher_url"_s, u"https://host/"}, {u"seed"_s, u"a"}})},
          {u"v_config_lottery_booth_1"_s, Value::record({{u"promo_end"_s, 5}})},
          {u"v_shop_offer_states_1"_s,
           Value::record({{u"stars"_s, something}, {u"booster"_s, something}, {u"upgrades"_s, Value::list({1})}})}});
    const Data_v_config_club& club = *DataStorage::dataConfigClub();
    EXPECT_TRUE(club.topPlayer.toBool() && club.promos.toBool() && club.login_boni.toBool());
    // All of these rows come again, without any of their columns.
    for (const QString& sType :
         {u"v_config_club"_s, u"v_config_general"_s, u"v_config_lottery_booth"_s, u"v_shop_offer_states"_s})
        tell({{sType + u"_1"_s, Value::record({{u"unheard_of"_s, 1}})}});
    EXPECT_FALSE(club.topPlayer.toBool() || club.promos.toBool() || club.login_boni.toBool());
    EXPECT_EQ(club.login_marathon_preset_id, 0);
    EXPECT_TRUE(club.club_config.toBool());
    EXPECT_TRUE(DataStorage::dataConfigGeneral()->voucher_url.isEmpty());
    EXPECT_EQ(DataStorage::dataConfigLotteryBooth()->promo_end, 0);
    const Data_v_shop_offer_states& offers = *DataStorage::dataShopOffers();
    EXPECT_FALSE(offers.stars.toBool() || offers.booster.toBool() || offers.upgrades.toBool());
}

// Against the game host, after a login. `screen` sends calls, and writes down how they end: sample() is a read, save()
// an order. endOf() waits for the answer.
class NewsOfTheHostTest : public GatewayTest {
protected:
    void SetUp() override
    {
        logIn();
        feed = NotificationSystem::getInstance();
        feed->initTick();
        reader->listen({u"club", u"tick", u"getData_matches"});
    }

    Ref<NotificationSystem> feed;
    Ref<Reader> reader = make<Reader>();
};

TEST_F(NewsOfTheHostTest, ReachSubscribersAfterTheCaller)
{
    host.gateway().push(u"club"_s, Value::record({{u"club_id"_s, 3}, {u"name"_s, u"United"}}));
    screen->then = [&] {
        EXPECT_EQ(DataStorage::dataClub()->name, u"United");
        reader->log.append(u"caller"_s);
    };
    screen->start(sample());
    endOf(screen);
    EXPECT_EQ(reader->taken(), u"caller club tick");
}

// Calls are signed with the seed, and the host refuses any other.
TEST_F(NewsOfTheHostTest, KeepTheSeedUnlessTheyBringAnother)
{
    feed->handleNotificationData(Value::record({{u"v_config_general_1"_s, Value::record({{u"support_url"_s, u""}})}}));
    EXPECT_EQ(endOf(save()), u"result");
}

// The read of everything brings the squad in two parts, without footballer 2, who has left. The answer to the order in
// the same packet names only one of the staff: that must not remove the other.
TEST_F(NewsOfTheHostTest, OnlyWhoIsMissingFromAWholeListHasLeft)
{
    const auto all = [](const QString& type, std::initializer_list<int> ids) {
        Value rows = Value::record();
        for (const int id : ids)
            rows.set(u"%1_%2"_s.arg(type).arg(rows.keys().size() + 1), row(type, id, u"club_id"_s, 3));
        return rows;
    };
    Value before = all(u"player"_s, {1, 2, 3});
    before.set(u"club_1"_s, row(u"club"_s, 3, u"name"_s, u"FC"));
    feed->handleNotificationData(before);
    feed->handleNotificationData(all(u"employee"_s, {5, 6}));
    host.alter([&](const QString& call, Value& answer) {
        Value payload = Value::record();
        if (call.startsWith(u"getData main"_s)) {
            payload.set(u"notification_1"_s, all(u"player"_s, {1}));
            payload.set(u"notification_2"_s, all(u"player"_s, {3}));
            payload.set(u"notification_3"_s, all(u"employee"_s, {5, 6}));
        } else {
            payload.set(u"notification_1"_s, all(u"employee"_s, {5}));
        }
        answer.set(u"payload"_s, payload);
    });
    const auto writer = make<Screen>();
    writer->start(save());
    screen->start(readAllAnew());
    endOf(screen);
    EXPECT_EQ(writer->endings.size(), 1);
    EXPECT_EQ(DataStorage::dataVectEmployees()->length(), 2);
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), 2);
    EXPECT_FALSE(DataStorage::dataVectPlayer()->getElementById(u"player"_s, 2));
}

TEST_F(NewsOfTheHostTest, OutdatedReadsAreAskedForAgain)
{
    KnownCalls::ofClient().allowForTests(u"getData matches"_s);
    // The client may keep the answer for 300 seconds.
    host.gateway().on(u"getData matches"_s, [](const Call&, Answer& answer) { answer.meta.set(u"caching"_s, 300); });
    const auto matches = [] { return RemoteServiceCache::getInstance()->getData(u"matches"_s); };
    endOf(matches());
    screen->start(matches());
    // The cache answers at once.
    EXPECT_EQ(screen->endings.size(), 1);
    EXPECT_EQ(host.count(u"getData matches"_s), 1);
    host.gateway().push(u"v_cache_control"_s, Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"matches"}}));
    endOf(save());
    EXPECT_EQ(reader->taken(), u"getData_matches tick");
    endOf(matches());
    EXPECT_EQ(host.count(u"getData matches"_s), 2);
}

TEST_F(NewsOfTheHostTest, AreAskedForWhenNothingElseIs)
{
    host.gateway().push(u"v_tick_interval"_s, Value::record({{u"tick_interval"_s, 5}}));
    // The first tick comes after the usual 30 seconds. Its answer makes them five.
    clock.advance(31000);
    waitUntil([&] { return !reader->log.isEmpty(); });
    EXPECT_EQ(host.count(u"processData tick"_s), 1);

    // While a tick waits for its answer, no other one is sent.
    host.fail(GameHost::Fault::Silence);
    clock.advance(6000);
    waitUntil([&] { return host.count(u"processData tick"_s) == 2; });
    clock.advance(6000);
    feed->forceTick();
    flush();
    QCoreApplication::processEvents();
    EXPECT_EQ(host.count(u"processData tick"_s), 2);
}

// The transfer market asks for news every ten seconds, and goes on so after a tick that was forced by the return from
// another app.
TEST_F(NewsOfTheHostTest, KeepTheirPaceWhenTheyAreForced)
{
    feed->resetTick(10'000);
    feed->forceTick();
    // Both answers come before the clock moves on.
    endOf(sample());
    clock.advance(11'000);
    waitUntil([&] { return host.count(u"processData tick"_s) == 2; });
    EXPECT_EQ(host.count(u"processData tick"_s), 2);
}

TEST(PreloadObserver, CountsTheStepsOfItsPhaseOnce)
{
    // The log, in which developers read each step, needs the game's look.
    initGameLook();
    PreloadObserver* const observer = PreloadObserver::getInstance();
    EXPECT_THROW((void)observer->getCurrentProgress(), Error);
    PreloadObserver::passStep(u"step_gateway"_s);
    observer->addSteps(PreloadObserver::buildPhase1Steps());
    EXPECT_EQ(observer->getCurrentProgress(), 0);
    // The first phase has three steps. The menu belongs to the second one.
    for (const QString& step : {u"step_gateway"_s, u"step_gateway"_s, u"step_menu_built"_s})
        PreloadObserver::passStep(step);
    EXPECT_DOUBLE_EQ(observer->getCurrentProgress(), 1.0 / 3);
    EXPECT_EQ(PreloadObserver::buildPhase2Steps().size(), 10);
    observer->destroy();
    EXPECT_THROW((void)PreloadObserver::getInstance()->isPreloadingCompleted(), Error);
    endSingles();
}
