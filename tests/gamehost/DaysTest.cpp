#include "gamehost/Caller.h"
#include "gamehost/world/Matches.h"

#include <gtest/gtest.h>

namespace {

// Robin's club, day after day.
class DaysTest : public testing::Test {
protected:
    DaysTest()
    {
        // Lets time pass during a call, by a tenth of a millisecond for each look at the answer: so slowly that no call
        // is given up on a busy machine.
        caller->whileWaiting = [this] { clock.advance(0.1); };
        caller->logIn(u"Robin"_s, u"kickoff"_s);
    }

    void pass(double days)
    {
        clock.advance(days * 86'400'000);
        caller->call(u"processData"_s, {u"tick", u""});
    }
    bool set(const QString& table, const Value& id, const QString& action, const Value& more = Value::record())
    {
        caller->call(u"setElement"_s, {table, id, action, more});
        return caller->isOk();
    }
    Value own() { return host.rows().row(u"club.own"_s); }
    QList<Value> squad()
    {
        return host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own()[u"club_id"_s]}}));
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
};

} // namespace

TEST_F(DaysTest, PlayersLearnWhatTheReportSays)
{
    QHash<int, Value> before;
    for (const Value& player : squad())
        before.insert(player[u"player_id"_s].toInt(), player.copyOfMembers());
    const Value club = own().copyOfMembers();
    pass(1);
    caller->call(u"getData"_s, {u"trainingReport", Value::record({{u"clubId"_s, club[u"club_id"_s]}})});
    const Value report = caller->rows(u"training_report"_s).first();
    const QList<Value> gains = report[u"v_players_skill_gained"_s].items();
    ASSERT_FALSE(gains.isEmpty());
    for (const Value& gain : gains) {
        const Value player = host.rows().byId(u"player"_s, gain[u"id"_s]), old = before[gain[u"id"_s].toInt()];
        for (const Value& skill : gain[u"aSkills"_s].items())
            EXPECT_GT(player[u"prop_"_s + skill.toText()].toInt(), old[u"prop_"_s + skill.toText()].toInt());
        EXPECT_EQ(gain[u"strength_end"_s].toNumber(), player[u"strength"_s].toNumber());
    }
    const QString tactic = report[u"tactic_trained"_s].toText().section(u'_', 1);
    EXPECT_GT(own()[u"prop_"_s + tactic].toInt(), club[u"prop_"_s + tactic].toInt());
}

TEST_F(DaysTest, TheReportNamesEverybodyWhoseTalentHasGrown)
{
    constexpr int TalentProgramme = 17;
    // Two of each day's six sessions train the talent.
    for (const Value& plan : host.rows().table(u"v_trainingplan"_s)) {
        for (const QString& session : {u"session5"_s, u"session6"_s}) {
            Value slot = plan[session][u"slot1"_s];
            slot.set(u"programId"_s, TalentProgramme);
        }
    }
    // Who is bought today has learned something elsewhere.
    const QList<Value> trained = squad();
    for (Value player : trained) {
        player.set(u"talent_activated"_s, 1);
        player.set(u"talent_progress"_s, 0);
    }
    pass(1);
    caller->call(u"getData"_s, {u"trainingReport", Value::record({{u"clubId"_s, own()[u"club_id"_s]}})});
    QSet<int> told;
    for (const Value& gain : caller->rows(u"training_report"_s).first()[u"v_players_talent_gained"_s].items())
        told.insert(gain[u"id"_s].toInt());
    EXPECT_FALSE(told.isEmpty());
    for (const Value& player : trained)
        EXPECT_EQ(told.contains(player[u"player_id"_s].toInt()), player[u"talent_progress"_s].toNumber() > 0);
}

TEST_F(DaysTest, AnEmployeeIsTrainedForOneOfTheOfferedDurations)
{
    const Value learner = host.rows().matching(u"employee"_s, Value::record({{u"status"_s, u"aspirant"}})).value(0);
    const auto train = [&](int days) {
        return set(u"employee"_s, learner[u"employee_id"_s], u"start_training"_s,
                   Value::record({{u"sRole"_s, u"coach"}, {u"nDuration"_s, days}}));
    };
    EXPECT_FALSE(train(0));
    EXPECT_TRUE(train(7));
}

TEST_F(DaysTest, WhoIsBarredSitsOutOneMatch)
{
    Value player = host.rows().row(u"player.captain"_s);
    const Value next = host.rows().row(u"match.next"_s);
    ASSERT_EQ(next[u"match_type"_s].toText(), u"league");
    // With so many yellow cards the captain is barred.
    player.set(u"yellow_cards_actual"_s, 3);
    const int played = player[u"matches_played_season"_s].toInt();
    while (!next[u"played"_s].toBool())
        pass(0.25);
    EXPECT_EQ(player[u"yellow_cards_actual"_s].toInt(), 0);
    EXPECT_EQ(player[u"matches_played_season"_s].toInt(), played);
    pass(3);
    EXPECT_GT(player[u"matches_played_season"_s].toInt(), played);
}

