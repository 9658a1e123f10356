#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/util/GLocale.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "frame/quests/GUIQuestBubble.h"
#include "frame/quests/GUIQuestQueueLogIcon.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUITileList.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationField.h"
#include "views/team/screens/formation/GUIFormationSettings.h"
#include "views/team/screens/formation/GUIScreenFormation.h"

namespace {

// The client asks for news every half minute.
constexpr double UntilNews = 31;
// The screen looks once a minute whether its match is over.
constexpr double UntilMatchIsLeft = 70;
// How the entry for the next match begins in the bubble in which the player saves. It is ticked at first.
const QString NextMatch = u"LEAGUE  "_s;

// The places 1 to 11 are the starters', with the keeper on the first, and 12 to 16 the bench's. A footballer is "in the
// air" while he is dragged, and until he has arrived at his place.
class FormationTest : public Play {
protected:
    explicit FormationTest(const QSize& size = {1024, 768}) : Play(size) { startAndLogIn(); }
    // Opens the line-up of the match with that id, or of the next one.
    void open(const Value& matchId = {})
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s), matchId);
        ASSERT_TRUE(driver->waitFor([&] { return screen() && editor().bIsOpen(); }, 10));
        driver->wait(1);
    }
    // Looks at the squad, and comes back by the menu: to the next match.
    void comeBack()
    {
        driver->tap(u"Squad"_s);
        driver->tap(u"Line-up"_s);
    }
    static GUIScreenFormation* screen()
    {
        return as<GUIScreenFormation>(ViewManager::getInstance()->currentView()->getCurrentScreen());
    }
    static FormationEditor& editor() { return *screen()->editor(); }
    // Returns the footballer at that place; 0 for nobody.
    static qint64 at(int nPlace) { return LineUp::playerAt(editor().formation(), nPlace); }
    static QList<qint64> team() { return teamOf(LineUp::choicesOf(editor().formation())); }
    static QList<qint64> teamOf(const Value& lineUp)
    {
        QList<qint64> players;
        for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
            players.append(lineUp[u"player%1_id"_s.arg(nPlace)].toUInt());
        return players;
    }
    static QString place(int nPlace) { return u"place%1"_s.arg(nPlace); }
    // Lets the line-up of the next match close in so many seconds, and returns the match.
    Value closeIn(int nSeconds)
    {
        Value next = host.rows().row(u"match.next"_s);
        next.set(u"gmt_time"_s, host.time() + next[u"v_formation_deadline"_s].toNumber() + nSeconds);
        return next;
    }
    // Returns another club, as a link names it.
    static Value otherClub() { return Value::record({{u"nClubId"_s, 7003}, {u"nClubDb"_s, u""}}); }
    // Returns a home match after the next match.
    Value laterMatch()
    {
        const Value next = host.rows().row(u"match.next"_s);
        const QList<Value> matches =
            host.rows().matching(u"match"_s, Value::record({{u"club_1_id"_s, DataStorage::dataClub()->club_id}}));
        return *std::ranges::find_if(matches, [&](const Value& match) {
            return match[u"match_id"_s].toUInt() != next[u"match_id"_s].toUInt() &&
                   match[u"gmt_time"_s].toNumber() > host.time();
        });
    }
    // Returns the host's row with the line-up that is saved for that match.
    Value savedLineUp(qint64 nMatch)
    {
        const qint64 nClub = host.rows().row(u"club.own"_s)[u"club_id"_s].toUInt();
        const Value own = Value::record({{u"match_id"_s, nMatch}, {u"club_id"_s, nClub}});
        return host.rows().matching(u"formation_base"_s, own).first();
    }
    void save()
    {
        tap(u"save"_s);
        tap(u"save"_s);
        driver->wait(3);
    }
    void sell(qint64 nPlayerId)
    {
        host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, nPlayerId}, {u"club_id"_s, 0}}));
        driver->wait(UntilNews);
    }
    void tab(int nTab) { tap(screen()->settings()->tabs()->getTabButton(nTab)); }

    // Takes a picture of every page and bubble of the screen.
    void shotAll(const QString& sSize)
    {
        open();
        shot(u"formation-type"_s + sSize);
        tap(u"details"_s);
        shot(u"formation-details"_s + sSize);
        tab(GUIFormationSettings::PLAYERLIST);
        shot(u"formation-players"_s + sSize);
        tab(GUIFormationSettings::EFFORT);
        tap(place(10));
        shot(u"formation-effort"_s + sSize);
        tab(GUIFormationSettings::TACTIC);
        // Closes the roles of the footballer who was tapped.
        tap(u"OK"_s);
        driver->tap(u"Coach"_s);
        shot(u"formation-tactic"_s + sSize);
        tap(u"load"_s);
        shot(u"formation-load"_s + sSize);
        tap(u"Cup"_s);
        shot(u"formation-preview"_s + sSize);
        tap(u"load"_s);
        tap(u"save"_s);
        shot(u"formation-save"_s + sSize);
    }
};

class WideFormationTest : public FormationTest {
protected:
    WideFormationTest() : FormationTest({2400, 1080}) {}
};

} // namespace

TEST_F(FormationTest, Looks) { shotAll({}); }
TEST_F(WideFormationTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(FormationTest, FootballersChangePlaces)
{
    open();
    const qint64 nCaptain = editor().formation().captain, nKeeper = at(1), nSub = at(12), nForward = at(10);
    ASSERT_EQ(LineUp::placeOf(editor().formation(), nCaptain), 7);

    // The captain is the captain on another place, also while both are in the air.
    driver->drag(place(7), place(10));
    driver->wait(1);
    EXPECT_EQ(at(10), nCaptain);
    EXPECT_EQ(at(7), nForward);
    EXPECT_EQ(editor().formation().captain, nCaptain);

    // Two taps do the same.
    driver->tap(place(1));
    tap(place(12));
    EXPECT_EQ(at(1), nSub);
    EXPECT_EQ(at(12), nKeeper);
    // But they don't let two starters change places.
    const qint64 nSecond = at(2), nThird = at(3);
    tap(place(2));
    tap(place(3));
    EXPECT_EQ(at(2), nSecond);
    EXPECT_EQ(at(3), nThird);

    // A captain on the bench can't lead the team: whoever has his place does, until he is back.
    driver->drag(place(10), place(15));
    driver->wait(1);
    EXPECT_EQ(at(15), nCaptain);
    EXPECT_EQ(editor().formation().captain, at(10));
    driver->drag(place(15), place(10));
    driver->wait(1);
    EXPECT_EQ(editor().formation().captain, nCaptain);
    tap(place(10));
    tap(place(15));
    EXPECT_EQ(editor().formation().captain, at(10));

    // A tap on a starter shows the roles that he can have. After an OK the next tap shows them again.
    for (int i = 0; i < 2; ++i) {
        tap(place(8));
        tap(u"OK"_s);
    }

    // A thumb need not hit the jersey, neither to tap nor to drop.
    driver->drag(place(13), driver->placeOf(place(11)) + QPointF(0, -32));
    driver->wait(1);
    const qint64 nDefender = at(11);
    EXPECT_EQ(DataStorage::dataVectPlayer()->getElementById<Data_player>(nDefender)->position, u"def");
    driver->tap(driver->placeOf(place(11)) + QPointF(30, 0));
    tap(driver->placeOf(place(13)) + QPointF(0, 25));
    EXPECT_EQ(at(13), nDefender);

    // A footballer who is dropped beside the pitch, or into the list, leaves the line-up.
    tab(GUIFormationSettings::PLAYERLIST);
    driver->drag(place(15), u"Player"_s);
    driver->wait(1);
    EXPECT_EQ(at(15), 0);
    EXPECT_EQ(LineUp::placeOf(editor().formation(), nCaptain), 0);
    EXPECT_TRUE(editor().bIsUnsaved());

    // Two taps bring the footballer back.
    driver->tap(screen()->settings()->playerList()->getJerseySlotByPlayerId(nCaptain));
    tap(place(15));
    EXPECT_EQ(at(15), nCaptain);
}

// Each way out of the team and back into it keeps the four roles with somebody who starts.
TEST_F(FormationTest, WhoFillsAnEmptyPlaceTakesItsRoles)
{
    open();
    tab(GUIFormationSettings::PLAYERLIST);
    const qint64 nFormer = at(7), nNext = at(14);
    const auto holders = [] {
        QList<qint64> all;
        for (const Literal& sRole : LineUp::Roles)
            all.append(editor().formation().get(sRole).toUInt());
        return all;
    };
    editor().change([&](Data_formation_base& formation) {
        for (const Literal& sRole : LineUp::Roles)
            formation.set(sRole, nFormer);
    });
    driver->drag(place(7), u"Player"_s);
    driver->wait(1);
    ASSERT_EQ(at(7), 0);
    driver->drag(place(14), place(7));
    driver->wait(1);
    EXPECT_EQ(holders(), QList<qint64>(4, nNext));
    const auto putBack = [&] {
        driver->tap(screen()->settings()->playerList()->getJerseySlotByPlayerId(nFormer));
        tap(place(7));
        EXPECT_EQ(at(7), nFormer);
        EXPECT_EQ(holders(), QList<qint64>(4, nFormer));
    };
    putBack();

    // With two gaps, whoever fills the other one takes none of them.
    for (const int nPlace : {7, 8}) {
        driver->drag(place(nPlace), u"Player"_s);
        driver->wait(1);
    }
    driver->drag(place(13), place(8));
    driver->wait(1);
    ASSERT_NE(at(8), 0);
    putBack();
}

// The place of who takes the corners stays empty, while the captain moves and has one successor after the other.
TEST_F(FormationTest, EachRoleFollowsItsOwnPlace)
{
    open();
    tab(GUIFormationSettings::PLAYERLIST);
    editor().change([](Data_formation_base& formation) { formation.corner = at(8); });
    driver->drag(place(8), u"Player"_s);
    driver->wait(1);
    for (const int nFrom : {7, 13, 14}) {
        driver->drag(place(nFrom), place(10));
        driver->wait(1);
        EXPECT_EQ(editor().formation().captain, at(10));
    }
    driver->drag(place(15), place(8));
    driver->wait(1);
    EXPECT_EQ(editor().formation().corner, at(8));
    save();
    EXPECT_EQ(savedLineUp(editor().match().match_id)[u"captain"_s].toUInt(), at(10));

    // He takes the captain out, and another formation fills the gap.
    driver->drag(place(10), u"Player"_s);
    driver->wait(1);
    ASSERT_EQ(at(10), 0);
    editor().choose(*editor().types()[1]);
    ASSERT_NE(at(10), 0);
    EXPECT_EQ(editor().formation().captain, at(10));
}

// The phone takes a touch away when a call comes in, or for a gesture from the screen's edge.
TEST_F(FormationTest, WhoIsInTheAirGoesBackWhenTheTouchIsTakenAway)
{
    open();
    const qint64 nKeeper = at(1), nSub = at(12);
    Pointer* const pointer = Pointer::getInstance();
    // Over a substitute, and beside all places.
    for (const Driver::Spot& over : {Driver::Spot(place(12)), Driver::Spot(QPointF(5, 5))}) {
        pointer->press(driver->placeOf(place(1)));
        driver->wait(1);
        pointer->move(driver->placeOf(over));
        driver->wait(0.5);
        EXPECT_EQ(at(1), 0);
        pointer->cancel();
        driver->wait(1);
        EXPECT_EQ(at(1), nKeeper);
        EXPECT_EQ(at(12), nSub);
        EXPECT_FALSE(editor().bIsUnsaved());
    }
}

TEST_F(FormationTest, WhatIsUnsavedIsAskedForAndSaved)
{
    open();
    const qint64 nKeeper = at(1);
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nNew = at(1);
    ASSERT_NE(nNew, nKeeper);

    // A tap beside the question is no answer: the player stays, and is asked again.
    tap(u"Squad"_s);
    EXPECT_TRUE(driver->sees(u"Unsaved line-up"_s));
    shot(u"formation-question"_s);
    tap(place(8));
    ASSERT_TRUE(screen());
    tap(u"Squad"_s);
    ASSERT_TRUE(driver->sees(u"YES"_s));
    driver->tap(u"YES"_s);
    ASSERT_TRUE(driver->waitFor([] { return !screen(); }, 10));

    open();
    EXPECT_EQ(at(1), nNew);
    EXPECT_FALSE(editor().bIsUnsaved());

    // The question also comes before the Back key or a link leads away, and only once.
    const std::function<void()> ways[] = {
        [] { MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"cup"_s)); },
        [] { Application::getInstance()->dispatchEvent(Event(Application::BACK)); },
        [] { MenuController::getInstance()->goToOpponent(otherClub()); },
    };
    for (const auto& leave : ways) {
        driver->drag(place(1), place(12));
        driver->wait(1);
        leave();
        driver->wait(1);
        ASSERT_TRUE(screen());
        driver->tap(u"NO"_s);
        driver->wait(3);
        EXPECT_FALSE(screen());
        open();
        EXPECT_EQ(at(1), nNew);
    }

    // The player looks at a preset, and closes the bubble without taking it over.
    const qint64 nType = editor().formation().formation_type_id;
    tap(u"load"_s);
    tap(u"Cup"_s);
    EXPECT_NE(editor().formation().formation_type_id, nType);
    tap(place(8));
    EXPECT_EQ(editor().formation().formation_type_id, nType);
    EXPECT_EQ(at(1), nNew);
    EXPECT_FALSE(editor().bIsUnsaved());
}

