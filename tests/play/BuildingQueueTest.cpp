#include "core/storage/Settings.h"
#include "game/calls/ArenaController.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/panels/GUI_KQ_Screen.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/arena/buildingQueue/GUIBuildingList.h"
#include "views/club/screens/arena/buildingQueue/GUIDragTargetSlotBuilding.h"

// A screen with nothing but the window of the construction queue.
struct GUIScreenWithQueue : GUI_KQ_Screen {
    using GUI_KQ_Screen::GUI_KQ_Screen;
    void build() override
    {
        ArenaController::getInstance()->build();
        const auto window = make<GUIBuildingList>(getContainer());
        window->move(20, 36);
        window->setSize();
        window->setLocaTitle(u"label_constructionqueue_caps"_s);
    }
    void onDestroy() override { ArenaController::getInstance()->destroy(); }
};

namespace {

const QString Snacks = u"Snack bar, level 2"_s, Stand = u"North stand"_s, Fair = u"Fairground, level 1"_s,
              Clinic = u"Medical centre, level 2"_s;
// The positions at which these and the training ground stand.
constexpr int SnacksPlot = 382, StandPlot = 408, FairPlot = 488, ClinicPlot = 239, TrainingPlot = 203;

// The club begins with one job, the new level of its clinic. Other buildings are worn, and stand in a list beside the
// queue, from which they can be dragged into it.
class BuildingQueueTest : public Play {
protected:
    explicit BuildingQueueTest(const QSize& size = {1024, 768}) : Play(size) {}

    void openQueue()
    {
        open<GUIScreenWithQueue>();
        clinic = idAt(ClinicPlot);
        snacks = idAt(SnacksPlot);
        stand = idAt(StandPlot);
        fair = idAt(FairPlot);
    }
    // Returns the id of the building at that position.
    qint64 idAt(int nPosition) { return row(nPosition)[u"club_building_id"_s].toInt(); }
    // Returns the host's row of the building at that position.
    Value row(int nPosition)
    {
        const QList<Value> rows = host.rows().matching(
            u"club_building"_s,
            Value::record({{u"position"_s, nPosition}, {u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}}));
        return rows.value(0);
    }
    // Puts the repair of a building into the host's queue, at that place from 1. Must be called before openQueue(). A
    // job that still waits for its builder has no end.
    void queueRepair(int nPosition, int nPlace, int nSeconds, double end = 0)
    {
        Value job = row(nPosition);
        job.set(u"build_queue_pos"_s, nPlace);
        job.set(u"v_queued"_s, 1);
        job.set(u"build_repair"_s, 1);
        job.set(u"build_duration"_s, nSeconds);
        job.set(u"v_finish_time"_s, end);
    }
    // Returns the button that spends stars on the chosen job.
    Ref<GUISpendStarsButton> speedUpButton() { return parts<GUISpendStarsButton>()[0]; }
    // Returns the seconds that the job still takes on the host.
    int secondsLeft(int nPosition) { return row(nPosition)[u"build_duration"_s].toInt(); }
    // Returns a place of the queue, from 0.
    GUIDragTargetSlot* place(int nPlace) { return parts<GUIDragTargetSlotBuildingRepair>()[nPlace]; }
    void drag(const Driver::Spot& from, const Driver::Spot& to)
    {
        driver->drag(from, to);
        driver->wait(1.5);
    }
    // Puts the finger down, which stays there until letGo().
    void press(const Driver::Spot& there) { Pointer::getInstance()->press(driver->placeOf(there)); }
    void move(const Driver::Spot& there)
    {
        driver->wait(0.2);
        Pointer::getInstance()->move(driver->placeOf(there));
        driver->wait(0.2);
    }
    void letGo(const Driver::Spot& there)
    {
        Pointer::getInstance()->release(driver->placeOf(there));
        Pointer::getInstance()->leave();
        driver->wait(1.5);
    }
    // Drags a job from the queue into the trash, which appears over the text "Tap a job to halve its time" while a job is
    // dragged.
    void callOff(int nPlace)
    {
        press(place(nPlace));
        move(u"Tap a job to halve its time"_s);
        letGo(u"Drop the job here to call it off."_s);
        driver->tap(u"YES"_s);
        driver->wait(1.5);
    }
    // Returns a point beside all places.
    QPointF nowhere() { return QPointF(5, 5); }

