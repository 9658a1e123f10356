#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Perks.h"

#include <gtest/gtest.h>

#include <numeric>

namespace {

// Returns a match of two equally strong clubs, of which one must win.
Value matchOf(int id)
{
    return Value::record({{u"match_id"_s, id},
                          {u"gmt_time"_s, 1'700'000'000},
                          {u"host_needs_winner"_s, true},
                          {u"v_strength11_club1"_s, 60},
                          {u"v_strength11_club2"_s, 60}});
}

// Gives the match other luck, which depends on the second of its kick-off.
void setLuck(Value match, int number) { match.set(u"gmt_time"_s, 1'600'000'000 + number); }

// Returns by how many goals that side will win the match.
int drawnLead(const Value& match, int side)
{
    const auto [home, away] = resultOf(match);
    return side == 1 ? home - away : away - home;
}

class MatchesTest : public testing::Test {
protected:
    Value add(const Value& columns) { return host.rows().add(u"match"_s, columns); }
    QList<Value> rows(const QString& table, const Value& columns) { return host.rows().matching(table, columns); }
    // Returns the line-up with which the club plays matches of that kind unless it chooses another one.
    Value plan(const Literal& label)
    {
        return rows(u"formation_preset"_s, Value::record({{u"club_id"_s, own}, {u"label"_s, label}})).first();
    }
    QList<Value> squad() { return rows(u"player"_s, Value::record({{u"club_id"_s, own}})); }
    static void playHalftimeCard(Caller& caller, const Value& match, const Value& cardId)
    {
        caller.call(u"processData"_s, {u"setHalftimeCard", nullptr,
                                       Value::record({{u"matchId"_s, match[u"match_id"_s]}, {u"cardId"_s, cardId}})});
        EXPECT_TRUE(caller.isOk());
    }
    // Puts the first eleven of the list into the line-up, place by place.
    static void lineUp(Value plan, const QList<Value>& players)
    {
        for (int place = 1; place <= Starters; ++place)
            plan.set(u"player%1_id"_s.arg(place), players[place - 1][u"player_id"_s]);
    }
    // Returns the own club's points in a season, on average over `Seasons` that differ in luck only.
    double points();
    // Returns the points of all seasons in the match against that club. Side 1 is at home.
    int pointsAgainst(const Value& rival, int side);

    static constexpr int Seasons = 100;

    ManualClock clock;
    GameHost host;
    Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
};

} // namespace

double MatchesTest::points()
{
    const Value league = host.rows().row(u"league.own"_s);
    int sum = 0;
    for (const Value& entry : rows(u"league"_s, Value::record({{u"ccode"_s, league[u"ccode"_s]},
                                                               {u"layer"_s, league[u"layer"_s]},
                                                               {u"division"_s, league[u"division"_s]}}))) {
        const Value rival = entry[u"club_id"_s];
        if (looselyEqual(rival, own))
            continue;
        for (const int side : {1, 2})
            sum += pointsAgainst(rival, side);
    }
    return double(sum) / Seasons;
}

int MatchesTest::pointsAgainst(const Value& rival, int side)
{
    Value match = add(Value::record({{u"match_type"_s, u"friendly"},
                                     {u"club_%1_id"_s.arg(side), own},
                                     {u"club_%1_id"_s.arg(3 - side), rival},
                                     {u"gmt_time"_s, std::floor(host.time())}}));
    // Kicks off, by which the match gets the strength of both line-ups.
    host.world().moveOn();
    const Value again = match.copyOfMembers();
    int sum = 0;
    for (int season = 0; season < Seasons; ++season) {
        setLuck(again, season);
        const int lead = drawnLead(again, side);
        sum += lead > 0 ? 3 : lead == 0 ? 1 : 0;
    }
    // Ends the match without its consequences, such as tired legs.
    match.set(u"played"_s, 1);
    return sum;
}

TEST_F(MatchesTest, WhoPlaysAndHowShowsInTheTable)
{
    host.world().moveOn();
    const double usual = points();
    // The numbers below are the least that each choice must cost or bring in a season, in points.
    Value plan = this->plan(u"friendly");
    const Value before = plan.copyOfMembers();
    QList<Value> players = squad();
    std::ranges::sort(players, {}, [](const Value& player) { return player[u"strength"_s].toNumber(); });
    lineUp(plan, players);
    EXPECT_LT(points(), usual - 12) << "the weakest";

    // The same eleven play, each in another's place.
    for (int place = 1; place <= Starters; ++place)
        plan.set(u"player%1_id"_s.arg(place), before[u"player%1_id"_s.arg(Starters + 1 - place)]);
    EXPECT_LT(points(), usual - 8) << "out of place";
    for (const Value::Member& column : before.members())
        plan.set(column.first, column.second);

    plan.set(u"tactic"_s, u"prop_def_powerplay");
    const double untrained = points();
    Value club = host.rows().row(u"club.own"_s);
    club.set(u"prop_def_powerplay"_s, 100);
    EXPECT_GT(points(), untrained + 1) << "a tactic that is trained";
    plan.set(u"tactic"_s, u"none");

    for (Value player : squad()) {
        for (const QString& condition : {u"prop_form"_s, u"prop_freshness"_s, u"prop_stamina"_s})
            player.set(condition, 35);
    }
    EXPECT_LT(points(), usual - 3) << "tired";
}

// The evenings of three weeks go by, with a plan and without.
TEST_F(MatchesTest, TrainingShowsInTheTable)
{
    constexpr double ThreeWeeks = 21 * 86'400'000.0;
    // The club of this host does not train, since no programme has the number 0.
    GameHost idle;
    for (const Value& day : idle.rows().table(u"v_trainingplan"_s)) {
        for (int number = 1; number <= 6; ++number) {
            for (const QString& place : {u"slot1"_s, u"slot2"_s}) {
                if (Value slot = day[u"session%1"_s.arg(number)][place]; slot.isRecord())
                    slot.set(u"programId"_s, 0);
            }
        }
    }
    clock.advance(ThreeWeeks);
    const auto strengthOf = [](GameHost& host) {
        host.world().moveOn();
        return host.rows().row(u"club.own"_s)[u"strength11"_s].toNumber();
    };
    EXPECT_GT(strengthOf(host), strengthOf(idle));
}

// The moments that were told before the card was played stay as they were.
TEST_F(MatchesTest, AHalftimeCardChangesTheSecondHalf)
{
    // The second half begins an hour after the kick-off, since half-time lasts 15 minutes.
    constexpr int Matches = 2000, SecondHalf = 60 * 60;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    const Value match = host.rows().row(u"match.next"_s);
    // It is half-time.
    host.world().matches().kickOff(match, 50);
    host.world().moveOn();
    const Value before = match.copyOfMembers();
    const int side = sideOf(match, own);
    // Returns by how many goals the own club wins on average, over matches that differ in luck only.
    const auto lead = [&] {
        const Value again = match.copyOfMembers();
        double sum = 0;
        for (int number = 0; number < Matches; ++number) {
            setLuck(again, number);
            sum += drawnLead(again, side);
        }
        return sum / Matches;
    };
    const auto firstHalf = [](const Value& match) {
        QStringList told;
        for (const Moment& moment : momentsOf(match)) {
            if (moment.seconds < SecondHalf)
                told.append(u"%1 %2 %3 %4"_s.arg(moment.seconds).arg(moment.type).arg(moment.side).arg(moment.place));
        }
        return told;
    };
    const double usual = lead();
    // The least that each card must bring, in goals.
    for (const auto& [name, worth] : {std::pair(u"urge_on"_s, 0.15), std::pair(u"full_defence"_s, 0.05),
                                      std::pair(u"full_attack"_s, 0.2), std::pair(u"get_freekicks"_s, 0.3)}) {
        const Value card = rows(u"card"_s, Value::record({{u"name"_s, name}})).first()[u"card_id"_s];
        playHalftimeCard(*robin, match, card);
        EXPECT_GT(lead(), usual + worth) << qPrintable(name);
        for (int number = 0; number < 100; ++number) {
            const Value with = match.copyOfMembers(), without = before.copyOfMembers();
            setLuck(with, number);
            setLuck(without, number);
            EXPECT_EQ(firstHalf(with), firstHalf(without));
            const Goals last = momentsOf(with).last().score, goals = resultOf(with);
            EXPECT_EQ(last, goals) << "as many as are told";
        }
    }
    constexpr int NoCard = 0;
    playHalftimeCard(*robin, match, NoCard);
    EXPECT_EQ(lead(), usual) << "taken back";
}

TEST_F(MatchesTest, TheCardForFreeKicksWinsSome)
{
    constexpr int Matches = 100;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    const Value match = host.rows().row(u"match.next"_s);
    const int side = sideOf(match, own);
    // Returns how many free kicks of the own club the ticker tells of. The report counts no fewer.
    const auto freeKicks = [&] {
        const Value again = match.copyOfMembers();
        int sum = 0;
        for (int number = 0; number < Matches; ++number) {
            setLuck(again, number);
            const auto told = std::ranges::count_if(momentsOf(again), [side](const Moment& moment) {
                return moment.side == side && moment.story == u"freekick";
            });
            EXPECT_LE(told, figuresOf(again)[u"stat_freekick_%1"_s.arg(side)].toInt());
            sum += int(told);
        }
        return sum;
    };
    const int usual = freeKicks();
    playHalftimeCard(*robin, match,
                     rows(u"card"_s, Value::record({{u"name"_s, u"get_freekicks"}})).first()[u"card_id"_s]);
    EXPECT_GT(freeKicks(), 3 * usual / 2);
}

// With a card for half-time a match may take extra time, in which another player is booked.
TEST_F(MatchesTest, AReportCountsTheBookingsThatItLists)
{
    constexpr int Matches = 40, ThreeHours = 3 * 3600;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    QList<Value> played;
    for (int number = 0; number < Matches; ++number) {
        played.append(add(Value::record({{u"match_type"_s, u"torvel-1on1-adhoc"},
                                         {u"club_1_id"_s, own},
                                         {u"club_2_id"_s, 7003},
                                         {u"host_needs_winner"_s, true},
                                         {u"gmt_time"_s, std::floor(host.time())}})));
        // The player looks at the ticker before he plays the card.
        robin->call(u"getElement"_s, {u"v_liveticker_match", played.last()[u"match_id"_s]});
        played.last().set(cardColumn(u"attack"_s, 1), 50);
    }
    clock.advance(ThreeHours * 1000);
    for (const Value& match : std::as_const(played)) {
        robin->call(u"getElement"_s, {u"v_match_report", match[u"match_id"_s]});
        const Value report = robin->row(u"v_match_report"_s);
        const int listed = int(std::ranges::count_if(report[u"key_events"_s].items(), [](const Value& event) {
            return event[u"event_type"_s].toText() == u"ycard";
        }));
        EXPECT_EQ(
            report[u"formation_home"_s][u"v_p_ycards"_s].toInt() + report[u"formation_away"_s][u"v_p_ycards"_s].toInt(),
            listed);
    }
}

// Between the draw of a cup's round and the kick-off the clubs train.
TEST_F(MatchesTest, ACupMatchOfOthersRunsUntilItsEnd)
{
    constexpr int Matches = 50, Hour = 3600;
    QList<Value> round;
    for (int number = 0; number < Matches; ++number) {
        Value match = host.world().matches().add(Value::record({{u"match_type"_s, u"cup"},
                                                                {u"club_1_id"_s, 7003},
                                                                {u"club_2_id"_s, 7005},
                                                                {u"host_needs_winner"_s, true},
                                                                {u"gmt_time"_s, std::floor(host.time()) + Hour}}));
        grow(match, u"v_strength11_club1"_s, 5);
        round.append(match);
    }
    clock.advance(1.5 * Hour * 1000);
    host.world().moveOn();
    for (const Value& match : std::as_const(round))
        EXPECT_EQ(match[u"v_endtime"_s].toNumber() - match[u"gmt_time"_s].toNumber(), lengthOf(match));
}

// One-on-ones run six times as fast, so that half-time ends ten minutes after the kick-off. Until then a card can be played.
TEST_F(MatchesTest, ACardChangesNothingThatTheTickerHasToldOfAOneOnOne)
{
    constexpr int Matches = 40, Speed = 6, HalftimeEnds = 600;
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    for (int number = 0; number < Matches; ++number) {
        Value match = add(Value::record({{u"match_type"_s, u"torvel-1on1-adhoc"},
                                         {u"club_1_id"_s, own},
                                         {u"club_2_id"_s, 7003},
                                         {u"v_speedup"_s, Speed},
                                         {u"gmt_time"_s, std::floor(host.time()) - HalftimeEnds}}));
        const auto told = [&] {
            robin->call(u"getData"_s, {u"ticker", Value::record({{u"action"_s, u"get_matchevents"},
                                                                 {u"match_id"_s, match[u"match_id"_s]},
                                                                 {u"from"_s, 0},
                                                                 {u"lastCall"_s, 0}})});
            QStringList events;
            for (const Value& event : robin->rows(u"matchevent"_s))
                events.append(event[u"playtime"_s].toText() + u' ' + event[u"event_type"_s].toText());
            return events;
        };
        const QStringList before = told();
        EXPECT_GT(before.size(), 10);
        match.set(cardColumn(u"attack"_s, 1), 50);
        EXPECT_EQ(told().mid(0, before.size()), before);
    }
}

// A match costs four to nine points of freshness, also when nobody has played a card on it.
TEST_F(MatchesTest, AUsualMatchTiresALittle)
{
    constexpr double AnHour = 3'600'000, Most = 15;
    host.world().moveOn();
    host.world().matches().kickOff(host.rows().row(u"match.next"_s), 100);
    QHash<QString, double> before;
    for (const Value& player : squad())
        before[player[u"player_id"_s].toText()] = player[u"prop_freshness"_s].toNumber();
    clock.advance(AnHour);
    host.world().moveOn();
    for (const Value& player : squad())
        EXPECT_GE(player[u"prop_freshness"_s].toNumber(), before[player[u"player_id"_s].toText()] - Most);
}

TEST_F(MatchesTest, ACardSparesTheLegs)
{
    GameHost other;
    const auto play = [](GameHost& host, const QString& card) {
        const auto robin = make<Caller>(host);
        robin->logIn(u"Robin"_s, u"kickoff"_s);
        const Value match = host.rows().row(u"match.next"_s);
        // It is half-time.
        host.world().matches().kickOff(match, 50);
        const Value id = host.rows().matching(u"card"_s, Value::record({{u"name"_s, card}})).first()[u"card_id"_s];
        playHalftimeCard(*robin, match, id);
    };
    play(host, u"take_easy"_s);
    play(other, u"urge_on"_s);
    clock.advance(3'600'000);
    const auto freshness = [this](GameHost& host) {
        host.world().moveOn();
        double sum = 0;
        for (const Value& player : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own}})))
            sum += player[u"prop_freshness"_s].toNumber();
        return sum;
    };
    EXPECT_GT(freshness(host), freshness(other));
}

