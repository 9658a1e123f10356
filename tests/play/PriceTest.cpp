#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/ShopFront.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "play/Writes.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

#include <QRegularExpression>

// A price changes while the player looks at it: by news, or because an offer ends. He pays no price that he has not
// read.
namespace {

// These functions raise a price in the host's rows, and tell the client of it.
void raise(Hand& hand, const QString& table, const Value& row, const QString& column)
{
    grow(row, column, 1);
    hand.host.gateway().push(table, row);
}

void raiseRule(Hand& hand, const QString& table, const QString& column)
{
    raise(hand, table, hand.host.rows().row(table), column);
}

void raiseById(Hand& hand, const QString& table, int id, const QString& column)
{
    raise(hand, table, hand.host.rows().byId(table, id), column);
}

void raiseOneOnOnes(Hand& hand)
{
    const Value rules = hand.host.rows().row(u"v_config_torvel1on1"_s);
    grow(rules[u"defaultCosts"_s], u"stars"_s, 1);
    hand.host.gateway().push(u"v_config_torvel1on1"_s, rules);
}

// The id of an upgrade that is cheaper for some seconds.
constexpr int OnOffer = 2;

void putOnOffer(Hand& hand)
{
    constexpr int Seconds = 40;
    Value upgrade = hand.host.rows().byId(u"building_upgrades"_s, OnOffer);
    upgrade.set(u"v_isDiscounted"_s, true);
    upgrade.set(u"v_discountPrice"_s, 7);
    upgrade.set(u"v_OfferEndStamp"_s, std::floor(hand.host.time()) + Seconds);
}

// For the player the offer ends some seconds before it would on the server. Here it ends there at the same time.
void waitForItsEnd(Hand& hand)
{
    Value upgrade = hand.host.rows().byId(u"building_upgrades"_s, OnOffer);
    const double end = upgrade[u"v_OfferEndStamp"_s].toNumber() - UNSURE_SECONDS;
    hand.driver->wait(std::max(0.0, end - hand.host.time()));
    upgrade.set(u"v_isDiscounted"_s, false);
}

// A place that takes stars, and how its price changes.
struct Raise {
    friend void PrintTo(const Raise& raise, std::ostream* out) { *out << raise.name; }

