#include "frame/MenuController.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIButtonRoundArrow.h"
#include "look/controls/GUIIconButton.h"
#include "look/controls/GUIIconButtons.h"
#include "play/Play.h"
#include "runtime/text/TextLine.h"
#include "views/games/elements/cups/GUICupsScheduleKOMatchWidget.h"
#include "views/games/elements/cups/GUICupsScheduleKOPanel.h"
#include "views/games/screens/cup/GUIScreenCup.h"

#include <ranges>

namespace {

class CupTest : public Play {
protected:
    explicit CupTest(const QSize& size = {1024, 768}) : Play(size) {}

    void openCup()
    {
        open<GUIScreenCup>();
        driver->wait(1);
    }
    // The arrows of the tree, in the order in which the screen has them.
    enum Arrow { Left, Right, Up, Down, TopLeft, BottomLeft };
    void turn(Arrow arrow) { tap(parts<GUIButtonRoundArrow>()[arrow]); }
    // Turns to the page on which the own club plays, by the only button there that is no arrow.
    void turnToOwn()
    {
        auto buttons = parts<GUI_KQ_Button>(parts<GUICupsScheduleKOPanel>().front());
        std::erase_if(buttons, [](const Ref<GUI_KQ_Button>& button) { return as<GUIButtonRoundArrow>(button); });
        tap(buttons.front());
    }
    // Changes each answer about the cup before it goes out.
    void alter(const std::function<void(Value)>& change)
    {
        host.alter([=](const QString& call, Value& answer) {
            if (call.startsWith(u"getData nationalCup"_s))
                change(answer[u"payload"_s][u"result_00000"_s][u"value"_s]);
        });
    }
    void openSelector() { tap(parts<GUIContextButton>(currentScreen()).front()); }
    // Chooses another country's cup in the selector.
    void showCupOf(const QString& sCountry)
    {
        openSelector();
        driver->tap(sCountry);
        driver->wait(2);
        driver->tap(u"SHOW"_s);
        driver->wait(2);
    }
    // Returns the parameters of the client's last question about the cup.
    Value asked() const
    {
        for (const GameHost::Request& request : std::views::reverse(host.requests()))
            if (request.name.startsWith(u"getData nationalCup"_s))
                return request.arguments.value(1);
        return {};
    }
    // Returns the page of the tree for which the client has asked last: "2/1" is the first part of round 2.
    QString page() const { return u"%1/%2"_s.arg(asked()[u"round"_s].toInt()).arg(asked()[u"division"_s].toInt()); }
    // Returns the own club's match in a round. It is the first one of that round.
    Value ownMatch(int nRound)
    {
        constexpr int OwnCup = 401;
        const Value round = Value::record({{u"match_type"_s, u"cup"}, {u"v_cup_id"_s, OwnCup}, {u"v_round"_s, nRound}});
        return host.rows().matching(u"match"_s, round).value(0);
    }
    // Lets the own club lose its match in the quarter-finals, the present round.
    void knockOut()
    {
        Value match = ownMatch(2);
        match.set(u"played"_s, 1);
        match.set(u"goals_1"_s, 2);
        match.set(u"goals_2"_s, 1);
    }

    void shotAll(const QString& sSize)
    {
        openCup();
        shot(u"cup"_s + sSize);
        turn(Left);
        turn(Down);
        tap(u"REWARDS"_s);
        openSelector();
        shot(u"cup-selector"_s + sSize);
        driver->tap(u"Germany"_s);
        driver->wait(2);
        driver->tap(u"SHOW"_s);
        driver->wait(2);
        shot(u"cup-final"_s + sSize);
        turn(Left);
        tap(u"KNOCK-OUT"_s);
        shot(u"cup-semifinal"_s + sSize);
    }
};

class WideCupTest : public CupTest {
protected:
    WideCupTest() : CupTest({2400, 1080}) {}
};

} // namespace

