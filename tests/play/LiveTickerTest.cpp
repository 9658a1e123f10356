#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/container/GUITabSheet.h"
#include "core/ui/container/GUIVerticalScrollPane.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/text/GUIText.h"
#include "elements/matchSelector/GUIMatchHeader.h"
#include "frame/MenuController.h"
#include "frame/header/miniTicker/GUIMiniTicker.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/match/KQ_Const_Match.h"
#include "game/match/MatchLog.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "gamehost/world/MatchCourse.h"
#include "gamehost/world/World.h"
#include "look/controls/GUI_KQ_Button.h"
#include "play/Play.h"
#include "views/games/screens/liveticker/GUILiveTickerContainer.h"
#include "views/games/screens/liveticker/GUILiveTickerLog.h"
#include "views/games/screens/liveticker/GUILivetickerChannelTab.h"
#include "views/games/screens/liveticker/GUILivetickerFlashTab.h"
#include "views/games/screens/liveticker/GUILivetickerInfoContainer.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/liveticker/GUITickerText.h"
#include "views/games/screens/liveticker/LiveTickerController.h"

namespace {

constexpr int ToCome = KQ_Const_Match::STATE_FUTURE;

class LiveTickerTest : public Play {
protected:
    // Kicks the own match off so long ago. With half-time, 91 minutes ago is its 76th minute.
    explicit LiveTickerTest(const QSize& size = {1024, 768}, double minutesAgo = 91)
        : Play(size),
          match(host.rows().row(u"match.next"_s))
    {
        host.world().matches().kickOff(match, minutesAgo);
        host.alter([this](const QString&, Value& answer) { hear(answer[u"payload"_s]); });
        startAndLogIn();
    }
    GUIScreenLiveticker* open(const Value& data = {})
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), data);
        driver->wait(3);
        return as<GUIScreenLiveticker>(currentScreen());
    }
    // Lets the client read the match from the beginning. The header's ticker has followed it since the login, so what a
    // test has changed since then would come too late.
    void logInAnew()
    {
        game().logout(ForgetLogin);
        logIn();
    }
    // Books a match that is still to come, so that the live ticker lists it. Returns the booking.
    Value book(const Value& later)
    {
        return host.rows().add(u"booked_match"_s, Value::record({{u"match_id"_s, later[u"match_id"_s]},
                                                                 {u"data_match"_s, later},
                                                                 {u"v_match_time_state"_s, ToCome}}));
    }
    // Returns an event of the own match with its commentary, as the gateway tells it. Side 1 is the home side, side 2
    // the guests, and 0 neither.
    Value matchEvent(int id, const QString& type, int minute, double time, const QStringList& lines, int side = 0) const
    {
        Value snippets = Value::list();
        for (const QString& line : lines)
            snippets.append(Value::record({{u"side"_s, side}, {u"snip"_s, line}}));
        return Value::record({{u"matchevent_id"_s, id},
                              {u"match_id"_s, match[u"match_id"_s]},
                              {u"event_type"_s, type},
                              {u"playtime"_s, minute},
                              {u"gmt_time"_s, time},
                              {u"v_snippets"_s, snippets}});
    }

    QString score() const { return score(match); }
    static QString score(const Value& match)
    {
        const Value goals = match[u"v_live_goals"_s];
        return goals.at(0).toText() + u" : "_s + goals.at(1).toText();
    }

    // Notes the match's events and commentary in an answer of the host, also if they are told again.
    void hear(const Value& value)
    {
        for (const auto& [name, member] : value.members())
            hear(member);
        if (!looselyEqual(value[u"match_id"_s], match[u"match_id"_s]) || !value.has(u"v_snippets"_s))
            return;
        events.insert(value[u"matchevent_id"_s].toNumber());
        for (const Value& snippet : value[u"v_snippets"_s].items())
            told.insert(snippet[u"guid"_s].toText(), snippet[u"snip"_s].toText());
    }
    // Returns the texts of the commentary on the screen.
    QStringList texts(const GUIScreenLiveticker& screen) const
    {
        QStringList texts;
        for (const Ref<GUIText>& line : parts<GUIText>(screen.match()->log()->text()))
            texts.append(line->sText());
        return texts;
    }

    // The seconds after which the match, now in its 76th minute, is surely over, with its injury time.
    static constexpr double UntilAfterTheEnd = 31 * 60;

    Value match;
    // The ids of the events that were told, and the lines of commentary by their ids.
    QSet<double> events;
    QHash<QString, QString> told;
};

