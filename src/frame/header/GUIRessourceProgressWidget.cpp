#include "frame/header/GUIRessourceProgressWidget.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "runtime/time/Tween.h"

#include <algorithm>

void GUIRessourceProgressWidget::init()
{
    GUIRessourceWidget::init();
    styleGUIRessourceWidget()->bPlayUpdateCoinSound = false;
}

void GUIRessourceProgressWidget::build()
{
    GUIRessourceWidget::build();
    // The bar is as wide as the widget, and slides out to the right from behind the icon.
    _spBar = SpritePool::getSprite(this);
    childIndex(_spBar, childIndex(btnIcon()));
    _spBar->x(ICON_WIDTH - _width);
    const Ref<Shape> mask = ShapePool::getShape(this);
    Pen(mask).drawRect(ICON_WIDTH, 0, _width - ICON_WIDTH, _height, 0x000000);
    _spBar->mask(mask);
    drawBar();
    // Black can be read on the bar of each colour, and beside it.
    txtLabel()->setColor(UtilsColor::COLOR_BLACK);
}

void GUIRessourceProgressWidget::drawBar()
{
    const StyleGUIRessourceProgressWidget& style = *_styleGUIRessourceProgressWidget;
    Pen pen(_spBar);
    pen.clear();
    pen.drawButtonBackground(_width, _height, style.rounding, style.colorGradDescrBG, style.lineStyleDescrEdge,
                             style.lineStyleDescrOutline);
}

void GUIRessourceProgressWidget::updateProgress(double nFactor)
{
    nFactor = std::clamp(nFactor, 0.0, 1.0);
    StyleGUIRessourceProgressWidget& style = *_styleGUIRessourceProgressWidget;
    if (style.bAdjustColorByValue) {
        const auto& points = style.nCueValuePoints;
        const auto nBand = std::size_t(std::ranges::lower_bound(points, nFactor) - points.begin());
        style.colorGradDescrBG = style.vectValueBarGradientColorsKQ[nBand];
        style.lineStyleDescrOutline = style.vectValueBarOutlineColorsKQ[nBand];
        drawBar();
    }
    const double x = (ICON_WIDTH - _width) * (1 - nFactor);
    const bool bAnimated = Settings::ANIMATIONS_ON() && nFactor > _nFactor;
    const double nSeconds = bAnimated ? MAX_FADE_TIME * (nFactor - _nFactor) : 0;
    tween(_spBar, nSeconds, {TweenTo::x(x)}, {.ease = Ease::CircInOut});
    _nFactor = nFactor;
}