    // Returns the buildings that the player sees in the queue; 0 for an empty place before the last of them.
    QList<qint64> shown()
    {
        QList<qint64> ids;
        for (const auto& slot : parts<GUIDragTargetSlotBuildingRepair>()) {
            const Ref<Data_club_building> job = slot->building();
            ids.append(job ? job->club_building_id : 0);
        }
        while (!ids.isEmpty() && ids.last() == 0)
            ids.removeLast();
        return ids;
    }
    // Returns the buildings that have a job on the host, in the order of the queue.
    QList<qint64> ordered()
    {
        QList<Value> jobs = host.rows().table(u"club_building"_s);
        jobs.removeIf([](const Value& job) { return job[u"build_queue_pos"_s].toInt() == 0; });
        std::ranges::sort(jobs, {}, [](const Value& job) { return job[u"build_queue_pos"_s].toInt(); });
        QList<qint64> ids;
        for (const Value& job : jobs)
            ids.append(job[u"club_building_id"_s].toInt());
        return ids;
    }
    void expectJobs(const QList<qint64>& ids)
    {
        EXPECT_EQ(shown(), ids);
        EXPECT_EQ(ordered(), ids);
    }

    // The ids of the buildings, from openQueue() on.
    qint64 clinic = 0, snacks = 0, stand = 0, fair = 0;
};

class WideBuildingQueueTest : public BuildingQueueTest {
protected:
    WideBuildingQueueTest() : BuildingQueueTest({2400, 1080}) {}
};

} // namespace

TEST_F(WideBuildingQueueTest, Looks)
{
    openQueue();
    shot(u"queue-2400"_s);
}

TEST_F(BuildingQueueTest, JobsAreAddedPutInOrderAndThrownAway)
{
    openQueue();
    expectJobs({clinic});
    shot(u"queue"_s);

    // The queue shows what the drop will make of it, and what it was as soon as the finger leaves it.
    press(Snacks);
    move(place(0));
    EXPECT_EQ(shown(), QList<qint64>({0, clinic}));
    shot(u"queue-preview"_s);
    move(nowhere());
    EXPECT_EQ(shown(), QList<qint64>({clinic}));
    move(place(0));
    move(place(1));
    letGo(place(1));
    expectJobs({clinic, snacks});
    EXPECT_EQ(host.count(u"setElement club_building arena_repair"_s), 1);

    drag(Stand, place(0));
    expectJobs({stand, clinic, snacks});
    drag(place(2), place(1));
    expectJobs({stand, snacks, clinic});
    shot(u"queue-jobs"_s);

    // Over several places, and back to where it came from.
    press(place(0));
    for (const Driver::Spot& there : {Driver::Spot(place(2)), Driver::Spot(place(1)), Driver::Spot(nowhere())})
        move(there);
    letGo(nowhere());
    expectJobs({stand, snacks, clinic});

    press(place(1));
    move(u"Tap a job to halve its time"_s);
    move(u"Drop the job here to call it off."_s);
    EXPECT_EQ(shown(), QList<qint64>({stand, clinic}));
    shot(u"queue-trash"_s);
    letGo(u"Drop the job here to call it off."_s);
    // The job is back in its place until he has said yes.
    expectJobs({stand, snacks, clinic});
    shot(u"queue-call-off"_s);
    driver->tap(u"NO"_s);
    driver->wait(1);
    expectJobs({stand, snacks, clinic});
    callOff(1);
    expectJobs({stand, clinic});
    EXPECT_TRUE(driver->sees(Snacks));
}

// The phone takes a touch away when a call comes in, or for a gesture from the screen's edge.
TEST_F(BuildingQueueTest, ATouchThatIsTakenAwayIsNoDrop)
{
    openQueue();
    drag(Stand, place(0));
    drag(Snacks, place(1));
    const QList<qint64> jobs{stand, snacks, clinic};
    expectJobs(jobs);
    const auto loseOver = [&](const Driver::Spot& from, const Driver::Spot& over) {
        press(from);
        move(nowhere());
        move(over);
        Pointer::getInstance()->cancel();
        driver->wait(1.5);
        expectJobs(jobs);
    };
    loseOver(place(2), place(0));
    loseOver(Fair, place(1));
    EXPECT_TRUE(driver->sees(Fair));
    drag(place(2), place(0));
    expectJobs({clinic, stand, snacks});
}

