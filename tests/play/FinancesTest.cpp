#include "core/message/ComponentMessenger.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/stadium/TicketPrices.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIAccordionGroup.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "play/Play.h"

#include <QTimeZone>

namespace {

// The clock of each test begins on Tuesday, 14.11.2023.
class FinancesTest : public Play {
protected:
    explicit FinancesTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"finances"_s));
        driver->wait(2);
    }
    enum Period { Days, Weeks, Seasons };
    // Chooses how long the sheets are that the balance and the charts show.
    void choose(Period period)
    {
        parts<GUI_KQ_TabSheet>().back()->select(period);
        driver->wait(1);
    }
    // Moves the slider of a ticket price, as the player does before he taps OK.
    void moveSlider(double nPrice)
    {
        parts<GUIMarkedRangeThermometer>().front()->currentValue(nPrice);
        driver->wait(0.2);
    }
    // Returns how a price is shown that the player has changed and not saved.
    static QString change(qint64 nSaved, qint64 nChosen)
    {
        return Conversion::currency(double(nSaved)) + u" → "_s + Conversion::currency(double(nChosen));
    }
    // Takes all that was earned and spent out of a sheet.
    static void empty(Value sheet)
    {
        const Value::Members columns = sheet.members();
        for (const auto& [sColumn, value] : columns)
            if (value.toNumber() > 0 && !sColumn.endsWith(u"id") && !sColumn.startsWith(u"season") &&
                sColumn != u"stamp" && sColumn != u"is_current")
                sheet.set(sColumn, 0);
    }
    void shotAll(const QString& size)
    {
        shot(u"finances-balance"_s + size);
        tap(u"PLAYERS"_s);
        shot(u"finances-balance-open"_s + size);
        tap(u"CHARTS"_s);
        tap(u"Cash in hand"_s);
        shot(u"finances-charts"_s + size);
        tap(u"CASHBOOK"_s);
        shot(u"finances-cashbook"_s + size);
        tap(u"PRICES"_s);
        shot(u"finances-prices"_s + size);
    }
};

class WideFinancesTest : public FinancesTest {
protected:
    WideFinancesTest() : FinancesTest({2400, 1080}) {}
};

} // namespace

TEST_F(FinancesTest, Look)
{
    // Weeks begin on Monday.
    EXPECT_TRUE(driver->sees(u"13.11.2023 - 19.11.2023"_s));
    shotAll({});
}

TEST_F(WideFinancesTest, Look) { shotAll(u"-2400"_s); }

// Each tap on a section's head counts, also the second of two quick ones.
TEST_F(FinancesTest, ASectionClosesAsQuicklyAsItOpens)
{
    const auto group = parts<GUIAccordionGroup>().front();
    const QPointF head = driver->placeOf(u"PLAYERS"_s);
    driver->tapAtOnce(head);
    EXPECT_TRUE(group->bIsOpen());
    driver->tapAtOnce(head);
    EXPECT_FALSE(group->bIsOpen());
}

// Each sheet begins at midnight on the server's clock, when it is still the evening before in New York.
TEST_F(FinancesTest, TheSheetsKeepTheirDaysWestOfTheServer)
{
    driver->clock.setTimeZone(QTimeZone("America/New_York"));
    game().rebuild();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"13.11.2023 - 19.11.2023"_s));
    choose(Days);
    EXPECT_TRUE(driver->sees(u"Tuesday"_s));
    EXPECT_TRUE(driver->sees(u"14.11.2023"_s));
}

// When it is noon on this island, the server still has the evening before.
TEST_F(FinancesTest, TheSheetsKeepTheirSeasonsFarEastOfTheServer)
{
    driver->clock.setTimeZone(QTimeZone("Pacific/Kiritimati"));
    game().rebuild();
    driver->wait(2);
    choose(Seasons);
    EXPECT_TRUE(driver->sees(u"At the start of season 5/2023"_s));
    EXPECT_TRUE(driver->sees(u"03.11.2023 - 30.11.2023"_s));
}

TEST_F(FinancesTest, TheSheetsKeepTheirDaysWhereTheServerDoesNotTellItsClock)
{
    DataStorage::dataConfigGeneral()->timezone_offset = std::numeric_limits<double>::quiet_NaN();
    game().rebuild();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"13.11.2023 - 19.11.2023"_s));
}

