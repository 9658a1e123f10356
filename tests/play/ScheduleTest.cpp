#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/GameLayer.h"
#include "frame/MenuController.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/rules/ClubVisit.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "gamehost/Rows.h"
#include "gamehost/world/OneOnOne.h"
#include "gamehost/world/World.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/datagrid/GUIDataGridPageableOverlay.h"
#include "play/Play.h"
#include "views/games/elements/lineup/GUIHalftimeSlot.h"
#include "views/games/elements/lineup/GUIJerseyMatchReport.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/schedule/GUIScheduleList.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"

#include <QRegularExpression>

namespace {

// Today is 14.11., and the client asks for news every half minute. The player leads Harbour Rovers. Yesterday they
// lost at Real Costaluna, "match.last", and tomorrow they receive Nordvik Boldklubb, "match.next".
class ScheduleTest : public Play {
protected:
    explicit ScheduleTest(const QSize& size = {1024, 768}) : Play(size) {}

    // Opens a match by its row on the host: "match.last".
    void openMatch(const QString& row)
    {
        open<GUIScreenSchedule>(Value::record({{u"match_id"_s, host.rows().row(row)[u"match_id"_s]}}));
        driver->wait(2);
    }
    // The list begins with the latest match. It has a button MORE at either end.
    void listLaterMatches() { tap(parts<GUIDataGridPageableOverlay>(currentScreen()).front()->btnAction().get()); }
    // Taps the button at the end of the list.
    void listEarlierMatches()
    {
        driver->swipe(parts<GUIScheduleList>(currentScreen()).front().get(), 0, -2);
        driver->wait(2);
        tap(parts<GUIDataGridPageableOverlay>(currentScreen()).back()->btnAction().get());
    }
    // Returns the id of the match that is selected in the list; 0 if none is.
    qint64 selectedMatch() const
    {
        const GUIDataGridRow* row = parts<GUIScheduleList>(currentScreen()).front()->grid()->getSelectedRow();
        return row ? row->data()->id() : 0;
    }
    static constexpr int Visited = 7012;
    // Returns a match to come, in which the club Visited plays away at a third one. It is in another league, since
    // those of the own one are in the ticker without booking.
    Value strangersMatch()
    {
        const QList<Value> season = host.world().matches().of(Visited);
        Value match = *std::ranges::find_if(season, [&](const Value& each) {
            return each[u"gmt_time"_s].toNumber() > host.time() && each[u"club_2_id"_s].toInt() == Visited &&
                   each[u"club_1_id"_s].toInt() != DataStorage::dataClub()->club_id;
        });
        match.set(u"layer"_s, 1);
        return match;
    }
    // Chooses that match in the schedule of the club Visited.
    void visit(const Value& match)
    {
        constexpr bool ComesBack = true;
        MenuController::getInstance()->goToOpponent(ClubVisit{Visited, u"int"_s}, ComesBack,
                                                    UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentGames"_s));
        driver->wait(3);
        tap(match[u"v_club_1_name_full"_s].toText());
    }
    // Returns the index of the open tab in the details.
    int openTab() const { return parts<GUIScrollableTabSheet>(currentScreen()).front()->nCurrentTabIndex(); }
};

class WideScheduleTest : public ScheduleTest {
protected:
    WideScheduleTest() : ScheduleTest({2400, 1080}) {}
};

} // namespace

TEST_F(ScheduleTest, ReportsAMatch)
{
    openMatch(u"match.last"_s);
    const Value last = host.rows().row(u"match.last"_s);
    const QString result = u"%1 : %2"_s.arg(last[u"goals_1"_s].toInt()).arg(last[u"goals_2"_s].toInt());
    const auto listed = parts<GUIText>(parts<GUIScheduleList>().front().get());
    EXPECT_TRUE(std::ranges::any_of(listed, [&](const auto& text) { return text->sText() == result; }));
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    // Each team may have played a card.
    const Value ofMatch = Value::record({{u"match_id"_s, last[u"match_id"_s]}});
    for (const Value& lineUp : host.rows().matching(u"formation_base"_s, ofMatch)) {
        const Value card = host.rows().byId(u"card"_s, lineUp[u"card_id"_s]);
        const QString name =
            card.isRecord() ? GLocale::getLang(u"label_card_%1_short"_s.arg(card[u"name"_s].toText())) : u"No card"_s;
        EXPECT_TRUE(driver->sees(name)) << qPrintable(name);
    }
    shot(u"schedule"_s);
    driver->swipe(u"Full time"_s, -1);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Corners"_s));
    shot(u"schedule-statistics"_s);
    tap(u"LINE-UP"_s);
    tap(u"Ratings"_s);
    tap(u"Control"_s);
    shot(u"schedule-lineup-figures"_s);
    // How much of the play in one zone of the pitch was the home club's, in per cent. The guests, who are shown first,
    // had the rest.
    const int homeShare = last[u"spqr_9"_s].toInt();
    EXPECT_TRUE(driver->sees(QString::number(100 - homeShare) + u'%'));
    tap(u"Real Costaluna"_s);
    EXPECT_TRUE(driver->sees(QString::number(homeShare) + u'%'));
    // A tap on a shirt tells whose it is.
    tap(u"Harbour Rovers"_s);
    constexpr int Striker = 31024;
    const Value striker = host.rows().byId(u"player"_s, Striker);
    tap(striker[u"trikot_number"_s].toText());
    EXPECT_TRUE(driver->sees(striker[u"surname"_s].toText())) << qPrintable(striker[u"surname"_s].toText());
    shot(u"schedule-player"_s);
    // Number 22 has come on for an injured footballer, and stands on the pitch. The bench lies to its left, below 0.
    const auto jerseys = parts<GUIJerseyMatchReport>(currentScreen());
    const auto substitute =
        std::ranges::find_if(jerseys, [](const auto& jersey) { return jersey->txtNumber()->sText() == u"22"; });
    ASSERT_NE(substitute, jerseys.end());
    EXPECT_GT((*substitute)->x(), 0);
}

TEST_F(ScheduleTest, NobodyWaitsForAReportThatHangs)
{
    openMatch(u"match.next"_s);
    host.fail(GameHost::Fault::Silence, u"getElement v_match_report"_s);
    driver->tap(u"AC Montefiore 1911"_s);
    driver->wait(4);
    host.fail(GameHost::Fault::None);
    driver->tap(u"Real Costaluna CF"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
}

// The same for what each report needs besides: it is read once, with the first report.
TEST_F(ScheduleTest, NoReportWaitsLongForWhatAllReportsNeed)
{
    const QString sBasics = u"getElement v_match_influence"_s;
    startAndLogIn();
    host.fail(GameHost::Fault::Silence, sBasics);
    openMatch(u"match.next"_s);
    host.fail(GameHost::Fault::None);
    driver->wait(2);
    tap(u"Real Costaluna CF"_s);
    driver->wait(3);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
}

TEST_F(ScheduleTest, TellsWhatAChallengeIsWorth)
{
    for (const QString& row : {u"match.last"_s, u"match.next"_s})
        host.rows().row(row).set(u"match_type"_s, u"torvel-1on1");
    openMatch(u"match.last"_s);
    // The arrow beside the tabs, which brings the third one into view.
    tap(parts<GUIIconButton>(currentScreen()).back().get());
    tap(parts<GUITabSheetButton>(currentScreen()).back().get());
    shot(u"schedule-1on1-over"_s);
    // A match that is over shows the points that it has brought. The next one shows those for each result.
    EXPECT_FALSE(driver->sees(u"Victory"_s));
    tap(u"Nordvik Boldklubb"_s);
    EXPECT_TRUE(driver->sees(u"Victory"_s));
    shot(u"schedule-1on1"_s);
}

TEST_F(ScheduleTest, LeadsToWhatLiesAhead)
{
    openMatch(u"match.next"_s);
    EXPECT_TRUE(driver->sees(u"Your team plays with:"_s));
    shot(u"schedule-next"_s);
    driver->swipe(u"Your team plays with:"_s, -1);
    driver->wait(1);
    shot(u"schedule-opponent"_s);

    // The filter shows the youth's matches in place of the first team's.
    tap(parts<GUIContextButton>().front().get());
    shot(u"schedule-filter"_s);
    for (const QString& kind : {u"Main matches"_s, u"Youth"_s, u"SHOW"_s})
        tap(kind);
    shot(u"schedule-youth"_s);
    EXPECT_TRUE(driver->sees(u"YOUTH MATCH"_s));
    // The match ends while the player looks.
    for (Value match : host.rows().table(u"youthmatch"_s)) {
        match.set(u"played"_s, 1);
        match.set(u"goals_1"_s, 9);
    }
    host.gateway().outdate(u"getData"_s, u"youthPlayers"_s, u"youthplayer_match_update"_s);
    driver->wait(35);
    EXPECT_TRUE(driver->sees(u"9 : "_s));
    tap(u"LINE-UP"_s);
    shot(u"schedule-youth-lineup"_s);

    // A link leads to its match, although the filter hides such ones.
    openMatch(u"match.last"_s);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
}

// The details lead to the line-up, then to the live ticker, and at last they tell what has happened.
TEST_F(ScheduleTest, FollowsItsMatch)
{
    // A one-on-one that was agreed on minutes before, and is played ten times as fast as others.
    Value match = host.rows().row(u"match.next"_s);
    match.set(u"match_type"_s, u"torvel-1on1-adhoc");
    match.set(u"v_formation_deadline"_s, 60);
    match.set(u"v_speedup"_s, 10);
    // It begins in four minutes.
    host.world().matches().kickOff(match, -4);
    openMatch(u"match.next"_s);
    EXPECT_TRUE(driver->sees(u"Your team plays with:"_s));
    // The next page lists the guests' last one-on-ones. They have played none.
    const QString sNothing = u"There is nothing to show here."_s;
    driver->swipe(u"Your team plays with:"_s, -1);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(sNothing));
    shot(u"schedule-opponent-none"_s);
    driver->swipe(sNothing, 1);
    driver->wait(1);
    // The line-up closes a minute before the kick-off. From then on the match counts as running.
    driver->wait(3 * 60);
    EXPECT_FALSE(driver->sees(u"Your team plays with:"_s));
    EXPECT_TRUE(driver->sees(u"You can follow this match"_s));
    // The guests' line-up is known from the kick-off on, and appears where the player waits for it.
    tap(parts<GUITabSheetButton>(currentScreen())[1].get());
    tap(match[u"club_2_name"_s].toText());
    EXPECT_FALSE(driver->sees(u"Strength:"_s));
    driver->wait(2 * 60);
    EXPECT_TRUE(driver->sees(u"Strength:"_s));
    shot(u"schedule-guests"_s);
    driver->wait(11 * 60);
    tap(u"INFORMATION"_s);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
    EXPECT_FALSE(driver->sees(u"You can follow this match"_s));
    shot(u"schedule-over"_s);
}

// The player can set his card until the second half begins. Of the other side's card he only knows that it is there.
TEST_F(ScheduleTest, CountsDownToTheCardsForHalfTime)
{
    constexpr int UrgeOn = 1001, Minute = 60;
    Value match = host.rows().row(u"match.next"_s);
    match.set(u"v_is_card_set_club_2"_s, 1);
    host.world().matches().kickOff(match, -4);
    openMatch(u"match.next"_s);
    const auto slots = [this] { return parts<GUIHalftimeSlot>(currentScreen()); };
    ASSERT_EQ(slots().size(), 2u);
    EXPECT_TRUE(driver->sees(u"Time left"_s));
    EXPECT_TRUE(driver->sees(u"Hidden"_s));
    shot(u"schedule-countdown"_s);
    // He sets a card on his other phone.
    match.set(u"v_user_played_card"_s, UrgeOn);
    host.gateway().push(u"match"_s, match);
    driver->wait(35);
    EXPECT_EQ(slots()[0]->cardData()->card_id, UrgeOn);
    driver->wait(10 * Minute);
    EXPECT_TRUE(driver->sees(u"Time left"_s));
    shot(u"schedule-running"_s);
    EXPECT_TRUE(slots()[0]->bCanBeChosen());
    driver->wait(55 * Minute);
    EXPECT_FALSE(driver->sees(u"Time left"_s));
    EXPECT_FALSE(slots()[0]->bCanBeChosen());
}

// That is so even if the server does not say yet that a card can be set.
TEST_F(ScheduleTest, ATapOnTheCardOpensItsMask)
{
    host.rows().row(u"match.next"_s).set(u"v_card_setting_possible"_s, 0);
    openMatch(u"match.next"_s);
    const auto slots = parts<GUIHalftimeSlot>(currentScreen());
    tap(slots[1].get());
    EXPECT_FALSE(GUICardMaskManager::getInstance()->currentComponentMessenger());
    tap(slots[0].get());
    EXPECT_TRUE(GUICardMaskManager::getInstance()->currentComponentMessenger());
}

// While the match runs, the list does not give its score away.
TEST_F(ScheduleTest, KeepsTheRunningScoreToTheTicker)
{
    const Value match = host.rows().row(u"match.next"_s);
    host.world().matches().kickOff(match, 80);
    openMatch(u"match.next"_s);
    const auto listed = parts<GUIText>(parts<GUIScheduleList>().front().get());
    EXPECT_TRUE(std::ranges::any_of(listed, [](const auto& text) { return text->sText() == u"- : -"; }));
}

// The report of one match is still being read when the player taps another one.
TEST_F(ScheduleTest, ChoosesNoOtherMatchWhileAReportIsRead)
{
    openMatch(u"match.next"_s);
    host.delayAnswers(3000, {u"getElement v_match_report"_s});
    tap(u"AC Montefiore 1911"_s);
    const qint64 nChosen = selectedMatch();
    tap(u"Real Costaluna"_s);
    EXPECT_EQ(selectedMatch(), nChosen);
    driver->wait(3);
    tap(u"Real Costaluna"_s);
    EXPECT_NE(selectedMatch(), nChosen);
}

// MORE leads to the report. The same page, which is read again when the player comes back, leaves him where he was.
TEST_F(ScheduleTest, EachNewPageBeginsWithTheReport)
{
    openMatch(u"match.last"_s);
    tap(u"LINE-UP"_s);
    const int nLineUp = openTab();
    ASSERT_GT(nLineUp, 0);
    MenuController::getInstance()->goToOpponent(ClubVisit{7003, u"int"_s});
    driver->wait(3);
    tap(u"BACK"_s);
    EXPECT_EQ(openTab(), nLineUp);
    listEarlierMatches();
    EXPECT_EQ(openTab(), 0);
}

// A new club has no matches yet, and passes the lesson about them all the same.
TEST_F(ScheduleTest, AnEmptyScheduleEndsTheLessonBeforeTheFirstMatchDay)
{
    struct Tutorial : Object {
        void onTask() { ++nDone; }
        int nDone = 0;
    };
    const auto tutorial = make<Tutorial>();
    startAndLogIn();
    Navigation::current().hudMessenger()->addEventListener(u"tutorial_mymatches_task2"_s,
                                                           {tutorial.get(), &Tutorial::onTask});
    host.alter([](const QString& sCall, Value& answer) {
        if (sCall.startsWith(u"getData matches schedule"_s))
            answer.set(u"payload"_s, Value::record());
    });
    open<GUIScreenSchedule>();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"There is nothing to show here."_s));
    EXPECT_EQ(tutorial->nDone, 0);
    DataStorage::dataLeague()->played_games = 0;
    tap(u"Cup"_s);
    tap(u"Schedule"_s);
    driver->wait(2);
    EXPECT_EQ(tutorial->nDone, 1);
}

