#include "gamehost/Caller.h"
#include "gamehost/RowAudit.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

namespace {

// A new manager, who chooses in which country he plays.
struct CountriesTest : testing::TestWithParam<const char*> {
    CountriesTest()
    {
        // Calls need the clock to go on.
        caller->whileWaiting = [this] { clock.advance(0.1); };
        caller->beginClub();
    }

    Value row(const QString& name) { return host.rows().row(name); }
    Value club() { return row(u"club.own"_s)[u"club_id"_s]; }
    void passDay()
    {
        clock.advance(1000.0 * days::Day);
        host.world().moveOn();
    }
    // Returns the league matches at home that the client's price list shows.
    QList<Value> homeMatches()
    {
        caller->call(
            u"getElements"_s,
            {u"match", u"", Value::record({{u"club_1_id"_s, club()}, {u"played"_s, 1}, {u"match_type"_s, u"league"}})});
        return caller->rows(u"match"_s);
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
};

} // namespace

// The second has its leagues from the start, the last one gets them with him.
INSTANTIATE_TEST_SUITE_P(Choices, CountriesTest, testing::Values("INT", "DE", "FR"),
                         [](const auto& test) { return test.param; });

TEST_P(CountriesTest, WhoChoosesACountryPlaysThere)
{
    const QString country = QString::fromLatin1(GetParam());
    for (int day = 0; day < 3; ++day)
        passDay();
    EXPECT_EQ(homeMatches().size(), 0) << "he is in no league";
    // A one-on-one of his first days. Its report shows on what the managers had agreed.
    const Value agreed = Value::record({{u"club_1_id"_s, club()}, {u"club_1_db"_s, u"int"}});
    host.rows().add(u"match"_s, Value::record({{u"match_type"_s, u"torvel-1on1-adhoc"},
                                               {u"club_1_id"_s, club()},
                                               {u"club_2_id"_s, 7002},
                                               {u"gmt_time"_s, std::floor(host.time()) - days::Day},
                                               {u"host_torvel1on1"_s, agreed}}));
    caller->call(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, country}, {u"lcode"_s, u"en_US"}})});
    ASSERT_TRUE(caller->isOk());
    EXPECT_EQ(homeMatches().size(), 0) << "he had no part in what was played before";
    EXPECT_EQ(agreed[u"club_1_db"_s].toText(), country.toLower());
    RowAudit audit(host);
    // The season that has begun, and the first days of the next one.
    for (int day = 0; day < 32; ++day) {
        SCOPED_TRACE(day);
        passDay();
        audit.compare();
        const Value league = row(u"league.own"_s);
        EXPECT_EQ(league[u"ccode"_s].toText(), country);
        EXPECT_EQ(row(u"club.own"_s)[u"club_db"_s].toText(), country.toLower());
        for (const Value& match : host.world().matches().of(club())) {
            const bool isOfLeague = match[u"match_type"_s].toText() == u"league";
            EXPECT_TRUE(!isOfLeague || match[u"ccode"_s].toText() == country.toLower());
            // The client knows by this whose match it is.
            const QString database = sideOf(match, club()) == 1 ? u"club_1_db"_s : u"club_2_db"_s;
            EXPECT_EQ(match[database].toText(), country.toLower()) << qPrintable(match[u"match_type"_s].toText());
            for (const Value& booking :
                 host.rows().matching(u"booked_match"_s, Value::record({{u"match_id"_s, match[u"match_id"_s]}})))
                EXPECT_EQ(booking[database].toText(), country.toLower());
        }
    }
    // The same goes for the footballers. The ladder of the one-on-ones has managers of all countries.
    for (const Value& player : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, club()}})))
        EXPECT_EQ(player[u"player_db"_s].toText(), country.toLower());
    caller->call(u"getData"_s,
                 {u"torvel1on1Ladder", Value::record({{u"action"_s, u"userRank"}, {u"type"_s, u"weekly"}})});
    EXPECT_EQ(caller->row(u"v_torvel_1on1_ladder_rank"_s)[u"club_db"_s].toText(), country.toLower());
    EXPECT_GT(homeMatches().size(), 5);
    // The new season's cup has been drawn, if the country has one with a place for the club.
    const bool isInCup = std::ranges::any_of(host.world().matches().of(club()), [&](const Value& match) {
        return match[u"match_type"_s].toText() == u"cup" && match[u"gmt_time"_s].toNumber() > host.time();
    });
    EXPECT_EQ(row(u"club.own"_s)[u"v_cup_round"_s].toInt() > 0, isInCup);
}

