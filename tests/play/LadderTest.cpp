#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "elements/search/GUIComboSearchClub.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataOneOnOne.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIFilterField.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "play/Play.h"
#include "views/torvel1on1/screens/torvelLadder/GUIScreenTorvelLadder.h"
#include "views/torvel1on1/screens/torvelLadder/LadderCells.h"

#include <ranges>

namespace {

class LadderTest : public Play {
protected:
    explicit LadderTest(const QSize& size = {1280, 720}) : Play(size) { open<GUIScreenTorvelLadder>(); }

    QStringList textsOf(Node* part) const
    {
        QStringList texts;
        for (const Ref<GUIText>& text : parts<GUIText>(part))
            texts.append(text->sText());
        return texts;
    }
    // Whether the client has read a page of the list. The player's own rank ("userRank") is read by itself.
    static bool isReadOfPage(const GameHost::Request& request)
    {
        return isCalled(request.name, u"getData torvel1on1Ladder"_s) && !request.name.endsWith(u"userRank");
    }
    // Returns the arguments of the last read of a page.
    Value asked() const
    {
        for (const GameHost::Request& request : host.requests() | std::views::reverse)
            if (isReadOfPage(request))
                return request.arguments.last();
        return {};
    }
    // Taps the button beside the own club's place. It leads to the page with that place, and from there to the first
    // page.
    void jump() { tap(parts<GUIDataGridCell_Button>().front().get()); }
    // Pushes news of a challenge, and waits until the list has read its page anew. The client asks for news every half
    // minute.
    void hearOfChallenge()
    {
        host.gateway().push(u"v_torvel1on1"_s, host.rows().row(u"v_torvel1on1"_s));
        driver->wait(70);
    }
};

class WideLadderTest : public LadderTest {
protected:
    WideLadderTest() : LadderTest({2400, 1080}) {}
};

} // namespace

TEST_F(LadderTest, Looks) { shot(u"ladder"_s); }
TEST_F(WideLadderTest, Looks) { shot(u"ladder-2400"_s); }

TEST_F(LadderTest, AClubsPlacesAndCupsAreItsOwn)
{
    bool bHasMoved = false;
    for (const Ref<GUIDataGridRow>& row : parts<GUIDataGridRow>()) {
        const auto* const rank = as<Data_v_torvel_1on1_ladder_rank>(row->data());
        // Only clubs that have won all kinds of cups show a number for each.
        if (!rank || rank->cup_12 == 0)
            continue;
        const QStringList texts = textsOf(row.get());
        bHasMoved = bHasMoved || rank->prev_rank_global != rank->curr_rank_global;
        EXPECT_TRUE(texts.contains(QString::number(rank->curr_rank_global))) << rank->curr_rank_global;
        EXPECT_TRUE(texts.contains(u"(%1)"_s.arg(rank->prev_rank_global))) << rank->curr_rank_global;
        EXPECT_TRUE(texts.contains(QString::number(rank->victories))) << rank->curr_rank_global;
        EXPECT_TRUE(texts.contains(QString::number(rank->points))) << rank->curr_rank_global;
        const QStringList cups{QString::number(rank->cup_3), QString::number(rank->cup_6), QString::number(rank->cup_9),
                               QString::number(rank->cup_12)};
        EXPECT_EQ(textsOf(parts<GUIDataGridCell_1on1LadderCups>(row.get()).front().get()), cups);
    }
    // Else the places before could be those of now.
    EXPECT_TRUE(bHasMoved);
}

TEST_F(LadderTest, PagesKeepWhatTheirListWasAskedFor)
{
    tap(u"filter_period"_s);
    shot(u"ladder-period"_s);
    tap(u"This week"_s);
    tap(u"search"_s);
    EXPECT_EQ(asked()[u"type"_s].toText(), u"weekly");
    // The field says another period now, but without a search the list stays as it is, also on its next page.
    tap(u"filter_period"_s);
    tap(u"This season"_s);
    // Scrolls to the end of the page, where NEXT stands.
    as<GUI_KQ_DataGrid>(parts<GUI_KQ_DataGridPageable>().front())->scrollPaneY()->scrollVertically(-5000);
    shot(u"ladder-end"_s);
    tap(u"NEXT"_s);
    EXPECT_EQ(asked()[u"chunk"_s].toInt(), 1);
    EXPECT_EQ(asked()[u"type"_s].toText(), u"weekly");
}

TEST_F(LadderTest, TheOwnPlaceIsThatOfTheListAboveIt)
{
    // The own row is the last one, below the list.
    const auto ownCups = [this] { return textsOf(parts<GUIDataGridCell_1on1LadderCups>().back().get()); };
    const QStringList ofAllTime = ownCups();
    EXPECT_FALSE(ofAllTime.isEmpty());
    tap(u"filter_period"_s);
    tap(u"This season"_s);
    // Without a search the list stays as it is, also when news make it read its page anew.
    hearOfChallenge();
    EXPECT_EQ(ownCups(), ofAllTime);
    tap(u"search"_s);
    // The club has won no cup this season.
    EXPECT_EQ(ownCups(), QStringList());
    // The jump leads to the list of all time. A search leads back to that of the season, which the field still names.
    jump();
    EXPECT_EQ(ownCups(), ofAllTime);
    tap(u"search"_s);
    EXPECT_EQ(ownCups(), QStringList());
}