// The own match begins in three minutes.
class EarlyLiveTickerTest : public LiveTickerTest {
protected:
    EarlyLiveTickerTest() : LiveTickerTest({1024, 768}, -3) {}
};

// Half-time has begun eight minutes ago.
class HalfTimeTest : public LiveTickerTest {
protected:
    HalfTimeTest() : LiveTickerTest({1024, 768}, 53) {}
};

class WideLiveTickerTest : public LiveTickerTest {
protected:
    WideLiveTickerTest() : LiveTickerTest({2400, 1080}) {}
};

} // namespace

TEST_F(LiveTickerTest, FollowsTheOwnMatchToItsEnd)
{
    GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    shot(u"ticker"_s);
    driver->wait(UntilAfterTheEnd);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    EXPECT_TRUE(texts(*screen).contains(u"Shots so far"_s));
    // The commentary has scrolled along to its last line.
    EXPECT_EQ(screen->match()->log()->scrollPane()->scrollBar()->nScrollPosition(), 1);
    shot(u"ticker-end"_s);

    // A tap on a mark of the timeline, here a yellow card, leads back to the commentary of its minute.
    const double end = screen->match()->log()->scrollPane()->getScrollContentY();
    tap(u"ycard"_s);
    // Scrolled back, the text lies lower than it did at its end.
    EXPECT_GT(screen->match()->log()->scrollPane()->getScrollContentY(), end);
    shot(u"ticker-minute"_s);
}

// Commentary is told only while the ticker is shown: what was missed meanwhile is there afterwards, and nothing stands
// twice.
TEST_F(LiveTickerTest, MissesNothingDuringAVisit)
{
    GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    const qsizetype nBefore = told.size();
    MenuController::getInstance()->goToOpponent(
        Value::record({{u"nClubId"_s, match[u"club_2_id"_s]}, {u"nClubDb"_s, u"int"}}));
    driver->wait(UntilAfterTheEnd);
    MenuController::getInstance()->goBack();
    driver->wait(2);
    ASSERT_EQ(currentScreen(), screen);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    EXPECT_EQ(events.size(), momentsOf(match).size());
    EXPECT_GT(told.size(), nBefore);
    const QStringList log = texts(*screen), lines = told.values();
    for (const QString& line : lines)
        EXPECT_EQ(log.count(line), lines.count(line)) << qPrintable(line);
}

TEST_F(LiveTickerTest, TellsAllInTheLanguageThatIsChosenInMidMatch)
{
    open(match[u"match_id"_s]);
    EXPECT_TRUE(driver->sees(score()));
    const QStringList before = told.values();
    told.clear();
    Value account = host.rows().row(u"account.own"_s);
    account.set(u"lcode"_s, u"de_DE");
    DataStorage::dataAccount()->lcode = u"de_DE"_s;
    game().reloadLangFile();
    driver->wait(3);
    shot(u"ticker-german"_s);
    EXPECT_TRUE(driver->sees(score()));
    const auto* const screen = as<GUIScreenLiveticker>(currentScreen());
    const QStringList lines = told.values();
    EXPECT_EQ(lines.size(), before.size());
    // The host tells each moment ahead, and the log shows it when its time has come.
    const auto isShown = [&](const QString& line) { return texts(*screen).count(line) == lines.count(line); };
    driver->waitFor([&] { return std::ranges::all_of(lines, isShown); }, 300);
    const QStringList log = texts(*screen);
    for (const QString& line : lines)
        EXPECT_EQ(log.count(line), lines.count(line)) << qPrintable(line);
    for (const QString& line : before)
        EXPECT_FALSE(log.contains(line)) << qPrintable(line);
}