// A stadium to which too few can travel is not told to be full.
TEST_F(MatchesTest, SeatsThatNobodyReachesStayEmpty)
{
    constexpr int Seats = 50'000, Over = 120;
    host.rows().row(u"club.own"_s).set(u"arena_seating"_s, Seats);
    Value match = add(Value::record({{u"match_type"_s, u"league"}, {u"club_1_id"_s, own}, {u"club_2_id"_s, 7002}}));
    host.world().matches().kickOff(match, Over);
    host.world().moveOn();
    EXPECT_EQ(match[u"max_visitors"_s].toInt(), Seats);
    EXPECT_GT(match[u"visitor_seating"_s].toInt(), 0);
    EXPECT_LT(match[u"visitor_seating"_s].toInt(), Seats / 2);
}

// Whoever comes for nothing buys a snack all the same, and the news tell of both.
TEST_F(MatchesTest, TheNewsTellOfVisitorsWhoHaveNotPaid)
{
    constexpr int Over = 120;
    host.rows().row(u"club.own"_s).set(u"arena_ticketprice_league"_s, 0);
    const Value match =
        add(Value::record({{u"match_type"_s, u"league"}, {u"club_1_id"_s, own}, {u"club_2_id"_s, 7002}}));
    host.world().matches().kickOff(match, Over);
    host.world().moveOn();
    const QList<Value> news = host.rows().table(u"club_user_event"_s);
    const auto event = std::ranges::find_if(
        news, [&](const Value& other) { return looselyEqual(other[u"param"_s], match[u"match_id"_s]); });
    ASSERT_NE(event, news.end());
    EXPECT_GT(match[u"visitor_seating"_s].toInt(), 0);
    EXPECT_EQ((*event)[u"locas"_s][u"visitors"_s].toInt(), match[u"visitor_seating"_s].toInt());
}