// The player is asked whether to save his line-up. Without an answer he follows another link, or is logged out.
TEST_F(FormationTest, WhoGoesWithoutAnAnswerFindsHisLineUpAgain)
{
    open();
    const qint64 nKeeper = at(1), nMatch = editor().match().match_id;
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nNew = at(1);
    // openScreen() goes a second time if the player is asked something first.
    const auto goTwice = [] { openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s)); };
    const auto logOutAndIn = [this] {
        game().logout();
        driver->wait(2);
        logIn();
    };
    const std::function<void()> ways[] = {goTwice, logOutAndIn};
    for (const auto& leave : ways) {
        leave();
        ASSERT_TRUE(driver->waitFor([] { return !screen(); }, 10));
        driver->wait(1);
        open();
        ASSERT_EQ(editor().match().match_id, nMatch);
        EXPECT_EQ(at(1), nNew);
        EXPECT_TRUE(editor().bIsUnsaved());
    }
    // Meanwhile the player has saved another marking on his other phone. He finds his line-up of this one as he has left
    // it, and that of the other one when he does not want it.
    goTwice();
    driver->wait(1);
    Value saved = savedLineUp(nMatch);
    const QString sHere = saved[u"marking"_s].toText(), sThere = sHere == u"man" ? u"zone"_s : u"man"_s;
    saved.set(u"marking"_s, sThere);
    RemoteServiceCache::getInstance()->deleteAll();
    open();
    EXPECT_EQ(at(1), nNew);
    EXPECT_EQ(editor().formation().marking, sHere);

    tap(u"Squad"_s);
    driver->tap(u"NO"_s);
    driver->wait(2);
    open();
    EXPECT_EQ(at(1), nKeeper);
    EXPECT_EQ(editor().formation().marking, sThere);
    EXPECT_FALSE(editor().bIsUnsaved());
}

// The player has selected a substitute, and taps a starter while a bubble is open.
TEST_F(FormationTest, ATapThatClosesABubbleMovesNobody)
{
    open();
    tab(GUIFormationSettings::PLAYERLIST);
    const qint64 nStarter = at(8), nSub = at(12);
    // With this change he is asked before he leaves for the squad.
    editor().change([](Data_formation_base& formation) { formation.engagement = 75; });
    for (const QString& sBubble : {u"load"_s, u"save"_s, u"columns"_s, u"Squad"_s}) {
        tap(place(12));
        tap(sBubble);
        tap(place(8));
        ASSERT_EQ(at(8), nStarter) << qPrintable(sBubble);
        // Closes the roles of the starter, who is selected now.
        tap(u"OK"_s);
    }
    // A drag is always meant.
    tap(u"save"_s);
    driver->drag(place(12), place(8));
    driver->wait(1);
    EXPECT_EQ(at(8), nSub);

    // So is a tap beside a quest, or beside what tells that the line-up is being saved.
    tap(place(12));
    tap(parts<GUIQuestQueueLogIcon>().front());
    ASSERT_FALSE(parts<GUIQuestBubble>().empty());
    tap(place(8));
    EXPECT_EQ(at(8), nStarter);
    tap(place(12));
    tap(u"save"_s);
    driver->tap(u"save"_s);
    ASSERT_TRUE(driver->sees(u"SAVING"_s));
    tap(place(8));
    EXPECT_EQ(at(8), nSub);
}

// A formation has places of its own, so whoever finds none there would be out of the team.
TEST_F(FormationTest, ATapThatClosesABubbleKeepsTheFormation)
{
    open();
    // With this change he is asked before he leaves for the squad.
    editor().change([](Data_formation_base& formation) { formation.engagement = 75; });
    const qint64 nType = editor().formation().formation_type_id;
    tap(u"Squad"_s);
    tap(u"4-3-3"_s);
    EXPECT_EQ(editor().formation().formation_type_id, nType);
    tap(u"4-3-3"_s);
    EXPECT_NE(editor().formation().formation_type_id, nType);
}

// The small tiles and those with a description are two lists of the same formations.
TEST_F(FormationTest, BothListsShowTheChosenFormation)
{
    open();
    const auto expectChosen = [&](const QString& sFormation) {
        const QList<Ref<Data_formation_type>>& types = editor().types();
        for (const Ref<GUITileList>& list : driver->parts<GUITileList>()) {
            ASSERT_GE(list->getSelectedIndex(), 0);
            EXPECT_EQ(types[list->getSelectedIndex()]->formation_type_id, editor().formation().formation_type_id);
        }
        EXPECT_TRUE(driver->sees(sFormation));
    };
    tap(u"4-3-3"_s);
    tap(u"details"_s);
    expectChosen(u"4-3-3"_s);
    tap(u"4-4-2"_s);
    expectChosen(u"4-4-2"_s);
    tap(u"overview"_s);
    expectChosen(u"4-4-2"_s);
    tap(u"3-5-2"_s);
    tap(u"details"_s);
    expectChosen(u"3-5-2"_s);
}

TEST_F(FormationTest, ATapThatClosesABubbleKeepsAllOtherChoices)
{
    struct Choice {
        int nTab;
        QString sTapped, sColumn;
    };
    open();
    // With this change he is asked before he leaves for the squad. The question covers none of what is tapped.
    driver->drag(place(1), place(12));
    for (const Choice& choice : {Choice{GUIFormationSettings::TACTIC, u"Defence"_s, u"tactic"_s},
                                 Choice{GUIFormationSettings::EFFORT, u"Minimum"_s, u"engagement"_s},
                                 Choice{GUIFormationSettings::EFFORT, u"Play the offside trap"_s, u"offside_trap"_s},
                                 Choice{GUIFormationSettings::EFFORT, u"Man marking"_s, u"marking"_s}}) {
        tab(choice.nTab);
        const auto chosen = [&] { return editor().formation().get(choice.sColumn).toText(); };
        const QString sBefore = chosen();
        tap(u"Squad"_s);
        const QPointF spot = driver->placeOf(choice.sTapped);
        driver->tap(spot);
        EXPECT_EQ(chosen(), sBefore) << qPrintable(choice.sColumn);
        // The next tap counts, however soon it comes.
        driver->tapAtOnce(spot);
        driver->wait(1);
        EXPECT_NE(chosen(), sBefore) << qPrintable(choice.sColumn);
    }
}