TEST_F(LiveTickerTest, ShowsTheBookedMatches)
{
    EXPECT_EQ(open()->ticker()->nMatchId(), match[u"match_id"_s].toUInt());
    tap(u"LIVE TABLE"_s);
    shot(u"ticker-table"_s);
    tap(u"MATCHES"_s);
    shot(u"ticker-matches"_s);
}

TEST_F(LiveTickerTest, AMatchBookedOnAnotherPhoneIsShownAtOnceAndCanBeDeleted)
{
    const Ref<LiveTickerController> ticker = open()->ticker();
    const Value later = host.rows().matching(u"match"_s, Value::record({{u"match_type"_s, u"league"}})).last();
    const qint64 nLater = later[u"match_id"_s].toUInt();
    const Value booking = book(later);
    host.gateway().push(u"booked_match"_s, booking);
    ASSERT_TRUE(driver->waitFor([&] { return ticker->nMatchId() == nLater; }, 120));
    driver->wait(2);
    shot(u"ticker-before"_s);
    tap(u"LINE-UP"_s);
    shot(u"ticker-unknown"_s);
    tap(u"MATCHES"_s);
    // If the gateway refuses to delete the match, it comes back into the list.
    const qsizetype nBooked = ticker->bookedMatches().size();
    host.fail(GameHost::Fault::Refusal, u"setElement booked_match"_s);
    driver->tap(u"DELETE"_s);
    driver->wait(2);
    driver->tap(u"OK"_s);
    EXPECT_EQ(ticker->bookedMatches().size(), nBooked);
    host.fail(GameHost::Fault::None);
    // With the tap on DELETE the ticker has gone on to another match.
    ticker->setTickerMatch(nLater);
    driver->wait(2);
    // The first tap only closes a piece of news.
    tap(parts<GUIUserEventsIconBarIcon>().back().get());
    tap(u"DELETE"_s);
    EXPECT_EQ(ticker->nMatchId(), nLater);
    tap(u"DELETE"_s);
    driver->wait(1);
    EXPECT_NE(ticker->nMatchId(), nLater);
    EXPECT_FALSE(host.rows().byId(u"booked_match"_s, booking[u"booked_match_id"_s]).isRecord());
}

