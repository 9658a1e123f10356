#include "core/storage/Settings.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Writes.h"
#include "support/LargeIds.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

// What must hold for each order that a player can give.
namespace {

class WritesTest : public Hand, public testing::WithParamInterface<Write> {
protected:
    void choose() { Hand::choose(write); }
    // Gives the order.
    void send()
    {
        for (const QString& spot : write.taps)
            tap(spot);
    }
    // Does all that comes before the tap that gives the order, and returns the spot of that one.
    QString goToLastTap()
    {
        choose();
        // He isn't asked before he spends stars: the tap before that question is the last one.
        Settings::STARS_CONFIRMATION(false);
        QStringList taps = write.taps;
        if (taps.size() > 1 && taps.last() == u"USE")
            taps.removeLast();
        const QString last = taps.takeLast();
        for (const QString& spot : taps)
            tap(spot);
        return last;
    }
    int count() const { return host.count(write.call); }
    // Whether the player reads in time that the order has failed.
    bool isTold(double seconds = 1)
    {
        return driver->waitFor([this] { return driver->sees(GLocale::getLang(u"label_error_caps"_s)); }, seconds);
    }
    // Returns an argument of the order. A row's id is the second one of its call; all others stand in the last one.
    static Value argument(const QList<Value>& arguments, const QString& name)
    {
        return name == u"id" && arguments.at(1).isNumber() ? arguments.at(1) : arguments.last()[name];
    }
    // Returns values and their members as texts, to compare them.
    static QStringList texts(const QList<Value>& values)
    {
        QStringList all;
        for (const Value& value : values) {
            all.append(value.toText());
            for (const auto& [name, member] : value.members())
                all.append(name + u'=' + member.toText());
        }
        return all;
    }

    // Lets the screen read how things stand, as when the player comes back to it.
    void comeBack()
    {
        currentScreen()->hide();
        currentScreen()->show();
        driver->wait(0.7);
    }
    // The screen must show the same now as when the player comes back to it.
    void expectTheScreenUpToDate()
    {
        const QStringList shown = shownTexts();
        comeBack();
        driver->wait(2);
        EXPECT_EQ(shown.join(u'|').toStdString(), shownTexts().join(u'|').toStdString());
    }
    // Gives the order while an older answer is on its way, which must not undo what the screen shows of the order. The
    // answer takes nDelay seconds, and the order follows nPause seconds after the question.
    void orderDuringARead(double nDelay, double nPause)
    {
        choose();
        delayReads(nDelay);
        comeBack();
        // A window or a bubble over the screen has gone with it, and must be opened again.
        const bool isOnScreen = driver->sees(write.taps.first());
        if (!isOnScreen) {
            host.delayAnswers(0);
            driver->wait(nDelay);
            choose();
            delayReads(nDelay);
        }
        // Where the screen has nothing to read, the client asks for news.
        if (host.waiting() == 0) {
            NotificationSystem::getInstance()->forceTick();
            driver->wait(0.7);
        }
        EXPECT_GT(host.waiting(), 0);
        driver->wait(nPause);
        // The answers that are on their way are as slow as before, but not that to the order.
        host.delayAnswers(0);
        // A screen that takes no taps while it reads has him wait for the answer.
        driver->waitFor([] { return currentScreen()->getContent()->mouseChildren(); }, nDelay + 3);
        for (const QString& spot : write.taps) {
            driver->tap(spot);
            driver->wait(0.5);
        }
        // By then the bubble that tells of a purchase has closed, too.
        driver->wait(nDelay + 6);
        EXPECT_EQ(count(), 1);
        EXPECT_EQ(shownPurse(), purse());
        if (isOnScreen)
            expectTheScreenUpToDate();
    }
    void delayReads(double seconds)
    {
        host.delayAnswers(seconds * 1000, {u"getData"_s, u"getElement"_s, u"getElements"_s, u"processData tick"_s});
    }