// While the player looks at a preset here, news come that he has saved another keeper on his other phone.
TEST_F(FormationTest, ALookAtAPresetIsNoChange)
{
    open();
    const auto looksWhileKeepersChange = [this] {
        tap(u"load"_s);
        tap(u"Cup"_s);
        Value saved = savedLineUp(editor().match().match_id).copyOfMembers();
        const Value keeper = saved[u"player1_id"_s];
        saved.set(u"player1_id"_s, saved[u"player12_id"_s]);
        saved.set(u"player12_id"_s, keeper);
        host.gateway().push(u"formation_base"_s, saved);
        driver->wait(UntilNews);
        // A tap beside the bubble ends the look.
        tap(place(8));
        return teamOf(saved);
    };
    const QList<qint64> saved = looksWhileKeepersChange();
    EXPECT_EQ(team(), saved);
    EXPECT_FALSE(editor().bIsUnsaved());
    // What he has changed before stays as it was.
    driver->drag(place(2), place(13));
    driver->wait(1);
    const QList<qint64> own = team();
    looksWhileKeepersChange();
    EXPECT_EQ(team(), own);
    EXPECT_TRUE(editor().bIsUnsaved());
}

// On his other phone the player saves a preset. It names no card for half-time, and the match keeps the one that he has
// played.
TEST_F(FormationTest, ALineUpWithoutACardLeavesThatOfTheMatch)
{
    constexpr int UrgeOn = 1001;
    host.rows().row(u"match.next"_s).set(u"v_user_played_card"_s, UrgeOn);
    open();
    const qint64 nMatch = editor().match().match_id;
    Value saved = savedLineUp(nMatch).copyOfMembers();
    saved.set(u"card_id"_s, -1);
    host.gateway().push(u"formation_base"_s, saved);
    driver->wait(UntilNews);
    EXPECT_EQ(editor().nCardId(), UrgeOn);

    driver->drag(place(1), place(12));
    tap(u"save"_s);
    tap(u"save"_s);
    driver->wait(2);
    EXPECT_FALSE(editor().bIsUnsaved());
    EXPECT_EQ(savedLineUp(nMatch)[u"card_id"_s].toNumber(), UrgeOn);
}

// While he looks at a preset here, he plays a card for half-time on his other phone.
TEST_F(FormationTest, ALookAtAPresetTakesNoCardBack)
{
    constexpr int UrgeOn = 1001;
    open();
    tap(u"load"_s);
    tap(u"Cup"_s);
    Value match = host.rows().row(u"match.next"_s);
    match.set(u"v_user_played_card"_s, UrgeOn);
    host.gateway().push(u"match"_s, match);
    driver->wait(UntilNews);
    // A tap beside the bubble ends the look.
    tap(place(8));
    EXPECT_EQ(editor().nCardId(), UrgeOn);
    save();
    EXPECT_EQ(savedLineUp(editor().match().match_id)[u"card_id"_s].toNumber(), UrgeOn);
}

// The game is built anew because the player has changed a setting, or the server orders it.
TEST_F(FormationTest, WhatIsUnsavedOutlastsARebuild)
{
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nNew = at(1);
    for (const QString& sScope : {u"all"_s, u"screen"_s}) {
        game().rebuild(sScope);
        driver->wait(2);
        ASSERT_TRUE(screen());
        EXPECT_EQ(at(1), nNew) << qPrintable(sScope);
        EXPECT_TRUE(editor().bIsUnsaved());
    }
}

TEST_F(FormationTest, WhatIsSetUpInALessonOutlastsARebuild)
{
    struct Tutorial : Quests {
        // The lesson about the captain.
        bool isQuestIDActive(int nQuestId) const override { return nQuestId == 30; }
    } tutorial;
    open();
    // It takes nobody's role away.
    ASSERT_EQ(LineUp::placeOf(editor().formation(), editor().formation().captain), 7);
    driver->drag(place(1), place(12));
    driver->wait(1);
    editor().change([](Data_formation_base& lineUp) { lineUp.captain = at(1); });
    const QList<qint64> own = team();
    game().rebuild(u"all"_s);
    driver->wait(2);
    EXPECT_EQ(team(), own);
    EXPECT_EQ(editor().formation().captain, own[0]);
}

// While the finger still holds a footballer, the game is built anew, or the player presses Back, for which some phones
// first take the touch away. The footballer goes back to his place, and nobody asks whether to save.
TEST_F(FormationTest, WhoIsInTheAirIsNoUnsavedChange)
{
    open();
    const qint64 nKeeper = at(1);
    const QPointF keeper = driver->placeOf(place(1)), substitute = driver->placeOf(place(12));
    Pointer* const pointer = Pointer::getInstance();
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"all", [] { game().rebuild(u"all"_s); }},
        {"screen", [] { game().rebuild(u"screen"_s); }},
        {"back", [] { Application::getInstance()->dispatchEvent(Event(Application::BACK)); }},
        {"back gesture", [&] {
             pointer->cancel();
             Application::getInstance()->dispatchEvent(Event(Application::BACK));
         }}};
    for (const auto& [name, happens] : ways) {
        SCOPED_TRACE(name);
        pointer->press(keeper);
        driver->wait(1);
        pointer->move(substitute);
        driver->wait(0.5);
        ASSERT_EQ(at(1), 0);
        happens();
        driver->wait(2);
        pointer->release(substitute);
        driver->wait(1);
        EXPECT_FALSE(driver->sees(u"Unsaved line-up"_s));
        if (!screen())
            open();
        EXPECT_EQ(at(1), nKeeper);
        EXPECT_FALSE(editor().bIsUnsaved());
    }
}

TEST_F(FormationTest, WhoIsInTheAirIsSaved)
{
    open();
    const qint64 nKeeper = at(1), nSub = at(12);
    driver->drag(place(1), place(12));
    // The first tap opens a bubble, and the second one saves for what is ticked there.
    driver->tap(u"save"_s);
    tap(u"save"_s);
    const auto save = std::ranges::find(host.requests(), u"processData setFormation"_s, &GameHost::Request::name);
    ASSERT_NE(save, host.requests().end());
    EXPECT_EQ(save->arguments.last()[u"player1_id"_s].toInt(), nSub);
    EXPECT_EQ(save->arguments.last()[u"player12_id"_s].toInt(), nKeeper);
    EXPECT_EQ(at(1), nSub);
}

TEST_F(FormationTest, WhoIsInTheAirHasHisPlaceBeforeTheGapsAreFilled)
{
    open();
    const qint64 nSub = at(12);
    driver->drag(place(1), place(12));
    tap(u"fill"_s);
    EXPECT_EQ(at(1), nSub);
}

// The player saves, and goes on before the answer is there.
TEST_F(FormationTest, ACaptainInTheAirStaysTheCaptain)
{
    open();
    const qint64 nCaptain = at(7);
    ASSERT_EQ(editor().formation().captain, nCaptain);
    host.delayCalls(2000);
    driver->tap(u"save"_s);
    driver->tap(u"save"_s);
    Pointer::getInstance()->press(driver->placeOf(place(7)));
    driver->wait(0.5);
    Pointer::getInstance()->move(driver->placeOf(place(10)));
    driver->wait(0.5);
    ASSERT_EQ(at(7), 0);
    ASSERT_TRUE(driver->waitFor([this] { return host.count(u"processData setFormation"_s) == 1; }));
    driver->wait(1);
    Pointer::getInstance()->release(driver->placeOf(place(10)));
    driver->wait(1);
    EXPECT_EQ(at(10), nCaptain);
    EXPECT_EQ(editor().formation().captain, nCaptain);
}

// A tap on a footballer's name only shows where he plays, or could play. His jersey, with all that is beside it up to
// the line, selects him for the next tap.
TEST_F(FormationTest, WhoseJerseyWasTappedIsPlacedByTheNextTap)
{
    const auto list = [] { return screen()->settings()->playerList(); };
    const auto scrollTo = [&](qint64 nPlayerId) {
        const auto listed = list()->getCurrentPlayerData();
        const auto player = std::ranges::find(listed, nPlayerId, [](const auto& player) { return player->v_id; });
        list()->scrollToIndex(int(player - listed.begin()));
        driver->wait(1);
        return (*player)->surname;
    };
    const auto lit = [] {
        QList<int> places;
        for (int nPlace = 1; nPlace <= LineUp::Places; ++nPlace)
            if (!screen()->field()->slotAt(nPlace)->filters().empty())
                places.append(nPlace);
        return places;
    };
    open();
    tab(GUIFormationSettings::PLAYERLIST);
    const qint64 nFirst = list()->getCurrentPlayerData().first()->v_id;
    EXPECT_EQ(list()->getSelectedPlayer()->v_id, nFirst);
    EXPECT_EQ(lit(), QList<int>{LineUp::placeOf(editor().formation(), nFirst)});

    const qint64 nStarter = at(3), nOther = at(8);
    tap(place(8));
    ASSERT_EQ(editor().view().nRolesPlayerId, nOther);
    tap(scrollTo(nStarter));
    EXPECT_EQ(editor().view().nRolesPlayerId, 0);
    EXPECT_EQ(lit(), QList<int>{3});
    tap(place(12));
    EXPECT_NE(at(12), nStarter);
    // Who has selected a place finds it selected in another tab and back.
    tab(GUIFormationSettings::EFFORT);
    tab(GUIFormationSettings::PLAYERLIST);
    EXPECT_EQ(lit(), QList<int>{12});

    const auto listed = list()->getCurrentPlayerData();
    const auto spare = std::ranges::find_if(listed, [&](const GUIPlayerListBase::Player& player) {
        return player->position == u"def" && LineUp::placeOf(editor().formation(), player->v_id) == 0;
    });
    const qint64 nSpare = (*spare)->v_id;
    tap(scrollTo(nSpare));
    EXPECT_TRUE(lit().contains(3));
    EXPECT_FALSE(lit().contains(1));
    shot(u"formation-places"_s);
    tap(place(3));
    EXPECT_EQ(at(3), nStarter);
    // Ends the selection of the starter.
    tap(u"OK"_s);

    // In the list a starter's jersey only shows his place. The next tap there opens his roles.
    scrollTo(nStarter);
    tap(list()->getJerseySlotByPlayerId(nStarter));
    EXPECT_EQ(lit(), QList<int>{3});
    tap(place(3));
    EXPECT_EQ(at(3), nStarter);
    EXPECT_EQ(editor().view().nRolesPlayerId, nStarter);
    // It does so too when he is selected on the pitch.
    tap(list()->getJerseySlotByPlayerId(nStarter));
    EXPECT_EQ(at(3), nStarter);
    EXPECT_EQ(lit(), QList<int>{3});

    constexpr QPointF BesideJersey(-10, 2);
    scrollTo(nSpare);
    tap(list()->getJerseySlotByPlayerId(nSpare)->getContent()->localToGlobal(BesideJersey));
    tap(place(3));
    EXPECT_EQ(at(3), nSpare);
    EXPECT_EQ(lit(), QList<int>());
}