// Also a phone that only shows the squad hears who has scored.
TEST_F(DaysTest, AMatchIsInThePlayersFilesOnEachPhone)
{
    const Ref<Caller> tablet = make<Caller>(host);
    tablet->whileWaiting = caller->whileWaiting;
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    const Value next = host.rows().row(u"match.next"_s);
    while (!next[u"played"_s].toBool())
        pass(1 / 24.0);
    tablet->call(u"processData"_s, {u"tick", u""});
    for (const Ref<Caller>& phone : {caller, tablet}) {
        const QList<Value> told = phone->news(u"player"_s);
        EXPECT_EQ(told.size(), squad().size());
        for (const Value& player : told)
            EXPECT_EQ(player[u"goals_season"_s].toInt(),
                      host.rows().byId(u"player"_s, player[u"player_id"_s])[u"goals_season"_s].toInt());
    }
}

TEST_F(DaysTest, ShirtsCarryTheNameOfWhoPaysForIt)
{
    Value contract = host.rows().row(u"sponsor_club.own"_s);
    EXPECT_FALSE(own()[u"v_sponsor_logo_pic_url"_s].toText().isEmpty());
    contract.set(u"contract_end"_s, host.time() + 3600);
    pass(0.25);
    EXPECT_EQ(own()[u"v_sponsor_logo_pic_url"_s].toText(), u"");
    const Value offer = host.rows().table(u"sponsor_club"_s).first();
    EXPECT_TRUE(set(u"sponsor_club"_s, offer[u"sponsor_club_id"_s], u"accept"_s));
    EXPECT_EQ(own()[u"v_sponsor_logo_pic_url"_s].toText(), offer[u"v_pic_logo"_s].toText());
}

// A new club has joined no league yet, and its place in the cups was another one's.
TEST_F(DaysTest, ANewClubPlaysNothingThatItHasNotEntered)
{
    const Ref<Caller> kim = make<Caller>(host);
    kim->whileWaiting = caller->whileWaiting;
    kim->beginClub();
    // From here on, own() and squad() are Kim's, since the host's rows are those of the club that was entered last.
    EXPECT_EQ(own()[u"v_sponsor_logo_pic_url"_s].toText(), u"");
    const auto sumOf = [this](const QString& column) {
        int sum = 0;
        for (const Value& player : squad())
            sum += player[column].toInt();
        return sum;
    };
    const int before = sumOf(u"matches_played"_s);
    for (int day = 0; day < 4; ++day) {
        clock.advance(86'400'000);
        kim->call(u"processData"_s, {u"tick", u""});
        ASSERT_TRUE(kim->isOk());
    }
    int friendlies = 0;
    for (const Value& match : host.world().matches().of(own()[u"club_id"_s])) {
        const QString type = match[u"match_type"_s].toText();
        EXPECT_TRUE(type == u"friendly" || type == u"tutorial-1on1-adhoc") << qPrintable(type);
        friendlies += match[u"played"_s].toBool();
    }
    EXPECT_EQ(own()[u"v_im_status"_s].toText(), u"no_participation");
    // In each match eleven footballers begin, and one comes on.
    EXPECT_EQ(sumOf(u"matches_played"_s), before + 12 * friendlies);
    kim->call(u"getData"_s, {u"masters", Value::record({{u"action"_s, u"getInitial"}})});
    EXPECT_TRUE(kim->isOk());
    const int season = host.rows().row(u"v_config_game"_s)[u"season_current"_s].toInt();
    // By then the next season has begun.
    clock.advance(25 * 86'400'000.0);
    kim->call(u"processData"_s, {u"tick", u""});
    EXPECT_EQ(host.rows().row(u"v_config_game"_s)[u"season_current"_s].toInt(), season + 1);
    for (const Value& event : host.rows().table(u"club_user_event"_s))
        EXPECT_NE(event[u"data_user_event"_s][u"category"_s].toText(), u"league");
}

