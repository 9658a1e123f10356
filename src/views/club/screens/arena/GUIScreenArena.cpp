#include "views/club/screens/arena/GUIScreenArena.h"

#include "container/GUIInfoContainer.h"
#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "elements/stadiumMap/GUIStadiumEnvironmentMask.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "storage/DataStorage.h"

void GUIScreenArena::build()
{
    constexpr double MapX = 6, MapY = 20;
    _containerBG = make<GUIInfoContainer>(getContainer());
    _containerBG->styleGUIContainer()->bHasTitleBar = false;
    _containerBG->styleGUIInfoContainer()->bDropShadow = Settings::FILTER_ON();
    _containerBG->setSize(getContainerWidth(), getContainerHeight());

    const double nWidth = _containerBG->getContainerWidth() - 2 * MapX,
                 nHeight = _containerBG->getContainerHeight() - MapY - MapX;
    _tileMap = make<GUITileMap>(_containerBG->getContainer());
    _tileMap->bIsUser(true);
    _tileMap->bDrawIndicator(true);
    _tileMap->move(MapX, MapY);
    _tileMap->setSize(nWidth, nHeight);
    _tileMap->hide();
    _tileMap->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIScreenArena::onMap});
    _containerBG->startWaiting();

    _maskBG = make<GUIStadiumEnvironmentMask>(getContainer());
    _maskBG->move(MapX, MapY);
    _maskBG->setSize(nWidth, nHeight);
    _tileMap->spMapAnchor()->mask(_maskBG);
}

void GUIScreenArena::show()
{
    GUI_KQ_Screen::show();
    if (!_tileMap->dataVectClubBuilding())
        _tileMap->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades());
    if (!_tileMap->dataClub())
        _tileMap->setTheme(DataStorage::dataClub());
}

void GUIScreenArena::onMap()
{
    _containerBG->stopWaiting();
    _tileMap->show();
}
