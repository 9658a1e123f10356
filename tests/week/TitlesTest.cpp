#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"
#include "play/MastersDraw.h"
#include "week/Evenings.h"

namespace {

// Plays a season with a club that nobody can beat, so that it wins all titles. What is set in a Value from the host's
// tables changes the host's row.
class TitlesTest : public Evenings {
protected:
    Value own() { return host.rows().row(u"club.own"_s); }
    void winYouthMatches()
    {
        for (Value match : host.rows().table(u"youthmatch"_s)) {
            // 1 at home, 2 for the guests, 0 in a match of other clubs.
            const int side = sideOf(match, own()[u"club_id"_s]);
            if (side == 0 || match[u"played"_s].toBool())
                continue;
            match.set(u"played"_s, 1);
            match.set(u"v_live_goals"_s, side == 1 ? Value::list({5, 0}) : Value::list({0, 5}));
        }
    }
    // Returns the club's news of that name.
    Value told(const QString& name)
    {
        for (const Value& event : host.rows().table(u"club_user_event"_s)) {
            if (event[u"data_user_event"_s][u"name"_s].toText() == name)
                return event;
        }
        return {};
    }
    // Makes this event the only news, and opens it.
    void read(const Value& event)
    {
        Value list = host.rows().row(u"v_user_event_list"_s);
        for (const QString& key : list.keys())
            list.remove(key);
        list.set(u"event"_s, event);
        host.gateway().push(u"v_user_event_list"_s, list);
        NotificationSystem::getInstance()->forceTick();
        driver->wait(1);
        auto icons = parts<GUIUserEventsIconBarIcon>();
        std::erase_if(icons, [](const auto& icon) { return !icon->event(); });
        ASSERT_EQ(icons.size(), 1);
        tap(icons.front().get());
    }
};

} // namespace

TEST_F(TitlesTest, EachPrizeIsToldAndPaid)
{
    ASSERT_TRUE(startAndLogIn());
    for (Value player : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, own()[u"club_id"_s]}}))) {
        player.set(u"strength"_s, 30);
        // The footballer is that strong in every place.
        for (const Value::Member& slot : player[u"v_slot_strengths"_s].members())
            Value(player[u"v_slot_strengths"_s]).set(slot.first, Value::list({30, 30, 30}));
    }
    // The strongest clubs play for gold.
    drawMastersAnew(host);
    // The host plans the youth matches only when the client asks for them.
    go(u"youth"_s, u"youthLeague"_s);
    winYouthMatches();
    const int season = host.rows().row(u"v_config_game"_s)[u"season_current"_s].toInt();
    // The player comes back each evening at 22 o'clock, when the day's matches are over.
    while (host.rows().row(u"v_config_game"_s)[u"season_current"_s].toInt() == season)
        sleepUntilTomorrow(22);
    go(u"club"_s, u"finances"_s);
    // The host's row files set these prizes. That of the league is for the title and for going up.
    for (const auto& [name, prize] : {std::pair{u"masters_gold_won"_s, 500'000},
                                      {u"trophy_won_cup"_s, 400'000},
                                      {u"league_champion"_s, 4'000'000},
                                      // This prize was paid at once.
                                      {u"youth_league_prize"_s, 0}}) {
        SCOPED_TRACE(qPrintable(name));
        const Value event = told(name);
        ASSERT_TRUE(event.isRecord());
        read(event);
        shot(u"titles-"_s + name);
        const qint64 before = DataStorage::dataClub()->money;
        if (prize > 0)
            tap(u"COLLECT"_s);
        EXPECT_EQ(DataStorage::dataClub()->money, before + prize);
    }
    // The champion has gone up from the second layer.
    EXPECT_EQ(host.rows().row(u"league.own"_s)[u"layer"_s].toInt(), 1);
}
