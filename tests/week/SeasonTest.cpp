/*
 * Lets a club live through 27 evenings and holds the client's DataStorage against the host's rows
 * after each of them. The rows are the measure: the comparisons read a row first and then look for
 * the same figure in the client or in another table. Once the days are over, the test looks at
 * what only a change of season brings, such as other neighbours and matches of the new season. It
 * then pushes single pieces of news to the client and follows their links.
 */
#include "core/util/GLocale.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataNews.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Rules.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "week/Evenings.h"

#include <QTimeZone>

#include <numeric>

namespace {

// Plays a club from the middle of one season into the second week of the next. Every evening what the client knows is
// compared with the host's rows, and these with each other.
class SeasonTest : public Evenings {
protected:
    // Callers that leave out the columns want the whole table.
    QList<Value> rows(const QString& table, const Value& columns = Value::record())
    {
        return host.rows().matching(table, columns);
    }
    Value own() { return host.rows().row(u"club.own"_s); }
    QList<Value> squad() { return rows(u"player"_s, Value::record({{u"club_id"_s, own()[u"club_id"_s]}})); }
    double sumOf(const QList<Value>& of, const QString& column)
    {
        // The sum starts as 0.0, since a whole 0 would make accumulate cut off the fraction at
        // each step.
        return std::accumulate(of.begin(), of.end(), 0.0,
                               [&](double sum, const Value& row) { return sum + row[column].toNumber(); });
    }

    void compareSquad();
    void compareMoney();
    void comparePlaces();
    void checkOrderOfNews();
    // Sleeps until the next evening, and compares what is shown then.
    void comeHome();
    // Compares the places that the list of friends tells with those in the tables.
    void compareFriends();
    // Shows the news of that name once more, reads them, and follows their link.
    void follow(const QString& name);
};

} // namespace

void SeasonTest::compareSquad()
{
    QList<Value> players = squad();
    for (const Value& player : players) {
        const auto* shown = DataStorage::dataVectPlayer()->getElementById<Data_player>(player[u"player_id"_s].toInt());
        // A missing footballer ends this comparison only; comeHome() still goes on to the money
        // and the places.
        ASSERT_TRUE(shown) << qPrintable(player[u"surname"_s].toText());
        EXPECT_EQ(shown->strength, player[u"strength"_s].toNumber());
        EXPECT_EQ(shown->goals_season, player[u"goals_season"_s].toInt());
        EXPECT_EQ(shown->injury, player[u"injury"_s].toInt());
        // Whoever's contract has run out must have left the squad by the evening.
        EXPECT_GT(shown->v_contract_end, now());
    }
    // The loop finds footballers whom the client lacks. Equal counts also rule out those it should
    // have dropped.
    EXPECT_EQ(DataStorage::dataVectPlayer()->getElements<Data_player>().size(), players.size());
    std::ranges::sort(players, std::greater(), [](const Value& player) { return player[u"strength"_s].toNumber(); });
    // The strongest eleven are added up before rounding: eleven times 10.04 is 110.44, which gives
    // 110. The squad must have at least eleven footballers, or first() has too few to take.
    EXPECT_EQ(DataStorage::dataClub()->strength11, std::round(sumOf(players.first(11), u"strength"_s)));
    // A footballer who has left took his goals along.
    EXPECT_LE(sumOf(players, u"goals_league"_s), host.rows().row(u"league.own"_s)[u"goals_shot"_s].toInt());
}

void SeasonTest::compareMoney()
{
    const double money = host.rows().row(u"v_club_resources"_s)[u"money"_s].toNumber();
    EXPECT_EQ(DataStorage::dataClub()->money, money);
    // The sheets cover different spans, but the last row of each must close with the money the
    // club has now. Each sheet needs a row for last().
    for (const QString& sheet : {u"income_daily"_s, u"income"_s, u"v_income_season"_s})
        EXPECT_EQ(rows(sheet).last()[u"balance_closing"_s].toNumber(), money);
}

void SeasonTest::comparePlaces()
{
    const Value league = host.rows().row(u"league.own"_s);
    EXPECT_EQ(DataStorage::dataLeague()->pos, league[u"pos"_s].toInt());
    EXPECT_EQ(DataStorage::dataLeague()->layer, league[u"layer"_s].toInt());
}

void SeasonTest::checkOrderOfNews()
{
    const auto& news = DataStorage::UserEventList()->cue_list;
    // The newest come first. News with equal stamps may stand in either order.
    EXPECT_TRUE(std::ranges::is_sorted(news, std::greater(), &Data_club_user_event::active_stamp));
}

void SeasonTest::comeHome()
{
    // Waking up includes a wait of three seconds, in which the client can catch up before anything
    // is compared.
    sleepUntilTomorrow(22);
    // Names the day in the game's time, as the same checks run on every evening.
    SCOPED_TRACE(qPrintable(QDateTime::fromSecsSinceEpoch(qint64(now()), QTimeZone::utc()).toString()));
    compareSquad();
    compareMoney();
    comparePlaces();
    checkOrderOfNews();
}