TEST_F(CupTest, Looks) { shotAll({}); }
TEST_F(WideCupTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(CupTest, ArrowsLeadThroughTheTree)
{
    openCup();
    EXPECT_TRUE(driver->sees(u"Quarter-finals"_s));
    // The next round is not drawn yet, so no arrow leads there.
    const int nAsked = host.count(u"getData nationalCup"_s);
    turn(Right);
    EXPECT_EQ(host.count(u"getData nationalCup"_s), nAsked);
    turn(Down);
    EXPECT_EQ(page(), u"2/2");
    // The winners of the pages 1/3 and 1/4 meet here. Left leads to the first of these, and TopLeft to the page above.
    turn(TopLeft);
    EXPECT_EQ(page(), u"1/2");
    turn(Right);
    turn(Down);
    turn(Left);
    EXPECT_EQ(page(), u"1/3");
    turnToOwn();
    EXPECT_EQ(page(), u"2/1");
    EXPECT_NE(asked()[u"divByClubID"_s].toInt(), 0);
    EXPECT_TRUE(driver->sees(u"Quarter-finals"_s));
}

TEST_F(CupTest, LeadsToAnotherCountryAndBack)
{
    openCup();
    showCupOf(u"Germany"_s);
    EXPECT_TRUE(driver->sees(u"GERMANY CUP"_s));
    EXPECT_TRUE(driver->sees(u"Final"_s));
    openSelector();
    driver->tap(u"RESET"_s);
    driver->wait(2);
    driver->tap(u"SHOW"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"INTERNATIONAL CUP"_s));
    EXPECT_TRUE(driver->sees(u"Your run so far"_s));
    EXPECT_EQ(page(), u"2/1");
}

TEST_F(CupTest, SaysThatACupIsNotDrawnYet)
{
    openCup();
    openSelector();
    const auto arrows = parts<GUIIconButton>();
    // The arrow leads from the own cup to the next one that the host has: that of league 7.
    driver->tap(arrows.back());
    // The selector shows the cup of league 7 now. It still does after a look at Germany, which has no such cup.
    tap(u"Germany"_s);
    tap(u"International"_s);
    driver->tap(u"SHOW"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"INTERNATIONAL CUP OF LEAGUE 7"_s));
    EXPECT_TRUE(driver->sees(u"Your run so far"_s));
    EXPECT_TRUE(parts<GUICupsScheduleKOPanel>().empty());
    shot(u"cup-not-drawn"_s);
}

TEST_F(CupTest, ATreeThatIsRefusedIsNotCalledUndrawn)
{
    // The first answer comes without the tree, and the call that asks for it is refused.
    alter([this](Value value) {
        value.remove(u"vectCurKOMatchesTree"_s);
        host.fail(GameHost::Fault::Refusal, u"getData nationalCup"_s);
    });
    openCup();
    driver->wait(2);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"Competition: Cup"_s));
    EXPECT_FALSE(driver->sees(u"no draw here yet"_s));
}

TEST_F(CupTest, AsksOnceForWhatTheFirstAnswerLacks)
{
    // No answer ever brings these lists.
    alter([](Value value) {
        value.remove(u"vectCurKOMatchesTree"_s);
        value.remove(u"vectKOMatchesOfClub"_s);
    });
    openCup();
    driver->wait(5);
    EXPECT_EQ(host.count(u"getData nationalCup"_s), 2);
    EXPECT_EQ(page(), u"2/1");
    EXPECT_TRUE(driver->sees(u"Competition: Cup"_s));
    EXPECT_TRUE(driver->sees(u"no draw here yet"_s));
    tap(u"REWARDS"_s);
    EXPECT_TRUE(driver->sees(u"Semi-finalists"_s));
}

// A tap on a club leads there, and one on a result to the match's report. Germany has too few clubs, so that some reach
// the second round without a match.
TEST_F(CupTest, TellsOfMatchesAndByes)
{
    openCup();
    tap(u"Glenmorrow"_s);
    driver->wait(2);
    EXPECT_EQ(game().viewIdentifier(), u"opponent");
    tap(u"BACK"_s);
    tap(u"2 : 0"_s);
    shot(u"cup-report"_s);
    EXPECT_EQ(game().viewIdentifier(), u"games");
    openCup();
    showCupOf(u"Germany"_s);
    // Goes back from the final, the fifth round, to the first one.
    for (int i = 0; i < 4; ++i)
        turn(Left);
    EXPECT_TRUE(driver->sees(u"Bye"_s));
    shot(u"cup-byes"_s);
    // Beside the foreign cup the player sees his club's own matches. Who comes back later begins with them.
    EXPECT_TRUE(driver->sees(u"Your run so far"_s));
    tap(u"League"_s);
    tap(u"Cup"_s);
    EXPECT_TRUE(driver->sees(u"INTERNATIONAL CUP"_s));
}

