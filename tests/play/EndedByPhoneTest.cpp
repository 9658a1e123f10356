#include "game/calls/AccountChanges.h"
#include "game/records/DataClub.h"
#include "game/rules/LineUp.h"
#include "gamehost/Rows.h"
#include "play/EndedByPhone.h"
#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

using EndedByPhoneTest = EndedByPhone;

// The papers are the places where the player writes something that he sends later: a mail, a press release, a note, a
// letter to the support.
TEST_F(EndedByPhoneTest, WhatThePlayerWasTypingIsThereAgain)
{
    for (const Paper& paper : papers) {
        SCOPED_TRACE(qPrintable(paper.sName));
        const QString sText = u"My "_s + paper.sName;
        paper.open();
        paper.begin();
        driver->type(sText);
        lookElsewhere();
        end();
        paper.open();
        EXPECT_TRUE(driver->sees(sText));
    }
}

// His friend would get a second letter, or the gateway would refuse it without end.
TEST_F(EndedByPhoneTest, AnInvitationThatHasArrivedIsNotThereAgain)
{
    const QString sInvite = u"setElement friend_invitation"_s, sAddress = u"olga@example.org"_s;
    const auto openForm = [this] {
        open<GUIScreenTellAFriend>();
        tap(u"byEmail"_s);
    };
    const auto type = [this](const QString& sField, const QString& sText) {
        tap(sField);
        driver->type(sText);
        tap(QPointF(5, 5));
    };
    openForm();
    type(u"friendName"_s, u"Olga"_s);
    type(u"friendAddress"_s, sAddress);
    host.delayAnswers(60'000, {sInvite});
    for (const bool bArrives : {false, true}) {
        host.fail(bArrives ? GameHost::Fault::None : GameHost::Fault::Silence, sInvite);
        tap(u"sendInvitation"_s);
        // The player goes on typing before the answer.
        type(u"friendName"_s, u" B"_s);
        lookElsewhere();
        end();
        host.fail(GameHost::Fault::None);
        openForm();
        EXPECT_EQ(driver->sees(sAddress), !bArrives);
    }
}

// The phone has not ended the game, so the window in which the player types is still open.
TEST_F(EndedByPhoneTest, WhoComesBackGoesOnTyping)
{
    open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}}));
    tap(u"mailBody"_s);
    driver->type(u"Dear "_s);
    lookElsewhere();
    comeBack();
    driver->type(u"friend"_s);
    // Closes the window in which the player types.
    tap(QPointF(5, 5));
    EXPECT_TRUE(driver->sees(u"Dear friend"_s));
}

TEST_F(EndedByPhoneTest, AnUnsavedLineUpIsThereAgainUntilThePlayerHasDecided)
{
    const auto at = [](int nPlace) {
        return LineUp::playerAt(as<GUIScreenFormation>(currentScreen())->editor()->lineUp(), nPlace);
    };
    const auto isUnsaved = [] { return as<GUIScreenFormation>(currentScreen())->editor()->bIsUnsaved(); };
    open<GUIScreenFormation>();
    const qint64 nKeeper = at(1), nSub = at(12);
    ASSERT_NE(nKeeper, nSub);
    driver->drag(u"place1"_s, u"place12"_s);
    // The dragged footballer still glides to his place.
    lookElsewhere();
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(at(1), nSub);
    EXPECT_EQ(at(12), nKeeper);
    EXPECT_TRUE(isUnsaved());
    shot(u"ended-line-up"_s);

    // When the player leaves the screen, he is asked whether to save the line-up, and says no.
    tap(u"Squad"_s);
    tap(u"NO"_s);
    driver->wait(2);
    lookElsewhere();
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(at(1), nKeeper);
    EXPECT_FALSE(isUnsaved());

    // This time he saves it: the first tap on the button opens a bubble, and the second one saves what is chosen there.
    driver->drag(u"place1"_s, u"place12"_s);
    driver->wait(1);
    lookElsewhere();
    comeBack();
    for (int i = 0; i < 2; ++i)
        tap(u"save"_s);
    ASSERT_FALSE(isUnsaved());
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(at(1), nSub);
    EXPECT_FALSE(isUnsaved());
}

