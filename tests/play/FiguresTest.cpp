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

// Makes public what the figures below need.
struct PublicPlay : Play {
    PublicPlay() : Play({1024, 768}) {}

    using Play::driver;
    using Play::host;
    using Play::open;
    using Play::parts;
    using Play::tap;
};

// A figure by which the player decides. Nothing else on its screen has the same value.
struct Figure {
    const char* name;
    // Opens the place where it stands, and returns the text that must be seen there.
    QString (*open)(PublicPlay&);
};

struct FigureTest : PublicPlay, testing::WithParamInterface<Figure> {};

const Figure Figures[] = {
    {"InterestOfALoan",
     [](PublicPlay& test) {
         test.open<GUIScreenBank>();
         test.tap(u"LOANS"_s);
         // The smallest loan is 10,000, at 5.5 per cent.
         return Conversion::currency(550);
     }},
    {"CostsOfAllLoans",
     [](PublicPlay& test) {
         test.open<GUIScreenBank>();
         test.tap(u"LOANS"_s);
         test.tap(u"dealLoan"_s);
         double nCosts = 0;
         for (const Value& loan : test.host.rows().matching(u"bank"_s, Value::record({{u"type"_s, u"loan"}})))
             nCosts += loan[u"v_weeklyCosts"_s].toNumber();
         return Conversion::currency(nCosts);
     }},
    {"YieldOfTheWeek",
     [](PublicPlay& test) {
         for (Value week : test.host.rows().table(u"income"_s))
             week.set(u"bank_interest_income"_s, 4321);
         test.open<GUIScreenFinances>();
         test.tap(u"BALANCE"_s);
         test.tap(u"OTHER"_s);
         return Conversion::currency(4321);
     }},
    {"FirstMatchDay",
     [](PublicPlay& test) {
         test.open<GUIScreenLeague>();
         test.driver->wait(2);
         // This match day is scrolled out of view, so its element is asked.
         EXPECT_EQ(test.parts<GUIText>(test.parts<GUIInfoMatchDay>().front().get()).front()->sText(), u"Match day 1");
         return u"MATCH DAYS"_s;
     }},
    {"DayThatDecidesAboutTheMasters",
     [](PublicPlay& test) {
         test.host.gateway().on(u"getData masters getInitial"_s, [&test](const Call&, Answer& answer) {
             Value config = test.host.rows().row(u"v_config_masters"_s);
             // In the first half of a season the table before the masters decides, in the second half the final one.
             config.set(u"season_half"_s, 1);
             // State 1: the club stands too low in its league to take part.
             answer.add(u"result"_s, Value::record({{u"value"_s, Value::record({{u"config"_s, config},
                                                                                {u"club_cup_state"_s, 1},
                                                                                {u"club_cup_prelim_group"_s, 1}})}}));
         });
         test.open<GUIScreenMasters>();
         test.driver->wait(2);
         return u"by the league table before the first match"_s;
     }},
    {"PointsToTheNextTalent",
     [](PublicPlay& test) {
         constexpr int Player = 31015, Level = 1, Progress = 7;
         Value player = test.host.rows().byId(u"player"_s, Player);
         for (const auto& [sColumn, nValue] : {std::pair(u"talent_activated"_s, 1), std::pair(u"talent_level"_s, Level),
                                               std::pair(u"talent_progress"_s, Progress)})
             player.set(sColumn, nValue);
         // The window opens over any screen.
         test.open<GUIScreenFinances>();
         GUICardMaskManager::getInstance()->triggerMask(u"talent"_s);
         test.driver->wait(1);
         test.parts<GUIPlayerSelector>().front()->selectPlayer(Player);
         test.driver->wait(1);
         const Value needed = test.host.rows().row(u"v_config_player"_s)[u"talent_points_per_talent_level"_s];
         return u": "_s + QString::number(needed.values().value(Level).toInt() - Progress);
     }},
    {"OfferThatIsUsedUp",
     [](PublicPlay& test) {
         // The first offer can be bought once.
         test.host.rows().table(u"global_shop_offer"_s).first().set(u"bought"_s, 1);
         test.open<GUIScreenFinances>();
         ShopFront::current().show(ShopFront::OFFERS, Value::record({{u"offerType"_s, u"globalOffer"}, {u"id"_s, 1}}));
         test.driver->wait(1);
         test.tap(u"shopBuy"_s);
         return u"You have used up this offer"_s;
     }},
    // The player leads in the second auction, and his agent may already go above the present bid. Only more than the
    // agent's limit counts.
    {"LeastBidOfWhoLeads",
     [](PublicPlay& test) {
         const TransferMarket& market = *test.open<GUIScreenTransfers>()->market();
         test.driver->waitFor([&] { return !market.results().isEmpty(); });
         test.tap(market.results()[1]->surname);
         test.tap(u"bidButton"_s);
         return u"from "_s + Conversion::currency(double(market.selected()->agent_max_bid) + 1);
     }},
    // The first session begins at 10:00 on the server's clock, which is two hours and a half ahead of the phone's.
    {"FirstTrainingOfTheDay",
     [](PublicPlay& test) {
         test.host.rows().row(u"v_config_general"_s).set(u"timezone_offset"_s, 9000);
         test.open<GUIScreenTraining>();
         test.driver->wait(2);
         return u"7:30"_s;
     }},
    {"PriceOfACupsThirdRound",
     [](PublicPlay& test) {
         test.open<GUIScreenChallenges>();
         test.tap(u"choose_cup"_s);
         test.tap(u"startCup"_s);
         Value state = test.host.rows().row(u"v_torvel1on1"_s);
         // Two rounds are won.
         state[u"running_torvel_1on1_chain"_s].set(u"current"_s, 2);
         test.host.gateway().push(u"v_torvel1on1"_s, state);
         test.driver->wait(30);
         test.tap(u"auto"_s);
         // The third round costs 3 stars, each of the first two 2.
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