    // Returns the club's money and stars at the server.
    std::pair<double, double> purse()
    {
        const Value resources = host.rows().row(u"v_club_resources"_s);
        return {resources[u"money"_s].toNumber(), resources[u"stars"_s].toNumber()};
    }
    // Returns the money and the stars that the client knows of.
    static std::pair<double, double> shownPurse()
    {
        const Data_v_club_resources& resources = *DataStorage::dataVirtualClubResources();
        return {resources.money, resources.stars};
    }

    const Write& write = GetParam();
};

} // namespace

INSTANTIATE_TEST_SUITE_P(All, WritesTest, testing::ValuesIn(writes()), rowName);

TEST_P(WritesTest, ARefusalIsToldAndTheNextTapSendsTheSame)
{
    // The order must name its rows by their ids, however large these are.
    useLargeIds();
    choose();
    host.fail(GameHost::Fault::Refusal, write.call);
    send();
    ASSERT_EQ(count(), 1);
    const QList<Value> sent = argumentsOf(write.call);
    for (const auto& [name, value] : write.parameters.members())
        EXPECT_EQ(withSmallIds(argument(sent, name)).toText(), value.toText()) << qPrintable(name);
    ASSERT_TRUE(isTold());
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None, write.call);
    // A refusal may close what was open: a card goes back into the book.
    if (!driver->sees(write.taps.first()))
        choose();
    send();
    EXPECT_EQ(count(), 2);
    EXPECT_EQ(texts(argumentsOf(write.call)), texts(sent));
    EXPECT_FALSE(isTold());
}

TEST_P(WritesTest, WhoHasLeftStillReadsARefusal)
{
    choose();
    host.fail(GameHost::Fault::Refusal, write.call);
    host.delayCalls(3000);
    for (const QString& spot : write.taps)
        driver->tap(spot);
    driver->wait(0.5);
    openScreen(classOf<GUIScreenFinances>());
    EXPECT_TRUE(isTold(10));
}

TEST_P(WritesTest, AfterALostAnswerItIsPaidOnce)
{
    choose();
    host.fail(GameHost::Fault::LostAnswer, write.call);
    for (const QString& spot : write.taps) {
        driver->wait(1);
        driver->tap(spot);
    }
    ASSERT_TRUE(driver->waitFor([this] { return count() > 0; }, 5));
    host.fail(GameHost::Fault::None, write.call);
    const auto paid = purse();
    driver->wait(8);
    EXPECT_FALSE(isTold());
    EXPECT_EQ(count(), write.isSentAgain ? 2 : 1);
    EXPECT_EQ(purse(), paid);
    EXPECT_EQ(shownPurse(), paid);
}

// The first tap has been answered when the second one comes, and the button may do something else by then.
TEST_P(WritesTest, OfTwoQuickTapsTheSecondOneDoesNothing)
{
    choose();
    QStringList taps = write.taps;
    const QString last = taps.takeLast();
    for (const QString& spot : taps)
        tap(spot);
    // The second tap could give another order of the same kind, such as "processData bank" with other words behind it.
    const QString kind = write.call.section(u' ', 0, 1);
    const int before = host.count(kind);
    const QPointF place = driver->placeOf(last);
    driver->tap(place);
    driver->wait(0.15);
    tap(place);
    // What only sets a value, such as a check box, may be set and set back.
    EXPECT_LE(host.count(kind), before + (write.isSentAgain ? 2 : 1));
    EXPECT_GT(host.count(kind), before);
}

