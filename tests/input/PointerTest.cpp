#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Fingertip.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "support/Driver.h"

#include <gtest/gtest.h>

namespace {

// Writes down what its nodes hear: "left:click", or "stage<left:click" where the event has risen from left to the
// stage.
struct Ear : Object {
    QStringList heard;

    void hear(const Event& event)
    {
        QString name = as<Node>(event.currentTarget())->name();
        if (event.target() != event.currentTarget())
            name += u'<' + as<Node>(event.target())->name();
        heard.append(name + u':' + event.type());
    }

    void listen(Node* node, const QStringList& types)
    {
        for (const QString& type : types)
            node->addEventListener(type, {this, &Ear::hear});
    }

    QStringList take() { return std::exchange(heard, {}); }
};

const QStringList Presses = {PointerEvent::MOUSE_DOWN, PointerEvent::MOUSE_UP, PointerEvent::RELEASE_OUTSIDE,
                             PointerEvent::CLICK, PointerEvent::DOUBLE_CLICK};

// Here the name of a node tells what the game knows of others: a tap in a "bubble" is for nothing outside, one beside a
// "costly" target must come closer to it than usual, and "last" must be hit itself.
constexpr Fingertip::Rules Rules = {
    .frameOf = [](const Node* node) { return node->name() == u"bubble" ? as<const Sprite>(node) : nullptr; },
    .shareOfReach =
        [](const Sprite* target) {
            return target->name() == u"costly" ? 1 / 3.0 : target->name() == u"last" ? 0.0 : 1.0;
        }};

// Takes taps where it draws nothing.
struct Unseen : Sprite {
    bool ownContains(const QPointF& point) const override { return QRectF(700, 400, 12, 12).contains(point); }
};

// Two boxes side by side in a panel, on a stage with room around them.
struct PointerInput : testing::Test {
    PointerInput()
    {
        stage->name(u"stage"_s);
        panel->name(u"panel"_s);
        panel->addChild(left);
        panel->addChild(right);
        stage->addChild(panel);
    }

    static Ref<Sprite> box(const QString& name, double x)
    {
        const auto sprite = make<Sprite>();
        sprite->name(name);
        sprite->x(x);
        sprite->graphics().beginFill(0xFF0000);
        sprite->graphics().drawRect(0, 0, 100, 100);
        sprite->graphics().endFill();
        return sprite;
    }

    // The seconds after which a player has seen what his tap has done, and what has come up by itself.
    static constexpr double UntilSeen = 0.4, UntilSurprised = 0.25;
    const QPointF onLeft{50, 50}, onRight{250, 50}, beside{600, 600};
    Driver driver;
    Ref<Stage> stage = Stage::getInstance();
    Ref<Sprite> panel = make<Sprite>(), left = box(u"left"_s, 0), right = box(u"right"_s, 200);
    Ref<Ear> ear = make<Ear>();
    Pointer* pointer = Pointer::getInstance();
};

} // namespace

TEST_F(PointerInput, ATouchIsToldInOrder)
{
    ear->listen(left, Presses);
    ear->listen(stage, Presses);
    const struct {
        const char* what;
        QPointF press, release;
        QStringList heard;
    } touches[] = {
        {"a tap",
         onLeft,
         onLeft,
         {u"left:mouseDown"_s, u"stage<left:mouseDown"_s, u"left:mouseUp"_s, u"stage<left:mouseUp"_s, u"left:click"_s,
          u"stage<left:click"_s}},
        {"let go elsewhere",
         onLeft,
         onRight,
         {u"left:mouseDown"_s, u"stage<left:mouseDown"_s, u"stage<right:mouseUp"_s, u"left:releaseOutside"_s,
          u"stage<left:releaseOutside"_s}},
        {"let go beside everything",
         onLeft,
         beside,
         {u"left:mouseDown"_s, u"stage<left:mouseDown"_s, u"stage:mouseUp"_s, u"left:releaseOutside"_s,
          u"stage<left:releaseOutside"_s}},
        {"a tap on nothing", beside, beside, {u"stage:mouseDown"_s, u"stage:mouseUp"_s, u"stage:click"_s}},
        {"from nothing onto a box",
         beside,
         onLeft,
         {u"stage:mouseDown"_s, u"left:mouseUp"_s, u"stage<left:mouseUp"_s, u"stage:releaseOutside"_s}},
    };
    for (const auto& touch : touches) {
        pointer->press(touch.press);
        pointer->release(touch.release);
        EXPECT_EQ(ear->take(), touch.heard) << touch.what;
    }
}