// The player finds the same figures in the finances and the cashbook.
TEST_F(MatchesTest, ThePastNewsTellWhatTheMatchesHaveBrought)
{
    int told = 0;
    for (const Value& event : host.rows().table(u"club_user_event_history"_s)) {
        const Value match = event[u"ent"_s], locas = event[u"locas"_s], sums = locas[u"fields"_s];
        const double visitors = match[u"visitor_seating"_s].toNumber();
        if (!locas.has(u"visitors"_s))
            continue;
        ++told;
        EXPECT_EQ(event[u"active"_s].toNumber(), match[u"v_endtime"_s].toNumber());
        EXPECT_EQ(locas[u"visitors"_s].toNumber(), visitors);
        EXPECT_EQ(locas[u"utilization"_s].toNumber(), std::round(100 * visitors / match[u"max_visitors"_s].toNumber()));
        EXPECT_EQ(sums.at(0)[u"value"_s].toNumber(), visitors * match[u"ticketprice"_s].toNumber());
        EXPECT_EQ(sums.at(1)[u"value"_s].toNumber(), perks::foodIncome(host.rows(), visitors));
    }
    EXPECT_EQ(told, 2);
}

// The schedule tells the same date.
TEST_F(MatchesTest, TheNewsComeOnTheDayOfTheMatch)
{
    for (const auto& [table, stamp] :
         {std::pair(u"club_user_event"_s, u"active_stamp"_s), std::pair(u"club_user_event_history"_s, u"active"_s)}) {
        const QList<Value> news = rows(table, Value::record({{u"ent_table"_s, u"match"}}));
        EXPECT_FALSE(news.isEmpty());
        for (const Value& event : news)
            EXPECT_EQ(days::startOf(event[stamp].toNumber()), days::startOf(event[u"ent"_s][u"v_endtime"_s].toNumber()))
                << qPrintable(event[u"data_user_event"_s][u"name"_s].toText());
    }
}

