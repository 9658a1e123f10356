/*
 * Shows the club's own stadium on a map in a theme's landscape, as a picture that takes no clicks.
 * build() makes the map hidden, lets the window show that it waits and listens for the map's end
 * of loading. setData() then starts the loading, so it needs build() to have run. onMapLoaded()
 * ends the waiting and reveals the map.
 */
#include "views/club/screens/arena/themes/GUIArenaThemePreviewWindow.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

void GUIArenaThemePreviewWindow::init()
{
    GUISimpleWindow::init();
    styleGUISimpleWindow()->bDrawInnerContainer = false;
}

void GUIArenaThemePreviewWindow::build()
{
    // Some sky above the first buildings is cut off, so that the whole width of the map finds room.
    constexpr double Margin = 10, CutAbove = 20;
    GUISimpleWindow::build();
    setLocaTitle(u"label_preview_caps"_s);
    _tileMap = make<GUITileMap>(getContent());
    constexpr bool IsOwnStadium = true;
    _tileMap->bIsUser(IsOwnStadium);
    // The map reaches CutAbove higher than the visible area. With a window height of 500 and a
    // header of 40, it runs from 20 to 490, and the frame below from 40 to 490.
    _tileMap->move(Margin, HEADER_HEIGHT - CutAbove);
    _tileMap->setSize(_width - 2 * Margin, _height - HEADER_HEIGHT - Margin + CutAbove);
    // Both are needed: the first turns off the map itself, the second the buildings on it.
    _tileMap->mouseEnabled(false);
    _tileMap->mouseChildren(false);
    _tileMap->hide();
    // Added before setData() can start the loading, so the end is not missed even if it comes at
    // once.
    _tileMap->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIArenaThemePreviewWindow::onMapLoaded});
    _tileMap->spMapAnchor()->filters(
        {GlowFilter{.color = 0x000000, .alpha = 0.9, .blurX = 18, .blurY = 18, .strength = 1, .inner = true}});

    const Ref<Shape> frame = ShapePool::getShape(getContent());
    Pen(frame).drawRoundRect(Margin, HEADER_HEIGHT, _tileMap->width(), _tileMap->height() - CutAbove,
                             Rounding(5, 5, 5, 5), 0x000000);
    // The mask hides the strip that lies under the header and rounds the corners.
    _tileMap->mask(frame);
    startWaiting();
}

void GUIArenaThemePreviewWindow::setData(const Data_arena_theme& theme)
{
    // The buildings come from the store, so only the landscape depends on the theme.
    _tileMap->setData(DataStorage::dataVectClubBuilding(), DataStorage::dataVectClubBuildingUpgrades());
    _tileMap->showThemeByName(theme.name);
}

void GUIArenaThemePreviewWindow::onMapLoaded()
{
    stopWaiting();
    _tileMap->show();
}