TEST_F(FinancesTest, AWeekBeginsOnMondayAlsoWhenTheClocksChange)
{
    // Half past eleven in the evening, in Berlin, on the Sunday that has 25 hours.
    constexpr int SundayNight = 1'698'618'600;
    driver->clock.setTimeZone(QTimeZone("Europe/Berlin"));
    const QList<Value> weeks = host.rows().table(u"income"_s);
    Value sheet = weeks[weeks.size() - 2];
    sheet.set(u"stamp"_s, SundayNight);
    // Lets the player leave the screen and come back, so that it reads the sheets anew.
    RemoteServiceCache::getInstance()->deleteAll();
    openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"bank"_s));
    openScreen(UtilsViewScreen::getScreenClass(u"club"_s, u"finances"_s));
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"23.10.2023 - 29.10.2023"_s));
}

TEST_F(FinancesTest, ASetPriceCountsWhenTheServerHasIt)
{
    tap(u"PRICES"_s);
    tap(u"Cup and play-offs"_s);
    const Ref<Data_club> club = DataStorage::dataClub();
    const qint64 nLeague = club->arena_ticketprice_league;
    const auto set = [&](double nPrice) {
        moveSlider(nPrice);
        tap(u"OK"_s);
    };
    host.fail(GameHost::Fault::Refusal, u"setElement club arena_ticketprice"_s);
    set(31);
    EXPECT_NE(DataStorage::dataClub()->arena_ticketprice_cup, 31);
    // Closes the popup that tells of the refusal.
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None, u"setElement club arena_ticketprice"_s);
    // The slider still stands at the refused price, which a tap sends again.
    tap(u"OK"_s);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_cup, 31);
    set(32);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_cup, 32);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, nLeague);
    EXPECT_TRUE(driver->sees(u"€\u00A032"_s));
}

// The player is told of the refusal, and then sees the price beside the one that holds, as he has chosen it.
TEST_F(FinancesTest, APriceThatWasRefusedIsSentWithTheNextOne)
{
    tap(u"PRICES"_s);
    const qint64 nLeague = DataStorage::dataClub()->arena_ticketprice_league;
    const auto set = [&](double nPrice) {
        moveSlider(nPrice);
        driver->tap(u"OK"_s);
    };
    // The price for league matches is refused while the player already looks at that for the cup.
    host.fail(GameHost::Fault::Refusal, u"setElement club arena_ticketprice"_s);
    host.delayCalls(2000);
    set(40);
    tap(u"Cup and play-offs"_s);
    driver->wait(3);
    host.delayCalls(0);
    host.fail(GameHost::Fault::None, u"setElement club arena_ticketprice"_s);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(change(nLeague, 40)));
    set(33);
    driver->wait(1);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_cup, 33);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, 40);
}

// The player moves one price, looks at another one and at his money, and comes back. He always reads what holds and
// what he has changed, and saves all of it at once.
TEST_F(FinancesTest, APriceWaitsUntilItIsSaved)
{
    tap(u"PRICES"_s);
    const qint64 nLeague = DataStorage::dataClub()->arena_ticketprice_league;
    moveSlider(40);
    tap(u"Cup and play-offs"_s);
    shot(u"finances-prices-changed"_s);
    tap(u"CHARTS"_s);
    tap(u"PRICES"_s);
    EXPECT_TRUE(driver->sees(change(nLeague, 40)));
    tap(u"League"_s);
    EXPECT_EQ(parts<GUIMarkedRangeThermometer>().front()->currentValue(), 40);
    tap(u"Cup and play-offs"_s);
    moveSlider(33);
    tap(u"OK"_s);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_cup, 33);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, 40);
    EXPECT_FALSE(driver->sees(u"→"_s));
}

// What is saved on the other phone is a later choice than a price that waits here.
TEST_F(FinancesTest, APriceThatWaitsGivesWayToOneThatIsSavedElsewhere)
{
    tap(u"PRICES"_s);
    moveSlider(40);
    tap(u"Cup and play-offs"_s);
    moveSlider(12);
    Value club = host.rows().row(u"club.own"_s);
    club.set(u"arena_ticketprice_league"_s, 25);
    host.gateway().push(u"club"_s, club);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_FALSE(driver->sees(change(25, 40)));
    EXPECT_TRUE(driver->sees(change(22, 12)));
}

