#include "container/GUI_KQ_Container.h"
#include "controls/GUIButtonRoundArrow.h"
#include "controls/GUIIconButtons.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/World.h"
#include "play/Play.h"
#include "views/games/screens/cup/GUIScreenCup.h"

namespace {

class CupTest : public Play {
protected:
    explicit CupTest(const QSize& size = {1024, 768}) : Play(size) {}

    // By where it stands among the arrows: left, right, up, down, top left, bottom left.
    enum Arrow { Left, Right, Up, Down, TopLeft, BottomLeft };
    void turn(Arrow arrow)
    {
        driver->tap(parts<GUIButtonRoundArrow>()[arrow]);
        driver->wait(1);
    }
    void openSelector()
    {
        driver->tap(parts<GUIContextButton>(currentScreen()).front());
        driver->wait(1);
    }
    void showCupOf(const QString& sCountry)
    {
        openSelector();
        driver->tap(sCountry);
        driver->wait(2);
        driver->tap(u"SHOW"_s);
        driver->wait(2);
    }
    void shotAll(const QString& sSize)
    {
        open<GUIScreenCup>();
        driver->wait(2);
        shot(u"cup"_s + sSize);
        turn(Left);
        shot(u"cup-round1"_s + sSize);
        driver->tap(u"REWARDS"_s);
        driver->wait(1);
        openSelector();
        shot(u"cup-selector"_s + sSize);
        driver->tap(u"BACK"_s);
        driver->tap(u"Germany"_s);
        driver->wait(2);
        driver->tap(u"SHOW"_s);
        driver->wait(2);
        shot(u"cup-final"_s + sSize);
        turn(Left);
        driver->tap(u"KNOCK-OUT"_s);
        driver->wait(1);
        shot(u"cup-semifinal"_s + sSize);
    }
};

class WideCupTest : public CupTest {
protected:
    WideCupTest() : CupTest({2400, 1080}) {}
};

} // namespace

TEST_F(CupTest, Looks) { shotAll({}); }
TEST_F(WideCupTest, Looks) { shotAll(u"-2400"_s); }
