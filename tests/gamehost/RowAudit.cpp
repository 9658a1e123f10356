#include "gamehost/RowAudit.h"

#include "gamehost/world/Days.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/TransferHistory.h"
#include "gamehost/world/World.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

void RowAudit::compare()
{
    expectPossibleDates();
    expectOnePlaceForEach();
    expectJerseysOfPresentClubs();
    expectWholeCareers();
    expectOneMatchAtATime();
    expectCountedTable();
    compareMoney();
}

void RowAudit::expectPossibleDates() const
{
    const double now = _host.time();
    // The rows of a table that have happened, or are to come, by the column with their time.
    struct Dated {
        Literal table, column;
        bool isToCome = false;
        Value which = Value::record();
    };
    const Dated all[] = {
        {u"club_user_event", u"active_stamp"},
        {u"income_cashbook", u"stamp"},
        {u"transfer_history", u"stamp"},
        {u"player", u"contract_stamp"},
        {u"player", u"v_contract_end", true},
        {u"transferplayer", u"transfer_stamp", true, Value::record({{u"finished"_s, false}})},
        {u"sponsor_club", u"contract_end", true, Value::record({{u"status"_s, u"contract"}})},
        // Whoever is out of the masters reads when the next ones begin.
        {u"v_config_masters", u"first_match", true},
        {u"match", u"gmt_time", false, Value::record({{u"played"_s, 1}})},
        {u"match", u"v_endtime", true, Value::record({{u"played"_s, 0}})},
    };
    for (const Dated& dated : all) {
        for (const Value& row : _host.rows().matching(dated.table, dated.which)) {
            const double time = row[dated.column].toNumber();
            const bool isKnown = time > 0;
            EXPECT_TRUE(!isKnown || (dated.isToCome ? time > now : time <= now))
                << qPrintable(dated.table + u' ' + row[dated.table + u"_id"_s].toText() + u' ') << (time - now) / 3600
                << " hours from now";
        }
    }
}

void RowAudit::expectOnePlaceForEach() const
{
    const Value own = _host.rows().row(u"club.own"_s)[u"club_id"_s];
    std::set<QString> numbers, members;
    for (const Value& player : _host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own}})))
        EXPECT_TRUE(numbers.insert(player[u"trikot_number"_s].toText()).second) << "two wear the same number";
    std::map<QString, int> sizes;
    for (const Value& entry : rows(u"league"_s)) {
        EXPECT_TRUE(members.insert(entry[u"club_id"_s].toText()).second) << "a club is in two leagues";
        ++sizes[entry[u"ccode"_s].toText() + entry[u"layer"_s].toText() + u'.' + entry[u"division"_s].toText()];
    }
    for (const auto& [league, size] : sizes)
        EXPECT_EQ(size, 12) << qPrintable(league);
}

void RowAudit::expectJerseysOfPresentClubs() const
{
    for (const Value& player : rows(u"player"_s)) {
        const Value club = _host.rows().byId(u"club"_s, player[u"club_id"_s]);
        const QString name = nameOf(player);
        EXPECT_EQ(player[u"v_club_name"_s].toText(), club[u"name"_s].toText()) << qPrintable(name);
        EXPECT_EQ(player[u"player_db"_s].toText(), club[u"club_db"_s].toText()) << qPrintable(name);
        for (const QString& colour : {u"v_jersey_home_color1"_s, u"v_jersey_away_color2"_s})
            EXPECT_EQ(player[colour].toInt(), club[colour].toInt()) << qPrintable(name);
    }
}

void RowAudit::expectWholeCareers() const
{
    struct Sum {
        Literal whole, part;
    };
    constexpr Sum Sums[] = {
        {u"matches_played", u"matches_played_season"},    {u"goals_career", u"goals_season"},
        {u"yellow_cards_career", u"yellow_cards_season"}, {u"yellow_cards_career", u"yellow_cards_actual"},
        {u"red_cards_career", u"red_cards_season"},       {u"red_cards_career", u"red_cards_actual"},
        {u"matches_played", u"yellow_cards_career"},      {u"matches_played", u"red_cards_career"},
    };
    for (const Value& player : rows(u"player"_s)) {
        for (const Sum& sum : Sums)
            EXPECT_GE(player[sum.whole].toInt(), player[sum.part].toInt())
                << qPrintable(nameOf(player) + u' ' + sum.whole + u' ' + sum.part);
    }
}

void RowAudit::expectCountedTable() const
{
    const Value own = _host.rows().row(u"league.own"_s);
    const Value league = Value::record(
        {{u"ccode"_s, own[u"ccode"_s]}, {u"layer"_s, own[u"layer"_s]}, {u"division"_s, own[u"division"_s]}});
    Value columns = league.copyOfMembers();
    columns.set(u"ccode"_s, own[u"ccode"_s].toText().toLower());
    columns.set(u"season"_s, own[u"season"_s]);
    columns.set(u"match_type"_s, u"league"_s);
    columns.set(u"played"_s, 1);
    const QList<Value> matches = _host.rows().matching(u"match"_s, columns);
    for (const Value& entry : _host.rows().matching(u"league"_s, league)) {
        int played = 0, points = 0;
        for (const Value& match : matches) {
            const int side = sideOf(match, entry[u"club_id"_s]);
            const int lead = leadOf(match, side);
            played += side > 0;
            points += side == 0 ? 0 : lead > 0 ? 3 : lead == 0;
        }
        EXPECT_EQ(entry[u"played_games"_s].toInt(), played) << qPrintable(entry[u"club_name"_s].toText());
        EXPECT_EQ(entry[u"points"_s].toInt(), points) << qPrintable(entry[u"club_name"_s].toText());
    }
}

void RowAudit::expectOneMatchAtATime() const
{
    // The evenings' windows overlap, so that no match is left out.
    const double now = _host.time(), since = now - 1.5 * days::Day, until = now + 1.5 * days::Day;
    std::map<QString, std::map<double, Value>> byClub;
    for (const Value& match : rows(u"match"_s)) {
        const double kickOff = match[u"gmt_time"_s].toNumber();
        // Managers challenge each other at any time, also while their clubs play.
        const bool isChallenge = match[u"match_type"_s].toText().contains(u"1on1");
        if (kickOff < since || kickOff > until || isChallenge || match[u"v_is_bye"_s].toBool())
            continue;
        for (const QString& club : {match[u"club_1_id"_s].toText(), match[u"club_2_id"_s].toText()}) {
            const Value other = std::exchange(byClub[club][kickOff], match);
            EXPECT_TRUE(other.isUndefined())
                << "club " << qPrintable(club) << " has two matches at once: "
                << qPrintable(other[u"match_type"_s].toText() + u' ' + match[u"match_type"_s].toText());
        }
    }
    for (const auto& [club, matches] : byClub) {
        Value last;
        for (const auto& [kickOff, match] : matches) {
            EXPECT_FALSE(kickOff < last[u"v_endtime"_s].toNumber())
                << "club " << qPrintable(club) << " still plays: "
                << qPrintable(last[u"match_type"_s].toText() + u' ' + match[u"match_type"_s].toText());
            last = match;
        }
    }
}

void RowAudit::compareMoney()
{
    double rest = _host.rows().row(u"v_club_resources"_s)[u"money"_s].toNumber();
    for (const Value& line : rows(u"income_cashbook"_s))
        rest += (line[u"type"_s].toText() == u"income" ? -1 : 1) * line[u"amount"_s].toNumber();
    EXPECT_EQ(rest, _unexplained.value_or(rest)) << "the cashbook does not explain the club's money";
    _unexplained = rest;
}