// The first tap opens a window or closes it. The second one was meant for what lay there before.
TEST_F(PointerInput, ASecondTapIsOnlyForWhatHasAnsweredTheFirst)
{
    const Ref<Sprite> window = box(u"window"_s, 0);
    ear->listen(stage, {PointerEvent::CLICK});
    left->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { panel->addChild(window); }});
    window->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { panel->removeChild(window); }});
    right->addEventListener(PointerEvent::CLICK, {ear.get(), [] {}});
    const auto tap = [&](const QPointF& place) {
        driver.tapAtOnce(place);
        return ear->take().join(u' ');
    };
    for (const QString& name : {u"left"_s, u"window"_s}) {
        EXPECT_EQ(tap(onLeft), u"stage<%1:click"_s.arg(name));
        EXPECT_EQ(tap(onLeft + QPointF(5, 5)), u"");
        // The finger has moved there on purpose.
        EXPECT_EQ(tap(onRight), u"stage<right:click");
        EXPECT_EQ(tap(onRight), u"stage<right:click");
        driver.wait(UntilSeen);
    }
    // Whoever taps quickly down a list means each row.
    right->x(100);
    EXPECT_EQ(tap({90, 50}), u"stage<left:click");
    panel->removeChild(window);
    EXPECT_EQ(tap({110, 50}), u"stage<right:click");
    // The tap lets the same row show something else, as in a list that is filled anew.
    driver.wait(UntilSeen);
    right->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { pointer->cameUp(panel); }});
    EXPECT_EQ(tap({150, 50}), u"stage<right:click");
    EXPECT_EQ(tap({150, 50}), u"");
    // Whoever swipes there means what he sees.
    ear->listen(right, {SwipeEvent::SWIPE});
    driver.swipe(QPointF(150, 50), 1);
    EXPECT_EQ(ear->take().size(), 1);
}

// He taps something that opens, and goes on tapping. Meanwhile the panel is locked until the answer comes.
TEST_F(PointerInput, AQuickSeriesOfTapsOrdersNothing)
{
    int nOrders = 0;
    right->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { nOrders += pointer->mayOrder(); }});
    right->x(0);
    left->addEventListener(PointerEvent::CLICK, {ear.get(), [&] {
                                                     right->visible(true);
                                                     panel->mouseChildren(false);
                                                 }});
    // A tap takes 0.12 seconds longer than the pause after it.
    for (const double pause : {0.0, 0.18, 0.3}) {
        const auto tap = [&](int times) {
            for (; times > 0; --times) {
                driver.tapAtOnce(onLeft);
                driver.wait(pause);
            }
            return std::exchange(nOrders, 0);
        };
        right->visible(false);
        driver.wait(1);
        EXPECT_EQ(tap(2), 0);
        panel->mouseChildren(true);
        EXPECT_EQ(tap(8), 0) << pause;
        driver.wait(UntilSeen);
        EXPECT_EQ(tap(1), 1) << pause;
        EXPECT_EQ(tap(5), 0) << pause;
    }
}

// On a slow line the button is switched off until the answer comes, and he taps on because nothing happens.
TEST_F(PointerInput, WhoTapsOnWhileHisOrderIsOnItsWayGivesNoSecondOne)
{
    int nOrders = 0;
    const auto order = [&] {
        if (!pointer->mayOrder())
            return;
        ++nOrders;
        left->mouseEnabled(false);
        left->mouseChildren(false);
    };
    left->addEventListener(PointerEvent::CLICK, {ear.get(), order});
    for (const double pause : {0.4, 0.6, 0.8}) {
        for (const bool isAnswered : {false, false, true}) {
            driver.tapAtOnce(onLeft);
            driver.wait(pause / 2);
            if (isAnswered) {
                left->mouseEnabled(true);
                left->mouseChildren(true);
                pointer->cameUp(left);
            }
            driver.wait(pause / 2);
        }
        driver.tapAtOnce(onLeft);
        EXPECT_EQ(std::exchange(nOrders, 0), 1) << pause;
        // A second later he has seen it, and means another order.
        driver.wait(1);
        driver.tapAtOnce(onLeft);
        EXPECT_EQ(std::exchange(nOrders, 0), 1) << pause;
        left->mouseEnabled(true);
        left->mouseChildren(true);
        driver.wait(2);
    }
}

