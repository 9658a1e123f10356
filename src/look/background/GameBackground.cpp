#include "look/background/GameBackground.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/style/Style.h"

void GameBackground::build()
{
    BackgroundImage::build();
    const double nBeyondX = Style::BG_OFFSET_X(), nBeyondY = Style::BG_OFFSET_Y();
    _shOverlay = ShapePool::getShape(this);
    Pen(_shOverlay).drawRect(-nBeyondX, -nBeyondY, _width + 2 * nBeyondX, _height + 2 * nBeyondY, {0xFFFFFF, 0.3});
    setOverlay(false);
}

void GameBackground::setOverlay(bool bIsVisible) { _shOverlay->visible(bIsVisible); }
