#include "core/util/GLocale.h"
#include "frame/MenuController.h"
#include "frame/cardDeck/GUICardDeckPageControl.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorageOpponent.h"
#include "play/Play.h"
#include "views/opponent/screens/GUIOpponentBuildingPopup.h"

namespace {

// Ingrid has three clubs and is a friend, Sanne ignores the player, and nobody knows Chiara.
constexpr int Ingrid = 7002, Chiara = 7004, Sanne = 7012;

// Visits another club, or its manager.
struct ContactTest : Play {
    void visit(qint64 nClubId, const QString& sScreen)
    {
        if (!game().bIsLoggedIn()) {
            startAndLogIn();
        }
        MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, nClubId}, {u"nClubDb"_s, u"int"}}),
                                                    true, UtilsViewScreen::getScreenClass(u"opponent"_s, sScreen));
        driver->wait(3);
    }
    // Taps it, and answers whether it said why not.
    bool isRefused(const QString& sButton, const QString& sReason)
    {
        driver->tap(sButton);
        driver->wait(0.5);
        const bool bTold = driver->sees(GLocale::getLang(sReason));
        driver->wait(4);
        return bTold;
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
    // Nobody knows the club of a computer.
    for (const QString& sScreen : {u"opponentProfile"_s, u"opponentPlayer"_s, u"opponentTransfers"_s,
                                   u"opponentGames"_s, u"opponentArena"_s, u"opponentSocial"_s})
        visit(0, sScreen);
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
    EXPECT_TRUE(isRefused(u"writeMail"_s, u"text_buddy_error_6"_s));
    EXPECT_TRUE(isRefused(u"oneOnOne"_s, u"text_buddy_error_6"_s));
    EXPECT_TRUE(isRefused(u"ignore"_s, u"text_ignore_error_1"_s));
    visit(Ingrid, u"opponentSocial"_s);
    EXPECT_TRUE(isRefused(u"addFriend"_s, u"text_buddy_error_1"_s));
    // A manager who was asked is not asked twice.
    visit(Chiara, u"opponentSocial"_s);
    driver->tap(u"addFriend"_s);
    driver->wait(1);
    driver->tap(u"SEND"_s);
    driver->wait(4);
    EXPECT_TRUE(isRefused(u"addFriend"_s, u"text_buddy_error_2"_s));
}

// The player may look around on the screen during the question, which must not cover what he opens beside it.
TEST_F(ContactTest, TheQuestionForAClubGivesWayToTheCardBook)
{
    visit(Ingrid, u"opponentSocial"_s);
    tap(u"oneOnOne"_s);
    ASSERT_TRUE(driver->sees(u"WHICH CLUB?"_s));
    shot(u"visit-which-club"_s);
    tap(QPointF(440, 340));
    EXPECT_TRUE(driver->sees(u"WHICH CLUB?"_s));
    tap(parts<GUICardDeckPageControl>().front().get());
    shot(u"visit-card-book"_s);
    EXPECT_FALSE(driver->sees(u"WHICH CLUB?"_s));
}

// The player can also add to the prefilled words: once he has typed, nothing is selected any more.
TEST_F(ContactTest, HisOwnWordsTakeThePlaceOfThePrefilledOnes)
{
    visit(Chiara, u"opponentSocial"_s);
    tap(u"addFriend"_s);
    for (const QString& sWords : {u"Hi Chiara"_s, u"!"_s}) {
        tap(u"requestText"_s);
        driver->type(sWords);
        tap(QPointF(5, 5));
    }
    EXPECT_TRUE(driver->sees(u"Hi Chiara!"_s));
}

TEST_F(ContactTest, ALostAnswerLeavesNoButtonOpen)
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
    EXPECT_TRUE(isRefused(u"addFriend"_s, u"text_buddy_error_2"_s));
}