// The answer comes so quickly that the button is back before he taps again. He has not seen yet that it was done.
TEST_F(PointerInput, WhoTapsOnAfterAQuickAnswerGivesNoSecondOrder)
{
    int nOrders = 0;
    left->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { nOrders += pointer->mayOrder(); }});
    // Half a second between two taps, and then almost a whole one. A tap takes 0.12 seconds longer than the pause.
    for (const double pause : {0.38, 0.78}) {
        for (const double answer : {0.05, 0.2, 0.35}) {
            driver.tapAtOnce(onLeft);
            driver.wait(answer);
            pointer->cameUp(left);
            driver.wait(pause - answer);
            driver.tapAtOnce(onLeft);
            EXPECT_EQ(std::exchange(nOrders, 0), 1) << pause << ' ' << answer;
            driver.wait(2);
        }
    }
}

// Just before, he has tapped something else. Then his finger slips off the button, or stops a list that runs on.
TEST_F(PointerInput, WhoHasOnlySlippedOrStoppedAListOrdersWithHisNextTap)
{
    int nOrders = 0;
    bool runsOn = false;
    left->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { nOrders += pointer->mayOrder(); }});
    stage->addEventListener(PointerEvent::MOUSE_DOWN, {ear.get(), [&] {
                                                           if (runsOn)
                                                               Finger::getInstance()->take(stage);
                                                       }});
    driver.tapAtOnce(beside);
    driver.wait(0.3);
    pointer->press(onLeft);
    pointer->release(beside);
    driver.wait(0.3);
    driver.tapAtOnce(onLeft);
    EXPECT_EQ(std::exchange(nOrders, 0), 1);

    driver.wait(1);
    // What runs on takes no taps until it rests.
    panel->mouseChildren(false);
    runsOn = true;
    driver.tapAtOnce(onLeft);
    runsOn = false;
    panel->mouseChildren(true);
    driver.wait(0.4);
    driver.tapAtOnce(onLeft);
    EXPECT_EQ(nOrders, 1);
}

TEST_F(PointerInput, ATapBesideATargetMayOrder)
{
    Fingertip::init(Rules);
    const QPointF onTarget(12, 50), near(40, 50), tooFar(54, 50);
    int nOrders = 0;
    left->scaleX(0.2);
    left->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { nOrders += pointer->mayOrder(); }});
    const auto orders = [&](const QPointF& place) {
        driver.tapAtOnce(place);
        driver.wait(0.5);
        return std::exchange(nOrders, 0) > 0;
    };
    EXPECT_TRUE(orders(near));
    driver.wait(1);
    // He has missed it, and taps again at once.
    EXPECT_FALSE(orders(tooFar));
    EXPECT_TRUE(orders(onTarget));
    // An answer has brought it, and he may just be tapping on.
    pointer->cameUp(left);
    driver.wait(0.3);
    EXPECT_FALSE(orders(near));
    driver.wait(1);
    // His last tap has brought it in the same place, such as a question with its button.
    right->addEventListener(PointerEvent::CLICK, {ear.get(), [&] {
                                                      pointer->cameUp(left);
                                                      right->visible(false);
                                                  }});
    right->x(near.x());
    orders(near + QPointF(5, 0));
    EXPECT_TRUE(orders(near));
}

// Each message comes up in the place of the one before it.
TEST_F(PointerInput, WhoTapsAwayOneMessageAfterTheOtherWaitsForNone)
{
    // With this pause a tap takes 0.35 seconds. The player needs 0.4 to read.
    constexpr double Pause = 0.23;
    int nRead = 0;
    std::vector<Ref<Sprite>> messages;
    for (int i = 0; i < 8; ++i) {
        const Ref<Sprite> message = box(u"message"_s, 0);
        message->addEventListener(PointerEvent::CLICK, {ear.get(), [&, message = message.get()] {
                                                            ++nRead;
                                                            panel->removeChild(message);
                                                        }});
        panel->addChild(message);
        messages.push_back(message);
    }
    for (int nTaps = 0; nTaps < 8; ++nTaps) {
        driver.tapAtOnce(onLeft);
        driver.wait(Pause);
    }
    EXPECT_EQ(nRead, 4);
}

