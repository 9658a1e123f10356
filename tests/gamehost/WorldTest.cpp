#include "core/config/WireNames.h"
#include "gamehost/Caller.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/TransferHistory.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>

namespace {

// Asks the game host as the client does, and looks at what becomes of the rows. Figures without another origin are
// those of the host's row files.
class WorldTest : public testing::Test {
protected:
    WorldTest() { caller->logIn(u"Robin"_s, u"kickoff"_s); }

    void getData(const QString& context, const Value& parameters) { caller->call(u"getData"_s, {context, parameters}); }
    // Returns what the call has brought as its result.
    Value process(const QString& context, const Value& parameters)
    {
        caller->call(u"processData"_s, {context, u"", parameters});
        return caller->row(u"result"_s)[u"value"_s];
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
    Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
};

} // namespace

// Only the line-up's other footballers can play, so that a substitute must.
TEST_F(WorldTest, ASubstituteStepsInForAStarter)
{
    getData(u"matches"_s, Value::record({{u"action"_s, u"formation"}, {u"clubId"_s, own}}));
    const Value lineUp = caller->rows(u"formation_base"_s).last();
    const auto idAt = [](const Value& row, int number) { return row[u"player%1_id"_s.arg(number)].toInt(); };
    constexpr int Hurt = 5, FirstSubstitute = 12, LastSubstitute = 16;
    std::set<int> healthy, substitutes;
    for (int number = 1; number <= LastSubstitute; ++number)
        if (number != Hurt)
            (number < FirstSubstitute ? healthy : substitutes).insert(idAt(lineUp, number));
    healthy.insert(substitutes.begin(), substitutes.end());
    for (Value player : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own}})))
        player.set(u"injury"_s, healthy.contains(player[u"player_id"_s].toInt()) ? 0 : 30);
    getData(u"formationFill"_s, lineUp);
    EXPECT_TRUE(substitutes.contains(idAt(caller->row(u"formation_base"_s), Hurt)));
}

TEST_F(WorldTest, ALineUpIsFilledSavedAndKept)
{
    getData(u"matches"_s, Value::record({{u"action"_s, u"formation"}, {u"clubId"_s, own}}));
    const Value next = caller->rows(u"match"_s).last();
    EXPECT_GT(next[u"gmt_time"_s].toNumber(), host.time());
    // Before the line-up of the next match come those of the last five.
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
    // The second preset, which is for the cup, takes over the same choices.
    choices.set(u"preset_slots_ids"_s, Value::list({2}));
    const Value saved = process(u"setFormation"_s, choices)[u"formation_base"_s];
    EXPECT_EQ(saved[u"tactic"_s].toText(), u"prop_pressing");
    EXPECT_EQ(saved[u"formation_base_id"_s].toInt(), next[u"formation_base_id1"_s].toInt());
    caller->call(u"getElements"_s,
                 {u"formation_preset", u"int", Value::record({{u"club_id"_s, own}}), 0, 0, u"slot", u"asc"});
    ASSERT_EQ(caller->rows(u"formation_preset"_s).size(), 6);
    EXPECT_EQ(caller->rows(u"formation_preset"_s)[1][u"tactic"_s].toText(), u"prop_pressing");
    EXPECT_EQ(caller->rows(u"formation_preset"_s)[1][u"label"_s].toText(), u"cup");

    // Whoever is sold leaves no gap, neither here nor in the preset, and his tasks don't get lost.
    const Value kept = host.rows().byId(u"formation_base"_s, saved[u"formation_base_id"_s]);
    const Value captain = kept[u"captain"_s];
    const auto placesOf = [&](const Value& player) {
        QStringList places = kept.keys();
        places.removeIf([&](const QString& column) {
            return !column.startsWith(u"player") || !looselyEqual(kept[column], player);
        });
        return places;
    };
    const QStringList place = placesOf(captain);
    caller->call(u"setElement"_s,
                 {u"player", captain, wire::PLAYER_SELL,
                  Value::record({{u"price"_s, host.rows().byId(u"player"_s, captain)[u"v_current_sv"_s]}})});
    ASSERT_TRUE(caller->isOk());
    const Value successor = kept[u"captain"_s];
    EXPECT_TRUE(looselyEqual(host.rows().byId(u"player"_s, successor)[u"club_id"_s], own));
    EXPECT_EQ(placesOf(successor), place);
    EXPECT_GT(host.rows().table(u"formation_preset"_s)[1][place.value(0)].toInt(), 0);

    // A minute before its kick-off the deadline is over, and the match keeps the line-up that it has.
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
        EXPECT_EQ(caller->rows(u"club_building"_s).size(), 24);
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

    // The other one is another week.
    const auto lastSkillOf = [&](int preset) {
        getData(u"trainingplanPreset"_s, Value::record({{u"index"_s, preset}}));
        return caller->row(u"v_trainingplan_preset"_s)[u"monday"_s][u"session5"_s][u"slot1"_s][u"programId"_s].toInt();
    };
    EXPECT_NE(lastSkillOf(1), lastSkillOf(2));

    getData(u"trainingReport"_s, Value::record({{u"clubId"_s, own}}));
    ASSERT_EQ(caller->rows(u"training_report"_s).size(), 7);
    for (const Value& report : caller->rows(u"training_report"_s)) {
        for (const Value& gain : report[u"v_players_skill_gained"_s].items())
            EXPECT_TRUE(report[u"v_players"_s].has(gain[u"id"_s].toText()));
    }
    const Value told =
        host.rows().matching(u"club_user_event"_s, Value::record({{u"ent_table"_s, u"training_report"}})).value(0);
    for (const QString& figure : {u"weekday"_s, u"efficiency"_s, u"num_participants"_s})
        EXPECT_EQ(told[u"ent"_s][figure].toText(), caller->rows(u"training_report"_s).first()[figure].toText());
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
    // So little is refused.
    bid(10);
    EXPECT_FALSE(caller->isOk());
    const double value = auction[u"mv"_s].toNumber();
    // The club may have laid something aside for this auction already.
    const bool isLeading = looselyEqual(auction[u"bidder_club_id"_s], own);
    const double money = host.rows().row(u"club.own"_s)[u"money"_s].toNumber() +
                         (isLeading ? auction[u"agent_max_bid"_s].toNumber() : 0);
    const Value won = bid(value * 1.5);
    EXPECT_EQ(won[u"bidder_club_id"_s].toInt(), own.toInt());
    EXPECT_LT(won[u"act_bid"_s].toNumber(), value * 1.5);

    // The highest bid is set aside at once, and the club pays only what the auction comes to.
    EXPECT_EQ(caller->row(u"club"_s)[u"money"_s].toNumber(), money - won[u"agent_max_bid"_s].toNumber());
    host.rows().byId(u"transferplayer"_s, won[u"transferplayer_id"_s]).set(u"transfer_stamp"_s, host.time() - 1);
    caller->call(u"processData"_s, {u"tick"});
    const Value newcomer = caller->row(u"v_datastorageplayer"_s)[u"player"_s].items().last();
    EXPECT_EQ(newcomer[u"surname"_s].toText(), won[u"surname"_s].toText());
    EXPECT_EQ(newcomer[u"v_max_sv"_s].toNumber(), value);
    // Nobody has read when his old contract ended.
    constexpr double Season = 28 * 86'400;
    EXPECT_GT(newcomer[u"v_contract_end"_s].toNumber(), host.time() + Season);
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
    // Countries are known in capitals and in small letters. Germany has no third layer.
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
        // Twelve clubs meet each other twice.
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

TEST_F(WorldTest, AMatchIsPlayedWhileSomebodyLooks)
{
    Value match = host.rows().row(u"match.next"_s);
    // The match began a hundred minutes ago. It ends within the next ten.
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
        // No placeholder, such as "%1", is left in the texts.
        for (const Value& snippet : event[u"v_snippets"_s].items())
            EXPECT_FALSE(snippet[u"snip"_s].toText().contains(u'%')) << qPrintable(event.dump());
    }
    const Value score = match[u"v_live_goals"_s];
    EXPECT_EQ(score.at(0).toInt() + score.at(1).toInt(), goals);

    // The match ends: the table counts it, and everybody hears of it.
    const int games = host.rows().row(u"league.own"_s)[u"played_games"_s].toInt();
    host.world().matches().kickOff(match, 110);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(caller->row(u"match"_s)[u"played"_s].toInt(), 1);
    EXPECT_EQ(host.rows().row(u"league.own"_s)[u"played_games"_s].toInt(), games + 1);

    const auto report = [&] {
        caller->call(u"getElement"_s, {u"v_match_report", match[u"match_id"_s]});
        return caller->row(u"v_match_report"_s);
    };
    EXPECT_FALSE(report()[u"key_events"_s].items().isEmpty());

    // The report still names a footballer who has left since.
    const QString side = looselyEqual(match[u"club_1_id"_s], own) ? u"home"_s : u"away"_s;
    const Value id = report()[u"formation_"_s + side][u"player7_id"_s];
    const Value price = host.rows().byId(u"player"_s, id)[u"v_current_sv"_s];
    caller->call(u"setElement"_s, {u"player", id, wire::PLAYER_SELL, Value::record({{u"price"_s, price}})});
    EXPECT_FALSE(looselyEqual(caller->row(u"player"_s)[u"club_id"_s], own));
    const Value formation = report()[u"formation_"_s + side];
    EXPECT_EQ(formation[u"player7_id"_s].toInt(), 0);
    EXPECT_EQ(formation[u"v_unavailable_players"_s][u"player7_id"_s].toInt(), id.toInt());
    EXPECT_EQ(report()[u"player_"_s + side][u"transfer_player"_s].at(0)[u"player_id"_s].toInt(), id.toInt());
}

TEST_F(WorldTest, ACupMatchGoesOnUntilSomebodyWins)
{
    QSet<QString> endings;
    for (int id = 1; id < 200; ++id) {
        const Value match = Value::record({{u"match_id"_s, id},
                                           {u"host_needs_winner"_s, true},
                                           {u"v_strength11_club1"_s, 60},
                                           {u"v_strength11_club2"_s, 60}});
        const auto [home, away] = resultOf(match);
        const QList<Moment> moments = momentsOf(match);
        const Goals told = goalsAt(match, lengthOf(match));
        EXPECT_NE(home, away);
        EXPECT_EQ(told.home, home) << id;
        EXPECT_EQ(told.away, away) << id;
        EXPECT_EQ(moments.last().type, u"end");
        EXPECT_EQ(moments.last().seconds, lengthOf(match));
        endings.insert(endingOf(match));
    }
    // Some end after 90 minutes, some after extra time and some by penalties.
    EXPECT_EQ(endings.size(), 3);
}

