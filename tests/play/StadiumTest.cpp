#include "core/events/ElementEvent.h"
#include "datas/DataClub.h"
#include "datas/DataStadium.h"
#include "elements/buildingQueue/GUIBuildingList.h"
#include "elements/construction/GUIConstructionMenu.h"
#include "elements/construction/GUIUpgradesMenu.h"
#include "elements/stadium/GUIArenaThemes.h"
#include "elements/stadium/GUIBuildingControlBar.h"
#include "elements/stadiumMap/GUIArena.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "handler/ArenaController.h"
#include "play/Play.h"
#include "storage/ConstantDataStorage.h"
#include "storage/DataStorage.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/arena/elements/GUIArenaThemePreviewWindow.h"
#include "views/club/screens/arena/elements/GUILuxurySwap.h"
#include "views/club/screens/arena/elements/GUIStadiumDetails.h"

namespace {

class StadiumTest : public Play {
protected:
    explicit StadiumTest(const QSize& size = {1024, 768}) : Play(size) { open<GUIScreenArena>(); }

    GUITileMap& map() { return *parts<GUITileMap>().front(); }
    GUIBuilding& buildingAt(qint64 nPosition)
    {
        for (const auto& building : map().vectBuildings())
            if (building->dataClubBuilding()->position == nPosition)
                return *building;
        throw std::runtime_error("No building there");
    }
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    void tapBuilding(qint64 nPosition) { tap(&buildingAt(nPosition)); }
    template <class T>
    bool sees()
    {
        return !parts<T>().empty();
    }

    void shotAll(const QString& sSize)
    {
        shot(u"stadium"_s + sSize);
        tapBuilding(215);
        shot(u"stadium-building"_s + sSize);
        tap(u"gras"_s);
        shot(u"stadium-part"_s + sSize);
        open<GUIScreenArena>();
        for (const auto& [sMessage, sName] : {std::pair{u"stadium_details"_s, u"details"_s},
                                              {u"build"_s, u"build"_s},
                                              {u"luxery_swap"_s, u"luxury"_s},
                                              {u"upgrade"_s, u"upgrade"_s},
                                              {u"goto_list"_s, u"list"_s}}) {
            currentScreen()->componentMessenger()->dispatchMessage({sMessage, buildingAt(203).dataClubBuilding()});
            driver->wait(1);
            shot(u"stadium-"_s + sName + sSize);
        }
        currentScreen()->componentMessenger()->dispatchMessage(
            {u"preview_theme"_s, DataStorage::dataVectArenaThemes()->getElementById<Data_arena_theme>(7)});
        driver->wait(1);
        shot(u"stadium-preview"_s + sSize);
    }
};

class WideStadiumTest : public StadiumTest {
protected:
    WideStadiumTest() : StadiumTest({2400, 1080}) {}
};

} // namespace

TEST_F(StadiumTest, Looks) { shotAll({}); }
TEST_F(WideStadiumTest, Looks) { shotAll(u"-2400"_s); }
