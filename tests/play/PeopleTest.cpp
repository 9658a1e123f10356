#include "core/storage/Settings.h"
#include "frame/shop/KQShop.h"
#include "frame/support/GUIWindowSupport.h"
#include "frame/support/SupportPost.h"
#include "game/calls/AccountChanges.h"
#include "game/calls/ArenaController.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"
#include "views/social/screens/mails/GUIScreenMails.h"

namespace {

// One phone, several people; one manager, several clubs.
class PeopleTest : public Play {
protected:
    PeopleTest() : Play({1024, 768}) { startAndLogIn(); }
    bool sees(const QString& text) const { return driver->sees(text); }
    void typeMail(const QString& sText)
    {
        open<GUIScreenMails>(Write);
        tap(u"mailBody"_s);
        driver->type(sText);
    }

    // Opens the mails with the form for a new one.
    const Value Write = Value::record({{u"sType"_s, u"mail_write"}});
};

} // namespace

// The player is still typing when his screen goes, and then when he is logged out.
TEST_F(PeopleTest, WhatIsBeingTypedOutlivesTheScreenAndTheSession)
{
    typeMail(u"A long letter"_s);
    game().rebuild();
    driver->wait(1);
    EXPECT_TRUE(sees(u"A long letter"_s));
    typeMail(u" to a friend"_s);
    game().logout();
    ASSERT_TRUE(logIn());
    open<GUIScreenMails>(Write);
    EXPECT_TRUE(sees(u"A long letter to a friend"_s));
}

TEST_F(PeopleTest, ALetterToTheSupportWaitsUntilItIsSent)
{
    const QString sMessage = u"My stars have not come"_s;
    const auto openForm = [this] {
        make<GUIWindowSupport>();
        driver->wait(1);
        tap(u"WRITE TO US"_s);
    };
    openForm();
    tap(u"supportMessage"_s);
    driver->type(sMessage);
    game().logout();
    ASSERT_TRUE(logIn());
    openForm();
    EXPECT_TRUE(sees(sMessage));
    SupportPost::getInstance()->send(nullptr, Value::record({{u"message"_s, sMessage}}));
    driver->wait(1);
    game().logout();
    ASSERT_TRUE(logIn());
    openForm();
    EXPECT_FALSE(sees(sMessage));
}

TEST_F(PeopleTest, ThePhoneRemembersANewPasswordOnceItCounts)
{
    const QString sCall = u"setElement account password"_s;
    const auto change = [&](const QString& sOld, const QString& sNew, GameHost::Fault fault = GameHost::Fault::None) {
        host.fail(fault, sCall);
        AccountChanges::getInstance()->setPassword(sOld, sNew, {}, untold());
        driver->wait(1);
        host.fail(GameHost::Fault::None, sCall);
        if (fault != GameHost::Fault::None)
            tap(u"OK"_s);
        return Settings::PASSWORD();
    };
    Settings::USER_NAME(u"Robin"_s);
    Settings::PASSWORD(u"kickoff"_s);
    EXPECT_EQ(change(u"wrong"_s, u"another7"_s), u"kickoff");
    EXPECT_EQ(change(u"kickoff"_s, u"another7"_s), u"another7");
    // The first order never arrives. The second one is done, but its answer is lost.
    EXPECT_EQ(change(u"another7"_s, u"third8"_s, GameHost::Fault::HangUp), u"another7");
    EXPECT_EQ(change(u"another7"_s, u"third8"_s, GameHost::Fault::LostAnswer), u"third8");
    // He logs out before the answer.
    host.delayCalls(3000);
    AccountChanges::getInstance()->setPassword(u"third8"_s, u"fourth9"_s, {}, untold());
    driver->wait(1);
    game().logout(ForgetLogin);
    driver->wait(5);
    host.delayCalls(0);
    EXPECT_TRUE(logIn(u"Robin"_s, u"fourth9"_s));
}

// The manager plays on another phone as well, and has gone to another club there. This phone closes the shop then.
TEST_F(PeopleTest, WhatIsOpenGoesWithItsClub)
{
    KQShop::getInstance()->show(u""_s);
    driver->wait(1);
    ASSERT_TRUE(sees(u"OFFERS"_s));
    // Lets the host order the client to read all anew, as it does after a change of the club, but also at other times.
    bool bIsOrdered = false;
    host.gateway().on(u"processData tick"_s, [&](const Call&, Answer& answer) {
        if (std::exchange(bIsOrdered, false))
            answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}}));
    });
    const auto reset = [&] {
        bIsOrdered = true;
        driver->waitFor([&] { return !bIsOrdered; }, 60);
        driver->wait(3);
    };
    reset();
    EXPECT_TRUE(sees(u"OFFERS"_s));
    // Clubs with the same number are told apart by their database.
    host.rows().row(u"club.own"_s).set(u"club_db"_s, u"other"_s);
    reset();
    EXPECT_FALSE(sees(u"OFFERS"_s));
    // A manager of several clubs chooses one of them at the button for the logout.
    DataStorage::dataAccount()->v_no_of_clubs = 2;
    tap(u"logout"_s);
    tap(u"Harbour Rovers"_s);
    EXPECT_EQ(host.count(u"setElement account_club activate"_s), 1);
}

// The player goes to his other club while the client can't find out whether his last order was done.
TEST_F(PeopleTest, AnOrderInDoubtKeepsNobodyAtHisClub)
{
    DataStorage::dataAccount()->v_no_of_clubs = 2;
    tap(u"logout"_s);
    host.fail(GameHost::Fault::LostAnswer, u"processData buildingUpgrades buy"_s);
    // By this call the client would find out.
    host.fail(GameHost::Fault::HangUp, u"getData main"_s);
    ArenaController::getInstance()->buyUpgrade(1);
    driver->wait(3);
    driver->tap(u"Lighthouse United"_s);
    EXPECT_TRUE(driver->waitFor([&] { return host.count(u"setElement account_club activate"_s) == 1; }, 3));
    // What the order has changed shows only in the club that the player has left.
    driver->wait(5);
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"We can't tell whether this was done."_s); }, 20));
}

TEST_F(PeopleTest, WhatHeHasOrderedReachesTheClubBeforeHeLeavesIt)
{
    DataStorage::dataAccount()->v_no_of_clubs = 2;
    tap(u"logout"_s);
    host.delayCalls(2000);
    for (const qint64 nUpgrade : {1, 2, 3})
        ArenaController::getInstance()->buyUpgrade(nUpgrade);
    driver->tap(u"Lighthouse United"_s);
    const QString sChange = u"setElement account_club activate"_s;
    ASSERT_TRUE(driver->waitFor([&] { return host.count(sChange) == 1; }));
    EXPECT_EQ(host.count(u"processData buildingUpgrades buy"_s), 3);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"LIGHTHOUSE UNITED"_s); }));
}

// The session has ended before the player reads the message, for example while his phone slept.
TEST_F(PeopleTest, AMessageAboutTheAccountIsReadAfterItsSession)
{
    host.gateway().push(u"account"_s, Value::record({{u"account_id"_s, DataStorage::dataAccount()->account_id},
                                                     {u"status"_s, u"inactive"}}));
    driver->find(u"Welcome back, Robin!"_s);
    game().logout();
    tap(u"OK"_s);
    EXPECT_EQ(game().viewIdentifier(), u"login");
    // During the session this message leads to the registration.
    EXPECT_FALSE(sees(u"REGISTRATION"_s));
}
