#include "game/calls/DataMatchesController.h"
#include "game/gateway/ConstantTables.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLottery.h"
#include "game/records/DataMatch.h"
#include "game/stores/DataStorage.h"
#include "gateway/Game.h"
#include "runtime/base/Error.h"

namespace {

// Stores that ask the gateway themselves, and what the local game host tells them. Their calls wait until flush() sends
// them, and "screen" stands for whoever gets the answers.
class Loaders : public GatewayTest {
protected:
    void SetUp() override
    {
        logIn();
        DataStorage::getInstance()->setClub(as<Data_club>(game.news[u"club"_s]));
    }

    // Lets the club have a season of so many matches, with the ids 100, 101 …
    void season(int past, int upcoming)
    {
        host.gateway().on(u"getData matches seasonScopeUser"_s, [=](const Call&, Answer& answer) {
            for (int id = 100; id < 100 + past + upcoming; ++id)
                answer.add(u"match"_s, Value::record({{u"match_id"_s, id}}));
            // Each question is to get a new answer.
            answer.meta.set(u"caching"_s, 0);
            answer.meta.set(u"numPastMatches"_s, past);
            answer.meta.set(u"numUpMatches"_s, upcoming);
        });
    }

    // Writes down the matches of each answer, by their places in the season.
    DataMatchesController::MatchesCallback writeDown(QList<QString>& log)
    {
        return {screen.get(), [&log](const DataMatchesController::Matches& matches) {
                    QStringList ids;
                    for (const Ref<Data_match>& match : matches)
                        ids.append(QString::number(match->match_id - 100));
                    log.append(ids.join(u' '));
                }};
    }
};

} // namespace

TEST_F(Loaders, TheConstantTablesAreCompleteOnce)
{
    struct Waiting : Object {
        void onComplete() { ++times; }
        int times = 0;
    };
    const auto waiting = make<Waiting>();
    const auto load = [&] { ConstantTables::getInstance()->load({waiting.get(), &Waiting::onComplete}); };
    EXPECT_FALSE(ConstantDataStorage::dataVectCards());

    // Each load() reads all tables anew, and tells its caller once that they are there.
    for (int times = 1; times <= 2; ++times) {
        load();
        flush();
        waitUntil([&] { return waiting->times >= times; });
        EXPECT_EQ(waiting->times, times);
    }
    // As the host's tables say: a session takes two hours, and one of the lottery's prizes is always won.
    EXPECT_EQ(ConstantDataStorage::dataVectTrainingConfig()->sessionDuration, 7200);
    double percent = 0;
    for (const auto& price : ConstantDataStorage::dataVectVideoLotteryPrice()->getElements<Data_video_lottery_price>())
        percent += price->v_chance_percent;
    EXPECT_NEAR(percent, 100, 1e-9);

    // The tables go with the login, even while they are being read.
    load();
    endLoginSingles();
    EXPECT_FALSE(ConstantDataStorage::dataVectCards());
}

TEST_F(Loaders, CallersShareTheSeasonAndGetTheirPartOfIt)
{
    const auto matches = DataMatchesController::getInstance();
    QList<QString> log;
    const auto callback = writeDown(log);
    const auto ask = [&](int past, int upcoming, qint64 reference = DataMatchesController::NO_REFERENCE) {
        matches->getMatches(callback, past, upcoming, reference);
    };
    const auto answers = [&] {
        flush();
        waitUntil([&] { return !log.isEmpty(); });
        return std::exchange(log, {});
    };

    // Where one part of the season is too short, the other one fills up.
    season(1, 10);
    const int before = host.count(u"getData matches"_s);
    ask(2, 3);
    ask(0, 1);
    EXPECT_EQ(answers(), (QList<QString>{u"0 1 2 3 4"_s, u"1"_s}));
    EXPECT_EQ(host.count(u"getData matches"_s), before + 1);

    season(20, 2);
    ask(2, 3);
    EXPECT_EQ(answers(), QList<QString>{u"17 18 19 20 21"_s});

    // Match 110 counts as the first upcoming one, and 999 is not known.
    season(10, 3);
    ask(0, 5, 110);
    ask(0, 5, 999);
    EXPECT_EQ(answers(), (QList<QString>{u"8 9 10 11 12"_s, u""_s}));

    // Only one match comes before match 101. No upcoming ones make up for the other three: that happens only if the
    // season has too few past matches, wherever the reference lies.
    season(6, 6);
    ask(4, 2, 101);
    EXPECT_EQ(answers(), QList<QString>{u"0 1 2"_s});

    EXPECT_THROW(ask(DataMatchesController::MAX_PAST_MATCHES + 1, 0), Error);
    // The first of these two callers leaves before the answer comes.
    ask(1, 1);
    matches->removeCallback(callback);
    ask(1, 0);
    EXPECT_EQ(answers(), QList<QString>{u"5"_s});
}

TEST_F(Loaders, ARefusedSeasonIsNoEmptyOne)
{
    QList<QString> log;
    host.fail(GameHost::Fault::Refusal, u"getData matches"_s);
    DataMatchesController::getInstance()->getMatches(writeDown(log), 1, 1, DataMatchesController::NO_REFERENCE,
                                                     toldBy(screen.get(), [&] { log.append(u"refused"_s); }));
    flush();
    waitUntil([&] { return !log.isEmpty(); });
    EXPECT_EQ(log, QList<QString>{u"refused"_s});
}