// The player forgets OK. Later he sets the same price in the stadium, and takes it back there after a bad match.
TEST_F(FinancesTest, APriceThatWasTakenBackIsNotSavedWithTheNextOne)
{
    tap(u"PRICES"_s);
    const qint64 nLeague = DataStorage::dataClub()->arena_ticketprice_league;
    moveSlider(40);
    const auto setInStadium = [this](qint64 nPrice) {
        tap(u"Stadium"_s);
        currentScreen()->componentMessenger()->dispatchMessage({u"stadium_details"_s, {}});
        driver->wait(1);
        tap(u"PRICES"_s);
        moveSlider(double(nPrice));
        tap(u"OK"_s);
        EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, nPrice);
    };
    setInStadium(40);
    setInStadium(nLeague);
    tap(u"Finances"_s);
    tap(u"PRICES"_s);
    EXPECT_FALSE(driver->sees(u"→"_s));
    tap(u"Friendlies"_s);
    moveSlider(11);
    tap(u"OK"_s);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_friendly, 11);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, nLeague);
}

TEST_F(FinancesTest, APriceOnItsWayIsNotTakenBackByTheNextOne)
{
    const auto set = [&](double nPrice) {
        moveSlider(nPrice);
        driver->tap(u"OK"_s);
        driver->wait(0.2);
    };
    tap(u"PRICES"_s);
    // The player goes to another page and comes back before the answer.
    host.delayCalls(3000);
    set(40);
    driver->tap(u"CASHBOOK"_s);
    driver->wait(0.2);
    driver->tap(u"PRICES"_s);
    driver->wait(0.2);
    EXPECT_TRUE(driver->sees(u"€\u00A040"_s));
    driver->wait(10);
    host.delayCalls(0);
    tap(u"Cup and play-offs"_s);
    set(33);
    driver->wait(1);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_cup, 33);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, 40);

    // A price that the server refuses meanwhile waits to be sent again.
    tap(u"League"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement club arena_ticketprice"_s);
    host.delayCalls(3000);
    set(45);
    driver->tap(u"CASHBOOK"_s);
    driver->wait(0.2);
    driver->tap(u"PRICES"_s);
    driver->wait(10);
    tap(u"OK"_s);
    EXPECT_TRUE(driver->sees(change(40, 45)));
}

TEST_F(FinancesTest, APriceThatWasSetOnAnotherDeviceStays)
{
    tap(u"PRICES"_s);
    tap(u"Cup and play-offs"_s);
    Value club = host.rows().row(u"club.own"_s);
    club.set(u"arena_ticketprice_league"_s, 27);
    host.gateway().push(u"club"_s, club);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"€\u00A027"_s); }, 60));
    moveSlider(33);
    tap(u"OK"_s);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_cup, 33);
    EXPECT_EQ(DataStorage::dataClub()->arena_ticketprice_league, 27);
}

TEST_F(FinancesTest, BalanceAndChartsShowTheSamePeriod)
{
    host.fail(GameHost::Fault::Refusal, u"getData incomeSeasons"_s);
    choose(Seasons);
    host.fail(GameHost::Fault::None, u"getData incomeSeasons"_s);
    tap(u"TRY AGAIN"_s);
    shot(u"finances-seasons"_s);
    EXPECT_TRUE(driver->sees(u"At the start of season 5/2023"_s));
    EXPECT_TRUE(driver->sees(u"Now"_s));
    tap(u"CHARTS"_s);
    EXPECT_TRUE(driver->sees(u"At the start of season 5/2023"_s));
    shot(u"finances-charts-seasons"_s);
    choose(Days);
    shot(u"finances-charts-days"_s);
    tap(u"BALANCE"_s);
    shot(u"finances-days"_s);
    EXPECT_TRUE(driver->sees(u"Tuesday"_s));
}

TEST_F(FinancesTest, TheHighestLineOfAChartTellsTheHighestAmount)
{
    const QList<Value> seasons = host.rows().table(u"v_income_season"_s);
    std::ranges::for_each(seasons, empty);
    Value(seasons.last()).set(u"players_sold"_s, 10'400'000);
    tap(u"CHARTS"_s);
    choose(Seasons);
    shot(u"finances-charts-amounts"_s);
    EXPECT_TRUE(driver->sees(u"10.4"_s));
}

