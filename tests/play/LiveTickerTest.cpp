#include "controller/MenuController.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/container/GUITabSheet.h"
#include "play/Play.h"
#include "views/games/screens/liveticker/GUILivetickerInfoContainer.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/liveticker/LiveTickerController.h"

namespace {

class LiveTickerTest : public Play {
protected:
    explicit LiveTickerTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
    }
    GUIScreenLiveticker* open(const Value& data = {})
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"games"_s, u"liveticker"_s), data);
        driver->wait(3);
        return as<GUIScreenLiveticker>(ViewManager::getInstance()->currentView()->getCurrentScreen());
    }
};

class WideLiveTickerTest : public LiveTickerTest {
protected:
    WideLiveTickerTest() : LiveTickerTest({2400, 1080}) {}
};

} // namespace

TEST_F(LiveTickerTest, ShowsAMatchWhileItIsPlayed)
{
    GUIScreenLiveticker* screen = open();
    shot(u"ticker"_s);
    driver->tap(u"MATCHES"_s);
    driver->wait(1);
    shot(u"ticker-matches"_s);
    EXPECT_TRUE(screen->ticker()->dataTickerMatch());
}

TEST_F(WideLiveTickerTest, Opens)
{
    open();
    shot(u"ticker-2400"_s);
}
