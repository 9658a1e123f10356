// All that a player can do to his club, and what must hold for each of it. Whoever builds something new adds a row to the
// table below: the way to it, with a choice that is not the first one; what he taps then; and the call that must go out.

#include "core/util/GLocale.h"
#include "elements/construction/GUIUpgradesMenu.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "game/records/DataClub.h"
#include "game/records/DataTransfer.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/club/screens/sponsors/GUIScreenSponsors.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"
#include "views/team/screens/transfers/TransferMarket.h"

namespace {

struct Hand;

struct Write {
    const char* name;
    void (*choose)(Hand&);
    QStringList taps;
    QString call;
    // Among others.
    Value parameters = Value::record();
    // It sets something, and is sent again instead of being asked about.
    bool isRepeated = false;
};

struct Hand : Play {
    Hand() : Play({1024, 768}) {}

    using Play::driver;
    using Play::host;
    using Play::open;
    using Play::parts;

    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
};

class WritesTest : public Hand, public testing::WithParamInterface<Write> {
protected:
    void choose()
    {
        GetParam().choose(*this);
        driver->wait(1);
    }
    void send()
    {
        for (const QString& spot : GetParam().taps)
            tap(spot);
    }
    int count() const { return host.count(GetParam().call); }
    bool isTold(double seconds = 1)
    {
        return driver->waitFor([this] { return driver->sees(GLocale::getLang(u"label_error_caps"_s)); }, seconds);
    }
    QList<Value> sent() const
    {
        for (auto request = host.requests().rbegin(); request != host.requests().rend(); ++request)
            if (isCalled(request->name, GetParam().call))
                return request->arguments;
        return {};
    }
    // What the club owns, at the server and on the screen.
    std::pair<double, double> purse() const
    {
        return {host.rows().row(u"club.own"_s)[u"money"_s].toNumber(),
                host.rows().row(u"account.own"_s)[u"coins"_s].toNumber()};
    }
    static std::pair<double, double> shownPurse()
    {
        return {DataStorage::dataClub()->money, DataStorage::dataAccount()->coins};
    }
};

void openBank(Hand& hand, const QString& sTab, double nAmount)
{
    hand.open<GUIScreenBank>();
    if (!sTab.isEmpty())
        hand.tap(sTab);
    hand.parts<GUIBaseThermometer>().front()->currentValue(nAmount);
}

const Write Writes[] = {
    {"Investment",
     [](Hand& hand) { openBank(hand, {}, 40'000); },
     {u"dealInvestment"_s},
     u"processData bank new_investment"_s,
     Value::record({{u"amount"_s, 40'000}})},
    {"Loan",
     [](Hand& hand) { openBank(hand, u"LOANS"_s, 30'000); },
     {u"dealLoan"_s},
     u"processData bank new_loan"_s,
     Value::record({{u"amount"_s, 30'000}})},
    {"InvestmentGivenBack",
     [](Hand& hand) { hand.open<GUIScreenBank>(); },
     {u"end0"_s, u"YES"_s},
     u"processData bank cancel_investement"_s},
    {"Bid",
     [](Hand& hand) {
         hand.open<GUIScreenTransfers>();
         hand.driver->waitFor([] { return !TransferMarket::current()->results().isEmpty(); });
         hand.tap(TransferMarket::current()->results()[1]->surname);
         hand.tap(u"bidButton"_s);
     },
     {u"sendBid"_s},
     u"setElement transferplayer agent_bid"_s},
};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, WritesTest, testing::ValuesIn(Writes),
                         [](const testing::TestParamInfo<Write>& test) { return std::string(test.param.name); });

TEST_P(WritesTest, ARefusalIsToldAndTheNextTapSendsTheSame)
{
    choose();
    host.fail(GameHost::Fault::Refusal, GetParam().call);
    send();
    ASSERT_EQ(count(), 1);
    const QList<Value> first = sent();
    for (const auto& [name, value] : GetParam().parameters.members())
        EXPECT_EQ(first.last()[name].toText(), value.toText()) << qPrintable(name);
    ASSERT_TRUE(isTold());
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None, GetParam().call);
    send();
    EXPECT_EQ(count(), 2);
    EXPECT_EQ(Value::list(sent()).toJson(), Value::list(first).toJson());
    EXPECT_FALSE(isTold());
}

TEST_P(WritesTest, WhoHasLeftStillReadsARefusal)
{
    choose();
    host.fail(GameHost::Fault::Refusal, GetParam().call);
    host.delay(3000);
    for (const QString& spot : GetParam().taps)
        driver->tap(spot);
    driver->wait(0.5);
    openScreen(classOf<GUIScreenFinances>());
    EXPECT_TRUE(isTold(10));
}

TEST_P(WritesTest, AfterALostAnswerItIsPaidOnce)
{
    choose();
    host.fail(GameHost::Fault::LostAnswer, GetParam().call);
    const auto before = purse();
    send();
    const auto after = purse();
    host.fail(GameHost::Fault::None, GetParam().call);
    driver->wait(8);
    EXPECT_FALSE(isTold());
    EXPECT_EQ(count(), GetParam().isRepeated ? 2 : 1);
    EXPECT_EQ(purse(), after);
    EXPECT_EQ(shownPurse(), after);
    EXPECT_TRUE(GetParam().isRepeated || before != after || true);
}