// The player has changed the keeper for two matches, and each time looks at a preset when the phone ends the game. That
// preset is not taken for his line-up.
TEST_F(EndedByPhoneTest, EachLineUpIsThereAgainForItsMatch)
{
    const auto editor = []() -> FormationEditor& { return *as<GUIScreenFormation>(currentScreen())->editor(); };
    const auto at = [&](int nPlace) { return LineUp::playerAt(editor().lineUp(), nPlace); };
    open<GUIScreenFormation>();
    const qint64 nNext = editor().match().match_id;
    // A home match after the next match.
    qint64 nLater = 0;
    for (const Value& match : host.rows().table(u"match"_s))
        if (match[u"match_id"_s].toUInt() != nNext && match[u"gmt_time"_s].toNumber() > host.time() &&
            match[u"club_1_id"_s].toUInt() == DataStorage::dataClub()->club_id)
            nLater = match[u"match_id"_s].toUInt();
    ASSERT_NE(nLater, 0);
    std::map<qint64, qint64> keepers;
    for (const auto& [nMatch, sSubstitute] : {std::pair(nNext, u"place12"_s), std::pair(nLater, u"place13"_s)}) {
        open<GUIScreenFormation>(nMatch);
        driver->wait(1);
        driver->drag(u"place1"_s, sSubstitute);
        driver->wait(1);
        keepers[nMatch] = at(1);
        tap(u"load"_s);
        tap(u"Cup"_s);
        ASSERT_NE(at(1), keepers[nMatch]);
        lookElsewhere();
        end();
    }
    EXPECT_NE(keepers[nNext], keepers[nLater]);
    for (const auto& [nMatch, nKeeper] : keepers) {
        open<GUIScreenFormation>(nMatch);
        driver->wait(1);
        EXPECT_EQ(at(1), nKeeper);
        EXPECT_TRUE(editor().bIsUnsaved());
        tap(u"Squad"_s);
        tap(u"NO"_s);
        driver->wait(2);
    }
}

// News put the match off by a day while its line-up is open. The player changes it after the first deadline.
TEST_F(EndedByPhoneTest, ALineUpIsThereAgainForAMatchThatWasPutOff)
{
    constexpr double Day = 86'400, UntilDeadline = 20, UntilNews = 31;
    const auto editor = []() -> FormationEditor& { return *as<GUIScreenFormation>(currentScreen())->editor(); };
    Value next = host.rows().row(u"match.next"_s);
    next.set(u"gmt_time"_s, host.time() + next[u"v_formation_deadline"_s].toNumber() + UntilDeadline);
    open<GUIScreenFormation>();
    ASSERT_FALSE(editor().bIsDeadlineOver());
    next.set(u"gmt_time"_s, next[u"gmt_time"_s].toNumber() + Day);
    host.gateway().push(u"match"_s, next);
    driver->wait(UntilNews);
    const qint64 nSub = LineUp::playerAt(editor().lineUp(), 12);
    driver->drag(u"place1"_s, u"place12"_s);
    lookElsewhere();
    end();
    open<GUIScreenFormation>();
    EXPECT_EQ(LineUp::playerAt(editor().lineUp(), 1), nSub);
}

TEST_F(EndedByPhoneTest, TheYouthsLineUpIsThereAgain)
{
    const auto editor = [] { return as<GUIScreenYouthFormation>(currentScreen())->editor(); };
    open<GUIScreenYouthFormation>();
    driver->wait(1);
    const qint64 nType = editor()->lineUp().get(u"youth_formation_type_id"_s).toUInt();
    const auto other = std::ranges::find_if(editor()->types(), [&](const auto& type) { return type->id() != nType; });
    const qint64 nOther = (*other)->id();
    editor()->choose(**other);
    lookElsewhere();
    end();
    open<GUIScreenYouthFormation>();
    driver->wait(1);
    EXPECT_EQ(editor()->lineUp().get(u"youth_formation_type_id"_s).toUInt(), nOther);
    EXPECT_TRUE(editor()->bIsUnsaved());
}

// The player sets a password, and the phone ends the game before the answer. His saved login still leads to his club. Once
// that has ended, the password does so, also for a player who had none before.
TEST_F(EndedByPhoneTest, ANewPasswordIsAKeyAlsoWithoutItsAnswer)
{
    const QString sCall = u"setElement account password"_s;
    for (const bool bIsFirst : {true, false}) {
        SCOPED_TRACE(bIsFirst);
        const QString sNew = bIsFirst ? u"keeper1"_s : u"keeper2"_s;
        host.rows().row(u"account.own"_s).set(u"v_pwd_set"_s, !bIsFirst);
        open<GUIScreenMails>();
        host.delayAnswers(60'000, {sCall});
        AccountChanges::getInstance()->setPassword(bIsFirst ? QString() : u"keeper1"_s, sNew, {}, untold());
        ASSERT_TRUE(driver->waitFor([&] { return host.count(sCall) == (bIsFirst ? 1 : 2); }));
        lookElsewhere();
        end();
        host.delayAnswers(0);
        start();
        EXPECT_TRUE(isIn());
        end();
        // The server ends all saved logins.
        for (Value login : host.rows().table(u"login"_s))
            login.remove(u"token"_s);
        start();
        tap(u"OK"_s);
        enter(u"Manager name"_s, u"Robin"_s);
        enter(u"Password"_s, sNew);
        tap(u"LOG IN"_s);
        EXPECT_TRUE(isIn());
        end();
    }
}