    const char* name;
    // The order that is paid there, by its name in writes().
    const char* write;
    // The button that takes the stars.
    QString button;
    void (*changePrice)(Hand&);
    // Whether news tell that the player has done the same on another phone.
    bool isToldByNews = false;
    // The way to the place, where it is not that of the order.
    void (*choose)(Hand&) = nullptr;
};
constexpr bool ToldByNews = true;

const Raise Raises[] = {
    // No news bring the price of a card, so this changes the client's row as well.
    {"Card", "Card", u"BUY"_s,
     [](Hand& hand) {
         grow(hand.host.rows().matching(u"card_shop"_s, Value::record({{u"card_id"_s, 1011}})).first(),
              u"v_bundle_price"_s, 1);
         ++UtilsCard::getCardShop(1011)->v_bundle_price;
     }},
    {"Building", "BuildingForItsOtherPrice", u"BUY"_s,
     [](Hand& hand) { raiseById(hand, u"arena_building"_s, 305, u"price_stars_option2"_s); }, ToldByNews},
    {"FinishedSooner", "FinishedSooner", u"finish"_s,
     [](Hand& hand) { raiseRule(hand, u"v_config_game"_s, u"construction_push_price"_s); }, ToldByNews},
    {"Upgrade", "Upgrade", u"BUY"_s, &waitForItsEnd, ToldByNews,
     [](Hand& hand) {
         putOnOffer(hand);
         writeNamed("Upgrade").choose(hand);
     }},
    {"UpgradeInTheShop", "Upgrade", u"shopBuy"_s, &waitForItsEnd, ToldByNews,
     [](Hand& hand) {
         putOnOffer(hand);
         hand.open<GUIScreenFinances>();
         ShopFront::current().show(ShopFront::UPGRADES, Value::record({{u"id"_s, OnOffer}}));
         hand.driver->wait(1);
     }},
    {"Luxury", "Luxury", u"EXCHANGE"_s,
     [](Hand& hand) { raiseById(hand, u"arena_building"_s, 402, u"v_modPriceStars"_s); }, ToldByNews},
    {"HiringForStars", "HiringForStars", u"hireForStars"_s,
     [](Hand& hand) {
         const Value rules = hand.host.rows().row(u"v_config_employee"_s);
         for (const Value& type : rules[u"employee_type_entities"_s].values())
             if (type[u"employee_type_name"_s].toText() == u"salesmanager")
                 grow(type[u"characteristics"_s], u"wage_init"_s, 1);
         hand.host.gateway().push(u"v_config_employee"_s, rules);
     },
     ToldByNews},
    {"MachineHurried", "MachineHurried", u"sooner0"_s,
     [](Hand& hand) { raiseRule(hand, u"v_config_mdse"_s, u"factory_acc_price"_s); }, ToldByNews},
    {"Challenge", "Challenge", u"pay_stars"_s, &raiseOneOnOnes},
    {"OpponentSearch", "OpponentSearch", u"pay_stars"_s, &raiseOneOnOnes},
    {"Packs", "Packs", u"shopBuy"_s,
     [](Hand& hand) {
         grow(hand.host.rows().byId(u"boosterpack_offers"_s, 5), u"v_price"_s, 1);
         hand.host.gateway().outdate(u"getData"_s, u"getBoosterOffers"_s);
     }},
    {"Premium", "Premium", u"shopBuy"_s,
     [](Hand& hand) {
         grow(hand.host.rows().byId(u"v_shop_premium_offer"_s, 2), u"price"_s, 1);
         hand.host.gateway().outdate(u"getData"_s, u"premiumAccountOffers"_s);
     },
     ToldByNews},
    {"CardOffer", "CardOffer", u"shopBuy"_s,
     [](Hand& hand) {
         grow(hand.host.rows().table(u"card_offer"_s).first(), u"v_price"_s, 1);
         hand.host.gateway().outdate(u"getData"_s, u"getShopOffers"_s);
     }},
    {"PersonalOffer", "PersonalOffer", u"shopBuy"_s,
     [](Hand& hand) {
         grow(hand.host.rows().table(u"v_user_offer"_s).first()[u"price"_s], u"stars"_s, 1);
         hand.host.gateway().outdate(u"getData"_s, u"getShopOffers"_s);
     }},
    {"Bundle", "Bundle", u"shopBuy"_s,
     [](Hand& hand) { raiseById(hand, u"global_shop_offer"_s, 1, u"v_package_price"_s); }, ToldByNews},
    {"ScratchCards", "ScratchCardsBought", u"buy5"_s,
     [](Hand& hand) { raiseRule(hand, u"v_config_lottery_booth"_s, u"price_lottery_booth_ticket_5"_s); }, ToldByNews},
    {"Theme", "Theme", u"BUY"_s, [](Hand& hand) { raiseById(hand, u"arena_theme"_s, 3, u"costs_stars"_s); }},
};

class PriceTest : public Hand, public testing::WithParamInterface<Raise> {
protected:
    void choose()
    {
        const auto choosePlace = param.choose ? param.choose : writeNamed(param.write).choose;
        choosePlace(*this);
        driver->wait(1);
        // The name may be that of the button's label.
        const Node* node = driver->find(param.button).get();
        while (!as<const GUISpendStarsButton>(node))
            node = node->parent();
        _place = node->localToGlobal({10, 10});
        _nBefore = price();
    }
    // Returns the price on the front button in that place; -1 if there is none.
    qint64 price() const
    {
        const auto buttons = parts<GUISpendStarsButton>();
        const auto found = std::find_if(buttons.rbegin(), buttons.rend(), [this](const auto& button) {
            return QRectF(0, 0, button->width(), button->height()).contains(button->globalToLocal(_place));
        });
        return found == buttons.rend() ? -1 : (*found)->nCurrStarsValue();
    }
    qint64 stars() { return host.rows().row(u"v_club_resources"_s)[u"stars"_s].toInt(); }
    // Whether the player can read that number anywhere.
    bool reads(qint64 nStars) const
    {
        const QRegularExpression number(u"\\b%1\\b"_s.arg(nStars));
        return std::ranges::any_of(parts<Node>(), [&](const auto& node) { return node->shownText().contains(number); });
    }
    // Changes the price in the moment in which the player taps.
    void changeUnderTheFinger(const QString& sButton)
    {
        const QPointF place = driver->placeOf(sButton);
        param.changePrice(*this);
        NotificationSystem::getInstance()->forceTick();
        ASSERT_TRUE(driver->waitFor([this] { return price() != _nBefore; }, 10));
        driver->tapAtOnce(place);
        driver->wait(2);
    }

