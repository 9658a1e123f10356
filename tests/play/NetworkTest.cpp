#include "core/loader/ImageLoader.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/calls/AccountChanges.h"
#include "game/gateway/AccountGateway.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/KnownCalls.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "runtime/text/TextLine.h"

namespace {

// A screen that saves or reads something, and writes down how that ends. Whether a save was done nobody can find out.
struct Caller : Object {
    void save()
    {
        write.start({RemoteService::getInstance()->processData(u"save"_s, u""_s), Trace::none()},
                    {this, &Caller::onSaved}, onRefusal);
    }
    // Asks whether a name is free. The call looks like an order, but changes nothing.
    void check()
    {
        call.start(RemoteService::getInstance()->processData(u"checkClubname"_s, nullptr,
                                                             Value::record({{u"clubname"_s, u"Otters"}})),
                   {this, &Caller::onSaved}, onRefusal);
    }
    void read()
    {
        call.start(RemoteServiceCache::getInstance()->getData(u"sample"_s), {this, &Caller::onSaved}, onRefusal);
    }
    void onSaved() { ends.append(u"saved"_s); }
    void onRefused() { ends.append(u"refused"_s); }

    PendingRead call;
    PendingWrite write;
    OnRefusal onRefusal = toldBy(this, &Caller::onRefused);
    QStringList ends;
};

// A screen on which the player pays. If the answer is lost, the club's money shows whether he has.
struct Payer : Object {
    void pay(const QString& sFor = {})
    {
        call.start(
            {RemoteService::getInstance()->processData(u"save"_s, sFor), [] { return DataStorage::dataClub()->money; }},
            {this, &Payer::onPaid});
    }
    void onPaid() { ++nPaid; }

    PendingWrite call;
    int nPaid = 0;
};

// A trouble that a phone meets, and how the player hears of it.
struct Trouble {
    const char* name;
    GameHost::Fault fault;
    // The seconds that pass until the player is asked.
    double patience;
    QString popup;
    QString button;
};

struct NetworkTest : Play {
    void SetUp() override
    {
        KnownCalls::ofClient().allowForTests(u"processData save"_s);
        KnownCalls::ofClient().allowForTests(u"getData sample"_s);
        host.gateway().on(u"processData save"_s, [this](const Call&, Answer& answer) {
            ++nSaves;
            if (onSave)
                std::exchange(onSave, nullptr)(answer);
        });
        start();
        ASSERT_TRUE(arrivesAt(u"login"_s));
    }
    bool sees(const QString& text, double seconds = 2)
    {
        return driver->waitFor([&] { return driver->sees(text); }, seconds);
    }
    QString end()
    {
        driver->waitFor([&] { return !caller->ends.isEmpty(); });
        return std::exchange(caller->ends, {}).join(u' ');
    }

    // Keeps the client from finding out whether an order was done: the read fails by which it learns of the money.
    void hideMoney() { host.fail(GameHost::Fault::HangUp, u"getData main"_s); }

    // The saves that have reached the host.
    int nSaves = 0;
    // What the host does with the next save, and with no other.
    std::function<void(Answer&)> onSave;
    Ref<Caller> caller = make<Caller>();
};

// Troubles in which nothing has arrived, so that all may be sent again.
struct TroubleTest : NetworkTest, testing::WithParamInterface<Trouble> {};
// Troubles on the way into the game.
struct LoadingTest : TroubleTest {};
// Troubles after which an order may have arrived.
struct DoubtTest : TroubleTest {};

std::string nameOf(const testing::TestParamInfo<Trouble>& test) { return test.param.name; }

} // namespace

INSTANTIATE_TEST_SUITE_P(
    Network, TroubleTest,
    testing::Values(Trouble{"Lost", GameHost::Fault::Unreachable, 2, u"No connection"_s, u"AGAIN"_s},
                    Trouble{"Busy", GameHost::Fault::Unavailable, 2, u"No connection"_s, u"AGAIN"_s}),
    &nameOf);
