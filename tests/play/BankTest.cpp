#include "core/remoteservice/RemoteServiceCache.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataFinance.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

namespace {

// The player is at the bank. His club has two investments, 200,000 for four weeks and 50,000 for two, and a loan of
// 150,000. Each deal has a button that ends it: "end0" belongs to the first one in the list.
class BankTest : public Play {
protected:
    explicit BankTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"bank"_s));
        driver->wait(2);
    }
    static qint64 money() { return DataStorage::dataVirtualClubResources()->money; }
    void shotAll(const QString& size)
    {
        shot(u"bank"_s + size);
        tap(u"influence"_s);
        shot(u"bank-economist"_s + size);
        // The first of these taps only closes the economist's bubble, which lies over the tabs.
        tap(u"YOUR INVESTMENTS"_s);
        tap(u"LOANS"_s);
        shot(u"bank-loans"_s + size);
        tap(u"end0"_s);
        shot(u"bank-payback"_s + size);
        tap(u"paybackAmount"_s);
        shot(u"bank-payback-amount"_s + size);
    }
};

class WideBankTest : public BankTest {
protected:
    WideBankTest() : BankTest({2400, 1080}) {}
};

} // namespace

TEST_F(BankTest, Looks) { shotAll({}); }
TEST_F(WideBankTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(BankTest, InvestsAndGivesBack)
{
    const qint64 nBefore = money();
    host.fail(GameHost::Fault::Refusal, u"processData bank"_s);
    tap(u"dealInvestment"_s);
    tap(u"OK"_s);
    EXPECT_EQ(money(), nBefore);
    host.fail(GameHost::Fault::None, u"processData bank"_s);
    const QPointF invest = driver->placeOf(u"dealInvestment"_s);
    driver->tap(invest);
    driver->tap(invest);
    driver->wait(1);
    // The slider stands at the smallest amount.
    EXPECT_EQ(money(), nBefore - 10'000);
    // One order was refused, and of the two quick taps only the first has sent another.
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 2);
    shot(u"bank-invested"_s);
    // It is 14 November, and the shortest time is a week.
    EXPECT_TRUE(driver->sees(u"Ends on 21.11.2023"_s));

    tap(u"end2"_s);
    shot(u"bank-cancel"_s);
    tap(u"YES"_s);
    // An early end costs five per cent.
    EXPECT_EQ(money(), nBefore - 500);
    EXPECT_FALSE(driver->sees(u"end2"_s));
}

// Instead of a list, [1, 2], the gateway may send a record with numbers for names: {"0": 1, "1": 2}.
TEST_F(BankTest, RatesMayBeNumbered)
{
    Value rules = host.rows().row(u"v_config_bank"_s);
    for (const QString& sList : {u"investment_durations"_s, u"return_rates"_s}) {
        Value numbered = Value::record();
        for (const Value& entry : rules[sList].items())
            numbered.set(QString::number(numbered.keys().size()), entry);
        rules.set(sList, numbered);
    }
    // The bank's rules are read anew when it is opened again.
    RemoteServiceCache::getInstance()->deleteAll();
    open<GUIScreenFinances>();
    open<GUIScreenBank>();
    EXPECT_TRUE(driver->sees(u"8 weeks"_s));
    EXPECT_TRUE(driver->sees(u"5.7%"_s));
}

// Nobody makes a deal of which he can't read what it costs or brings.
TEST_F(BankTest, WithoutARateThereIsNoDeal)
{
    const Value rules = host.rows().row(u"v_config_bank"_s), whole = rules.deepCopy();
    const auto visit = [&](const QString& sRate, const Value& value) {
        setColumns(rules, whole);
        if (!sRate.isNull())
            Value(rules).set(sRate, value);
        RemoteServiceCache::getInstance()->deleteAll();
        open<GUIScreenFinances>();
        open<GUIScreenBank>();
    };
    visit(u"return_rates"_s, Value::list());
    EXPECT_FALSE(driver->sees(u"on top"_s));
    tap(u"dealInvestment"_s);
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 0);
    for (const QString& sRate : {u"interest_rate"_s, u"loan_fee_rate"_s}) {
        visit(sRate, u"unknown"_s);
        tap(u"LOANS"_s);
        shot(u"bank-without-"_s + sRate);
        EXPECT_FALSE(driver->sees(u"You get"_s));
        tap(u"dealLoan"_s);
    }
    EXPECT_EQ(host.count(u"processData bank new_loan"_s), 0);
    // The first length has no rate, so the second one is the first to be offered.
    visit(u"return_rates"_s, Value::list({u"unknown"_s, 3}));
    tap(u"dealInvestment"_s);
    ASSERT_EQ(host.count(u"processData bank new_investment"_s), 1);
    // It is 14 November, and the second length is two weeks.
    EXPECT_TRUE(driver->sees(u"Ends on 28.11.2023"_s));
}