TEST_F(WorldTest, EveryPlayedCardIsGoneOnce)
{
    constexpr int Injury = 1023, Form = 1011, Focus = 1028, SquadSpot = 1033, TopPlayer = 1042, Training = 1038,
                  Midfielder = 152, LongContract = 1027, Attack = 1004, FreeKicks = 1005;
    // Returns how many such cards the club has beside those that lie on a match.
    const auto playable = [&](int card) {
        const Value held = host.rows().matching(u"v_card_stack"_s, Value::record({{u"card_id"_s, card}})).value(0);
        return held[u"amount"_s].toInt() - held[u"played"_s].toInt();
    };
    // Plays a card on the row of that id. Returns whether the host takes it.
    const auto play = [&](const QString& table, const Value& id, const QString& action, int card) {
        const int before = playable(card);
        caller->call(u"setElement"_s, {table, id, action, Value::record({{u"cardId"_s, card}})});
        EXPECT_EQ(playable(card), caller->isOk() ? before - 1 : before);
        EXPECT_EQ(caller->row(u"v_card_stack"_s).isRecord(), caller->isOk());
        return caller->isOk();
    };
    const Value injured = host.rows().row(u"player.injured"_s);
    const Value id = injured[u"player_id"_s];
    const int days = injured[u"injury"_s].toInt();
    EXPECT_TRUE(play(u"player"_s, id, u"play_card"_s, Injury));
    EXPECT_EQ(caller->row(u"player"_s)[u"injury"_s].toInt(), days - 4);
    // A footballer gets one card a day for his condition, and nobody gets one that would do nothing.
    EXPECT_FALSE(play(u"player"_s, id, u"play_card"_s, Form));
    EXPECT_FALSE(play(u"player"_s, id, u"play_card"_s, Focus));
    EXPECT_TRUE(play(u"club"_s, own, u"play_card"_s, SquadSpot));
    // The club had only one of these.
    EXPECT_FALSE(play(u"club"_s, own, u"play_card"_s, SquadSpot));
    constexpr int SomeTopPlayer = 61;
    EXPECT_TRUE(play(u"top_player"_s, SomeTopPlayer, u"buy_top_player"_s, TopPlayer));
    EXPECT_EQ(caller->row(u"player"_s)[u"strength"_s].toNumber(), 9.4);
    EXPECT_TRUE(play(u"trainingplan_card"_s, 1, u"set_cards"_s, Training));
    process(u"hireLoanPlayer"_s, Value::record({{u"cardId"_s, Midfielder}}));
    const Value borrowed = caller->rows(u"player"_s).value(0);
    EXPECT_EQ(borrowed[u"position"_s].toText(), u"mid");
    EXPECT_FALSE(play(u"player"_s, borrowed[u"player_id"_s], u"play_card"_s, LongContract)) << "he goes back in time";
    EXPECT_TRUE(play(u"player"_s, id, u"play_card"_s, LongContract));

    // Until shortly before the second half another card can take the place of the one on a match. When the match is
    // over, the card is used up.
    const Value match = host.rows().row(u"match.next"_s);
    const auto playOnMatch = [&](int card) {
        process(u"setHalftimeCard"_s, Value::record({{u"matchId"_s, match[u"match_id"_s]}, {u"cardId"_s, card}}));
        return caller->isOk();
    };
    EXPECT_TRUE(playOnMatch(Attack));
    EXPECT_EQ(playable(Attack), 0);
    EXPECT_TRUE(playOnMatch(FreeKicks));
    EXPECT_EQ(playable(Attack), 1);
    EXPECT_EQ(caller->row(u"match"_s)[u"v_user_played_card"_s].toInt(), FreeKicks);
    host.world().matches().kickOff(match, 70);
    constexpr int NoCard = 0;
    EXPECT_FALSE(playOnMatch(NoCard));
    host.world().matches().kickOff(match, 110);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(caller->row(u"v_card_stack"_s)[u"amount"_s].toInt(), 0);
}

TEST_F(WorldTest, PacksAreBoughtAndOpened)
{
    const auto held = [&] {
        int sum = 0;
        for (const Value& stack : host.rows().table(u"v_card_stack"_s))
            sum += stack[u"amount"_s].toInt();
        return sum;
    };
    const double stars = host.rows().row(u"v_club_resources"_s)[u"stars"_s].toNumber();
    int before = held();
    process(u"buyCard"_s, Value::record({{u"cardId"_s, 1001}, {u"bundle"_s, true}}));
    EXPECT_EQ(held(), before + 1);
    EXPECT_EQ(caller->row(u"v_club_resources"_s)[u"stars"_s].toNumber(), stars - 11);

    getData(u"cardDeckBooster"_s, {});
    const QList<Value> packs = caller->rows(u"v_card_deck_booster"_s);
    ASSERT_EQ(packs.size(), 4);
    const auto open = [&](const QString& action, const Value& parameters) {
        before = held();
        caller->call(u"processData"_s, {u"unpackBooster", action, parameters});
        int found = 0;
        for (const Value& card : caller->row(u"v_unpacked_booster"_s)[u"cards"_s].items())
            found += card[u"cnt"_s].toInt();
        EXPECT_EQ(held(), before + found);
        return found;
    };
    const Value first = Value::record({{u"id"_s, packs.first()[u"boosterpack_account_id"_s]}});
    EXPECT_EQ(open(u"unpack"_s, first), packs.first()[u"boosterpack"_s][u"v_cards_in_pack"_s].toInt());
    EXPECT_EQ(caller->row(u"v_card_deck_booster_amount"_s)[u"sumBooster"_s].toInt(), 3);
    EXPECT_EQ(open(u"unpack"_s, first), 0);
    EXPECT_FALSE(caller->isOk());
    // The other three packs hold so many cards.
    EXPECT_EQ(open(u"unpackAll"_s, {}), 13);
}

TEST_F(WorldTest, YouthPlayersAreFoundScoutedAndObserved)
{
    const auto read = [&](const QString& filter) {
        getData(u"youthPlayers"_s, Value::record({{u"filter"_s, filter}}));
        return caller->row(u"result"_s)[u"value"_s];
    };
    const auto set = [&](const Value& player, const QString& action, const Value& parameters) {
        caller->call(u"setElement"_s, {u"youthplayer", player[u"youthplayer_id"_s], action, parameters});
        return caller->row(u"youthplayer"_s);
    };
    constexpr int FullScouting = 1046;
    const Value suggested = read(u"suggestedForScoutingWithConfig"_s)[u"suggested"_s];
    const Value newcomer = suggested.at(0);
    // What nobody knows yet is -1.
    EXPECT_EQ(newcomer[u"strength"_s].toInt(), -1);
    const Value found = set(newcomer, u"scout"_s, Value::record({{u"cardId"_s, FullScouting}}));
    EXPECT_GT(found[u"strength"_s].toNumber(), 0);
    EXPECT_GT(found[u"age"_s].toInt(), 0);
    EXPECT_EQ(found[u"nature"_s].toText(), u"-1");

    const Value squad = read(u"activeSquadWithYouthConfig"_s)[u"squad"_s];
    const Value released = squad.at(0);
    set(found, u"recruit"_s, Value::record({{u"release_youthplayer_id"_s, released[u"youthplayer_id"_s]}}));
    EXPECT_TRUE(caller->isOk());
    EXPECT_EQ(read(u"activeSquadWithYouthConfig"_s)[u"squad"_s].size(), squad.size());

    // Two slots of observation are taken already.
    const Value id = Value::record({{u"youthplayer_id"_s, found[u"youthplayer_id"_s]}});
    caller->call(u"processData"_s, {u"youthObserve", u"youthplayer_start_observe", id});
    EXPECT_EQ(caller->row(u"youthplayer"_s)[u"observe"_s].toInt(), 3);

    // Who is known takes no slot, whether it is free or another one's, and costs nothing.
    Value known = host.rows().byId(u"youthplayer"_s, squad.at(1)[u"youthplayer_id"_s]);
    known.set(u"observe"_s, 0);
    known.set(u"observe_progress"_s, 13);
    const double money = host.rows().row(u"v_club_resources"_s)[u"money"_s].toNumber();
    const Value both = Value::record(
        {{u"youthplayer_id"_s, known[u"youthplayer_id"_s]}, {u"switchWithPlayer_id"_s, found[u"youthplayer_id"_s]}});
    for (const QString& action : {u"youthplayer_start_observe"_s, u"youthplayer_switch_observe"_s}) {
        caller->call(u"processData"_s, {u"youthObserve", action, both});
        EXPECT_FALSE(caller->isOk());
    }
    EXPECT_EQ(known[u"observe"_s].toInt(), 0);
    EXPECT_EQ(host.rows().row(u"v_club_resources"_s)[u"money"_s].toNumber(), money);
}

TEST_F(WorldTest, TheYouthAcademyKeepsItsSlotsWhileItIsRepaired)
{
    const auto slots = [this] { return host.rows().row(u"v_config_youth"_s)[u"youth_observe_slots"_s].toInt(); };
    const int before = slots();
    const Value plot = host.rows().matching(u"club_building"_s, Value::record({{u"v_category"_s, u"youth"}})).first();
    caller->call(u"setElement"_s, {u"club_building", plot[u"club_building_id"_s], u"arena_repair"});
    ASSERT_TRUE(caller->isOk());
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(slots(), before);
}

TEST_F(WorldTest, AYouthPlayerIsPromotedOnceAndOnlyWhenReady)
{
    Value club = host.rows().row(u"club.own"_s);
    const Value isHere = Value::record({{u"recruited"_s, 1}, {u"promoted"_s, 0}, {u"released"_s, 0}});
    const auto youth = [&](bool isReady) {
        QList<Value> players = host.rows().matching(u"youthplayer"_s, isHere);
        players.removeIf([&](const Value& player) { return player[u"v_is_promoteable"_s].toBool() != isReady; });
        return players;
    };
    const auto promote = [&](const Value& player) {
        const Value id = player[u"youthplayer_id"_s];
        caller->call(u"setElement"_s, {u"youthplayer", id, u"promote", Value::record({{u"youthplayer_id"_s, id}})});
        return caller->isOk();
    };
    const qsizetype size = host.rows().matching(u"youthplayer"_s, isHere).size();
    const Value talent = youth(true).first();
    EXPECT_FALSE(promote(youth(false).first()));
    const Value places = club[u"max_squad_size"_s];
    club.set(u"max_squad_size"_s, 25);
    EXPECT_FALSE(promote(talent));
    club.set(u"max_squad_size"_s, places);
    ASSERT_TRUE(promote(talent));
    const Value player = caller->row(u"player"_s);
    EXPECT_EQ(player[u"surname"_s].toText(), talent[u"surname"_s].toText());
    EXPECT_EQ(player[u"position"_s].toText(), talent[u"type"_s].toText().toLower());
    EXPECT_GT(player[u"v_contract_end"_s].toNumber(), host.time() + 100 * days::Day);
    const Value number = Value::record({{u"club_id"_s, own}, {u"trikot_number"_s, player[u"trikot_number"_s]}});
    EXPECT_EQ(host.rows().matching(u"player"_s, number).size(), 1);
    // His career begins now.
    getData(u"career"_s, Value::record({{u"playerId"_s, player[u"player_id"_s]}}));
    ASSERT_EQ(caller->rows(u"result"_s).size(), 1);
    EXPECT_GT(caller->row(u"result"_s)[u"value"_s][u"stamp_from"_s].toNumber(), host.time() - 60);
    // A newcomer fills his place.
    EXPECT_EQ(host.rows().matching(u"youthplayer"_s, isHere).size(), size);
    EXPECT_FALSE(promote(talent));
}