INSTANTIATE_TEST_SUITE_P(
    Network, LoadingTest,
    testing::Values(Trouble{"Broken", GameHost::Fault::HangUp, 2, u"No connection"_s, u"AGAIN"_s},
                    Trouble{"Garbage", GameHost::Fault::Garbage, 2, u"No connection"_s, u"AGAIN"_s},
                    Trouble{"Refusal", GameHost::Fault::Refusal, 2, u"Something went wrong"_s, u"OK"_s},
                    Trouble{"ServerError", GameHost::Fault::ServerError, 2, u"Something went wrong"_s, u"OK"_s},
                    Trouble{"Silence", GameHost::Fault::Silence, 70, u"Something went wrong"_s, u"OK"_s}),
    &nameOf);
INSTANTIATE_TEST_SUITE_P(
    Network, DoubtTest,
    testing::Values(Trouble{"Broken", GameHost::Fault::HangUp, 2, u"Something went wrong"_s, u"OK"_s},
                    Trouble{"ServerError", GameHost::Fault::ServerError, 2, u"Something went wrong"_s, u"OK"_s},
                    Trouble{"Silence", GameHost::Fault::Silence, 70, u"Something went wrong"_s, u"OK"_s}),
    &nameOf);

TEST_P(TroubleTest, NothingIsLostOrSavedTwice)
{
    const Trouble& trouble = GetParam();
    ASSERT_TRUE(logIn());
    host.fail(trouble.fault);
    caller->save();
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    shot(u"trouble-"_s + QString::fromLatin1(trouble.name).toLower());
    EXPECT_TRUE(caller->ends.isEmpty());
    host.fail(GameHost::Fault::None);
    driver->tap(trouble.button);
    EXPECT_EQ(end(), u"saved");
    driver->wait(120);
    EXPECT_EQ(nSaves, 1);
    EXPECT_FALSE(driver->sees(trouble.popup));
}

TEST_P(DoubtTest, WhatMayHaveArrivedIsNeverSentAgain)
{
    const Trouble& trouble = GetParam();
    ASSERT_TRUE(logIn());
    host.fail(trouble.fault, u"processData save"_s);
    caller->save();
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    EXPECT_TRUE(caller->ends.isEmpty());
    driver->tap(trouble.button);
    EXPECT_EQ(end(), u"refused");

    // AGAIN repeats what a lost connection has stopped, but not the save that was given up. The first call ends the
    // fault that only the save has had, and the second one cuts the connection.
    host.fail(GameHost::Fault::None);
    host.fail(GameHost::Fault::Unreachable);
    ASSERT_TRUE(sees(u"No connection"_s, 60));
    host.fail(GameHost::Fault::None);
    driver->tap(u"AGAIN"_s);
    driver->wait(5);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
    caller->save();
    EXPECT_EQ(end(), u"saved");
}

TEST_F(NetworkTest, AQuestionIsAskedAgainWithoutAWord)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::LostAnswer, u"processData checkClubname"_s);
    caller->check();
    ASSERT_TRUE(driver->waitFor([&] { return host.count(u"processData checkClubname"_s) > 0; }));
    host.fail(GameHost::Fault::None);
    EXPECT_EQ(end(), u"saved");
    EXPECT_EQ(host.count(u"processData checkClubname"_s), 2);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