// What asks back before the order may come up where he has just tapped, and he taps on without reading it.
TEST_P(WritesTest, AQuickSeriesOfTapsOnlyAsksForIt)
{
    if (write.taps.size() < 2 || write.isSentAgain)
        GTEST_SKIP() << "One tap gives it, or the next one changes it again.";
    choose();
    const QRectF first = driver->find(write.taps.first())->bounds(nullptr);
    tap(write.taps.first());
    const QRectF both = first & driver->find(write.taps.last())->bounds(nullptr);
    if (both.isEmpty())
        GTEST_SKIP() << "The two taps are in two places.";
    const QString no = driver->sees(u"cancelAction"_s) ? u"cancelAction"_s : u"CANCEL"_s;
    if (driver->sees(no))
        tap(no);
    choose();
    for (int i = 0; i < 5; ++i) {
        driver->tapAtOnce(both.center());
        driver->wait(0.18);
    }
    driver->wait(2);
    EXPECT_EQ(count(), 0);
}

// A player who closes a bubble may tap anywhere. What he hits is ordered by his next tap only.
TEST_P(WritesTest, TheTapThatClosesABubbleDoesNotGiveIt)
{
    // They cost him nothing, or can be taken back. In the training only the very tap that closes the bubble is ignored.
    static const QStringList leftOut = u"Note YouthLineUp Training Pack ScratchCardCollected"_s.split(u' ');
    if (leftOut.contains(QString::fromLatin1(write.name)))
        GTEST_SKIP() << "This tap may give it.";
    const QString last = goToLastTap();
    const QPointF button = driver->placeOf(last);
    for (const Node* node = driver->find(last); node; node = node->parent())
        if (as<const GUIWindow>(node) || as<const GUISimpleContextContainer>(node))
            GTEST_SKIP() << "What has opened with the button has closed all bubbles.";
    // A small bubble in the corner of the header.
    const auto bubble =
        make<GUIContextContainer>(as<GUIElement>(driver->find(u"settings"_s).get()), nullptr, GUIElement::BuildLater);
    bubble->setSize(80, 50);
    driver->wait(1);
    ASSERT_FALSE(bubble->hitTestPoint(button));
    // Whoever taps twice has only closed the bubble, too.
    driver->tap(button);
    EXPECT_FALSE(bubble->bOpen());
    driver->wait(0.15);
    tap(button);
    EXPECT_EQ(count(), 0);
    tap(button);
    EXPECT_EQ(count(), 1);
}

// The answer has left the host before the order comes there, and reaches the client after it.
TEST_P(WritesTest, AnOldAnswerDoesNotUndoIt) { orderDuringARead(9, 3); }

// The answer comes while the order still waits to leave.
TEST_P(WritesTest, AnAnswerBeforeItDoesNotUndoIt) { orderDuringARead(2.5, 0); }

// The order is given on the other phone, while the screen is open on this one.
TEST_P(WritesTest, TheOtherPhoneShowsIt)
{
    // Within this time the client asks for news.
    constexpr double Tick = 36;
    // Gives the order here first, where it is refused, to learn its arguments.
    choose();
    host.fail(GameHost::Fault::Refusal, write.call);
    send();
    const QList<Value> order = argumentsOf(write.call);
    if (isTold())
        tap(u"OK"_s);
    host.fail(GameHost::Fault::None, write.call);
    comeBack();
    driver->wait(2);
    callFromOtherPhone(write.call.section(u' ', 0, 0), order);
    driver->wait(Tick);
    expectTheScreenUpToDate();
}

// On a slow line he taps on because nothing happens. The answer comes between two taps, and the next one meets a button
// that does the opposite by then.
TEST_P(WritesTest, WhoTapsOnWhileItIsOnItsWayGivesItOnce)
{
    if (write.isSentAgain)
        GTEST_SKIP() << "It only sets a value.";
    constexpr double Pause = 0.38, Late = 0.95;
    const QString last = goToLastTap();
    driver->wait(1);
    const QPointF place = driver->placeOf(last);
    const QString kind = write.call.section(u' ', 0, 1);
    const int before = host.count(kind);
    host.delayAnswers(Late * 1000, {write.call});
    for (int i = 0; i < 5; ++i) {
        driver->tapAtOnce(place);
        driver->wait(Pause);
    }
    host.delayAnswers(0);
    driver->wait(3);
    EXPECT_EQ(host.count(kind), before + 1);
}