TEST_F(PointerInput, NoTapIsForWhatHasComeByItself)
{
    ear->listen(stage, {PointerEvent::CLICK});
    const auto tap = [&](const QPointF& place) {
        // The driver's tap() would wait until the player has seen what is there.
        driver.tapAtOnce(place);
        return ear->take().join(u' ');
    };
    tap(onLeft);
    pointer->cameUp(right);
    EXPECT_EQ(tap(onLeft), u"stage<left:click");
    EXPECT_EQ(tap(onRight), u"") << "wherever he has tapped before";
    driver.wait(UntilSurprised);
    EXPECT_EQ(tap(onRight), u"stage<right:click");
    EXPECT_EQ(tap(onRight), u"stage<right:click");
    // This one he has asked for himself.
    left->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { pointer->cameUp(right); }});
    tap(onLeft);
    EXPECT_EQ(tap(onRight), u"stage<right:click");
}

TEST_F(PointerInput, ATapBesideASmallTargetIsForIt)
{
    constexpr double Small = 12;
    panel->graphics().beginFill(0);
    panel->graphics().drawRect(0, 0, 1000, 600);
    panel->graphics().endFill();
    const auto dot = [&](const QString& name, const QPointF& place) {
        const Ref<Sprite> sprite = box(name, place.x());
        sprite->y(place.y());
        sprite->scaleX(Small / 100);
        sprite->scaleY(Small / 100);
        panel->addChild(sprite);
        ear->listen(sprite, {PointerEvent::MOUSE_DOWN, PointerEvent::MOUSE_UP, PointerEvent::CLICK});
        return sprite;
    };
    dot(u"near"_s, {300, 300});
    dot(u"far"_s, {350, 300});
    dot(u"last"_s, {600, 300});
    dot(u"beside"_s, {630, 300});
    dot(u"costly"_s, {400, 400});
    dot(u"plain"_s, {470, 500});
    // This target takes taps up to 15 pixels beside it, where nothing is seen.
    const Ref<Sprite> rimmed = dot(u"rimmed"_s, {520, 500});
    rimmed->graphics().beginFill(0, 0);
    rimmed->graphics().drawRect(-125, -125, 350, 350);
    rimmed->graphics().endFill();
    dot(u"seen"_s, {735, 400});
    const auto unseen = make<Unseen>();
    unseen->name(u"unseen"_s);
    panel->addChild(unseen);
    ear->listen(unseen, {PointerEvent::MOUSE_DOWN, PointerEvent::MOUSE_UP, PointerEvent::CLICK});
    // This target lies in a panel that is switched off.
    const Ref<Sprite> off = dot(u"off"_s, {300, 400});
    const auto closed = make<Sprite>();
    panel->addChild(closed);
    closed->addChild(off);
    closed->mouseEnabled(false);
    closed->mouseChildren(false);
    Fingertip::init(Rules);
    // This target is as large as a fingertip, and must be hit itself.
    ear->listen(right, {PointerEvent::CLICK});

    // The driver's finger may miss a target by 33 pixels, and so a costly one by 11.
    const QString tapped = u"%1:mouseDown %1:mouseUp %1:click"_s;
    const struct {
        const char* what;
        QPointF place;
        QString heard;
    } taps[] = {
        {"above it", {306, 280}, tapped.arg(u"near"_s)},
        {"farther than he can miss", {306, 260}, {}},
        {"between two", {325, 306}, tapped.arg(u"near"_s)},
        {"nearer to the other", {340, 306}, tapped.arg(u"far"_s)},
        {"what is switched off", off->bounds(nullptr).center(), {}},
        {"beside what is switched off", {306, 420}, {}},
        {"what costs something, from afar", {406, 430}, {}},
        {"what costs something, closely missed", {406, 420}, tapped.arg(u"costly"_s)},
        {"what must be hit itself", {592, 306}, {}},
        {"between that one and its neighbour", {619, 306}, tapped.arg(u"beside"_s)},
        {"what is large enough", {250, 120}, {}},
        {"nearer to a rim, but not to what is seen", {496, 506}, tapped.arg(u"plain"_s)},
        {"nearer to a target that draws nothing", {720, 406}, tapped.arg(u"unseen"_s)},
    };
    for (const auto& tap : taps) {
        driver.wait(1);
        driver.tap(tap.place);
        EXPECT_EQ(ear->take().join(u' '), tap.heard) << tap.what;
    }

    // A drag beside the target moves something there, or nothing.
    driver.wait(1);
    driver.drag(QPointF(306, 280), QPointF(306, 200));
    driver.swipe(QPointF(306, 280), 1);
    EXPECT_EQ(ear->take(), QStringList());
    // A panel that answers taps gets those that hit it.
    ear->listen(panel, {PointerEvent::CLICK});
    driver.tap(QPointF(306, 280));
    EXPECT_EQ(ear->take(), QStringList(u"panel:click"_s));
}