TEST_F(LiveTickerTest, ShowsAPastMatch)
{
    const Ref<LiveTickerController> ticker = open()->ticker();
    tap(u"MATCHES"_s);
    driver->tap(u"Real Costaluna CF | Harbour Rovers"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    // The commentary of a past match tells its goals again, but they are counted once.
    const Data_match& past = *ticker->dataTickerMatch()->dMatch;
    EXPECT_EQ(past.v_live_goals_1, QString::number(past.goals_1));
    shot(u"ticker-past"_s);
    // DELETE is off for a match that the game has booked by itself.
    const qsizetype nBooked = ticker->bookedMatches().size();
    driver->tap(u"DELETE"_s);
    EXPECT_EQ(ticker->bookedMatches().size(), nBooked);
}

// The player has looked at another match, and wants to see his own again.
TEST_F(LiveTickerTest, TheHeaderLeadsBackToTheOwnMatch)
{
    const qint64 nOwn = match[u"match_id"_s].toUInt();
    const auto nShown = [] { return as<GUIScreenLiveticker>(currentScreen())->ticker()->nMatchId(); };
    const auto button = [&]() -> Node* {
        const auto slides = parts<GUIMatchHeader>();
        const auto own =
            std::ranges::find_if(slides, [&](const auto& slide) { return slide->dataMatch()->id() == nOwn; });
        return own == slides.end() ? nullptr : parts<GUI_KQ_Button>(own->get()).front().get();
    };
    const auto scoreBoard = [&]() -> Node* { return parts<GUIMiniTicker>().front(); };
    open(match[u"match_id"_s]);
    for (const std::function<Node*()>& way : {std::function<Node*()>(button), std::function<Node*()>(scoreBoard)}) {
        tap(u"MATCHES"_s);
        tap(u"Real Costaluna CF | Harbour Rovers"_s);
        ASSERT_NE(nShown(), nOwn);
        tap(way());
        EXPECT_EQ(nShown(), nOwn);
    }
}

// A group of the masters in which the own club doesn't play has its table, and a match outside all groups has none.
TEST_F(LiveTickerTest, ShowsTheTableInWhichTheMatchCounts)
{
    QList<Value> masters = host.rows().matching(u"match"_s, Value::record({{u"match_type"_s, u"masters"}}));
    masters.removeIf([](const Value& other) { return !other.has(u"host_group"_s); });
    open(masters.last()[u"match_id"_s]);
    tap(u"LIVE TABLE"_s);
    QStringList clubs;
    for (const Ref<GUIText>& text : parts<GUIText>(parts<GUILivetickerFlashTab>().front()))
        clubs.append(text->sText());
    for (const QString& sClub : {u"club_1_name"_s, u"club_2_name"_s})
        EXPECT_TRUE(clubs.contains(masters.last()[sClub].toText())) << qPrintable(clubs.join(u'|'));
    shot(u"ticker-table-masters"_s);
    open(host.rows().row(u"match.live"_s)[u"match_id"_s]);
    tap(u"LIVE TABLE"_s);
    EXPECT_TRUE(driver->sees(u"There is nothing to show here."_s));
}

TEST_F(LiveTickerTest, NothingIsMissingWhileTheTableIsRead)
{
    host.delayAnswers(5000, {u"getData liveTable"_s});
    open(match[u"match_id"_s]);
    tap(u"LIVE TABLE"_s);
    EXPECT_FALSE(driver->sees(u"There is nothing to show here."_s));
    driver->wait(5);
    EXPECT_TRUE(driver->sees(match[u"club_1_name"_s].toText()));
}

// The player has seen the table of another match before.
TEST_F(LiveTickerTest, AMatchThatCannotBeReadHasNoTable)
{
    const QString sCall = u"getElement v_liveticker_match"_s, sNothing = u"There is nothing to show here."_s;
    const auto table = [this] { return parts<GUIDataGrid>(parts<GUILivetickerFlashTab>().front()).front(); };
    const GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    tap(u"LIVE TABLE"_s);
    ASSERT_GT(table()->getNumOfRows(), 0);
    tap(u"MATCHES"_s);
    host.delayAnswers(5000, {sCall});
    host.fail(GameHost::Fault::Refusal, sCall);
    tap(u"Real Costaluna CF | Harbour Rovers"_s);
    tap(u"LIVE TABLE"_s);
    EXPECT_EQ(table()->getNumOfRows(), 0);
    EXPECT_FALSE(driver->sees(sNothing));
    driver->wait(5);
    EXPECT_EQ(screen->ticker()->nMatchId(), 0);
    EXPECT_EQ(table()->getNumOfRows(), 0);
    EXPECT_TRUE(driver->sees(sNothing));
    shot(u"ticker-refused"_s);
}

// The icon in a row leads to the line-up of that row's match. The match that the ticker shows stays selected: it is the
// one that DELETE removes.
TEST_F(EarlyLiveTickerTest, AnIconSelectsNoMatch)
{
    const Value later = host.world().matches().of(DataStorage::dataClub()->club_id).last();
    Value booking = book(later);
    // Only the own club's matches have the icon, and the list knows them by the clubs in the booking.
    for (const QString& sColumn : {u"club_1_id"_s, u"club_1_db"_s, u"club_2_id"_s, u"club_2_db"_s, u"match_type"_s})
        booking.set(sColumn, later[sColumn]);
    open(match[u"match_id"_s]);
    tap(u"MATCHES"_s);
    const Ref<GUIDataGrid> grid = parts<GUILivetickerChannelTab>().front()->grid();
    const int nShown = grid->nCurrentSelectedRow();
    int nRow = 0;
    while (!looselyEqual(grid->getRowAt(nRow)->data()->id(), booking[u"booked_match_id"_s]))
        ++nRow;
    ASSERT_NE(nRow, nShown);
    // The icon stands in the column of the results.
    constexpr int Result = 3;
    tap(as<GUIDataGridCell_IconText>(grid->getRowAt(nRow)->getCellAt(Result))->imgIcon().get());
    EXPECT_FALSE(driver->sees(u"MATCHES"_s));
    // Looks at the list before the ticker has read anything anew.
    host.delayAnswers(4000, {u"getData ticker"_s});
    RemoteServiceCache::getInstance()->deleteAll();
    MenuController::getInstance()->goBack();
    driver->wait(1);
    EXPECT_EQ(grid->nCurrentSelectedRow(), nShown);
}

TEST_F(LiveTickerTest, ListsABookedMatchWhoseRowHasNotCome)
{
    constexpr int Unknown = 99'999;
    host.rows().add(u"booked_match"_s, Value::record({{u"match_id"_s, Unknown},
                                                      {u"club_1_id"_s, 1},
                                                      {u"club_2_id"_s, 2},
                                                      {u"club_1_db"_s, u"int"},
                                                      {u"club_2_db"_s, u"int"},
                                                      {u"club_1_name"_s, u"Farwich"},
                                                      {u"club_2_name"_s, u"Nearwich"},
                                                      {u"gmt_time"_s, host.time()},
                                                      {u"match_type"_s, u"friendly"},
                                                      {u"v_match_time_state"_s, ToCome}}));
    open();
    tap(u"MATCHES"_s);
    EXPECT_TRUE(driver->sees(u"Farwich"_s));
}

TEST_F(LiveTickerTest, TwoQuickTapsDeleteOneMatch)
{
    const Ref<LiveTickerController> ticker = open()->ticker();
    const QList<Value> others = host.rows().matching(u"match"_s, Value::record({{u"match_type"_s, u"league"}}));
    for (const Value& other : others.last(3))
        book(other);
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(3);
    tap(u"MATCHES"_s);
    ticker->setTickerMatch(others.last()[u"match_id"_s].toUInt());
    driver->wait(2);
    // The second tap may come before the answer to the first one, or after it.
    for (const double nPause : {0.0, 0.2}) {
        const qsizetype nBooked = ticker->bookedMatches().size();
        const QPointF place = driver->placeOf(u"DELETE"_s);
        driver->tap(place);
        driver->wait(nPause);
        driver->tapAtOnce(place);
        driver->wait(2);
        EXPECT_EQ(ticker->bookedMatches().size(), nBooked - 1) << nPause;
    }
    EXPECT_EQ(host.count(u"setElement booked_match delete"_s), 2);
}

// The header shows the own match until it ends, and not again when the player reads about it here.
TEST_F(LiveTickerTest, AMatchThatIsOverDoesNotComeBackIntoTheHeader)
{
    const MatchObserver* const observer = MatchObserverHandler::gObserver();
    ASSERT_TRUE(driver->waitFor([&] { return observer->timeState()->isOver(); }, 20 * 60));
    EXPECT_TRUE(parts<GUIMiniTicker>().empty());
    open(match[u"match_id"_s]);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    EXPECT_TRUE(parts<GUIMiniTicker>().empty());
}

TEST_F(LiveTickerTest, KeepsUpWithTheDays)
{
    constexpr double TwoDays = 2 * 24 * 3600 * 1000.0;
    GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    tap(u"MATCHES"_s);
    driver->clock.sleep(TwoDays);
    // A match of the next days comes into the list.
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"Harbour Rovers | SV Lindental"_s); }, 120));
    // The match on view stays until the player leaves the screen.
    EXPECT_EQ(screen->ticker()->nMatchId(), match[u"match_id"_s].toUInt());
    tap(u"League"_s);
    tap(u"Live ticker"_s);
    driver->wait(2);
    screen = as<GUIScreenLiveticker>(currentScreen());
    EXPECT_NE(screen->ticker()->nMatchId(), match[u"match_id"_s].toUInt());
}

