#include "core/manager/viewManager/ViewManager.h"
#include "core/storage/Settings.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/youth/GUIYouthPlayerList.h"
#include "game/rules/LineUp.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

namespace {

struct YouthFormationTest : Play {
    explicit YouthFormationTest(const QSize& size = {1280, 720}) : Play(size) {}

    void open()
    {
        Play::open<GUIScreenYouthFormation>();
        driver->wait(1);
        ASSERT_TRUE(screen() && editor().bIsOpen());
    }
    static GUIScreenYouthFormation* screen() { return as<GUIScreenYouthFormation>(currentScreen()); }
    static YouthFormationEditor& editor() { return *screen()->editor(); }
    static qint64 at(int nPlace) { return LineUp::playerAt(editor().lineUp(), nPlace); }
    static QList<qint64> eleven()
    {
        QList<qint64> players;
        for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
            players.append(at(nPlace));
        return players;
    }
    static QString place(int nPlace) { return u"place%1"_s.arg(nPlace); }
    static QString positionOf(qint64 nPlayerId) { return as<Data_youthplayer>(editor().playerOf(nPlayerId))->position; }
    // Returns a footballer of this position who is not on the pitch; 0 if there is none.
    static qint64 substitute(const QString& sPosition)
    {
        for (const Ref<Data_youthplayer>& player : editor().squad())
            if (player->position == sPosition && !eleven().contains(player->youthplayer_id))
                return player->youthplayer_id;
        return 0;
    }
    Node* rowOf(qint64 nPlayerId) const
    {
        const auto list = parts<GUIYouthPlayerList>().front();
        list->selectPlayerById(nPlayerId, GUIYouthPlayerList::SCROLLS);
        driver->wait(1);
        return list->getJerseySlotByPlayerId(nPlayerId);
    }
    void drag(const Driver::Spot& from, const Driver::Spot& to)
    {
        driver->drag(from, to);
        driver->wait(1);
    }
    // Gives the client time to ask for news, as it does every half minute, and then to read anew.
    void waitForNews() { driver->wait(70); }
    void shotAll(const QString& sSize)
    {
        open();
        shot(u"youth-formation"_s + sSize);
        tap(u"Show tactic"_s);
        tap(u"Attacking"_s);
        shot(u"youth-formation-tactic"_s + sSize);
        openPlayers();
        shot(u"youth-formation-players"_s + sSize);
    }
    void openPlayers() { tap(parts<GUIAccordionTabSheet>().front()->getTabButton(1)); }
};

struct WideYouthFormationTest : YouthFormationTest {
    WideYouthFormationTest() : YouthFormationTest({2400, 1080}) {}
};

const QString Save = u"processData YouthFormation save"_s;

} // namespace

