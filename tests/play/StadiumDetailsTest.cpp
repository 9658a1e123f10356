#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessageEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "datas/DataClub.h"
#include "datas/DataStadium.h"
#include "elements/stadium/GUIArenaPartSelection.h"
#include "elements/stadium/GUIArenaThemes.h"
#include "elements/stadium/GUIBuildingControlBar.h"
#include "elements/stadium/GUIBuildingControlBarButton.h"
#include "elements/stadium/GUIStadiumDetailsInfos.h"
#include "elements/stadium/GUIStadiumDetailsName.h"
#include "elements/stadium/GUIStadiumDetailsPrice.h"
#include "elements/stadium/GUIStadiumIndicator.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "message/StadiumMessage.h"
#include "play/Play.h"
#include "storage/DataStorage.h"

namespace {

// The parts of the stadium on a plain ground, each at the size that the stadium's windows give it.
class StadiumDetailsTest : public Play {
protected:
    explicit StadiumDetailsTest(const QSize& size = {1024, 768}) : Play(size)
    {
        start();
        arrivesAt(u"login"_s);
        logIn();
        root = SpritePool::getSprite(GameController::spWindows());
        root->mouseEnabled(true);
        Pen(root).drawRect(0, 0, 1024, 768, 0xE4E4E4);
    }

    template <class Part>
    Ref<Part> place(double x, double y, double w, double h)
    {
        const auto part = make<Part>(root);
        part->move(x, y);
        part->setSize(w, h);
        return part;
    }
    template <class Tab>
    Ref<Tab> openTab()
    {
        return place<Tab>(60, 60, TabWidth, TabHeight);
    }
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    static Data_club& club() { return *DataStorage::dataClub(); }
    static Ref<Data_club_building> buildingAt(int nPosition)
    {
        for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>())
            if (building->position == nPosition)
                return building;
        return nullptr;
    }

    static constexpr double TabWidth = 344, TabHeight = 262;
    Ref<KQSprite> root;
};

class WideStadiumDetailsTest : public StadiumDetailsTest {
protected:
    WideStadiumDetailsTest() : StadiumDetailsTest({2400, 1080}) {}
};

struct Ear : Object {
    void onEvent() { ++nHeard; }
    void onMessage(const ComponentMessageEvent& message)
    {
        aMessages.append(message.type());
        building = message.data().toObject<Data_club_building>();
    }
    int nHeard = 0;
    QStringList aMessages;
    Ref<Data_club_building> building;
};

void showMapParts(Sprite* root)
{
    const auto selection = make<GUIArenaPartSelection>(root);
    selection->move(40, 120);
    selection->setSize(232, 124);
    selection->selectArenaPart(ArenaParts::Pitch);
    const auto ofPart = make<GUIBuildingControlBar>(root);
    ofPart->setData(ArenaParts::Pitch);
    ofPart->move(40, 260);
    double x = 40;
    for (const auto& building : DataStorage::dataVectClubBuilding()->getElements<Data_club_building>().first(4)) {
        const auto bar = make<GUIBuildingControlBar>(root);
        bar->setData(building);
        bar->move(x, 350);
        x += bar->width() + 20;
    }
    const auto work = make<GUIStadiumIndicator>(root);
    work->setData(GUIStadiumIndicator::POINTER_CONSTRUCTION, 2);
    work->move(320, 220);
    const auto condition = make<GUIStadiumIndicator>(root);
    condition->setData(GUIStadiumIndicator::POINTER_CONDITION, 7);
    condition->move(420, 220);
}

} // namespace

// On the map

TEST_F(StadiumDetailsTest, TheMapsPartsLook)
{
    showMapParts(root);
    shot(u"stadium-map-parts"_s);
}
TEST_F(WideStadiumDetailsTest, TheMapsPartsLook)
{
    showMapParts(root);
    shot(u"stadium-map-parts-2400"_s);
}
TEST_F(StadiumDetailsTest, TheTabsLook)
{
    place<GUIStadiumDetailsInfos>(60, 40, TabWidth, TabHeight);
    place<GUIStadiumDetailsPrice>(460, 40, TabWidth, TabHeight);
    place<GUIStadiumDetailsName>(60, 340, TabWidth, TabHeight)->setData(DataStorage::dataClub());
    shot(u"stadium-tabs"_s);
}
TEST_F(StadiumDetailsTest, TheThemesLook)
{
    const auto window = place<GUIArenaThemes>(40, 60, 810, 424);
    window->setLocaTitle(u"label_themes_caps"_s);
    shot(u"stadium-themes"_s);
}