// The player has closed the filter without applying it.
TEST_F(ScheduleTest, WhatIsOnlyTickedFiltersNothing)
{
    open<GUIScreenSchedule>();
    driver->wait(2);
    tap(parts<GUIContextButton>(currentScreen()).front().get());
    tap(u"Main matches"_s);
    // A tap beside the filter closes it.
    tap(u"Solmark Lions 1899"_s);
    listEarlierMatches();
    // On this day there was a main match.
    EXPECT_TRUE(driver->sees(u"07.11."_s));
}

// The gateway has nothing to tell of the match until it is played.
TEST_F(ScheduleTest, AReportComesWithTheKickoff)
{
    const Value match = host.rows().row(u"match.next"_s);
    host.world().matches().kickOff(match, -4);
    host.alter([&](const QString& sCall, Value& answer) {
        if (sCall.startsWith(u"getElement v_match_report"_s) && host.time() < match[u"gmt_time"_s].toNumber())
            answer.set(u"payload"_s, Value::record());
    });
    openMatch(u"match.next"_s);
    EXPECT_FALSE(driver->sees(u"You can follow this match"_s));
    driver->wait(5 * 60);
    EXPECT_TRUE(driver->sees(u"You can follow this match"_s));
}

// Even a filter that hides all matches can be opened and changed.
TEST_F(ScheduleTest, ItsFilterOpensAgain)
{
    openMatch(u"match.next"_s);
    const auto switchInFilter = [this](std::initializer_list<QString> kinds) {
        tap(parts<GUIContextButton>(currentScreen()).front().get());
        for (const QString& kind : kinds)
            tap(kind);
        tap(u"SHOW"_s);
    };
    switchInFilter({u"Main matches"_s, u"Friendly"_s, u"One-on-one"_s, u"Top teams"_s});
    EXPECT_TRUE(driver->sees(u"There is nothing to show here."_s));
    // A cup match was on 08.11., and one of the league on 09.11.
    switchInFilter({u"Cup"_s});
    EXPECT_TRUE(driver->sees(u"08.11."_s));
    EXPECT_FALSE(driver->sees(u"09.11."_s));
}

