#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Caller.h"
#include "play/Play.h"

namespace {

class PhonesTest : public Play {
protected:
    static QString club() { return DataStorage::dataClub()->name; }
};

} // namespace

TEST_F(PhonesTest, WhatTheManagerDoesOnAnotherPhoneIsSeenHere)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    const auto tablet = make<Caller>(host);
    tablet->turn = [this] { driver->clock.advance(0.1); };
    tablet->logIn(u"Robin"_s, u"kickoff"_s);
    tablet->call(u"setElement"_s, {u"club", 0, u"club_name", Value::record({{u"name"_s, u"Harbour City"}})});
    ASSERT_TRUE(tablet->isOk());
    EXPECT_TRUE(driver->waitFor([] { return club() == u"Harbour City"; }));
    EXPECT_TRUE(game().bIsLoggedIn());

    // He goes on with his other club, and finds it here as well.
    const Value other = host.rows().row(u"account_club.second"_s)[u"account_club_id"_s];
    tablet->call(u"setElement"_s, {u"account_club", other, u"activate"});
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"LIGHTHOUSE UNITED"_s); }));
    EXPECT_TRUE(driver->sees(u"Level 4"_s));
    driver->wait(5);
    shot(u"phones-other-club"_s);
    tablet->call(u"processData"_s, {u"tick"});
    EXPECT_TRUE(tablet->isOk());
}

TEST_F(PhonesTest, RobinFindsHisClubAgainAfterSomebodyHasBegunAnother)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    const QString sName = club();
    const qint64 nRobin = DataStorage::dataClub()->club_id, nMoney = DataStorage::dataClub()->money;
    game().logout(true);
    driver->tap(u"No account yet?"_s);
    ASSERT_TRUE(isIn());
    EXPECT_NE(DataStorage::dataClub()->club_id, nRobin);
    EXPECT_EQ(DataStorage::dataClub()->v_career_level, 1);
    game().logout(true);
    ASSERT_TRUE(logIn());
    EXPECT_EQ(club(), sName);
    EXPECT_EQ(DataStorage::dataClub()->club_id, nRobin);
    EXPECT_EQ(DataStorage::dataClub()->money, nMoney);
    EXPECT_EQ(DataStorage::dataClub()->v_career_level, 7);
    shot(u"phones-robin"_s);
}