// The player has hidden the starters, and puts a substitute among them.
TEST_F(FormationTest, WhoIsPutOnAnEmptyPitchIsSeen)
{
    open();
    const auto isSeen = [](int nPlace) { return screen()->field()->slotAt(nPlace)->item()->bIsVisible(); };
    tap(u"Show players"_s);
    ASSERT_FALSE(isSeen(8));
    driver->drag(place(12), place(8));
    driver->wait(1);
    EXPECT_TRUE(isSeen(8));
    EXPECT_FALSE(isSeen(9));
    tap(u"4-3-3"_s);
    EXPECT_FALSE(isSeen(8));
    tap(u"Show players"_s);
    EXPECT_TRUE(isSeen(9));
}

TEST_F(FormationTest, ARoleIsGivenAndTakenBack)
{
    open();
    tap(place(10));
    const qint64 nForward = at(10);
    for (const QString& sRole : {u"captain"_s, u"corner"_s, u"freekick"_s, u"penalty"_s}) {
        const auto role = [&] { return editor().formation().get(sRole).toUInt(); };
        if (role() != nForward)
            tap(sRole);
        EXPECT_EQ(role(), nForward) << qPrintable(sRole);
        tap(sRole);
        EXPECT_EQ(role(), 0) << qPrintable(sRole);
    }
}

TEST_F(FormationTest, WhatIsShownBelongsToTheLineUpThatWasLoaded)
{
    open();
    tab(GUIFormationSettings::TACTIC);
    driver->tap(u"Defence"_s);
    tap(place(10));
    ASSERT_TRUE(driver->sees(u"captain"_s));
    ASSERT_EQ(editor().view().sDrawing, u"prop_defence");
    const qint64 nForward = at(10);
    tap(u"load"_s);
    tap(u"Cup"_s);
    tap(u"load"_s);
    // A footballer who does not start any more has no roles to give.
    ASSERT_GT(LineUp::placeOf(editor().formation(), nForward), LineUp::Starters);
    EXPECT_FALSE(driver->sees(u"captain"_s));
    EXPECT_EQ(editor().view().sDrawing, u"prop_over_wing");
}

// The day's training comes while the player looks at the tactics.
TEST_F(FormationTest, ATacticCanBeChosenAsSoonAsItIsTrained)
{
    const auto train = [this](const QString& sTactic, int nPercent) {
        Value club = host.rows().row(u"club.own"_s);
        club.set(sTactic, nPercent);
        host.gateway().push(u"club"_s, club);
        driver->wait(UntilNews);
    };
    open();
    tab(GUIFormationSettings::TACTIC);
    train(u"prop_pressing"_s, 69);
    tap(u"Pressing"_s);
    EXPECT_NE(editor().formation().tactic, u"prop_pressing");
    train(u"prop_pressing"_s, 70);
    EXPECT_TRUE(driver->sees(u"70%"_s));
    tap(u"Pressing"_s);
    EXPECT_EQ(editor().formation().tactic, u"prop_pressing");
    shot(u"formation-trained"_s);
    // No line-up keeps a tactic that the team can't play.
    train(u"prop_pressing"_s, 69);
    EXPECT_EQ(editor().formation().tactic, u"none");

    tab(GUIFormationSettings::EFFORT);
    train(u"prop_offside_trap"_s, 43);
    EXPECT_TRUE(driver->sees(u"43%"_s));
}

TEST_F(FormationTest, ACardThatIsPlayedMeanwhileIsNoUnsavedChange)
{
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    Value lineUp = savedLineUp(editor().match().match_id).copyOfMembers();
    // The id of any card.
    lineUp.set(u"card_id"_s, 77);
    host.gateway().push(u"formation_base"_s, lineUp);
    driver->wait(UntilNews);
    EXPECT_EQ(editor().nCardId(), 77);
    EXPECT_TRUE(editor().bIsUnsaved());
    // Once the two footballers are back, nothing is unsaved.
    driver->drag(place(1), place(12));
    driver->wait(1);
    EXPECT_FALSE(editor().bIsUnsaved());
}

TEST_F(FormationTest, ALinkShowsTheLineUpThatItNames)
{
    // The line-up in the link belongs to no match. It has another marking, and the first substitute as its keeper.
    const Value club = host.rows().row(u"club.own"_s);
    Value lineUp =
        host.rows().matching(u"formation_base"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]}})).first();
    lineUp = lineUp.copyOfMembers();
    lineUp.remove(u"formation_base_id"_s);
    lineUp.set(u"match_id"_s, 0);
    lineUp.set(u"marking"_s, u"man"_s);
    const Value keeper = lineUp[u"player12_id"_s];
    lineUp.set(u"player12_id"_s, lineUp[u"player1_id"_s]);
    lineUp.set(u"player1_id"_s, keeper);
    const Value added = host.rows().add(u"formation_base"_s, lineUp);
    const auto jump = [&] {
        UserEventJumpLink::create(u"team_formation_formationbase"_s, added[u"formation_base_id"_s].toInt())->jump();
    };
    // The menu leads to the player's next match, also while the linked line-up is still on its way.
    host.delayCalls(2000);
    jump();
    driver->wait(1);
    comeBack();
    driver->wait(12);
    host.delayCalls(0);
    ASSERT_TRUE(screen() && editor().bIsOpen());
    EXPECT_FALSE(editor().bIsUnsaved());

    jump();
    ASSERT_TRUE(driver->waitFor([&] { return screen() && editor().bIsOpen(); }, 10));
    EXPECT_EQ(at(1), keeper.toInt());
    EXPECT_TRUE(editor().bIsUnsaved());
}

// A link to a match asks for its line-up anew each time: the player may have saved another one since.
TEST_F(FormationTest, ALinkToAMatchShowsItsNewestLineUp)
{
    const int nMatch = laterMatch()[u"match_id"_s].toInt();
    const auto jump = [&] {
        MenuController::getInstance()->goToHome();
        driver->wait(1);
        UserEventJumpLink::create(u"team_formation_match"_s, nMatch)->jump();
        ASSERT_TRUE(driver->waitFor([&] { return screen() && editor().bIsOpen(); }, 10));
        driver->wait(1);
        ASSERT_EQ(editor().match().match_id, nMatch);
    };
    // There is none yet, so it begins with the preset.
    jump();
    const qint64 nSub = at(12);
    ASSERT_NE(nSub, 0);
    driver->drag(place(1), place(12));
    driver->wait(1);
    tap(u"save"_s);
    tap(u"save"_s);
    driver->wait(3);
    jump();
    EXPECT_EQ(at(1), nSub);
    EXPECT_EQ(host.count(u"getData formationByMatches"_s), 2);
}

// Also a thumb that moves up or down picks up who is pressed on his jersey. The rest of his row scrolls the list.
TEST_F(FormationTest, WhoIsPulledByHisJerseyIsDragged)
{
    open();
    tab(GUIFormationSettings::PLAYERLIST);
    const auto list = screen()->settings()->playerList();
    const auto listed = list->getCurrentPlayerData();
    const auto spare = std::ranges::find_if(listed, [](const GUIPlayerListBase::Player& player) {
        return LineUp::placeOf(editor().formation(), player->v_id) == 0;
    });
    const Ref<Node> jersey = list->getJerseySlotByPlayerId((*spare)->v_id);
    const QPointF from = driver->placeOf(jersey.get());
    driver->drag(from, from - QPointF(0, 60));
    driver->wait(1);
    EXPECT_EQ(driver->placeOf(jersey.get()), from);
    EXPECT_EQ(LineUp::placeOf(editor().formation(), (*spare)->v_id), 0);
    driver->drag(from, place(12));
    driver->wait(1);
    EXPECT_EQ(at(12), (*spare)->v_id);

    const QPointF name = driver->placeOf((*spare)->surname);
    driver->drag(name, name - QPointF(0, 60));
    driver->wait(1);
    EXPECT_LT(driver->placeOf((*spare)->surname).y(), name.y() - 20);
}