// The match may lie on another page than that of today, and in a season that is over.
TEST_F(ScheduleTest, NewsLeadToAMatchOfLongAgo)
{
    // Returns whether the link leads to the match. News bring its row along.
    const auto follow = [this](const Value& match) {
        Data::getInstance(Data_match::DATA_ID, match);
        UserEventJumpLink::create(u"games_schedule_match"_s, match[u"match_id"_s].toUInt())->jump();
        driver->wait(3);
        return selectedMatch() == match[u"match_id"_s].toUInt();
    };
    startAndLogIn();
    Value first = host.world().matches().of(DataStorage::dataClub()->club_id).first();
    EXPECT_TRUE(follow(first));
    // Lets the present season begin an hour after that match.
    Value game = host.rows().row(u"v_config_game"_s);
    const double begin = first[u"gmt_time"_s].toNumber() + 3600;
    game.set(u"season_current"_s, game[u"season_current"_s].toInt() + 1);
    game[u"season_start_stamps"_s].append(begin);
    for (const Value& match : host.world().matches().of(DataStorage::dataClub()->club_id))
        if (match[u"gmt_time"_s].toNumber() > begin)
            Value(match).set(u"season"_s, game[u"season_current"_s]);
    host.gateway().push(u"v_config_game"_s, game);
    host.gateway().outdateAll();
    driver->wait(120);
    EXPECT_TRUE(follow(first));

    // Who comes back later begins with the matches around today.
    tap(u"League"_s);
    tap(u"Schedule"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"13.11."_s));
    EXPECT_FALSE(driver->sees(u"03.11."_s));
}

