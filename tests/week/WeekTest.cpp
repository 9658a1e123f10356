#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataStadium.h"
#include "game/records/DataTransfer.h"
#include "game/rules/ShopFront.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/team/screens/transfers/TransferMarket.h"
#include "week/Evenings.h"

namespace {

// A new manager's first season, in one login.
class WeekTest : public Evenings {
protected:
    void tuesday();
    void wednesday();
    void thursday();
    void friday();
    void saturday();
    void sunday();
    void monday();
    void firstOfDecember();
    void settleUp();

    QString _newcomer;
};

} // namespace

// Begins a new club, and joins a league.
void WeekTest::tuesday()
{
    start();
    tap(u"NEW CLUB"_s);
    ASSERT_TRUE(isIn());
    tap(u"TO THE LINE-UP"_s);
    tap(u"NEXT"_s);
    tap(u"COLLECT"_s);
    tap(u"3-5-2"_s);
    tap(u"save"_s);
    driver->wait(3);
    go(u"games"_s, u"league"_s);
    // The game asks for a name of the club first. With the return key alone it keeps the one that it has.
    driver->type(u"\n"_s);
    enter(u"Manager name (required)"_s, u"Kimberley"_s);
    driver->wait(2);
    tap(u"OK"_s);
    tap(u"JOIN"_s);
    driver->wait(2);
    shot(u"week-league"_s);
}

// Plans the training, and looks at the first match.
void WeekTest::wednesday()
{
    sleepUntilTomorrow(18);
    go(u"team"_s, u"training"_s);
    const QPointF session(400, 394);
    tap(session);
    tap(u"Tackling"_s);
    driver->wait(3);
    EXPECT_EQ(host.count(u"setElement trainingplan_session set_program"_s), 1);
    // It is 18:00, and the match begins at 19:30.
    sleepUntil(now() + 1.75 * Hour);
    go(u"games"_s, u"liveticker"_s);
    shot(u"week-match"_s);
    sleepUntil(now() + 2 * Hour);
    EXPECT_TRUE(driver->sees(u"Full time"_s));
}

// Takes a sponsor, and bids for a footballer.
void WeekTest::thursday()
{
    sleepUntilTomorrow(18);
    go(u"club"_s, u"sponsors"_s);
    tap(parts<GUIClubSponsorsOfferWidget>().front().get());
    tap(u"acceptSponsor"_s);
    EXPECT_TRUE(driver->sees(u"YOUR SPONSOR"_s));

    const auto* screen = as<GUIScreenTransfers>(go(u"team"_s, u"transfers"_s));
    constexpr int InView = 8;
    const auto players = screen->market()->results().first(InView);
    const auto& cheapest = *std::ranges::min_element(players, {}, [](const auto& player) { return player->mv; });
    _newcomer = cheapest->surname;
    tap(_newcomer);
    tap(u"bidButton"_s);
    // Nobody else bids twice the market value.
    tap(u"bidAmount"_s);
    driver->type(QString::number(2 * cheapest->mv) + u'\n');
    tap(u"sendBid"_s);
    tap(u"confirmBid"_s);
}

// Lets the builders come.
void WeekTest::friday()
{
    sleepUntilTomorrow();
    go(u"club"_s, u"arena"_s);
    open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildingmenu_arena"_s));
    tap(u"Standing terrace"_s);
    tap(u"BUY"_s);
    EXPECT_TRUE(driver->sees(u"Under construction"_s));
}

// Has a young footballer scouted.
void WeekTest::saturday()
{
    sleepUntilTomorrow();
    go(u"youth"_s, u"youthScouting"_s);
    tap(u"scoutOrTake"_s);
    driver->wait(5);
    EXPECT_TRUE(driver->sees(u"TO THE TEAM"_s));
}