// The trash also takes what is dropped a little beside it, but not what is dropped at the last of the five
// places, right above it.
TEST_F(BuildingQueueTest, AJobCanBeMovedToTheEndOfAFullQueue)
{
    constexpr int Seconds = 3000;
    queueRepair(SnacksPlot, 2, Seconds, std::floor(host.time()) + Seconds);
    queueRepair(StandPlot, 3, Seconds);
    queueRepair(FairPlot, 4, Seconds);
    queueRepair(TrainingPlot, 5, Seconds);
    openQueue();
    drag(place(0), place(4));
    expectJobs({snacks, stand, fair, idAt(TrainingPlot), clinic});
}

// Another level was chosen for the snack bar before, so that a job for it builds that level instead of a repair.
TEST_F(BuildingQueueTest, WithoutPremiumOneJobRunsAndTheChosenLevelIsBuilt)
{
    constexpr int SnackBarLevel3 = 360;
    Value owner = host.rows().byId(u"account"_s, host.rows().row(u"club.own"_s)[u"account_id"_s]);
    owner.set(u"v_is_premium"_s, false);
    row(SnacksPlot).set(u"build_arena_building_id"_s, SnackBarLevel3);
    openQueue();
    shot(u"queue-one-builder"_s);

    // A finger that goes up or down scrolls the list, and takes no building along.
    const QPointF start = driver->placeOf(Fair);
    driver->drag(start, start - QPointF(0, 50));
    driver->wait(1);
    EXPECT_NEAR(driver->placeOf(Fair).y(), start.y() - 50, 2);
    driver->drag(start, start + QPointF(0, 100));
    driver->wait(1);
    EXPECT_NEAR(driver->placeOf(Fair).y(), start.y(), 2);
    expectJobs({clinic});

    drag(u"Snack bar, level 3"_s, place(1));
    expectJobs({clinic, snacks});
    EXPECT_EQ(host.count(u"setElement club_building arena_upgrade"_s), 1);
    EXPECT_EQ(row(SnacksPlot)[u"build_arena_building_id"_s].toInt(), SnackBarLevel3);
    shot(u"queue-waiting"_s);
}

TEST_F(BuildingQueueTest, WhatIsRefusedOrLostLeavesTheQueueAsTheServerHasIt)
{
    struct Case {
        QString call;
        std::function<void()> drag;
    };
    openQueue();
    drag(Stand, place(1));
    const QString sReorder = u"setElement club_building arena_reorder"_s;
    const QList<Case> cases{
        {u"setElement club_building arena_repair"_s, [&] { drag(Snacks, place(2)); }},
        {sReorder, [&] { drag(place(1), place(0)); }},
        {u"setElement club_building arena_abort"_s, [&] { callOff(1); }},
    };
    for (const Case& attempt : cases) {
        for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::ServerError}) {
            SCOPED_TRACE(qPrintable(attempt.call));
            host.fail(fault, attempt.call);
            attempt.drag();
            host.fail(GameHost::Fault::None, attempt.call);
            driver->tap(u"OK"_s);
            driver->wait(1);
            expectJobs({clinic, stand});
            EXPECT_TRUE(driver->sees(Snacks));
        }
    }
    // Everything can be done again.
    drag(Snacks, place(0));
    expectJobs({snacks, clinic, stand});

    // A new job is added at the end, and then moved to where it was dropped. Only that move is refused.
    host.fail(GameHost::Fault::Refusal, sReorder);
    drag(Fair, place(0));
    driver->tap(u"OK"_s);
    driver->wait(1);
    expectJobs({snacks, clinic, stand, fair});
}