// The wheel of the countries has a code for each, and begins with all of them.
TEST_F(LadderTest, ACountryIsChosenByAWheel)
{
    const auto country = [this] { return parts<GUIFilterField>().back()->value().toText(); };
    const QStringList codes = DataStorage::dataConfigGame()->ccode_structure.keys();
    ASSERT_EQ(codes.first(), u"INT");
    tap(u"filter_ccode"_s);
    EXPECT_EQ(country(), QString());
    tap(codes[1]);
    driver->wait(2);
    shot(u"ladder-country"_s);
    EXPECT_TRUE(driver->sees(u"Country"_s));
    EXPECT_EQ(country(), codes[1]);
    // The wheel stays open until a tap beside it.
    tap(codes[2]);
    driver->wait(2);
    EXPECT_EQ(country(), codes[2]);
    tap(u"search"_s);
    EXPECT_EQ(asked()[u"ccode"_s].toText(), codes[2]);
}

// The button in the field takes the choice back also while the wheel is open.
TEST_F(LadderTest, WhoTakesAPeriodBackCanChooseItAgain)
{
    GUIFilterField* const period = parts<GUIFilterField>().front().get();
    for (int i = 0; i < 2; ++i) {
        tap(u"filter_period"_s);
        tap(u"This week"_s);
        driver->wait(2);
        EXPECT_FALSE(period->value().isNone());
        tap(parts<GUIClickLayer>(period).back().get());
        EXPECT_TRUE(period->value().isNone());
        driver->wait(1);
    }
}

// The list goes by a club that the player has chosen, and not by what he has typed.
TEST_F(LadderTest, SaysWhatBecomesOfATypedName)
{
    driver->tap(u"At least 3 characters"_s);
    driver->type(u"ingrid\n"_s);
    driver->tap(u"search"_s);
    EXPECT_TRUE(driver->sees(u"Choose a club first."_s));
    shot(u"ladder-typed"_s);
    driver->wait(1);
    // That is a manager's name.
    EXPECT_TRUE(driver->sees(u"Nothing fits your search."_s));
    shot(u"ladder-no-club"_s);
}

TEST_F(LadderTest, ATapOnTheVictoriesTellsOfTheOtherMatches)
{
    const auto* const first = as<Data_v_torvel_1on1_ladder_rank>(parts<GUIDataGridRow>().front()->data());
    tap(parts<GUIDataGridCell_TextTooltip>().front().get());
    shot(u"ladder-victories"_s);
    EXPECT_TRUE(driver->sees(u"%1 D | %2 L"_s.arg(first->draws).arg(first->defeats)));
}

// A search for a club looks among all clubs, and takes the tick at "Friends only" back.
TEST_F(LadderTest, AClubIsFoundByItsName)
{
    driver->tap(u"Friends only"_s);
    driver->tap(u"At least 3 characters"_s);
    driver->type(u"nordv\n"_s);
    driver->wait(3);
    shot(u"ladder-search"_s);
    tap(u"Nordvik BK"_s);
    tap(u"search"_s);
    shot(u"ladder-found"_s);
    EXPECT_EQ(asked()[u"action"_s].toText(), u"byClubId");
    // Without the club, the search leads back to the list.
    tap(static_cast<Node*>(parts<GUIWindowCloseButton>(parts<GUIComboSearchClub>().front()).front().get()));
    tap(u"search"_s);
    EXPECT_EQ(parts<GUI_KQ_DataGridPageable>().front()->nCurrentChunk(), 0);
}

TEST_F(LadderTest, LeadsToTheOwnPlaceAndBack)
{
    jump();
    EXPECT_EQ(asked()[u"action"_s].toText(), u"byClubId");
    EXPECT_EQ(asked()[u"clubId"_s].toUInt(), DataStorage::dataClub()->club_id);
    shot(u"ladder-own"_s);
    const auto page = [this] { return parts<GUI_KQ_DataGridPageable>().front()->nCurrentChunk(); };
    EXPECT_GT(page(), 0);
    EXPECT_LT(parts<GUI_KQ_DataGridPageable>().front()->scrollPaneY()->getScrollContentY(), 0);
    jump();
    EXPECT_EQ(page(), 0);
}

TEST_F(LadderTest, ShowsNoOldPageWhileAnotherOneIsOnItsWay)
{
    const auto rows = [this] { return parts<GUI_KQ_DataGridPageable>().front()->getNumOfRows(); };
    host.delayCalls(3000);
    jump();
    shot(u"ladder-waiting"_s);
    EXPECT_EQ(rows(), 0);
    driver->wait(4);
    EXPECT_GT(rows(), 0);
}