TEST_F(NetworkTest, WhetherALostWriteWasDoneIsFoundOut)
{
    ASSERT_TRUE(logIn());
    const auto payer = make<Payer>();
    // With LostAnswer the host does what it is told, with HangUp it does not.
    for (const bool bIsDone : {true, false}) {
        onSave = [this](Answer&) {
            Value club = host.rows().row(u"club.own"_s);
            club.set(u"money"_s, club[u"money"_s].toNumber() - 1000);
            host.rows().row(u"v_club_resources"_s).set(u"money"_s, club[u"money"_s]);
        };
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
TEST_F(NetworkTest, AnOrderWaitsUntilItIsKnownWhatBecameOfTheOneBefore)
{
    ASSERT_TRUE(logIn());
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

// Each order has its trace in a row of its own, which "friend_id" names. So all leave together, and the player reads of
// the refused one alone.
TEST_F(NetworkTest, OfTenQuickOrdersOneIsRefused)
{
    constexpr int Orders = 10, Refused = 4;
    // The seconds that each call is on its way.
    constexpr double Delay = 2.5;
    KnownCalls::ofClient().allowForTests(u"processData oneOfTen"_s);
    host.gateway().on(u"processData oneOfTen"_s, [](const Call& call, Answer& answer) {
        if (call.parameters[u"friend_id"_s].toInt() == Refused)
            answer.refuse(u"text_error_general"_s);
    });
    ASSERT_TRUE(logIn());
    driver->wait(5);
    host.delayCalls(Delay * 1000);
    std::array<PendingWrite, Orders> orders;
    QList<int> done;
    for (int i = 0; i < Orders; ++i) {
        orders.at(std::size_t(i))
            .start(
                {RemoteService::getInstance()->processData(u"oneOfTen"_s, u""_s, Value::record({{u"friend_id"_s, i}})),
                 {RemoteServiceCache::getInstance()->getData(u"sample"_s), [](const DataVect&) { return true; }}},
                {caller.get(), [&done, i] { done.append(i); }});
    }
    // A call that is under way already may hold them up for its time.
    driver->wait(2 * Delay + 1);
    EXPECT_EQ(done, (QList<int>{0, 1, 2, 3, 5, 6, 7, 8, 9}));
    EXPECT_EQ(host.count(u"processData oneOfTen"_s), Orders);
    ASSERT_TRUE(sees(u"Something went wrong"_s));
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

// Choices leave together, without waiting for each other's answers, and are saved in the order in which they were made.
TEST_F(NetworkTest, TheLaterOfTwoChoicesHasTheLastWord)
{
    ASSERT_TRUE(logIn());
    const QString sSave = u"setElement preferences"_s;
    std::array<PendingWrite, 3> calls;
    const auto choose = [&](int n) {
        const Value volume = Value::record({{u"key"_s, u"volume"}, {u"value"_s, n}});
        calls.at(std::size_t(n))
            .start({RemoteService::getInstance()->setElement(u"preferences"_s, 0, u""_s, volume), Trace::sendAgain()},
                   {});
    };
    const int nBefore = host.count(sSave);
    const auto saved = [this] {
        return host.rows()
            .matching(u"preferences"_s, Value::record({{u"key"_s, u"volume"}}))
            .first()[u"value"_s]
            .toInt();
    };
    host.delayAnswers(2000, {sSave});
    for (const int n : {0, 2, 1})
        choose(n);
    EXPECT_TRUE(driver->waitFor([&] { return host.count(sSave) == nBefore + 3; }, 1));
    EXPECT_EQ(saved(), 1);
    driver->wait(2);

    // A choice is lost, and the next one is made before the player taps AGAIN, when the connection is back already. It
    // must still come last.
    host.delayAnswers(0);
    host.fail(GameHost::Fault::Unreachable);
    choose(0);
    ASSERT_TRUE(sees(u"No connection"_s));
    host.fail(GameHost::Fault::None);
    choose(2);
    driver->wait(1);
    driver->tap(u"AGAIN"_s);
    driver->wait(3);
    EXPECT_EQ(saved(), 2);
    EXPECT_EQ(host.count(sSave), nBefore + 5);
    // A logout loses no choice.
    choose(0);
    choose(1);
    game().logout();
    driver->wait(5);
    EXPECT_EQ(host.count(sSave), nBefore + 7);
}

// The server closes for maintenance while the popup about the lost connection is open and a choice and a purchase wait.
// The player taps AGAIN, or only looks until the client tries the connection by itself.
TEST_F(NetworkTest, MaintenanceBehindABadConnectionLosesNoChoice)
{
    const QString sSave = u"setElement preferences"_s;
    ASSERT_TRUE(logIn());
    const auto payer = make<Payer>();
    for (const bool bOnlyLooks : {false, true}) {
        const int nBefore = host.count(sSave), nPaidBefore = payer->nPaid;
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
        const QList<Value> saved =
            host.rows().matching(u"preferences"_s, Value::record({{u"key"_s, GUI_Enum_Settings::VOLUME_GENERAL}}));
        EXPECT_EQ(saved.value(0)[u"value"_s].toNumber(), 0.4);
        // The three choices, and those that have met the maintenance count again.
        EXPECT_GE(host.count(sSave), nBefore + 3);
    }
}

// The player goes to another of his clubs, and the gateway refuses. His orders were meant for the club in which he
// still is, so all of them are done.
TEST_F(NetworkTest, ARefusedChangeOfClubLosesNoOrder)
{
    ASSERT_TRUE(logIn());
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
    onSave = [this](Answer&) {
        Value resources = host.rows().row(u"v_club_resources"_s);
        resources.set(u"money"_s, resources[u"money"_s].toNumber() - 1000);
    };
    first->pay();
    driver->wait(5);
    EXPECT_EQ(first->nPaid, 2);
    EXPECT_FALSE(driver->sees(u"We can't tell"_s));
}

// The player reads the popup, and touches nothing.
TEST_F(NetworkTest, WhoOnlyLooksSeesThatTheConnectionIsBack)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Unreachable);
    ASSERT_TRUE(sees(u"No connection"_s, 300));
    driver->wait(60);
    host.fail(GameHost::Fault::None);
    driver->wait(8);
    EXPECT_FALSE(driver->sees(u"No connection"_s));
}

// While the client can't find out whether an order was done, the next one waits: not for ever, or the player could
// order nothing more, and would not know why.
TEST_F(NetworkTest, AfterAMinuteOfDoubtTheNextOrderLeaves)
{
    ASSERT_TRUE(logIn());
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
TEST_F(NetworkTest, WhatNobodyCanTellThePlayerLooksAtHimself)
{
    ASSERT_TRUE(logIn());
    PendingWrite call;
    host.fail(GameHost::Fault::LostAnswer, u"processData save"_s);
    call.start({RemoteService::getInstance()->processData(u"save"_s, u""_s), Trace::look(u"label_menu_club_bank"_s)},
               {});
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"We can't tell whether this was done."_s); }, 10));
    EXPECT_FALSE(driver->sees(u"try again"_s));
}