// In the lowest league of each country a new club meets others that it can beat.
TEST_P(CountriesTest, TheRivalsAreBeginnersToo)
{
    const QString country = QString::fromLatin1(GetParam());
    caller->call(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, country}, {u"lcode"_s, u"en_US"}})});
    double sum = 0;
    int rivals = 0;
    for (const Value& match : host.world().matches().of(club())) {
        if (match[u"match_type"_s].toText() != u"league")
            continue;
        sum += match[sideOf(match, club()) == 1 ? u"v_strength11_club2"_s : u"v_strength11_club1"_s].toNumber();
        ++rivals;
    }
    ASSERT_GT(rivals, 0);
    const double own = row(u"club.own"_s)[u"strength11"_s].toNumber();
    EXPECT_NEAR(sum / rivals, own, 0.15 * own);
}

// Whoever goes up meets stronger clubs, but none that he has no chance against.
TEST_P(CountriesTest, TheLeagueAboveIsWithinReach)
{
    const QString country = QString::fromLatin1(GetParam());
    caller->call(u"processData"_s, {u"allocate", u"", Value::record({{u"ccode"_s, country}, {u"lcode"_s, u"en_US"}})});
    const Value league = row(u"league.own"_s);
    caller->call(u"getData"_s, {u"getLeague", Value::record({{u"season"_s, league[u"season"_s]},
                                                             {u"layer"_s, league[u"layer"_s].toInt() - 1},
                                                             {u"division"_s, 1},
                                                             {u"ccode"_s, country}})});
    double sum = 0;
    const QList<Value> entries = caller->rows(u"league"_s);
    ASSERT_FALSE(entries.isEmpty());
    for (const Value& entry : entries)
        sum += host.rows().byId(u"club"_s, entry[u"club_id"_s])[u"strength11"_s].toNumber();
    const double own = row(u"club.own"_s)[u"strength11"_s].toNumber(), mean = sum / double(entries.size());
    EXPECT_GT(mean, own);
    EXPECT_LT(mean, 1.5 * own);
}