// Makes a friend, and accepts another manager's challenge.
void WeekTest::sunday()
{
    sleepUntilTomorrow();
    // Jonas leads the first of these clubs.
    constexpr int Friend = 7005, Challenger = 7002;
    constexpr bool RemembersMenu = true;
    MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, Friend}, {u"nClubDb"_s, u"int"}}),
                                                RemembersMenu,
                                                UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentSocial"_s));
    driver->wait(3);
    tap(u"addFriend"_s);
    tap(u"SEND"_s);
    host.world().oneOnOne().challengePlayer(host.rows().byId(u"club"_s, Challenger));
    driver->wait(60);
    go(u"torvel1on1"_s, u"challenges"_s);
    // While a challenge waits for an answer, this button shows it.
    tap(u"choose_adhoc"_s);
    // The match costs stars, and the player is asked once more before they are spent.
    tap(u"USE"_s);
    tap(u"USE"_s);
    EXPECT_TRUE(driver->sees(u"Challenge accepted"_s));
    sleepUntil(now() + Hour / 2);
    EXPECT_TRUE(driver->sees(u"NEW MATCH"_s));
    go(u"social"_s, u"friendList"_s);
    EXPECT_TRUE(driver->sees(u"Jonas"_s));
}

// Uses the shop, the cards and the bank.
void WeekTest::monday()
{
    sleepUntilTomorrow();
    ShopFront::current().show(ShopFront::BOOSTER, {});
    driver->wait(2);
    tap(u"1 pack"_s);
    tap(u"shopBuy"_s);
    tap(u"USE"_s);
    driver->wait(2);
    tap(u"closeWindow"_s);
    const QPointF packs(190, 380);
    tap(packs);
    tap(u"OPEN ALL"_s);
    go(u"club"_s, u"bank"_s);
    tap(u"dealInvestment"_s);
    go(u"club"_s, u"finances"_s);
    tap(u"CASHBOOK"_s);
    shot(u"week-cashbook"_s);
}

// Plays on into the next season, which has begun by then.
void WeekTest::firstOfDecember()
{
    constexpr double FirstOfDecember = 1'701'388'800;
    while (days::startOf(now()) < FirstOfDecember)
        sleepUntilTomorrow();
    for (const auto& [view, screen] : {std::pair{u"home"_s, u"profile"_s},
                                       {u"games"_s, u"league"_s},
                                       {u"games"_s, u"schedule"_s},
                                       {u"games"_s, u"cup"_s},
                                       {u"games"_s, u"masters"_s},
                                       {u"youth"_s, u"youthLeague"_s},
                                       {u"club"_s, u"finances"_s}}) {
        go(view, screen);
        shot(u"week-season-"_s + screen);
    }
}

// What the client shows is what the host knows, and the cashbook explains the money.
void WeekTest::settleUp()
{
    const Value known = host.rows().row(u"v_club_resources"_s);
    double balance = 0;
    for (const Value& line : host.rows().table(u"income_cashbook"_s))
        balance += line[u"amount"_s].toNumber() * (line[u"type"_s].toText() == u"income" ? 1 : -1);
    EXPECT_EQ(balance, known[u"money"_s].toNumber());
    EXPECT_EQ(DataStorage::dataClub()->money, known[u"money"_s].toInt());
    EXPECT_EQ(DataStorage::dataAccount()->coins, known[u"stars"_s].toInt());
    EXPECT_EQ(DataStorage::dataVirtualClubResources()->matchpoints, known[u"matchpoints"_s].toInt());

    const Value own = Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id}});
    const auto players = DataStorage::dataVectPlayer()->getElements<Data_player>();
    EXPECT_EQ(players.size(), host.rows().matching(u"player"_s, own).size());
    EXPECT_TRUE(std::ranges::find(players, _newcomer, &Data_player::surname) != players.end());
    for (const auto& plot : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
        EXPECT_EQ(plot->level, host.rows().byId(u"club_building"_s, plot->club_building_id)[u"level"_s].toInt());
    constexpr int ThreeFiveTwo = 4;
    Value lineUp = own.copyOfMembers();
    lineUp.set(u"formation_type_id"_s, ThreeFiveTwo);
    EXPECT_FALSE(host.rows().matching(u"formation_base"_s, lineUp).isEmpty());
    for (const Value& stack : host.rows().table(u"v_card_stack"_s)) {
        const auto* card = as<Data_card>(
            ConstantDataStorage::dataVectCards()->getElementById(Data_card::DATA_ID, stack[u"card_id"_s].toInt()));
        ASSERT_TRUE(card);
        EXPECT_EQ(UtilsCard::getPlayableAmount(*card), stack[u"amount"_s].toInt()) << qPrintable(card->name);
    }
}

TEST_F(WeekTest, EverythingAddsUp)
{
    tuesday();
    wednesday();
    thursday();
    friday();
    saturday();
    sunday();
    monday();
    settleUp();
    firstOfDecember();
    settleUp();
}