TEST_F(NetworkTest, WhoComesBackToASlowPurchasePaysOnce)
{
    ASSERT_TRUE(logIn());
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

// The client still finds out about an order when the player orders the same in another of his clubs. The calls do not
// say for which club they are.
TEST_F(NetworkTest, TheSameOrderInAnotherClubIsAnotherOne)
{
    const QString sOrder = u"processData save"_s;
    ASSERT_TRUE(logIn());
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

// The player leaves before the answer to the first purchase, and comes back for another one.
TEST_F(NetworkTest, TwoPurchasesThatDifferAreBothSent)
{
    ASSERT_TRUE(logIn());
    host.delayCalls(5000);
    make<Payer>()->pay(u"first"_s);
    driver->wait(1);
    const auto second = make<Payer>();
    second->pay(u"second"_s);
    EXPECT_TRUE(driver->waitFor([&] { return second->nPaid == 1; }, 20));
    EXPECT_EQ(nSaves, 2);
}

TEST_F(NetworkTest, ALogoutEndsTheDoubt)
{
    ASSERT_TRUE(logIn());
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

TEST_P(DoubtTest, ANewPlayerCanTryAgain)
{
    const Trouble& trouble = GetParam();
    host.fail(trouble.fault, u"processData register"_s);
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    host.fail(GameHost::Fault::None, u"processData register"_s);
    // The player is told once.
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"OK"_s));
    driver->tap(u"NEW CLUB"_s);
    EXPECT_TRUE(isIn());
}

TEST_P(TroubleTest, TheStartGoesOn)
{
    const Trouble& trouble = GetParam();
    host.fail(trouble.fault);
    restart();
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    host.fail(GameHost::Fault::None);
    driver->tap(trouble.button);
    EXPECT_TRUE(arrivesAt(u"login"_s));
}

// During a login a veil covers the game. The popup must lie above it, or nobody could tap its button.
TEST_P(TroubleTest, TheLoginGoesOn)
{
    const Trouble& trouble = GetParam();
    host.fail(trouble.fault);
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    shot(u"trouble-login"_s);
    host.fail(GameHost::Fault::None);
    driver->tap(trouble.button);
    EXPECT_TRUE(isIn());
    game().logout(ForgetLogin);
    host.fail(trouble.fault);
    game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    host.fail(GameHost::Fault::None);
    driver->tap(trouble.button);
    EXPECT_TRUE(isIn());
}

// Until all is loaded the player can do nothing else, so even a read that was refused is repeated.
TEST_P(LoadingTest, TheWayIntoTheGameGoesOn)
{
    const Trouble& trouble = GetParam();
    host.fail(trouble.fault, u"getElements card"_s);
    game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
    ASSERT_TRUE(sees(trouble.popup, trouble.patience));
    shot(u"trouble-loading"_s);
    host.fail(GameHost::Fault::None, u"getElements card"_s);
    driver->tap(trouble.button);
    EXPECT_TRUE(isIn());
}

// The phone wakes up before its network does.
TEST_F(NetworkTest, AMomentWithoutAConnectionIsNoLossOfIt)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Unreachable);
    Application::getInstance()->state(Qt::ApplicationInactive);
    Application::getInstance()->state(Qt::ApplicationActive);
    driver->wait(5);
    host.fail(GameHost::Fault::None);
    const int nTicks = host.count(u"processData tick"_s);
    driver->wait(10);
    EXPECT_FALSE(driver->sees(u"No connection"_s));
    EXPECT_GT(host.count(u"processData tick"_s), nTicks);
}