// In two months most clubs become a little stronger or weaker, and some of the player's rivals trade with each other.
TEST(OtherClubsTest, LiveOnTheirOwn)
{
    ManualClock clock;
    GameHost host;
    const auto caller = make<Caller>(host);
    caller->whileWaiting = [&] { clock.advance(0.1); };
    caller->logIn(u"Robin"_s, u"kickoff"_s);
    const double begin = host.time();
    const auto strengths = [&] {
        std::map<int, int> all;
        for (const Value& club : host.rows().table(u"club"_s)) {
            if (!looselyEqual(club, host.rows().row(u"club.own"_s)))
                all[club[u"club_id"_s].toInt()] = club[u"strength11"_s].toInt();
        }
        return all;
    };
    // Makes the clubs of all leagues.
    clock.advance(1000.0 * days::Day);
    host.world().moveOn();
    const std::map<int, int> before = strengths();
    clock.advance(60'000.0 * days::Day);
    host.world().moveOn();
    const std::map<int, int> after = strengths();
    std::size_t changed = 0;
    for (const auto& [club, strength] : before) {
        changed += after.at(club) != strength;
        EXPECT_NEAR(after.at(club), strength, 10) << club;
    }
    EXPECT_GT(changed, before.size() / 2);
    std::set<int> buyers;
    for (const Value& deal : host.rows().matching(u"transfer_history"_s, Value::record({{u"status"_s, u"bought"}}))) {
        if (deal[u"stamp"_s].toNumber() > begin)
            buyers.insert(deal[u"club_id"_s].toInt());
    }
    EXPECT_GT(buyers.size(), 5U);
}

// Whoever is far ahead of his league and wins it meets clubs that resist him, and still gains by each step ahead.
TEST(OtherClubsTest, TheBestGrowWithTheChampion)
{
    ManualClock clock;
    GameHost host;
    const Value club = host.rows().row(u"club.own"_s)[u"club_id"_s];
    const auto endSeason = [&](int place) {
        constexpr int Hour = 3600;
        const Value game = host.rows().row(u"v_config_game"_s);
        const double end = game[u"season_start"_s].toNumber() + game[u"season_days"_s].toInt() * days::Day;
        clock.advance(1000 * (end - Hour - host.time()));
        host.world().moveOn();
        Value league = host.rows().row(u"league.own"_s);
        league.set(u"pos"_s, place);
        clock.advance(2000.0 * Hour);
        host.world().moveOn();
    };
    // Returns the points that the club would take in the season ahead if it were so much stronger, on average over many
    // seasons that differ in luck only.
    const auto points = [&](int stronger) {
        constexpr int Seasons = 100;
        int sum = 0;
        for (const Value& match : host.world().matches().of(club)) {
            if (match[u"match_type"_s].toText() != u"league" || match[u"played"_s].toBool())
                continue;
            const int side = sideOf(match, club);
            Value again = match.copyOfMembers();
            grow(again, u"v_strength11_club%1"_s.arg(side), stronger);
            for (int season = 0; season < Seasons; ++season) {
                again.set(u"gmt_time"_s, 1'600'000'000 + season);
                const auto [home, away] = resultOf(again);
                sum += home == away ? 1 : (home > away) == (side == 1) ? 3 : 0;
            }
        }
        return double(sum) / Seasons;
    };
    for (Value player : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, club}})))
        player.set(u"strength"_s, 9);
    endSeason(2);
    EXPECT_GT(points(0), 60) << "nobody has reason to grow";
    endSeason(1);
    EXPECT_LT(points(0), 55);
    EXPECT_GT(points(0), 40) << "most clubs are weaker";
    EXPECT_GT(points(5), points(0) + 3);
    const double most = host.rows().row(u"v_config_player"_s)[u"max_strength"_s].toNumber();
    for (const Value& player : host.rows().table(u"player"_s))
        EXPECT_LE(player[u"strength"_s].toNumber(), most);
}

// The best of a champion's rivals gain much in one night. Nobody becomes better than anybody can, and a file shows as much
// skill as strength. That goes for footballers who are known, and for those who are made up later.
TEST(OtherClubsTest, FootballersFitTheStrengthOfTheirClub)
{
    ManualClock clock;
    GameHost host;
    Squads squads{{host.gateway(), host.rows(), [&] { return host.time(); }}};
    const double most = host.rows().row(u"v_config_player"_s)[u"max_strength"_s].toNumber();
    QList<Value> clubs = host.rows().table(u"club"_s);
    clubs.removeIf([&](const Value& club) {
        return !host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}})).isEmpty();
    });
    ASSERT_GE(clubs.size(), 4);
    for (const bool isKnown : {true, false}) {
        for (const double change : {2.0, most}) {
            SCOPED_TRACE((isKnown ? "known, " : "made up later, ") + std::to_string(change));
            const Value club = clubs.takeFirst();
            if (isKnown)
                squads.of(club[u"club_id"_s]);
            squads.train(club, change);
            EXPECT_LE(club[u"strength11"_s].toNumber(), 11 * most);
            for (const Value& player : squads.of(club[u"club_id"_s])) {
                const double strength = player[u"strength"_s].toNumber();
                const double skill = player[u"prop_"_s + player[u"position"_s].toText()].toNumber();
                EXPECT_LE(strength, most);
                EXPECT_NEAR(skill, std::min(100.0, 10 * strength + 6), 1);
            }
        }
    }
}
