#include "game/rules/Torvel1on1State.h"

#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"
#include "game/stores/DataStorage.h"

#include <gtest/gtest.h>

namespace {

using State = Torvel1on1State;

struct Case {
    const char* name;
    // What the gateway's row says of the single matches, or of the cup: the challenge or match that there is, and the
    // id of the search for an opponent, or 0.
    Value running;
    qint64 queued;
    State::State state;
    bool isBusy;
    bool isChallenged;
    bool mayCancel;
};

// The own club has the id 7.
Value challenge(const QString& status, qint64 club1, const QString& db1, qint64 club2)
{
    return Value::record({{u"status"_s, status},
                          {u"club_1_id"_s, club1},
                          {u"club_1_db"_s, db1},
                          {u"club_2_id"_s, club2},
                          {u"club_2_db"_s, u"int"}});
}

const Case Cases[] = {
    {"Nothing", {}, 0, State::Free, false, false, false},
    {"Searching", {}, 5, State::Searching, true, false, true},
    {"OwnChallenge", challenge(u"pending"_s, 7, u"int"_s, 8), 0, State::Challenge, true, false, true},
    {"ChallengeOfAnother", challenge(u"pending"_s, 8, u"int"_s, 7), 0, State::Challenge, true, true, false},
    // Ids count only within their database.
    {"ChallengeOfANamesake", challenge(u"pending"_s, 7, u"de"_s, 7), 0, State::Challenge, true, true, false},
    {"Arranged", challenge(u"accepted"_s, 7, u"int"_s, 8), 0, State::Match, true, false, false},
};

class Torvel1on1StateTest : public testing::TestWithParam<Case> {
protected:
    Torvel1on1StateTest()
    {
        DataStorage::getInstance()->setClub(
            newRecord<Data_club>(Value::record({{u"club_id"_s, 7}, {u"club_db"_s, u"int"}})));
    }
    ~Torvel1on1StateTest() override { endSingles(); }

    // Returns the state for a row in which only the columns with this ending have something to tell. Those of the cup
    // end with "_cup", and those of the single matches have no ending.
    static State state(const QString& ending)
    {
        return State(newRecord<Data_v_torvel1on1>(
            Value::record({{u"running_torvel_1on1"_s + ending, GetParam().running},
                           {u"running_torvel_1on1_matchmaking"_s + ending,
                            Value::record({{u"torvel_1on1_matchmaking_id"_s, GetParam().queued}})}})));
    }
};

} // namespace

TEST_P(Torvel1on1StateTest, IsTheSameForSingleMatchesAndTheCup)
{
    for (const auto& [contest, ending] : {std::pair(State::Adhoc, u""_s), std::pair(State::Cup, u"_cup"_s)}) {
        const State now = state(ending);
        EXPECT_EQ(now.state(contest), GetParam().state);
        EXPECT_EQ(now.isBusy(contest), GetParam().isBusy);
        EXPECT_EQ(now.isChallenged(contest), GetParam().isChallenged);
        EXPECT_EQ(now.mayCancel(contest), GetParam().mayCancel);
        EXPECT_FALSE(now.isBusy(contest == State::Adhoc ? State::Cup : State::Adhoc));
    }
}

INSTANTIATE_TEST_SUITE_P(All, Torvel1on1StateTest, testing::ValuesIn(Cases),
                         [](const auto& info) { return std::string(info.param.name); });