// While the phone sleeps, nobody hears the answer. If it were not asked for anew, the player would wait until it counts
// as lost.
TEST_F(NetworkTest, WhatThePhoneSleptOverIsAskedAnew)
{
    host.gateway().on(u"getData sample"_s, [](const Call&, Answer&) {});
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Silence);
    caller->read();
    driver->wait(1);
    Application::getInstance()->state(Qt::ApplicationSuspended);
    driver->clock.sleep(40'000);
    host.fail(GameHost::Fault::None);
    Application::getInstance()->state(Qt::ApplicationActive);
    EXPECT_TRUE(driver->waitFor([&] { return !caller->ends.isEmpty(); }, 2));
}

// The player taps SAVE and goes home at once, and may never come back; or the phone's store has taken the foreground.
TEST_F(NetworkTest, WhatHeHasSavedLeavesWithHim)
{
    ASSERT_TRUE(logIn());
    driver->wait(1);
    const auto numChoices = [&] { return host.count(u"setElement preferences"_s); };
    const int nBefore = numChoices();
    // As long as the player is in the game, his order would wait for the answer to this call.
    host.delayAnswers(1'000);
    const auto other = make<Caller>();
    other->check();
    driver->wait(0.5);
    caller->save();
    for (const bool bIsOn : {true, false})
        Settings::getInstance()->setValue(u"effects"_s, bIsOn);
    Application::getInstance()->state(Qt::ApplicationInactive);
    EXPECT_TRUE(driver->waitFor([&] { return nSaves == 1 && numChoices() == nBefore + 2; }, 0.05));
    // What is saved in the background waits for the answers that are on their way. They, and its own one, are worked
    // through there.
    Settings::getInstance()->setValue(u"effects"_s, true);
    EXPECT_EQ(end(), u"saved"_s);
    EXPECT_TRUE(driver->waitFor([&] { return numChoices() == nBefore + 3; }, 0.1));
    caller->check();
    EXPECT_EQ(end(), u"saved"_s);
}

// Pictures that never come delay no login, and those that come slowly delay no save.
TEST_F(NetworkTest, PicturesKeepNobodyWaiting)
{
    for (const QString& face : {u"small"_s, u"large"_s}) {
        for (int i = 1; i <= 12; ++i)
            host.fail(GameHost::Fault::Silence, u"game/gfx/players/%1/%2.svg"_s.arg(face).arg(i));
    }
    const double nStart = driver->clock.elapsedTime();
    ASSERT_TRUE(logIn());
    EXPECT_LT(driver->clock.elapsedTime() - nStart, 10'000);

    host.fail(GameHost::Fault::None);
    host.delayCalls(2'000);
    for (int i = 0; i < 24; ++i)
        ImageLoader::loadImage(host.address() + u"game/gfx/players/small/1.svg?"_s + QString::number(i));
    caller->save();
    EXPECT_TRUE(driver->waitFor([&] { return !caller->ends.isEmpty(); }, 3));
}

TEST_F(NetworkTest, TheGameGoesOnByItselfWhenTheConnectionIsBack)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Unreachable);
    caller->save();
    ASSERT_TRUE(sees(u"No connection"_s));
    driver->tap(u"AGAIN"_s);
    // The popup stays away for a moment, so that the player sees that the connection was tried.
    EXPECT_FALSE(driver->sees(u"No connection"_s));
    driver->wait(0.3);
    EXPECT_FALSE(driver->sees(u"No connection"_s));
    ASSERT_TRUE(sees(u"No connection"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_EQ(end(), u"saved");
    EXPECT_FALSE(driver->sees(u"No connection"_s));
    EXPECT_EQ(nSaves, 1);
}

TEST_F(NetworkTest, AnExpiredSessionGoesOnUnnoticed)
{
    ASSERT_TRUE(logIn());
    host.gateway().accounts().closeAllSessions();
    caller->save();
    EXPECT_EQ(end(), u"saved");
    EXPECT_EQ(nSaves, 1);
    EXPECT_FALSE(driver->sees(u"AGAIN"_s));
}

TEST_F(NetworkTest, ASessionThatIsNotTakenUpAgainEndsAtTheLoginView)
{
    for (const bool bSaves : {false, true}) {
        ASSERT_TRUE(logIn());
        host.fail(GameHost::Fault::LostSession);
        if (bSaves)
            caller->save();
        ASSERT_TRUE(arrivesAt(u"login"_s, 60));
        EXPECT_TRUE(sees(u"The game has ended your session"_s));
        // The popup also says if something isn't saved.
        EXPECT_EQ(sees(u"saved"_s), bSaves);
        shot(u"session-ended"_s);
        host.fail(GameHost::Fault::None);
        driver->tap(u"OK"_s);
    }
    EXPECT_EQ(end(), u"refused");
    EXPECT_TRUE(logIn());
}

TEST_F(NetworkTest, ASessionThatIsLostOnTheLoadingScreenLeadsBack)
{
    host.fail(GameHost::Fault::LostSession);
    game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
    driver->wait(5);
    EXPECT_EQ(game().viewIdentifier(), u"login");
    EXPECT_FALSE(driver->sees(u"AGAIN"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(logIn());
}

TEST_F(NetworkTest, MaintenanceMayEndTheSession)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Maintenance);
    caller->save();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::LostSession);
    EXPECT_TRUE(arrivesAt(u"login"_s, 130));
    EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(logIn());
}

// A screen whose read the server cannot answer must not keep the player from all others.
TEST_F(NetworkTest, AReadThatIsNeverAnsweredEnds)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::ServerError, u"getData sample"_s);
    caller->read();
    // The first OK repeats the read, and the second one gives it up.
    for (int nTime = 0; nTime < 2; ++nTime) {
        ASSERT_TRUE(sees(u"Something went wrong"_s));
        EXPECT_TRUE(caller->ends.isEmpty());
        driver->tap(u"OK"_s);
    }
    EXPECT_EQ(end(), u"refused");
    EXPECT_FALSE(sees(u"Something went wrong"_s));
}