    const Raise& param = GetParam();
    // A point on the button. The button itself may be built anew by news.
    QPointF _place;
    // The price that stood on it at first.
    qint64 _nBefore = 0;
};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, PriceTest, testing::ValuesIn(Raises), rowName);

TEST_P(PriceTest, WithoutAQuestionThePlayerPaysWhatHeHasRead)
{
    choose();
    Settings::STARS_CONFIRMATION(false);
    EXPECT_TRUE(reads(_nBefore));
    const qint64 nStars = stars();
    changeUnderTheFinger(param.button);
    EXPECT_EQ(stars(), nStars);
    const qint64 nPrice = price();
    EXPECT_TRUE(reads(nPrice));
    tap(param.button);
    EXPECT_EQ(stars(), nStars - nPrice);
}

TEST_P(PriceTest, AnOpenQuestionAsksForTheNewPrice)
{
    choose();
    const qint64 nStars = stars();
    tap(param.button);
    changeUnderTheFinger(u"USE"_s);
    EXPECT_EQ(stars(), nStars);
    const qint64 nPrice = price();
    EXPECT_TRUE(driver->sees(
        GLocale::getLang(u"text_use_stars_request"_s, Value::record({{u"0"_s, QString::number(nPrice)}}))));
    tap(u"USE"_s);
    EXPECT_EQ(stars(), nStars - nPrice);
}

// Buildings wear, and money comes in; the question is still about the same.
TEST_P(PriceTest, AQuestionStaysOpenAtOtherNews)
{
    choose();
    const qint64 nStars = stars();
    tap(param.button);
    for (Value plot : host.rows().table(u"club_building"_s)) {
        plot.set(u"condition"_s, plot[u"condition"_s].toInt() - 1);
        host.gateway().push(u"club_building"_s, plot);
    }
    raiseRule(*this, u"v_club_resources"_s, u"money"_s);
    host.gateway().outdateAll();
    NotificationSystem::getInstance()->forceTick();
    driver->wait(3);
    ASSERT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1);
    tap(u"USE"_s);
    EXPECT_EQ(stars(), nStars - _nBefore);
}

// The gateway has told that prices have changed, and the client reads the new one on a slow connection.
TEST_P(PriceTest, NothingIsPaidWhileThePriceIsReadAnew)
{
    constexpr double Delay = 6;
    choose();
    const qint64 nStars = stars();
    tap(param.button);
    host.delayAnswers(Delay * 1000, {u"getData"_s});
    param.changePrice(*this);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    if (host.waiting() == 0)
        GTEST_SKIP() << "The news bring the price.";
    host.delayAnswers(0);
    driver->tap(u"USE"_s);
    driver->wait(Delay);
    EXPECT_EQ(stars(), nStars);
    EXPECT_GT(price(), _nBefore);
    tap(u"USE"_s);
    EXPECT_EQ(stars(), nStars - price());
}