// 1 : 1 after extra time, and 4 : 3 in the shoot-out.
TEST_F(LiveTickerTest, CountsAShootOut)
{
    const double now = host.time();
    match = host.rows().row(u"match.live"_s);
    // The match has begun long enough ago for its shoot-out, and ends in five minutes.
    match.set(u"gmt_time"_s, now - 165 * 60);
    match.set(u"v_endtime"_s, now + 5 * 60);
    match.set(u"result_type"_s, u"penalty");
    host.gateway().on(u"getData ticker get_matchevents"_s, [this, now](const Call& call, Answer& answer) {
        if (call.parameters[u"from"_s].toNumber() > 0)
            return;
        int id = 0;
        // "info1" is the number of rounds in the shoot-out. With "info4" the ticker names the minute.
        const auto tell = [&](const QString& type, int minute, int side = 0) {
            ++id;
            Value event = matchEvent(id, type, minute, now - 60 * 60 + id, {type}, side);
            event.set(u"keyevent_id"_s, type == u"goal" ? id : 0);
            event.set(u"data_keyevent"_s, Value::record({{u"keyevent_id"_s, id}, {u"side"_s, side}}));
            event.set(u"infos"_s, Value::record({{u"info1"_s, 5}, {u"info4"_s, 1}}));
            answer.add(u"matchevent"_s, event);
        };
        tell(u"kickoff1"_s, 1);
        tell(u"goal"_s, 30, 1);
        tell(u"goal"_s, 60, 2);
        tell(u"end_regular_overtime"_s, 90);
        tell(u"kickoff3"_s, 91);
        tell(u"penalty_shooting_start"_s, 120);
        for (const int side : {1, 2, 1, 2, 1, 2, 1})
            tell(u"goal_ps"_s, 120, side);
    });
    open(match[u"match_id"_s]);
    // The goals of the match and of the shoot-out together.
    EXPECT_TRUE(driver->sees(u"5 : 4"_s));
    shot(u"ticker-shoot-out"_s);
}