void SeasonTest::compareFriends()
{
    go(u"social"_s, u"friendList"_s);
    for (const Value& known : rows(u"buddylist"_s)) {
        // Without a row for that club, value(0) gives an empty Value, which is no record, and the
        // friend is passed over.
        const Value place = rows(u"league"_s, Value::record({{u"club_id"_s, known[u"buddy_club_id"_s]}})).value(0);
        if (known[u"buddyType"_s].toText() == u"buddy" && place.isRecord()) {
            EXPECT_EQ(known[u"v_league_pos"_s].toInt(), place[u"pos"_s].toInt());
        }
    }
}

void SeasonTest::follow(const QString& name)
{
    SCOPED_TRACE(qPrintable(name));
    // This list has to live as long as the iterator into it, which is read until the link is
    // followed.
    const QList<Value> all = rows(u"club_user_event"_s);
    const auto told = std::ranges::find_if(
        all, [&](const Value& event) { return event[u"data_user_event"_s][u"name"_s].toText() == name; });
    ASSERT_TRUE(told != all.end());
    // Starts from a known screen, with no rewards lying over it, so that the link has somewhere to
    // lead away from.
    go(u"club"_s, u"finances"_s);
    const GUIScreen* before = currentScreen();
    // The next answer has this piece of news only, so its icon is the only one.
    Value list = host.rows().row(u"v_user_event_list"_s);
    // The row is shared with the host, so this empties the host's own list and not a copy.
    for (const QString& key : list.keys())
        list.remove(key);
    list.set(u"event"_s, *told);
    host.gateway().push(u"v_user_event_list"_s, list);
    // Asks for the news at once instead of waiting for the next regular tick.
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    auto icons = parts<GUIUserEventsIconBarIcon>();
    // The bar may also hold icons that carry no event, and these don't count.
    std::erase_if(icons, [](const auto& icon) { return !icon->event(); });
    ASSERT_EQ(icons.size(), 1);
    tap(icons.front().get());
    shot(u"season-news-"_s + name);
    const QString label = (*told)[u"data_user_event"_s][u"go_to_label"_s].toText();
    // News without a label have no link to follow, so the picture is all there is to check.
    if (label.isEmpty())
        return;
    tap(GLocale::getLang(u"label_"_s + label));
    driver->wait(2);
    EXPECT_NE(currentScreen(), before);
}

TEST_F(SeasonTest, TheNextSeasonIsAsAliveAsTheFirstDay)
{
    ASSERT_TRUE(startAndLogIn());
    // The strengths are kept by id before a day has passed, since the rows themselves will change.
    QHash<int, double> strengths;
    for (const Value& player : squad())
        strengths.insert(player[u"player_id"_s].toInt(), player[u"strength"_s].toNumber());
    const auto neighbours = [this] {
        QSet<int> clubs;
        const Value league = host.rows().row(u"league.own"_s);
        for (const Value& entry : rows(u"league"_s, Value::record({{u"ccode"_s, league[u"ccode"_s]},
                                                                   {u"layer"_s, league[u"layer"_s]},
                                                                   {u"division"_s, league[u"division"_s]}})))
            clubs.insert(entry[u"club_id"_s].toInt());
        // As a set holds each club once, a club that is listed twice would leave fewer than 12.
        EXPECT_EQ(clubs.size(), 12);
        return clubs;
    };
    const QSet<int> before = neighbours();
    const int season = host.rows().row(u"v_config_game"_s)[u"season_current"_s].toInt();
    // Counts played matches only, as planned ones would prove nothing.
    const auto count = [&](const QString& type, int ofSeason) {
        return rows(u"match"_s, Value::record({{u"match_type"_s, type}, {u"season"_s, ofSeason}, {u"played"_s, true}}))
            .size();
    };
    // The season has 17 days left, and ten more lead into the second week of the next one.
    constexpr int Days = 17 + 10;
    for (int day = 0; day < Days; ++day)
        comeHome();
    // These matches were played, though nobody has opened their screens.
    for (const QString& type : {u"relegation"_s, u"cup"_s, u"masters"_s})
        EXPECT_GT(count(type, season), 0) << qPrintable(type);
    for (const QString& type : {u"cup"_s, u"masters"_s})
        EXPECT_GT(count(type, season + 1), 0) << qPrintable(type);
    // Sets compare without regard to order, so at least one club must be another one.
    EXPECT_NE(neighbours(), before);
    compareFriends();
    for (const QString& name : {u"season_over"_s, u"player_fit"_s, u"contract_ending"_s, u"contract_over"_s,
                                u"sponsor_ending"_s, u"sponsor_over"_s, u"cup_eliminated"_s})
        follow(name);
    for (const auto& [view, screen] : {std::pair{u"team"_s, u"player"_s}, {u"games"_s, u"league"_s}}) {
        go(view, screen);
        shot(u"season-"_s + screen);
    }
    int stronger = 0;
    // Counts those who are stronger than before; an equal strength doesn't count. A newcomer with
    // 12 is counted, one with 9 is not.
    for (const Value& player : squad())
        // Footballers who have joined meanwhile are compared with a strength of 10.
        stronger += player[u"strength"_s].toNumber() > strengths.value(player[u"player_id"_s].toInt(), 10);
    EXPECT_GT(stronger, 5);
}
