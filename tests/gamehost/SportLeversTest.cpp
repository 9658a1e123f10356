#include "gamehost/TwoWeeks.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/LineUps.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TrainingDay.h"
#include "gamehost/world/World.h"
#include "gamehost/world/YouthPlayers.h"

#include <gtest/gtest.h>

namespace {

// The line-up with which the club plays friendlies, such as those of lead(), unless it chooses another one.
Value planOf(Club& club)
{
    return club.rows(u"formation_preset"_s, Value::record({{u"label"_s, u"friendly"}})).first();
}

QList<Value> startersOf(Club& club)
{
    QList<Value> players;
    for (int place = 1; place <= Starters; ++place)
        players.append(club.host.rows().byId(u"player"_s, planOf(club)[u"player%1_id"_s.arg(place)]));
    return players;
}

Choice withoutEmployee(const QString& job)
{
    return [job](Club& club) { club.dismiss(job); };
}

// The next three spend money on the head coach: on his pay, his training, and a better one.
Value headCoach(Club& club)
{
    return club.rows(u"employee"_s, Value::record({{u"v_employee_type"_s, u"coach"}, {u"status"_s, u"hired"}}))
        .first()[u"employee_id"_s];
}
void payMore(Club& club)
{
    EXPECT_TRUE(club.set(u"employee"_s, headCoach(club), u"wage_and_bonus"_s,
                         Value::record({{u"selectedIncreaseID"_s, 2}, {u"selectedBonusID"_s, 2}})));
}
void trainCoach(Club& club)
{
    EXPECT_TRUE(
        club.set(u"employee"_s, headCoach(club), u"start_training"_s,
                 Value::record({{u"sRole"_s, u"coach"}, {u"nDuration"_s, 3}, {u"nAspirantOfSameTypeID"_s, 0}})));
}
void advertiseForCoach(Club& club)
{
    EXPECT_TRUE(
        club.process(u"Employee"_s, u"create_job_ad"_s, Value::record({{u"sEmpType"_s, u"coach"}, {u"nSkill"_s, 80}})));
    const Value applicant = club.rows(u"employee"_s, Value::record({{u"v_employee_type"_s, u"coach"}})).last();
    EXPECT_TRUE(club.set(u"employee"_s, applicant[u"employee_id"_s], u"hire"_s));
}

// Watches a film for each session of the week.
void watchFilms(Club& club)
{
    for (const Value& day : club.rows(u"v_trainingplan"_s)) {
        for (int number = 1; number <= 6; ++number) {
            const Value session = day[u"session%1"_s.arg(number)][u"slot1"_s][u"sessionId"_s];
            EXPECT_TRUE(
                club.process(u"videoAds"_s, u"getFyberParameters"_s,
                             Value::record({{u"context_type"_s, u"training_session"}, {u"context_id"_s, session}})));
            EXPECT_TRUE(club.process(u"videoAds"_s, u"rewardFyberVideo"_s, Value::record({{u"data"_s, u""}})));
        }
    }
}

// Puts a card of that name into the club's deck, and returns its kind.
Value takeCard(Club& club, const QString& name)
{
    const Value card = club.rows(u"card"_s, Value::record({{u"name"_s, name}})).first();
    const Value kind = Value::record({{u"card_id"_s, card[u"card_id"_s]}});
    for (const Value& former : club.rows(u"v_card_stack"_s, kind))
        club.host.rows().remove(u"v_card_stack"_s, former);
    club.host.rows().add(u"v_card_stack"_s, kind).set(u"amount"_s, 1);
    return card;
}

void playCard(Club& club, const QString& name, const QString& table, const Value& id)
{
    const Value card = takeCard(club, name)[u"card_id"_s];
    EXPECT_TRUE(club.set(table, id, u"play_card"_s, Value::record({{u"cardId"_s, card}})));
}

// Returns how often each skill has grown after 500 days of training, how often somebody was hurt, and how often a young
// defender has learned something. The footballers are as good and as fit again each morning.
std::map<QString, int> manyDays(const Choice& choose)
{
    Club club;
    choose(club);
    double now = 0;
    const Host host{club.host.gateway(), club.host.rows(), [&now] { return now; }};
    Squads squads(host);
    TrainingDay training(host, squads);
    YouthPlayers youth(host, squads);
    for (Value former : club.rows(u"youthplayer"_s))
        former.set(u"released"_s, 1);
    for (int count = 0; count < 11; ++count)
        youth.add(u"def"_s, 1).set(u"recruited"_s, 1);
    std::map<QString, int> figures;
    for (int day = 0; day < 500; ++day) {
        now = day * days::Day;
        for (Value player : club.squad()) {
            player.set(u"injury"_s, 0);
            for (const QString& skill : {u"kep"_s, u"def"_s, u"mid"_s, u"wng"_s, u"off"_s})
                player.set(u"prop_"_s + skill, 50);
        }
        const QList<Value> week = club.rows(u"v_trainingplan"_s);
        Value plan = week[day % week.size()].copyOfMembers();
        plan.set(u"startstamp"_s, now);
        const Value report = training.train(plan);
        figures[u"injuries"_s] += report[u"injury_player_id"_s].toInt() > 0;
        for (const Value& player : report[u"v_players_skill_gained"_s].items()) {
            for (const Value& skill : player[u"aSkills"_s].items())
                ++figures[skill.toText()];
        }
        // By then the young ones have nothing left to learn.
        if (day < 100)
            figures[u"youth"_s] += int(youth.train().size());
    }
    return figures;
}

// Returns by how many goals the club wins a match on average, over many that differ in luck only.
double lead(Club& club)
{
    constexpr int Matches = 2000;
    Value match = club.host.rows().add(u"match"_s, Value::record({{u"match_type"_s, u"friendly"},
                                                                  {u"club_1_id"_s, club.row()[u"club_id"_s]},
                                                                  {u"club_2_id"_s, 7002},
                                                                  {u"gmt_time"_s, std::floor(club.host.time())}}));
    // Kicks off, by which the match gets the strength of both line-ups.
    club.host.world().moveOn();
    Value again = match.copyOfMembers();
    double sum = 0;
    for (int number = 0; number < Matches; ++number) {
        again.set(u"gmt_time"_s, 1'600'000'000 + number);
        const Goals goals = resultOf(again);
        sum += goals.home - goals.away;
    }
    // Ends the match without its consequences, such as tired legs.
    match.set(u"played"_s, 1);
    return sum / Matches;
}

} // namespace

// What the texts of buildings, gear, staff and films promise shows within two weeks.
TEST(SportLeversTest, WhatHePaysForMakesTheTeamBetter)
{
    const auto building = [](const QString& name) { return [name](Club& club) { club.build(name); }; };
    const auto endPremium = [](Club& club) { club.host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false); };
    expectEachMoves({
        {"luxury training centre", building(u"training_5_stars"_s), u"skills"_s, Lever::Rises},
        {"films for the training", watchFilms, u"skills"_s, Lever::Rises},
        {"no premium", endPremium, u"skills"_s, Lever::Falls},
        {"no head coach", withoutEmployee(u"coach"_s), u"skills"_s, Lever::Falls},
        {"a rise and a bonus", payMore, u"skills"_s, Lever::Rises},
        {"a coach's training", trainCoach, u"skills"_s, Lever::Rises},
        {"a job ad", advertiseForCoach, u"skills"_s, Lever::Rises},
        {"no goalkeeping coach", withoutEmployee(u"goalkeeping"_s), u"keeping"_s, Lever::Falls},
        {"no assistant coach", withoutEmployee(u"assistant"_s), u"tactics"_s, Lever::Falls},
        {"no fitness coach", withoutEmployee(u"fitness"_s), u"freshness"_s, Lever::Falls},
        {"a doctor", [](Club& club) { club.hire(u"doctor"_s); }, u"injury"_s, Lever::Falls},
        {"luxury medical centre", building(u"medical_5_stars"_s), u"injury"_s, Lever::Falls},
        {"no youth coach", withoutEmployee(u"youth"_s), u"talents"_s, Lever::Falls},
        {"luxury youth academy", building(u"youth_5_stars"_s), u"talents"_s, Lever::Rises},
    });
}

