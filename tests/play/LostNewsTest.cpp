#include "core/datas/DataVect.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "play/Play.h"
#include "views/career/screens/achievements/GUIScreenAchievements.h"
#include "views/career/screens/tombola/GUIScreenTombola.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/games/screens/cup/GUIScreenCup.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/schedule/GUIScheduleList.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/mails/GUIScreenMails.h"
#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"
#include "views/youth/screens/youthLeague/GUIScreenYouthLeague.h"
#include "views/youth/screens/youthScouting/GUIScreenYouthScouting.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"

namespace {

// The server tells its news once. When the answer with them is lost, the client must read anew what they may have said.
struct LostNewsTest : Play {
    LostNewsTest() : Play({1024, 768}) {}

    // Loses the answer to the next tick, and with it all that was pushed before.
    void loseNews()
    {
        const auto nTicks = [this] { return host.count(u"processData tick"_s); };
        const int nBefore = nTicks();
        host.fail(GameHost::Fault::LostAnswer, u"processData tick"_s);
        ASSERT_TRUE(driver->waitFor([&] { return nTicks() > nBefore; }, 40));
        host.fail(GameHost::Fault::None);
    }
    // Waits until the next tick has come through, and all is read anew.
    void recover() { driver->wait(15); }
};

struct Shown {
    const char* name;
    ScreenClass (*screen)();
    // A call that only the screen makes, and no login.
    QString read;
};

template <class Screen>
ScreenClass at()
{
    return classOf<Screen>();
}

struct OpenScreenTest : LostNewsTest, testing::WithParamInterface<Shown> {};

} // namespace

INSTANTIATE_TEST_SUITE_P(
    LostNews, OpenScreenTest,
    testing::Values(Shown{"Header", &at<GUIScreenBank>, u"getData matches"_s},
                    Shown{"Trophies", &at<GUIScreenProfile>, u"getData trophyItems"_s},
                    Shown{"Table", &at<GUIScreenLeague>, u"getData getLeague"_s},
                    Shown{"Cup", &at<GUIScreenCup>, u"getData nationalCup"_s},
                    Shown{"Ticker", &at<GUIScreenLiveticker>, u"getData ticker"_s},
                    Shown{"Mails", &at<GUIScreenMails>, u"getData privateMessage"_s},
                    Shown{"Friends", &at<GUIScreenFriendList>, u"getData buddylist"_s},
                    Shown{"Invitations", &at<GUIScreenTellAFriend>, u"getElements friend_invitation_highscore"_s},
                    Shown{"Plans", &at<GUIScreenTraining>, u"getData trainingplanPresetsOverview"_s},
                    Shown{"Market", &at<GUIScreenTransfers>, u"getData transfersWatchlist"_s},
                    Shown{"Merchandise", &at<GUIScreenMerchandising>, u"getData mdse"_s},
                    Shown{"Stadium", &at<GUIScreenArena>, u"getElements building_memory"_s},
                    Shown{"Achievements", &at<GUIScreenAchievements>, u"getData achievementInit"_s},
                    Shown{"Fair", &at<GUIScreenTombola>, u"getData lotteryBoothTickets"_s},
                    Shown{"YouthSquad", &at<GUIScreenYouthSquad>, u"getData youthPlayers"_s},
                    Shown{"YouthLineUp", &at<GUIScreenYouthFormation>, u"getData youthPlayers"_s},
                    Shown{"Scouts", &at<GUIScreenYouthScouting>, u"getData youthPlayers"_s},
                    Shown{"YouthLeague", &at<GUIScreenYouthLeague>, u"getElements league_youth"_s}),
    [](const testing::TestParamInfo<Shown>& test) { return std::string(test.param.name); });

TEST_P(OpenScreenTest, ReadsItselfAnew)
{
    open(GetParam().screen());
    driver->wait(3);
    loseNews();
    const int nBefore = host.count(GetParam().read);
    EXPECT_GT(nBefore, 0);
    const qsizetype nFirst = host.requests().size();
    recover();
    EXPECT_GT(host.count(GetParam().read), nBefore);
    if (HasFailure())
        for (const GameHost::Request& request : host.requests().mid(nFirst))
            qInfo("%s", qUtf8Printable(request.name));
}