TEST_F(PointerInput, ATapThatHasDoneSomethingIsForNoNeighbour)
{
    Fingertip::init(Rules);
    ear->listen(left, {PointerEvent::CLICK});
    // The box ends 20 pixels left of the tap.
    left->scaleX(0.2);
    const QPointF beside(40, 50);
    const auto tap = [&] {
        driver.tap(beside);
        return ear->take().size();
    };
    EXPECT_EQ(tap(), 1);

    // This tap closes a bubble.
    const Ref<Sprite> bubble = box(u"bubble"_s, 400);
    const Listener close(bubble.get(), [&] {
        pointer->closesBubble();
        bubble->visible(false);
    });
    stage->addChild(bubble);
    driver.wait(1);
    stage->addEventListener(PointerEvent::MOUSE_DOWN, close);
    EXPECT_EQ(tap(), 0);
    EXPECT_FALSE(bubble->visible());
    stage->removeEventListener(PointerEvent::MOUSE_DOWN, close);

    // Now the tap hits an open bubble, and the target lies outside.
    driver.wait(1);
    bubble->visible(true);
    bubble->x(25);
    EXPECT_EQ(tap(), 0);
    bubble->visible(false);

    // The first tap takes `right` away. The second one comes too soon to mean what lies beside that.
    right->x(25);
    right->scaleX(0.2);
    right->addEventListener(PointerEvent::CLICK, {ear.get(), [&] { right->visible(false); }});
    driver.wait(1);
    EXPECT_EQ(tap(), 0);
    EXPECT_EQ(tap(), 0);
    driver.wait(1);
    EXPECT_EQ(tap(), 1);
}

TEST_F(PointerInput, ListenersCannotRedirectARelease)
{
    struct Trickster : Object {
        Ref<Sprite> box;
        void hide() { box->visible(false); }
        void ignorePointer() { box->mouseEnabled(false); }
    };
    const auto trickster = make<Trickster>();
    trickster->box = left;
    ear->listen(left, Presses);

    left->addEventListener(PointerEvent::MOUSE_UP, {trickster.get(), &Trickster::hide});
    pointer->press(onLeft);
    pointer->release(onLeft);
    EXPECT_EQ(ear->take(), QStringList({u"left:mouseDown"_s, u"left:mouseUp"_s, u"left:click"_s}));

    // A box that no longer takes the pointer once it is pressed still hears that the touch ends.
    left->visible(true);
    left->addEventListener(PointerEvent::MOUSE_DOWN, {trickster.get(), &Trickster::ignorePointer});
    pointer->press(onLeft);
    pointer->release(onLeft);
    EXPECT_EQ(ear->take(), QStringList({u"left:mouseDown"_s, u"left:releaseOutside"_s}));
}

TEST_F(PointerInput, ALostTouchEndsWithoutAClick)
{
    ear->listen(left, Presses);
    ear->listen(stage, {PointerEvent::MOUSE_UP, PointerEvent::CLICK});
    const QStringList lost = {u"left:mouseDown"_s, u"stage:mouseUp"_s, u"left:releaseOutside"_s};

    pointer->press(onLeft);
    pointer->cancel();
    pointer->release(onLeft);
    EXPECT_EQ(ear->take(), lost);

    pointer->press(onLeft);
    pointer->move({-1, 50});
    pointer->move(onLeft);
    pointer->release(onLeft);
    EXPECT_EQ(ear->take(), lost);
}

TEST_F(PointerInput, EntersAndLeavesEachNodeOnce)
{
    for (Node* node : {panel.get(), left.get(), right.get()})
        ear->listen(node, {PointerEvent::ROLL_OVER, PointerEvent::ROLL_OUT});
    const struct {
        QPointF to;
        QStringList heard;
    } moves[] = {
        {onLeft, {u"panel:rollOver"_s, u"left:rollOver"_s}},
        {onLeft + QPointF(5, 5), {}},
        {onRight, {u"left:rollOut"_s, u"right:rollOver"_s}},
        {beside, {u"right:rollOut"_s, u"panel:rollOut"_s}},
    };
    for (const auto& move : moves) {
        pointer->move(move.to);
        EXPECT_EQ(ear->take(), move.heard);
    }
    pointer->press(onLeft);
    pointer->release(onLeft);
    ear->take();
    pointer->leave();
    EXPECT_EQ(ear->take(), QStringList({u"left:rollOut"_s, u"panel:rollOut"_s}));
    EXPECT_EQ(left->mousePosition(), onLeft);
}