// A caller hears of a refusal beside the popup, in place of it, or without a word to the player. If the player has left
// the caller's screen, he reads of a refused order, but not of a read.
TEST_F(NetworkTest, ARefusalIsToldUnlessTheCallerSaysOtherwise)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Refusal, u"getData sample"_s);
    host.fail(GameHost::Fault::Refusal, u"processData save"_s);
    const auto isTold = [this] {
        const bool isTold = sees(u"Something went wrong"_s, 3);
        if (isTold)
            driver->tap(u"OK"_s);
        return isTold;
    };
    struct Case {
        const char* name;
        OnRefusal (*onRefusal)(Caller*);
        bool isTold, isToldOfWhoHasLeft;
    };
    for (const auto& [name, onRefusal, isToldHere, isToldOfWhoHasLeft] :
         {Case{"heard", [](Caller* caller) { return OnRefusal(caller, &Caller::onRefused); }, true, true},
          Case{"told", [](Caller* caller) { return toldBy(caller, &Caller::onRefused); }, false, true},
          Case{"untold", [](Caller* caller) { return untold(caller, &Caller::onRefused); }, false, false}}) {
        SCOPED_TRACE(name);
        for (void (Caller::*call)() : {&Caller::read, &Caller::save}) {
            host.delayCalls(0);
            caller->onRefusal = onRefusal(caller);
            (caller->*call)();
            EXPECT_EQ(end(), u"refused");
            EXPECT_EQ(isTold(), isToldHere);
            // Now the player leaves the caller's screen before the answer.
            host.delayCalls(1000);
            (caller->*call)();
            caller = make<Caller>();
            EXPECT_EQ(isTold(), isToldOfWhoHasLeft && call == &Caller::save);
        }
    }
}