// The server has done what the player wanted. The client finds that out by itself, so he reads no message.
TEST_F(BuildingQueueTest, AfterALostAnswerTheQueueIsAsThePlayerWantedIt)
{
    const auto lose = [this](const QString& call, const std::function<void()>& act) {
        SCOPED_TRACE(qPrintable(call));
        const int nCalls = host.count(call);
        host.fail(GameHost::Fault::LostAnswer, call);
        act();
        EXPECT_TRUE(driver->waitFor([&] { return host.count(call) > nCalls; }, 5));
        host.fail(GameHost::Fault::None, call);
        driver->wait(8);
        EXPECT_FALSE(driver->sees(u"OK"_s));
    };
    openQueue();
    Settings::STARS_CONFIRMATION(false);
    lose(u"setElement club_building arena_repair"_s, [&] { driver->drag(Snacks, place(0)); });
    expectJobs({snacks, clinic});
    lose(u"setElement club_building arena_reorder"_s, [&] { driver->drag(place(1), place(0)); });
    expectJobs({clinic, snacks});
    drag(Stand, place(2));

    // The third job still waits for one of the two builders, and has no end yet. By its duration the client finds out
    // whether it was sped up.
    const qint64 nStars = DataStorage::dataAccount()->coins;
    const int nSeconds = secondsLeft(StandPlot);
    const auto button = speedUpButton();
    driver->tap(place(2));
    const QString sPush = u"setElement construction_push"_s;
    lose(sPush, [&] { driver->tap(button.get()); });
    EXPECT_EQ(host.count(sPush), 1);
    // Each payment halves the time that the job still takes.
    EXPECT_EQ(secondsLeft(StandPlot), nSeconds / 2);
    EXPECT_EQ(DataStorage::dataAccount()->coins, nStars - button->nCurrStarsValue());

    lose(u"setElement club_building arena_abort"_s, [&] { callOff(2); });
    expectJobs({clinic, snacks});
}

// The answer to the order is lost. When the client hears from the server again, the repair is through and has left the
// queue, as if it had never been ordered. But the building is in a better condition.
TEST_F(BuildingQueueTest, ARepairThatIsThroughBeforeItsAnswerIsNoFailure)
{
    const QString call = u"setElement club_building arena_repair"_s;
    openQueue();
    host.fail(GameHost::Fault::LostAnswer, call);
    // By this call the client finds out what has become of the order.
    host.fail(GameHost::Fault::HangUp, u"getData main"_s);
    driver->drag(Snacks, place(0));
    ASSERT_TRUE(driver->waitFor([&] { return host.count(call) > 0; }, 5));
    Value job = row(SnacksPlot);
    // This time has long passed, so the repair is done at once.
    job.set(u"v_finish_time"_s, 1);
    host.fail(GameHost::Fault::None);
    driver->wait(15);
    EXPECT_FALSE(driver->sees(u"OK"_s));
    expectJobs({clinic});
}

// The connection is slow, and the player has closed the window before the server knew of the job. It isn't moved to its
// place then, but it is there.
TEST_F(BuildingQueueTest, AJobIsAddedAlsoAfterTheWindowIsClosed)
{
    openQueue();
    host.delayCalls(3000);
    driver->drag(Snacks, place(0));
    driver->wait(1);
    parts<GUIBuildingList>()[0]->destroy();
    host.delayCalls(0);
    driver->wait(8);
    EXPECT_EQ(ordered(), QList<qint64>({clinic, snacks}));
}

// The player buys a premium account while the queue is open, which offered him a second builder until then.
TEST_F(BuildingQueueTest, ANewMemberHasASecondBuilderAtOnce)
{
    Value owner = host.rows().byId(u"account"_s, host.rows().row(u"club.own"_s)[u"account_id"_s]);
    owner.set(u"v_is_premium"_s, false);
    openQueue();
    drag(Snacks, place(1));
    EXPECT_TRUE(driver->sees(u"ACTIVATE"_s));
    owner.set(u"v_is_premium"_s, true);
    host.gateway().push(u"account"_s, owner);
    ASSERT_TRUE(driver->waitFor([this] { return !driver->sees(u"ACTIVATE"_s); }, 60));
    driver->wait(60);
    shot(u"queue-new-member"_s);
    // The second job has waited for its builder. Now it is under way, since it has an end.
    EXPECT_GT(row(SnacksPlot)[u"v_finish_time"_s].toNumber(), host.time());
    expectJobs({clinic, snacks});
}

