#include "core/manager/PopupManager.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "frame/support/SupportPost.h"
#include "play/NetworkPlay.h"
#include "runtime/time/Wakings.h"
#include "views/social/screens/mails/GUIScreenMails.h"

namespace {

// The call that saves what he chooses in the settings.
constexpr Literal Choice = u"setElement preferences";
constexpr Literal Unsaved = u"What you did last may not be saved yet.";

// The player orders something and leaves the game at once: by the Back key, or by its window's cross.
struct LeaveTest : NetworkPlay {
    struct Ends : Object {
        void add() { ++count; }
        int count = 0;
    };

    void SetUp() override
    {
        NetworkPlay::SetUp();
        host.gateway().on(u"getData sample"_s, [](const Call&, Answer&) {});
        Application::getInstance()->addEventListener(Application::END, {ends.get(), &Ends::add});
        ASSERT_TRUE(logIn());
        driver->wait(1);
    }
    static void leave() { Application::getInstance()->leave(); }
    static void goHome()
    {
        for (const Qt::ApplicationState state : {Qt::ApplicationInactive, Qt::ApplicationSuspended})
            Application::getInstance()->state(state);
    }
    // Orders something whose answer is lost, as when the phone changes its network. isDone is what the client finds out
    // about it then.
    void loseOrder(std::optional<bool> isDone = {})
    {
        host.fail(GameHost::Fault::HangUp, u"processData save"_s);
        caller->order.start({RemoteService::getInstance()->processData(u"save"_s, u""_s),
                             Trace(nullptr, [=](const DataVect&) { return isDone; })},
                            {});
    }
    // Keeps the client from finding out anything.
    void hideStores() { host.fail(GameHost::Fault::HangUp, u"getData main"_s); }
    // Returns how often the client wakes the phone in that time.
    int wakingsIn(double seconds)
    {
        const int nBefore = numWakings();
        driver->wait(seconds);
        return numWakings() - nBefore;
    }
    bool hasEnded(double seconds = 0)
    {
        return driver->waitFor([this] { return ends->count > 0; }, seconds);
    }

    Ref<Ends> ends = make<Ends>();
};

} // namespace

TEST_F(LeaveTest, EndsOnceAllOrdersHaveGone)
{
    host.delayCalls(500);
    host.delayAnswers(500);
    const int nChoices = host.count(Choice);
    const auto next = make<Sender>();
    caller->save();
    driver->wait(0.3);
    // These wait for the first order: one for its answer, and the others behind it.
    next->save();
    for (const bool bIsOn : {true, false})
        Settings::getInstance()->setValue(u"effects"_s, bIsOn);
    Application::getInstance()->dispatchEvent(Event(Application::BACK));
    driver->tap(u"LEAVE THE GAME"_s);
    // He is impatient.
    leave();
    Application::getInstance()->dispatchEvent(Event(Application::BACK));
    EXPECT_FALSE(driver->sees(u"Do you want to leave the game?"_s));
    EXPECT_EQ(ends->count, 0);
    shot(u"leaving"_s);
    EXPECT_TRUE(hasEnded(3));
    EXPECT_EQ(nSaves, 2);
    EXPECT_EQ(host.count(Choice), nChoices + 2);
}