TEST_F(MatchesTest, ARunEndsWithAnotherResult)
{
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    const auto run = [&] {
        robin->call(u"getElements"_s, {u"stats_club", u"int", Value::record({{u"club_id"_s, own}})});
        return robin->row(u"stats_club"_s)[u"cs_series_act"_s].toInt();
    };
    // The club has lost its last match as a guest, and before that drawn one at home.
    EXPECT_EQ(run(), -1);
    host.rows().row(u"match.drawn"_s).set(u"goals_1"_s, 0);
    EXPECT_EQ(run(), -2);
    host.rows().row(u"match.last"_s).set(u"goals_2"_s, 2);
    EXPECT_EQ(run(), 1);
}

// The client shows the same line-up before.
TEST_F(MatchesTest, AMatchIsPlayedByThePresetForItsKind)
{
    for (const auto& [type, label] : {std::pair<Literal, Literal>(u"torvel-1on1-adhoc", u"1on1"),
                                      {u"tutorial-1on1-adhoc", u"standard"},
                                      {u"friendly", u"friendly"}}) {
        Value match = add(Value::record({{u"match_type"_s, type},
                                         {u"club_1_id"_s, own},
                                         {u"club_2_id"_s, 7003},
                                         {u"gmt_time"_s, std::floor(host.time()) + 60}}));
        host.world().moveOn();
        EXPECT_EQ(match[u"v_user_formation_engagement"_s].toInt(), plan(label)[u"engagement"_s].toInt())
            << "who plays a card reads what it adds to";
        match.set(u"gmt_time"_s, std::floor(host.time()));
        host.world().moveOn();
        const Value columns = Value::record({{u"match_id"_s, match[u"match_id"_s]}, {u"club_id"_s, own}});
        EXPECT_EQ(rows(u"formation_base"_s, columns).value(0)[u"engagement"_s].toInt(),
                  plan(label)[u"engagement"_s].toInt())
            << qPrintable(type.text());
    }
}

