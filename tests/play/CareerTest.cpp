// The career view: achievements, scratch cards and the prize draw.

#include "core/storage/Settings.h"
#include "core/util/Conversion.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUITextCounter.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "play/Play.h"
#include "runtime/display/Shape.h"
#include "views/career/screens/achievements/GUIScreenAchievements.h"
#include "views/career/screens/tombola/GUIScratchCardField.h"
#include "views/career/screens/tombola/GUIScreenTombola.h"
#include "views/career/screens/tombola/GUITombolaPrevDrawElement.h"
#include "views/career/screens/tombola/GUITombolaScratchCardRightContainer.h"

#include <QScopeGuard>
#include <QTimeZone>

namespace {

struct CareerTest : Play {
    // Returns the part to be rubbed of the topmost scratch card.
    GUIScratchCardField* field() const { return parts<GUIScratchCardField>().back(); }
    // Rubs the card in strokes from side to side, the first and the last at these shares of its height.
    void rub(double yFrom = 0.2, double yTo = 0.8)
    {
        const Ref<GUIScratchCardField> under = field();
        const auto at = [&](double x, double y) {
            return under->localToGlobal({x * under->width(), y * under->height()});
        };
        for (double y = yFrom; y <= yTo; y += 0.3)
            driver->drag(at(0.02, y), at(0.98, y));
        driver->wait(1);
    }
    // Adds a card to the one that the club has at first. Its prize may be for a footballer. The cards are scratched
    // from the last to the first.
    Value addCard(const Value& prize, int footballer = 0)
    {
        return host.rows().add(u"lottery_booth_ticket"_s, Value::record({{u"status"_s, u"created"},
                                                                         {u"type"_s, prize[u"type"_s]},
                                                                         {u"foreign_id"_s, footballer},
                                                                         {u"value"_s, prize[u"amount"_s]},
                                                                         {u"v_dataLotteryBoothPrize"_s, prize}}));
    }
};

} // namespace

TEST_F(CareerTest, AchievementsAreListedByCategory)
{
    open<GUIScreenAchievements>();
    EXPECT_TRUE(driver->sees(u"Latest achievements"_s));
    // The club has as many of them as the list shows.
    EXPECT_TRUE(driver->sees(u"6/12"_s));
    const QString sInvitation = u"Tap an achievement with a ribbon to see its rewards."_s;
    EXPECT_TRUE(driver->sees(sInvitation));
    shot(u"achievements"_s);
    // The club has just reached this one.
    tap(u"Cup fever"_s);
    EXPECT_TRUE(driver->sees(u"Reached on"_s));
    driver->tap(u"LIST"_s);
    driver->wait(1);
    // The category of the club's latest achievement is open already.
    driver->tap(u"COMBINED"_s);
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"Home of the fans"_s); }, 5));
    driver->tap(u"Home of the fans"_s);
    EXPECT_TRUE(driver->sees(u"Rare pack"_s));
    EXPECT_FALSE(driver->sees(sInvitation));
    shot(u"achievements-combined"_s);
    driver->tap(u"SINGLE"_s);
    driver->wait(1);
    driver->tap(u"Full staff room"_s);
    EXPECT_TRUE(driver->sees(u"Logo 5"_s));
    shot(u"achievements-rewards"_s);
    // A tap on the category's bar closes it.
    constexpr double BarAboveButton = 35;
    tap(driver->placeOf(u"SINGLE"_s) - QPointF(0, BarAboveButton));
    EXPECT_FALSE(driver->sees(u"SINGLE"_s));

    // The gateway says that the list is out of date. The view stays as it is, unless a new achievement has come.
    const auto outdate = [&] {
        host.gateway().push(u"v_cache_control"_s,
                            Value::record({{u"call"_s, u"getData"}, {u"context"_s, u"achievementInit"}}));
    };
    outdate();
    driver->wait(40);
    EXPECT_EQ(host.count(u"getData achievementInit"_s), 2);
    EXPECT_TRUE(driver->sees(u"Logo 5"_s));
    Value latest = host.rows().matching(u"club_achievement"_s, Value::record({{u"host_recent"_s, 1}})).last();
    latest.set(u"passed_stamp"_s, host.time());
    outdate();
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Overview"_s); }, 40));
    // The new one stands on top.
    EXPECT_LT(driver->placeOf(u"The first of many"_s).y(), driver->placeOf(u"Take your seats"_s).y());
    EXPECT_FALSE(driver->sees(u"Logo 5"_s));
}