// What moves little needs more days than the season has.
TEST(SportLeversTest, GearAndGrassShowInTheLongRun)
{
    const auto upgrade = [](const QString& name) { return [name](Club& club) { club.buyUpgrade(name); }; };
    auto usual = manyDays([](Club&) {});
    for (const QString& skill : {u"kep"_s, u"def"_s, u"wng"_s, u"off"_s})
        EXPECT_GT(manyDays(upgrade(u"training_"_s + skill))[skill], usual[skill]) << qPrintable(skill);
    EXPECT_GT(manyDays(upgrade(u"youth_def"_s))[u"youth"_s], usual[u"youth"_s]);
    EXPECT_GT(manyDays(withoutEmployee(u"physiotherapist"_s))[u"injuries"_s], usual[u"injuries"_s]);
    EXPECT_LT(manyDays([](Club& club) { club.build(u"gras_5"_s); })[u"injuries"_s], usual[u"injuries"_s]);
}

// The same dice, with each choice and without it.
TEST(SportLeversTest, WhoLeadsAndWhoPlaysShowsInTheResults)
{
    const auto leadWith = [](const Choice& choose) {
        Club club;
        club.host.world().moveOn();
        choose(club);
        return lead(club);
    };
    const double usual = leadWith([](Club&) {});
    const auto leastExperienced = [](Club& club) {
        const auto experience = [](const Value& player) { return player[u"prop_experience"_s].toInt(); };
        planOf(club).set(u"captain"_s, std::ranges::min(startersOf(club), {}, experience)[u"player_id"_s]);
    };
    EXPECT_LT(leadWith(leastExperienced), usual) << "captain";
    EXPECT_GT(leadWith([](Club& club) { playCard(club, u"team_spirit"_s, u"club"_s, club.row()[u"club_id"_s]); }),
              usual)
        << "team spirit";
    EXPECT_GT(leadWith([](Club& club) { club.hire(u"mental"_s); }), usual) << "mental coach";
    EXPECT_LT(leadWith([](Club& club) { club.dismiss(u"coach"_s); }), usual) << "head coach";
    EXPECT_GT(leadWith([](Club& club) {
                  for (Value player : startersOf(club))
                      player.set(u"talent_level"_s, 3);
              }),
              usual)
        << "talents";
    EXPECT_GT(leadWith([](Club& club) {
                  for (const Value& player : startersOf(club)) {
                      if (player[u"foot"_s].toText() != u"b")
                          playCard(club, u"footchange"_s, u"player"_s, player[u"player_id"_s]);
                  }
              }),
              usual)
        << "other foot";
}