TEST_F(ScheduleTest, GoesOnWithTheNextSeason)
{
    const auto beginSeason = [this] {
        Value game = host.rows().row(u"v_config_game"_s);
        game.set(u"season_current"_s, game[u"season_current"_s].toInt() + 1);
        game[u"season_start_stamps"_s].append(std::floor(host.time()));
        host.gateway().push(u"v_config_game"_s, game);
        return game[u"season_current"_s].toInt();
    };
    const auto seasonAskedForLast = [this] {
        const auto& requests = host.requests();
        const auto asked = std::ranges::find(requests.rbegin(), requests.rend(), u"getData matches schedule"_s,
                                             &GameHost::Request::name);
        return asked == requests.rend() ? 0 : asked->arguments.last()[u"season"_s].toInt();
    };
    // A link has led here, to a match of this season.
    openMatch(u"match.last"_s);
    const int nNext = beginSeason();
    // The screen lists the new season when it hears of the club's league, which changes then.
    host.gateway().push(u"league"_s, host.rows().byId(u"league"_s, DataStorage::dataLeague()->id()));
    driver->wait(70);
    EXPECT_EQ(seasonAskedForLast(), nNext);

    const int nOneLater = beginSeason();
    MenuController::getInstance()->goToOpponent(ClubVisit{7003, u"int"_s});
    driver->wait(70);
    tap(u"BACK"_s);
    EXPECT_EQ(seasonAskedForLast(), nOneLater);
}

