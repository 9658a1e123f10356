#include "background/GameBackground.h"

#include "core/Style.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"

void GameBackground::build()
{
    BackgroundImage::build();
    constexpr double Margin = 20;
    _shOverlay = ShapePool::getShape(this);
    _shOverlay->y(Margin);
    Pen(_shOverlay).drawRect(0, 0, Style::STAGE_WIDTH(), Style::STAGE_HEIGHT() - 2 * Margin, {0xFFFFFF, 0.3});
    setOverlay(false);
}

void GameBackground::setOverlay(bool bIsVisible) { _shOverlay->visible(bIsVisible); }