TEST_F(NetworkTest, GarbageIsARefusal)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Garbage, u"processData save"_s);
    caller->save();
    EXPECT_EQ(end(), u"refused");
}

TEST_F(NetworkTest, TheGameWaitsForTheEndOfMaintenance)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Maintenance);
    caller->save();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    shot(u"maintenance"_s);
    driver->wait(200);
    EXPECT_TRUE(driver->sees(u"MAINTENANCE"_s));
    EXPECT_EQ(nSaves, 0);
    host.fail(GameHost::Fault::None);
    // The client asks once a minute whether it is over.
    driver->wait(61);
    EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
    EXPECT_EQ(end(), u"saved");
    EXPECT_EQ(nSaves, 1);
}

// Another server answers in a public network, before the player has logged in to it.
TEST_F(NetworkTest, AStartThatMeetsAnotherServerCanBeTriedAgain)
{
    host.fail(GameHost::Fault::Garbage);
    restart();
    ASSERT_TRUE(sees(u"No connection"_s));
    host.fail(GameHost::Fault::None);
    driver->tap(u"AGAIN"_s);
    EXPECT_TRUE(arrivesAt(u"login"_s));
}

TEST_F(NetworkTest, AStartDuringMaintenanceGoesOnAfterIt)
{
    host.fail(GameHost::Fault::Maintenance);
    restart();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(arrivesAt(u"login"_s, 70));
}

TEST_F(NetworkTest, ALogoutTellsNothingTwice)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Silence);
    caller->save();
    ASSERT_TRUE(sees(u"Something went wrong"_s, 70));
    driver->tap(u"OK"_s);
    game().logout();
    EXPECT_FALSE(sees(u"Something went wrong"_s, 10));
}

// After a logout the save can't be repeated any more, so the player must read that it is lost.
TEST_F(NetworkTest, ASaveThatIsLostWithTheLogoutIsTold)
{
    for (const bool bSaves : {true, false}) {
        ASSERT_TRUE(logIn());
        host.fail(GameHost::Fault::HangUp);
        if (bSaves)
            caller->save();
        game().logout();
        EXPECT_EQ(sees(u"what you did last isn't saved"_s), bSaves);
        host.fail(GameHost::Fault::None);
        if (bSaves)
            driver->tap(u"OK"_s);
    }
    EXPECT_EQ(nSaves, 0);
}

TEST_F(NetworkTest, ALogoutDuringMaintenanceEndsAtTheLoginView)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Maintenance);
    caller->save();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    game().logout();
    driver->wait(5);
    EXPECT_TRUE(driver->sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(arrivesAt(u"login"_s, 70));
    EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
    // The save belonged to the session that has ended.
    EXPECT_EQ(nSaves, 0);
}

TEST_F(NetworkTest, TheServerOrdersTheClientToRebuild)
{
    ASSERT_TRUE(logIn());
    for (const QString& scope : {u"hud"_s, u"view"_s, u"screen"_s, u"all"_s, u"reset"_s}) {
        onSave = [scope](Answer& answer) { answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, scope}})); };
        caller->save();
        EXPECT_EQ(end(), u"saved") << qPrintable(scope);
        driver->wait(1);
        EXPECT_EQ(game().viewIdentifier(), u"home") << qPrintable(scope);
        // The level of Robin's club, as at the login.
        EXPECT_TRUE(driver->sees(u"Level 7"_s)) << qPrintable(scope);
    }
}