TEST_F(FinancesTest, NowFollowsTheMoney)
{
    constexpr double Money = 2'500'000'000;
    host.gateway().push(u"v_club_resources"_s, Value::record({{u"money"_s, Money}}));
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(Conversion::currency(Money)); }, 120));
    // The rest of the client also knows that the club has it.
    EXPECT_EQ(DataStorage::dataClub()->money, Money);
}

TEST_F(FinancesTest, SheetsAndChartsFollowTheMoney)
{
    constexpr double Tickets = 7'654'321;
    const auto earn = [this](double nAmount) {
        Value week = host.rows().table(u"income"_s).last();
        week.set(u"visitors"_s, nAmount);
        host.gateway().push(u"v_club_resources"_s, Value::record({{u"money"_s, 2 * nAmount}}));
    };
    const auto appears = [this](const QString& sText) {
        return driver->waitFor([&] { return driver->sees(sText); }, 60);
    };
    // The section that the player reads stays open.
    tap(u"BUILDINGS"_s);
    earn(Tickets);
    EXPECT_TRUE(appears(Conversion::currency(Tickets)));
    shot(u"finances-earned"_s);

    // The highest label of the chart is that of the week's whole income, in millions.
    tap(u"CHARTS"_s);
    EXPECT_TRUE(driver->sees(u"7.97"_s));
    earn(20 * Tickets);
    EXPECT_TRUE(appears(u"153"_s));
    tap(u"BALANCE"_s);
    EXPECT_TRUE(driver->sees(Conversion::currency(20 * Tickets)));

    // The week that the player has chosen stays the chosen one.
    tap(u"06.11.2023 - 12.11.2023"_s);
    earn(Tickets);
    driver->wait(60);
    EXPECT_EQ(DataStorage::dataClub()->money, 2 * Tickets);
    EXPECT_TRUE(driver->sees(u"At the start of week 11"_s));
}

// Bookings have no news of their own, so a kept answer counts only until the club's money or the day changes.
TEST_F(FinancesTest, WhatWasReadIsKeptUntilTheMoneyChanges)
{
    int nAsked = 0;
    host.gateway().on(u"getElements income_cashbook"_s, [&](const Call&, Answer& answer) {
        ++nAsked;
        answer.meta.set(u"caching"_s, 3600);
        for (const Value& booking : host.rows().table(u"income_cashbook"_s))
            answer.add(u"income_cashbook"_s, booking);
    });
    const auto comeToCashbook = [this] {
        tap(u"BALANCE"_s);
        tap(u"CASHBOOK"_s);
    };
    comeToCashbook();
    comeToCashbook();
    EXPECT_EQ(nAsked, 1);
    tap(u"BALANCE"_s);
    const auto earn = [this](int nMoney) {
        host.gateway().push(u"v_club_resources"_s, Value::record({{u"money"_s, nMoney}}));
        ASSERT_TRUE(driver->waitFor([=] { return DataStorage::dataClub()->money == nMoney; }, 60));
    };
    earn(123'456);
    comeToCashbook();
    EXPECT_EQ(nAsked, 2);
    // An answer that was on its way when the money changed may lack the booking. The player who looks at the cashbook
    // gets another one.
    tap(u"BALANCE"_s);
    earn(234'567);
    host.delayAnswers(40'000, {u"getElements income_cashbook"_s});
    tap(u"CASHBOOK"_s);
    earn(345'678);
    EXPECT_TRUE(driver->waitFor([&] { return nAsked == 4; }, 20));
}

TEST_F(FinancesTest, MatchesThatWereRefusedAreThereWhenThePlayerComesBack)
{
    const auto isListed = [this] { return parts<GUIDatagridContainer>().back()->dataGrid()->getNumOfRows() > 0; };
    host.fail(GameHost::Fault::Refusal, u"getElements match"_s);
    tap(u"PRICES"_s);
    tap(u"OK"_s);
    EXPECT_FALSE(isListed());
    host.fail(GameHost::Fault::None, u"getElements match"_s);
    tap(u"CHARTS"_s);
    tap(u"PRICES"_s);
    EXPECT_TRUE(isListed());
}

TEST_F(FinancesTest, MatchesAndBookingsAreAddedWhileThePlayerLooks)
{
    constexpr double Day = 24 * 3600 * 1000.0;
    tap(u"PRICES"_s);
    driver->clock.sleep(Day);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"15.11.2023"_s); }, 60));
    tap(u"CASHBOOK"_s);
    driver->clock.sleep(Day);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"16.11.2023"_s); }, 60));
}