TEST_F(CareerTest, ACardIsRubbedOpenAndCollected)
{
    host.rows().table(u"lottery_booth_ticket"_s).first().set(u"status"_s, u"redeemed");
    addCard(Value::record({{u"type"_s, u"money"}, {u"amount"_s, 25000}}));
    open<GUIScreenTombola>();
    host.fail(GameHost::Fault::Refusal, u"setElement lottery_booth_ticket"_s);
    // A single stroke is not enough.
    rub(0.2, 0.2);
    EXPECT_GT(field()->nOpenShare(), 0.2);
    EXPECT_EQ(host.count(u"setElement lottery_booth_ticket"_s), 0);
    shot(u"fair-rubbed"_s);
    rub();
    EXPECT_EQ(host.count(u"setElement lottery_booth_ticket scratch"_s), 1);
    driver->tap(u"OK"_s);
    driver->wait(1);
    // The gateway has refused, so the card is covered again.
    EXPECT_FALSE(field()->bIsOpen());

    host.fail(GameHost::Fault::None);
    rub();
    EXPECT_TRUE(field()->bIsOpen());
    EXPECT_EQ(host.count(u"setElement lottery_booth_ticket scratch"_s), 2);
    shot(u"fair-open"_s);
    // The field is also open when the player comes back.
    open<GUIScreenAchievements>();
    open<GUIScreenTombola>();
    EXPECT_TRUE(field()->bIsOpen());
    const double money = DataStorage::dataClub()->money;
    driver->tap(u"COLLECT"_s);
    driver->wait(1);
    EXPECT_EQ(DataStorage::dataClub()->money, money + 25000);
    EXPECT_TRUE(parts<GUIScratchCardField>().empty());
    shot(u"fair-no-card"_s);

    driver->tap(u"buy5"_s);
    driver->tap(u"USE"_s);
    driver->wait(1);
    EXPECT_EQ(parts<GUIScratchCardField>().size(), 5U);
    shot(u"fair-five-cards"_s);
}

TEST_F(CareerTest, ACardIsScratchedOnceThoughTheAnswerIsLost)
{
    open<GUIScreenTombola>();
    host.fail(GameHost::Fault::LostAnswer, u"setElement lottery_booth_ticket"_s);
    rub();
    host.fail(GameHost::Fault::None);
    driver->wait(8);
    EXPECT_TRUE(field()->bIsOpen());
    EXPECT_EQ(host.count(u"setElement lottery_booth_ticket scratch"_s), 1);
    driver->tap(u"COLLECT"_s);
    driver->wait(1);
    EXPECT_TRUE(parts<GUIScratchCardField>().empty());
}

TEST_F(CareerTest, ACollectedCardFadesBeforeTheOthersMove)
{
    const auto end = qScopeGuard([] { Settings::bHasEffects = false; });
    Settings::bHasEffects = true;
    addCard(Value::record({{u"type"_s, u"money"}, {u"amount"_s, 25000}}));
    open<GUIScreenTombola>();
    // Sparks fly while the card is rubbed.
    driver->hold(driver->placeOf(field()), 0.1);
    EXPECT_FALSE(parts<Shape>(field()).empty());
    driver->shot(u"fair-sparks"_s);
    rub();
    EXPECT_TRUE(parts<Shape>(field()).empty());
    const double xBefore = field()->localToGlobal({}).x();
    driver->tap(u"COLLECT"_s);
    driver->waitFor([&] { return field()->parent()->alpha() < 1; }, 1);
    EXPECT_EQ(parts<GUIScratchCardField>().size(), 2U);
    driver->wait(1);
    ASSERT_EQ(parts<GUIScratchCardField>().size(), 1U);
    // The other card lay to the left, below this one. Now it is in the middle.
    const GUIElement& panel = *parts<GUIInfoContainer>(currentScreen()).front();
    EXPECT_NEAR(field()->localToGlobal({field()->width() / 2, 0}).x(), panel.localToGlobal({panel.width() / 2, 0}).x(),
                2);
    EXPECT_LT(field()->localToGlobal({}).x(), xBefore);
}