TEST_F(NetworkTest, TheHeaderShowsMoneyThatCameWithAnOrderToRebuild)
{
    ASSERT_TRUE(logIn());
    qint64 nMoney = 700;
    for (const QString& scope : {u"hud"_s, u"view"_s, u"screen"_s, u"all"_s}) {
        onSave = [&](Answer& answer) {
            answer.notify(u"v_club_resources"_s, Value::record({{u"money"_s, ++nMoney}}));
            answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, scope}}));
        };
        caller->save();
        EXPECT_EQ(end(), u"saved");
        EXPECT_TRUE(sees(QString::number(nMoney), 5)) << qPrintable(scope);
    }
}

TEST_F(NetworkTest, ALogoutWhileTheStoresAreResetEndsTheCall)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Silence, u"getElements"_s);
    onSave = [](Answer& answer) { answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}})); };
    caller->save();
    driver->wait(2);
    EXPECT_TRUE(caller->ends.isEmpty());
    game().logout();
    EXPECT_EQ(end(), u"saved");
    EXPECT_EQ(game().viewIdentifier(), u"login");
}

TEST_F(NetworkTest, TheServerSpeaksToThePlayer)
{
    ASSERT_TRUE(logIn());
    onSave = [](Answer& answer) {
        answer.add(u"exception_showclient"_s, Value::record({{u"err_header"_s, u"Sorry!"},
                                                             {u"err_message_full"_s, u"The transfer window is closed."},
                                                             {u"show_as_popup"_s, true}}));
        answer.refuse(u"closed"_s);
    };
    caller->save();
    EXPECT_EQ(end(), u"refused");
    ASSERT_TRUE(sees(u"The transfer window is closed."_s));
    shot(u"server-message"_s);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"The transfer window is closed."_s));
}

TEST_F(NetworkTest, AnOldClientIsSentToTheStore)
{
    ASSERT_TRUE(logIn());
    // The text is that long in some languages.
    GLocale::setLangString(u"text_update_required_caps"_s,
                           u"There is a new version of the game, it says. "_s.repeated(4));
    const auto refuse = [](Answer& answer) { answer.fail(u"exception_clientmismatch"_s, u"too old"_s); };
    // Two answers say so, and there is one window.
    for (int i = 0; i < 2; ++i) {
        onSave = refuse;
        caller->save();
        EXPECT_EQ(end(), u"refused");
    }
    ASSERT_TRUE(sees(u"UPDATE NOW"_s));
    shot(u"update"_s);
    // The long text stays above the button.
    constexpr double HalfButton = 16;
    for (const Ref<TextLine>& line : parts<TextLine>()) {
        if (line->shownText().contains(u"it says"_s)) {
            EXPECT_LT(driver->placeOf(line.get()).y(), driver->placeOf(u"UPDATE NOW"_s).y() - HalfButton);
        }
    }
    driver->tap(u"UPDATE NOW"_s);
    EXPECT_FALSE(driver->sees(u"UPDATE NOW"_s));
}

TEST_F(NetworkTest, NewTermsAreAcceptedOrThePlayerLeaves)
{
    ASSERT_TRUE(logIn());
    const auto ask = [](Answer& answer) {
        answer.meta.set(u"trigger"_s, Value::record({{u"terms_and_conditions"_s, true}}));
    };
    onSave = ask;
    caller->save();
    ASSERT_TRUE(sees(u"ACCEPT"_s));
    shot(u"terms"_s);
    driver->tap(u"CANCEL"_s);
    shot(u"terms-declined"_s);
    driver->tap(u"OK"_s);
    tap(u"ACCEPT"_s);
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 1);

    // Answers that were on their way when the player accepted the terms still ask for them.
    host.delayCalls(2000);
    game().forceTermsAndConditionsUpdate();
    onSave = ask;
    caller->save();
    driver->wait(0.5);
    driver->tap(u"ACCEPT"_s);
    EXPECT_EQ(end(), u"saved");
    EXPECT_FALSE(driver->sees(u"ACCEPT"_s));
    host.delayCalls(0);
    driver->wait(5);
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 2);

    game().forceTermsAndConditionsUpdate();
    driver->tap(u"CANCEL"_s);
    // The popup behind it leads back to the terms by OK, and out of the game by CANCEL.
    driver->tap(u"CANCEL"_s);
    EXPECT_TRUE(arrivesAt(u"login"_s));
}
