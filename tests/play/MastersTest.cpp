#include "core/config/WireNames.h"
#include "core/util/Utils.h"
#include "frame/MenuController.h"
#include "game/news/NotificationSystem.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "play/MastersDraw.h"
#include "play/Play.h"
#include "runtime/text/TextLine.h"
#include "views/games/elements/cups/GUICupsScheduleKOPanel.h"
#include "views/games/screens/masters/GUIMastersAttendeeTab.h"
#include "views/games/screens/masters/GUIMastersPrelimTab.h"
#include "views/games/screens/masters/GUIScreenMasters.h"

namespace {

// How a club can stand in the masters, as the gateway numbers it. Clubs take part from a certain career level on, if
// they stand high enough in their leagues.
enum { TooYoung, TooLowInLeague, InGroup, OutAfterGroup, InTree, OutOfTree };

class MastersTest : public Play {
protected:
    explicit MastersTest(const QSize& size = {1024, 768}) : Play(size) {}

    void come()
    {
        _screen = open<GUIScreenMasters>();
        driver->wait(1);
    }
    // Lets the masters begin with an answer that has neither groups nor tree, which the client must ask for then.
    // `sClass` names the row of the class in which the club plays; empty if it is in none.
    void answerWithoutLists(int nClubState, const QString& sClass)
    {
        host.gateway().on(u"getData masters getInitial"_s, [=, this](const Call&, Answer& answer) {
            Value value = Value::record({{u"config"_s, host.rows().row(u"v_config_masters"_s)},
                                         {u"club_cup_state"_s, nClubState},
                                         {u"club_cup_prelim_group"_s, 1}});
            if (!sClass.isEmpty()) {
                const Value event = host.rows().row(sClass);
                value.set(u"dataCurrentCup"_s, event);
                value.set(u"club_cup_id"_s, event[u"im_event_id"_s]);
                // After six rounds in groups the seventh is the first one of the tree. Its matches are shown in pages,
                // which the gateway calls divisions.
                value.set(u"club_cup_round"_s, 7);
                value.set(u"club_cup_division"_s, 2);
            }
            answer.add(u"result"_s, Value::record({{u"value"_s, value}}));
            answer.meta.set(u"caching"_s, 0);
        });
    }
    // Two of the four tabs are seen at a time. The arrows beside them lead to the other two.
    void openTab(const QString& sTab)
    {
        const auto arrows = parts<GUIIconButton>(parts<GUIScrollableTabSheet>().at(0));
        const bool bIsOneOfTheLast = sTab == u"REWARDS" || sTab == u"CLUBS";
        tap(bIsOneOfTheLast ? arrows.back() : arrows.front());
        tap(sTab);
    }
    void openSelector() { tap(_screen->contextButton()); }
    // The steppers in the bubble, from above.
    enum { Classes, Groups };
    void step(int nStepper, int nSteps)
    {
        constexpr int Forward = 1;
        const auto stepper = parts<GUI_KQ_Stepper>().at(nStepper);
        for (int i = 0; i < nSteps; ++i)
            driver->tap(parts<GUIIconButton>(stepper).at(Forward));
    }
    // Goes to another class or group, by so many steps from those on view. After the last one follows the first. The
    // host has three classes: Gold 1, Silver 1 with the own club, and Silver 2.
    void choose(int nClassSteps, int nGroupSteps)
    {
        openSelector();
        step(Classes, nClassSteps);
        step(Groups, nGroupSteps);
        tap(u"SHOW"_s);
    }
    // Returns the title of the group that is shown: "Group 7".
    QString group() const
    {
        for (const Ref<TextLine>& line : parts<TextLine>()) {
            if (line->shownText().startsWith(u"Group "))
                return line->shownText();
        }
        return {};
    }
    // The buttons of the tree, in their order.
    enum { Left, Right, Up, Down, Own };
    void turn(int nButton) { tap(parts<GUI_KQ_Button>(parts<GUICupsScheduleKOPanel>().at(0)).at(nButton)); }
    void shotAll(const QString& sSize)
    {
        come();
        shot(u"masters-group"_s + sSize);
        openTab(u"KNOCK-OUT"_s);
        shot(u"masters-knockout"_s + sSize);
        openTab(u"REWARDS"_s);
        shot(u"masters-rewards"_s + sSize);
        openTab(u"CLUBS"_s);
        shot(u"masters-clubs"_s + sSize);
        openTab(u"KNOCK-OUT"_s);
        openSelector();
        shot(u"masters-selector"_s + sSize);
        step(Classes, 1);
        tap(u"SHOW"_s);
        shot(u"masters-final"_s + sSize);
        choose(1, 0);
        shot(u"masters-tree"_s + sSize);
    }

