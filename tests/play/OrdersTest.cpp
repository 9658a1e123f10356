#include "core/storage/Settings.h"
#include "game/calls/AccountChanges.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/NetworkPlay.h"

#include <list>

// What becomes of the player's orders and choices while the connection is bad: none is lost, and nobody pays twice.
namespace {

// A screen on which the player pays for something. If the answer is lost, the club's money shows whether he has.
struct Payer : Object {
    void pay(const QString& sWhat = {})
    {
        call.start({RemoteService::getInstance()->processData(u"save"_s, sWhat),
                    [] { return DataStorage::dataClub()->money; }},
                   {this, &Payer::onPaid});
    }
    void onPaid() { ++nPaid; }

    PendingWrite call;
    int nPaid = 0;
};

struct OrdersTest : NetworkPlay {
    void SetUp() override
    {
        NetworkPlay::SetUp();
        ASSERT_TRUE(logIn());
    }
    // Keeps the client from finding out whether an order was done: the read fails by which it learns of the money.
    void hideMoney() { host.fail(GameHost::Fault::HangUp, u"getData main"_s); }
    // Lets the next save cost the club something.
    void chargeNextSave()
    {
        onSave = [this](Answer&) {
            Value club = host.rows().row(u"club.own"_s);
            club.set(u"money"_s, club[u"money"_s].toNumber() - 1000);
            host.rows().row(u"v_club_resources"_s).set(u"money"_s, club[u"money"_s]);
        };
    }
};

// Choices are saved by calls that say what is set from now on, so that the last one counts.
struct ChoicesTest : OrdersTest {
    void choose(int nVolume)
    {
        const Value volume = Value::record({{u"key"_s, u"volume"}, {u"value"_s, nVolume}});
        calls.emplace_back().start(
            {RemoteService::getInstance()->setElement(u"preferences"_s, 0, u""_s, volume), Trace::sendAgain()}, {});
    }
    // Returns how many choices have reached the host.
    int numChoices() const { return host.count(u"setElement preferences"_s); }
    // Returns the volume that the host has saved.
    int saved()
    {
        const Value volume = Value::record({{u"key"_s, u"volume"}});
        return host.rows().matching(u"preferences"_s, volume).first()[u"value"_s].toInt();
    }

    std::list<PendingWrite> calls;
};

} // namespace

TEST_F(OrdersTest, AQuestionIsAskedAgainWithoutAWord)
{
    host.fail(GameHost::Fault::LostAnswer, u"processData checkClubname"_s);
    caller->check();
    ASSERT_TRUE(driver->waitFor([&] { return host.count(u"processData checkClubname"_s) > 0; }));
    host.fail(GameHost::Fault::None);
    EXPECT_EQ(end(), u"done");
    EXPECT_EQ(host.count(u"processData checkClubname"_s), 2);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

TEST_F(OrdersTest, WhetherALostWriteWasDoneIsFoundOut)
{
    const auto payer = make<Payer>();
    for (const bool bIsDone : {true, false}) {
        chargeNextSave();
        // With LostAnswer the host does what it is told, with HangUp it does not.
        host.fail(bIsDone ? GameHost::Fault::LostAnswer : GameHost::Fault::HangUp, u"processData save"_s);
        // For a while the client can't find out about the money either.
        hideMoney();
        payer->pay();
        driver->wait(20);
        EXPECT_TRUE(payer->call.isRunning());
        EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
        host.fail(GameHost::Fault::None);
        EXPECT_TRUE(driver->waitFor([&] { return !payer->call.isRunning(); }, 10));
        // Only the first of the two orders was done. After the other one the player is to try again.
        EXPECT_EQ(payer->nPaid, 1);
        EXPECT_EQ(driver->sees(u"Something went wrong"_s), !bIsDone);
    }
    EXPECT_EQ(host.count(u"processData save"_s), 2);
}

// Both orders cost money. If the second one left at once, the money would not tell which of them was done.
TEST_F(OrdersTest, AnOrderWaitsUntilItIsKnownWhatBecameOfTheOneBefore)
{
    const auto first = make<Payer>(), second = make<Payer>();
    host.fail(GameHost::Fault::HangUp, u"processData save"_s);
    hideMoney();
    first->pay();
    driver->wait(2);
    second->pay(u"another"_s);
    host.fail(GameHost::Fault::None, u"processData save"_s);
    driver->wait(2);
    EXPECT_EQ(nSaves, 0);
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(driver->waitFor([&] { return second->nPaid == 1; }, 10));
    EXPECT_EQ(first->nPaid, 0);
    EXPECT_TRUE(driver->sees(u"Something went wrong"_s));
    // A waiting order is not lost by a logout.
    first->pay();
    second->pay(u"another"_s);
    game().logout();
    driver->wait(5);
    EXPECT_EQ(nSaves, 3);
}

// While the client can't find out whether an order was done, the next one waits. After a minute it leaves all the same,
// or the player could order nothing more, and would not know why.
TEST_F(OrdersTest, AfterAMinuteOfDoubtTheNextOrderLeaves)
{
    const auto first = make<Payer>(), second = make<Payer>();
    host.fail(GameHost::Fault::HangUp, u"processData save"_s);
    hideMoney();
    first->pay();
    driver->wait(5);
    second->pay(u"another"_s);
    host.fail(GameHost::Fault::None, u"processData save"_s);
    driver->wait(40);
    EXPECT_EQ(nSaves, 0);
    EXPECT_TRUE(sees(u"We can't tell whether this was done."_s, 20));
    driver->wait(1);
    EXPECT_EQ(nSaves, 1);
    EXPECT_EQ(second->nPaid, 1);
}

// The order leaves no trace that the client could read, so the popup names the screen on which the player can look.
TEST_F(OrdersTest, WhatNobodyCanTellThePlayerLooksAtHimself)
{
    PendingWrite call;
    host.fail(GameHost::Fault::LostAnswer, u"processData save"_s);
    call.start({RemoteService::getInstance()->processData(u"save"_s, u""_s), Trace::look(u"label_menu_club_bank"_s)},
               {});
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"We can't tell whether this was done."_s); }, 10));
    EXPECT_FALSE(driver->sees(u"try again"_s));
}