// "A team that rests now and then is fresh when it matters." Who always gives all gains nothing by it in the end.
TEST(SportLeversTest, EffortCostsWhatItBrings)
{
    // Returns the lead of a team that has played for three weeks with one effort, and plays the next match with another.
    const auto leadAfter = [](int before, int now) {
        Club club;
        for (Value lineUp : club.rows(u"formation_preset"_s) + club.rows(u"formation_base"_s))
            lineUp.set(u"engagement"_s, before);
        for (int day = 0; day < 21; ++day)
            club.pass(1);
        planOf(club).set(u"engagement"_s, now);
        // What the results have done to the form is another matter.
        for (Value player : club.squad())
            player.set(u"prop_form"_s, 70);
        return lead(club);
    };
    constexpr int None = 0, Usual = 50, All = 100;
    const double usual = leadAfter(Usual, Usual), always = leadAfter(All, All), never = leadAfter(None, None);
    EXPECT_GT(leadAfter(None, All), always);
    EXPECT_GT(leadAfter(Usual, All), usual);
    EXPECT_LT(leadAfter(Usual, None), usual);
    EXPECT_NEAR(always, usual, 0.1);
    EXPECT_NEAR(never, usual, 0.1);
}

TEST(SportLeversTest, TheYouthPlaysAsItIsLinedUp)
{
    // Returns by how many goals the club's youth wins in two weeks.
    const auto lead = [](const Choice& choose) {
        Club club;
        choose(club);
        for (int day = 0; day < 14; ++day)
            club.pass(1);
        club.caller->call(u"getData"_s,
                          {u"youthPlayers", Value::record({{u"filter"_s, u"activeSquadWithYouthConfig"}})});
        int sum = 0;
        for (const Value& match : club.rows(u"youthmatch"_s)) {
            const int side = sideOf(match, club.row()[u"club_id"_s]);
            const int home = match[u"goals_1"_s].toInt() - match[u"goals_2"_s].toInt();
            sum += side == 1 ? home : side == 2 ? -home : 0;
        }
        return sum;
    };
    EXPECT_LT(lead([](Club& club) {
                  const Value lineUp = club.host.rows().row(u"v_config_youth"_s)[u"youth_formation_preset"_s];
                  for (int place = 1; place <= Starters; ++place)
                      Value(lineUp).set(u"player%1_id"_s.arg(place), 0);
              }),
              lead([](Club&) {}));
}

