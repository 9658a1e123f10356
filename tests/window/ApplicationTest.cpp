#include "runtime/window/Application.h"

#include "runtime/base/Single.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/time/Wakings.h"
#include "runtime/window/Frames.h"
#include "runtime/window/Window.h"

#include <QApplication>

#include <gtest/gtest.h>

namespace {

struct Log : Object {
    QStringList lines;
    void add(const Event& event) { lines.append(event.type()); }
};

struct ClientApplication : testing::Test {
    ~ClientApplication() override { endSingles(); }

    Ref<Application> application = Application::getInstance();
};

} // namespace

TEST_F(ClientApplication, TellsOnlyWhatChangedForTheClient)
{
    const auto log = make<Log>();
    for (const Literal& type : {Application::ACTIVATE, Application::DEACTIVATE, Application::SUSPEND})
        application->addEventListener(type, {log.get(), &Log::add});
    const struct {
        Qt::ApplicationState state;
        QString told;
    } steps[] = {
        // Started.
        {Qt::ApplicationActive, {}},
        // Another app comes to the front, and the phone wants its memory.
        {Qt::ApplicationInactive, Application::DEACTIVATE},
        {Qt::ApplicationHidden, {}},
        {Qt::ApplicationSuspended, Application::SUSPEND},
        // The player comes back.
        {Qt::ApplicationInactive, {}},
        {Qt::ApplicationActive, Application::ACTIVATE},
    };
    for (const auto& step : steps) {
        application->state(step.state);
        EXPECT_EQ(std::exchange(log->lines, {}).join(u' '), step.told) << step.state;
    }
}

// Whoever writes may wait for the phone's key store. Meanwhile the player comes back, or goes further away.
TEST_F(ClientApplication, TellsHowThingsStandOnceAllIsWritten)
{
    const auto log = make<Log>();
    for (const Literal& type : {Application::ACTIVATE, Application::DEACTIVATE, Application::SUSPEND})
        application->addEventListener(type, {log.get(), &Log::add});
    QList<Qt::ApplicationState> meanwhile;
    application->addEventListener(Application::WRITE_DOWN, {log.get(), [&] {
                                                                for (const auto state : std::exchange(meanwhile, {}))
                                                                    application->state(state);
                                                            }});
    const struct {
        QList<Qt::ApplicationState> meanwhile;
        QString told;
    } cases[] = {
        {{Qt::ApplicationActive}, u"activate"_s},
        {{Qt::ApplicationHidden}, u"deactivate"_s},
        {{Qt::ApplicationHidden, Qt::ApplicationSuspended}, u"suspend"_s},
        {{Qt::ApplicationSuspended, Qt::ApplicationActive}, u"suspend activate"_s},
    };
    for (const auto& [states, told] : cases) {
        meanwhile = states;
        application->state(Qt::ApplicationInactive);
        EXPECT_EQ(std::exchange(log->lines, {}).join(u' '), told);
        application->state(Qt::ApplicationActive);
        log->lines.clear();
    }
}

// The player closes the window, or the system the client.
TEST_F(ClientApplication, EndsOnceNobodyHasAnythingToFinish)
{
    struct Saver : Log {
        void onLeave(const Event& event)
        {
            if (isBusy)
                event.preventDefault();
        }
        bool isBusy = true;
    };
    const auto saver = make<Saver>();
    application->addEventListener(Application::LEAVE, {saver.get(), &Saver::onLeave});
    for (const Literal& type : {Application::WRITE_DOWN, Application::END})
        application->addEventListener(type, {saver.get(), &Saver::add});
    Window window({100, 100});
    for (const bool isBusy : {true, false}) {
        saver->isBusy = isBusy;
        window.close();
        QEvent quit(QEvent::Quit);
        QCoreApplication::sendEvent(qApp, &quit);
        EXPECT_TRUE(window.isVisible());
        EXPECT_EQ(std::exchange(saver->lines, {}).join(u' '),
                  isBusy ? u"writeDown writeDown" : u"writeDown end writeDown end");
    }
}

TEST_F(ClientApplication, ReadsLaunchParameters)
{
    // The last two are passed over: "stray" has no name, and "--last" no value.
    application->readParameters({u"kq"_s, u"--gw_host=http://127.0.0.1:80/?a=b"_s, u"--size"_s, u"800x480"_s, u"h=1"_s,
                                 u"stray"_s, u"--last"_s});
    EXPECT_EQ(application->parameter(u"gw_host"_s), u"http://127.0.0.1:80/?a=b"_s);
    EXPECT_EQ(application->parameter(u"size"_s), u"800x480"_s);
    EXPECT_EQ(application->parameter(u"h"_s), u"1"_s);
    // A parameter that was not given is empty, and not null.
    EXPECT_EQ(application->parameter(u"v"_s), u""_s);
    EXPECT_FALSE(application->parameter(u"v"_s).isNull());
}

TEST_F(ClientApplication, DrawsFramesAtTheStagesRate)
{
    struct Counter : Object {
        int frames = 0;
        void count()
        {
            ++frames;
            Stage::getInstance()->callNextFrame({this, &Counter::count});
        }
    };
    ManualClock clock;
    Stage* stage = Stage::getInstance();
    const auto counter = make<Counter>();
    stage->callNextFrame({counter.get(), &Counter::count});
    auto frames = make<Frames>();
    frames->draw();
    const auto framesWithin = [&](double seconds) {
        const int before = counter->frames;
        clock.advance(seconds * 1000);
        return counter->frames - before;
    };
    // At first the stage has 30 frames a second.
    EXPECT_NEAR(framesWithin(10), 300, 1);

    // A frame every 100 seconds.
    stage->frameRate(0.01);
    frames->draw();
    EXPECT_EQ(framesWithin(90), 0);
    EXPECT_EQ(framesWithin(20), 1);

    stage->frameRate(30);
    frames->draw();
    EXPECT_NEAR(framesWithin(1), 30, 1);
    frames = nullptr;
    EXPECT_EQ(framesWithin(1), 0);
}

TEST_F(ClientApplication, SleepsWhileNothingChanges)
{
    ManualClock clock;
    Stage* stage = Stage::getInstance();
    stage->resize({100, 100});
    int drawn = 0;
    const auto frames = make<Frames>([&](const QRegion&) { ++drawn; });
    frames->draw();
    const auto shape = make<Shape>();
    shape->graphics().beginFill(0xFF0000);
    shape->graphics().drawRect(0, 0, 10, 10);
    stage->addChild(shape);
    clock.advance(1000);
    // One frame was the empty stage, the other one has the shape.
    EXPECT_EQ(drawn, 2);

    const int before = numWakings();
    clock.advance(60'000);
    EXPECT_EQ(numWakings(), before);
    // A change is drawn at once.
    shape->x(5);
    clock.advance(1);
    EXPECT_EQ(drawn, 3);
    // The next frame comes 33 milliseconds later, as usual. Those that nobody needed are not made up for.
    shape->x(6);
    clock.advance(30);
    EXPECT_EQ(drawn, 3);
    clock.advance(5);
    EXPECT_EQ(drawn, 4);
}