TEST_F(LadderTest, StaysOnItsPageIfTheNextOneIsRefused)
{
    const Ref<GUI_KQ_DataGridPageable> list = parts<GUI_KQ_DataGridPageable>().front();
    const auto turn = [&] {
        list->scrollPaneY()->scrollVertically(-5000);
        tap(u"NEXT"_s);
    };
    const int nRows = list->getNumOfRows();
    host.fail(GameHost::Fault::Refusal, u"getData torvel1on1Ladder"_s);
    turn();
    shot(u"ladder-refused"_s);
    EXPECT_TRUE(driver->sees(u"TRY AGAIN"_s));
    EXPECT_EQ(list->getNumOfRows(), nRows);
    host.fail(GameHost::Fault::None);
    // News read this page anew, and don't turn it.
    hearOfChallenge();
    EXPECT_EQ(list->nCurrentChunk(), 0);
    turn();
    EXPECT_EQ(list->nCurrentChunk(), 1);
}

// With each news of a challenge the page is read anew.
TEST_F(LadderTest, StaysWhereThePlayerReads)
{
    jump();
    const Ref<GUI_KQ_DataGridPageable> list = parts<GUI_KQ_DataGridPageable>().front();
    const int nChunk = list->nCurrentChunk();
    const double y = list->scrollPaneY()->getScrollContentY();
    hearOfChallenge();
    EXPECT_EQ(asked()[u"chunk"_s].toInt(), nChunk);
    EXPECT_EQ(list->nCurrentChunk(), nChunk);
    EXPECT_NEAR(list->scrollPaneY()->getScrollContentY(), y, 1);
}

// The news make the list read its page anew, while the bubble stands at one of its rows.
TEST_F(LadderTest, TheMenuOfAClubOutlivesNews)
{
    tap(parts<GUIDataGridCell_ContextButton>()[2].get());
    ASSERT_TRUE(driver->sees(u"CHALLENGE"_s));
    const auto nBefore = host.count(u"getData torvel1on1Ladder"_s);
    RemoteServiceCache::getInstance()->deleteAll();
    host.gateway().push(u"v_torvel1on1"_s, host.rows().row(u"v_torvel1on1"_s));
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_GT(host.count(u"getData torvel1on1Ladder"_s), nBefore);
    tap(u"CHALLENGE"_s);
    EXPECT_EQ(game().screenIdentifier(), u"challenges");
}

// The read of what the player has chosen was refused. News read the same again, and not the page before.
TEST_F(LadderTest, NewsAskAgainForWhatThePlayerHasChosen)
{
    tap(u"filter_period"_s);
    tap(u"This week"_s);
    host.fail(GameHost::Fault::Refusal, u"getData torvel1on1Ladder"_s);
    tap(u"search"_s);
    EXPECT_TRUE(driver->sees(u"TRY AGAIN"_s));
    host.fail(GameHost::Fault::None);
    const auto readsOfWeek = [&] {
        return std::ranges::count_if(host.requests(), [](const auto& request) {
            return isReadOfPage(request) && request.arguments.last()[u"type"_s].toText() == u"weekly";
        });
    };
    const auto nBefore = readsOfWeek();
    hearOfChallenge();
    EXPECT_EQ(readsOfWeek(), nBefore + 1);
}

TEST_F(LadderTest, AClubOfTheListIsChallenged)
{
    tap(parts<GUIDataGridCell_ContextButton>().front().get());
    shot(u"ladder-options"_s);
    tap(u"CHALLENGE"_s);
    driver->wait(2);
    EXPECT_EQ(game().screenIdentifier(), u"challenges");
    // The client asks whether the club has time for a challenge.
    EXPECT_EQ(host.count(u"getElement v_torvel1on1"_s), 1);
    shot(u"ladder-challenge"_s);
}

// Tries the field that finds the receiver of a mail, without the rest of that screen.
TEST_F(LadderTest, AManagerIsFoundByHisName)
{
    const auto search = make<GUIComboSearchAccount>(currentScreen()->getContainer());
    search->setSize(300, 26);
    tap(search->inputField().get());
    driver->type(u"ingr\n"_s);
    driver->wait(3);
    tap(u"Ingrid (Nordvik BK)"_s);
    EXPECT_EQ(search->txtResult()->sText(), u"Ingrid");
    constexpr qint64 Nordvik = 7002;
    EXPECT_EQ(search->chosen()->club_id, Nordvik);
    search->setResult(u"Jonas"_s);
    EXPECT_EQ(search->txtResult()->sText(), u"Jonas");
}

// The second tap on the button that leads to the own place would lead back.
TEST_F(LadderTest, TwoQuickTapsLeadToTheOwnPlace)
{
    const QPointF button = driver->placeOf(parts<GUIDataGridCell_Button>().front().get());
    driver->tapAtOnce(button);
    driver->wait(0.15);
    driver->tapAtOnce(button);
    driver->wait(2);
    EXPECT_GT(parts<GUI_KQ_DataGridPageable>().front()->nCurrentChunk(), 0);
}
