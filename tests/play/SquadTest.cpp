#include "datas/DataPlayer.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "play/Play.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"

namespace {

struct SquadTest : Play {
    SquadTest() : Play({1024, 768}) {}
};
struct WideSquadTest : Play {
    WideSquadTest() : Play({2400, 1080}) {}
};

} // namespace

TEST_F(SquadTest, LeadsFromTheListToEachPlayerAndBack)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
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
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    shot(u"squad-list-2400"_s);
    driver->tap(screen->playerList()->getCurrentPlayerData().at(1)->surname);
    driver->wait(1);
    shot(u"squad-condition-2400"_s);
}