    GUIScreenMasters* _screen = nullptr;
};

class WideMastersTest : public MastersTest {
protected:
    WideMastersTest() : MastersTest({2400, 1080}) {}
};

} // namespace

TEST_F(MastersTest, Looks) { shotAll({}); }
TEST_F(WideMastersTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(MastersTest, TheArrowLeadsBackToTheTabThatWasOpen)
{
    come();
    openTab(u"CLUBS"_s);
    const auto tab = parts<GUIMastersAttendeeTab>().at(0);
    for (const QString& screen : {u"schedule"_s, u"league"_s}) {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, screen));
        driver->wait(1);
        EXPECT_FALSE(_screen->bIsVisible());
        tap(u"BACK"_s);
        EXPECT_EQ(currentScreen(), _screen);
        EXPECT_TRUE(Utils::isVisible(tab));
    }
    // A player who goes on by the menu has no way back here.
    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"schedule"_s));
    driver->wait(1);
    tap(u"games_league"_s);
    EXPECT_TRUE(tab->bIsDestroyed());
}

TEST_F(MastersTest, LeadsToAllClassesAndGroups)
{
    come();
    EXPECT_TRUE(driver->sees(u"MASTERS SILVER 1"_s));
    EXPECT_TRUE(driver->sees(u"Harbour Rovers"_s));
    const QString sOwn = group();
    choose(0, 1);
    EXPECT_NE(group(), sOwn);
    EXPECT_FALSE(driver->sees(u"Harbour Rovers"_s));

    // Two steps lead from Silver 1 to Gold 1. The open tab stays open.
    choose(2, 0);
    EXPECT_TRUE(driver->sees(u"MASTERS GOLD 1"_s));
    EXPECT_TRUE(driver->sees(u"Group 1"_s));
    openTab(u"KNOCK-OUT"_s);
    EXPECT_TRUE(driver->sees(u"Quarter-finals"_s));
    turn(Left);
    EXPECT_TRUE(driver->sees(u"Round 1"_s));
    const int nReads = host.count(u"getData masters getKOMatchesTree"_s);
    turn(Down);
    EXPECT_EQ(host.count(u"getData masters getKOMatchesTree"_s), nReads + 1);
    // This was the lowest page.
    turn(Down);
    EXPECT_EQ(host.count(u"getData masters getKOMatchesTree"_s), nReads + 1);
    turn(Right);
    EXPECT_TRUE(driver->sees(u"Semi-finals"_s));

    // A class that can't be read leaves the player where he is.
    host.fail(GameHost::Fault::Refusal, u"getData masters getForeignClass"_s);
    choose(1, 0);
    host.fail(GameHost::Fault::None);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"MASTERS GOLD 1"_s));
    openSelector();
    driver->tap(u"RESET"_s);
    tap(u"SHOW"_s);
    EXPECT_TRUE(driver->sees(u"MASTERS SILVER 1"_s));
    openTab(u"GROUPS"_s);
    EXPECT_TRUE(driver->sees(u"Harbour Rovers"_s));
}

TEST_F(MastersTest, TheArrowLeadsBackToTheChosenGroup)
{
    come();
    choose(0, 1);
    const QString sChosen = group();
    const int nBefore = host.count(u"getData masters getInitial"_s);
    MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, 7003}, {u"nClubDb"_s, u""}}));
    driver->wait(2);
    driver->tap(u"BACK"_s);
    driver->wait(2);
    EXPECT_EQ(host.count(u"getData masters getInitial"_s), nBefore + 1);
    EXPECT_EQ(group(), sChosen);
    EXPECT_FALSE(driver->sees(u"Harbour Rovers"_s));
}