TEST_F(MatchesTest, AReportTellsThePointsThatTheOneOnOneHasBrought)
{
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    for (const auto& [name, points] :
         {std::pair(u"match.duelWon"_s, 12), std::pair(u"match.duelDrawn"_s, 5), std::pair(u"match.topTeam"_s, 2)}) {
        robin->call(u"getElement"_s, {u"v_match_report", host.rows().row(name)[u"match_id"_s]});
        EXPECT_EQ(robin->row(u"v_match_report"_s)[u"torvel1on1"_s][u"v_ladder_point_result"_s].toInt(), points)
            << qPrintable(name);
    }
}

// No club of the league plays more than three matches in a row at home, or away.
TEST_F(MatchesTest, AllClubsOfTheLeagueTravel)
{
    const Value league = host.rows().row(u"league.own"_s);
    const Value columns = Value::record({{u"match_type"_s, u"league"},
                                         {u"ccode"_s, league[u"ccode"_s].toText().toLower()},
                                         {u"layer"_s, league[u"layer"_s]},
                                         {u"division"_s, league[u"division"_s]}});
    QList<Value> season = rows(u"match"_s, columns);
    std::ranges::stable_sort(season, {}, [](const Value& match) { return match[u"gmt_time"_s].toNumber(); });
    // The side on which a club has played last, and how often in a row.
    QHash<quint32, std::pair<int, int>> runs;
    for (const Value& match : season) {
        for (const int side : {1, 2}) {
            auto& [last, count] = runs[match[u"club_%1_id"_s.arg(side)].toUInt()];
            count = last == side ? count + 1 : 1;
            last = side;
            EXPECT_LE(count, 3) << qPrintable(match[u"club_%1_name"_s.arg(side)].toText());
        }
    }
    EXPECT_EQ(runs.size(), 12);
}