// "An opponent as strong as I am", a handicap, and extra time alone.
TEST(SportLeversTest, OneOnOnesKeepToTheirTerms)
{
    const auto terms = [](const QString& strength, int handicap) {
        return Value::record({{u"handicap"_s, handicap},
                              {u"overtime"_s, 1},
                              {u"penalty"_s, 0},
                              {u"strengthType"_s, strength},
                              {u"paymentType"_s, u"stars"},
                              {u"torvel1on1ChainId"_s, nullptr}});
    };
    constexpr double Minute = 1.0 / (24 * 60);
    const auto arrangement = [](Club& club) { return club.rows(u"v_torvel1on1"_s).first()[u"running_torvel_1on1"_s]; };
    for (int search = 0; search < 5; ++search) {
        Club club;
        club.pass(search * Minute);
        ASSERT_TRUE(club.process(u"torvel1on1Matchmaking"_s, u"create"_s, terms(u"equal"_s, 0)));
        club.pass(Minute);
        EXPECT_NEAR(arrangement(club)[u"strength_1"_s].toNumber(), arrangement(club)[u"strength_2"_s].toNumber(), 4);
    }

    // The weakest club that accepts a challenge, by its id.
    const auto strengths = [&](int handicap) {
        Club club;
        QList<Value> rivals = club.rows(u"club"_s);
        rivals.removeIf(
            [](const Value& rival) { return rival[u"club_id"_s].toInt() % 4 < 2 || !rival[u"account_id"_s].toBool(); });
        const Value rival =
            std::ranges::min(rivals, {}, [](const Value& rival) { return rival[u"strength11"_s].toNumber(); });
        // The handicap leaves each side its coach, its effort and its tactic.
        club.dismiss(u"coach"_s);
        for (Value plan : club.rows(u"formation_preset"_s)) {
            plan.set(u"engagement"_s, 50);
            plan.set(u"tactic"_s, u"none");
        }
        Value challenge = terms(u"any"_s, handicap);
        challenge.set(u"clubId"_s, rival[u"club_id"_s]);
        challenge.set(u"clubDb"_s, rival[u"club_db"_s]);
        challenge.set(u"prepay"_s, 0);
        EXPECT_TRUE(club.process(u"torvel1on1"_s, u"invite"_s, challenge));
        club.pass(Minute);
        const Value match = arrangement(club)[u"v_match"_s];
        club.pass(4 * Minute);
        return match[u"host_attack_2"_s].toNumber() / match[u"host_attack_1"_s].toNumber();
    };
    EXPECT_LT(strengths(0), 0.8);
    EXPECT_NEAR(strengths(1), 1, 0.05);

    QHash<QString, int> endings;
    for (int id = 1; id < 300; ++id)
        ++endings[endingOf(Value::record({{u"match_id"_s, id},
                                          {u"gmt_time"_s, 1'700'000'000},
                                          {u"host_has_overtime"_s, true},
                                          {u"v_strength11_club1"_s, 60},
                                          {u"v_strength11_club2"_s, 60}}))];
    EXPECT_GT(endings[u"overtime"_s], 30);
    EXPECT_EQ(endings[u"penalty"_s], 0);
}

TEST(SportLeversTest, ADismissedCoachIsGoneEverywhere)
{
    Club club;
    const auto read = [&](const QString& operation, const QList<Value>& arguments) {
        club.caller->call(operation, arguments);
        return club.caller->row(operation == u"getData" ? u"result"_s : u"stats_club"_s);
    };
    const auto youthCoach = [&] {
        return read(u"getData"_s,
                    {u"youthPlayers",
                     Value::record(
                         {{u"filter"_s, u"activeSquadWithYouthConfig"}})})[u"value"_s][u"config"_s][u"youth_trainer"_s];
    };
    const auto figures = [&] {
        return read(u"getElements"_s,
                    {u"stats_club", u"int", Value::record({{u"club_id"_s, club.row()[u"club_id"_s]}})});
    };
    EXPECT_TRUE(youthCoach().isRecord());
    const int staff = figures()[u"cs_employee_num"_s].toInt();
    EXPECT_GT(figures()[u"cs_employee_strength_coach"_s].toInt(), 0);
    club.dismiss(u"youth"_s);
    club.dismiss(u"coach"_s);
    EXPECT_TRUE(youthCoach().isNone());
    EXPECT_EQ(figures()[u"cs_employee_strength_coach"_s].toInt(), 0);
    EXPECT_EQ(figures()[u"cs_employee_num"_s].toInt(), staff - 2);
}

// The sessions that are closed name the building and the career level that open them.
TEST(SportLeversTest, TheClubGrowsIntoItsClosedSessions)
{
    Club club;
    club.row().set(u"v_career_level"_s, 7);
    const auto states = [&club] {
        club.caller->call(u"getData"_s, {u"trainingplanWeek", nullptr});
        std::map<QString, int> count;
        for (const Value& day : club.caller->rows(u"v_trainingplan"_s)) {
            for (int number = 1; number <= 6; ++number)
                ++count[day[u"session%1"_s.arg(number)][u"slot1"_s][u"state"_s].toText()];
        }
        return count;
    };
    using Count = std::map<QString, int>;
    EXPECT_EQ(states(), (Count{{u"locked"_s, 2}, {u"unlockable"_s, 1}, {u"unlocked"_s, 39}}));
    club.row().set(u"v_career_level"_s, 12);
    EXPECT_EQ(states(), (Count{{u"unlockable"_s, 3}, {u"unlocked"_s, 39}}));
    club.build(u"training_4"_s);
    EXPECT_EQ(states(), (Count{{u"unlocked"_s, 42}}));
}

// "Lends you a defender for a season", which has four weeks. The card brings the career points that it names.
TEST(SportLeversTest, ABorrowedFootballerStaysForASeason)
{
    Club club;
    const Value card = takeCard(club, u"loan_defender"_s);
    const double points = club.row()[u"v_career_points_total"_s].toNumber(), came = club.host.time();
    club.caller->call(u"processData"_s,
                      {u"hireLoanPlayer", nullptr, Value::record({{u"cardId"_s, card[u"card_id"_s]}})});
    ASSERT_TRUE(club.caller->isOk());
    EXPECT_EQ(club.row()[u"v_career_points_total"_s].toNumber() - points, card[u"career_points"_s].toNumber());
    const Value id = club.caller->row(u"player"_s)[u"player_id"_s];
    const auto isThere = [&] {
        return looselyEqual(club.host.rows().byId(u"player"_s, id)[u"club_id"_s], club.row()[u"club_id"_s]);
    };
    club.pass(27);
    EXPECT_TRUE(isThere());
    club.pass(2);
    EXPECT_FALSE(isThere());
    club.caller->call(u"getData"_s, {u"career", Value::record({{u"playerId"_s, id}})});
    const Value stay = club.caller->rows(u"result"_s).value(1)[u"value"_s];
    EXPECT_EQ(stay[u"club_name"_s].toText(), club.row()[u"name"_s].toText());
    EXPECT_NEAR(stay[u"stamp_from"_s].toNumber(), came, 60);
}