// The second tap borrows nothing, although the first one may have been answered in between.
TEST_F(BankTest, TwoQuickTapsBorrowOnce)
{
    tap(u"LOANS"_s);
    const QPointF button = driver->placeOf(u"dealLoan"_s);
    driver->tap(button);
    driver->wait(0.15);
    driver->tap(button);
    driver->wait(1);
    EXPECT_EQ(host.count(u"processData bank new_loan"_s), 1);
}

// Even an answer that still lists the investment ends it.
TEST_F(BankTest, ACancelledInvestmentIsGone)
{
    host.gateway().on(u"processData bank cancel_investement"_s, [this](const Call& call, Answer& answer) {
        answer.add(u"bank"_s, host.rows().byId(u"bank"_s, call.parameters[u"bank_id"_s]));
    });
    tap(u"end1"_s);
    tap(u"YES"_s);
    EXPECT_FALSE(driver->sees(u"end1"_s));
}

TEST_F(BankTest, InvestsNoMoreThanThereIs)
{
    // The club has 1,450,000.
    const auto slider = parts<GUIBaseThermometer>().front();
    slider->currentValue(1'000'000);
    tap(u"dealInvestment"_s);
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 1);
    tap(u"dealInvestment"_s);
    shot(u"bank-too-little"_s);
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 1);
    EXPECT_TRUE(driver->sees(u"You have too little money"_s));
    slider->currentValue(400'000);
    tap(u"dealInvestment"_s);
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 2);
}

TEST_F(BankTest, ThePlayerReadsOfARefusalAlsoOnAnotherScreen)
{
    host.fail(GameHost::Fault::Refusal, u"processData bank"_s);
    host.delayCalls(3000);
    driver->tap(u"dealInvestment"_s);
    driver->wait(0.5);
    openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"finances"_s));
    driver->wait(8);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"label_error_caps"_s)));
}

TEST_F(BankTest, AClubBorrowsAndPaysBack)
{
    tap(u"LOANS"_s);
    // The fee of 1.5% is paid at once, and never comes back.
    const qint64 nBefore = money() - 150;
    tap(u"dealLoan"_s);
    EXPECT_EQ(money(), nBefore + 10'000);
    // The new loan is the second one in the list.
    tap(u"end1"_s);
    driver->tap(u"paybackAmount"_s);
    driver->type(u"4000\n"_s);
    tap(u"PAY THIS PART"_s);
    EXPECT_EQ(money(), nBefore + 6'000);
    tap(u"end1"_s);
    tap(u"PAY IT ALL"_s);
    EXPECT_EQ(money(), nBefore);
    EXPECT_FALSE(driver->sees(u"end1"_s));
}

// A weekly rate is paid while the player has the window open in which he can pay back.
TEST_F(BankTest, TheWindowNamesTodaysDebt)
{
    constexpr double Week = 7 * 24 * 3600 * 1000.0;
    const Value loan = host.rows().matching(u"bank"_s, Value::record({{u"type"_s, u"loan"}})).value(0);
    const auto debt = [&] { return u"You owe "_s + Conversion::currency(loan[u"amount"_s].toNumber()) + u'.'; };
    tap(u"LOANS"_s);
    tap(u"end0"_s);
    const QString before = debt();
    EXPECT_TRUE(driver->sees(before));
    driver->clock.sleep(Week);
    EXPECT_TRUE(driver->waitFor([&] { return debt() != before && driver->sees(debt()); }, 60));
}

TEST_F(BankTest, MoneyThatComesCanPayTheDebt)
{
    const auto have = [this](double nMoney) {
        host.gateway().push(u"v_club_resources"_s, Value::record({{u"money"_s, nMoney}}));
        NotificationSystem::getInstance()->forceTick();
        driver->wait(2);
    };
    have(1000);
    tap(u"LOANS"_s);
    tap(u"end0"_s);
    tap(u"PAY IT ALL"_s);
    EXPECT_EQ(host.count(u"processData bank redeem_loan"_s), 0);
    have(500'000);
    tap(u"PAY IT ALL"_s);
    EXPECT_EQ(host.count(u"processData bank redeem_loan"_s), 1);
}

// Another economist gets other terms out of the bank while the player is away.
TEST_F(BankTest, ThePlayerReadsTheTermsThatCount)
{
    tap(u"influence"_s);
    tap(u"TO THE STAFF"_s);
    Value rules = host.rows().row(u"v_config_bank"_s);
    rules.set(u"investment_durations"_s, Value::list({3, 5}));
    rules.set(u"return_rates"_s, Value::list({1.5, 7.25}));
    RemoteServiceCache::getInstance()->deleteAll();
    tap(u"BACK"_s);
    EXPECT_TRUE(driver->sees(u"3 weeks"_s));
    EXPECT_FALSE(driver->sees(u"8 weeks"_s));
    tap(u"influence"_s);
    // The bubble tells what the economist is good for: without him the club would get 1% instead of 7.25%.
    EXPECT_TRUE(driver->sees(u"6.25%"_s));
    shot(u"bank-new-terms"_s);
}

// The player is at the bank when a new day brings other terms, and the list of his club's deals can't be read.
TEST_F(BankTest, NewTermsDoNotWaitForTheDeals)
{
    constexpr double Day = 24 * 3600 * 1000.0;
    tap(u"LOANS"_s);
    host.rows().row(u"v_config_bank"_s).set(u"loan_fee_rate"_s, 33);
    RemoteServiceCache::getInstance()->deleteAll();
    host.fail(GameHost::Fault::Refusal, u"getElements bank"_s);
    driver->clock.sleep(Day);
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"tryAgain"_s); }, 120));
    EXPECT_TRUE(driver->sees(u"33.0%"_s));
}