// When a season ends, the gateway may tell of a club that begins in the next one before that has begun.
TEST_F(ScheduleTest, AClubMayBeginWithTheNextSeason)
{
    Value club = host.rows().row(u"club.own"_s);
    club.set(u"v_first_season"_s, host.rows().row(u"v_config_game"_s)[u"season_current"_s].toInt() + 1);
    open<GUIScreenSchedule>();
    EXPECT_TRUE(driver->sees(u"13.11."_s));
}

// If the report of a match is refused, the player can try again, and the next match that he taps is shown.
TEST_F(ScheduleTest, GoesOnAfterAFailure)
{
    host.fail(GameHost::Fault::Refusal, u"getElement v_match_report"_s);
    openMatch(u"match.last"_s);
    EXPECT_FALSE(driver->sees(u"Full time"_s));
    tap(u"tryAgain"_s);
    EXPECT_TRUE(driver->sees(u"TRY AGAIN"_s));
    host.fail(GameHost::Fault::None);
    tap(u"AC Montefiore 1911"_s);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
}

TEST_F(ScheduleTest, APageThatWasRefusedComesAtTheSecondTry)
{
    openMatch(u"match.next"_s);
    host.fail(GameHost::Fault::Refusal, u"getData matches schedule"_s);
    listLaterMatches();
    EXPECT_TRUE(driver->sees(u"15.11."_s));
    host.fail(GameHost::Fault::None);
    listLaterMatches();
    EXPECT_FALSE(driver->sees(u"15.11."_s));
    shot(u"schedule-later"_s);
}