TEST_F(OrdersTest, ALogoutEndsTheDoubt)
{
    const auto payer = make<Payer>();
    host.fail(GameHost::Fault::LostAnswer, u"processData save"_s);
    hideMoney();
    payer->pay();
    driver->wait(7);
    game().logout();
    driver->wait(10);
    EXPECT_FALSE(payer->call.isRunning());
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

TEST_F(OrdersTest, WhoComesBackToASlowPurchasePaysOnce)
{
    host.delayCalls(5000);
    // The player leaves this screen at once.
    make<Payer>()->pay();
    driver->wait(1);
    const auto payer = make<Payer>();
    payer->pay();
    EXPECT_TRUE(payer->call.isRunning());
    EXPECT_TRUE(driver->waitFor([&] { return payer->nPaid == 1; }, 20));
    EXPECT_EQ(nSaves, 1);
    // Once the first purchase is answered, the same order is another one.
    payer->pay();
    EXPECT_TRUE(driver->waitFor([&] { return payer->nPaid == 2; }, 20));
    EXPECT_EQ(nSaves, 2);
}

// The player leaves before the answer to the first purchase, and comes back for another one.
TEST_F(OrdersTest, TwoPurchasesThatDifferAreBothSent)
{
    host.delayCalls(5000);
    make<Payer>()->pay(u"first"_s);
    driver->wait(1);
    const auto second = make<Payer>();
    second->pay(u"second"_s);
    EXPECT_TRUE(driver->waitFor([&] { return second->nPaid == 1; }, 20));
    EXPECT_EQ(nSaves, 2);
}

// The client still finds out about an order when the player orders the same in another of his clubs. The calls do not
// say for which club they are.
TEST_F(OrdersTest, TheSameOrderInAnotherClubIsAnotherOne)
{
    const QString sOrder = u"processData save"_s;
    host.fail(GameHost::Fault::LostAnswer, sOrder);
    hideMoney();
    make<Payer>()->pay();
    driver->wait(1);
    const qint64 nFirstClub = DataStorage::dataClub()->club_id;
    const qint64 nOther = host.rows().row(u"account_club.second"_s)[u"account_club_id"_s].toInt();
    AccountChanges::getInstance()->changeClub(AccountGateway::enterClub(nOther));
    driver->wait(1);
    host.fail(GameHost::Fault::None);
    ASSERT_TRUE(driver->waitFor([&] { return DataStorage::dataClub()->club_id != nFirstClub; }));
    // On the host each club has a gateway of its own, and this one does not know the order yet.
    host.gateway().on(sOrder, [](const Call&, Answer&) {});
    const auto payer = make<Payer>();
    payer->pay();
    EXPECT_TRUE(driver->waitFor([&] { return payer->nPaid == 1; }, 20));
    EXPECT_EQ(host.count(sOrder), 2);
}

// The player goes to another of his clubs, and the gateway refuses. His orders were meant for the club in which he
// still is, so all of them are done.
TEST_F(OrdersTest, ARefusedChangeOfClubLosesNoOrder)
{
    const auto first = make<Payer>(), second = make<Payer>(), third = make<Payer>();
    const QString sClub = u"setElement account_club activate"_s;
    host.fail(GameHost::Fault::Refusal, sClub);
    host.delayAnswers(2000, {u"processData save"_s, sClub});
    first->pay();
    second->pay(u"another"_s);
    driver->wait(0.5);
    AccountChanges::getInstance()->changeClub(AccountGateway::enterClub(1));
    third->pay(u"a third"_s);
    driver->wait(12);
    EXPECT_TRUE(driver->sees(u"Something went wrong"_s));
    tap(u"OK"_s);
    EXPECT_EQ(nSaves, 3);
    for (const Ref<Payer>& payer : {first, second, third})
        EXPECT_EQ(payer->nPaid, 1);
    // If the answer to the next order is lost, the client can find out about it as before.
    host.delayAnswers(0);
    host.fail(GameHost::Fault::LostAnswer, u"processData save"_s);
    chargeNextSave();
    first->pay();
    driver->wait(5);
    EXPECT_EQ(first->nPaid, 2);
    EXPECT_FALSE(driver->sees(u"We can't tell"_s));
}

// Each order leaves once the one before it is answered. The player reads of the refused one alone.
TEST_F(OrdersTest, OfTenQuickOrdersOneIsRefused)
{
    constexpr int Orders = 10, Refused = 4;
    // The seconds that each call is on its way.
    constexpr double Delay = 2.5;
    KnownCalls::ofClient().allowForTests(u"processData oneOfTen"_s);
    host.gateway().on(u"processData oneOfTen"_s, [](const Call& call, Answer& answer) {
        if (call.parameters[u"friend_id"_s].toInt() == Refused)
            answer.refuse(u"text_error_general"_s);
    });
    driver->wait(5);
    host.delayCalls(Delay * 1000);
    std::list<PendingWrite> orders;
    QList<int> done;
    for (int i = 0; i < Orders; ++i) {
        const Trace trace(RemoteServiceCache::getInstance()->getData(u"sample"_s),
                          [](const DataVect&) { return true; });
        orders.emplace_back().start(
            {RemoteService::getInstance()->processData(u"oneOfTen"_s, u""_s, Value::record({{u"friend_id"_s, i}})),
             trace},
            {caller.get(), [&done, i] { done.append(i); }});
    }
    // Each of them leaves within half a second after the last answer.
    driver->wait(Orders * (Delay + 0.5));
    EXPECT_EQ(done, (QList<int>{0, 1, 2, 3, 5, 6, 7, 8, 9}));
    EXPECT_EQ(host.count(u"processData oneOfTen"_s), Orders);
    ASSERT_TRUE(sees(u"Something went wrong"_s));
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

// The line is dead, and takes each order without a word. The first one is given up after two minutes. The others would
// follow one by one, and he would read of the last one after twenty.
TEST_F(OrdersTest, OverADeadLineOrdersAreGivenUpTogether)
{
    host.fail(GameHost::Fault::Silence);
    std::vector<Ref<Payer>> payers;
    for (int i = 0; i < 10; ++i)
        payers.emplace_back(make<Payer>())->pay(QString::number(i));
    const auto isAnyOpen = [&] {
        return std::ranges::any_of(payers, [](const Ref<Payer>& payer) { return payer->call.isRunning(); });
    };
    driver->wait(130);
    tap(u"OK"_s);
    EXPECT_TRUE(isAnyOpen());
    driver->wait(120);
    EXPECT_TRUE(driver->sees(u"We can't tell whether this was done."_s));
    EXPECT_FALSE(isAnyOpen());
}

// Choices leave together, without waiting for each other's answers, and are saved in the order in which they were made.
TEST_F(ChoicesTest, TheLastOneCounts)
{
    const int nBefore = numChoices();
    host.delayAnswers(2000, {u"setElement preferences"_s});
    for (const int nVolume : {0, 2, 1})
        choose(nVolume);
    EXPECT_TRUE(driver->waitFor([&] { return numChoices() == nBefore + 3; }, 1));
    EXPECT_EQ(saved(), 1);
}

// A choice is lost, and the next one is made before the player taps AGAIN, when the connection is back already.
TEST_F(ChoicesTest, OneThatIsSentAgainDoesNotUndoALaterOne)
{
    const int nBefore = numChoices();
    host.fail(GameHost::Fault::Unreachable);
    choose(0);
    ASSERT_TRUE(sees(u"No connection"_s));
    host.fail(GameHost::Fault::None);
    choose(2);
    driver->wait(1);
    driver->tap(u"AGAIN"_s);
    driver->wait(3);
    EXPECT_EQ(saved(), 2);
    EXPECT_EQ(numChoices(), nBefore + 2);
}

TEST_F(ChoicesTest, ALogoutLosesNone)
{
    const int nBefore = numChoices();
    choose(0);
    choose(1);
    game().logout();
    driver->wait(5);
    EXPECT_EQ(numChoices(), nBefore + 2);
}

// The server closes for maintenance while the popup about the lost connection is open and a choice and a purchase wait.
// The player taps AGAIN, or only looks until the client tries the connection by itself.
TEST_F(ChoicesTest, MaintenanceBehindABadConnectionLosesNone)
{
    const auto payer = make<Payer>();
    for (const bool bOnlyLooks : {false, true}) {
        const int nBefore = numChoices(), nPaidBefore = payer->nPaid;
        host.fail(GameHost::Fault::Unreachable);
        Settings::VOLUME_GENERAL(0.2);
        ASSERT_TRUE(sees(u"No connection"_s));
        Settings::VOLUME_GENERAL(0.7);
        payer->pay();
        driver->wait(1);
        host.fail(GameHost::Fault::None);
        host.fail(GameHost::Fault::Maintenance);
        if (!bOnlyLooks)
            driver->tap(u"AGAIN"_s);
        ASSERT_TRUE(sees(u"MAINTENANCE"_s, 10));
        // The last choice before the player notices the maintenance.
        Settings::VOLUME_GENERAL(0.4);
        driver->wait(130);
        EXPECT_TRUE(driver->sees(u"MAINTENANCE"_s));
        host.fail(GameHost::Fault::None);
        // The client asks once a minute whether the maintenance is over.
        driver->wait(75);
        shot(u"maintenance-over"_s);
        EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
        EXPECT_FALSE(driver->sees(u"No connection"_s));
        EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
        EXPECT_EQ(nSaves, nPaidBefore + 1);
        EXPECT_EQ(payer->nPaid, nPaidBefore + 1);
        const QList<Value> volumes =
            host.rows().matching(u"preferences"_s, Value::record({{u"key"_s, GUI_Enum_Settings::VOLUME_GENERAL}}));
        EXPECT_EQ(volumes.value(0)[u"value"_s].toNumber(), 0.4);
        // The three choices. Those that have met the maintenance were sent again.
        EXPECT_GE(numChoices(), nBefore + 3);
    }
}

// The player taps SAVE and goes home at once, and may never come back; or the phone's store has taken the foreground.
TEST_F(ChoicesTest, WhatHeHasSavedLeavesWithHim)
{
    driver->wait(1);
    const int nBefore = numChoices();
    host.delayAnswers(1'000);
    // As long as the player is in the game, his order would wait for the answer to this question.
    const auto other = make<Sender>();
    other->check();
    driver->wait(0.5);
    caller->save();
    for (const bool bIsOn : {true, false})
        Settings::getInstance()->setValue(u"effects"_s, bIsOn);
    Application::getInstance()->state(Qt::ApplicationInactive);
    EXPECT_TRUE(driver->waitFor([&] { return nSaves == 1 && numChoices() == nBefore + 2; }, 0.05));
    // What is chosen in the background waits for the answers that are on their way. They are heard there, too.
    Settings::getInstance()->setValue(u"effects"_s, true);
    EXPECT_EQ(end(), u"done");
    EXPECT_TRUE(driver->waitFor([&] { return numChoices() == nBefore + 3; }, 0.1));
    caller->check();
    EXPECT_EQ(end(), u"done");
}