TEST_F(YouthFormationTest, Looks) { shotAll({}); }
TEST_F(WideYouthFormationTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(YouthFormationTest, PlayersComeFromTheListAndChangePlaces)
{
    open();
    openPlayers();
    const QList<qint64> saved = eleven();
    const qint64 nSub = substitute(u"def"_s), nKeeper = at(1), nSecond = at(2), nThird = at(3);
    ASSERT_NE(nSub, 0);

    // A substitute takes the place of another footballer, who goes back into the list.
    drag(rowOf(nSub), place(2));
    EXPECT_EQ(at(2), nSub);
    EXPECT_FALSE(eleven().contains(nSecond));
    EXPECT_TRUE(editor().bCanBeSaved());
    // Two taps do as well.
    tap(rowOf(nSecond));
    tap(place(2));
    EXPECT_EQ(eleven(), saved);
    EXPECT_FALSE(editor().bCanBeSaved());

    // Two of one position change places, also by taps; others don't.
    drag(place(2), place(3));
    EXPECT_EQ(at(2), nThird);
    EXPECT_EQ(at(3), nSecond);
    tap(place(2));
    tap(place(3));
    EXPECT_EQ(eleven(), saved);
    drag(place(1), place(3));
    EXPECT_EQ(eleven(), saved);

    // What he does on the pitch leaves the list as it is.
    const auto list = parts<GUIYouthPlayerList>().front();
    rowOf(nSub);
    tap(place(10));
    EXPECT_EQ(list->getSelectedPlayer()->id(), nSub);
    tap(place(10));

    // A footballer who is dropped elsewhere returns, also over his own row.
    drag(place(1), rowOf(nKeeper));
    EXPECT_EQ(eleven(), saved);
    drag(rowOf(nSub), place(1));
    EXPECT_EQ(eleven(), saved);
    EXPECT_FALSE(editor().bIsUnsaved());
}

TEST_F(YouthFormationTest, ATapOnTheEmptyBenchSaysWhyNobodySitsThere)
{
    open();
    tap(u"youthBench"_s);
    EXPECT_TRUE(driver->sees(u"The youth team plays without substitutes."_s));
    shot(u"youth-formation-bench"_s);
}

// The chosen jersey always glows, or the next tap would move somebody unawares. The places that would take him, too,
// glow with effects only.
TEST_F(YouthFormationTest, TheChosenJerseyGlows)
{
    const auto glows = [this](int nPlace) { return !driver->find(place(nPlace))->filters().empty(); };
    for (const bool bHasEffects : {false, true}) {
        Settings::bHasEffects = bHasEffects;
        open();
        tap(place(2));
        EXPECT_TRUE(glows(2));
        EXPECT_EQ(glows(3), bHasEffects);
        EXPECT_FALSE(glows(1));
        Play::open(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthLeague"_s));
    }
    Settings::bHasEffects = false;
}

// Each formation has its own places, for which the client chooses footballers of the right positions.
TEST_F(YouthFormationTest, AnotherFormationHasItsOwnElevenAndIsSaved)
{
    open();
    const QList<qint64> saved = eleven();
    tap(u"Attacking"_s);
    EXPECT_TRUE(driver->sees(u"PITCH ATTACKING"_s));
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        ASSERT_NE(at(nPlace), 0);
        EXPECT_EQ(positionOf(at(nPlace)), editor().type()->get(u"pos%1_slot_type"_s.arg(nPlace)).toText().toLower());
    }
    tap(u"Balanced"_s);
    EXPECT_EQ(eleven(), saved);
    EXPECT_FALSE(editor().bIsUnsaved());

    // A formation that was refused can be saved again.
    tap(u"Attacking"_s);
    const QList<qint64> chosen = eleven();
    host.fail(GameHost::Fault::Refusal, Save);
    tap(u"save"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(editor().bCanBeSaved());
    tap(u"save"_s);
    EXPECT_FALSE(editor().bIsUnsaved());
    EXPECT_EQ(host.count(Save), 2);
    Play::open(UtilsViewScreen::getScreenClass(u"youth"_s, u"youthLeague"_s));
    open();
    EXPECT_EQ(eleven(), chosen);
}

// He looks at another formation before the answer is there.
TEST_F(YouthFormationTest, WhatIsBeingSavedIsFoundAgain)
{
    open();
    tap(u"Attacking"_s);
    drag(place(2), place(3));
    const QList<qint64> chosen = eleven();
    host.delayAnswers(5000, {Save});
    driver->tap(u"save"_s);
    driver->wait(0.5);
    tap(u"Wings"_s);
    tap(u"Attacking"_s);
    EXPECT_EQ(eleven(), chosen);
    driver->wait(5);
    EXPECT_FALSE(editor().bIsUnsaved());
}

TEST_F(YouthFormationTest, AGapInAProposalIsFilledFromTheLineUpBefore)
{
    host.alter([](const QString& sCall, Value& answer) {
        if (!sCall.startsWith(u"getData youthFormation"))
            return;
        for (const Value& row : answer[u"payload"_s].values())
            for (Value proposal : row[u"value"_s].values())
                proposal.set(u"player1_id"_s, 0);
    });
    open();
    const qint64 nKeeper = at(1);
    tap(u"Attacking"_s);
    EXPECT_EQ(at(1), nKeeper);
}

// The jersey that was dropped at a wrong place is still on its way back when another formation is chosen.
TEST_F(YouthFormationTest, WhoIsStillInTheAirPlaysInTheNextFormation)
{
    open();
    // These two places ask for different positions.
    driver->drag(place(8), place(10));
    tap(u"Wings"_s);
    EXPECT_FALSE(eleven().contains(0));
}

TEST_F(YouthFormationTest, WhatIsUnsavedOutlastsARebuild)
{
    open();
    tap(u"Attacking"_s);
    drag(place(9), place(11));
    const QList<qint64> chosen = eleven();
    for (const QString& sScope : {u"all"_s, u"screen"_s}) {
        game().rebuild(sScope);
        driver->wait(2);
        EXPECT_EQ(eleven(), chosen) << qPrintable(sScope);
        EXPECT_TRUE(editor().bCanBeSaved());
    }
}

// The game is built anew while the finger holds a jersey.
TEST_F(YouthFormationTest, ARebuildBringsWhoIsInTheAirBack)
{
    open();
    const qint64 nKeeper = at(1);
    Pointer::getInstance()->press(driver->placeOf(place(1)));
    driver->wait(1);
    Pointer::getInstance()->move(driver->placeOf(place(2)));
    driver->wait(0.5);
    ASSERT_EQ(at(1), 0);
    game().rebuild();
    driver->wait(2);
    EXPECT_EQ(at(1), nKeeper);
    EXPECT_FALSE(editor().bIsUnsaved());
}

TEST_F(YouthFormationTest, WhoLeavesIsAskedWhetherToSave)
{
    open();
    tap(u"Attacking"_s);
    const QList<qint64> chosen = eleven();
    tap(u"League"_s);
    ASSERT_TRUE(driver->sees(u"YES"_s));
    shot(u"youth-formation-question"_s);
    tap(u"YES"_s);
    EXPECT_TRUE(driver->waitFor([] { return !screen(); }, 10));
    open();
    EXPECT_EQ(eleven(), chosen);
}

// Another formation has an eleven of its own, in which the player's last moves would be lost.
TEST_F(YouthFormationTest, ATapThatClosesABubbleKeepsTheFormation)
{
    open();
    openPlayers();
    drag(rowOf(substitute(u"def"_s)), place(2));
    const QList<qint64> chosen = eleven();
    tap(parts<GUIAccordionTabSheet>().front()->getTabButton(0));
    tap(u"League"_s);
    tap(u"Attacking"_s);
    EXPECT_EQ(eleven(), chosen);
    tap(u"Attacking"_s);
    EXPECT_NE(eleven(), chosen);
}

// Another formation puts somebody else into the place that he has tapped before.
TEST_F(YouthFormationTest, ATapBeforeANewFormationMovesNobodyAfterwards)
{
    // A striker's place. In the other formation it is a winger's, as that beside it is in both.
    constexpr int Tapped = 11, Winger = 9;
    open();
    const QList<qint64> before = eleven();
    tap(place(Tapped));
    tap(u"Attacking"_s);
    const QList<qint64> chosen = eleven();
    ASSERT_NE(chosen[Tapped - 1], before[Tapped - 1]);
    tap(place(Winger));
    EXPECT_EQ(eleven(), chosen);
}

// A player who leaves while the line-up is being saved is not asked whether to save it. If that is refused, the screen
// stays.
TEST_F(YouthFormationTest, WhoSavesCanLeaveAtOnce)
{
    open();
    // The answer takes two seconds, and the player leaves before it.
    host.delayCalls(2000);
    tap(u"Attacking"_s);
    driver->tap(u"save"_s);
    tap(u"League"_s);
    EXPECT_FALSE(driver->sees(u"YES"_s));
    EXPECT_TRUE(driver->waitFor([] { return !screen(); }, 10));

    host.delayCalls(0);
    open();
    host.delayCalls(2000);
    host.fail(GameHost::Fault::Refusal, Save);
    tap(u"Wings"_s);
    driver->tap(u"save"_s);
    tap(u"League"_s);
    EXPECT_FALSE(driver->sees(u"YES"_s));
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"OK"_s); }, 10));
    tap(u"OK"_s);
    // The screen is there with the player's choice.
    ASSERT_TRUE(screen());
    EXPECT_TRUE(editor().bCanBeSaved());
    tap(u"League"_s);
    EXPECT_TRUE(driver->sees(u"YES"_s));
}