// A match without an opponent is not counted down, and the countdown of the one that was shown before ends.
TEST_F(ScheduleTest, CountsDownNoMatchWithoutOpponent)
{
    const Value bye = host.rows().matching(u"match"_s, Value::record({{u"v_is_bye"_s, 1}})).first();
    // They begin in two hours, and in one and a half.
    host.world().matches().kickOff(bye, -120);
    host.world().matches().kickOff(host.rows().row(u"match.next"_s), -90);
    openMatch(u"match.next"_s);
    EXPECT_TRUE(driver->sees(u"Line-up: "_s));
    tap(u"Bye"_s);
    driver->wait(3);
    EXPECT_FALSE(driver->sees(u"Line-up: "_s));
    shot(u"schedule-bye"_s);
    // The page about the one-on-one tells the same result.
    tap(parts<GUIIconButton>(currentScreen()).back().get());
    tap(parts<GUITabSheetButton>(currentScreen()).back().get());
    EXPECT_TRUE(driver->sees(u"BYE"_s));
    EXPECT_FALSE(driver->sees(u"Full time"_s));
    shot(u"schedule-bye-1on1"_s);
}

TEST_F(ScheduleTest, AMatchWithoutOpponentIsNeverLive)
{
    const Value bye = host.rows().matching(u"match"_s, Value::record({{u"v_is_bye"_s, 1}})).first();
    // It would begin in two minutes.
    host.world().matches().kickOff(bye, -2);
    openMatch(u"match.next"_s);
    ASSERT_TRUE(driver->sees(u"Bye"_s));
    driver->wait(3 * 60);
    EXPECT_TRUE(std::ranges::none_of(parts<GUIImage>(parts<GUIScheduleList>().front().get()),
                                     [](const auto& image) { return image->sImage() == u"menu/ab_live_ticker.swf"; }));
}

// After a visit the player finds the match that he has looked at, though it stands on another page than today's.
TEST_F(ScheduleTest, ComesBackToAnOldMatch)
{
    startAndLogIn();
    const auto matches = host.world().matches().of(DataStorage::dataClub()->club_id);
    // The match is of this season: the list leafs through no other.
    const Value first = *std::ranges::find(matches, host.rows().row(u"match.last"_s)[u"season"_s].toInt(),
                                           [](const Value& match) { return match[u"season"_s].toInt(); });
    const qint64 nMatchId = first[u"match_id"_s].toUInt();
    open<GUIScreenSchedule>(Value::record({{u"match_id"_s, nMatchId}, {u"gmt_time"_s, first[u"gmt_time"_s]}}));
    driver->wait(2);
    EXPECT_EQ(selectedMatch(), nMatchId);
    MenuController::getInstance()->goToOpponent(ClubVisit{first[u"club_2_id"_s].toUInt(), u"int"_s});
    driver->wait(3);
    MenuController::getInstance()->goBack();
    driver->wait(3);
    EXPECT_EQ(selectedMatch(), nMatchId);
}