// The system closes the client in the background.
TEST_F(LeaveTest, EndsWithoutAnAnswerWhereNobodyCanBeAsked)
{
    host.delayAnswers(60'000);
    caller->read();
    driver->wait(0.5);
    caller->save();
    goHome();
    leave();
    EXPECT_TRUE(hasEnded(7));
    EXPECT_EQ(nSaves, 1);
}

// The train has entered a tunnel: the order has left the client, and never arrives. He puts the phone away, and plays on
// when he is out again.
TEST_F(LeaveTest, AsksWhereTheLineIsDead)
{
    for (const bool isAsked : {true, false}) {
        SCOPED_TRACE(isAsked);
        host.fail(GameHost::Fault::Silence);
        Settings::getInstance()->setValue(u"effects"_s, isAsked);
        leave();
        EXPECT_EQ(sees(Unsaved, isAsked ? 8 : 2), isAsked);
        goHome();
        EXPECT_LT(wakingsIn(3600), 200);
        host.fail(GameHost::Fault::None);
        Application::getInstance()->state(Qt::ApplicationActive);
        driver->wait(90);
        EXPECT_FALSE(driver->sees(Unsaved));
        EXPECT_EQ(ends->count, 0);
    }
}

// He has tapped JOIN, and must not go on before the answer. Then he wants to leave, and stays.
TEST_F(LeaveTest, UncoversNothingThatSomebodyElseHasCovered)
{
    const auto isCovered = [] { return Controller::spLoading()->numChildren() > 0; };
    host.delayAnswers(60'000);
    caller->save();
    Controller::startWaiting();
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    tap(u"CANCEL"_s);
    EXPECT_TRUE(isCovered());
    leave();
    goHome();
    Application::getInstance()->state(Qt::ApplicationActive);
    EXPECT_TRUE(isCovered());
}

TEST_F(LeaveTest, EndsAtOnceWhenNothingIsToGo)
{
    host.fail(GameHost::Fault::Silence);
    caller->read();
    driver->wait(0.5);
    leave();
    EXPECT_TRUE(hasEnded());
}

TEST_F(LeaveTest, AsksAboutWhatCannotLeave)
{
    host.fail(GameHost::Fault::Unreachable);
    Settings::getInstance()->setValue(u"effects"_s, true);
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    shot(u"leave-unsaved"_s);
    // He stays, and decides otherwise later.
    driver->tap(u"CANCEL"_s);
    driver->wait(5);
    EXPECT_EQ(ends->count, 0);
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    EXPECT_EQ(ends->count, 0);
    leave();
    EXPECT_TRUE(hasEnded());
}

TEST_F(LeaveTest, EndsByItselfOnceTheConnectionIsBack)
{
    host.fail(GameHost::Fault::Unreachable);
    const int nChoices = host.count(Choice);
    Settings::getInstance()->setValue(u"effects"_s, true);
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(hasEnded(20));
    EXPECT_EQ(host.count(Choice), nChoices + 1);
}

TEST_F(LeaveTest, ShowsWhatTheServerHasRefused)
{
    caller->onRefusal = {};
    host.fail(GameHost::Fault::Refusal, u"processData save"_s);
    caller->save();
    leave();
    driver->wait(5);
    EXPECT_EQ(ends->count, 0);
    shot(u"leave-refused"_s);
    driver->tap(u"OK"_s);
    leave();
    EXPECT_TRUE(hasEnded());
}

// The connection comes back while he is asked whether he leaves, and then the server refuses the order.
TEST_F(LeaveTest, ShowsARefusalAlsoToWhomItAsks)
{
    caller->onRefusal = {};
    host.fail(GameHost::Fault::Unreachable);
    caller->save();
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    host.fail(GameHost::Fault::None);
    host.fail(GameHost::Fault::Refusal, u"processData save"_s);
    driver->wait(20);
    EXPECT_EQ(ends->count, 0);
    EXPECT_FALSE(driver->sees(Unsaved));
    driver->tap(u"OK"_s);
}

TEST_F(LeaveTest, TellsFirstWhatBecameOfALostOrder)
{
    const struct {
        std::optional<bool> isDone;
        QString told;
    } cases[] = {{false, u"Something went wrong"_s}, {{}, u"We can't tell whether this was done."_s}, {true, {}}};
    for (const auto& [isDone, told] : cases) {
        SCOPED_TRACE(qPrintable(told));
        loseOrder(isDone);
        leave();
        EXPECT_EQ(ends->count, 0);
        driver->wait(5);
        EXPECT_EQ(ends->count, told.isEmpty());
        if (!told.isEmpty()) {
            EXPECT_TRUE(driver->sees(told));
            tap(u"OK"_s);
        }
    }
}

// The connection stays away. If nobody is there to read what became of the order, the client ends at once.
TEST_F(LeaveTest, AsksWhereNobodyKnowsWhatBecameOfAnOrder)
{
    hideStores();
    loseOrder();
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    tap(u"CANCEL"_s);
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    tap(u"CANCEL"_s);
    EXPECT_EQ(ends->count, 0);
    goHome();
    leave();
    EXPECT_TRUE(hasEnded());
}

TEST_F(LeaveTest, WaitsForALetterToTheSupport)
{
    const QString sLetter = u"support/contactSupport.php"_s;
    const auto send = [] {
        SupportPost::getInstance()->send(nullptr, Value::record({{u"message"_s, u"My striker has gone."_s}}));
        leave();
    };
    host.fail(GameHost::Fault::HangUp, sLetter);
    send();
    ASSERT_TRUE(sees(u"Your message could not be sent."_s));
    driver->wait(1);
    host.fail(GameHost::Fault::Silence, sLetter);
    tap(u"AGAIN"_s);
    leave();
    ASSERT_TRUE(sees(Unsaved, 8));
    EXPECT_EQ(ends->count, 0);
}

TEST_F(LeaveTest, EndsAlsoBehindAnOldMessage)
{
    host.delayAnswers(500);
    PopupManager::showMessagePopup(u"Hello"_s);
    driver->wait(1);
    caller->save();
    leave();
    EXPECT_TRUE(hasEnded(3));
}

// He has read the notice of the maintenance by the time he is asked whether he leaves.
TEST_F(LeaveTest, EndsAlsoBehindTheNoticeOfAClosedServer)
{
    host.fail(GameHost::Fault::Maintenance, u"getData"_s);
    caller->read();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    host.delayCalls(2000);
    SupportPost::getInstance()->send(nullptr, Value::record({{u"message"_s, u"My striker has gone."_s}}));
    Application::getInstance()->dispatchEvent(Event(Application::BACK));
    driver->tap(u"LEAVE THE GAME"_s);
    EXPECT_EQ(ends->count, 0);
    EXPECT_TRUE(hasEnded(5));
}

// The phone may end the client soon after the player has gone home, and the answer to his first order hangs.
TEST_F(LeaveTest, SendsFromHomeWhatWaitsForAnAnswer)
{
    const int nChoices = host.count(Choice);
    host.delayAnswers(50'000);
    const auto next = make<Sender>();
    caller->save();
    next->save();
    driver->wait(0.5);
    Settings::getInstance()->setValue(u"effects"_s, true);
    goHome();
    driver->wait(5);
    EXPECT_EQ(nSaves, 2);
    EXPECT_EQ(host.count(Choice), nChoices + 1);
}

// A phone may stop all timers there. Each order follows the answer to the one before it all the same.
TEST_F(LeaveTest, SendsFromHomeOneOrderAfterTheOtherWithoutATimer)
{
    constexpr int Orders = 5;
    // With the timer that sends calls in the game they would take more than a second.
    constexpr double Soon = 0.3;
    std::vector<Ref<Sender>> senders;
    for (int i = 0; i < Orders; ++i)
        senders.emplace_back(make<Sender>())->save();
    goHome();
    EXPECT_TRUE(driver->waitFor([this] { return nSaves == Orders; }, Soon));
}

TEST_F(LeaveTest, SendsFromHomeWhatWaitsForALostOrder)
{
    hideStores();
    loseOrder();
    driver->wait(1);
    host.fail(GameHost::Fault::None, u"processData save"_s);
    const auto next = make<Sender>();
    next->order.start({RemoteService::getInstance()->processData(u"save"_s, u"another"_s), Trace::look({})}, {});
    driver->wait(1);
    EXPECT_EQ(nSaves, 0);
    goHome();
    driver->wait(5);
    EXPECT_EQ(nSaves, 1);
}

// On many screens something moves without end, to show a beginner his way.
TEST_F(LeaveTest, LetsThePhoneSleepAtHome)
{
    open<GUIScreenMails>();
    EXPECT_GT(wakingsIn(60), 60);
    goHome();
    driver->wait(10);
    EXPECT_LT(wakingsIn(600), 20);
    // An order that can't leave is tried less and less often.
    host.fail(GameHost::Fault::Unreachable);
    Settings::getInstance()->setValue(u"effects"_s, true);
    EXPECT_LT(wakingsIn(3600), 150);
}

// The player goes home from a dead corner, and the phone finds its network later. Until then the client hardly wakes it.
TEST_F(LeaveTest, SendsFromHomeWhatWasLostOnTheWay)
{
    const int nChoices = host.count(Choice);
    for (const bool bIsSaveLost : {false, true}) {
        SCOPED_TRACE(bIsSaveLost);
        host.fail(GameHost::Fault::Unreachable);
        if (bIsSaveLost)
            Settings::getInstance()->setValue(u"effects"_s, true);
        ASSERT_TRUE(sees(u"No connection"_s, 300));
        goHome();
        driver->wait(10);
        if (!bIsSaveLost) {
            EXPECT_LT(wakingsIn(600), 10);
        }
        host.fail(GameHost::Fault::None);
        driver->wait(10);
        EXPECT_EQ(host.count(Choice), nChoices + bIsSaveLost);
        Application::getInstance()->state(Qt::ApplicationActive);
        driver->wait(10);
        EXPECT_FALSE(driver->sees(u"No connection"_s));
    }
}
