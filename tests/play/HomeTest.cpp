#include "core/ui/container/GUISlideShow.h"
#include "datas/DataPlayer.h"
#include "elements/notifier/GUIBadge.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "storage/DataStorage.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"
#include "views/home/screens/profile/GUIProfileBestPlayers.h"
#include "views/home/screens/profile/GUIProfileMatchSchedule.h"
#include "views/home/screens/profile/GUIProfileStats.h"
#include "views/home/screens/profile/GUIProfileTrophies.h"
#include "views/home/screens/profile/GUIScreenProfile.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"

namespace {

class HomeTest : public Play {
protected:
    explicit HomeTest(const QSize& size = {1024, 768}) : Play(size) {}

    void arrive()
    {
        start();
        ASSERT_TRUE(arrivesAt(u"login"_s));
        ASSERT_TRUE(logIn());
        driver->wait(2);
    }
    template <class Panel>
    Ref<Panel> panel() const
    {
        return parts<Panel>().front();
    }
    void nextSlide(Node* panel)
    {
        driver->swipe(panel, -1);
        driver->wait(1);
    }
    template <class Screen>
    static bool isAt()
    {
        return as<Screen>(currentScreen()) != nullptr;
    }
    void trophy(int nId, int nAmount)
    {
        Value row = Value::record({{u"trophy_id"_s, nId}, {u"num_trophies"_s, nAmount}});
        for (const auto& [name, value] : host.rows().table(u"trophy_item"_s).first().members())
            if (!row.has(name))
                row.set(name, value);
        host.gateway().push(u"trophy_item"_s, row);
        driver->wait(15);
    }
};

class WideHomeTest : public HomeTest {
protected:
    WideHomeTest() : HomeTest({2400, 1080}) {}
};

} // namespace

TEST_F(HomeTest, ShowsTheClubAtAGlance)
{
    arrive();
    shot(u"home"_s);
    for (int i = 0; i < 5; ++i) {
        nextSlide(panel<GUIProfileStats>());
        nextSlide(panel<GUIProfileBestPlayers>());
        shot(u"home-%1"_s.arg(i + 1));
    }
}

TEST_F(WideHomeTest, ShowsTheClubAtAGlance)
{
    arrive();
    shot(u"home-wide"_s);
}
