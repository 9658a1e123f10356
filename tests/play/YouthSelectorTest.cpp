#include "core/remoteservice/RemoteServiceCache.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "game/records/DataYouth.h"
#include "play/Play.h"

namespace {

class YouthSelectorTest : public Play {};

} // namespace

TEST_F(YouthSelectorTest, FollowsTheYouthSquad)
{
    const QString call = u"getData youthPlayers"_s;
    start();
    ASSERT_TRUE(logIn());
    const auto selector = make<GUIYouthPlayerSelector>(Stage::getInstance());
    selector->move(400, 300);
    // With bUseServerData the selector itself asks for the youth squad. After a refusal it has nobody to show.
    host.fail(GameHost::Fault::Refusal, call);
    selector->bUseServerData(true);
    driver->wait(2);
    EXPECT_FALSE(selector->getSelectedPlayer());

    const auto askAnew = [&] {
        selector->bUseServerData(false);
        selector->bUseServerData(true);
    };
    host.fail(GameHost::Fault::None, call);
    askAnew();
    ASSERT_TRUE(driver->waitFor([&] { return selector->getSelectedPlayer() != nullptr; }));
    const auto first = selector->getSelectedYouthPlayer();
    EXPECT_FALSE(selector->getPlayerPosition().isEmpty());
    shot(u"youth-selector"_s);

    // The selector's owner gives it a list of its own before the answer is there. The answer must not replace that.
    // Without the kept answers the gateway is asked, which takes a second.
    RemoteServiceCache::getInstance()->deleteAll();
    host.delayCalls(1000);
    askAnew();
    selector->bUseServerData(false);
    selector->updatePlayerList({first});
    driver->wait(3);
    EXPECT_EQ(selector->vSortedPlayerData().size(), 1);
}