// A match that is booked on a visit stands in the live ticker, until it is taken back.
TEST_F(ScheduleTest, BooksAnotherClubsMatch)
{
    open<GUIScreenLiveticker>();
    const Value match = strangersMatch();
    const Value ofMatch = Value::record({{u"match_id"_s, match[u"match_id"_s]}});
    const auto isBooked = [&] { return !host.rows().matching(u"booked_match"_s, ofMatch).isEmpty(); };
    visit(match);
    tap(u"ADD TO LIVE TICKER"_s);
    EXPECT_TRUE(isBooked());
    shot(u"schedule-visit"_s);
    // The live ticker, to which the way back leads, follows the match already. This must not change the club on view.
    EXPECT_EQ(DataStorageOpponent::dataClub()->club_id, Visited);
    // If a match can't be added, the ticker is full. A refusal to remove one has other reasons.
    host.fail(GameHost::Fault::Refusal, u"setElement booked_match"_s);
    tap(u"REMOVE FROM TICKER"_s);
    EXPECT_FALSE(driver->sees(u"Your live ticker is full (50 matches)."_s));
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tap(u"REMOVE FROM TICKER"_s);
    EXPECT_FALSE(isBooked());

    host.fail(GameHost::Fault::Refusal, u"setElement booked_match"_s);
    tap(u"ADD TO LIVE TICKER"_s);
    EXPECT_TRUE(driver->sees(u"Your live ticker is full (50 matches)."_s));
    EXPECT_TRUE(driver->sees(u"ADD TO LIVE TICKER"_s));
    host.fail(GameHost::Fault::None);

    // Whoever removes a match may leave at once.
    tap(u"ADD TO LIVE TICKER"_s);
    EXPECT_TRUE(isBooked());
    host.delayAnswers(2000, {u"getData ticker"_s});
    driver->tap(u"REMOVE FROM TICKER"_s);
    MenuController::getInstance()->goToHome();
    driver->wait(6);
    EXPECT_FALSE(isBooked());
}

TEST_F(ScheduleTest, LeadsVisitorsToARunningMatch)
{
    startAndLogIn();
    const Value match = strangersMatch();
    host.world().matches().kickOff(match, 10);
    visit(match);
    for (const QString& sText : {u"You can follow this match"_s, u"LIVE"_s, u"ADD TO LIVE TICKER"_s, u"Time left"_s})
        EXPECT_TRUE(driver->sees(sText)) << qPrintable(sText);
    shot(u"schedule-visit-running"_s);
}

TEST_F(WideScheduleTest, Opens)
{
    openMatch(u"match.next"_s);
    shot(u"schedule-2400"_s);
    tap(u"LINE-UP"_s);
    tap(u"Coach"_s);
    shot(u"schedule-lineup-2400"_s);
}

TEST_F(ScheduleTest, TurnsItsPages)
{
    open<GUIScreenSchedule>();
    driver->wait(2);
    const auto dates = [this] {
        static const QRegularExpression date(u"^\\d\\d\\.\\d\\d\\.$"_s);
        QStringList texts;
        for (const Ref<GUIText>& text : parts<GUIText>(parts<GUIScheduleList>().front().get()))
            texts.append(text->sText());
        return texts.filter(date);
    };
    const QStringList before = dates();
    listEarlierMatches();
    const QStringList after = dates();
    ASSERT_FALSE(after.isEmpty());
    EXPECT_FALSE(before.contains(after.first())) << qPrintable(before.join(u' ') + u" then "_s + after.join(u' '));
}

// The tapped match is marked at once, while the details still show the one before.
TEST_F(ScheduleTest, TheButtonsWaitForTheMatchThatIsMarked)
{
    openMatch(u"match.next"_s);
    const Ref<GUIHalftimeSlot> slot = parts<GUIHalftimeSlot>().front();
    host.delayAnswers(5000, {u"getElement v_match_report"_s});
    driver->tap(u"VV Oranjestein"_s);
    driver->wait(0.5);
    driver->tapAtOnce(driver->placeOf(slot.get()));
    driver->wait(0.5);
    EXPECT_FALSE(GUICardMaskManager::getInstance()->currCardMaskWindow());
    driver->wait(6);
    // The player's club is the away side there.
    tap(parts<GUIHalftimeSlot>().back().get());
    EXPECT_TRUE(GUICardMaskManager::getInstance()->currCardMaskWindow());
}

// The player accepts a challenge while the schedule is open.
TEST_F(ScheduleTest, AMatchThatIsAgreedIsListedAtOnce)
{
    open<GUIScreenSchedule>();
    const auto countToday = [this] {
        const auto texts = parts<GUIText>(parts<GUIScheduleList>().front().get());
        return std::ranges::count_if(texts, [](const auto& text) { return text->sText() == u"14.11."; });
    };
    const auto nBefore = countToday();
    host.world().oneOnOne().challengePlayer(
        host.rows().matching(u"club"_s, Value::record({{u"name"_s, u"Nordvik BK"}})).value(0));
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    game().gameLayer()->userEvents()->openChallenge();
    tap(u"payMatchPoints"_s);
    EXPECT_TRUE(driver->waitFor([&] { return countToday() == nBefore + 1; }, 45));
    shot(u"schedule-agreed"_s);
}