// Before the phone sleeps the commentary has come to the 77th minute. A change of footballers is told in two events.
TEST_F(LiveTickerTest, NamesAMinuteOnceAfterASleep)
{
    const double now = std::floor(host.time());
    host.gateway().on(u"getData ticker get_matchevents"_s, [=, this](const Call& call, Answer& answer) {
        int id = 0;
        for (const auto& [minute, seconds] : {std::pair(75, -60), {76, -30}, {77, -20}, {78, 90}, {78, 91}}) {
            const double time = now + seconds;
            ++id;
            // The host tells each event once, a minute ahead.
            if (time < call.parameters[u"from"_s].toNumber() || time > host.time() + 60)
                continue;
            Value event = matchEvent(id, u"info"_s, minute, time, {u"Changes"_s});
            // With "info4" the ticker names the minute.
            event.set(u"infos"_s, Value::record({{u"info4"_s, 1}}));
            answer.add(u"matchevent"_s, event);
        }
    });
    logInAnew();
    const GUIScreenLiveticker* const screen = open(match[u"match_id"_s]);
    ASSERT_EQ(texts(*screen).count(u"Changes"_s), 3);
    driver->clock.sleep(180'000);
    ASSERT_TRUE(driver->waitFor([&] { return texts(*screen).count(u"Changes"_s) == 5; }, 70));
    EXPECT_EQ(texts(*screen).filter(u"78"_s).size(), 1) << qPrintable(texts(*screen).join(u'|'));
}

// Each goal is told in three lines. Only the last one is bold, and only once it is there.
TEST_F(LiveTickerTest, NothingGivesAGoalAway)
{
    const double now = host.time();
    const QStringList scenes{u"He runs …"_s, u"He shoots …"_s, u"It's in!"_s};
    host.gateway().on(u"getData ticker get_matchevents"_s, [&](const Call& call, Answer& answer) {
        if (call.parameters[u"from"_s].toNumber() > now)
            return;
        for (const auto& [id, type] : {std::pair(1, u"goal"_s), std::pair(2, u"goal_ps"_s)}) {
            Value event = matchEvent(id, type, 78, std::floor(now) + id * 20, scenes, 1);
            event.set(u"keyevent_id"_s, id);
            event.set(u"data_keyevent"_s, Value::record({{u"keyevent_id"_s, id}, {u"side"_s, 1}}));
            answer.add(u"matchevent"_s, event);
        }
    });
    logInAnew();
    const GUIScreenLiveticker* const screen = open(match[u"match_id"_s]);
    const auto bold = [&] {
        QStringList lines;
        for (const Ref<GUIText>& line : parts<GUIText>(screen->match()->log()->text())) {
            if (line->styleGUIText()->bBold && scenes.contains(line->sText()))
                lines.append(line->sText());
        }
        return lines;
    };
    // The first goal is told to its end, and the second one to its second line.
    ASSERT_TRUE(driver->waitFor([&] { return texts(*screen).count(scenes[1]) == 2; }, 60));
    EXPECT_EQ(bold(), scenes.last(1));
    driver->wait(5);
    EXPECT_EQ(bold(), scenes.last(1) + scenes.last(1));
}

// The game cheers at a goal, but not at those that were scored before the player came.
TEST_F(LiveTickerTest, OldGoalsAreNotCheered)
{
    const auto numGoals = [&] {
        const Value goals = match[u"v_live_goals"_s];
        return goals.at(0).toInt() + goals.at(1).toInt();
    };
    // A match takes another course with each moment of its kick-off. This looks for one in which two goals have been
    // scored by now.
    for (int minutesAgo = 91; numGoals() < 2; --minutesAgo) {
        host.world().matches().kickOff(match, minutesAgo);
        host.world().moveOn();
    }
    const auto listener = make<Object>();
    QStringList sounds;
    MatchLog::receiver({listener.get(), [&](const QString& step) {
                            if (step.startsWith(u"MiniTicker::play"))
                                sounds.append(step.section(u' ', -1));
                        }});
    logInAnew();
    driver->wait(10);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    EXPECT_FALSE(sounds.contains(u"sfx_goal"_s));
    // From now on a goal is cheered, if there is another one.
    const QString before = score();
    EXPECT_TRUE(driver->waitFor([&] { return sounds.contains(u"sfx_goal"_s) || match[u"played"_s].toBool(); }, 3600));
    EXPECT_EQ(sounds.contains(u"sfx_goal"_s), score() != before);
    MatchLog::receiver({});
}

// Cards for half-time can be set until the second half begins. From then on the ticker shows which they are.
TEST_F(HalfTimeTest, TheOpponentsCardIsShown)
{
    Value guests = host.rows().row(u"formation_base.visitors"_s);
    guests.set(u"card_id"_s, host.rows().row(u"card.urge_on"_s)[u"card_id"_s]);
    match.set(u"v_is_card_set_club_2"_s, 1);
    open(match[u"match_id"_s]);
    tap(u"LINE-UP"_s);
    tap(match[u"club_2_name"_s].toText());
    EXPECT_TRUE(driver->sees(u"A card is set. It shows after half-time."_s));
    tap(match[u"club_1_name"_s].toText());
    driver->wait(6 * 60);
    EXPECT_TRUE(driver->sees(u"Half-time"_s));
    EXPECT_TRUE(driver->sees(u"Time left:"_s));
    tap(match[u"club_2_name"_s].toText());
    driver->wait(2 * 60);
    EXPECT_FALSE(driver->sees(u"A card is set. It shows after half-time."_s));
    EXPECT_TRUE(driver->sees(u"This card is played."_s));
    shot(u"ticker-card"_s);
}

// The club, line-up and footballers of a top team are rows of their own kinds.
TEST_F(LiveTickerTest, TellsOfATopTeam)
{
    const Value topTeam = host.rows().row(u"match.topTeam"_s);
    GUIScreenLiveticker* screen = open(topTeam[u"match_id"_s]);
    EXPECT_TRUE(driver->sees(u"TOP TEAMS"_s));
    tap(u"Solmark Lions"_s);
    shot(u"ticker-top-team"_s);
    const LivetickerSide& guests = *screen->ticker()->dataTickerMatch()->oAway;
    // Each top team has sixteen footballers.
    ASSERT_TRUE(guests.dClub && guests.dFormation && guests.vdPlayers.size() == 16);
    const QString sKeeper = QString::number(guests.vdPlayers.first()->trikot_number);
    EXPECT_TRUE(driver->sees(sKeeper));

    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"schedule"_s),
                                            Value::record({{u"match_id"_s, topTeam[u"match_id"_s]}}));
    driver->wait(3);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    shot(u"schedule-top-team"_s);
    tap(u"LINE-UP"_s);
    tap(u"Solmark Lions"_s);
    EXPECT_TRUE(driver->sees(sKeeper));
    shot(u"schedule-top-team-lineup"_s);
}