TEST_F(WorldTest, BuildersWorkThroughTheirQueue)
{
    constexpr int Ground = 6001, LevelThree = 310, LevelFour = 311, LevelFive = 312, ShabbyPlace = 382;
    const auto row = [&](const Value& id) { return host.rows().byId(u"club_building"_s, id); };
    const auto order = [&](const Value& id, const QString& action, const Value& parameters) {
        caller->call(u"setElement"_s, {u"club_building", id, action, parameters});
        return caller->isOk();
    };
    const auto money = [&] { return host.rows().row(u"club.own"_s)[u"money"_s].toNumber(); };
    // One job is under way. The training ground gets the other builders, and the repair has to wait.
    const double before = money();
    ASSERT_TRUE(order(Ground, u"arena_upgrade"_s, Value::record({{u"arena_building_id"_s, LevelFour}})));
    EXPECT_EQ(money(), before - 507000);
    const Value shabby = host.rows()
                             .matching(u"club_building"_s, Value::record({{u"position"_s, ShabbyPlace}}))
                             .value(0)[u"club_building_id"_s];
    ASSERT_TRUE(order(shabby, u"arena_repair"_s, Value::record({{u"pos"_s, 2}})));
    EXPECT_EQ(row(Ground)[u"build_queue_pos"_s].toInt(), 2);
    EXPECT_GT(row(Ground)[u"v_finish_time"_s].toNumber(), host.time());
    EXPECT_EQ(row(shabby)[u"v_finish_time"_s].toInt(), 0);
    EXPECT_FALSE(order(Ground, u"arena_upgrade"_s, Value::record({{u"arena_building_id"_s, LevelFive}})));

    const double duration = row(Ground)[u"build_duration"_s].toNumber();
    // A push halves the time that the work takes.
    caller->call(u"setElement"_s, {u"construction_push", 0, u"push", Value::record({{u"club_building_id"_s, Ground}})});
    EXPECT_NEAR(row(Ground)[u"build_duration"_s].toNumber(), duration / 2, 2);

    // The work is over: the building stands, and the waiting job begins.
    row(Ground).set(u"v_finish_time"_s, host.time() - 1);
    caller->call(u"processData"_s, {u"buildQueue"});
    EXPECT_EQ(caller->row(u"club_building"_s)[u"club_building_id"_s].toInt(), Ground);
    EXPECT_EQ(row(Ground)[u"level"_s].toInt(), 4);
    EXPECT_EQ(row(Ground)[u"v_queued"_s].toInt(), 0);
    EXPECT_GT(row(shabby)[u"v_finish_time"_s].toNumber(), host.time());

    // To build again what has stood there costs nothing. A job that is stopped leaves the building as it is.
    const double rest = money();
    ASSERT_TRUE(order(Ground, u"arena_upgrade"_s, Value::record({{u"arena_building_id"_s, LevelThree}})));
    EXPECT_EQ(money(), rest);
    ASSERT_TRUE(order(Ground, u"arena_abort"_s, {}));
    EXPECT_EQ(row(Ground)[u"arena_building_id"_s].toInt(), LevelFour);
}

// Each decoration has a picture of its own, and so has the site on which one is built.
TEST_F(WorldTest, WhoBuildsADecorationSeesWhichOne)
{
    constexpr int Lawn = 613, Fountain = 453;
    QStringList pictures;
    for (const Value& kind : host.rows().table(u"arena_building"_s)) {
        const QString picture = kind[u"image"_s].toText();
        EXPECT_TRUE(kind[u"category"_s].toText() != u"decoration" || !pictures.contains(picture))
            << qPrintable(picture);
        pictures.append(picture);
    }
    const Value plot = host.rows().matching(u"club_building"_s, Value::record({{u"position"_s, Lawn}})).value(0);
    caller->call(u"setElement"_s, {u"club_building", plot[u"club_building_id"_s], u"arena_upgrade",
                                   Value::record({{u"arena_building_id"_s, Fountain}})});
    ASSERT_TRUE(caller->isOk());
    EXPECT_FALSE(pictures.contains(plot[u"v_image"_s].toText())) << qPrintable(plot[u"v_image"_s].toText());
}

TEST_F(WorldTest, AStadiumGetsItsNameThemeAndUpgrades)
{
    const auto rename = [&](const QString& name) {
        caller->call(u"setElement"_s, {u"club", own, u"arena_name", Value::record({{u"arena_name"_s, name}})});
        return caller->isOk() ? QString() : caller->row(u"exception_showclient"_s)[u"code"_s].toText();
    };
    // The first name belongs to another stadium, and the second one begins with a blank.
    EXPECT_EQ(rename(u"Waldstadion"_s), u"CLUB_2");
    EXPECT_EQ(rename(u" The Quay"_s), u"CLUB_3");
    EXPECT_EQ(rename(u"The Quay"_s), QString());
    EXPECT_EQ(caller->row(u"club"_s)[u"arena_name"_s].toText(), u"The Quay");

    constexpr int Garden = 3;
    const auto theme = [&](const QString& action, int id) {
        caller->call(u"processData"_s, {u"arenaTheme", action, Value::record({{u"arena_theme_id"_s, id}})});
        return caller->isOk();
    };
    EXPECT_FALSE(theme(u"activate"_s, Garden));
    EXPECT_TRUE(theme(u"buyTheme"_s, Garden));
    EXPECT_TRUE(theme(u"activate"_s, Garden));
    EXPECT_EQ(caller->row(u"club"_s)[u"arena_current_theme_id"_s].toInt(), Garden);

    // The upgrade is on offer, without an end.
    constexpr int Kiosk = 11, Price = 7;
    Value offer = host.rows().byId(u"building_upgrades"_s, Kiosk);
    offer.set(u"v_isDiscounted"_s, true);
    offer.set(u"v_discountPrice"_s, Price);
    offer.set(u"v_OfferEndStamp"_s, 0);
    const double stars = host.rows().row(u"v_club_resources"_s)[u"stars"_s].toNumber();
    caller->call(u"processData"_s, {u"buildingUpgrades", u"buy", Value::record({{u"building_upgrade_id"_s, Kiosk}})});
    EXPECT_EQ(caller->row(u"v_club_resources"_s)[u"stars"_s].toNumber(), stars - Price);
    const Value upgrade = caller->row(u"club_building_upgrades"_s);
    EXPECT_EQ(upgrade[u"v_valid_days"_s].toInt(), 365);
    caller->call(u"setElement"_s, {u"club_building_upgrades", upgrade[u"club_building_upgrades_id"_s], u"visibility",
                                   Value::record({{u"visible"_s, false}})});
    EXPECT_FALSE(caller->row(u"club_building_upgrades"_s)[u"visible"_s].toBool());
}

TEST_F(WorldTest, CupsAreDrawnRoundAfterRound)
{
    constexpr int OwnCup = 401, GermanCup = 402, Gold = 71;
    const auto read = [&](const QString& context, const Value& parameters) {
        getData(context, parameters);
        return caller->row(u"result"_s)[u"value"_s];
    };
    const Value first = read(u"nationalCup"_s, Value::record({{u"action"_s, u"getInitial"}}));
    // State 2 tells that the club is still in the cup.
    EXPECT_EQ(first[u"club_cup_state"_s].toInt(), 2);
    EXPECT_EQ(first[u"club_cup_round"_s].toInt(), 2);
    EXPECT_EQ(first[u"vectCurKOMatchesTree"_s].size(), 4);
    const Value tree =
        read(u"nationalCup"_s,
             Value::record(
                 {{u"action"_s, u"getKOMatchesTree"}, {u"cup_id"_s, GermanCup}, {u"round"_s, 1}, {u"division"_s, 4}}));
    EXPECT_EQ(tree[u"vectCurKOMatchesTree"_s].size(), 4);

    // The last match of a round brings the next one.
    for (const Value& match : host.rows().matching(
             u"match"_s, Value::record({{u"match_type"_s, u"cup"}, {u"v_cup_id"_s, OwnCup}, {u"v_round"_s, 2}})))
        // So many minutes ago that the match is over.
        host.world().matches().kickOff(match, 150);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(host.rows().byId(u"national_cup"_s, OwnCup)[u"in_round"_s].toInt(), 3);
    EXPECT_EQ(host.rows()
                  .matching(u"match"_s,
                            Value::record({{u"match_type"_s, u"cup"}, {u"v_cup_id"_s, OwnCup}, {u"v_round"_s, 3}}))
                  .size(),
              4);

    const Value masters = read(u"masters"_s, Value::record({{u"action"_s, u"getInitial"}}));
    // In the masters, state 2 tells that the club plays in a group.
    EXPECT_EQ(masters[u"club_cup_state"_s].toInt(), 2);
    EXPECT_EQ(masters[u"vectCurrentLeagueGroup"_s].size(), 4);
    EXPECT_EQ(masters[u"vectCurClassGrpPrelimMatches"_s].size(), 12);
    EXPECT_EQ(masters[u"nCurrentLeagueGroupID"_s].toInt(), masters[u"club_cup_prelim_group"_s].toInt());
    const Value gold = read(
        u"masters"_s, Value::record({{u"action"_s, u"getForeignClass"}, {u"im_event_id"_s, Gold}, {u"group_id"_s, 2}}));
    // The gold class has played its six rounds in groups. It is in its tree (state 1), and there in the second round.
    EXPECT_EQ(gold[u"dataCurrentCup"_s][u"v_masters_state"_s].toInt(), 1);
    EXPECT_EQ(gold[u"vectCurKOMatchesTree"_s].size(), 4);
    EXPECT_EQ(gold[u"nCurrentKOMatchesTreeOfRound"_s].toInt(), 8);
    EXPECT_EQ(gold[u"attendeesOfClass"_s].size(), 32);
}