// The player names them in the line-up. Whoever has left the pitch by then takes none.
TEST_F(MatchesTest, WhoIsNamedTakesTheSetPieces)
{
    Value preset = plan(u"1on1"), match = add(Value::record({{u"match_type"_s, u"torvel-1on1-adhoc"},
                                                             {u"club_1_id"_s, own},
                                                             {u"club_2_id"_s, 7003},
                                                             {u"host_needs_winner"_s, true},
                                                             {u"gmt_time"_s, std::floor(host.time())}}));
    const QHash<QString, int> takers{{u"penalty"_s, 4}, {u"freekick"_s, 9}, {u"corner"_s, 11}};
    for (const auto& [role, place] : takers.asKeyValueRange())
        preset.set(role, preset[u"player%1_id"_s.arg(place)]);
    host.world().moveOn();
    QHash<QString, int> taken;
    const Value again = match.copyOfMembers();
    for (int number = 0; number < 100; ++number) {
        setLuck(again, number);
        QSet<int> gone;
        bool hasShot = false;
        for (const Moment& moment : momentsOf(again)) {
            EXPECT_NE(moment.type, u"injury") << "a one-on-one hurts nobody";
            if (moment.side != 1)
                continue;
            if (moment.type == u"exchange" || moment.type.endsWith(u"rcard"))
                gone.insert(moment.place);
            const bool isShot = moment.story.endsWith(u"_ps") && !std::exchange(hasShot, true);
            const QString role = isShot ? u"penalty"_s : moment.story;
            if (!takers.contains(role) || gone.contains(takers[role]))
                continue;
            EXPECT_EQ(moment.place, takers[role]) << number << ' ' << qPrintable(role);
            ++taken[role];
        }
    }
    for (const QString& role : takers.keys())
        EXPECT_GT(taken[role], 5) << qPrintable(role);
}

// With so few who can play, the places of the bench from which others come on are empty.
TEST_F(MatchesTest, NobodyComesOnFromAnEmptyBench)
{
    constexpr int Left = 13, Over = 120;
    host.world().moveOn();
    for (Value player : squad().mid(Left))
        player.set(u"club_id"_s, 0);
    for (Value player : squad())
        player.set(u"injury"_s, 0);
    const Value match = host.rows().row(u"match.next"_s);
    host.world().matches().kickOff(match, Over);
    host.world().moveOn();
    const Value lineUp =
        rows(u"formation_base"_s, Value::record({{u"match_id"_s, match[u"match_id"_s]}, {u"club_id"_s, own}})).value(0);
    ASSERT_TRUE(lineUp.isRecord());
    for (const Moment& moment : momentsOf(match)) {
        const bool isOwn = moment.side == sideOf(match, own) && moment.place > 0;
        EXPECT_TRUE(!isOwn || lineUp[u"player%1_id"_s.arg(moment.place)].toBool()) << qPrintable(moment.type);
    }
}

// After a change of formation the line-up can have an empty place, and no captain.
TEST_F(MatchesTest, NobodyPlaysWithTen)
{
    const Value match = host.rows().row(u"match.next"_s);
    const Value ofMatch = Value::record({{u"match_id"_s, match[u"match_id"_s]}, {u"club_id"_s, own}});
    Value chosen = rows(u"formation_base"_s, ofMatch).first();
    chosen.set(u"player10_id"_s, 0);
    chosen.set(u"captain"_s, 0);
    host.world().matches().kickOff(match, 1);
    host.world().moveOn();
    const Value played = rows(u"formation_base"_s, ofMatch).first();
    EXPECT_GT(played[u"player10_id"_s].toInt(), 0);
    EXPECT_GT(played[u"captain"_s].toInt(), 0);
}

// The player needs ten seconds to read of a moment, and does not wait for the next one longer than five minutes.
TEST(MatchCourse, EachMomentHasItsTime)
{
    for (int id = 1; id < 100; ++id) {
        const Value match = matchOf(id);
        const QList<Moment> moments = momentsOf(match);
        int shots = 0;
        for (qsizetype i = 1; i < moments.size(); ++i) {
            EXPECT_GE(moments[i].seconds - moments[i - 1].seconds, 10) << id << ": " << qPrintable(moments[i].type);
            EXPECT_LE(moments[i].playtime - moments[i - 1].playtime, 5) << id << ": " << qPrintable(moments[i].type);
            shots += moments[i].type == u"goal_ps" || moments[i].story == u"miss_ps";
        }
        EXPECT_EQ(shots, endingOf(match) == u"penalty" ? 2 * ShootOutRounds : 0);
        // In extra time there are at least six chances. Without it hardly anything is told as late as that.
        const qint64 late = std::ranges::count_if(
            moments, [](const Moment& moment) { return moment.playtime >= 91 && moment.playtime < 120; });
        EXPECT_EQ(late > 5, endingOf(match) != u"regular") << "extra time";
    }
}

