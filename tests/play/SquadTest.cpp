#include "controller/MenuController.h"
#include "core/manager/viewManager/ViewManager.h"
#include "datas/DataPlayer.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "play/Play.h"
#include "storage/DataStorage.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"

namespace {

class SquadTest : public Play {
protected:
    explicit SquadTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
    }
    GUIScreenPlayer* open(const Value& data = {})
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s), data);
        driver->wait(1);
        return as<GUIScreenPlayer>(ViewManager::getInstance()->currentView()->getCurrentScreen());
    }
};

class WideSquadTest : public SquadTest {
protected:
    WideSquadTest() : SquadTest({2400, 1080}) {}
};

} // namespace

TEST_F(SquadTest, LeadsFromTheListToEachPlayerAndBack)
{
    GUIScreenPlayer* screen = open();
    shot(u"squad-list"_s);
    const QList<Ref<Data_player>> players = screen->playerList()->getCurrentPlayerData();
    ASSERT_GT(players.size(), 10);
    EXPECT_EQ(players.first()->position, u"kep");
    EXPECT_EQ(players.last()->position, u"off");

    driver->tap(players[3]->surname);
    driver->wait(1);
    EXPECT_EQ(screen->squadList()->dataPlayer(), players[3]);
    EXPECT_TRUE(
        driver->sees(
            u"%1 %2 %3"_s.arg(players[3]->trikot_number).arg(players[3]->firstname, players[3]->surname).toUpper()) ||
        driver->sees(u"%1 %2 %3"_s.arg(players[3]->trikot_number).arg(players[3]->firstname, players[3]->surname)));
    shot(u"squad-condition"_s);
    driver->tap(u"mode"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(players[3]->surname));
}

TEST_F(WideSquadTest, Opens)
{
    GUIScreenPlayer* screen = open();
    shot(u"squad-list-2400"_s);
    driver->tap(screen->playerList()->getCurrentPlayerData().at(1)->surname);
    driver->wait(1);
    shot(u"squad-condition-2400"_s);
}