TEST_F(FormationTest, ASaveThatFailsLosesNothing)
{
    const auto save = [&] {
        tap(u"save"_s);
        tap(u"save"_s);
    };
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nKeeper = at(1);
    host.fail(GameHost::Fault::Refusal, u"processData setFormation"_s);
    save();
    tap(u"OK"_s);
    EXPECT_TRUE(editor().bIsUnsaved());

    // The player wants to leave, and to save before. That is refused too, so he stays.
    tap(u"Squad"_s);
    tap(u"YES"_s);
    tap(u"OK"_s);
    ASSERT_TRUE(screen());
    EXPECT_EQ(at(1), nKeeper);

    // The connection is slow. A change that is made after the tap on SAVE is not saved with the rest.
    host.fail(GameHost::Fault::None, u"processData setFormation"_s);
    host.delayCalls(4000);
    save();
    driver->drag(place(2), place(15));
    driver->wait(0.5);
    driver->tap(u"Squad"_s);
    driver->wait(5);
    ASSERT_TRUE(screen());
    EXPECT_TRUE(editor().bIsUnsaved());
    driver->tap(u"YES"_s);
    EXPECT_TRUE(driver->waitFor([] { return !screen(); }, 10));
}

TEST_F(FormationTest, WhoSavesCanLeaveAtOnce)
{
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nKeeper = at(1);
    host.delayCalls(2000);
    tap(u"save"_s);
    driver->tap(u"save"_s);
    tap(u"Squad"_s);
    ASSERT_TRUE(screen());
    EXPECT_FALSE(driver->sees(u"Unsaved line-up"_s));
    EXPECT_TRUE(driver->waitFor([] { return !screen(); }, 10));
    open();
    EXPECT_EQ(at(1), nKeeper);
}

// The player saves and wants to leave. While he waits for the answer he changes something else, and is asked about it.
TEST_F(FormationTest, AChangeWhileThePlayerLeavesIsNotLost)
{
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nDefender = at(13);
    host.delayCalls(6000);
    tap(u"save"_s);
    driver->tap(u"save"_s);
    driver->tap(u"Squad"_s);
    driver->drag(place(2), place(13));
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"Unsaved line-up"_s); }, 20));
    ASSERT_EQ(at(2), nDefender);
    driver->wait(1);
    driver->tap(u"YES"_s);
    EXPECT_TRUE(driver->waitFor([] { return !screen(); }, 20));
    host.delayCalls(0);
    open();
    EXPECT_EQ(at(2), nDefender);
}

// The player saves a line-up only as his preset "Masters", and not for the next match.
TEST_F(FormationTest, APresetIsSavedForItself)
{
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    const qint64 nKeeper = at(1);
    tap(u"save"_s);
    driver->tap(NextMatch);
    driver->tap(u"Masters"_s);
    driver->tap(u"save"_s);
    driver->wait(4);
    EXPECT_TRUE(editor().bIsUnsaved());

    tap(u"Squad"_s);
    driver->tap(u"NO"_s);
    driver->wait(2);
    open();
    EXPECT_NE(at(1), nKeeper);
    tap(u"load"_s);
    tap(u"Masters"_s);
    EXPECT_EQ(at(1), nKeeper);
}

// A footballer who is suspended for the next match can play in others.
TEST_F(FormationTest, WhoIsSuspendedIsMissingInTheMatchOnly)
{
    open();
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, at(1)}, {u"red_cards_actual"_s, 1}}));
    driver->wait(UntilNews);
    const auto readsOfOthers = [&] {
        driver->tap(u"save"_s);
        driver->wait(0.5);
        const bool bReads = driver->sees(u"Others step in for whoever is missing"_s);
        driver->wait(4);
        return bReads;
    };
    tap(u"save"_s);
    EXPECT_TRUE(readsOfOthers());
    tap(u"save"_s);
    driver->tap(NextMatch);
    driver->tap(u"Masters"_s);
    EXPECT_FALSE(readsOfOthers());
}

// The player ticks a preset, and taps beside the bubble.
TEST_F(FormationTest, WhatIsTickedCountsForThisSaveOnly)
{
    const auto savedPresets = [this] {
        tap(u"save"_s);
        driver->wait(3);
        const auto& requests = host.requests();
        const auto save = std::ranges::find(requests.rbegin(), requests.rend(), u"processData setFormation"_s,
                                            &GameHost::Request::name);
        return save == requests.rend() ? -1 : int(save->arguments.last()[u"preset_slots_ids"_s].size());
    };
    open();
    tap(u"save"_s);
    tap(u"Masters"_s);
    tap(place(8));
    ASSERT_EQ(host.count(u"processData setFormation"_s), 0);
    tap(u"save"_s);
    EXPECT_EQ(savedPresets(), 0);

    // After a refusal he need not tick the preset again. The save that follows must not overwrite it once more.
    host.fail(GameHost::Fault::Refusal, u"processData setFormation"_s);
    tap(u"save"_s);
    tap(u"Masters"_s);
    tap(u"save"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None, u"processData setFormation"_s);
    tap(u"save"_s);
    EXPECT_EQ(savedPresets(), 1);
    tap(u"save"_s);
    EXPECT_EQ(savedPresets(), 0);
}

TEST_F(FormationTest, AfterTheDeadlineOnlyPresetsAreSaved)
{
    constexpr int TwoMinutes = 120;
    Value next = closeIn(TwoMinutes);
    open();
    shot(u"formation-deadline"_s);
    driver->drag(place(1), place(12));
    driver->tap(u"save"_s);
    driver->wait(130);
    shot(u"formation-too-late"_s);
    EXPECT_TRUE(driver->sees(u"00:00"_s));
    EXPECT_TRUE(driver->sees(u"Too late: the line-up is closed"_s));
    // The match can't be ticked any more.
    driver->tap(NextMatch);
    tap(u"save"_s);
    EXPECT_EQ(host.count(u"processData setFormation"_s), 0);

    // While the player visits a club, the match is put off by a day. When he comes back, there is time again.
    MenuController::getInstance()->goToOpponent(otherClub());
    ASSERT_TRUE(arrivesAt(u"opponent"_s, 10));
    next.set(u"gmt_time"_s, next[u"gmt_time"_s].toNumber() + 86400);
    driver->wait(1);
    driver->tap(u"BACK"_s);
    ASSERT_TRUE(driver->waitFor([&] { return screen(); }, 10));
    driver->wait(2);
    driver->drag(place(1), place(12));
    driver->wait(1);
    tap(u"save"_s);
    driver->tap(u"save"_s);
    driver->wait(3);
    EXPECT_FALSE(editor().bIsUnsaved());
}

// He saves in the last seconds, over a slow connection.
TEST_F(FormationTest, WhoSavesTooLateReadsIt)
{
    closeIn(12);
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    host.delayCalls(10'000);
    tap(u"save"_s);
    tap(u"save"_s);
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"too late"_s); }, 20));
    shot(u"formation-late"_s);
    EXPECT_TRUE(editor().bIsUnsaved());
}

TEST_F(FormationTest, WhoseTimeRunsOutReadsIt)
{
    closeIn(12);
    open();
    driver->drag(place(1), place(12));
    driver->wait(15);
    shot(u"formation-closed"_s);
    EXPECT_TRUE(driver->sees(u"This line-up came too late"_s));
    tap(u"OK"_s);
    // Whoever opens it again reads so, too.
    tap(u"Squad"_s);
    tap(u"Line-up"_s);
    driver->wait(2);
    shot(u"formation-opened-closed"_s);
    EXPECT_TRUE(driver->sees(u"THE LINE-UP IS CLOSED"_s));
}

// By the phone's clock, which is a little ahead, his time runs out as he taps.
TEST_F(FormationTest, WhoSavesInTheLastMomentIsNotTooLate)
{
    closeIn(12);
    open();
    for (const double nAhead : {9., 1.5})
        RemoteServiceTime::getInstance()->timeStampServer(host.time() + nAhead);
    driver->drag(place(1), place(12));
    tap(u"save"_s);
    ASSERT_TRUE(driver->waitFor([] { return editor().bIsDeadlineOver(); }, 15));
    driver->tapAtOnce(driver->placeOf(u"save"_s));
    driver->wait(3);
    EXPECT_FALSE(editor().bIsUnsaved());
    EXPECT_FALSE(driver->sees(u"This line-up came too late"_s));
}

TEST_F(FormationTest, AMatchThatIsPutOffCanBeSavedForAgain)
{
    // The deadline passed five seconds ago.
    Value next = closeIn(-5);
    open();
    tap(u"save"_s);
    next.set(u"gmt_time"_s, next[u"gmt_time"_s].toNumber() + 86400);
    host.gateway().push(u"match"_s, next);
    driver->wait(UntilNews);
    // The match is not ticked yet, since it was too late for it when the bubble opened.
    tap(NextMatch);
    tap(u"save"_s);
    EXPECT_EQ(host.count(u"processData setFormation"_s), 1);
}

TEST_F(FormationTest, WhoLeavesTheClubLeavesTheLineUp)
{
    open();
    const qint64 nCaptain = editor().formation().captain;
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, nCaptain}, {u"club_id"_s, 0}}));
    // Drops the keeper beside the pitch, so that his place is empty.
    driver->drag(place(1), u"League match"_s);
    driver->tap(u"fill"_s);
    driver->wait(2);
    EXPECT_NE(at(1), 0);
    EXPECT_EQ(LineUp::placeOf(editor().formation(), nCaptain), 0);
    EXPECT_EQ(editor().formation().captain, 0);
    // The sold footballer still stands in the preset.
    tap(u"load"_s);
    tap(u"Cup"_s);
    EXPECT_EQ(LineUp::placeOf(editor().formation(), nCaptain), 0);
}

