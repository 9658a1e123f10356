#include "controls/GUICheckBoxVisibility.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/pools/SpritePool.h"
#include "core/ui/view/GUIScreen.h"
#include "datas/DataClub.h"
#include "datas/DataStadium.h"
#include "elements/construction/GUIBuildingDetails.h"
#include "elements/construction/GUIConstructionMenu.h"
#include "elements/construction/GUIUpgradesMenu.h"
#include "gamehost/Rows.h"
#include "handler/ArenaController.h"
#include "play/Play.h"
#include "storage/DataStorage.h"

namespace {

// The menus over the screen that is open. Places are those of the stadium's map.
class ConstructionTest : public Play {
protected:
    explicit ConstructionTest(const QSize& size = {1024, 768}) : Play(size) {}
    ~ConstructionTest() override
    {
        if (menu)
            menu->destroy();
        ArenaController::getInstance()->destroy();
    }

    void begin()
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
        ArenaController::getInstance()->build();
        ArenaController::getInstance()->addCallback(ArenaController::CALL_GET_BUILDING_MEMORY,
                                                    {menus.get(), [this](const Ref<DataVect>& rows, bool) { memory = rows; }});
        ArenaController::getInstance()->getBuildingMemory();
        driver->waitFor([this] { return bool(memory); });
    }
    template <class Menu>
    Ref<Menu> place()
    {
        constexpr double X = 32, Y = 40;
        if (menu)
            menu->destroy();
        const auto made = make<Menu>(ViewManager::getInstance()->currentView()->getCurrentScreen());
        made->setSize(810, 424);
        made->move(X, Y);
        menu = made;
        return made;
    }
    static Ref<Data_club_building> plot(int position)
    {
        return as<Data_club_building>(DataStorage::dataVectClubBuilding()->getElementByProps(
            Data_club_building::DATA_ID, Value::record({{u"position"_s, position}})));
    }
    void openConstruction(int position)
    {
        place<GUIConstructionMenu>()->setData(plot(position), memory);
        driver->wait(0.5);
    }
    void openUpgrades(int position)
    {
        place<GUIUpgradesMenu>()->setData(plot(position));
        driver->wait(0.5);
    }

    static qint64 money() { return DataStorage::dataClub()->money; }
    static qint64 stars() { return DataStorage::dataAccount()->coins; }

    const Ref<Object> menus = make<Object>();
    Ref<DataVect> memory;
    Ref<GUIBuildingMenu> menu;
};

class WideConstructionTest : public ConstructionTest {
protected:
    WideConstructionTest() : ConstructionTest({2400, 1080}) {}
};

constexpr int Pitches = 203, Office = 215, Medical = 239, Lawn = 613, Stand = 502;

} // namespace

TEST_F(ConstructionTest, ShowsWhatAPlotCanBecome)
{
    begin();
    openConstruction(Office);
    shot(u"construction-office"_s);
    openConstruction(Medical);
    shot(u"construction-medical"_s);
    openConstruction(Lawn);
    shot(u"construction-lawn"_s);
    openConstruction(Stand);
    shot(u"construction-stand"_s);
    openUpgrades(Pitches);
    shot(u"upgrades-training"_s);
    openUpgrades(Stand);
    shot(u"upgrades-arena"_s);
}

TEST_F(WideConstructionTest, ShowsWhatAPlotCanBecome)
{
    begin();
    openConstruction(Office);
    shot(u"construction-office-wide"_s);
    openUpgrades(Pitches);
    shot(u"upgrades-training-wide"_s);
}
