#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/stores/DataStorage.h"
#include "views/club/screens/arena/buildingQueue/ConstructionQueue.h"

#include <gtest/gtest.h>

namespace {

constexpr int Out = ConstructionQueue::OUTSIDE;

Ref<Data_club_building> building(qint64 id, qint64 place)
{
    const Ref<Data_club_building> building = make<Data_club_building>();
    building->club_building_id = id;
    building->build_queue_pos = place;
    return building;
}

// Returns a queue with the jobs 1, 2, 3 … It is made of all buildings in any order, also of one without a job.
ConstructionQueue queueOf(int jobs)
{
    QList<Ref<Data_club_building>> buildings{building(9, 0)};
    for (int job = jobs; job > 0; --job)
        buildings.append(building(job, job));
    return ConstructionQueue(buildings);
}

// Names the jobs 1, 2, 3 … by the letters A, B, C … "I" is the building 9, which has no job until the player drops it
// in the queue, and "_" a free place.
QString read(const ConstructionQueue& queue)
{
    QString text;
    for (int place = 0; place < ConstructionQueue::PLACES; ++place) {
        const Ref<Data_club_building> job = queue.at(place);
        text += job ? QChar(u'A' + int(job->club_building_id) - 1) : QChar(u'_');
    }
    return text;
}

} // namespace

TEST(ConstructionQueueTest, MakesRoomWhereTheFingerIs)
{
    struct Case {
        int jobs;
        // The places between which the finger drags: 0 to 4, or Out.
        int from, to;
        // The queue while the finger is there, and when it has let go.
        const char *preview, *dropped;
    };
    for (const Case& c : {
             Case{4, 3, 1, "A_BC_", "ADBC_"},
             Case{4, 1, 3, "ACD__", "ACDB_"},
             Case{4, 0, 0, "_BCD_", "ABCD_"},
             Case{5, 4, 0, "_ABCD", "EABCD"},
             // Thrown away.
             Case{4, 1, Out, "ACD__", "ACD__"},
             // The building 9 is dragged into the queue, also over a place far behind the last job.
             Case{0, Out, 0, "_____", "I____"},
             Case{3, Out, 1, "A_BC_", "AIBC_"},
             Case{3, Out, 3, "ABC__", "ABCI_"},
             Case{3, Out, 4, "ABC__", "ABCI_"},
             Case{4, Out, Out, "ABCD_", "ABCD_"},
         }) {
        SCOPED_TRACE(testing::Message() << c.jobs << " jobs, " << c.from << " to " << c.to);
        const ConstructionQueue queue = queueOf(c.jobs);
        EXPECT_EQ(read(queue.duringDrag(c.from, c.to)), QLatin1String(c.preview));
        const Ref<Data_club_building> dragged = c.from == Out ? building(9, 0) : queue.at(c.from);
        EXPECT_EQ(read(queue.afterDrop(dragged, c.to)), QLatin1String(c.dropped));
        EXPECT_EQ(read(queue), read(queueOf(c.jobs)));
    }
}

TEST(ConstructionQueueTest, KeepsAWishedOrderForTheJobsThatThereAre)
{
    const ConstructionQueue queue = queueOf(4);
    EXPECT_EQ(queue.order(), QList<qint64>({1, 2, 3, 4}));
    EXPECT_EQ(queue.orderLike({3, 1, 2, 4}), QList<qint64>({3, 1, 2, 4}));
    // Job 7 is done, and job 3 has been added since.
    EXPECT_EQ(queue.orderLike({7, 4, 2, 1}), QList<qint64>({4, 2, 1, 3}));
}

// For players who are no members the second job of the queue waits until the first one is done.
TEST(ConstructionQueueTest, MembersHaveTwoJobsRunning)
{
    const Ref<Data_account> account = make<Data_account>();
    DataStorage::getInstance()->setAccount(account);
    const Ref<Data_club_building> second = building(1, 2);
    second->v_queued = 1;
    // Half of the two hours are left. There is no time at which the job ends, since it does not run.
    second->build_orig_duration = 7200;
    second->build_duration = 3600;
    second->v_finish_time = 0;
    EXPECT_FALSE(BuildingJob(*second).isRunning());
    EXPECT_EQ(BuildingJob(*second).nSecondsLeft(), 3600);
    EXPECT_EQ(BuildingJob(*second).nPercentDone(), 50);

    account->v_is_premium = true;
    // He has just become a member, and the server has not let the job begin yet.
    EXPECT_TRUE(BuildingJob(*second).isWaiting());
    EXPECT_EQ(BuildingJob(*second).nSecondsLeft(), 3600);
    RemoteServiceTime::getInstance()->timeStampServer(1000);
    second->v_finish_time = 1000;
    EXPECT_TRUE(BuildingJob(*second).isRunning());
    EXPECT_EQ(BuildingJob(*second).nSecondsLeft(), 0);
    EXPECT_EQ(BuildingJob(*second).nPercentDone(), 100);
    // A job whose duration is not known looks as if it had just begun.
    second->build_orig_duration = 0;
    EXPECT_EQ(BuildingJob(*second).nPercentDone(), 0);
}

TEST(ConstructionQueueTest, JobsLookLikeWhatTheyAre)
{
    struct Case {
        int repair, head, level;
        const char* icon;
    };
    // "head" is the highest level that the plot has had. Up to there a building is rebuilt.
    for (const Case& c : {Case{1, 3, 2, "repair"}, Case{0, 3, 3, "rebuild"}, Case{0, 3, 2, "rebuild"},
                          Case{0, 3, 4, "construction"}, Case{0, BuildingJob::ANY_LEVEL, 4, "construction"}}) {
        const Ref<Data_club_building> job = building(1, 1);
        job->build_repair = c.repair;
        job->v_head_level = c.head;
        job->build_level = c.level;
        EXPECT_EQ(BuildingJob(*job).sIcon(), u"icons/building_%1.swf"_s.arg(QLatin1String(c.icon)));
    }
}
