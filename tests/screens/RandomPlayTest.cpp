#include "core/Controller.h"
#include "core/ui/popup/GUIPopUp.h"
#include "play/Play.h"
#include "runtime/input/PointerEvent.h"

#include <QDesktopServices>
#include <QRandomGenerator>
#include <QTextBrowser>

// Plays all screens at random while the host has its troubles. Each run can be repeated by its seed:
//
//     make play-at-random SEED=5 STEPS=1000
namespace {

int setting(const char* name, int usual)
{
    return qEnvironmentVariableIsEmpty(name) ? usual : qEnvironmentVariableIntValue(name);
}

const QStringList Addresses = {u"http"_s, u"https"_s, u"mailto"_s, u"market"_s};

struct RandomPlayTest : Play {
    RandomPlayTest()
    {
        // Takes the links that the finger meets.
        for (const QString& scheme : Addresses)
            QDesktopServices::setUrlHandler(scheme, &_browser, "setSource");
        host.gateway().on(u"processData clientAction"_s, [this](const Call&, Answer& answer) { order(answer); });
    }
    ~RandomPlayTest() override
    {
        for (const QString& scheme : Addresses)
            QDesktopServices::unsetUrlHandler(scheme);
    }

    int below(int end) { return int(_random.bounded(std::max(1, end))); }
    template <class List>
    auto oneOf(const List& list)
    {
        return list[below(int(list.size()))];
    }

    QPointF somewhere()
    {
        const QSize size = Stage::getInstance()->size();
        return {double(below(size.width())), double(below(size.height()))};
    }
    // Mostly where something waits for it.
    QPointF whereToTap()
    {
        std::vector<QPointF> places;
        for (const Ref<Node>& node : driver->parts<Node>()) {
            if (!node->hasEventListener(PointerEvent::CLICK) && !node->hasEventListener(PointerEvent::MOUSE_DOWN))
                continue;
            const QPointF place = node->bounds(nullptr).center();
            if (QRectF({}, Stage::getInstance()->size()).contains(place))
                places.push_back(place);
        }
        return places.empty() || below(5) == 0 ? somewhere() : oneOf(places);
    }

