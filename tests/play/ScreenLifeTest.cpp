#include "core/error/GameError.h"
#include "frame/MenuController.h"
#include "frame/ViewScreenController.h"
#include "look/panels/GUI_KQ_Screen.h"
#include "play/Play.h"

// Writes down when the player sees it.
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

struct GUIScreenBroken : GUI_KQ_Screen {
    using GUI_KQ_Screen::GUI_KQ_Screen;
    void arrive(const Value&) override { GameError::error(u"There is no bank."_s); }
};

namespace {

struct ScreenLifeTest : Play {
    void SetUp() override
    {
        start();
        ASSERT_TRUE(arrivesAt(u"login"_s));
        ASSERT_TRUE(logIn());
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
    MenuController* menu = MenuController::getInstance();
    open<GUIScreenWatched>();
    EXPECT_EQ(GUIScreenWatched::taken(), u"shown");
    const auto expectReturn = [&](const char* from) {
        driver->wait(1);
        EXPECT_EQ(GUIScreenWatched::taken(), u"hidden") << from;
        driver->tap(u"BACK"_s);
        driver->wait(1);
        EXPECT_EQ(GUIScreenWatched::taken(), u"shown") << from;
    };
    menu->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"cup"_s));
    expectReturn("a jump");
    menu->goToOpponent(Value::record({{u"nClubId"_s, 7003}, {u"nClubDb"_s, u""}}));
    expectReturn("a visit");

    for (const QString& scope : {u"view"_s, u"screen"_s}) {
        game().rebuild(scope);
        EXPECT_EQ(GUIScreenWatched::taken(), u"hidden shown") << qPrintable(scope);
    }
    game().logout();
    EXPECT_EQ(GUIScreenWatched::taken(), u"hidden");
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