TEST_F(LiveTickerTest, GoesOnAfterAFailure)
{
    host.fail(GameHost::Fault::Refusal, u"getElement v_liveticker_match"_s);
    GUIScreenLiveticker* screen = open();
    EXPECT_EQ(screen->ticker()->nMatchId(), 0);
    host.fail(GameHost::Fault::None);
    driver->tap(u"TRY AGAIN"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
}

// The list keeps up the scores also of matches that the ticker doesn't show.
TEST_F(LiveTickerTest, KeepsTheListedMatchesLive)
{
    Value other = host.rows().row(u"match.live"_s);
    // The match runs six times as fast as others.
    other.set(u"v_speedup"_s, 6);
    // A match takes another course with each moment of its kick-off. This looks for one in which goals will fall.
    int seconds = 60;
    do
        host.world().matches().kickOff(other, seconds++ / 60.0);
    while (resultOf(other) == Goals());
    open(match[u"match_id"_s]);
    tap(u"MATCHES"_s);
    const QString before = score(other);
    while (score(other) == before && other[u"v_is_running"_s].toBool())
        driver->wait(60);
    // Until the client has heard of the goal.
    driver->wait(60);
    EXPECT_NE(score(other), before);
    EXPECT_TRUE(driver->sees(score(other))) << qPrintable(score(other));
}

// Before the kick-off the guests' line-up is unknown. Then score, line-up and live table come by themselves.
TEST_F(EarlyLiveTickerTest, GoesOnFromBeforeTheKickoff)
{
    GUIScreenLiveticker* screen = open(match[u"match_id"_s]);
    const LiveTickerController& ticker = *screen->ticker();
    const auto games = [&] {
        qint64 all = 0;
        for (const Ref<Data_v_league_master>& club : ticker.liveTable()->vectVLeagueMaster)
            all += club->wins + club->ties + club->losses;
        return all;
    };
    const qint64 before = games();
    EXPECT_TRUE(driver->sees(u"- : -"_s));
    EXPECT_FALSE(ticker.dataTickerMatch()->oAway->dFormation);
    shot(u"ticker-kickoff"_s);
    driver->wait(4 * 60);
    EXPECT_TRUE(driver->sees(score())) << qPrintable(score());
    EXPECT_TRUE(ticker.dataTickerMatch()->oAway->dFormation);
    // The table counts the match for both clubs.
    EXPECT_EQ(games(), before + 2);
    shot(u"ticker-kicked-off"_s);
}

// The header's ticker goes when the match is over, also if the phone has slept meanwhile.
TEST_F(EarlyLiveTickerTest, AMatchThatThePhoneHasSleptThroughEnds)
{
    constexpr double ThreeHours = 3 * 3600 * 1000.0;
    ASSERT_FALSE(parts<GUIMiniTicker>().empty());
    driver->clock.sleep(ThreeHours);
    EXPECT_TRUE(driver->waitFor([this] { return parts<GUIMiniTicker>().empty(); }, 120));
}

TEST_F(WideLiveTickerTest, Opens)
{
    open(match[u"match_id"_s]);
    shot(u"ticker-2400"_s);
}
