#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// Returns the table of the league in which the club plays that was entered last.
QList<Value> ownLeague(GameHost& host)
{
    const Value own = host.rows().row(u"league.own"_s);
    return host.rows().matching(u"league"_s, Value::record({{u"ccode"_s, own[u"ccode"_s]},
                                                            {u"layer"_s, own[u"layer"_s]},
                                                            {u"division"_s, own[u"division"_s]}}));
}

// The world of a new manager, Kim, beside Robin's. The host's rows are those of the club that was entered last, which
// is Kim's once the constructor is done.
struct BeginningsTest : testing::Test {
    BeginningsTest()
    {
        robin->logIn(u"Robin"_s, u"kickoff"_s);
        robinsClub = host.rows().row(u"club.own"_s).copyOfMembers();
        robinsPlayers = names();
        kim->beginClub();
    }

    Value club() { return host.rows().row(u"club.own"_s); }
    QStringList names()
    {
        QStringList all;
        for (const Value& player : host.rows().matching(u"player"_s, ofClub()))
            all.append(player[u"firstname"_s].toText() + u' ' + player[u"surname"_s].toText());
        return all;
    }
    Value ofClub() { return Value::record({{u"club_id"_s, club()[u"club_id"_s]}}); }

    ManualClock clock;
    GameHost host;
    Ref<Caller> robin = make<Caller>(host);
    Ref<Caller> kim = make<Caller>(host);
    Value robinsClub;
    QStringList robinsPlayers;
};

} // namespace

TEST_F(BeginningsTest, ANewClubIsNobodyElses)
{
    EXPECT_NE(club()[u"name"_s].toText(), robinsClub[u"name"_s].toText());
    EXPECT_NE(club()[u"arena_name"_s].toText(), robinsClub[u"arena_name"_s].toText());
    EXPECT_EQ(names().size(), robinsPlayers.size());
    for (const QString& name : names())
        EXPECT_FALSE(robinsPlayers.contains(name)) << qPrintable(name);
    // A new club has two thirds of Robin's strength.
    const double share = club()[u"strength11"_s].toNumber() / robinsClub[u"strength11"_s].toNumber();
    EXPECT_NEAR(share, 0.67, 0.05);
}

// He sells the one in goal, and then the next one there. All are bruised, but can play.
TEST_F(BeginningsTest, TheLastKeeperNeverStaysOnTheBench)
{
    const auto inGoal = [&] {
        const Value preset = host.rows().matching(u"formation_preset"_s, ofClub()).first();
        return host.rows().byId(u"player"_s, preset[u"player1_id"_s]);
    };
    for (Value player : host.rows().matching(u"player"_s, ofClub()))
        player.set(u"injury"_s, 1);
    for (int sold = 0; sold < 2; ++sold) {
        const Value price = Value::record({{u"price"_s, inGoal()[u"v_current_sv"_s]}});
        kim->call(u"setElement"_s, {u"player", inGoal()[u"player_id"_s], u"sell"_s, price});
        ASSERT_TRUE(kim->isOk());
        EXPECT_EQ(inGoal()[u"position"_s].toText(), u"kep");
    }
}

// Whoever looks at the profile of a club that was founded today reads of no past.
TEST_F(BeginningsTest, ItsProfileTellsOfNoPast)
{
    kim->call(u"getElements"_s, {u"stats_club", u"int", ofClub()});
    const Value figures = kim->row(u"stats_club"_s);
    EXPECT_EQ(figures[u"cs_player_num"_s].toInt(), names().size());
    for (const QString& figure : {u"cs_player_bought_counter_total"_s, u"cs_player_sold_maxprice"_s,
                                  u"cs_series_best_stamp"_s, u"cs_event_highestwin_stamp"_s})
        EXPECT_EQ(figures[figure].toInt(), 0) << qPrintable(figure);
}

TEST_F(BeginningsTest, ItsFootballersHaveComeToday)
{
    for (const Value& player : host.rows().matching(u"player"_s, ofClub())) {
        kim->call(u"getData"_s, {u"career", Value::record({{u"playerId"_s, player[u"player_id"_s]}})});
        const QList<Value> stays = kim->rows(u"result"_s);
        EXPECT_NEAR(stays.value(0)[u"value"_s][u"stamp_from"_s].toNumber(), host.time(), 60);
        for (const Value& stay : stays.mid(1))
            EXPECT_NE(stay[u"value"_s][u"club_name"_s].toText(), club()[u"name"_s].toText());
    }
}