TEST_F(PointerInput, TellsQuickPairsOfClicksWhereAskedFor)
{
    ear->listen(panel, {PointerEvent::CLICK, PointerEvent::DOUBLE_CLICK});
    const QString click = u"panel<left:click"_s, doubleClick = u"panel<left:doubleClick"_s;
    const auto tapTwice = [&](double pause) {
        driver.tap(left);
        driver.wait(pause);
        driver.tap(left);
        return ear->take();
    };
    EXPECT_EQ(tapTwice(0), QStringList({click, click}));
    left->doubleClickEnabled(true);
    driver.wait(1);
    EXPECT_EQ(tapTwice(0), QStringList({click, click, doubleClick}));
    // A third one begins anew.
    driver.tap(left);
    EXPECT_EQ(ear->take(), QStringList(click));
    driver.wait(1);
    EXPECT_EQ(tapTwice(0.5), QStringList({click, click}));
}

TEST_F(PointerInput, AQuickWayIsASwipe)
{
    struct Swipes : Object {
        QList<QPoint> offsets;
        void add(const SwipeEvent& event) { offsets.append({event.offsetX(), event.offsetY()}); }
    };
    const auto swipes = make<Swipes>();
    right->graphics().beginFill(0);
    right->graphics().drawRect(-200, 0, 1000, 700);
    right->graphics().endFill();

    // Too far for a tap, also while nobody cares for swipes.
    ear->listen(right, {PointerEvent::MOUSE_UP, PointerEvent::CLICK});
    driver.swipe(QPointF(400, 300), 1);
    EXPECT_EQ(ear->take(), QStringList(u"right:mouseUp"_s));

    panel->addEventListener(SwipeEvent::SWIPE, {swipes.get(), &Swipes::add});
    ear->listen(panel, {SwipeEvent::SWIPE});
    driver.swipe(QPointF(400, 300), 1);
    EXPECT_EQ(ear->take(), QStringList({u"panel<right:swipe"_s, u"right:mouseUp"_s}));
    driver.swipe(QPointF(400, 300), -1);
    driver.swipe(QPointF(400, 300), 0, 1);
    driver.swipe(QPointF(400, 300), 0, -1);
    EXPECT_EQ(swipes->offsets, QList<QPoint>({{1, 0}, {-1, 0}, {0, 1}, {0, -1}}));

    // Neither a slanting way nor a slow one is a swipe.
    ear->take();
    driver.swipe(QPointF(400, 300), 1, 1);
    driver.drag(QPointF(400, 300), QPointF(600, 300));
    driver.tap(right);
    EXPECT_EQ(swipes->offsets.size(), 4);
}

TEST_F(PointerInput, ShowsWhatCanBeTapped)
{
    panel->buttonMode(true);
    EXPECT_EQ(pointer->cursorShape(), Qt::ArrowCursor);
    pointer->move(onLeft);
    EXPECT_EQ(pointer->cursorShape(), Qt::PointingHandCursor);
    pointer->cursor(u"ibeam"_s);
    EXPECT_EQ(pointer->cursorShape(), Qt::IBeamCursor);
    pointer->move(beside);
    pointer->cursor(u"auto"_s);
    EXPECT_EQ(pointer->cursorShape(), Qt::ArrowCursor);
    pointer->cursor(u"hand"_s);
    EXPECT_EQ(pointer->cursorShape(), Qt::PointingHandCursor);
}

TEST_F(PointerInput, WheelAndKeysRise)
{
    struct Wheel : Object {
        int steps = 0;
        void turn(const PointerEvent& event) { steps += event.delta(); }
    };
    const auto wheel = make<Wheel>();
    panel->addEventListener(PointerEvent::MOUSE_WHEEL, {wheel.get(), &Wheel::turn});
    pointer->wheel(onLeft, 3);
    pointer->wheel(beside, 3);
    EXPECT_EQ(wheel->steps, 3);

    ear->listen(stage, {KeyEvent::KEY_DOWN});
    driver.type(u"a"_s);
    stage->focus(left);
    driver.type(u"a"_s);
    EXPECT_EQ(ear->take(), QStringList({u"stage:keyDown"_s, u"stage<left:keyDown"_s}));
}
