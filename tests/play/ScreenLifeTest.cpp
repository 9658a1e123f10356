#include "core/error/GameError.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/Controller.h"
#include "core/ui/elements/GUIElement.h"
#include "frame/MenuController.h"
#include "frame/ViewScreenController.h"
#include "look/panels/GUI_KQ_Screen.h"
#include "play/Play.h"

// Screens are named after their classes. These two stand in no namespace, since it would be a part of their names.

// A screen that writes down when it is shown and hidden.
struct GUIScreenWatched : GUI_KQ_Screen {
    using GUI_KQ_Screen::GUI_KQ_Screen;
    void arrive(const Value&) override { log.append(u"shown"_s); }
    void hide() override
    {
        GUI_KQ_Screen::hide();
        log.append(u"hidden"_s);
    }
    static QString taken() { return std::exchange(log, {}).join(u' '); }

    static inline QStringList log;
};

// A screen that can't be shown.
struct GUIScreenBroken : GUI_KQ_Screen {
    using GUI_KQ_Screen::GUI_KQ_Screen;
    void arrive(const Value&) override { GameError::error(u"There is no bank."_s); }
};

namespace {

struct ScreenLifeTest : Play {
    void SetUp() override { ASSERT_TRUE(startAndLogIn()); }
    // Counts the nodes in this one by the names of their classes, hidden ones too.
    static void count(const Node* node, QMap<QString, int>& counts)
    {
        ++counts[QString::fromLatin1(typeid(*node).name())];
        if (const auto* sprite = as<const Sprite>(node))
            for (int i = 0; i < sprite->numChildren(); ++i)
                count(sprite->childAt(i), counts);
    }
    // Returns the classes of which there are more nodes now than before, and how many more.
    static QString grown(const QMap<QString, int>& before, const QMap<QString, int>& now)
    {
        QStringList more;
        for (const auto& [name, n] : now.asKeyValueRange())
            if (n > before.value(name))
                more.append(u"%1 %2"_s.arg(n - before.value(name)).arg(name));
        return more.join(u", "_s);
    }
    static void visitAnotherClub()
    {
        MenuController::getInstance()->goToOpponent(Value::record({{u"nClubId"_s, 7003}, {u"nClubDb"_s, u""}}));
    }
    template <class Screen>
    void open()
    {
        ViewScreenController::getInstance()->changeTo(UtilsViewScreen::getViewClass(u"club"_s), classOf<Screen>());
        driver->wait(1);
    }
};

} // namespace

TEST_F(ScreenLifeTest, AScreenIsHiddenWheneverItIsLeftAndShownWhenItReturns)
{
    open<GUIScreenWatched>();
    EXPECT_EQ(GUIScreenWatched::taken(), u"shown");
    const auto expectReturn = [&](const char* from) {
        driver->wait(1);
        EXPECT_EQ(GUIScreenWatched::taken(), u"hidden") << from;
        tap(u"BACK"_s);
        EXPECT_EQ(GUIScreenWatched::taken(), u"shown") << from;
    };
    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"cup"_s));
    expectReturn("a jump");
    visitAnotherClub();
    expectReturn("a visit");

    for (const QString& scope : {u"view"_s, u"screen"_s}) {
        game().rebuild(scope);
        EXPECT_EQ(GUIScreenWatched::taken(), u"hidden shown") << qPrintable(scope);
    }
    game().logout();
    EXPECT_EQ(GUIScreenWatched::taken(), u"hidden");
    // Lets the last call leave. If the program ended before, it would pass for a leak.
    driver->wait(1);
}

TEST_F(ScreenLifeTest, AScreenThatFailsSaysSo)
{
    driver->expectErrors(u"There is no bank."_s);
    open<GUIScreenBroken>();
    driver->find(u"Something went wrong"_s);
    driver->tap(u"OK"_s);
    open<GUIScreenWatched>();
    EXPECT_EQ(GUIScreenWatched::taken(), u"shown");
}

TEST_F(ScreenLifeTest, ARoundThroughAllScreensLeavesNothingBehind)
{
    const std::pair<const char*, KQSprite*> layers[] = {{"background", Controller::spBackground()},
                                                        {"views", Controller::spViews()},
                                                        {"header", Controller::spHUD()},
                                                        {"windows", Controller::spWindows()},
                                                        {"bubbles", Controller::spContextBubbles()},
                                                        {"popups", Controller::spPopup()},
                                                        {"tooltips", Controller::spTooltips()}};
    const auto goRound = [&] {
        for (const ScreenClass& screen : screensOfTheGame()) {
            openScreen(screen);
            driver->wait(1);
        }
        openScreen(UtilsViewScreen::getScreenClass(u"home"_s, u"profile"_s));
        driver->wait(5);
        std::vector<QMap<QString, int>> counts;
        for (const auto& [name, layer] : layers)
            count(layer, counts.emplace_back());
        return counts;
    };
    // The first round also makes what is kept for good.
    goRound();
    const auto before = goRound(), after = goRound();
    for (std::size_t i = 0; i < std::size(layers); ++i)
        EXPECT_EQ(grown(before[i], after[i]).toStdString(), "") << layers[i].first;
}

// The way back from a visit leads to the same screen, which reads anew what may have changed meanwhile.
TEST_F(ScreenLifeTest, WhoComesBackSeesHowThingsStand)
{
    const auto screen = [](const QString& view, const QString& name) {
        return UtilsViewScreen::getScreenClass(view, name);
    };
    for (const auto& [opened, read] : {std::pair(screen(u"club"_s, u"sponsors"_s), u"getData sponsors"_s),
                                       std::pair(screen(u"club"_s, u"bank"_s), u"getElements bank"_s),
                                       std::pair(screen(u"games"_s, u"schedule"_s), u"getData matches schedule"_s),
                                       std::pair(screen(u"games"_s, u"league"_s), u"getData getLeague"_s),
                                       std::pair(screen(u"games"_s, u"liveticker"_s), u"getData ticker"_s)}) {
        SCOPED_TRACE(qPrintable(read));
        const Ref<GUIScreen> left = Play::open(opened);
        visitAnotherClub();
        driver->wait(1);
        RemoteServiceCache::getInstance()->deleteAll();
        const int nBefore = host.count(read);
        tap(u"BACK"_s);
        EXPECT_EQ(currentScreen(), left.get());
        EXPECT_GT(host.count(read), nBefore);
    }
}

// A link opens a screen with an argument, and the menu without one. These screens read the cup in both cases.
TEST_F(ScreenLifeTest, ALinkOpensACupAsTheMenuDoes)
{
    for (const QString& name : {u"cup"_s, u"masters"_s}) {
        Play::open(UtilsViewScreen::getScreenClass(u"games"_s, name), u"link"_s);
        EXPECT_GT(host.count(name == u"cup" ? u"getData nationalCup"_s : u"getData masters"_s), 0) << qPrintable(name);
    }
}