// The player taps two footballers, so that they change places. In between there are news of the first one.
TEST_F(YouthFormationTest, NewsLeaveTheSelection)
{
    open();
    const qint64 nSecond = at(2), nThird = at(3);
    tap(place(2));
    Value player = host.rows().byId(u"youthplayer"_s, nSecond);
    player.set(u"strength"_s, 9.7);
    host.gateway().push(u"youthplayer"_s, player);
    waitForNews();
    tap(place(3));
    EXPECT_EQ(at(2), nThird);
    EXPECT_EQ(at(3), nSecond);
}

TEST_F(YouthFormationTest, NewsLeaveWhatThePlayerHasChanged)
{
    open();
    openPlayers();
    const qint64 nSub = substitute(u"def"_s), nSecond = at(2);
    drag(rowOf(nSub), place(2));
    const auto tell = [&](qint64 nPlayerId, const QString& sColumn, const Value& value) {
        Value player = host.rows().byId(u"youthplayer"_s, nPlayerId);
        player.set(sColumn, value);
        host.gateway().push(u"youthplayer"_s, player);
        waitForNews();
    };
    // A footballer whom the player has taken off stays off, whatever news of him come.
    for (const double nStrength : {9.7, 9.8}) {
        tell(nSecond, u"strength"_s, nStrength);
        EXPECT_TRUE(driver->sees(QString::number(nStrength)));
    }
    EXPECT_EQ(at(2), nSub);
    EXPECT_FALSE(eleven().contains(nSecond));
    // A footballer who has left the club plays no more, and leaves his place free.
    tell(nSub, u"released"_s, 1);
    EXPECT_EQ(at(2), 0);
    EXPECT_FALSE(editor().bCanBeSaved());
    EXPECT_FALSE(parts<GUIYouthPlayerList>().front()->getJerseySlotByPlayerId(nSub));
    drag(rowOf(nSecond), place(2));
    EXPECT_EQ(at(2), nSecond);
}

