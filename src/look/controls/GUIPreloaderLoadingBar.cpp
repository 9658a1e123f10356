#include "look/controls/GUIPreloaderLoadingBar.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "look/controls/KQLogo.h"

#include <numbers>

void GUIPreloaderLoadingBar::init()
{
    constexpr int BelowLogo = 20;
    _width = LOADER_WIDTH;
    _height = LOADER_HEIGHT;
    move((_nParentWidth - LOADER_WIDTH) / 2, KQLogo::LOGO_Y + KQLogo::LOGO_HEIGHT + BelowLogo);
}

void GUIPreloaderLoadingBar::build()
{
    const Rounding rounding(LOADER_HEIGHT, LOADER_HEIGHT, LOADER_HEIGHT, LOADER_HEIGHT);
    const auto draw = [&](Pen pen, const Fill& fill) { pen.drawRoundRect(0, 0, _width, _height, rounding, fill); };

    draw(Pen(this), 0xDCDCDC);
    const Ref<KQSprite> spMask = SpritePool::getSprite(this);
    draw(Pen(spMask), 0x000000);

    const DropShadowFilter shadow = {.distance = 4, .angle = 90, .alpha = 0.5, .blurX = 6, .blurY = 6};
    _spFill = SpritePool::getSprite(this);
    draw(Pen(_spFill), ColorGradientDescriptor{{0xC0CE68, 0x849841}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    _spFill->filters({shadow});
    _spFill->mask(spMask);
    // At first the fill lies so far to the left that its shadow is not seen either.
    _spFill->x(-_width - shadow.distance);

    Pen outline(SpritePool::getSprite(this));
    outline.lineStyle(1, 0xA8A8A8);
    draw(outline, {});
}

void GUIPreloaderLoadingBar::setProgress(double nProgress)
{
    if (nProgress <= 1)
        _spFill->x((nProgress - 1) * _width);
}