    void openAnyScreen()
    {
        // The screens before the game open only to whom they are for, and the developers' tools have none.
        QList<UtilsViewScreen::Entry> views = UtilsViewScreen::getViews();
        views.removeIf([](const auto& entry) {
            return UtilsViewScreen::getViewIdentifier(entry.view) == u"login" || entry.screens.isEmpty();
        });
        if (game().bIsPlaying() && game().gameLayer())
            openScreen(oneOf(oneOf(views).screens));
        else if (game().viewIdentifier() == u"login" && !game().bIsLoggedIn())
            game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {&game(), [] {}});
    }
    void type()
    {
        static const QString texts[] = {u"0"_s, u"-1"_s, u"12.5"_s, u"Robin"_s, u"\n"_s, u"ÄØ中"_s, u"99999999999"_s};
        driver->type(oneOf(QList<QString>(std::begin(texts), std::end(texts))));
    }
    void resize() { driver->resize(oneOf(QList<QSize>{{1024, 768}, {1280, 720}, {2400, 1080}, {800, 480}})); }
    void changeTroubles()
    {
        using Fault = GameHost::Fault;
        host.fail(Fault::None);
        host.alter({});
        // The calls fail one by one, or all of them.
        const QString words = below(2) == 0 ? QString() : oneOf(host.requests()).name;
        switch (below(12)) {
        case 0:
            return host.fail(Fault::Silence, words);
        case 1:
            return host.fail(Fault::HangUp, words);
        case 2:
            return host.fail(Fault::Garbage, words);
        case 3:
            return host.fail(Fault::Unavailable, words);
        case 4:
            return host.fail(Fault::Maintenance, words);
        case 5:
            return host.fail(Fault::BrokenCall, words);
        case 6:
            return host.fail(Fault::Refusal, words);
        case 7:
            return host.alter([this](const QString&, Value& answer) { loseSession(answer); });
        case 8:
            _scope = oneOf(QStringList{u"reset"_s, u"all"_s, u"hud"_s, u"view"_s, u"screen"_s});
            return;
        case 9:
            return host.alter([this](const QString&, Value& answer) { spoil(answer); });
        default:
            return;
        }
    }
    void loseSession(Value& answer)
    {
        host.alter({});
        Answer refusal;
        refusal.fail(u"exception_loggedout"_s, u"The session is gone"_s);
        answer = refusal.toValue(host.time());
    }
    // One column of one row.
    void spoil(Value& answer)
    {
        const Value payload = answer[u"payload"_s];
        QList<std::pair<Value, QString>> columns;
        const std::function<void(const Value&)> collect = [&](const Value& value) {
            for (const Value& item : value.items())
                collect(item);
            for (const auto& [name, member] : value.members()) {
                if (member.isRecord() || member.isList())
                    collect(member);
                else
                    columns.append({value, name});
            }
        };
        collect(payload);
        if (columns.isEmpty())
            return;
        host.alter({});
        auto [row, name] = oneOf(columns);
        row.set(name, oneOf(QList<Value>{nullptr, u""_s, -1, u"odd"_s, Value::list({}), 4294967295.0}));
    }
    // The server renews the client at any time; here it does so when he opens a screen.
    void order(Answer& answer)
    {
        if (!_scope.isEmpty())
            answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, std::exchange(_scope, {})}}));
    }

    void step()
    {
        const int what = below(100);
        if (what < 55)
            driver->tap(whereToTap());
        else if (what < 65)
            driver->drag(whereToTap(), somewhere());
        else if (what < 70)
            driver->swipe(whereToTap(), below(3) - 1, below(3) - 1);
        else if (what < 77)
            type();
        else if (what < 80)
            resize();
        else if (what < 90)
            openAnyScreen();
        else if (what < 95)
            changeTroubles();
        else
            driver->wait(below(90));
    }

    // As a player would who wants to go on.
    void closePopups()
    {
        const auto popups = driver->parts<GUIPopUp>();
        for (auto popup = popups.rbegin(); popup != popups.rend(); ++popup)
            (*popup)->close();
    }
    bool comesToRest()
    {
        host.fail(GameHost::Fault::None);
        host.alter({});
        driver->resize({1280, 720});
        return driver->waitFor(
            [&] {
                closePopups();
                return !game().bInMaintenance() &&
                       (game().viewIdentifier() == u"login" ? !game().bIsLoggedIn() : game().bIsPlaying());
            },
            600);
    }
    std::size_t nodes() const { return driver->parts<Node>().size(); }

    const int seed = setting("KQ_SEED", 1);

private:
    QTextBrowser _browser;
    QString _scope;
    QRandomGenerator _random{quint32(seed)};
};

} // namespace

TEST_F(RandomPlayTest, LeavesAClientThatCanBePlayed)
{
    const int steps = setting("KQ_STEPS", 200);
    std::printf("Seed %d, %d steps\n", seed, steps);
    SCOPED_TRACE(seed);
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    driver->wait(5);
    const std::size_t nodesBefore = nodes();

    for (int i = 0; i < steps && !HasFailure(); ++i) {
        SCOPED_TRACE(i);
        step();
    }
    const bool rests = comesToRest();
    driver->shot(u"random-play"_s);
    ASSERT_TRUE(rests) << "See random-play.png";
    game().logout();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    ASSERT_TRUE(logIn());
    driver->wait(5);
    EXPECT_FALSE(Controller::spLoading()->mouseEnabled());
    for (const Ref<GUIWindow>& window : driver->parts<GUIWindow>())
        EXPECT_TRUE(window->mouseChildren());
    EXPECT_LE(nodes(), nodesBefore + nodesBefore / 10);
}