// The manager goes to another club on his other phone.
TEST_P(PriceTest, NothingIsPaidByAnotherClub)
{
    choose();
    tap(param.button);
    const qint64 nClub = DataStorage::dataClub()->club_id;
    const Value other = host.rows().row(u"account_club.second"_s)[u"account_club_id"_s];
    callFromOtherPhone(u"setElement"_s, {u"account_club", other, u"activate"});
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([=] { return DataStorage::dataClub()->club_id != nClub; }));
    driver->wait(2);
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
}

TEST_P(PriceTest, AQuestionEndsWithTheLogin)
{
    choose();
    tap(param.button);
    game().logout(ForgetLogin);
    driver->wait(1);
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
    EXPECT_TRUE(driver->sees(u"LOG IN"_s));
}

// The order is done on the other phone, while the question is open here.
TEST_P(PriceTest, AQuestionEndsWhenItIsDoneElsewhere)
{
    if (!param.isToldByNews)
        GTEST_SKIP() << "No news tell of it.";
    const Write& write = writeNamed(param.write);
    // Gives the order here first, where it is refused, to learn its arguments.
    choose();
    host.fail(GameHost::Fault::Refusal, write.call);
    tap(param.button);
    tap(u"USE"_s);
    const QList<Value> order = argumentsOf(write.call);
    ASSERT_FALSE(order.isEmpty());
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None, write.call);
    if (!driver->sees(param.button))
        choose();
    tap(param.button);
    ASSERT_FALSE(parts<GUIStarsConfirmationPopUp>().empty());

    callFromOtherPhone(write.call.section(u' ', 0, 0), order);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
}

// Orders that cost money, at a price that news change.
namespace {

struct Dearer {
    friend void PrintTo(const Dearer& dearer, std::ostream* out) { *out << dearer.name; }

    // The name of the order in writes().
    const char* name;
    void (*raisePrice)(Hand&);
};

const Dearer Dearers[] = {
    {"Building", [](Hand& hand) { raiseById(hand, u"arena_building"_s, 304, u"v_modPriceIngame"_s); }},
    {"JobAd",
     [](Hand& hand) {
         const Value rules = hand.host.rows().row(u"v_config_employee"_s);
         for (const QString& sSkill : rules[u"jobads_cost"_s].keys())
             grow(rules[u"jobads_cost"_s], sSkill, 1000);
         hand.host.gateway().push(u"v_config_employee"_s, rules);
     }},
    {"ProductMade",
     [](Hand& hand) {
         const Value rules = hand.host.rows().row(u"v_config_mdse"_s);
         for (const Value& product : rules[u"factory_quantity_credentials"_s].values())
             grow(product, u"cost"_s, 1);
         hand.host.gateway().push(u"v_config_mdse"_s, rules);
     }},
};

class MoneyTest : public Hand, public testing::WithParamInterface<Dearer> {};
class DearerTest : public Hand {};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, MoneyTest, testing::ValuesIn(Dearers), rowName);

TEST_P(MoneyTest, ThePlayerPaysWhatHeHasRead)
{
    const Write& write = writeNamed(GetParam().name);
    choose(write);
    QStringList taps = write.taps;
    const QString last = taps.takeLast();
    for (const QString& spot : taps)
        tap(spot);
    const QPointF place = driver->placeOf(last);
    const QStringList before = shownTexts();
    GetParam().raisePrice(*this);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([&] { return shownTexts() != before; }, 5));
    driver->tapAtOnce(place);
    driver->wait(1);
    EXPECT_EQ(host.count(write.call), 0);
    tap(last);
    EXPECT_EQ(host.count(write.call), 1);
}

// This building costs stars and money. The question names the stars only, so it ends when the other price changes.
TEST_F(DearerTest, NobodyPaysMoneyBehindAQuestionForStars)
{
    const Write& write = writeNamed("BuildingForItsOtherPrice");
    choose(write);
    tap(u"BUY"_s);
    ASSERT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1);
    raiseById(*this, u"arena_building"_s, 305, u"price_ingame_option2"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
    EXPECT_EQ(host.count(write.call), 0);
}