// Here the gateway sends only the present round. One club in it has no opponent, and no match has a date.
TEST_F(CupTest, LetsTheWinnersWaitForEachOther)
{
    QString sUnopposed;
    alter([&sUnopposed](Value value) {
        QList<Value> matches;
        for (const Value& match : value[u"vectCurKOMatchesTree"_s].values())
            if (looselyEqual(match[u"v_round"_s], value[u"nCurrentKOMatchesTreeOfRound"_s]))
                matches.append(match.deepCopy());
        for (Value& match : matches)
            match.set(u"gmt_time"_s, 0);
        sUnopposed = matches[1][u"club_1_name"_s].toText();
        matches[1].set(u"v_is_bye"_s, 1);
        matches[1].set(u"club_2_id"_s, 0);
        value.set(u"vectCurKOMatchesTree"_s, Value::list(matches));
    });
    openCup();
    shot(u"cup-one-round"_s);
    const auto tiles = parts<GUICupsScheduleKOMatchWidget>();
    const auto textsOf = [&](int nTile) {
        QStringList aTexts;
        for (const Ref<TextLine>& line : parts<TextLine>(tiles.at(nTile)))
            aTexts.append(line->shownText().trimmed());
        return aTexts.join(u' ');
    };
    // Between two matches stands the one of the next round, in which their winners meet.
    EXPECT_EQ(textsOf(0), u"AC Montefiore Harbour Rovers");
    EXPECT_EQ(textsOf(1), u"Still open "_s + sUnopposed);
    EXPECT_EQ(textsOf(2), sUnopposed + u" Bye"_s);
}

TEST_F(CupTest, KeepsThePageWhenTheNextOneIsEmpty)
{
    openCup();
    alter([](Value value) { value.set(u"vectCurKOMatchesTree"_s, Value::list({})); });
    turn(Down);
    EXPECT_TRUE(driver->sees(u"Quarter-finals"_s));
    // From here on the answers come unchanged.
    alter([](Value) {});
    turn(Left);
    EXPECT_EQ(page(), u"1/1");
    EXPECT_TRUE(driver->sees(u"Round 1"_s));
}

// The screen is built anew while its bubble is open, as the server may order at any time.
TEST_F(CupTest, ItsBubbleGoesWithTheScreen)
{
    openCup();
    openSelector();
    game().rebuild(u"screen"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"SHOW"_s));
    openSelector();
    EXPECT_TRUE(driver->sees(u"SHOW"_s));
}

TEST_F(CupTest, TellsThatTheClubIsKnockedOut)
{
    knockOut();
    openCup();
    EXPECT_TRUE(driver->sees(u"knocked out"_s));
    shot(u"cup-knocked-out"_s);
}

TEST_F(CupTest, ExplainsWhyAClubDoesNotPlay)
{
    constexpr int CameTooLate = 1;
    alter([](Value value) { value.set(u"club_cup_state"_s, CameTooLate); });
    openCup();
    EXPECT_TRUE(driver->sees(u"Your club came too late"_s));
    EXPECT_FALSE(driver->sees(u"Your run so far"_s));
    shot(u"cup-without-club"_s);
}

TEST_F(CupTest, GoesOnAfterALoadThatFails)
{
    const QString sCall = u"getData nationalCup"_s;
    host.fail(GameHost::Fault::Refusal, sCall);
    openCup();
    shot(u"cup-refused"_s);
    host.fail(GameHost::Fault::None, sCall);
    driver->tap(u"TRY AGAIN"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Your run so far"_s));

    host.fail(GameHost::Fault::Refusal, sCall);
    turn(Left);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(u"Quarter-finals"_s));
    host.fail(GameHost::Fault::None, sCall);
    turn(Left);
    EXPECT_TRUE(driver->sees(u"Round 1"_s));
}