TEST(MatchCourse, ASecondYellowCardComesAfterTheFirst)
{
    int dismissed = 0;
    for (int id = 1; id < 300; ++id) {
        QSet<std::pair<int, int>> booked;
        for (const Moment& moment : momentsOf(matchOf(id))) {
            const std::pair player(moment.side, moment.place);
            if (moment.type == u"ycard") {
                EXPECT_FALSE(booked.contains(player)) << id;
                booked.insert(player);
            }
            EXPECT_TRUE(moment.type != u"yrcard" || booked.contains(player)) << id;
            dismissed += moment.type == u"yrcard" || moment.type == u"rcard";
        }
    }
    EXPECT_GT(dismissed, 10);
}

TEST(MatchCourse, WhatOneSideWinsOrSuffersTheOtherHasLostOrDone)
{
    for (int id = 1; id < 100; ++id) {
        const Value figures = figuresOf(matchOf(id));
        const auto of = [&](const QString& name, int side) {
            return figures[u"stat_%1_%2"_s.arg(name).arg(side)].toInt();
        };
        EXPECT_EQ(of(u"tack"_s, 1) + of(u"tack"_s, 2), 100);
        for (const int side : {1, 2})
            EXPECT_LE(of(u"freekick"_s, side), of(u"fouls"_s, 3 - side));
        // The report counts the shots and corners of which the ticker has told, and no fewer free kicks.
        const QList<Moment> moments = momentsOf(matchOf(id));
        for (const int side : {1, 2}) {
            const auto told = [&](const QString& story) {
                return int(std::ranges::count_if(
                    moments, [&](const Moment& moment) { return moment.side == side && moment.story == story; }));
            };
            EXPECT_EQ(told(u"goal"_s) + told(u"chance"_s) + told(u"freekick"_s), of(u"shots"_s, side)) << id;
            EXPECT_EQ(told(u"corner"_s), of(u"corner"_s, side)) << id;
            EXPECT_LE(told(u"freekick"_s), of(u"freekick"_s, side)) << id;
        }
    }
}

TEST(MatchCourse, MatchesWithNeighbouringNumbersHaveOtherLuck)
{
    const auto minutes = [](const Value& match) {
        QStringList told;
        for (const Moment& moment : momentsOf(match)) {
            if (moment.story == u"chance")
                told.append(u"%1 %2"_s.arg(moment.seconds).arg(moment.side));
        }
        return told;
    };
    int alike = 0;
    for (int id = 1; id < 50; ++id) {
        const QStringList next = minutes(matchOf(id + 1));
        for (const QString& minute : minutes(matchOf(id)))
            alike += next.contains(minute);
        Value later = matchOf(id);
        later.set(u"gmt_time"_s, later[u"gmt_time"_s].toNumber() + 60);
        EXPECT_NE(minutes(later), minutes(matchOf(id))) << "the same fixture on another day";
    }
    EXPECT_LT(alike, 250) << "of some 1500 chances";
}

// A manager who changes his language reads the same match. So each story exists in both languages, and each of its
// lines names the same footballers and clubs there.
TEST_F(MatchesTest, EachLanguageTellsTheSameStories)
{
    const auto storiesIn = [this](const QString& language) {
        QStringList all;
        for (const Value& story : rows(u"commentary"_s, Value::record({{u"lcode"_s, language}}))) {
            QString kind = story[u"event_type"_s].toText();
            for (const Value& line : story[u"lines"_s].items()) {
                QStringList names;
                const QString text = line.toText();
                for (qsizetype place = text.indexOf(u'%'); place >= 0; place = text.indexOf(u'%', place + 1))
                    names.append(text.mid(place, 2));
                names.sort();
                kind += u' ' + names.join(u""_s) + u'.';
            }
            all.append(kind);
        }
        return all;
    };
    EXPECT_EQ(storiesIn(u"de_DE"_s), storiesIn(u"en_US"_s));
}