TEST_F(WorldTest, TheBankLendsAndKeepsMoney)
{
    const auto money = [&] { return host.rows().row(u"club.own"_s)[u"money"_s].toNumber(); };
    const auto deal = [&](const QString& action, const Value& parameters) {
        const double before = money();
        caller->call(u"processData"_s, {u"bank", action, parameters});
        return money() - before;
    };
    EXPECT_EQ(deal(u"new_investment"_s, Value::record({{u"amount"_s, 50000}, {u"duration"_s, 2}})), -50000);
    const Value investment = caller->row(u"bank"_s);
    EXPECT_EQ(investment[u"v_profit"_s].toInt(), 600);
    // To cancel an investment costs a twentieth of it. The gateway misspells the word.
    EXPECT_EQ(deal(u"cancel_investement"_s, Value::record({{u"bank_id"_s, investment[u"bank_id"_s]}})), 47500);
    const Value fee = host.rows().table(u"income_cashbook"_s).last();
    EXPECT_EQ(fee[u"category"_s].toText(), u"interest");
    EXPECT_EQ(fee[u"amount"_s].toInt(), 2500);

    // The fee of 1.5 % is paid at once.
    EXPECT_EQ(deal(u"new_loan"_s, Value::record({{u"amount"_s, 80000}})), 78800);
    const Value loan = Value::record({{u"bank_id"_s, caller->row(u"bank"_s)[u"bank_id"_s]}, {u"amount"_s, 30000}});
    EXPECT_EQ(deal(u"redeem_loan"_s, loan), -30000);
    EXPECT_EQ(caller->row(u"bank"_s)[u"amount"_s].toInt(), 50000);
    EXPECT_EQ(deal(u"redeem_loan"_s, Value::record({{u"bank_id"_s, loan[u"bank_id"_s]}, {u"amount"_s, 90000}})),
              -50000);
    EXPECT_TRUE(caller->isOk());
    EXPECT_FALSE(caller->row(u"bank"_s).isRecord());
    // The bank lends no such small sums.
    EXPECT_EQ(deal(u"new_loan"_s, Value::record({{u"amount"_s, 5}})), 0);
}

TEST_F(WorldTest, SponsorsAndStaffComeAndGo)
{
    constexpr int Coach = 9001;
    const auto set = [&](const QString& table, const Value& id, const QString& action, const Value& parameters = {}) {
        caller->call(u"setElement"_s, {table, id, action, parameters});
        return caller->isOk();
    };
    const Value contract = host.rows().row(u"sponsor_club.own"_s)[u"sponsor_club_id"_s];
    // The gateway spells it so.
    ASSERT_TRUE(set(u"sponsor_club"_s, contract, u"chancel_contract"_s));
    const QList<Value> offers = caller->rows(u"sponsor_club"_s);
    ASSERT_EQ(offers.size(), 3);
    ASSERT_TRUE(set(u"sponsor_club"_s, offers[1][u"sponsor_club_id"_s], u"accept"_s));
    EXPECT_EQ(caller->row(u"sponsor_club"_s)[u"status"_s].toText(), u"contract");
    EXPECT_FALSE(set(u"sponsor_club"_s, offers[2][u"sponsor_club_id"_s], u"accept"_s));

    // A new coach takes the place of the old one.
    caller->call(u"processData"_s,
                 {u"Employee", u"create_job_ad", Value::record({{u"sEmpType"_s, u"coach"}, {u"nSkill"_s, 40}})});
    getData(u"employee"_s, Value::record({{u"action"_s, u"get_applications"}}));
    const Value applicant = caller->rows(u"employee"_s).last();
    ASSERT_TRUE(set(u"employee"_s, applicant[u"employee_id"_s], u"hire"_s));
    EXPECT_EQ(caller->rows(u"employee"_s).value(0)[u"surname"_s].toText(), u"Wolnicka");
    EXPECT_FALSE(host.rows().byId(u"employee"_s, Coach).isRecord());
    // The new coach gets a raise, and with -1 no bonus.
    EXPECT_TRUE(set(u"employee"_s, applicant[u"employee_id"_s], u"wage_and_bonus"_s,
                    Value::record({{u"selectedIncreaseID"_s, 1}, {u"selectedBonusID"_s, -1}})));
    EXPECT_GT(caller->row(u"employee"_s)[u"wage"_s].toNumber(), applicant[u"wage"_s].toNumber());
}

namespace {

// Passes time at the host.
class WorldTime : public testing::Test {
protected:
    static constexpr double Day = 86'400'000;

    WorldTime()
    {
        // Calls need the clock to go on. It does so slowly, or they would run out of time on a busy machine.
        caller->whileWaiting = [this] { clock.advance(0.1); };
        caller->logIn(u"Robin"_s, u"kickoff"_s);
    }

    void pass(int days)
    {
        clock.advance(days * Day);
        caller->call(u"processData"_s, {u"tick", u""});
    }
    // Returns how many news have that name.
    auto told(const QString& name)
    {
        return std::ranges::count_if(host.rows().table(u"club_user_event"_s), [&](const Value& event) {
            return event[u"data_user_event"_s][u"name"_s].toText() == name;
        });
    }

    ManualClock clock;
    GameHost host;
    const Ref<Caller> caller = make<Caller>(host);
};

} // namespace

TEST_F(WorldTime, WhoGotARaiseIsReadyForTheNextOneSomeDaysLater)
{
    constexpr int Coach = 9001;
    const auto raise = [&] {
        caller->call(u"setElement"_s, {u"employee", Coach, u"wage_and_bonus",
                                       Value::record({{u"selectedIncreaseID"_s, 0}, {u"selectedBonusID"_s, -1}})});
        return caller->isOk();
    };
    EXPECT_TRUE(raise());
    clock.advance(10 * Day);
    EXPECT_FALSE(raise());
    clock.advance(4 * Day);
    EXPECT_TRUE(raise());
}

TEST_F(WorldTime, AnUpgradeOfABuildingEnds)
{
    const Value upgrade =
        host.rows().matching(u"club_building_upgrades"_s, Value::record({{u"name"_s, u"training_mid"}})).value(0);
    pass(1);
    EXPECT_EQ(upgrade[u"v_valid_days"_s].toInt(), 11);
    pass(11);
    EXPECT_FALSE(upgrade[u"v_is_valid"_s].toBool());
}

TEST_F(WorldTime, EachDayOfTheMarathonHasItsReward)
{
    const QList<Value> rewards = host.rows().table(u"login_marathon_item"_s);
    const auto current = [&] {
        const auto isCurrent = [](const Value& reward) { return reward[u"v_status"_s].toText() == u"current"; };
        EXPECT_EQ(std::ranges::count_if(rewards, isCurrent), 1);
        return std::ranges::find_if(rewards, isCurrent) - rewards.begin();
    };
    const auto first = current();
    pass(1);
    EXPECT_EQ(current(), first + 1);
    EXPECT_EQ(rewards[first][u"v_status"_s].toText(), u"unlockable");
}

TEST_F(WorldTime, ATrainingCardIsForOneDay)
{
    // Today is a Tuesday.
    constexpr int Card = 1001, Tuesday = 1;
    for (const Value& plan : host.rows().table(u"v_trainingplan"_s))
        Value(plan[u"card1"_s]).set(u"cardId"_s, Card);
    const auto tuesdaysCard = [this] {
        caller->call(u"getData"_s, {u"trainingplanWeek", Value::record()});
        return caller->rows(u"v_trainingplan"_s)[Tuesday][u"card1"_s][u"cardId"_s].toInt();
    };
    pass(1);
    EXPECT_EQ(tuesdaysCard(), Card) << "this week's plan still shows it";
    constexpr int NextCard = 1002;
    Value place = host.rows().table(u"v_trainingplan"_s)[Tuesday][u"card1"_s];
    place.set(u"cardId"_s, NextCard);
    EXPECT_EQ(tuesdaysCard(), NextCard) << "the player finds the one that he has played for the next week";
    place.set(u"cardId"_s, 0);
    pass(6);
    EXPECT_EQ(tuesdaysCard(), 0) << "none is played for the next one yet";
}

// The player plans the next Monday before he looks at the report of the last one.
TEST_F(WorldTime, ThePastWeekIsReportedAsItWasPlanned)
{
    // Today is a Tuesday.
    constexpr int Monday = 0, Tackling = 13, NoProgram = -1;
    const auto reports = [this] {
        const Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
        caller->call(u"getData"_s, {u"trainingReport", Value::record({{u"clubId"_s, own}})});
        return caller->rows(u"training_report"_s);
    };
    Value slot = host.rows().table(u"v_trainingplan"_s)[Monday][u"session2"_s][u"slot1"_s];
    const int planned = slot[u"programId"_s].toInt();
    slot.set(u"programId"_s, planned == Tackling ? NoProgram : Tackling);
    const QList<Value> past = reports();
    ASSERT_EQ(past.size(), 7);
    EXPECT_EQ(past.first()[u"v_trainingplan_history"_s][u"session2"_s][u"slot1"_s][u"programId"_s].toInt(), planned);
    for (const Value& report : past) {
        // A session that does not say that it is open has a padlock.
        const Value session = report[u"v_trainingplan_history"_s][u"session1"_s];
        EXPECT_EQ(session[u"slot1"_s][u"state"_s].toText(), u"unlocked") << qPrintable(report[u"weekday"_s].toText());
    }
    // What is planned for this Tuesday was planned for the last one, too.
    pass(1);
    for (const QString& figure : {u"weekday"_s, u"efficiency"_s, u"focus"_s})
        EXPECT_EQ(reports().first()[figure].toText(), past.last()[figure].toText());
}

// On the host it is the 14th of November, and an hour before midnight.
TEST_F(WorldTime, AnOrderHasTheDateOfItsDay)
{
    constexpr double AnHour = 3'600'000;
    clock.advance(AnHour);
    const Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(0)[u"packageId"_s];
    const QString receipt = uR"({"purchaseToken": "first", "productId": "%1"})"_s.arg(package.toText());
    caller->call(u"processData"_s, {u"SaiBookProduct", u"",
                                    Value::record({{u"receipt"_s, QString::fromLatin1(receipt.toLatin1().toBase64())},
                                                   {u"signature"_s, u"signed"},
                                                   {u"price"_s, 2},
                                                   {u"currency"_s, u"EUR"},
                                                   {u"productId"_s, package},
                                                   {u"deviceId"_s, nullptr}})});
    EXPECT_EQ(host.rows().table(u"v_shop_orderings"_s).last()[u"date"_s].toText(), u"15.11.2023");
}

// The plan of who is no premium member begins with the last two days.
TEST_F(WorldTime, TheNextWeekIsPlannedWithoutChangingThePast)
{
    constexpr int Tuesday = 1, Card = 1001, NoProgram = -1;
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false);
    const auto yesterday = [this] {
        caller->call(u"getData"_s, {u"trainingplanWeek", Value::record()});
        const Value plan = caller->rows(u"v_trainingplan_history"_s).last();
        return std::pair(plan[u"session2"_s][u"slot1"_s][u"programId"_s].toInt(),
                         plan[u"card1"_s][u"cardId"_s].toInt());
    };
    pass(1);
    const auto trained = yesterday();
    const Value next = host.rows().table(u"v_trainingplan"_s)[Tuesday];
    Value(next[u"session2"_s][u"slot1"_s]).set(u"programId"_s, NoProgram);
    Value(next[u"card1"_s]).set(u"cardId"_s, Card);
    EXPECT_EQ(yesterday(), trained);
}

