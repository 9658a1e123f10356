#include "look/background/GameBackground.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"

void GameBackground::build()
{
    constexpr double Edge = 20, Whiteness = 0.3;
    BackgroundImage::build();
    _spOverlay = SpritePool::getSprite(this);
    _spOverlay->visible(false);
    Pen(_spOverlay).drawRect(0, Edge, _width, _height - 2 * Edge, {0xFFFFFF, Whiteness});
}

void GameBackground::setOverlay(bool bIsVisible)
{
    _spOverlay->visible(bIsVisible);
    // Keeps picture and band as one, so that no frame has to blend them.
    cacheAsBitmap(bIsVisible);
}