TEST_F(DaysTest, ContractsAreExtendedAgainAndAgainButNotThoseOfBorrowedPlayers)
{
    Value player = host.rows().row(u"player.captain"_s);
    const auto extend = [&] {
        return set(u"player"_s, player[u"player_id"_s], wire::PLAYER_EXTEND_CONTRACT,
                   Value::record({{u"duration"_s, 4}, {u"wage"_s, player[u"v_contracts"_s].at(0)[u"wage"_s]}}));
    };
    EXPECT_FALSE(extend()) << "the captain has ten weeks left";
    player.set(u"v_contract_end"_s, host.time() + 8 * 86'400);
    pass(1);
    EXPECT_TRUE(extend());
    // A footballer who has just signed makes no offers for a week.
    EXPECT_FALSE(extend());
    pass(8);
    EXPECT_TRUE(extend());
    pass(8);
    // The host may have written the footballer's row anew.
    player = host.rows().row(u"player.captain"_s);
    player.set(u"player_type"_s, u"loan");
    EXPECT_FALSE(extend());
    EXPECT_FALSE(set(u"player"_s, player[u"player_id"_s], wire::PLAYER_SELL,
                     Value::record({{u"price"_s, player[u"v_current_sv"_s]}})));
}

TEST_F(DaysTest, WhoExtendsNoContractIsWarnedAndCanStillPlay)
{
    // With fewer footballers the club could not play, so the host signs the last ones again.
    constexpr int Fewest = 16;
    // The footballers whose contracts the player can extend: those who are not borrowed.
    qsizetype own = 0;
    for (Value player : squad()) {
        player.set(u"v_contract_end"_s, host.time() + 8 * 86'400);
        own += !player[u"player_type"_s].toText().endsWith(u"loan");
    }
    pass(2);
    EXPECT_EQ(std::ranges::count_if(host.rows().table(u"club_user_event"_s),
                                    [](const Value& event) {
                                        return event[u"data_user_event"_s][u"name"_s].toText() == u"contract_ending";
                                    }),
              own);
    pass(7);
    const QList<Value> left = squad();
    EXPECT_EQ(left.size(), Fewest);
    EXPECT_TRUE(
        std::ranges::any_of(left, [](const Value& player) { return player[u"position"_s].toText() == u"kep"; }));
}

TEST_F(DaysTest, ScoutsFindSomebodyForEachPosition)
{
    const auto suggested = [this] {
        return host.rows().matching(u"youthplayer"_s, Value::record({{u"recruited"_s, 0}, {u"released"_s, 0}}));
    };
    for (Value player : suggested())
        player.set(u"released"_s, 1);
    pass(1);
    QSet<QString> positions, faces;
    for (const Value& player : suggested()) {
        positions.insert(player[u"type"_s].toText());
        faces.insert(player[u"type"_s].toText() + player[u"v_pic_url"_s].toText());
    }
    EXPECT_EQ(positions.size(), 5);
    EXPECT_EQ(faces.size(), suggested().size()) << "two candidates for a position have one face";
}

TEST_F(DaysTest, WhoLeavesTheYouthFreesHisSlotAndAnotherOneTakesHisPlaceInTheLineUp)
{
    const auto youth = [this](const Value& columns) { return host.rows().matching(u"youthplayer"_s, columns); };
    const Value observed = youth(Value::record({{u"observe"_s, 1}})).value(0);
    ASSERT_TRUE(observed.isRecord());
    // The footballer is under observation already, so that to ask for it again costs nothing.
    const double money = own()[u"money"_s].toNumber();
    caller->call(u"processData"_s, {u"youthObserve", u"youthplayer_start_observe",
                                    Value::record({{u"youthplayer_id"_s, observed[u"youthplayer_id"_s]}})});
    EXPECT_EQ(own()[u"money"_s].toNumber(), money);

    Value lineUp = host.rows().row(u"v_config_youth"_s)[u"youth_formation_preset"_s];
    lineUp.set(u"player3_id"_s, observed[u"youthplayer_id"_s]);
    Value found = youth(Value::record({{u"recruited"_s, 0}, {u"released"_s, 0}})).first();
    found.set(u"scouted"_s, 1);
    ASSERT_TRUE(set(u"youthplayer"_s, found[u"youthplayer_id"_s], u"recruit"_s,
                    Value::record({{u"release_youthplayer_id"_s, observed[u"youthplayer_id"_s]}})));
    EXPECT_TRUE(youth(Value::record({{u"observe"_s, 1}})).isEmpty());
    const Value successor = youth(Value::record({{u"youthplayer_id"_s, lineUp[u"player3_id"_s]}})).value(0);
    EXPECT_EQ(successor[u"type"_s].toText(), observed[u"type"_s].toText());
    EXPECT_EQ(successor[u"released"_s].toInt(), 0);
}

// The ticker still lists it.
TEST_F(DaysTest, ABookedMatchOfOthersIsKept)
{
    constexpr int Season = 28;
    const Value booked = host.rows().matching(u"booked_match"_s, Value::record({{u"v_auto_booked"_s, false}})).first();
    pass(Season);
    pass(Season);
    caller->call(u"getElement"_s, {u"v_liveticker_match", booked[u"match_id"_s]});
    EXPECT_TRUE(caller->row(u"v_liveticker_match"_s).isRecord());
}