// Nobody can have been as strong as today after each of two days on which he has become stronger.
TEST_F(WorldTime, TheReportsOfThePastWeekAgreeWithEachOtherAndWithToday)
{
    caller->call(u"getData"_s,
                 {u"trainingReport", Value::record({{u"clubId"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}})});
    const QList<Value> reports = caller->rows(u"training_report"_s);
    ASSERT_EQ(reports.size(), 7);
    const auto expectOnce = [&](const QString& gains, const QString& table) {
        QSet<quint32> stronger;
        for (const Value& report : reports) {
            for (const Value& gain : report[gains].items()) {
                const Value player = host.rows().byId(table, gain[u"id"_s]);
                EXPECT_EQ(gain[u"strength_end"_s].toNumber(), player[u"strength"_s].toNumber());
                EXPECT_GT(gain[u"strength_end"_s].toNumber(), 0);
                EXPECT_FALSE(stronger.contains(gain[u"id"_s].toUInt())) << qPrintable(player[u"surname"_s].toText());
                stronger.insert(gain[u"id"_s].toUInt());
            }
        }
        EXPECT_GT(stronger.size(), 3);
    };
    expectOnce(u"v_players_strength_gained"_s, u"player"_s);
    expectOnce(u"v_youth_players_strength_gained"_s, u"youthplayer"_s);
    QSet<QString> tips;
    for (qsizetype i = 0; i < reports.size(); ++i) {
        tips.insert(reports[i][u"v_mentor_text"_s].toText());
        for (const QString& condition : {u"stamina"_s, u"form"_s, u"freshness"_s}) {
            const QString end = u"team_%1_end"_s.arg(condition);
            EXPECT_EQ(reports[i][end].toInt(), reports.first()[end].toInt());
        }
    }
    EXPECT_EQ(tips.size(), 3);
}

// Each bid that no longer leads is told once, whether another club's agent answers at once or later. The last bid is the
// limit that the player has set.
TEST_F(WorldTime, WhoeverIsOutbidReadsSo)
{
    constexpr double Money = 50'000'000, TenSeconds = 10'000;
    const Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
    Value(host.rows().row(u"club.own"_s)).set(u"money"_s, Money);
    const auto lead = [&] {
        return std::ranges::count_if(host.rows().table(u"transferplayer"_s), [&](const Value& auction) {
            return looselyEqual(auction[u"bidder_club_id"_s], own);
        });
    };
    const auto before = lead();
    int bids = 0;
    QHash<quint32, double> limits;
    for (const Value& auction : host.rows().table(u"transferplayer"_s).mid(8)) {
        if (bids == 5 || auction[u"counter_bids"_s].toInt() == 0 || looselyEqual(auction[u"bidder_club_id"_s], own))
            continue;
        const double limit = std::floor(auction[u"act_bid"_s].toNumber() * 1.12);
        caller->call(u"setElement"_s, {u"transferplayer", auction[u"transferplayer_id"_s], u"agent_bid",
                                       Value::record({{u"bid"_s, limit}})});
        bids += caller->isOk();
        limits[auction[u"transferplayer_id"_s].toUInt()] = limit;
    }
    ASSERT_EQ(bids, 5);
    EXPECT_EQ(told(u"player_outbid"_s), before + bids - lead());
    for (int tick = 0; tick < 60; ++tick) {
        clock.advance(TenSeconds);
        caller->call(u"processData"_s, {u"tick", u""});
    }
    EXPECT_GT(told(u"player_outbid"_s), 0);
    EXPECT_EQ(told(u"player_outbid"_s), before + bids - lead());
    for (const auto [id, limit] : limits.asKeyValueRange()) {
        const Value auction = host.rows().byId(u"transferplayer"_s, id);
        if (looselyEqual(auction[u"bidder_club_id"_s], own))
            continue;
        for (const Value& bid : auction[u"last_bids"_s].values()) {
            if (looselyEqual(bid[u"club_id"_s], own)) {
                EXPECT_EQ(bid[u"bid"_s].toNumber(), limit);
            }
        }
    }
}

// He raises the most that his agent may bid, and not the price.
TEST_F(WorldTime, WhoeverLeadsAndOffersMoreStillLeads)
{
    constexpr double Money = 50'000'000, AMinute = 60'000;
    const Value club = host.rows().row(u"club.own"_s);
    setColumns(club, Value::record({{u"money"_s, Money}, {u"max_squad_size"_s, 200}}));
    const auto bid = [&](const Value& auction, double amount) {
        caller->call(u"setElement"_s, {u"transferplayer", auction[u"transferplayer_id"_s], u"agent_bid",
                                       Value::record({{u"bid"_s, std::floor(amount)}})});
    };
    const QList<Value> auctions = host.rows().table(u"transferplayer"_s).mid(8);
    for (const Value& auction : auctions)
        bid(auction, 1.1 * auction[u"mv"_s].toNumber());
    // Others bid, too.
    for (int minute = 0; minute < 30; ++minute) {
        clock.advance(AMinute);
        caller->call(u"processData"_s, {u"tick", u""});
    }
    int raised = 0;
    for (const Value& auction : auctions) {
        if (!looselyEqual(auction[u"bidder_club_id"_s], club[u"club_id"_s]))
            continue;
        const double price = auction[u"act_bid"_s].toNumber();
        bid(auction, 1.05 * auction[u"agent_max_bid"_s].toNumber());
        EXPECT_EQ(auction[u"bidder_club_id"_s].toInt(), club[u"club_id"_s].toInt());
        EXPECT_EQ(auction[u"act_bid"_s].toNumber(), price);
        ++raised;
    }
    EXPECT_GT(raised, 5);
}

TEST_F(WorldTime, InNoClubTwoFootballersWearTheSameNumber)
{
    const auto squad = [this](const Value& club) {
        caller->call(u"getData"_s, {u"foreignClub", Value::record({{u"club_id"_s, club[u"club_id"_s]}})});
        return caller->rows(u"player"_s);
    };
    // Footballers leave the own club for others. Every second one of these has its whole squad already.
    const QList<Value> clubs = host.rows().table(u"club"_s);
    for (qsizetype i = 0; i < clubs.size(); i += 2)
        squad(clubs[i]);
    const Value own = Value::record({{u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}});
    const qsizetype before = host.rows().matching(u"player"_s, own).size();
    for (Value player : host.rows().matching(u"player"_s, own))
        player.set(u"v_contract_end"_s, host.time() + 60);
    clock.advance(Day);
    caller->call(u"processData"_s, {u"tick", u""});
    ASSERT_LT(host.rows().matching(u"player"_s, own).size(), before);
    for (const Value& club : clubs) {
        const QList<Value> players = squad(club);
        QSet<int> numbers;
        for (const Value& player : players)
            numbers.insert(player[u"trikot_number"_s].toInt());
        EXPECT_EQ(numbers.size(), players.size()) << qPrintable(club[u"name"_s].toText());
    }
}

// The player sells a footballer, gets another one in an auction, and visits a club. Then he looks up the career of each
// one whom a club's transfers name, and of those on the transfer market.
TEST_F(WorldTime, EachCareerFollowsTheTransfers)
{
    const auto careerOf = [this](const Value& player) {
        caller->call(u"getData"_s, {u"career", Value::record({{u"playerId"_s, player[u"player_id"_s]}})});
        QList<Value> stays;
        for (const Value& result : caller->rows(u"result"_s))
            stays.append(result[u"value"_s]);
        return stays;
    };
    const auto clubOf = [this](const Value& row) {
        return host.rows().byId(u"club"_s, row[u"club_id"_s])[u"name"_s].toText();
    };
    const Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
    const Value sold = host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own}})).first();
    caller->call(u"setElement"_s, {u"player", sold[u"player_id"_s], wire::PLAYER_SELL,
                                   Value::record({{u"price"_s, sold[u"v_current_sv"_s]}})});
    ASSERT_TRUE(caller->isOk());
    EXPECT_EQ(careerOf(sold).value(0)[u"stamp_from"_s].toNumber(), std::floor(host.time()));
    Value won = host.rows().matching(u"transferplayer"_s, Value::record({{u"bidder_club_id"_s, own}})).first();
    won.set(u"transfer_stamp"_s, std::floor(host.time()));
    pass(0);
    EXPECT_EQ(careerOf(won).value(0)[u"stamp_from"_s].toNumber(), won[u"transfer_stamp"_s].toNumber());
    caller->call(u"getData"_s, {u"foreignClub", Value::record({{u"club_id"_s, won[u"club_id"_s]}})});
    for (const Value& transfer : host.rows().table(u"transfer_history"_s)) {
        // Nobody can look up those who have ended their career.
        if (transfer[u"v_player"_s].isNone())
            continue;
        const QString time = transfer[u"status"_s].toText() == u"sold" ? u"stamp_until"_s : u"stamp_from"_s;
        EXPECT_TRUE(std::ranges::any_of(careerOf(transfer), [&](const Value& stay) {
            return stay[u"club_name"_s].toText() == clubOf(transfer) && looselyEqual(stay[time], transfer[u"stamp"_s]);
        })) << qPrintable(nameOf(transfer) + u' ' + clubOf(transfer));
    }
    for (const Value& auction : host.rows().matching(u"transferplayer"_s, Value::record({{u"finished"_s, false}})))
        EXPECT_EQ(careerOf(auction).value(0)[u"club_name"_s].toText(), clubOf(auction)) << qPrintable(nameOf(auction));
}

TEST_F(WorldTime, TheAchievementForPurchasesCameWithTheLastOfThem)
{
    const Value achievement =
        host.rows().matching(u"club_achievement"_s, Value::record({{u"v_name"_s, u"player_bought"}})).first();
    const Value bought =
        Value::record({{u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}, {u"status"_s, u"bought"}});
    QList<double> purchases;
    for (const Value& transfer : host.rows().matching(u"transfer_history"_s, bought))
        purchases.append(transfer[u"stamp"_s].toNumber());
    std::ranges::sort(purchases);
    EXPECT_NEAR(achievement[u"passed_stamp"_s].toNumber(), purchases[achievement[u"v_value_max"_s].toInt() - 1], 60);
}

TEST_F(WorldTime, ALoanCostsWhatTheBankHasSaid)
{
    for (const Value& deal : host.rows().table(u"bank"_s))
        host.rows().remove(u"bank"_s, deal);
    caller->call(u"processData"_s, {u"bank", u"new_loan", Value::record({{u"amount"_s, 10000}})});
    const qsizetype before = host.rows().table(u"income_cashbook"_s).size();
    pass(60);
    EXPECT_TRUE(host.rows().table(u"bank"_s).isEmpty());
    double paid = 0;
    for (const Value& line : host.rows().table(u"income_cashbook"_s).mid(before))
        if (const QString category = line[u"category"_s].toText(); category == u"bank" || category == u"interest")
            paid += line[u"amount"_s].toNumber();
    // 5.5 % of interest. The fee is paid already.
    EXPECT_EQ(paid, 10550);
}