// The plan begins with the last two days, as long as the club was there.
TEST_F(BeginningsTest, ItHasNotTrainedBeforeItsFirstDay)
{
    constexpr double Day = 86'400'000;
    for (int day = 0; day < 4; ++day) {
        kim->call(u"getData"_s, {u"trainingplanWeek", Value::record()});
        EXPECT_EQ(kim->rows(u"v_trainingplan_history"_s).size(), std::min(day, 2));
        clock.advance(Day);
    }
}

TEST_F(BeginningsTest, ThereIsSomethingToBuildUp)
{
    EXPECT_EQ(club()[u"arena_seating"_s].toInt(), 0);
    EXPECT_TRUE(host.rows().matching(u"employee"_s, Value::record({{u"status"_s, u"hired"}})).isEmpty());
    EXPECT_EQ(host.rows().matching(u"employee"_s, Value::record({{u"status"_s, u"applied"}})).size(), 3);
    // The season is young, and the league has clubs that are stronger and others that are weaker.
    const QList<Value> table = ownLeague(host);
    ASSERT_EQ(table.size(), 12);
    int stronger = 0;
    for (const Value& entry : table) {
        EXPECT_LE(entry[u"played_games"_s].toInt(), 1);
        const Value other = host.rows().byId(u"club"_s, entry[u"club_id"_s]);
        stronger += other[u"strength11"_s].toNumber() > club()[u"strength11"_s].toNumber();
    }
    EXPECT_GT(stronger, 1);
    EXPECT_LT(stronger, 11);
}

// The client takes a tactic out of the line-up that the team has not trained well enough.
TEST_F(BeginningsTest, EachPresetHasATacticThatTheTeamCanPlay)
{
    constexpr int LeastTraining = 70;
    for (const auto& [manager, played] : {std::pair(robin, robinsClub), std::pair(kim, club().copyOfMembers())}) {
        const Value ofManager = Value::record({{u"club_id"_s, played[u"club_id"_s]}});
        manager->call(u"getElements"_s, {u"formation_preset", u"int", ofManager, 0, 0, u"slot", u"asc"});
        EXPECT_EQ(manager->rows(u"formation_preset"_s).size(), 6);
        for (const Value& preset : manager->rows(u"formation_preset"_s)) {
            const QString tactic = preset[u"tactic"_s].toText();
            EXPECT_TRUE(tactic == u"none" || played[tactic].toInt() >= LeastTraining)
                << qPrintable(played[u"name"_s].toText() + u": "_s + preset[u"label"_s].toText());
        }
    }
}

TEST_F(BeginningsTest, ItsFirstMatchIsFiveMinutesAway)
{
    const Value match = host.world().matches().next(club()[u"club_id"_s]);
    EXPECT_NEAR(match[u"gmt_time"_s].toNumber() - host.time(), 300, 5);
    // The rival can be beaten, and the match is over within half an hour.
    const QString rival = sideOf(match, club()[u"club_id"_s]) == 1 ? u"2"_s : u"1"_s;
    EXPECT_LT(match[u"v_strength11_club"_s + rival].toNumber(), club()[u"strength11"_s].toNumber());
    EXPECT_LT(match[u"v_endtime"_s].toNumber() - match[u"gmt_time"_s].toNumber(), 30 * 60);
}

// The league would kick off a quarter of an hour after the club is founded, so its first match day is put off, and
// no club has played yet.
TEST(EveningBeginningTest, NobodyHasPlayedForIt)
{
    ManualClock clock;
    constexpr int Day = 86'400, Founded = 19 * 3600 + 15 * 60;
    const double sinceMidnight = std::fmod(clock.wallTime() / 1000, Day);
    clock.advance((Day - sinceMidnight + Founded) * 1000);
    GameHost host;
    const auto kim = make<Caller>(host);
    kim->beginClub();
    for (const Value& entry : ownLeague(host))
        EXPECT_EQ(entry[u"played_games"_s].toInt(), 0);
}

TEST(SecondDayTest, WhoHasNotNamedHisClubIsRemindedOnce)
{
    ManualClock clock;
    constexpr int Day = 86'400'000;
    GameHost host;
    const auto kim = make<Caller>(host);
    kim->beginClub();
    const auto reminders = [&] {
        return std::ranges::count_if(host.rows().table(u"club_user_event"_s), [](const Value& event) {
            return event[u"data_user_event"_s][u"name"_s].toText() == u"club_name_free";
        });
    };
    EXPECT_EQ(reminders(), 0);
    for (int night = 0; night < 2; ++night) {
        clock.advance(Day);
        host.world().moveOn();
        EXPECT_EQ(reminders(), 1);
    }
    // The next name costs nearly all of his money, so nothing may call it free any more.
    kim->call(u"setElement"_s, {u"club", host.rows().row(u"club.own"_s)[u"club_id"_s], u"club_name",
                                Value::record({{u"name"_s, u"Kimberley"}})});
    host.world().moveOn();
    EXPECT_EQ(reminders(), 0);
}