// The saved line-up has a hole then, so the player is asked before he leaves. His own changes wait for him all the
// same.
TEST_F(FormationTest, WhoWasSoldIsMissedUntilTheLineUpIsSaved)
{
    open();
    const qint64 nSold = at(4), nSub = at(12);
    driver->drag(place(1), place(12));
    driver->wait(1);
    MenuController::getInstance()->goToHome();
    sell(nSold);
    open();
    EXPECT_EQ(at(4), 0);
    EXPECT_EQ(at(1), nSub);
    tap(u"save"_s);
    tap(u"save"_s);
    driver->wait(3);
    EXPECT_FALSE(editor().bIsUnsaved());

    sell(at(5));
    EXPECT_EQ(at(5), 0);
    EXPECT_TRUE(editor().bIsUnsaved());
    tap(u"Squad"_s);
    tap(u"YES"_s);
    driver->wait(3);
    EXPECT_FALSE(screen());
    open();
    EXPECT_FALSE(editor().bIsUnsaved());

    // News of a line-up in which another one has taken the place end it, too.
    sell(at(6));
    EXPECT_TRUE(editor().bIsUnsaved());
    Value lineUp = savedLineUp(editor().match().match_id).copyOfMembers();
    lineUp.set(u"player6_id"_s, at(13));
    lineUp.set(u"player13_id"_s, 0);
    for (const Literal& sRole : LineUp::Roles)
        lineUp.set(sRole, editor().formation().get(sRole));
    host.gateway().push(u"formation_base"_s, lineUp);
    driver->wait(UntilNews);
    EXPECT_EQ(at(6), lineUp[u"player6_id"_s].toUInt());
    EXPECT_FALSE(editor().bIsUnsaved());

    // A club without footballers has nobody with whom to fill the line-up.
    const auto squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    for (const Ref<Data_player>& player : squad)
        host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, player->player_id}, {u"club_id"_s, 0}}));
    driver->wait(UntilNews);
    ASSERT_EQ(DataStorage::dataVectPlayer()->length(), 0);
    driver->tap(u"fill"_s);
    driver->wait(2);
    EXPECT_FALSE(editor().bIsEdited());
    tab(GUIFormationSettings::PLAYERLIST);
    shot(u"formation-nobody"_s);
}

// The captain of the saved line-up sits on the bench.
TEST_F(FormationTest, WhoIsNoStarterIsSavedWithoutHisRoles)
{
    for (Value formation : host.rows().table(u"formation_base"_s))
        formation.set(u"captain"_s, formation[u"player12_id"_s]);
    open();
    ASSERT_EQ(editor().formation().captain, at(12));
    tap(u"save"_s);
    tap(u"save"_s);
    ASSERT_EQ(host.requests().last().name, u"processData setFormation");
    EXPECT_EQ(host.requests().last().arguments.last()[u"captain"_s].toInt(), 0);
}

TEST_F(FormationTest, ADoubleTapLeadsToTheFootballerAndBack)
{
    constexpr QPointF BackButton(47, 728);
    open();
    driver->drag(place(1), place(12));
    tab(GUIFormationSettings::PLAYERLIST);
    driver->tap(u"Teixeira"_s);
    tap(u"Teixeira"_s);
    // The line-up need not be saved.
    driver->tap(u"NO"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"6 RODRIGO TEIXEIRA"_s));
    driver->tap(BackButton);
    driver->wait(2);
    ASSERT_TRUE(screen());
    ASSERT_TRUE(screen()->settings()->playerList());
    EXPECT_EQ(screen()->settings()->playerList()->getSelectedPlayer()->surname, u"Teixeira");
}

TEST_F(FormationTest, TheTutorialBeginsWithTheFormation)
{
    constexpr int FormationQuest = 8;
    struct Tutorial : Quests {
        bool isQuestIDActive(int nQuestId) const override { return nQuestId == FormationQuest; }
        bool subTasksCompleted(int) const override { return bDone; }
        bool bDone = false;
    } tutorial;
    open();
    EXPECT_FALSE(driver->sees(place(1)));
    shot(u"formation-tutorial"_s);
    tab(GUIFormationSettings::TACTIC);
    EXPECT_EQ(screen()->settings()->tabs()->nCurrentTabIndex(), GUIFormationSettings::FORMATION_TYPE);
    // The other tabs stay locked until the quest is done. The gateway fills the chosen formation with footballers.
    driver->tap(u"4-3-3"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(place(1)));
    EXPECT_EQ(host.count(u"getData formationFill"_s), 1);
    driver->tap(u"save"_s);
    driver->wait(3);
    EXPECT_FALSE(editor().bIsUnsaved());

    tutorial.bDone = true;
    const Value quest = Value::record(
        {{u"state"_s, u"fulfilled"}, {u"data_quest"_s, Value::record({{u"quest_id"_s, FormationQuest}})}});
    host.gateway().push(u"v_quest_list"_s, Value::record({{u"1"_s, quest}}));
    tap(u"fill"_s);
    tab(GUIFormationSettings::TACTIC);
    EXPECT_EQ(screen()->settings()->tabs()->nCurrentTabIndex(), GUIFormationSettings::TACTIC);
}

// In his first lesson he has chosen a formation, and is called away. Then it begins anew, with an empty pitch.
TEST_F(FormationTest, ALessonThatBeginsAnewHasNothingToSave)
{
    struct Tutorial : Quests {
        bool isQuestIDActive(int nQuestId) const override { return nQuestId == FormationEditor::FirstLineUp; }
        bool subTasksCompleted(int) const override { return false; }
    };
    {
        Tutorial tutorial;
        open();
        tap(u"4-3-3"_s);
        driver->wait(2);
        game().logout();
        driver->wait(2);
    }
    logIn();
    Tutorial tutorial;
    open();
    ASSERT_FALSE(driver->sees(place(1)));
    EXPECT_FALSE(editor().bIsUnsaved());
    tap(u"Squad"_s);
    EXPECT_FALSE(driver->sees(u"Unsaved line-up"_s));
}

// The lesson is over, and he goes on in the same line-up. Then the phone ends the game.
TEST_F(FormationTest, WhatFollowsTheLessonIsKept)
{
    {
        struct Tutorial : Quests {
            bool isQuestIDActive(int nQuestId) const override { return nQuestId == FormationEditor::FirstLineUp; }
            bool subTasksCompleted(int) const override { return false; }
        } tutorial;
        open();
        tap(u"3-5-2"_s);
    }
    tap(u"fill"_s);
    const QList<qint64> his = team();
    game().logout();
    driver->wait(2);
    logIn();
    open();
    EXPECT_EQ(team(), his);
}

// The news of the quest overtake the line-up, which is long on its way.
TEST_F(FormationTest, AQuestMayEndBeforeTheLineUpIsThere)
{
    struct : Quests {
        bool isQuestIDActive(int) const override { return false; }
        bool subTasksCompleted(int) const override { return true; }
    } over;
    const Value quest =
        Value::record({{u"state"_s, u"fulfilled"},
                       {u"data_quest"_s, Value::record({{u"quest_id"_s, FormationEditor::FirstLineUp}})}});
    host.delayAnswers(UntilNews * 1500, {u"getData matches formation"_s});
    driver->tap(u"Team"_s);
    driver->tap(u"Line-up"_s);
    driver->wait(1);
    host.gateway().push(u"v_quest_list"_s, Value::record({{u"1"_s, quest}}));
    driver->wait(UntilNews);
    ASSERT_TRUE(screen());
    EXPECT_FALSE(editor().bIsOpen());
    EXPECT_TRUE(driver->waitFor([] { return editor().bIsOpen(); }, UntilNews));
}

// The phone lies there for two days with the line-up open. The next match takes the place of the one that is over,
// unless the player has changed something for that.
TEST_F(FormationTest, AfterAMatchTheScreenShowsTheNextOne)
{
    constexpr double Day = 86'400'000;
    open();
    for (const bool bIsUnsaved : {false, true}) {
        const qint64 nMatch = editor().match().match_id;
        if (bIsUnsaved)
            driver->drag(place(1), place(12));
        driver->clock.sleep(2 * Day);
        driver->wait(UntilMatchIsLeft);
        ASSERT_TRUE(editor().bIsOpen());
        EXPECT_EQ(editor().match().match_id == nMatch, bIsUnsaved);
        EXPECT_EQ(editor().match().gmt_time > host.time(), !bIsUnsaved);
    }
    // A match that is over can be looked up all the same.
    const qint64 nOver = editor().match().match_id;
    tap(u"Squad"_s);
    open(nOver);
    driver->wait(UntilMatchIsLeft);
    EXPECT_EQ(editor().match().match_id, nOver);
}

TEST_F(FormationTest, WhoComesBackFromAVisitFindsTheSameMatch)
{
    open();
    const qint64 nNext = editor().match().match_id, nLater = laterMatch()[u"match_id"_s].toUInt();
    open(nLater);
    EXPECT_EQ(editor().match().match_id, nLater);
    MenuController::getInstance()->goToOpponent(otherClub());
    ASSERT_TRUE(arrivesAt(u"opponent"_s, 10));
    driver->wait(1);
    driver->tap(u"BACK"_s);
    ASSERT_TRUE(driver->waitFor([&] { return screen(); }, 10));
    driver->wait(2);
    EXPECT_EQ(editor().match().match_id, nLater);
    // The menu leads from there to the player's next match.
    comeBack();
    driver->wait(2);
    EXPECT_EQ(editor().match().match_id, nNext);
}