TEST_F(WorldTime, ABuildingThatWasSpedUpIsToldWhenItIsDone)
{
    constexpr int Ground = 6001, LevelThree = 310, LevelFour = 311, Minute = 60;
    const auto order = [this](const QString& table, int id, const QString& action, const Value& parameters) {
        caller->call(u"setElement"_s, {table, id, action, parameters});
        return caller->isOk();
    };
    ASSERT_TRUE(
        order(u"club_building"_s, Ground, u"arena_upgrade"_s, Value::record({{u"arena_building_id"_s, LevelFour}})));
    const Value plot = host.rows().byId(u"club_building"_s, Ground);
    Value(plot).set(u"v_finish_time"_s, host.time() + 80 * Minute);
    pass(0);
    const auto before = told(u"construction_finished"_s);
    // It is a quarter past, and the player leaves at once. At the full hour, when the host next looks, the work is over.
    ASSERT_TRUE(order(u"construction_push"_s, 0, u"push"_s, Value::record({{u"club_building_id"_s, Ground}})));
    clock.advance(60 * Minute * 1000);
    pass(0);
    ASSERT_EQ(plot[u"level"_s].toInt(), 4);
    EXPECT_EQ(told(u"construction_finished"_s), before + 1);
    // What is called off is no news.
    ASSERT_TRUE(
        order(u"club_building"_s, Ground, u"arena_upgrade"_s, Value::record({{u"arena_building_id"_s, LevelThree}})));
    pass(0);
    ASSERT_TRUE(order(u"club_building"_s, Ground, u"arena_abort"_s, {}));
    pass(0);
    EXPECT_EQ(told(u"construction_finished"_s), before + 1);
}

TEST_F(WorldTime, WhatWasTakenDownIsNoNewBuilding)
{
    constexpr int FlowerBed = 451, EmptyPlot = 450;
    const Value plot =
        host.rows().matching(u"club_building"_s, Value::record({{u"arena_building_id"_s, FlowerBed}})).value(0);
    const int reputation = host.rows().row(u"club.own"_s)[u"reputation"_s].toInt();
    const auto finished = told(u"construction_finished"_s);
    caller->call(u"setElement"_s, {u"club_building", plot[u"club_building_id"_s], u"arena_upgrade",
                                   Value::record({{u"arena_building_id"_s, EmptyPlot}})});
    ASSERT_TRUE(caller->isOk());
    pass(0);
    ASSERT_EQ(plot[u"arena_building_id"_s].toInt(), EmptyPlot);
    EXPECT_EQ(told(u"construction_finished"_s), finished);
    const Value news = host.rows().table(u"club_user_event"_s).last();
    EXPECT_EQ(news[u"data_user_event"_s][u"name"_s].toText(), u"construction_removed");
    EXPECT_EQ(news[u"locas"_s][u"building"_s].toText(), u"##label_buildingname_decoration_1##");
    EXPECT_EQ(news[u"locas"_s][u"reputation"_s].toInt(), reputation - 1);
}

TEST_F(WorldTime, EachProductionThatWaitsForThePlayerIsToldOnce)
{
    Value job = host.rows().table(u"mdse_job"_s).first();
    // Lets the production end. Returns how many news tell of it.
    const auto produce = [&] {
        const auto before = told(u"mdse_production_complete"_s);
        job.set(u"start_stamp"_s, host.time() - job[u"duration_reduced"_s].toNumber());
        pass(0);
        pass(0);
        return told(u"mdse_production_complete"_s) - before;
    };
    EXPECT_EQ(produce(), 1);
    // A supervisor begins the same job again, until his contract ends.
    const Value supervisor = host.rows().add(
        u"employee"_s, Value::record({{u"v_employee_type"_s, u"supervisor"}, {u"status"_s, u"upgradeable"}}));
    EXPECT_EQ(produce(), 0);
    host.rows().remove(u"employee"_s, supervisor);
    clock.advance(1000);
    EXPECT_EQ(produce(), 1);
}

// Robin has bid, and begun to build, before the host's start.
TEST_F(WorldTime, OnlyWhatHasGoneOutComesBack)
{
    const Value site = host.rows().matching(u"club_building"_s, Value::record({{u"v_queued"_s, 1}})).value(0);
    caller->call(u"setElement"_s, {u"club_building", site[u"club_building_id"_s], u"arena_abort"});
    ASSERT_TRUE(caller->isOk());
    // The factory is at work, too.
    const Value costs = host.rows().table(u"mdse_job"_s).first()[u"costs"_s];
    const Value order = Value::record({{u"type"_s, u"outgo"}, {u"category"_s, u"merchandise"}, {u"amount"_s, costs}});
    EXPECT_EQ(host.rows().matching(u"income_cashbook"_s, order).size(), 1);
    // By then all the auctions in which he has bid are over.
    pass(2);
    std::map<QString, double> spent;
    int returns = 0;
    for (const Value& line : host.rows().table(u"income_cashbook"_s)) {
        const QString category = line[u"category"_s].toText();
        if (category != u"reserved" && category != u"building_construction")
            continue;
        const bool comesBack = line[u"type"_s].toText() == u"income";
        double& rest = spent[category + line[u"info"_s].toText()];
        rest += line[u"amount"_s].toNumber() * (comesBack ? -1 : 1);
        returns += comesBack;
        EXPECT_GE(rest, 0) << qPrintable(line[u"info"_s].toText());
    }
    EXPECT_GT(returns, 2);
}

// Also those that were won before the host's start.
TEST_F(WorldTime, TheSponsorPaysForEachVictory)
{
    pass(10);
    const Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
    const auto victories = std::ranges::count_if(host.rows().table(u"match"_s), [&](const Value& match) {
        const QString type = match[u"match_type"_s].toText();
        const int side = sideOf(match, own);
        return side > 0 && match[u"played"_s].toBool() && leadOf(match, side) > 0 &&
               (type == u"league" || type == u"cup");
    });
    // What the sponsor pays for a day comes at midnight.
    const auto bonuses = std::ranges::count_if(host.rows().table(u"income_cashbook"_s), [](const Value& line) {
        const double stamp = line[u"stamp"_s].toNumber();
        return line[u"category"_s].toText() == u"sponsor" && stamp != days::startOf(stamp);
    });
    EXPECT_GT(victories, 5);
    EXPECT_EQ(bonuses, victories);
}

