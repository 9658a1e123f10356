#include "core/loader/ImageLoader.h"
#include "play/NetworkPlay.h"

// Bad connections, and answers that nobody can read.
namespace {

using NetworkTest = NetworkPlay;

// A trouble that a phone meets, and how the player hears of it.
struct Trouble {
    const char* name;
    GameHost::Fault fault;
    // The seconds that pass until the player is asked.
    double patience;
    QString popup;
    QString button;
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
                    Trouble{"Garbage", GameHost::Fault::Garbage, 2, u"Something went wrong"_s, u"OK"_s},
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
    EXPECT_EQ(end(), u"done");
    driver->wait(120);
    EXPECT_EQ(nSaves, 1);
    EXPECT_FALSE(driver->sees(trouble.popup));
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

    // Then the whole connection is lost. AGAIN repeats what that has stopped, but not the save that was given up.
    host.fail(GameHost::Fault::None);
    host.fail(GameHost::Fault::Unreachable);
    ASSERT_TRUE(sees(u"No connection"_s, 60));
    host.fail(GameHost::Fault::None);
    driver->tap(u"AGAIN"_s);
    driver->wait(5);
    EXPECT_EQ(host.count(u"processData save"_s), 1);
    caller->save();
    EXPECT_EQ(end(), u"done");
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
    EXPECT_EQ(end(), u"done");
    EXPECT_FALSE(driver->sees(u"No connection"_s));
    EXPECT_EQ(nSaves, 1);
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

TEST_F(NetworkTest, GarbageIsARefusal)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Garbage, u"processData save"_s);
    caller->save();
    EXPECT_EQ(end(), u"refused");
    // The news that the answer may have brought are read anew.
    const int nBefore = host.count(u"getData main"_s);
    driver->wait(70);
    EXPECT_GT(host.count(u"getData main"_s), nBefore);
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

// A caller hears of a refusal beside the popup, in place of it, or without a word to the player. Whoever has left the
// caller's screen still reads of a refused order, but not of a read, which he needs no more.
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
        OnRefusal (*onRefusal)(Sender*);
        // Whether a popup tells the player while he is at the caller's screen, and whether it tells of an order later.
        bool isToldHere, isOrderToldLater;
    };
    for (const auto& [name, onRefusal, isToldHere, isOrderToldLater] :
         {Case{"heard", [](Sender* caller) { return OnRefusal(caller, &Sender::onRefused); }, true, true},
          Case{"told", [](Sender* caller) { return toldBy(caller, &Sender::onRefused); }, false, true},
          Case{"untold", [](Sender* caller) { return untold(caller, &Sender::onRefused); }, false, false}}) {
        SCOPED_TRACE(name);
        for (void (Sender::*call)() : {&Sender::read, &Sender::save}) {
            host.delayCalls(0);
            caller->onRefusal = onRefusal(caller);
            (caller->*call)();
            EXPECT_EQ(end(), u"refused");
            EXPECT_EQ(isTold(), isToldHere);
            // Now the player leaves the caller's screen before the answer.
            host.delayCalls(1000);
            (caller->*call)();
            caller = make<Sender>();
            EXPECT_EQ(isTold(), isOrderToldLater && call == &Sender::save);
        }
    }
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
