#include "gamehost/Caller.h"

#include <gtest/gtest.h>

namespace {

class WorldTest : public testing::Test {
protected:
    WorldTest() { caller->logIn(u"Robin"_s, u"kickoff"_s); }

    void getData(const QString& context, const Value& parameters) { caller->call(u"getData"_s, {context, parameters}); }
    Value process(const QString& context, const Value& parameters)
    {
        caller->call(u"processData"_s, {context, u"", parameters});
        return caller->row(u"result"_s)[u"value"_s];
    }

    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
    Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
};

} // namespace

TEST_F(WorldTest, ALineUpIsFilledSavedAndKept)
{
    getData(u"matches"_s, Value::record({{u"action"_s, u"formation"}, {u"clubId"_s, own}}));
    const Value next = caller->rows(u"match"_s).last();
    EXPECT_GT(next[u"gmt_time"_s].toNumber(), host.time());
    EXPECT_EQ(caller->rows(u"formation_base"_s).size(), 6);
    Value lineUp = caller->rows(u"formation_base"_s).last();
    EXPECT_EQ(lineUp[u"match_id"_s].toInt(), next[u"match_id"_s].toInt());

    // Somebody is taken out and comes back; the injured one does not.
    const Value keeper = lineUp[u"player1_id"_s];
    lineUp.set(u"player1_id"_s, 0);
    lineUp.set(u"player2_id"_s, host.rows().row(u"player.injured"_s)[u"player_id"_s]);
    getData(u"formationFill"_s, lineUp);
    const Value filled = caller->row(u"formation_base"_s);
    EXPECT_EQ(filled[u"player1_id"_s].toInt(), keeper.toInt());
    EXPECT_NE(filled[u"player2_id"_s].toInt(), lineUp[u"player2_id"_s].toInt());
    EXPECT_GT(filled[u"player2_id"_s].toInt(), 0);

    Value choices = filled.copyOfMembers();
    choices.set(u"tactic"_s, u"prop_pressing");
    choices.set(u"preset_slots_ids"_s, Value::list({2}));
    const Value saved = process(u"setFormation"_s, choices)[u"formation_base"_s];
    EXPECT_EQ(saved[u"tactic"_s].toText(), u"prop_pressing");
    EXPECT_EQ(saved[u"formation_base_id"_s].toInt(), next[u"formation_base_id1"_s].toInt());
    caller->call(u"getElements"_s,
                 {u"formation_preset", u"int", Value::record({{u"club_id"_s, own}}), 0, 0, u"slot", u"asc"});
    ASSERT_EQ(caller->rows(u"formation_preset"_s).size(), 6);
    EXPECT_EQ(caller->rows(u"formation_preset"_s)[1][u"tactic"_s].toText(), u"prop_pressing");
    EXPECT_EQ(caller->rows(u"formation_preset"_s)[1][u"label"_s].toText(), u"cup");

    // After the deadline the match keeps what it has.
    host.rows().row(u"match.next"_s).set(u"gmt_time"_s, host.time() + 60);
    choices.set(u"tactic"_s, u"none");
    EXPECT_FALSE(process(u"setFormation"_s, choices).has(u"formation_base"_s));
}

TEST_F(WorldTest, EveryClubHasASquadThatFitsItsStrength)
{
    for (const Value& club : host.rows().table(u"club"_s)) {
        getData(u"foreignClub"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}}));
        const QList<Value> players = caller->rows(u"player"_s);
        EXPECT_EQ(players.size(), 25) << qPrintable(club[u"name"_s].toText());
        QList<double> strengths;
        for (const Value& player : players)
            strengths.append(player[u"strength"_s].toNumber());
        std::sort(strengths.rbegin(), strengths.rend());
        EXPECT_NEAR(std::accumulate(strengths.begin(), strengths.begin() + 11, 0.0), club[u"strength11"_s].toNumber(),
                    5);
    }
}

TEST_F(WorldTest, TheTrainingWeekKeepsWhatIsChosen)
{
    getData(u"trainingplanWeek"_s, {});
    ASSERT_EQ(caller->rows(u"v_trainingplan"_s).size(), 7);
    const Value monday = caller->rows(u"v_trainingplan"_s).first();
    EXPECT_EQ(monday[u"weekday"_s].toText(), u"monday");
    const Value slot = monday[u"session2"_s][u"slot1"_s];
    const Value choice = slot[u"possiblePrograms"_s].items().last();
    caller->call(
        u"setElement"_s,
        {u"trainingplan_session", slot[u"sessionId"_s], u"set_program",
         Value::record(
             {{u"sessionIndex"_s, 2}, {u"programSlotIndex"_s, 1}, {u"programId"_s, choice}, {u"day"_s, u"monday"}})});
    EXPECT_TRUE(caller->isOk());
    const auto chosen = [&] {
        getData(u"trainingplanDay"_s, Value::record({{u"day"_s, u"monday"}}));
        return caller->row(u"v_trainingplan"_s)[u"session2"_s][u"slot1"_s][u"programId"_s].toInt();
    };
    EXPECT_EQ(chosen(), choice.toInt());

    // A saved plan brings back what the week was before.
    caller->call(u"processData"_s, {u"trainingplanPreset", u"apply", Value::record({{u"presetIndex"_s, 1}})});
    EXPECT_EQ(caller->rows(u"v_trainingplan"_s).size(), 7);
    EXPECT_EQ(chosen(), slot[u"programId"_s].toInt());

    getData(u"trainingReport"_s, Value::record({{u"clubId"_s, own}}));
    ASSERT_EQ(caller->rows(u"training_report"_s).size(), 7);
    for (const Value& report : caller->rows(u"training_report"_s)) {
        for (const Value& gain : report[u"v_players_skill_gained"_s].items())
            EXPECT_TRUE(report[u"v_players"_s].has(gain[u"id"_s].toText()));
    }
}