TEST_F(WorldTime, TheForecastKnowsWhatTheClubEarnsAndOwesNow)
{
    const Value own = Value::record({{u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]}});
    // Returns how much more the club expects than it has.
    const auto growth = [&] {
        caller->call(u"getElements"_s, {u"income", u"int", own, 0, 1, u"stamp", u"desc"});
        return caller->row(u"income"_s)[u"v_future"_s].toNumber() -
               host.rows().row(u"club.own"_s)[u"money"_s].toNumber();
    };
    const double before = growth();
    grow(host.rows().matching(u"player"_s, own).first(), u"wage"_s, 7000);
    EXPECT_EQ(growth(), before - 7000);
    caller->call(u"processData"_s, {u"bank", u"new_loan", Value::record({{u"amount"_s, 80'000}})});
    // Each of the eight weeks pays an eighth of the loan and of its interest, which is 5.5 per cent.
    EXPECT_EQ(growth(), before - 7000 - 10'550);
    // Of two investments only the first one comes back within the week, with its 0.6 per cent.
    for (const int weeks : {1, 2}) {
        const Value investment = Value::record({{u"amount"_s, 50'000}, {u"duration"_s, weeks}});
        caller->call(u"processData"_s, {u"bank", u"new_investment", investment});
        ASSERT_TRUE(caller->isOk());
        EXPECT_EQ(growth(), before - 7000 - 10'550 + 50'300);
    }
    const Value sponsor = host.rows().row(u"sponsor_club.own"_s);
    caller->call(u"setElement"_s, {u"sponsor_club", sponsor[u"sponsor_club_id"_s], u"chancel_contract"});
    ASSERT_TRUE(caller->isOk());
    EXPECT_LT(growth(), before - 7000 - 10'550 + 50'300 - 7 * sponsor[u"inc_base"_s].toNumber());
}

// The figures from before the host's start agree with the racks and the prices.
TEST_F(WorldTest, TheFanShopHasSoldWhatItOffers)
{
    for (const Value& day : host.rows().table(u"mdse_stats"_s)) {
        const Value product = Value::record({{u"mdse_product_type_id"_s, day[u"mdse_product_type_id"_s]}});
        const int sold = day[u"sold"_s].toInt();
        EXPECT_EQ(sold > 0, !host.rows().matching(u"mdse_rack"_s, product).isEmpty());
        const Value price = host.rows().matching(u"mdse_selling_price"_s, product).value(0)[u"price"_s];
        EXPECT_EQ(day[u"revenue"_s].toInt(), sold * price.toInt());
    }
}

TEST(EarlyMondayTest, TheCashbookKnowsNothingOfTheFuture)
{
    ManualClock clock;
    constexpr int EarlyHours = 2 * 3600;
    clock.advance((days::startOfWeek(clock.wallTime() / 1000) + days::Week + EarlyHours) * 1000 - clock.wallTime());
    GameHost host;
    for (const Value& line : host.rows().table(u"income_cashbook"_s))
        EXPECT_LE(line[u"stamp"_s].toNumber(), host.time()) << qPrintable(line[u"category"_s].toText());
}

TEST_F(WorldTest, AClubFromAbroadHasItsPlaceWhenItIsVisited)
{
    // The masters bring clubs from abroad.
    getData(u"masters"_s, Value::record({{u"action"_s, u"getInitial"}}));
    const Value abroad = host.rows().matching(u"league"_s, Value::record({{u"ccode"_s, u"DE"}})).value(0)[u"club_id"_s];
    getData(u"foreignClub"_s, Value::record({{u"club_id"_s, abroad}, {u"club_db"_s, u""}}));
    EXPECT_GT(caller->row(u"league"_s)[u"pos"_s].toInt(), 0);
}

TEST_F(WorldTest, TheScheduleTellsOfTheMastersFromTheStart)
{
    getData(u"matches"_s, Value::record({{u"action"_s, u"schedule"},
                                         {u"clubId"_s, own},
                                         {u"clubDb"_s, u""},
                                         {u"season"_s, host.rows().row(u"match.next"_s)[u"season"_s]},
                                         {u"matchType"_s, Value::list({u"masters"})}}));
    // His group has four clubs, who play each other twice.
    EXPECT_EQ(caller->rows(u"match"_s).size(), 6);
}

// The player reads of his transfers in their list, in the news, in the club's profile and in the footballers' careers.
TEST_F(WorldTest, EachPageTellsTheSameTransfers)
{
    const auto figures = [&] {
        caller->call(u"getElements"_s, {u"stats_club", u"int", Value::record({{u"club_id"_s, own}})});
        return caller->row(u"stats_club"_s);
    };
    const Value bought = Value::record({{u"club_id"_s, own}, {u"status"_s, u"bought"}});
    double dearest = 0;
    for (const Value& transfer : host.rows().matching(u"transfer_history"_s, bought)) {
        dearest = std::max(dearest, transfer[u"price"_s].toNumber());
        getData(u"career"_s, Value::record({{u"playerId"_s, transfer[u"player_id"_s]}}));
        const Value present = caller->row(u"result"_s)[u"value"_s];
        EXPECT_EQ(present[u"stamp_from"_s].toNumber(), transfer[u"stamp"_s].toNumber());
        EXPECT_TRUE(transfer[u"v_player"_s].isRecord()) << "the list says that he has ended his career";
    }
    EXPECT_GT(dearest, 0);
    EXPECT_EQ(figures()[u"cs_player_bought_maxprice"_s].toNumber(), dearest);

    const Value achievement =
        host.rows().matching(u"club_achievement"_s, Value::record({{u"v_name"_s, u"player_bought"}})).first();
    EXPECT_EQ(figures()[u"cs_player_bought_counter_total"_s].toInt(), achievement[u"v_counter"_s].toInt());

    int told = 0;
    for (const Value& event :
         host.rows().table(u"club_user_event"_s) + host.rows().table(u"club_user_event_history"_s)) {
        const QString name = event[u"data_user_event"_s][u"name"_s].toText();
        if (name != u"player_sold" && name != u"player_bought")
            continue;
        ++told;
        const QList<Value> transfers = host.rows().matching(
            u"transfer_history"_s,
            Value::record({{u"club_id"_s, own},
                           {u"status"_s, name.section(u'_', 1)},
                           {u"stamp"_s, event[name == u"player_sold" ? u"active_stamp"_s : u"active"_s]}}));
        ASSERT_EQ(transfers.size(), 1);
        EXPECT_EQ(event[u"locas"_s][u"player"_s].toText(), nameOf(transfers.first()));
        EXPECT_EQ(event[u"locas"_s][u"currency"_s].toNumber(), transfers.first()[u"price"_s].toNumber());
    }
    EXPECT_EQ(told, 2);

    const int before = figures()[u"cs_player_sold_counter_season"_s].toInt();
    const Value player = host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own}})).first();
    caller->call(u"setElement"_s, {u"player", player[u"player_id"_s], wire::PLAYER_SELL,
                                   Value::record({{u"price"_s, player[u"v_current_sv"_s]}})});
    ASSERT_TRUE(caller->isOk());
    EXPECT_EQ(figures()[u"cs_player_sold_counter_season"_s].toInt(), before + 1);
    // The history shows the value that the squad list has shown.
    const Value sale = host.rows()
                           .matching(u"transfer_history"_s,
                                     Value::record({{u"club_id"_s, own}, {u"player_id"_s, player[u"player_id"_s]}}))
                           .last();
    EXPECT_EQ(sale[u"sv"_s].toNumber(), player[u"v_max_sv"_s].toNumber());
}

TEST_F(WorldTest, TheLadderAddsUpInEachPeriod)
{
    const double season = host.rows().row(u"v_config_game"_s)[u"season_start"_s].toNumber();
    for (const auto& [period, start] :
         {std::pair(u"weekly"_s, days::startOfWeek(host.time())), {u"season"_s, season}, {u"all"_s, 0}}) {
        getData(u"torvel1on1Ladder"_s, Value::record({{u"action"_s, u"userRank"}, {u"type"_s, period}}));
        const Value rank = caller->row(u"v_torvel_1on1_ladder_rank"_s);
        const int victories = rank[u"victories"_s].toInt(), draws = rank[u"draws"_s].toInt(),
                  defeats = rank[u"defeats"_s].toInt();
        EXPECT_EQ(rank[u"matches"_s].toInt(), victories + draws + defeats);
        EXPECT_EQ(rank[u"points"_s].toInt(), 12 * victories + 5 * draws + 2 * defeats);
        // The schedule doesn't go back to the first of all one-on-ones.
        if (period == u"all") {
            EXPECT_GT(victories, 0);
            continue;
        }
        int listed = 0, won = 0;
        for (const Value& match : host.rows().matching(u"match"_s, Value::record({{u"played"_s, 1}}))) {
            const int side = sideOf(match, own);
            const bool isOneOnOne = match[u"match_type"_s].toText().startsWith(u"torvel-1on1");
            if (side == 0 || !isOneOnOne || match[u"gmt_time"_s].toNumber() < start)
                continue;
            ++listed;
            won += leadOf(match, side) > 0;
        }
        EXPECT_EQ(rank[u"matches"_s].toInt(), listed) << qPrintable(period);
        EXPECT_EQ(victories, won) << qPrintable(period);
    }
}

// The client knows the pairs of the next round before they are drawn: the upper one of two winners stands above.
TEST_F(WorldTest, TheUpperWinnerOfTheCupPlaysAtHome)
{
    getData(u"nationalCup"_s, Value::record({{u"action"_s, u"getInitial"}}));
    const auto round = [this](int number) {
        return host.rows().matching(u"match"_s, Value::record({{u"v_cup_id"_s, 401}, {u"v_round"_s, number}}));
    };
    ASSERT_FALSE(round(2).isEmpty());
    for (const Value& match : round(2)) {
        for (const Value& former : round(1)) {
            const int seat = former[u"host_place"_s].toInt() - 2 * match[u"host_place"_s].toInt();
            if (seat == 0 || seat == 1) {
                EXPECT_GT(sideOf(former, match[seat == 0 ? u"club_1_id"_s : u"club_2_id"_s]), 0);
            }
        }
    }
}

// Whatever page tells of the club's money, the cashbook has the same amount.
TEST_F(WorldTest, TheBooksKnowWhatOtherPagesTell)
{
    using Days = std::map<std::pair<QString, double>, double>;
    Days told, booked;
    const auto add = [](Days& days, const QString& category, const Value& stamp, double amount) {
        days[{category, days::startOf(stamp.toNumber())}] += amount;
    };
    for (const Value& match :
         host.rows().matching(u"match"_s, Value::record({{u"club_1_id"_s, own}, {u"played"_s, 1}})))
        add(told, u"tickets"_s, match[u"gmt_time"_s],
            match[u"visitor_seating"_s].toNumber() * match[u"ticketprice"_s].toNumber());
    for (const Value& figures : host.rows().table(u"mdse_stats"_s))
        add(told, u"merchandise"_s, figures[u"stamp"_s], figures[u"revenue"_s].toNumber());
    const double firstDay = host.rows().table(u"income_daily"_s).first()[u"stamp"_s].toNumber();
    for (const Value& event :
         host.rows().matching(u"club_user_event_history"_s, Value::record({{u"host_collected"_s, true}}))) {
        double money = 0;
        for (const Value& reward : event[u"v_rewards"_s].items())
            money += reward[u"reward_type"_s].toText() == u"money" ? reward[u"amount"_s].toNumber() : 0;
        if (money > 0 && event[u"active"_s].toNumber() >= firstDay)
            add(told, u"misc"_s, event[u"active"_s], money);
    }
    for (const Value& line : host.rows().matching(u"income_cashbook"_s, Value::record({{u"type"_s, u"income"}})))
        add(booked, line[u"category"_s].toText(), line[u"stamp"_s], line[u"amount"_s].toNumber());
    EXPECT_GT(told.size(), 30);
    for (const auto& [day, amount] : told)
        EXPECT_EQ(booked[day], amount) << qPrintable(day.first);
}

TEST_F(WorldTest, ArticlesAreMadeAndSold)
{
    constexpr int Scarf = 1, Bag = 6;
    const auto run = [&](const QString& action, const Value& parameters) {
        caller->call(u"processData"_s, {u"mdse", action, parameters});
        return caller->isOk();
    };
    ASSERT_TRUE(
        run(u"start_job"_s, Value::record({{u"mdse_product_type_id"_s, Bag}, {u"duration"_s, 7200}, {u"slot"_s, 1}})));
    Value job = host.rows().table(u"mdse_job"_s).last();
    EXPECT_FALSE(run(u"start_job"_s,
                     Value::record({{u"mdse_product_type_id"_s, Scarf}, {u"duration"_s, 7200}, {u"slot"_s, 1}})));
    job.set(u"start_stamp"_s, host.time() - 7300);
    ASSERT_TRUE(run(u"finish"_s, Value::record({{u"nId"_s, job[u"mdse_job_id"_s]}})));
    EXPECT_EQ(caller->row(u"v_mdse_club_products"_s)[u"club_product_stock"_s][u"type_6"_s].toInt(), 30);
    ASSERT_TRUE(run(u"start_selling"_s,
                    Value::record({{u"mdse_product_type_id"_s, Bag}, {u"position"_s, 2}, {u"price"_s, 20}})));
    EXPECT_EQ(caller->row(u"mdse_rack"_s)[u"amount"_s].toInt(), 30);

    const double money = host.rows().row(u"club.own"_s)[u"money"_s].toNumber();
    host.rows().row(u"v_config_mdse"_s).set(u"nNextSaleStamp"_s, host.time() - 1);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_GT(caller->row(u"club"_s)[u"money"_s].toNumber(), money);
    EXPECT_EQ(caller->row(u"v_cache_control"_s)[u"action"_s].toText(), u"mdse_sales_updated");
    EXPECT_LT(host.rows().table(u"mdse_rack"_s).last()[u"amount"_s].toInt(), 30);

    // With a supervisor the factory goes on by itself.
    host.rows().add(u"employee"_s,
                    Value::record({{u"v_employee_type"_s, u"supervisor"}, {u"status"_s, u"upgradeable"}}));
    job = host.rows().table(u"mdse_job"_s).first();
    job.set(u"start_stamp"_s, 0);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_EQ(caller->row(u"v_cache_control"_s)[u"action"_s].toText(), u"mdse_production_updated");
    EXPECT_GT(job[u"start_stamp"_s].toNumber(), 0);
}

TEST_F(WorldTest, AClubShowsItselfAsItWants)
{
    caller->call(u"getElements"_s, {u"stats_club", u"int", Value::record({{u"club_id"_s, own}})});
    EXPECT_EQ(caller->row(u"stats_club"_s)[u"cs_player_num"_s].toInt(), 25);
    getData(u"clubSearch"_s, Value::record({{u"name"_s, u"linden"}, {u"type"_s, u"club"}, {u"limit"_s, 25}}));
    EXPECT_EQ(caller->row(u"search_result"_s)[u"club_name"_s].toText(), u"SV <b>Linden</b>tal");

    const auto set = [&](const QString& action, const Value& columns) {
        caller->call(u"setElement"_s, {u"club", own, action, columns});
        return caller->row(u"club"_s);
    };
    set(u"club_name"_s, Value::record({{u"name"_s, u"SV Lindental"}}));
    EXPECT_FALSE(caller->isOk());
    EXPECT_EQ(set(u"club_name"_s, Value::record({{u"name"_s, u"Harbour City"}}))[u"name"_s].toText(), u"Harbour City");
    const Value shirt =
        Value::record({{u"jersey_type_id"_s, 9}, {u"jersey_color1"_s, 1}, {u"jersey_color2"_s, 2}, {u"home"_s, false}});
    EXPECT_EQ(set(u"set_jersey"_s, shirt)[u"v_jersey_away_pic_url"_s].toText(), u"advanced_jersey_1.swf");

    // The logo stays with this club while the manager leads his other one: host.rows() then has that one's next match.
    constexpr int Chosen = 3;
    set(u"set_logo"_s,
        Value::record({{u"logo_type_id"_s, 1}, {u"logo_color1"_s, Chosen}, {u"set_custom_logo"_s, true}}));
    for (const bool isBack : {false, true}) {
        const Value club = host.rows().row(isBack ? u"account_club.own"_s : u"account_club.second"_s);
        caller->call(u"setElement"_s, {u"account_club", club[u"account_club_id"_s], u"activate"});
        const Value match = host.rows().row(u"match.next"_s);
        EXPECT_EQ(match[u"v_standard_logo_color1_club1"_s].toInt() == Chosen, isBack);
    }
}

TEST_F(WorldTest, ManagersWriteAndBefriendEachOther)
{
    const auto mails = [&](const QString& folder) {
        getData(u"privateMessage"_s,
                Value::record({{u"action"_s, folder}, {u"chunk_index"_s, 0}, {u"chunk_size"_s, 25}}));
        return caller->rows(u"private_message"_s);
    };
    const auto friends = [&](const QString& type, const QString& request) {
        Value wish = Value::record({{u"buddyType"_s, type}});
        if (!request.isEmpty())
            wish.set(u"requestType"_s, request);
        getData(u"buddylist"_s, wish);
        return caller->rows(u"buddylist"_s);
    };
    const auto sent = mails(u"all_sended_messages"_s).size();
    const Value jonas = host.rows().row(u"account.jonas"_s)[u"account_id"_s];
    caller->call(u"processData"_s,
                 {u"privateMessage", u"write",
                  Value::record({{u"recipient_account_id"_s, jonas}, {u"header"_s, u"Hi"}, {u"body"_s, u"There"}})});
    EXPECT_EQ(mails(u"all_sended_messages"_s).size(), sent + 1);
    // The host answers for Jonas at once.
    const Value reply = mails(u"all_received_messages"_s).first();
    EXPECT_EQ(reply[u"account_2_alias"_s].toText(), u"Jonas");
    caller->call(u"processData"_s,
                 {u"privateMessage", u"delete",
                  Value::record({{u"message_ids"_s, Value::list({reply[u"private_message_id"_s]})}})});
    EXPECT_NE(mails(u"all_received_messages"_s).first()[u"private_message_id"_s].toInt(),
              reply[u"private_message_id"_s].toInt());

    // The gateway's words for requests that have come to the player, and for those that he has sent.
    constexpr Literal Received = u"empty", Sent = u"foreign";
    // A manager who is asked for friendship accepts a little later.
    const auto known = friends(u"buddy"_s, {}).size();
    const Value deniz = host.rows().row(u"account.deniz"_s)[u"account_id"_s];
    caller->call(u"processData"_s, {u"buddylistEntry", u"request", Value::record({{u"account_id"_s, deniz}})});
    ASSERT_EQ(friends(u"request"_s, Sent).size(), 1);
    Value request = host.rows().table(u"buddylist"_s).last();
    request.set(u"timestamp"_s, host.time() - 70);
    const Value incoming = friends(u"request"_s, Received).first();
    caller->call(u"setElement"_s, {u"buddylist", incoming[u"buddylist_id"_s], u"confirm"});
    // The one who was asked has accepted, and so has Robin.
    EXPECT_EQ(friends(u"buddy"_s, {}).size(), known + 2);
}

TEST_F(WorldTest, QuestsNewsAndTicketsGiveWhatTheyPromise)
{
    constexpr int Passed = 802, Open = 801, OpenTask = 8011, Investment = 404, LostMatch = 401;
    const auto resources = [&](const QString& name) { return host.rows().row(u"v_club_resources"_s)[name].toNumber(); };
    const double stars = resources(u"stars"_s);
    caller->call(u"setElement"_s, {u"club_quest", Passed, u"reward"});
    EXPECT_EQ(resources(u"stars"_s), stars + 2);
    EXPECT_EQ(caller->row(u"v_quest_list"_s).keys().size(), 2);
    caller->call(u"setElement"_s, {u"club_quest", Open, u"reward"});
    EXPECT_FALSE(caller->isOk());
    caller->call(u"processData"_s, {u"questTask", u"passed", Value::record({{u"id"_s, OpenTask}})});
    EXPECT_EQ(host.rows().byId(u"club_quest"_s, Open)[u"state"_s].toText(), u"fulfilled");

    const double money = resources(u"money"_s);
    const Value event = Value::record({{u"clubUserEventId"_s, Investment}});
    const qsizetype news = host.rows().table(u"club_user_event"_s).size();
    caller->call(u"processData"_s, {u"userEvents", u"collect", event});
    EXPECT_EQ(caller->row(u"v_user_event_list"_s).keys().size(), news - 1);
    caller->call(u"processData"_s, {u"userEvents", u"collect", event});
    EXPECT_FALSE(caller->isOk());
    EXPECT_EQ(resources(u"money"_s), money + 4320);
    EXPECT_EQ(host.rows().table(u"income_cashbook"_s).last()[u"category"_s].toText(), u"interest");
    caller->call(u"processData"_s, {u"userEvents", u"viewed", Value::record({{u"clubUserEventId"_s, LostMatch}})});
    EXPECT_EQ(caller->row(u"v_user_event_list"_s).keys().size(), news - 2);

    process(u"buyLotteryBoothTicket"_s, Value::record({{u"amount"_s, 3}}));
    ASSERT_EQ(caller->rows(u"lottery_booth_ticket"_s).size(), 3);
    const Value id = caller->rows(u"lottery_booth_ticket"_s).first()[u"lottery_booth_ticket_id"_s];
    const auto use = [&](const QString& action) {
        caller->call(u"setElement"_s, {u"lottery_booth_ticket", id, action});
        return caller->isOk();
    };
    EXPECT_FALSE(use(u"redeem"_s));
    EXPECT_TRUE(use(u"scratch"_s));
    EXPECT_TRUE(use(u"redeem"_s));
    EXPECT_FALSE(use(u"redeem"_s));
}

// What comes in a row is made up by dice with neighbouring seeds.
TEST_F(WorldTest, ChanceIsNotTheSameAgainAndAgain)
{
    // Counts how often the commonest of these values is there.
    const auto commonest = [](const QStringList& values) {
        qsizetype most = 0;
        for (const QString& value : values)
            most = std::max(most, values.count(value));
        return most;
    };
    QStringList prizes, towns, surnames;
    for (int i = 0; i < 20; ++i) {
        process(u"buyLotteryBoothTicket"_s, Value::record({{u"amount"_s, 1}}));
        const Value card = caller->row(u"lottery_booth_ticket"_s);
        prizes.append(card[u"type"_s].toText() + card[u"value"_s].toText() + card[u"foreign_id"_s].toText());
    }
    EXPECT_LE(commonest(prizes), 6) << qPrintable(prizes.join(u' '));

    getData(u"getLeague"_s,
            Value::record({{u"season"_s, 5}, {u"layer"_s, 1}, {u"division"_s, 1}, {u"ccode"_s, u"DE"}}));
    const Value land = host.rows().matching(u"towns"_s, Value::record({{u"ccode"_s, u"DE"}})).value(0);
    for (const Value& entry : caller->rows(u"league"_s))
        for (const Value& beginning : land[u"first"_s].items())
            if (host.rows().byId(u"club"_s, entry[u"club_id"_s])[u"name"_s].toText().contains(beginning.toText()))
                towns.append(beginning.toText());
    ASSERT_EQ(towns.size(), 12);
    EXPECT_LE(commonest(towns), 4) << qPrintable(towns.join(u' '));

    for (const Value& player : host.rows().table(u"youthplayer"_s))
        surnames.append(player[u"surname"_s].toText());
    EXPECT_LE(commonest(surnames), 5) << qPrintable(surnames.join(u' '));
}

TEST_F(WorldTest, TheYouthPlaysInLeaguesOfItsOwn)
{
    const Value place = Value::record({{u"season"_s, 5}, {u"layer"_s, 2}, {u"division"_s, 1}});
    caller->call(u"getElements"_s, {u"youthmatch", u"int", place, 0, 0, u"gmt_time", u"ASC"});
    const QList<Value> matches = caller->rows(u"youthmatch"_s);
    // Twelve clubs meet each other twice.
    EXPECT_EQ(matches.size(), 132);
    EXPECT_TRUE(matches.first()[u"played"_s].toBool());
    EXPECT_FALSE(matches.last()[u"played"_s].toBool());
    caller->call(u"getElements"_s, {u"league_youth", u"INT", place});
    const QList<Value> table = caller->rows(u"league_youth"_s);
    ASSERT_EQ(table.size(), 12);
    EXPECT_GT(table.first()[u"points"_s].toInt(), table.last()[u"points"_s].toInt());
    getData(u"youthPlayers"_s, Value::record({{u"filter"_s, u"activeSquadWithYouthConfig"}}));
    const Value next = caller->row(u"result"_s)[u"value"_s][u"config"_s][u"next_youthmatch"_s];
    EXPECT_GT(sideOf(next, own), 0);
    EXPECT_GT(next[u"gmt_time"_s].toNumber(), host.time());
}

// In a special cup the player backs a team in a match of the nations, which the calendar marks from then on.
TEST_F(WorldTest, ACancelledCupLeavesNoMarkInTheCalendar)
{
    const Value state = host.rows().row(u"v_torvel1on1"_s);
    QList<Value> matches;
    for (const Value& round : state[u"v_special_cup"_s][u"schedule"_s].items())
        matches += round[u"matches"_s].items();
    const Value match = *std::ranges::find_if(
        matches, [this](const Value& each) { return each[u"start_stamp"_s].toNumber() > host.time(); });
    const auto chain = [&] { return state[u"running_torvel_1on1_chain"_s]; };
    const auto order = [this](const QString& action, const Value& parameters) {
        caller->call(u"processData"_s, {u"torvel1on1", action, parameters});
        ASSERT_TRUE(caller->isOk());
    };
    const auto back = [&](const QString& side) {
        order(u"startChain"_s,
              Value::record({{u"rounds"_s, 3},
                             {u"favTeam"_s, match[side]},
                             {u"specialMatchScheduleId"_s, match[u"torvel_1on1_special_cup_match_schedule_id"_s]}}));
        EXPECT_EQ(match[u"fav_team"_s].toText(), match[side].toText());
    };
    const auto cancel = [&] {
        order(u"cancelChain"_s, Value::record({{u"torvel1on1ChainId"_s, chain()[u"torvel_1on1_chain_id"_s]}}));
    };
    back(u"team1"_s);
    cancel();
    EXPECT_TRUE(match[u"fav_team"_s].isNone());
    // The mark of a cup that he has won stays, though he backs the other team in the next one and cancels that.
    back(u"team1"_s);
    chain().set(u"v_is_active"_s, false);
    back(u"team2"_s);
    cancel();
    EXPECT_EQ(match[u"fav_team"_s].toText(), match[u"team1"_s].toText());
}
