#include "runtime/window/Window.h"

#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/window/Application.h"

#include <QLineEdit>
#include <QTest>

#include <gtest/gtest.h>

namespace {

struct Log : Object {
    QStringList lines;
    void add(const PointerEvent& event)
    {
        lines.append(event.type() + u' ' + QString::number(event.stagePosition().x()));
    }
    QStringList take() { return std::exchange(lines, {}); }
};

} // namespace

TEST(Window, OneFingerPlays)
{
    const auto log = make<Log>();
    const Ref<Stage> stage = Stage::getInstance();
    for (const Literal& type :
         {PointerEvent::MOUSE_DOWN, PointerEvent::MOUSE_MOVE, PointerEvent::MOUSE_UP, PointerEvent::CLICK})
        stage->addEventListener(type, {log.get(), &Log::add});
    Window window({400, 300});
    EXPECT_EQ(stage->size(), QSize(400, 300));
    const std::unique_ptr<QPointingDevice> device(QTest::createTouchDevice());
    QPointingDevice* screen = device.get();

    // A second finger comes and goes, and the game hears nothing of it.
    QTest::touchEvent(&window, screen).press(0, {10, 10});
    QTest::touchEvent(&window, screen).stationary(0).press(1, {200, 10});
    QTest::touchEvent(&window, screen).move(0, {20, 10}).move(1, {210, 10});
    QTest::touchEvent(&window, screen).stationary(0).release(1, {210, 10});
    QTest::touchEvent(&window, screen).release(0, {20, 10});
    EXPECT_EQ(log->take(), QStringList({u"mouseDown 10"_s, u"mouseMove 20"_s, u"mouseUp 20"_s, u"click 20"_s}));

    // The phone takes the touch for itself, so it ends without a click.
    QTest::touchEvent(&window, screen).press(0, {30, 10});
    QTouchEvent cancel(QEvent::TouchCancel, screen);
    QCoreApplication::sendEvent(&window, &cancel);
    EXPECT_EQ(log->take(), QStringList({u"mouseDown 30"_s, u"mouseUp 30"_s}));
    QTest::touchEvent(&window, screen).release(0, {30, 10});
    EXPECT_EQ(log->take(), QStringList());
    endSingles();
}

TEST(Window, NativeFieldsKeepTheirInput)
{
    struct Counter : Object {
        int events = 0;
        void count() { ++events; }
    };
    const auto counter = make<Counter>();
    const Ref<Stage> stage = Stage::getInstance();
    for (const Literal& type : {KeyEvent::KEY_DOWN, KeyEvent::KEY_UP, PointerEvent::MOUSE_DOWN})
        stage->addEventListener(type, {counter.get(), &Counter::count});
    const std::unique_ptr<QPointingDevice> device(QTest::createTouchDevice());
    Window window({400, 300});
    QTest::keyClick(&window, Qt::Key_A);
    EXPECT_EQ(std::exchange(counter->events, 0), 2);

    auto* field = new QLineEdit(&window);
    field->setGeometry(100, 100, 100, 30);
    field->show();
    QTest::touchEvent(&window, device.get()).press(0, {120, 110});
    QTest::touchEvent(&window, device.get()).release(0, {120, 110});
    EXPECT_EQ(window.focusWidget(), field);
    QTest::keyClick(field, Qt::Key_A);
    QTest::keyClick(field, Qt::Key_Return);
    EXPECT_EQ(field->text(), u"a");
    EXPECT_EQ(counter->events, 0);

    delete field;
    QTest::keyClick(&window, Qt::Key_A);
    EXPECT_EQ(counter->events, 2);
    endSingles();
}

TEST(Window, ShowsThePicture)
{
    const Ref<Stage> stage = Stage::getInstance();
    Window window({400, 300});
    const auto square = make<Sprite>();
    square->graphics().beginFill(0x00FF00);
    square->graphics().drawRect(0, 0, 10, 10);
    square->graphics().endFill();
    stage->addChild(square);
    EXPECT_TRUE(QTest::qWaitFor([&] { return window.grab().toImage().pixel(5, 5) == 0xFF00FF00; }));
    endSingles();
}

// On another screen the same window may have more pixels, and its size in units stays as it is.
TEST(Window, FillsItselfAlsoOnAFinerScreen)
{
    struct MovableWindow : Window {
        using Window::Window;
        int metric(PaintDeviceMetric what) const override
        {
            const int usual = Window::metric(what);
            return what == PdmDevicePixelRatio || what == PdmDevicePixelRatioScaled ? ratio * usual : usual;
        }
        int ratio = 1;
    };
    const Ref<Stage> stage = Stage::getInstance();
    MovableWindow window({400, 300});
    EXPECT_EQ(stage->size(), QSize(400, 300));
    window.ratio = 2;
    QEvent moved(QEvent::ScreenChangeInternal);
    QCoreApplication::sendEvent(&window, &moved);
    EXPECT_EQ(stage->size(), QSize(800, 600));
    endSingles();
}

// The phone ends a client at once that does not accept its Back key. On a computer Escape stands for that key.
TEST(Window, TheBackKeyIsLeftToTheClient)
{
    const auto listener = make<Object>();
    int nPressed = 0;
    Application::getInstance()->addEventListener(Application::BACK, {listener.get(), [&] { ++nPressed; }});
    Window window({400, 300});
    for (const Qt::Key key : {Qt::Key_Back, Qt::Key_Escape}) {
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier);
            event.ignore();
            QCoreApplication::sendEvent(&window, &event);
            EXPECT_TRUE(event.isAccepted());
        }
        EXPECT_EQ(std::exchange(nPressed, 0), 1);
    }
    endSingles();
}