TEST_F(WorldTest, WhoBidsMostGetsThePlayer)
{
    getData(u"transferSearch"_s,
            Value::record({{u"offset"_s, 0},
                           {u"limit"_s, 20},
                           {u"filter"_s, Value::record({{u"type"_s, Value::record({{u"position"_s, u"mid"}})}})}}));
    EXPECT_GT(caller->answer[u"meta"_s][u"foundRows"_s].toInt(), 5);
    const Value auction = caller->rows(u"transferplayer"_s).first();
    EXPECT_EQ(auction[u"position"_s].toText(), u"mid");
    const auto bid = [&](double amount) {
        caller->call(u"setElement"_s, {u"transferplayer", auction[u"transferplayer_id"_s], u"agent_bid",
                                       Value::record({{u"bid"_s, amount}})});
        return caller->row(u"transferplayer"_s);
    };
    bid(10);
    EXPECT_FALSE(caller->isOk());
    const double value = auction[u"mv"_s].toNumber();
    const Value won = bid(value * 1.5);
    EXPECT_EQ(won[u"bidder_club_id"_s].toInt(), own.toInt());
    EXPECT_LT(won[u"act_bid"_s].toNumber(), value * 1.5);

    const double money = host.rows().row(u"club.own"_s)[u"money"_s].toNumber();
    host.rows().byId(u"transferplayer"_s, won[u"transferplayer_id"_s]).set(u"transfer_stamp"_s, host.time() - 1);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(caller->row(u"player"_s)[u"surname"_s].toText(), won[u"surname"_s].toText());
    EXPECT_EQ(caller->row(u"club"_s)[u"money"_s].toNumber(), money - won[u"act_bid"_s].toNumber());
}

TEST_F(WorldTest, EveryLeagueHasItsTableAndItsMatches)
{
    struct Case {
        QString country;
        int layer;
        int division;
        int clubs;
    };
    for (const auto& [country, layer, division, clubs] :
         {Case{u"INT"_s, 2, 1, 12}, Case{u"int"_s, 1, 1, 12}, Case{u"DE"_s, 2, 2, 12}, Case{u"DE"_s, 3, 1, 0}}) {
        SCOPED_TRACE(qPrintable(country + QString::number(layer)));
        Value league =
            Value::record({{u"season"_s, 5}, {u"layer"_s, layer}, {u"division"_s, division}, {u"ccode"_s, country}});
        getData(u"getLeague"_s, league);
        const QList<Value> table = caller->rows(u"league"_s);
        ASSERT_EQ(table.size(), clubs);
        league = league.copyOfMembers();
        league.set(u"match_type"_s, u"league");
        caller->call(u"getElements"_s, {u"match", country, league, 0, 0, u"gmt_time", u"ASC"});
        const QList<Value> matches = caller->rows(u"match"_s);
        EXPECT_EQ(matches.size(), clubs * 11);
        for (const Value& entry : table) {
            int points = 0;
            int played = 0;
            for (const Value& match : matches) {
                const int side = sideOf(match, entry[u"club_id"_s]);
                if (side == 0 || !match[u"played"_s].toBool())
                    continue;
                const int difference = match[u"goals_1"_s].toInt() - match[u"goals_2"_s].toInt();
                ++played;
                points += difference == 0 ? 1 : (difference > 0) == (side == 1) ? 3 : 0;
            }
            EXPECT_EQ(entry[u"points"_s].toInt(), points);
            EXPECT_EQ(entry[u"played_games"_s].toInt(), played);
        }
    }
}

TEST_F(WorldTest, AMatchIsPlayedWhileOneLooks)
{
    Value match = host.rows().row(u"match.next"_s);
    host.world().matches().kickOff(match, 100);
    caller->call(u"getElement"_s, {u"v_liveticker_match", match[u"match_id"_s]});
    const Value home = caller->row(u"v_liveticker_match"_s)[u"home"_s];
    EXPECT_EQ(home[u"players"_s].keys().size(), 25);
    EXPECT_TRUE(home[u"formation_base_000"_s].isRecord());

    getData(u"ticker"_s,
            Value::record({{u"action"_s, u"get_matchevents"}, {u"match_id"_s, match[u"match_id"_s]}, {u"from"_s, 0}}));
    const QList<Value> events = caller->rows(u"matchevent"_s);
    EXPECT_EQ(events.first()[u"event_type"_s].toText(), u"kickoff1");
    int goals = 0;
    for (const Value& event : events) {
        goals += event[u"event_type"_s].toText() == u"goal" && event[u"gmt_time"_s].toNumber() <= host.time();
        for (const Value& snippet : event[u"v_snippets"_s].items())
            EXPECT_FALSE(snippet[u"snip"_s].toText().contains(u'%')) << qPrintable(event.dump());
    }
    const Value score = match[u"v_live_goals"_s];
    EXPECT_EQ(score.at(0).toInt() + score.at(1).toInt(), goals);

    // It ends: the table counts it, and everybody hears of it.
    const int games = host.rows().row(u"league.own"_s)[u"played_games"_s].toInt();
    host.world().matches().kickOff(match, 110);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(caller->row(u"match"_s)[u"played"_s].toInt(), 1);
    EXPECT_EQ(host.rows().row(u"league.own"_s)[u"played_games"_s].toInt(), games + 1);

    caller->call(u"getElement"_s, {u"v_match_report", match[u"match_id"_s]});
    EXPECT_FALSE(caller->row(u"v_match_report"_s)[u"key_events"_s].items().isEmpty());
}