// On his other phone the player saves the youth's line-up with two defenders in each other's places.
TEST_F(YouthFormationTest, ALineUpIsThatOfOnePhoneOrTheOther)
{
    open();
    const auto saveElsewhere = [this] {
        Value config = host.rows().row(u"v_config_youth"_s).copyOfMembers();
        Value lineUp = config[u"youth_formation_preset"_s].copyOfMembers();
        lineUp.set(u"player2_id"_s, LineUp::playerAt(editor().savedLineUp(), 3));
        lineUp.set(u"player3_id"_s, LineUp::playerAt(editor().savedLineUp(), 2));
        config.set(u"youth_formation_preset"_s, lineUp);
        host.gateway().push(u"v_config_youth"_s, config);
        waitForNews();
    };
    QList<qint64> expected = eleven();
    expected.swapItemsAt(1, 2);
    saveElsewhere();
    EXPECT_EQ(eleven(), expected);
    EXPECT_FALSE(editor().bIsUnsaved());
    openPlayers();
    drag(rowOf(substitute(u"def"_s)), place(4));
    const QList<qint64> here = eleven();
    saveElsewhere();
    EXPECT_EQ(eleven(), here);
    EXPECT_TRUE(editor().bCanBeSaved());
}

TEST_F(YouthFormationTest, TheServerCanSwitchItOff)
{
    open();
    const QList<qint64> saved = eleven();
    const auto tell = [&](const Value& youth) {
        host.gateway().push(u"v_disabled_views"_s, Value::record({{u"youth"_s, youth}}));
        waitForNews();
    };
    tell(Value::record({{u"youthFormation"_s, Value::record({{u"message"_s, u"The youth is on holiday."},
                                                             {u"action"_s, u"disable_functionality"}})}}));
    openPlayers();
    // The reason stays longer than other bubbles.
    driver->wait(6);
    EXPECT_TRUE(driver->sees(u"The youth is on holiday."_s));
    shot(u"youth-formation-off"_s);
    driver->wait(6);
    EXPECT_FALSE(driver->sees(u"The youth is on holiday."_s));
    EXPECT_TRUE(parts<GUIYouthPlayerList>().empty());
    drag(place(2), place(3));
    EXPECT_EQ(eleven(), saved);
    // Another formation can still be looked at.
    tap(u"Attacking"_s);
    tap(u"save"_s);
    EXPECT_EQ(host.count(Save), 0);
    tell(Value::record());
    drag(place(2), place(3));
    tap(u"save"_s);
    EXPECT_EQ(host.count(Save), 1);
}

TEST_F(YouthFormationTest, ARefusedReadCanBeTriedAgain)
{
    startAndLogIn();
    host.fail(GameHost::Fault::Refusal, u"getData youthFormation"_s);
    Play::open<GUIScreenYouthFormation>();
    host.fail(GameHost::Fault::None);
    EXPECT_FALSE(editor().bIsOpen());
    tap(u"TRY AGAIN"_s);
    EXPECT_TRUE(editor().bIsOpen());
}