// Footballers with the same surname are told with their first names, here the whole squad.
TEST_F(MatchesTest, TheCommentaryTellsNamesakesApart)
{
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    const Value match = host.rows().row(u"match.next"_s);
    // The match began 80 minutes ago.
    host.world().matches().kickOff(match, 80);
    for (Value player : squad())
        player.set(u"surname"_s, u"Smith");
    const auto tell = [&] {
        robin->call(u"getData"_s, {u"ticker", Value::record({{u"action"_s, u"get_matchevents"},
                                                             {u"match_id"_s, match[u"match_id"_s]},
                                                             {u"from"_s, 0}})});
        QString all;
        for (const Value& event : robin->rows(u"matchevent"_s)) {
            for (const Value& line : event[u"v_snippets"_s].items())
                all += line[u"snip"_s].toText() + u'\n';
        }
        return all;
    };
    const QString told = tell();
    EXPECT_GT(told.count(u"Smith"_s), 5);
    int named = 0;
    for (const Value& player : squad())
        named += int(told.count(player[u"firstname"_s].toText() + u" Smith"_s));
    EXPECT_GE(named, told.count(u"Smith"_s));
}

// Whoever looks up only at the final whistle reads how it went.
TEST_F(MatchesTest, TheLastLineNamesTheWinnerAndTheScore)
{
    const auto robin = make<Caller>(host);
    robin->logIn(u"Robin"_s, u"kickoff"_s);
    int homeWins = 0, awayWins = 0, draws = 0;
    for (const Value& match : rows(u"match"_s, Value::record({{u"match_type"_s, u"league"}, {u"played"_s, 1}}))) {
        robin->call(u"getData"_s, {u"ticker", Value::record({{u"action"_s, u"get_matchevents"},
                                                             {u"match_id"_s, match[u"match_id"_s]},
                                                             {u"from"_s, 0}})});
        const QString told = robin->rows(u"matchevent"_s).last()[u"v_snippets"_s].at(0)[u"snip"_s].toText();
        const int lead = leadOf(match, 1);
        EXPECT_TRUE(told.contains(u"%1:%2"_s.arg(match[u"goals_1"_s].toInt()).arg(match[u"goals_2"_s].toInt())));
        ++(lead > 0 ? homeWins : lead < 0 ? awayWins : draws);
        if (lead == 0)
            continue;
        // Some lines name the loser, too, but behind the winner.
        const QString winner = match[lead > 0 ? u"club_1_name"_s : u"club_2_name"_s].toText();
        const QString loser = match[lead > 0 ? u"club_2_name"_s : u"club_1_name"_s].toText();
        EXPECT_TRUE(told.contains(winner) && !told.section(winner, 0, 0).contains(loser)) << told.toStdString();
    }
    EXPECT_GT(std::min({homeWins, awayWins, draws}), 0);
}

// The client writes the news of its club into the matches, so a running one must tell the same strength.
TEST_F(MatchesTest, AMatchThatRunsTellsHowStrongTheClubIsNow)
{
    const Value match = host.rows().row(u"match.next"_s);
    host.world().matches().kickOff(match, 10);
    host.world().moveOn();
    const int lead = drawnLead(match, 1);
    for (Value player : squad())
        player.set(u"strength"_s, 9);
    host.world().moveOn();
    EXPECT_EQ(match[u"v_strength11_club%1"_s.arg(sideOf(match, own))].toInt(), 99);
    EXPECT_EQ(drawnLead(match, 1), lead) << "it goes on as it has begun";
}

TEST_F(MatchesTest, TheTickerOpensAtTheMatchThatThePlayerWantsToSee)
{
    // Below 0 the kick-off is still to come.
    const auto kickOff = [this](const Value& match, double minutesAgo) {
        host.world().matches().kickOff(match, minutesAgo);
        host.world().moveOn();
    };
    const auto selected = [this] {
        return rows(u"booked_match"_s, Value::record({{u"v_selected"_s, true}})).value(0)[u"match_id"_s].toInt();
    };
    const Value league = host.rows().row(u"match.next"_s);
    kickOff(league, -120);
    // A one-on-one against another club of the league.
    const Value duel = add(Value::record({{u"match_type"_s, u"torvel-1on1-adhoc"},
                                          {u"club_1_id"_s, own},
                                          {u"club_2_id"_s, 7005},
                                          {u"v_speedup"_s, 6},
                                          {u"gmt_time"_s, 0}}));
    kickOff(duel, -55.0 / 60);
    EXPECT_EQ(selected(), duel[u"match_id"_s].toInt()) << "in 55 seconds";
    // By now the one-on-one is over, and the league match has begun ten minutes ago. Nobody has called meanwhile.
    clock.advance(130 * 60'000);
    host.world().moveOn();
    EXPECT_EQ(selected(), league[u"match_id"_s].toInt()) << "his own, which runs";
}