// A free card comes with the answer to the scratching. On top it would hide what the player has won.
TEST_F(CareerTest, AFreeCardWaitsForTheScratchedOne)
{
    open<GUIScreenTombola>();
    host.gateway().push(u"lottery_booth_ticket"_s,
                        addCard(Value::record({{u"type"_s, u"money"}, {u"amount"_s, 25000}})));
    rub();
    EXPECT_EQ(parts<GUIScratchCardField>().size(), 2U);
    EXPECT_TRUE(field()->bIsOpen());
    driver->tap(u"COLLECT"_s);
    driver->wait(1);
    ASSERT_EQ(parts<GUIScratchCardField>().size(), 1U);
    EXPECT_FALSE(field()->bIsOpen());
}

TEST_F(CareerTest, AClosedFairSellsNothing)
{
    host.rows().table(u"lottery_booth_ticket"_s).first().set(u"status"_s, u"redeemed");
    open<GUIScreenTombola>();
    EXPECT_TRUE(driver->sees(u"Next free card in"_s));
    const Value closed = Value::record({{u"action"_s, u"disable_functionality"}});
    host.gateway().push(u"v_disabled_views"_s, Value::record({{u"career"_s, Value::record({{u"tombola"_s, closed}})}}));
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"Needed: FAIR"_s); }, 40));
    driver->tap(u"buy1"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"Needed: Fairground"_s));
    EXPECT_FALSE(driver->sees(u"USE"_s));
    shot(u"fair-closed"_s);
}

// The countdown goes by whole seconds, and the promotion ends between two of them.
TEST_F(CareerTest, ThePromotionEndsWithItsCountdown)
{
    startAndLogIn();
    Value booth = host.rows().row(u"v_config_lottery_booth"_s);
    const double end = std::floor(host.time()) + 60;
    host.gateway().on(u"processData refreshLottery"_s, [&](const Call&, Answer& answer) {
        Value now = booth.copyOfMembers();
        now.set(u"promo_end"_s, host.time() < end ? end : 0);
        answer.notify(u"v_config_lottery_booth"_s, now);
    });
    booth.set(u"promo_end"_s, end);
    host.gateway().push(u"v_config_lottery_booth"_s, booth);
    // The client asks for news every half minute.
    driver->wait(35);
    open<GUIScreenTombola>();
    const auto countdowns = [&] {
        return parts<GUITextCounter>(parts<GUITombolaScratchCardRightContainer>().front()).size();
    };
    // Looks between two of the countdown's seconds.
    driver->wait(0.4);
    EXPECT_EQ(countdowns(), 1);
    driver->wait(end - host.time() + 10);
    EXPECT_EQ(countdowns(), 0);
}

TEST_F(CareerTest, ABetterFootballerAndALoanPlayerAreWon)
{
    // The card that brings a midfielder on loan, and a footballer of the club.
    constexpr int LoanMidfielder = 152, PierreDelacour = 31015;
    addCard(Value::record({{u"type"_s, u"card"}, {u"amount"_s, 1}, {u"foreign_id"_s, LoanMidfielder}}));
    addCard(Value::record({{u"type"_s, u"upvaluation"}, {u"subtype"_s, u"def"}, {u"amount"_s, 150}}), PierreDelacour);
    open<GUIScreenTombola>();
    rub();
    shot(u"fair-skill"_s);
    driver->tap(u"COLLECT"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"PIERRE DELACOUR"_s));
    shot(u"fair-better-player"_s);
    driver->tap(u"OK"_s);
    driver->wait(1);
    rub();
    driver->tap(u"COLLECT"_s);
    driver->wait(1);
    shot(u"fair-loan-player"_s);
    driver->tap(u"TAKE HIM"_s);
    EXPECT_FALSE(driver->sees(u"TAKE HIM"_s));
    EXPECT_EQ(parts<GUIScratchCardField>().size(), 1U);
}