// The day has brought 1000 and cost 800. Of the costs 300, the "debit", have no line of their own, but count all the
// same.
TEST_F(FinancesTest, TheResultIsOfTheTotals)
{
    Value today = host.rows().table(u"income_daily"_s).last();
    empty(today);
    today.set(u"bank_interest"_s, 500);
    today.set(u"v_reserved_back"_s, 1000);
    today.set(u"debit"_s, 300);
    choose(Days);
    EXPECT_FALSE(driver->sees(u"Youth academy"_s));
    EXPECT_TRUE(driver->sees(Conversion::currency(800)));
    EXPECT_TRUE(driver->sees(Conversion::currency(200)));

    tap(u"Details"_s);
    EXPECT_TRUE(driver->sees(Conversion::currency(1000)));
    for (const QString& sGroup : {u"PLAYERS"_s, u"BUILDINGS"_s, u"STAFF"_s})
        tap(sGroup);
    EXPECT_FALSE(driver->sees(u"Youth academy"_s));
    EXPECT_TRUE(driver->sees(Conversion::currency(500)));
    shot(u"finances-result"_s);
}

TEST_F(FinancesTest, ANewWeekBeginsWhileThePlayerLooks)
{
    constexpr double Week = 7 * 24 * 3600 * 1000.0;
    driver->clock.sleep(Week);
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"20.11.2023 - 26.11.2023"_s); }, 60));
    // Before, the club was in its twelfth week.
    EXPECT_TRUE(driver->sees(u"At the start of week 13"_s));
}

// The only match that the gateway sends has begun half an hour ago. A match takes 90 minutes, so the list of past ones
// leaves it out.
TEST_F(FinancesTest, AListWithoutRowsSaysSo)
{
    host.gateway().on(u"getElements match"_s, [this](const Call& call, Answer& answer) {
        answer.add(u"match"_s, Value::record({{u"match_id"_s, 90001},
                                              {u"match_type"_s, call.parameters[u"match_type"_s]},
                                              {u"gmt_time"_s, std::floor(host.time()) - 1800}}));
    });
    RemoteServiceCache::getInstance()->deleteAll();
    tap(u"PRICES"_s);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_nolastmatch"_s)));
}

TEST_F(FinancesTest, TheCupsRoundFollowsTheClub)
{
    tap(u"PRICES"_s);
    Value club = host.rows().row(u"club.own"_s);
    const auto round = [](int n) {
        return GLocale::getLang(u"label_round_number_bracket"_s, Value::record({{u"0"_s, n}}));
    };
    EXPECT_TRUE(driver->sees(round(club[u"v_cup_round"_s].toInt())));
    club.set(u"v_cup_round"_s, 5);
    host.gateway().push(u"club"_s, club);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(round(5)));
}

TEST_F(FinancesTest, TheSavedPriceIsReadBesideThoseOfTheEnds)
{
    tap(u"PRICES"_s);
    const Ref<GUIMarkedRangeThermometer> slider = parts<GUIMarkedRangeThermometer>().front();
    for (const int nSaved : {0, 1, TicketPrices::MAX_TICKET_PRICE - 1, TicketPrices::MAX_TICKET_PRICE}) {
        moveSlider(nSaved);
        tap(u"OK"_s);
        moveSlider(20);
        shot(u"finances-price-%1"_s.arg(nSaved));
        const Ref<GUIText>& mark = slider->markLabel();
        ASSERT_TRUE(mark->bIsVisible());
        for (const Ref<GUIText>& text : parts<GUIText>(slider)) {
            const bool bIsApart =
                text->x() + text->textWidth() < mark->x() || mark->x() + mark->textWidth() < text->x();
            EXPECT_TRUE(text == mark || text->y() != mark->y() || bIsApart) << qPrintable(text->sText());
        }
    }
}