// The player looks up a later match, and goes back to the next one before the server has answered.
TEST_F(FormationTest, WhatComesForAnotherMatchIsOfNoUse)
{
    const Value later = laterMatch();
    Value next = host.rows().row(u"match.next"_s);
    open();
    const qint64 nKeeper = at(1), nNext = editor().match().match_id;
    const auto goBack = [&] {
        comeBack();
        driver->wait(12);
        EXPECT_EQ(editor().match().match_id, nNext);
        EXPECT_EQ(at(1), nKeeper);
        EXPECT_FALSE(editor().bIsUnsaved());
    };
    // The line-up of the later match has another keeper.
    Value lineUp = savedLineUp(nNext).copyOfMembers();
    lineUp.remove(u"formation_base_id"_s);
    lineUp.set(u"match_id"_s, later[u"match_id"_s]);
    lineUp.set(u"player1_id"_s, lineUp[u"player12_id"_s]);
    lineUp.set(u"player12_id"_s, nKeeper);
    host.rows().add(u"formation_base"_s, lineUp);
    RemoteServiceCache::getInstance()->deleteAll();
    open(later[u"match_id"_s]);
    ASSERT_NE(at(1), nKeeper);
    host.delayAnswers(6000, {u"getData formationFill"_s});
    driver->tap(u"fill"_s);
    driver->wait(0.5);
    goBack();

    // For the next match the club has no opponent.
    next.set(u"v_is_bye"_s, 1);
    RemoteServiceCache::getInstance()->deleteAll();
    host.delayAnswers(6000, {u"getElement club"_s});
    open(later[u"match_id"_s]);
    ASSERT_NE(editor().match().match_id, nNext);
    goBack();
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"label_bye"_s)));
}

// Another formation puts somebody else in the place that he has tapped before.
TEST_F(FormationTest, ATapBeforeANewFormationMovesNobodyAfterwards)
{
    open();
    const qint64 nTapped = at(10), nSub = at(12);
    tap(place(10));
    tap(u"4-5-1"_s);
    const qint64 nThere = at(10);
    ASSERT_NE(nThere, nTapped);
    tap(place(12));
    EXPECT_EQ(at(10), nThere);
    EXPECT_EQ(at(12), nSub);
}

// The server does not name the line-up that it has saved, so the client looks for it in the match.
TEST_F(FormationTest, ASaveLeavesTheNextMatchAlone)
{
    const qint64 nLater = laterMatch()[u"match_id"_s].toUInt();
    open();
    const qint64 nNext = editor().match().match_id;
    open(nLater);
    ASSERT_EQ(editor().match().match_id, nLater);
    host.alter([](const QString& sCall, Value& answer) {
        if (!sCall.startsWith(u"processData setFormation"))
            return;
        for (Value row : answer[u"payload"_s].values())
            row[u"value"_s].remove(u"formation_base"_s);
    });
    host.delayAnswers(8000, {u"getElement match"_s});
    tap(u"save"_s);
    tap(u"save"_s);
    comeBack();
    driver->wait(12);
    EXPECT_EQ(editor().match().match_id, nNext);
}

// The player follows a piece of news to his staff, and comes back without a coach.
TEST_F(FormationTest, ThePitchShowsTheInfluenceOfTheCoachWhoIsThere)
{
    open();
    tap(u"Coach"_s);
    EXPECT_FALSE(driver->sees(u"0.0%"_s));
    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"employees"_s));
    driver->wait(1);
    host.rows().byId(u"employee"_s, 9001).set(u"status"_s, u"fired");
    Application::getInstance()->dispatchEvent(Event(Application::BACK));
    driver->wait(2);
    ASSERT_TRUE(screen());
    shot(u"formation-coach"_s);
    EXPECT_TRUE(driver->sees(u"0.0%"_s));
}

// The presets are known from the first time, but the matches must be read anew, which takes a while.
TEST_F(FormationTest, WhoComesBackIsNotToldThatThereIsNoMatch)
{
    open();
    tap(u"Squad"_s);
    RemoteServiceCache::getInstance()->cacheControl(
        newRecord<Data_v_cache_control>(Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"matches"}})));
    host.delayCalls(3000);
    tap(u"Line-up"_s);
    EXPECT_FALSE(driver->sees(GLocale::getLang(u"text_info_nodata"_s)));
    EXPECT_TRUE(driver->waitFor([] { return editor().bIsOpen(); }, 10));
}

TEST_F(FormationTest, WhoIsInTheAirKeepsHisNewPlaceInAnotherFormation)
{
    open();
    const qint64 nSeventh = at(7), nEighth = at(8);
    driver->drag(place(7), place(8));
    tap(u"3-5-2"_s);
    EXPECT_EQ(at(7), nEighth);
    EXPECT_EQ(at(8), nSeventh);
}

// Another formation has no place for some of the starters. Others who can play step in for them.
TEST_F(FormationTest, WhoComparesFormationsGetsHisTeamBack)
{
    open();
    const QList<qint64> own = team();
    tap(u"4-3-3"_s);
    const QList<qint64> tried = team();
    EXPECT_NE(tried, own);
    EXPECT_FALSE(tried.contains(0));
    for (const QString& sWho : {u"player.injured"_s, u"player.suspended"_s})
        EXPECT_FALSE(tried.contains(host.rows().row(sWho)[u"player_id"_s].toUInt())) << qPrintable(sWho);
    // A formation looks the same, whichever he has looked at before.
    tap(u"3-5-2"_s);
    const Value direct = LineUp::choicesOf(editor().formation());
    tap(u"4-4-2"_s);
    EXPECT_FALSE(editor().bIsUnsaved());
    tap(u"3-5-2"_s);
    EXPECT_TRUE(deeplyEqual(LineUp::choicesOf(editor().formation()), direct));

    // His team outlasts a logout, too.
    game().logout();
    driver->wait(2);
    logIn();
    open();
    tap(u"4-4-2"_s);
    EXPECT_FALSE(editor().bIsUnsaved());
    tap(u"3-5-2"_s);

    // What he chooses meanwhile stays: here the captain and the effort.
    const qint64 nCaptain = at(1), nBefore = editor().formation().captain;
    ASSERT_NE(nCaptain, nBefore);
    editor().change([&](Data_formation_base& formation) {
        formation.captain = nCaptain;
        formation.engagement = 75;
    });
    tap(u"4-4-2"_s);
    EXPECT_EQ(team(), own);
    EXPECT_EQ(editor().formation().captain, nCaptain);
    EXPECT_EQ(editor().formation().engagement, 75);

    // Who moves somebody has decided how the team shall be.
    tap(u"4-3-3"_s);
    driver->drag(place(1), place(12));
    tap(u"4-4-2"_s);
    EXPECT_NE(team().sliced(1, 10), own.sliced(1, 10));
}

// Three forwards play, the strongest of them in midfield. Other formations have places for two, or for one.
TEST_F(FormationTest, WhereAnotherFormationHasTooFewPlacesTheWeakestLosesHis)
{
    open();
    const qint64 nStrongest = at(6), nWeakest = at(11);
    editor().change([&](Data_formation_base& formation) {
        for (const Literal& sRole : LineUp::Roles)
            formation.set(sRole, nWeakest);
    });
    for (const QString& sType : {u"4-3-3"_s, u"3-5-2"_s, u"5-3-2"_s}) {
        SCOPED_TRACE(qPrintable(sType));
        tap(sType);
        EXPECT_EQ(at(10), nStrongest);
        EXPECT_GT(LineUp::placeOf(editor().formation(), nWeakest), LineUp::Starters);
        // Whoever plays in his place now is also the captain, and takes the set pieces.
        EXPECT_NE(at(11), 0);
        for (const Literal& sRole : LineUp::Roles)
            EXPECT_EQ(editor().formation().get(sRole).toUInt(), at(11));
    }
    tap(u"4-4-2"_s);
    EXPECT_EQ(at(6), nStrongest);
    EXPECT_EQ(editor().formation().captain, nWeakest);
}

// Some formations have places for either of two positions.
TEST_F(FormationTest, NoStarterMakesWayForAWeakerOne)
{
    open();
    const QList<qint64> starters = team().first(LineUp::Starters);
    const auto player = [](qint64 nId) { return DataStorage::dataVectPlayer()->getElementById<Data_player>(nId); };
    for (const Ref<Data_formation_type>& type : editor().types()) {
        SCOPED_TRACE(qPrintable(type->label));
        editor().choose(*type);
        for (const qint64 nLeftOut : starters) {
            const bool bStarts = team().first(LineUp::Starters).contains(nLeftOut);
            for (int nPlace = 1; !bStarts && nPlace <= LineUp::Starters; ++nPlace) {
                const QString sPositions = type->get(u"pos%1_slot_type"_s.arg(nPlace)).toText();
                const bool bIsForHim = sPositions.contains(player(nLeftOut)->position);
                EXPECT_TRUE(!bIsForHim || player(at(nPlace))->strength >= player(nLeftOut)->strength) << nPlace;
            }
        }
    }
}

// Two wingers, each on his stronger side, and three midfielders, of whom the weakest has the lowest place.
TEST_F(FormationTest, InAnotherFormationNobodyChangesSidesOrGivesWayToAWeakerOne)
{
    const auto player = [](const QString& sSurname) {
        const auto squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
        return (*std::ranges::find(squad, sSurname, [](const auto& player) { return player->surname; }))->player_id;
    };
    const qint64 nLeft = player(u"Moreirinha"_s), nRight = player(u"Lundgaard"_s);
    const QList<qint64> midfield{player(u"Inaba"_s), player(u"Brandauer"_s), player(u"Quintanilla"_s)};
    open();
    tap(u"4-3-3"_s);
    for (int i = 0; i < midfield.size(); ++i)
        editor().put(6 + i, midfield[i]);
    editor().put(9, nLeft);
    editor().put(11, nRight);
    save();
    struct Case {
        QString sType;
        int nLeft, nRight;
    };
    for (const Case& other :
         {Case{u"4-4-2"_s, 6, 9}, Case{u"4-5-1"_s, 6, 10}, Case{u"3-5-2"_s, 5, 9}, Case{u"4-2-3-1"_s, 8, 10}}) {
        SCOPED_TRACE(qPrintable(other.sType));
        tap(other.sType);
        EXPECT_EQ(at(other.nLeft), nLeft);
        EXPECT_EQ(at(other.nRight), nRight);
        for (const qint64 nPlayerId : midfield.sliced(1))
            EXPECT_LE(LineUp::placeOf(editor().formation(), nPlayerId), LineUp::Starters);
    }
}