TEST_F(CareerTest, TheWinnerIsShownWhenThePlayerWantsToKnow)
{
    const auto end = qScopeGuard([] { Settings::bHasEffects = false; });
    Settings::bHasEffects = true;
    QList<Value> draws = host.rows().table(u"tombola"_s);
    draws.last().set(u"stamp_drawing"_s, std::floor(host.time()) + 60);
    // The draw before took place late in the evening, where the player is.
    const QTimeZone zone = driver->clock.timeZone();
    const QDate yesterday = QDateTime::fromSecsSinceEpoch(qint64(host.time()), zone).date().addDays(-1);
    const auto at = [&](int nHour) { return yesterday.startOfDay(zone).toSecsSinceEpoch() + nHour * 3600; };
    draws[draws.size() - 2].set(u"stamp_drawing"_s, at(23));
    open<GUIScreenTombola>(UserEventJumpLink::create(u"career_tombola_tombola"_s));
    EXPECT_EQ(host.count(u"getData lotteryBoothTickets"_s), 0) << "the link leads past the scratch cards";
    EXPECT_TRUE(driver->sees(u"Ingrid"_s));
    EXPECT_TRUE(driver->sees(Conversion::stampToDateString(at(12))));
    shot(u"fair-draw"_s);
    // When the countdown is over, the new winner's place is covered. Ingrid, who won last, is below it, and Jonas, who
    // won before her, has no place any more.
    const double left = host.rows().table(u"tombola"_s).last()[u"stamp_drawing"_s].toNumber() - host.time();
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"The winner is being drawn."_s); }, left + 2));
    // Jonas fades first; then Ingrid moves down.
    driver->wait(0.2);
    EXPECT_TRUE(driver->sees(u"Jonas"_s));
    shot(u"fair-handover"_s);
    driver->wait(1.5);
    EXPECT_TRUE(driver->sees(u"Ingrid"_s));
    EXPECT_FALSE(driver->sees(u"Jonas"_s));
    shot(u"fair-drawing"_s);
    // The winner is not known yet, so a tap uncovers nothing.
    driver->tap(u"WHO HAS WON?"_s);
    EXPECT_TRUE(driver->sees(u"WHO HAS WON?"_s));
    // The host draws ten seconds after the countdown, and the client asks for news every half minute.
    driver->wait(70);
    EXPECT_TRUE(driver->sees(u"until the next prize draw"_s));
    ASSERT_TRUE(driver->sees(u"WHO HAS WON?"_s));
    driver->tap(u"WHO HAS WON?"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"WHO HAS WON?"_s));
    EXPECT_EQ(parts<GUITombolaPrevDrawElement>().size(), 2U);
    shot(u"fair-drawn"_s);
}

// The list has only two draws, so that the next one stands among them. Until its time comes there is nothing to
// uncover.
TEST_F(CareerTest, TheFirstDrawsAreShownBeforeTheyAreHeld)
{
    QList<Value> draws = host.rows().table(u"tombola"_s);
    host.rows().remove(u"tombola"_s, draws.first());
    draws.last().set(u"stamp_drawing"_s, std::floor(host.time()) + 60);
    open<GUIScreenTombola>(UserEventJumpLink::create(u"career_tombola_tombola"_s));
    EXPECT_EQ(parts<GUITombolaPrevDrawElement>().size(), 2U);
    EXPECT_FALSE(driver->sees(u"WHO HAS WON?"_s));
    shot(u"fair-first-draws"_s);
    const auto button = [this] { return parts<GUI_KQ_Button>(parts<GUITombolaPrevDrawElement>().front()); };
    ASSERT_TRUE(driver->waitFor([&] { return !button().empty(); }, 60));
    EXPECT_FALSE(button().front()->bEnabled());
    ASSERT_TRUE(driver->waitFor([&] { return button().front()->bEnabled(); }, 60));
    tap(u"WHO HAS WON?"_s);
    EXPECT_TRUE(button().empty());
}

// The phone may have slept through the draw.
TEST_F(CareerTest, TheWinnerMayBeKnownBeforeTheCountdownEnds)
{
    Value draw = host.rows().table(u"tombola"_s).last();
    draw.set(u"stamp_drawing"_s, std::floor(host.time()) + 60);
    open<GUIScreenTombola>(UserEventJumpLink::create(u"career_tombola_tombola"_s));
    const Value winner = host.rows().byId(u"club"_s, 7003);
    draw.set(u"status"_s, u"finished");
    draw.set(u"v_club"_s, winner);
    draw.set(u"v_account"_s, host.rows().byId(u"account"_s, winner[u"account_id"_s]));
    host.gateway().push(u"tombola"_s, draw);
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"WHO HAS WON?"_s); }, 50));
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"The winner is being drawn."_s); }, 60));
    driver->tap(u"WHO HAS WON?"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"WHO HAS WON?"_s));
}