TEST_F(BuildingQueueTest, AJobIsSpedUpOnceForEachPayment)
{
    openQueue();
    const auto stars = [] { return DataStorage::dataAccount()->coins; };
    const auto button = speedUpButton();
    Settings::STARS_CONFIRMATION(false);
    const qint64 nStars = stars();
    const int nSeconds = secondsLeft(ClinicPlot);

    // No job is chosen yet.
    driver->tap(button.get());
    driver->wait(1);
    EXPECT_EQ(stars(), nStars);

    for (const GameHost::Fault fault : {GameHost::Fault::Refusal, GameHost::Fault::ServerError}) {
        host.fail(fault, u"setElement construction_push"_s);
        driver->tap(place(0));
        driver->tap(button.get());
        driver->wait(1);
        host.fail(GameHost::Fault::None, u"setElement construction_push"_s);
        driver->tap(u"OK"_s);
        driver->wait(1);
        EXPECT_EQ(stars(), nStars);
        // A second tap on the chosen job takes the choice back.
        driver->tap(place(0));
    }

    host.delayCalls(1000);
    driver->tap(place(0));
    driver->tap(button.get());
    driver->tap(button.get());
    driver->wait(4);
    EXPECT_EQ(stars(), nStars - button->nCurrStarsValue());
    // One payment halves the time that the job still takes. Some seconds have passed by themselves.
    EXPECT_NEAR(secondsLeft(ClinicPlot), nSeconds / 2, 30);
    EXPECT_TRUE(button->bEnabled());
    shot(u"queue-selected"_s);
}

TEST_F(BuildingQueueTest, AJobOnItsWayToAnotherPlaceIsNotChosen)
{
    openQueue();
    drag(Stand, place(1));
    expectJobs({clinic, stand});
    host.delayCalls(3000);
    drag(place(1), place(0));
    EXPECT_EQ(shown(), QList<qint64>({stand, clinic}));
    driver->tap(place(0));
    EXPECT_FALSE(speedUpButton()->bEnabled());
    host.delayCalls(0);
    driver->wait(5);
    driver->tap(place(0));
    EXPECT_TRUE(speedUpButton()->bEnabled());
}

// A job can be sped up if it takes more than two minutes and its last minute has not begun.
TEST_F(BuildingQueueTest, WhatIsNearlyDoneIsNotSpedUp)
{
    constexpr int Limit = 120;
    const double now = std::floor(host.time());
    row(ClinicPlot).set(u"v_finish_time"_s, now + 80);
    queueRepair(SnacksPlot, 2, 3000, now + 3000);
    queueRepair(StandPlot, 3, Limit + 1);
    queueRepair(FairPlot, 4, Limit);
    openQueue();
    const auto button = speedUpButton();
    driver->tap(place(2));
    EXPECT_TRUE(button->bEnabled());
    // The second tap takes the choice back.
    driver->tap(place(2));
    EXPECT_FALSE(button->bEnabled());
    driver->tap(place(3));
    EXPECT_FALSE(button->bEnabled());

    // The clinic's last minute begins. Whichever job is chosen, the player has to choose anew before he pays.
    driver->tap(place(2));
    driver->wait(25);
    EXPECT_FALSE(button->bEnabled());
    driver->tap(place(0));
    EXPECT_FALSE(button->bEnabled());
    driver->tap(place(1));
    EXPECT_TRUE(button->bEnabled());
}

TEST_F(BuildingQueueTest, FinishedJobsLeaveTheQueueAlsoWhileAnotherOneIsUnderTheFinger)
{
    row(ClinicPlot).set(u"v_finish_time"_s, std::floor(host.time()) + 20);
    openQueue();
    drag(Stand, place(1));
    drag(Snacks, place(2));
    EXPECT_EQ(shown(), QList<qint64>({clinic, stand, snacks}));

    press(place(1));
    move(place(2));
    EXPECT_EQ(shown(), QList<qint64>({clinic, snacks}));
    // Meanwhile the clinic gets ready, but nothing moves in the queue until the finger lets go.
    driver->wait(30);
    EXPECT_EQ(shown(), QList<qint64>({clinic, snacks}));
    letGo(place(2));
    driver->wait(2);
    expectJobs({snacks, stand});
    const auto* const built = DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(clinic);
    EXPECT_EQ(built->level, 2);
}