// He has changed his team, and looks at a formation that has no place for some of it.
TEST_F(FormationTest, HisTeamOutlastsWhatHappensWhileHeCompares)
{
    open();
    driver->drag(place(1), place(12));
    driver->wait(1);
    QList<qint64> own = team();
    const auto logOutAndIn = [this] {
        game().logout();
        driver->wait(2);
        logIn();
        open();
    };
    const auto isRefused = [this] {
        host.fail(GameHost::Fault::Refusal, u"processData setFormation"_s);
        save();
        tap(u"OK"_s);
        host.fail(GameHost::Fault::None);
    };
    const std::pair<const char*, std::function<void()>> events[] = {{"he fills the gaps", [this] { tap(u"fill"_s); }},
                                                                    {"he saves, and is refused", isRefused},
                                                                    {"rebuild", [] { game().rebuild(u"all"_s); }},
                                                                    {"logout", logOutAndIn}};
    for (const auto& [name, happens] : events) {
        SCOPED_TRACE(name);
        tap(u"4-3-3"_s);
        happens();
        driver->wait(2);
        tap(u"4-4-2"_s);
        EXPECT_EQ(team(), own);
    }
    // Only somebody who is sold meanwhile is missing.
    sell(own[4]);
    own[4] = 0;
    tap(u"4-4-2"_s);
    EXPECT_EQ(team(), own);
}

// While he compares formations here, he saves another keeper and another marking on his other phone.
TEST_F(FormationTest, WhatIsSavedElsewhereCountsAlsoForWhoCompares)
{
    open();
    const qint64 nMatch = editor().match().match_id;
    const auto savesElsewhere = [&] {
        Value saved = savedLineUp(nMatch).copyOfMembers();
        const Value keeper = saved[u"player1_id"_s];
        saved.set(u"player1_id"_s, saved[u"player12_id"_s]);
        saved.set(u"player12_id"_s, keeper);
        saved.set(u"marking"_s, saved[u"marking"_s].toText() == u"man" ? u"zone"_s : u"man"_s);
        host.rows().write(u"formation_base"_s, saved);
        host.gateway().push(u"formation_base"_s, saved);
        driver->wait(UntilNews);
    };
    const auto looksAtAPresetMeanwhile = [&] {
        tap(u"load"_s);
        tap(u"Cup"_s);
        savesElsewhere();
        tap(place(8));
    };
    const auto isAwayMeanwhile = [&] {
        game().logout();
        driver->wait(2);
        savesElsewhere();
        logIn();
        open();
    };
    const std::pair<const char*, std::function<void()>> events[] = {{"he sees the pitch", savesElsewhere},
                                                                    {"he looks at a preset", looksAtAPresetMeanwhile},
                                                                    {"he is away", isAwayMeanwhile}};
    for (const auto& [name, happens] : events) {
        SCOPED_TRACE(name);
        tap(u"4-3-3"_s);
        tap(u"fill"_s);
        const QList<qint64> tried = team();
        happens();
        EXPECT_EQ(team(), tried);
        tap(u"4-4-2"_s);
        EXPECT_EQ(team(), teamOf(savedLineUp(nMatch)));
        EXPECT_FALSE(editor().bIsUnsaved());
    }
}

// He looks at a formation here, and saves that very one on his other phone, with another keeper.
TEST_F(FormationTest, WhatIsSavedElsewhereIsFoundInTheFormationThatHeTries)
{
    open();
    const qint64 nMatch = editor().match().match_id;
    for (const auto& [sTried, bIsAway] : {std::pair(u"4-3-3"_s, false), std::pair(u"3-5-2"_s, true)}) {
        SCOPED_TRACE(bIsAway ? "he is away" : "he sees the pitch");
        tap(sTried);
        tap(u"fill"_s);
        Value saved = savedLineUp(nMatch).copyOfMembers();
        for (const auto& [sColumn, value] : LineUp::choicesOf(editor().formation()).members())
            saved.set(sColumn, value);
        saved.set(u"player1_id"_s, at(12));
        saved.set(u"player12_id"_s, at(1));
        tap(u"4-5-1"_s);
        tap(sTried);
        ASSERT_NE(team(), teamOf(saved));
        if (bIsAway) {
            game().logout();
            driver->wait(2);
        }
        host.rows().write(u"formation_base"_s, saved);
        host.gateway().push(u"formation_base"_s, saved);
        driver->wait(UntilNews);
        if (bIsAway) {
            logIn();
            open();
        }
        EXPECT_EQ(team(), teamOf(saved));
        EXPECT_FALSE(editor().bIsUnsaved());
    }
    // Whoever says yes to the question on his way out must not save the gaps of what he has only looked at.
    tap(u"Squad"_s);
    if (driver->sees(u"YES"_s))
        tap(u"YES"_s);
    driver->wait(3);
    EXPECT_FALSE(teamOf(savedLineUp(nMatch)).first(LineUp::Starters).contains(0));
}

TEST_F(FormationTest, WhoComparesAfterASaveFindsItAgain)
{
    open();
    tap(u"3-5-2"_s);
    tap(u"fill"_s);
    const QList<qint64> his = team();
    save();
    tap(u"4-3-3"_s);
    tap(u"4-4-2"_s);
    tap(u"3-5-2"_s);
    EXPECT_EQ(team(), his);
    EXPECT_FALSE(editor().bIsUnsaved());
}

// He has filled the gaps of a formation that he tried, and saves it. Whatever happens then, he sees what is saved.
TEST_F(FormationTest, WhoSavesAnotherFormationKeepsIt)
{
    const auto looksOnAtOnce = [this] {
        host.delayAnswers(2000, {u"processData setFormation"_s});
        tap(u"save"_s);
        driver->tap(u"save"_s);
        driver->wait(0.5);
        tap(u"4-3-3"_s);
        driver->wait(5);
        tap(u"3-5-2"_s);
    };
    const auto savesAnotherKeeperElsewhere = [this] {
        Value saved = savedLineUp(editor().match().match_id);
        saved.set(u"player1_id"_s, at(12));
        saved.set(u"player12_id"_s, at(1));
        host.gateway().push(u"formation_base"_s, saved.copyOfMembers());
        driver->wait(UntilNews);
    };
    // One of the strikers from before has no place in this formation.
    const auto replacesStrikerWhoIsSold = [this] {
        sell(at(10));
        driver->drag(place(16), place(10));
        driver->wait(1);
        save();
    };
    const auto losesTheAnswer = [this] {
        tap(u"4-3-3"_s);
        tap(u"fill"_s);
        host.fail(GameHost::Fault::LostAnswer, u"processData setFormation"_s);
        save();
        host.fail(GameHost::Fault::None);
        driver->wait(20);
    };
    open();
    tap(u"3-5-2"_s);
    tap(u"fill"_s);
    const std::pair<const char*, std::function<void()>> events[] = {
        {"he looks at another one before the answer is there", looksOnAtOnce},
        {"he saves another keeper on his other phone", savesAnotherKeeperElsewhere},
        {"a striker is sold, and he saves another one", replacesStrikerWhoIsSold},
        {"he saves again, and the answer is lost", losesTheAnswer}};
    for (const auto& [name, happens] : events) {
        SCOPED_TRACE(name);
        happens();
        EXPECT_EQ(team(), teamOf(savedLineUp(editor().match().match_id)));
        EXPECT_FALSE(editor().bIsUnsaved());
        EXPECT_FALSE(team().first(LineUp::Starters).contains(0));
    }
}

// He lets the server put others into a formation that he only tries, for somebody who is injured. In the old one all his
// starters are there again.
TEST_F(FormationTest, WhoStandsInElsewhereTakesNobodysPlace)
{
    open();
    const QList<qint64> starters = team().first(LineUp::Starters);
    for (const int nPlace : {14, 3}) {
        const qint64 nInjured = at(nPlace);
        tap(u"4-3-3"_s);
        Value player = host.rows().byId(u"player"_s, nInjured);
        player.set(u"injury"_s, 90);
        host.gateway().push(u"player"_s, player);
        driver->wait(UntilNews);
        tap(u"fill"_s);
        EXPECT_FALSE(team().contains(nInjured));
        tap(u"4-4-2"_s);
        EXPECT_EQ(team().first(LineUp::Starters), starters);
    }
    // Who is taken off the bench himself is missing in both.
    tap(u"4-3-3"_s);
    editor().put(16, 0);
    tap(u"4-4-2"_s);
    EXPECT_EQ(at(16), 0);
}

TEST_F(FormationTest, EachChoiceCanBeSavedAlone)
{
    open();
    const Value before = LineUp::choicesOf(editor().lineUp());
    for (const QString& sChoice : {u"captain"_s, u"corner"_s, u"freekick"_s, u"penalty"_s, u"engagement"_s, u"tactic"_s,
                                   u"offside_trap"_s, u"marking"_s, u"player3_id"_s, u"player16_id"_s}) {
        EXPECT_FALSE(editor().bIsUnsaved());
        editor().change([&](Data_formation_base& lineUp) { lineUp.set(sChoice, lineUp.get(sChoice).toInt() + 1); });
        EXPECT_TRUE(editor().bIsUnsaved()) << qPrintable(sChoice);
        editor().restore(before);
    }
}
