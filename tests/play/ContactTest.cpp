#include "core/datas/DataFrame.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/util/GLocale.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "frame/MenuController.h"
#include "frame/cardDeck/GUICardDeckPageControl.h"
#include "game/gateway/FriendsGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUIMultiList.h"
#include "play/Play.h"
#include "views/opponent/screens/GUIOpponentBuildingPopup.h"
#include "views/torvel1on1/screens/challenges/GUIScreenChallenges.h"

namespace {

// Managers, by their clubs. Ingrid has three clubs and is a friend, Sanne ignores the player, and Chiara is a stranger.
constexpr int Ingrid = 7002, Chiara = 7004, Sanne = 7012;

// Reasons that the player reads.
constexpr Literal HeIgnoresYou = u"text_buddy_error_6", OneIgnoresAlready = u"text_ignore_error_1",
                  FriendsAlready = u"text_buddy_error_1", AskedAlready = u"text_buddy_error_2";

// Visits another club, or its manager.
struct ContactTest : Play {
    void visit(qint64 nClubId, const QString& sScreen)
    {
        constexpr bool ComesBack = true;
        if (!game().bIsLoggedIn())
            startAndLogIn();
        MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, nClubId}, {u"nClubDb"_s, u"int"}}),
                                                    ComesBack, UtilsViewScreen::getScreenClass(u"opponent"_s, sScreen));
        driver->wait(3);
    }
    // Taps a button, and returns whether the player then reads that reason why nothing happens.
    bool isRefused(const QString& sButton, const QString& sReason)
    {
        driver->tap(sButton);
        driver->wait(0.5);
        const bool bTold = driver->sees(GLocale::getLang(sReason));
        // The bubble with the reason closes by itself after three seconds.
        driver->wait(4);
        return bTold;
    }
    // Opens the window in which the player asks Chiara for her friendship.
    void beginRequest()
    {
        visit(Chiara, u"opponentSocial"_s);
        tap(u"addFriend"_s);
    }
    void typeRequest(const QString& sWords)
    {
        tap(u"requestText"_s);
        driver->type(sWords);
        // Closes the window in which the player types.
        tap(QPointF(5, 5));
    }
    // Takes back the request that was sent last, and returns its words.
    QString withdrawRequest()
    {
        const auto request = newRecord<Data_buddylist>(host.rows().table(u"buddylist"_s).last());
        PendingWrite withdrawal;
        withdrawal.start(FriendsGateway::remove(*request, Contacts::RequestsOut), {});
        driver->wait(1);
        return request->request_txt;
    }
};

} // namespace

TEST_F(ContactTest, AVisitedClubIsSeenFromAllSides)
{
    for (const QString& sScreen :
         {u"opponentPlayer"_s, u"opponentTransfers"_s, u"opponentGames"_s, u"opponentArena"_s, u"opponentSocial"_s}) {
        visit(Ingrid, sScreen);
        shot(u"visit-"_s + sScreen);
    }
    // A club that the computer leads has no id, and can't be read. Its screens open all the same.
    for (const QString& sScreen : {u"opponentProfile"_s, u"opponentPlayer"_s, u"opponentTransfers"_s,
                                   u"opponentGames"_s, u"opponentArena"_s, u"opponentSocial"_s})
        visit(0, sScreen);
}

// The first row is selected, so that "-" leads to somebody. A tap on it leads to him, too.
TEST_F(ContactTest, AVisitedSquadBeginsWithItsFirstFootballer)
{
    visit(Ingrid, u"opponentPlayer"_s);
    shot(u"visit-squad"_s);
    GUIDataGridRow* const row = parts<GUIPlayerList>().front()->multiList()->dgContentLeftSection()->getSelectedRow();
    ASSERT_TRUE(row);
    ASSERT_TRUE(parts<GUIOpponentPlayerProfile>().empty());
    tap(row);
    EXPECT_EQ(parts<GUIOpponentPlayerProfile>().size(), 1);
}

TEST_F(ContactTest, ABuildingTellsWhatItIsGoodFor)
{
    visit(Ingrid, u"opponentArena"_s);
    const auto bubbles = [&] { return parts<GUIOpponentBuildingPopup>(); };
    const QPointF arena(640, 380);
    driver->tap(arena);
    driver->wait(0.5);
    ASSERT_EQ(bubbles().size(), 1);
    EXPECT_TRUE(driver->sees(DataStorageOpponent::dataClub()->arena_name));
    shot(u"visit-arena-bubble"_s);
    // The same tap closes it; the next one opens it again.
    driver->tap(arena);
    driver->wait(0.5);
    EXPECT_TRUE(bubbles().empty());
    driver->tap(arena);
    driver->wait(0.5);
    EXPECT_EQ(bubbles().size(), 1);
}

TEST_F(ContactTest, WhatAManagerRefusesIsExplained)
{
    visit(Sanne, u"opponentSocial"_s);
    EXPECT_TRUE(isRefused(u"writeMail"_s, HeIgnoresYou));
    EXPECT_TRUE(isRefused(u"friendly"_s, HeIgnoresYou));
    EXPECT_TRUE(isRefused(u"ignore"_s, OneIgnoresAlready));
    // Whether she takes a challenge, the server says.
    tap(u"oneOnOne"_s);
    EXPECT_TRUE(as<GUIScreenChallenges>(currentScreen()));
    visit(Ingrid, u"opponentSocial"_s);
    EXPECT_TRUE(isRefused(u"addFriend"_s, FriendsAlready));
    // A manager who was asked is not asked twice.
    visit(Chiara, u"opponentSocial"_s);
    driver->tap(u"addFriend"_s);
    driver->wait(1);
    driver->tap(u"SEND"_s);
    driver->wait(4);
    EXPECT_TRUE(isRefused(u"addFriend"_s, AskedAlready));
}