TEST(EveningBeginningTest, WhoChallengesItIsAboutAsStrong)
{
    ManualClock clock;
    constexpr int FourMinutes = 240'000;
    GameHost host;
    const auto kim = make<Caller>(host);
    kim->beginClub();
    const auto strengthOf = [&](const Value& id) {
        return host.rows().byId(u"club"_s, id)[u"strength11"_s].toNumber();
    };
    Value challenge;
    for (int step = 0; step < 60 && !challenge.isRecord(); ++step) {
        clock.advance(FourMinutes);
        host.world().moveOn();
        // The gateway's own spelling.
        challenge = host.rows().row(u"v_torvel1on1"_s)[u"pennding_private_torvel1on1"_s];
    }
    ASSERT_TRUE(challenge.isRecord());
    const double own = host.rows().row(u"club.own"_s)[u"strength11"_s].toNumber();
    EXPECT_NEAR(strengthOf(challenge[u"club_1_id"_s]), own, own / 5);
}

// The club begins with a season of its own, and so do its matches.
TEST_F(BeginningsTest, ItsScheduleHasTheChallengeThatItAccepts)
{
    const Value rival = host.rows().byId(u"club"_s, 7002);
    const Value challenge = host.world().oneOnOne().challengePlayer(rival);
    kim->call(u"processData"_s, {u"torvel1on1", u"accept",
                                 Value::record({{u"torvel1on1Id"_s, challenge[u"torvel_1on1_id"_s]},
                                                {u"paymentType"_s, u"mp"},
                                                {u"torvel1on1ChainId"_s, nullptr}})});
    ASSERT_TRUE(kim->isOk());
    kim->call(u"getData"_s, {u"matches", Value::record({{u"action"_s, u"schedule"},
                                                        {u"clubId"_s, club()[u"club_id"_s]},
                                                        {u"clubDb"_s, club()[u"club_db"_s]},
                                                        {u"season"_s, club()[u"v_first_season"_s]},
                                                        {u"matchType"_s, Value::list({u"torvel-1on1-adhoc"})}})});
    EXPECT_EQ(kim->rows(u"match"_s).size(), 1);
}

// Until the club has joined a league, its next match is a friendly in some days.
TEST_F(BeginningsTest, TheTickerListsItsNextMatchesInTheirOrder)
{
    clock.advance(6 * 60'000);
    kim->call(u"processData"_s, {u"tick"});
    kim->call(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, u"INT"}, {u"lcode"_s, u"en_US"}})});
    kim->call(u"processData"_s, {u"tick"});
    kim->call(u"getData"_s, {u"ticker", Value::record({{u"action"_s, u"get_booked"}})});
    const QList<Value> listed = kim->rows(u"booked_match"_s);
    const QList<Value> all = host.world().matches().of(club()[u"club_id"_s]);
    EXPECT_GT(listed.size(), 2);
    for (qsizetype place = 0; place < listed.size(); ++place)
        EXPECT_EQ(listed[place][u"match_id"_s].toInt(), all[place][u"match_id"_s].toInt()) << place;
}

// The ladder of the week counts all one-on-ones that the new club has played.
TEST_F(BeginningsTest, ItsOneOnOnesCountFromTheFirstOn)
{
    const Value figures = host.rows().row(u"host_ladder.own"_s);
    for (int draws = 1; draws <= 3; ++draws) {
        grow(figures, u"matches"_s, 1);
        grow(figures, u"draws"_s, 1);
        kim->call(u"getData"_s,
                  {u"torvel1on1Ladder", Value::record({{u"action"_s, u"userRank"}, {u"type"_s, u"weekly"}})});
        EXPECT_EQ(kim->row(u"v_torvel_1on1_ladder_rank"_s)[u"draws"_s].toInt(), draws);
    }
}

// There is no last week by which the next one could be reckoned.
TEST_F(BeginningsTest, ItsForecastHasTheWages)
{
    const Value talent = host.rows().matching(u"youthplayer"_s, Value::record({{u"recruited"_s, 1}})).first();
    kim->call(u"processData"_s, {u"youthObserve", u"youthplayer_start_observe",
                                 Value::record({{u"youthplayer_id"_s, talent[u"youthplayer_id"_s]}})});
    ASSERT_TRUE(kim->isOk());
    double wages = 0;
    for (const Value& player : host.rows().matching(u"player"_s, ofClub()))
        wages += player[u"wage"_s].toInt();
    EXPECT_GT(wages, 0);
    kim->call(u"getElements"_s, {u"income", u"int", ofClub()});
    EXPECT_LT(kim->rows(u"income"_s).last()[u"v_future"_s].toNumber(), club()[u"money"_s].toNumber() - wages);
}

