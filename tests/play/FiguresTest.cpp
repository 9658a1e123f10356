#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/league/GUIInfoMatchDay.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "game/records/DataTransfer.h"
#include "game/rules/ShopFront.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/games/screens/masters/GUIScreenMasters.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/team/screens/transfers/TransferMarket.h"
#include "views/torvel1on1/screens/challenges/GUIScreenChallenges.h"

namespace {

struct FiguresTest : Play {
    FiguresTest() : Play({1024, 768}) {}

    using Play::driver;
    using Play::host;
    using Play::open;
    using Play::parts;
    using Play::tap;
};

// Figures that the player goes by, and that only a picture shows. Each gets a value that no other one beside it has.
struct Figure {
    const char* name;
    // Opens the place, and gives what must stand there.
    QString (*open)(FiguresTest&);
};

struct FigureTest : FiguresTest, testing::WithParamInterface<Figure> {};

const Figure Figures[] = {
    {"InterestOfALoan",
     [](FiguresTest& hand) {
         hand.open<GUIScreenBank>();
         hand.tap(u"LOANS"_s);
         // 5.5 percent of the smallest one.
         return Conversion::currency(550);
     }},
    {"CostsOfAllLoans",
     [](FiguresTest& hand) {
         hand.open<GUIScreenBank>();
         hand.tap(u"LOANS"_s);
         hand.tap(u"dealLoan"_s);
         double nCosts = 0;
         for (const Value& loan : hand.host.rows().matching(u"bank"_s, Value::record({{u"type"_s, u"loan"}})))
             nCosts += loan[u"v_weeklyCosts"_s].toNumber();
         return Conversion::currency(nCosts);
     }},
    {"YieldOfTheWeek",
     [](FiguresTest& hand) {
         for (Value week : hand.host.rows().table(u"income"_s))
             week.set(u"bank_interest_income"_s, 4321);
         hand.open<GUIScreenFinances>();
         hand.tap(u"BALANCE"_s);
         hand.tap(u"OTHER"_s);
         return Conversion::currency(4321);
     }},
    {"FirstMatchDay",
     [](FiguresTest& hand) {
         hand.open<GUIScreenLeague>();
         hand.driver->wait(2);
         // Above what is in view.
         EXPECT_EQ(hand.parts<GUIText>(hand.parts<GUIInfoMatchDay>().front().get()).front()->sText(), u"Match day 1");
         return u"MATCH DAYS"_s;
     }},
    {"DayThatDecidesAboutTheMasters",
     [](FiguresTest& hand) {
         hand.host.gateway().on(u"getData masters getInitial"_s, [&hand](const Call&, Answer& answer) {
             const Value config = hand.host.rows().row(u"v_config_masters"_s);
             answer.add(u"result"_s, Value::record({{u"value"_s, Value::record({{u"config"_s, config},
                                                                                {u"club_cup_state"_s, 1},
                                                                                {u"club_cup_prelim_group"_s, 1}})}}));
         });
         hand.open<GUIScreenMasters>();
         hand.driver->wait(2);
         return u"by the league table before the first match"_s;
     }},
    {"PointsToTheNextTalent",
     [](FiguresTest& hand) {
         constexpr int Player = 31015;
         Value player = hand.host.rows().byId(u"player"_s, Player);
         for (const auto& [sColumn, nValue] : {std::pair(u"talent_activated"_s, 1), std::pair(u"talent_level"_s, 1),
                                               std::pair(u"talent_progress"_s, 7)})
             player.set(sColumn, nValue);
         hand.open<GUIScreenFinances>();
         GUICardMaskManager::getInstance()->triggerMask(u"talent"_s);
         hand.driver->wait(1);
         hand.parts<GUIPlayerSelector>().front()->selectPlayer(Player);
         hand.driver->wait(1);
         const Value needed = hand.host.rows().row(u"v_config_player"_s)[u"talent_points_per_talent_level"_s];
         return u": "_s + QString::number(needed.values().value(1).toInt() - 7);
     }},
    {"OfferThatIsUsedUp",
     [](FiguresTest& hand) {
         hand.host.rows().table(u"global_shop_offer"_s).first().set(u"bought"_s, 1);
         hand.open<GUIScreenFinances>();
         ShopFront::current().show(ShopFront::OFFERS, Value::record({{u"offerType"_s, u"globalOffer"}, {u"id"_s, 1}}));
         hand.driver->wait(1);
         hand.tap(u"shopBuy"_s);
         return u"You have used up this offer"_s;
     }},
    // His agent may go on above the present bid.
    {"LeastBidOfWhoLeads",
     [](FiguresTest& hand) {
         const TransferMarket& market = *hand.open<GUIScreenTransfers>()->market();
         hand.driver->waitFor([&] { return !market.results().isEmpty(); });
         hand.tap(market.results()[1]->surname);
         hand.tap(u"bidButton"_s);
         return u"from "_s + Conversion::currency(double(market.selected()->agent_max_bid) + 1);
     }},
    // The server's clock is two hours and a half ahead of the phone's.
    {"FirstTrainingOfTheDay",
     [](FiguresTest& hand) {
         hand.host.rows().row(u"v_config_general"_s).set(u"timezone_offset"_s, 9000);
         hand.open<GUIScreenTraining>();
         hand.driver->wait(2);
         return u"7:30"_s;
     }},
    {"PriceOfACupsThirdRound",
     [](FiguresTest& hand) {
         hand.open<GUIScreenChallenges>();
         hand.tap(u"choose_cup"_s);
         hand.tap(u"startCup"_s);
         Value state = hand.host.rows().row(u"v_torvel1on1"_s);
         state[u"running_torvel_1on1_chain"_s].set(u"current"_s, 2);
         hand.host.gateway().push(u"v_torvel1on1"_s, state);
         hand.driver->wait(30);
         hand.tap(u"auto"_s);
         return u"3 STARS"_s;
     }},
};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, FigureTest, testing::ValuesIn(Figures),
                         [](const testing::TestParamInfo<Figure>& test) { return std::string(test.param.name); });

TEST_P(FigureTest, IsTheOneThatCounts)
{
    const QString sFigure = GetParam().open(*this);
    shot(u"figure-"_s + QString::fromLatin1(GetParam().name));
    EXPECT_TRUE(driver->sees(sFigure)) << qPrintable(sFigure);
}