TEST_F(LostNewsTest, AMatchThatIsOverHasItsResult)
{
    const Value next = host.rows().row(u"match.next"_s);
    open<GUIScreenSchedule>(Value::record({{u"match_id"_s, next[u"match_id"_s]}}));
    EXPECT_FALSE(driver->sees(u"7 : 6"_s));
    // This is the host's own row, so the client can also read the result there.
    Value match = next;
    for (const auto& [name, value] : {Value::Member{u"played"_s, 1}, {u"goals_1"_s, 7}, {u"goals_2"_s, 6}})
        match.set(name, value);
    host.gateway().push(u"match"_s, match);
    loseNews();
    EXPECT_FALSE(driver->sees(u"7 : 6"_s));
    recover();
    EXPECT_TRUE(driver->sees(u"7 : 6"_s));
    shot(u"lost-news-schedule"_s);
}

TEST_F(LostNewsTest, TheScheduleStaysWhereItIsRead)
{
    open<GUIScreenSchedule>();
    const Ref<GUI_KQ_DataGridPageableSimple> list = parts<GUIScheduleList>().front()->grid();
    list->scrollPaneY()->scrollVertically(-40);
    const Ref<GUIDataGridRow> selected = list->getSelectedRow();
    const int nBefore = host.count(u"getData matches schedule"_s);
    loseNews();
    recover();
    EXPECT_GT(host.count(u"getData matches schedule"_s), nBefore);
    EXPECT_EQ(list->scrollPaneY()->getScrollContentY(), -40);
    EXPECT_EQ(list->getSelectedRow(), selected);
}

TEST_F(LostNewsTest, AnOfferThatIsReadStays)
{
    open<GUIScreenBank>();
    ShopFront::current().show(ShopFront::OFFERS, Value::record({{u"offerType"_s, u"globalOffer"}, {u"id"_s, 1}}));
    driver->wait(2);
    ASSERT_TRUE(driver->sees(u"Season pass"_s));
    // The offers are read anew, and the window with this one stays open.
    const int nBefore = host.count(u"getData getShopOffers"_s);
    loseNews();
    recover();
    EXPECT_GT(host.count(u"getData getShopOffers"_s), nBefore);
    EXPECT_TRUE(driver->sees(u"Season pass"_s));
}

TEST_F(LostNewsTest, WhoWasSoldHasLeftTheSquad)
{
    open<GUIScreenBank>();
    const qsizetype nSquad = DataStorage::dataVectPlayer()->length();
    const Ref<Data> sold = DataStorage::dataVectPlayer()->getElementAt(3);
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, sold->id()}, {u"club_id"_s, 0}}));
    loseNews();
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), nSquad);
    recover();
    EXPECT_EQ(DataStorage::dataVectPlayer()->length(), nSquad - 1);
    EXPECT_FALSE(DataStorage::dataVectPlayer()->getElementById(sold->sType(), sold->id()));
}

TEST_F(LostNewsTest, TheLastEmployeeCanLeave)
{
    open<GUIScreenBank>();
    ASSERT_GT(DataStorage::dataVectEmployees()->length(), 0);
    for (const Value& employee : host.rows().table(u"employee"_s))
        host.rows().remove(u"employee"_s, employee);
    loseNews();
    recover();
    EXPECT_EQ(DataStorage::dataVectEmployees()->length(), 0);
}

TEST_F(LostNewsTest, WhatIsTypedStays)
{
    open<GUIScreenMails>(Value::record({{u"sType"_s, u"mail_write"}}));
    tap(u"mailBody"_s);
    driver->type(u"Half a sentence"_s);
    // Closes the window in which the player types.
    tap(QPointF(5, 5));
    ASSERT_TRUE(driver->sees(u"Half a sentence"_s));
    loseNews();
    recover();
    EXPECT_TRUE(driver->sees(u"Half a sentence"_s));
}

// The player has played the cards on another phone. The news of it were lost, or came while he was logged out here.
TEST_F(LostNewsTest, CardsThatAreGoneHaveLeftTheBook)
{
    open<GUIScreenProfile>();
    const auto takeAway = [this] {
        const Value stack = host.rows().table(u"v_card_stack"_s).first();
        host.rows().remove(u"v_card_stack"_s, stack);
        return stack[u"card_id"_s].toInt();
    };
    const auto isInBook = [](qint64 nCard) {
        return std::ranges::any_of(DataStorage::dataVectCardStack()->getElements<Data_v_card_stack>(),
                                   [=](const auto& stack) { return stack->card_id == nCard && stack->amount > 0; });
    };
    const qint64 nLost = takeAway();
    ASSERT_TRUE(isInBook(nLost));
    loseNews();
    recover();
    EXPECT_FALSE(isInBook(nLost));

    game().logout();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    const qint64 nPlayed = takeAway();
    logIn();
    EXPECT_FALSE(isInBook(nPlayed));
}
