#include "look/controls/GUIFlag.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"

void GUIFlag::init()
{
    GUIImage::init();
    styleGUIImage()->bImageCentered = true;
}

void GUIFlag::setSize(double w, double h)
{
    constexpr double Ratio = FLAG_HEIGHT / FLAG_WIDTH;
    const bool bHasWidth = !std::isnan(w), bHasHeight = !std::isnan(h);
    if (bHasWidth && bHasHeight)
        GameError::error(u"Only one value can be set, the other one is calculated automatically!"_s);
    if (bHasHeight)
        GUIImage::setSize(h / Ratio, h);
    else
        GUIImage::setSize(bHasWidth ? w : FLAG_WIDTH, bHasWidth ? w * Ratio : FLAG_HEIGHT);
}

void GUIFlag::build()
{
    GUIImage::build();
    if (_styleGUIFlag->bDrawGlowFilter && Settings::FILTER_ON())
        filters({_styleGUIFlag->filterGlow});
}

void GUIFlag::setFlag(const QString& sCcode)
{
    const QString sFlag = AssetsFlags.path(sCcode.toUpper());
    if (!sCcode.isEmpty()) {
        hideOverlay();
        if (sFlag.isNull())
            forgetFlag();
        else
            loadImage(sFlag);
    } else if (_styleGUIFlag->bAutoShowOverlay) {
        forgetFlag();
        showOverlay();
    }
    if (_styleGUIFlag->bDrawOutline)
        drawOutline();
}

// Takes the old flag away. Otherwise the wrong country would be seen until the next flag is loaded.
void GUIFlag::forgetFlag()
{
    reset();
    removePicture();
}

void GUIFlag::showOverlay()
{
    if (!_shOverlay) {
        _shOverlay = ShapePool::getShape(this);
        Pen(_shOverlay).drawRect(0, 0, _width, _height, _styleGUIFlag->nOverlayColor);
    }
    _shOverlay->visible(true);
    if (_picture)
        _picture->visible(false);
}

void GUIFlag::hideOverlay()
{
    if (!_shOverlay)
        return;
    _shOverlay->visible(false);
    if (_picture)
        _picture->visible(true);
}

void GUIFlag::drawOutline()
{
    if (!_shOutline) {
        _shOutline = ShapePool::getShape(this);
        Pen pen(_shOutline);
        pen.lineStyle(1, _styleGUIFlag->nColorOutline);
        pen.drawRect(0, 0, _width, _height);
    }
    childIndex(_shOutline, numChildren() - 1);
}