TEST_F(CupTest, AfterAMatchDayNothingSaysThatALoadHasFailed)
{
    const QString sCall = u"getData nationalCup"_s;
    host.fail(GameHost::Fault::Refusal, sCall);
    openCup();
    host.fail(GameHost::Fault::None, sCall);
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Your run so far"_s); }, 60));
    EXPECT_FALSE(driver->sees(u"TRY AGAIN"_s));
}

// The player visits a club and comes back. The cup is read anew, and he goes on at the page where he was.
TEST_F(CupTest, BackFromAVisitLeadsToTheChosenPage)
{
    openCup();
    const auto visit = [&] {
        const int nBefore = host.count(u"getData nationalCup getInitial"_s);
        constexpr int AnyClub = 7003;
        constexpr bool ComesBackHere = true;
        MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, AnyClub}, {u"nClubDb"_s, u""}}),
                                                    ComesBackHere);
        driver->wait(2);
        driver->tap(u"BACK"_s);
        driver->wait(2);
        EXPECT_EQ(host.count(u"getData nationalCup getInitial"_s), nBefore + 1);
    };
    knockOut();
    EXPECT_FALSE(driver->sees(u"knocked out"_s));
    visit();
    EXPECT_TRUE(driver->sees(u"knocked out"_s));

    showCupOf(u"Germany"_s);
    turn(Left);
    visit();
    EXPECT_TRUE(driver->sees(u"GERMANY CUP"_s));
    EXPECT_TRUE(driver->sees(u"Semi-finals"_s));
    shot(u"cup-back"_s);
}

// The player looks at a foreign cup when the new season begins, and the gateway no longer knows that cup.
TEST_F(CupTest, WithANewSeasonComeNewCups)
{
    openCup();
    showCupOf(u"Germany"_s);
    constexpr int NewCup = 501;
    alter([](Value value) {
        if (value.has(u"club_cup"_s))
            value[u"club_cup"_s].set(u"national_cup_id"_s, NewCup);
    });
    host.fail(GameHost::Fault::Refusal, u"getData nationalCup getForeignLeague"_s);
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"INTERNATIONAL CUP"_s); }, 120));
    EXPECT_EQ(host.count(u"getData nationalCup getForeignLeague"_s), 1);
}

// After a match day the cup is read anew. If the player is just choosing another one in the selector, that waits.
TEST_F(CupTest, FollowsAMatchDayButNotWhileAnotherCupIsChosen)
{
    openCup();
    const auto reads = [&] { return host.count(u"getData nationalCup getInitial"_s); };
    const int nBefore = reads();
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    EXPECT_TRUE(driver->waitFor([&] { return reads() == nBefore + 1; }, 120));
    driver->wait(1);
    openSelector();
    host.gateway().outdate(u"getData"_s, u"matches"_s);
    driver->wait(120);
    EXPECT_EQ(reads(), nBefore + 1);
    // A tap beside the selector closes it.
    tap(u"Quarter-finals"_s);
    EXPECT_EQ(reads(), nBefore + 2);
}

TEST_F(CupTest, CanBeLeftWhileItLoads)
{
    openCup();
    host.delayCalls(3000);
    turn(Left);
    driver->tap(u"League"_s);
    driver->wait(5);
    host.delayCalls(0);
    driver->tap(u"Cup"_s);
    driver->wait(2);
    turn(Down);
    EXPECT_EQ(page(), u"2/2");
}

TEST_F(CupTest, TheMenuLeadsHomeWhileAnotherCupIsUnderWay)
{
    openCup();
    openSelector();
    driver->tap(u"Germany"_s);
    driver->wait(2);
    host.delayCalls(3000);
    tap(u"SHOW"_s);
    driver->tap(u"League"_s);
    driver->tap(u"Cup"_s);
    driver->wait(10);
    EXPECT_FALSE(driver->sees(u"GERMANY CUP"_s));
}