// Without the list of deals nobody knows whether there is room for another.
TEST_F(BankTest, UnreadDealsTakeNoRoom)
{
    open<GUIScreenFinances>();
    host.fail(GameHost::Fault::Refusal, u"getElements bank"_s);
    open<GUIScreenBank>();
    driver->wait(2);
    tap(u"dealInvestment"_s);
    EXPECT_FALSE(driver->sees(u"You have no free slot"_s));
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 0);
    host.fail(GameHost::Fault::None);
    tap(u"tryAgain"_s);
    tap(u"dealInvestment"_s);
    EXPECT_EQ(host.count(u"processData bank new_investment"_s), 1);
}

TEST_F(BankTest, AnInvestmentEndsWhileThePlayerLooks)
{
    constexpr double FourWeeks = 4 * 7 * 24 * 3600 * 1000.0;
    EXPECT_TRUE(driver->sees(Conversion::currency(200'000)));
    // By then both investments have ended.
    driver->clock.sleep(FourWeeks);
    EXPECT_TRUE(driver->waitFor([&] { return !driver->sees(u"end0"_s); }, 120));

    // The server may know of an end before the client does, and refuses to cancel what is over.
    tap(u"dealInvestment"_s);
    host.rows().remove(u"bank"_s, host.rows().table(u"bank"_s).last());
    tap(u"end0"_s);
    tap(u"YES"_s);
    EXPECT_FALSE(driver->sees(u"OK"_s));
    EXPECT_FALSE(driver->sees(u"end0"_s));
}

// The weekly rates shrink the debt, not the term.
TEST_F(BankTest, ALoanEndsOnTheDayThatWasAgreed)
{
    tap(u"LOANS"_s);
    const QString sDebt = Conversion::currency(150'000);
    EXPECT_TRUE(driver->sees(sDebt));
    EXPECT_TRUE(driver->sees(u"Ends on 03.01.2024"_s));
    constexpr double NineDays = 9 * 24 * 3600 * 1000.0;
    driver->clock.sleep(NineDays);
    openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"finances"_s));
    openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"bank"_s));
    driver->wait(2);
    tap(u"LOANS"_s);
    EXPECT_FALSE(driver->sees(sDebt));
    EXPECT_TRUE(driver->sees(u"Ends on 03.01.2024"_s));
}

TEST_F(BankTest, AQuestionEndsWithItsInvestment)
{
    constexpr double FourWeeks = 4 * 7 * 24 * 3600 * 1000.0;
    tap(u"end0"_s);
    driver->clock.sleep(FourWeeks);
    EXPECT_TRUE(driver->waitFor([&] { return !driver->sees(u"YES"_s); }, 120));
}