TEST_F(BuildingQueueTest, TheTutorialsBuildingCannotBeCalledOff)
{
    // The client knows the tutorial's quest, and the building that it is about, by these ids.
    constexpr int TutorialQuest = 15, TutorialBuilding = 68;
    struct Tutorial : Quests {
        bool isQuestIDActive(int nQuestId) const override { return nQuestId == TutorialQuest; }
    };
    const QString sTrash = u"Drop the job here to call it off."_s;
    row(ClinicPlot).set(u"arena_building_id"_s, TutorialBuilding);
    openQueue();
    press(place(0));
    move(u"Tap a job to halve its time"_s);
    EXPECT_TRUE(driver->sees(sTrash));
    letGo(nowhere());

    // From here on the tutorial's quest is open.
    const Tutorial tutorial;
    press(place(0));
    move(u"Tap a job to halve its time"_s);
    EXPECT_FALSE(driver->sees(sTrash));
    letGo(u"Tap a job to halve its time"_s);
    expectJobs({clinic});
}

TEST_F(BuildingQueueTest, TwoJobsEndTogether)
{
    const double end = std::floor(host.time()) + 20;
    row(ClinicPlot).set(u"v_finish_time"_s, end);
    queueRepair(SnacksPlot, 2, 1000, end);
    queueRepair(StandPlot, 3, 1000);
    openQueue();
    EXPECT_EQ(shown(), QList<qint64>({clinic, snacks, stand}));
    driver->wait(30);
    expectJobs({stand});
    EXPECT_EQ(row(SnacksPlot)[u"condition"_s].toInt(), 100);
    // Both buildings were read anew.
    EXPECT_EQ(host.count(u"getElement club_building"_s), 2);
    drag(Fair, place(0));
    expectJobs({fair, stand});
}

TEST_F(BuildingQueueTest, ClosesWhileABuildingIsInTheAir)
{
    // First while the finger holds the building, then while it glides from there to its place.
    openQueue();
    press(Stand);
    move(place(0));
    parts<GUIBuildingList>()[0]->destroy();
    letGo(nowhere());

    openQueue();
    press(Stand);
    move(place(1));
    Pointer::getInstance()->release(driver->placeOf(place(1)));
    Pointer::getInstance()->leave();
    parts<GUIBuildingList>()[0]->destroy();
    driver->wait(2);
    EXPECT_EQ(ordered(), QList<qint64>({clinic}));
}

// He speeds a job up while another one is on its way into the queue. The gateway refuses either of them.
TEST_F(BuildingQueueTest, ARefusalFreesWhatItWasAboutAlsoWhileAnotherOrderIsOnItsWay)
{
    const QString sPush = u"setElement construction_push"_s, sRepair = u"setElement club_building arena_repair"_s;
    openQueue();
    Settings::STARS_CONFIRMATION(false);
    const auto button = speedUpButton();
    const auto dropAndPush = [&](const QString& sBuilding, const QString& sRefused) {
        SCOPED_TRACE(qPrintable(sRefused));
        host.delayCalls(3000);
        host.fail(GameHost::Fault::Refusal, sRefused);
        drag(sBuilding, place(1));
        driver->tap(place(0));
        driver->tap(button.get());
        driver->wait(8);
        host.delayCalls(0);
        host.fail(GameHost::Fault::None);
        driver->tap(u"OK"_s);
        driver->wait(2);
        EXPECT_TRUE(button->bEnabled());
        driver->tap(place(0));
    };
    dropAndPush(Snacks, sRepair);
    expectJobs({clinic});
    drag(Snacks, place(1));
    expectJobs({clinic, snacks});
    dropAndPush(Stand, sPush);
    expectJobs({clinic, stand, snacks});
    drag(Fair, place(0));
    expectJobs({fair, clinic, stand, snacks});
}
