/*
 * Shows a picture at 1/1.6 of its file's size and, once it has loaded, moves its lower right
 * corner onto that of the box.
 */
#include "elements/stadiumMap/GUITilePicture.h"

#include "core/events/ElementEvent.h"
#include "elements/stadiumMap/TileGrid.h"

void GUITilePicture::constructed()
{
    constexpr int BeforeTheOwner = 1;
    GUIMovie::constructed();
    styleGUIMovie()->nTimeFadeIn = 0;
    scaleX(1 / SCALE_IMAGES);
    scaleY(1 / SCALE_IMAGES);
    addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITilePicture::standOnGround}, BeforeTheOwner);
}

void GUITilePicture::loadPicture(const QString& sPath)
{
    if (sPath.isEmpty() || sPath == sMovie())
        return;
    // Drops the last picture's size, so that the next one is not fitted into it.
    _width = _height = Unset;
    loadMovie(sPath);
}

void GUITilePicture::standOnGround()
{
    const QSizeF size = pictureSize();
    move(_nTiles * TileGrid::WIDTH_TILE - size.width(), _nTiles * TileGrid::HEIGHT_TILE - size.height());
}