// An answer about another class may lack the group's table. The client asks for it, and here that is refused. The old
// class must not be shown under the new title, although its group has the same number.
TEST_F(MastersTest, NoGroupShowsTheClubsOfAnotherClass)
{
    come();
    // The own club plays in the last group but one.
    choose(0, 2);
    ASSERT_EQ(group(), u"Group 1");
    const auto table = parts<GUIDatagridContainer>(parts<GUIMastersPrelimTab>().at(0)).at(0)->dataGrid();
    ASSERT_GT(table->getNumOfRows(), 0);
    host.alter([](const QString& sCall, Value& answer) {
        if (sCall.startsWith(u"getData masters getForeignClass"_s))
            answer[u"payload"_s][u"result_00000"_s][u"value"_s].remove(wire::MASTERS_GROUP_TABLE);
    });
    host.fail(GameHost::Fault::Refusal, u"getData masters getLeagueGroup"_s);
    choose(2, 0);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"MASTERS GOLD 1"_s));
    EXPECT_EQ(group(), u"Group 1");
    EXPECT_EQ(table->getNumOfRows(), 0);
}

TEST_F(MastersTest, NothingIsMissingWhileTheClubsAreRead)
{
    answerWithoutLists(InGroup, u"im_event.gold"_s);
    come();
    host.delayAnswers(4000, {u"getData masters"_s});
    openTab(u"CLUBS"_s);
    EXPECT_FALSE(driver->sees(u"There is nothing to show here."_s));
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"There is nothing to show here."_s));
}

// After a match day everything is read anew, while the player reads the list of clubs.
TEST_F(MastersTest, TheClubsStayWhereTheyAreScrolled)
{
    answerWithoutLists(InGroup, u"im_event.gold"_s);
    come();
    openTab(u"CLUBS"_s);
    const auto tab = parts<GUIMastersAttendeeTab>().at(0);
    const Ref<GUIBlittedScrollPane> pane = parts<GUIDatagridContainer>(tab).at(0)->dataGrid()->scrollPaneY();
    const double nFirst = pane->getScrollContentY();
    driver->swipe(static_cast<Node*>(pane.get()), 0, nFirst < 0 ? 1 : -1);
    driver->wait(1);
    const double y = pane->getScrollContentY();
    ASSERT_NE(y, nFirst);
    const int nBefore = host.count(u"getData masters getInitial"_s);
    host.gateway().push(u"v_cache_control"_s, Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"matches"}}));
    NotificationSystem::getInstance()->forceTick();
    driver->wait(3);
    EXPECT_EQ(host.count(u"getData masters getInitial"_s), nBefore + 1);
    EXPECT_EQ(pane->getScrollContentY(), y);
}

TEST_F(MastersTest, TellsHowTheClubStands)
{
    struct Case {
        int nClubState;
        QString sClass;
        QStringList aSeen;
    };
    const Case cases[] = {
        {TooYoung, {}, {u"Your club isn't in the masters yet"_s, u"Your level: 7"_s, u"Classes"_s}},
        {TooLowInLeague, {}, {u"at the moment"_s, u"Your club in the league: place"_s, u"Classes"_s}},
        {OutAfterGroup, u"im_event.gold"_s, {u"Semi-finalists"_s, u"SECOND LEG"_s}},
        {InTree, u"im_event.gold"_s, {u"Your run so far"_s, u"Round 1"_s}},
        {OutOfTree, u"im_event.gold"_s, {u"Semi-finalists"_s, u"Round 1"_s}},
    };
    for (const Case& shown : cases) {
        SCOPED_TRACE(shown.nClubState);
        answerWithoutLists(shown.nClubState, shown.sClass);
        come();
        driver->wait(2);
        for (const QString& sText : shown.aSeen)
            EXPECT_TRUE(driver->sees(sText)) << qPrintable(sText);
        shot(u"masters-state-%1"_s.arg(shown.nClubState));
        MenuController::getInstance()->goToHome();
        driver->wait(1);
    }
    // What the answers lacked was asked for once: the group, and the page of the tree that two of the cases show.
    EXPECT_EQ(host.count(u"getData masters getPrelimMatches"_s), 1);
    EXPECT_EQ(host.count(u"getData masters getKOMatchesTree"_s), 1);
}

TEST_F(MastersTest, AStrongClubFollowsItsWayThroughTheTree)
{
    // The strongest clubs play in Gold 1, which has come to its tree already.
    host.rows().row(u"club.own"_s).set(u"strength11"_s, 999);
    drawMastersAnew(host);
    come();
    shot(u"masters-own-tree"_s);
    EXPECT_TRUE(driver->sees(u"MASTERS GOLD 1"_s));
    EXPECT_TRUE(driver->sees(u"Your run so far"_s));
    turn(Left);
    EXPECT_FALSE(driver->sees(u"Semi-finals"_s));
    turn(Own);
    EXPECT_TRUE(driver->sees(u"Semi-finals"_s));
}