// The question stays open when the player taps elsewhere on the screen. It closes when he opens the card book, which it
// would cover.
TEST_F(ContactTest, TheQuestionForAClubGivesWayToTheCardBook)
{
    visit(Ingrid, u"opponentSocial"_s);
    tap(u"oneOnOne"_s);
    ASSERT_TRUE(driver->sees(u"WHICH CLUB?"_s));
    shot(u"visit-which-club"_s);
    // A place on the screen beside the question.
    tap(QPointF(440, 340));
    EXPECT_TRUE(driver->sees(u"WHICH CLUB?"_s));
    tap(parts<GUICardDeckPageControl>().front().get());
    shot(u"visit-card-book"_s);
    EXPECT_FALSE(driver->sees(u"WHICH CLUB?"_s));
}

// The gateway is asked about Ingrid's three clubs, one after the other. Meanwhile there are news of the player's
// contacts, after which all buttons are set anew. As long as a club is missing, no choice is offered.
TEST_F(ContactTest, ClubsAreOfferedOnceAllOfThemAreKnown)
{
    startAndLogIn();
    host.delayCalls(4000);
    visit(Ingrid, u"opponentSocial"_s);
    const auto nAsked = [&] { return host.count(u"getElement v_torvel1on1"_s); };
    ASSERT_TRUE(driver->waitFor([&] { return nAsked() == 1; }));
    const int nVisits = host.count(u"getData foreignClub"_s);
    // Who opens a window and sends nothing asks for nothing.
    tap(u"ignore"_s);
    tap(u"closeWindow"_s);
    ASSERT_EQ(host.count(u"getData foreignClub"_s), nVisits);
    NotificationSystem::getInstance()->dispatchEvent(
        GameNotificationEventGetDataBuddyList(make<Data_v_cache_control>()));
    ASSERT_TRUE(driver->waitFor([&] { return host.count(u"getData foreignClub"_s) > nVisits; }));
    driver->wait(0.5);
    ASSERT_EQ(nAsked(), 2) << "The answer about the third club is still on its way.";
    tap(u"oneOnOne"_s);
    EXPECT_FALSE(driver->sees(u"WHICH CLUB?"_s));
    driver->wait(5);
    tap(u"oneOnOne"_s);
    EXPECT_TRUE(driver->sees(u"WHICH CLUB?"_s));
}

// The first tap selects the prefilled words, so that typing replaces them. Later taps select nothing, so that the
// player adds to what he has typed.
TEST_F(ContactTest, TypedWordsTakeThePlaceOfThePrefilledOnes)
{
    beginRequest();
    shot(u"friend-request"_s);
    typeRequest(u"Hi Chiara"_s);
    shot(u"friend-request-edited"_s);
    typeRequest(u"!"_s);
    EXPECT_TRUE(driver->sees(u"Hi Chiara!"_s));
    EXPECT_FALSE(driver->sees(u"Shall we keep in touch"_s));
}

// The player closes the window before the answer comes. Later he asks the same manager once more.
TEST_F(ContactTest, ARequestThatWasSentIsNoDraftAnyMore)
{
    beginRequest();
    typeRequest(u"Hi Chiara"_s);
    host.delayCalls(3000);
    tap(u"SEND"_s);
    tap(u"closeWindow"_s);
    driver->wait(5);
    host.delayCalls(0);
    ASSERT_EQ(withdrawRequest(), u"Hi Chiara");
    beginRequest();
    EXPECT_TRUE(driver->sees(u"Shall we keep in touch"_s));
    EXPECT_FALSE(driver->sees(u"Hi Chiara"_s));
}

// The player closes the window before the answer comes, opens it again and types more.
TEST_F(ContactTest, WhatIsTypedAfterARequestWasSentStays)
{
    beginRequest();
    typeRequest(u"Hi Chiara"_s);
    host.delayCalls(8000);
    tap(u"SEND"_s);
    tap(u"closeWindow"_s);
    tap(u"addFriend"_s);
    typeRequest(u"!"_s);
    tap(u"closeWindow"_s);
    driver->wait(10);
    host.delayCalls(0);
    ASSERT_EQ(withdrawRequest(), u"Hi Chiara");
    beginRequest();
    EXPECT_TRUE(driver->sees(u"Hi Chiara!"_s));
}

TEST_F(ContactTest, AManagerIsNotAskedTwiceAfterALostAnswer)
{
    visit(Chiara, u"opponentSocial"_s);
    driver->tap(u"addFriend"_s);
    driver->wait(1);
    const QString call = u"processData buddylistEntry"_s;
    host.fail(GameHost::Fault::LostAnswer, call);
    driver->tap(u"SEND"_s);
    driver->waitFor([&] { return host.count(call) > 0; });
    host.fail(GameHost::Fault::None, call);
    driver->wait(8);
    EXPECT_EQ(host.count(call), 1);
    EXPECT_TRUE(isRefused(u"addFriend"_s, AskedAlready));
}