// The first week has only some hours then, and pays no wages.
TEST(SundayBeginningTest, ItsForecastHasTheWagesInTheNextWeekToo)
{
    constexpr int Hour = 3600;
    ManualClock clock;
    const double monday = days::startOfWeek(clock.wallTime() / 1000) + days::Week;
    clock.advance((monday - 4 * Hour) * 1000 - clock.wallTime());
    GameHost host;
    const auto kim = make<Caller>(host);
    kim->beginClub();
    clock.advance(12 * Hour * 1000);
    kim->call(u"processData"_s, {u"tick"});
    const Value club = host.rows().row(u"club.own"_s);
    double wages = 0;
    for (const Value& player : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}})))
        wages += player[u"wage"_s].toInt();
    ASSERT_GT(wages, 0);
    kim->call(u"getElements"_s, {u"income", u"int", Value::record({{u"club_id"_s, club[u"club_id"_s]}})});
    EXPECT_LT(kim->rows(u"income"_s).last()[u"v_future"_s].toNumber(), club[u"money"_s].toNumber() - wages);
}

// A club whose manager has lined it up himself wins its first match, whatever luck it would have had.
TEST_F(BeginningsTest, ItsFirstLineUpWins)
{
    Value match = host.world().matches().next(club()[u"club_id"_s]);
    const auto wins = [&](bool isLinedUp) {
        int won = 0;
        for (int second = 0; second < 20; ++second) {
            match.set(u"v_has_individual_formation"_s, isLinedUp);
            // Without this column the host weighs both teams anew.
            match.remove(u"host_attack_1"_s);
            // Luck depends on the second of the kick-off, so no two of these matches have the same.
            host.world().matches().kickOff(match, second / 60.0);
            host.world().moveOn();
            const Goals goals = resultOf(match);
            // The first match is at home.
            won += goals.home > goals.away;
        }
        return won;
    };
    EXPECT_LT(wins(false), 20);
    EXPECT_EQ(wins(true), 20);
}

// The client keeps what it was told, and with the kick-off the match may take another course.
TEST_F(BeginningsTest, OnlyTheKickOffOfItsFirstMatchIsToldAhead)
{
    const Value match = host.world().matches().next(club()[u"club_id"_s]);
    constexpr double InAQuarterMinute = -0.25;
    host.world().matches().kickOff(match, InAQuarterMinute);
    kim->call(u"getData"_s, {u"ticker", Value::record({{u"action"_s, u"get_matchevents"},
                                                       {u"match_id"_s, match[u"match_id"_s]},
                                                       {u"from"_s, 0},
                                                       {u"lastCall"_s, 0}})});
    const QList<Value> told = kim->rows(u"matchevent"_s);
    ASSERT_EQ(told.size(), 1);
    EXPECT_EQ(told.first()[u"event_type"_s].toText(), u"kickoff1"_s);
}

// Also to go back to the name that it had costs the club money.
TEST_F(BeginningsTest, OnlyItsFirstNewNameIsFree)
{
    const auto price = [this] {
        kim->call(u"processData"_s, {u"tick", u""});
        return host.rows().row(u"v_config_game"_s)[u"cost_namechange"_s].toInt();
    };
    EXPECT_EQ(price(), 0);
    for (const Value& name : {Value(u"Kimberley"), club()[u"name"_s]}) {
        kim->call(u"setElement"_s, {u"club", club()[u"club_id"_s], u"club_name", Value::record({{u"name"_s, name}})});
        EXPECT_TRUE(kim->isOk());
        EXPECT_GT(price(), 0);
    }
}

// The row that tells of career points comes again with each payment.
TEST_F(BeginningsTest, CareerPointsAreToldOnce)
{
    const auto told = [this] {
        QList<qint64> ids;
        for (const Value& resources : kim->news(u"v_club_resources"_s))
            for (const Value& update : resources[u"career"_s][u"last_updates"_s].items())
                ids.append(update[u"log_career_id"_s].toInt());
        return ids;
    };
    const auto reward = [this] {
        // Forgets that the bonus of the day was paid.
        host.rows().row(u"v_config_club"_s).set(u"club_config"_s, Value::record());
        kim->call(u"processData"_s, {u"rewardLoginBonus", u""});
    };
    // The entries in the log of career points are numbered from 1.
    reward();
    EXPECT_EQ(told(), QList<qint64>{1});
    reward();
    EXPECT_EQ(told(), QList<qint64>{2});
}
