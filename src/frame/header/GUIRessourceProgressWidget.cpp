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
    const double xHidden = ICON_WIDTH - _width;
    _spBar = SpritePool::getSprite(this);
    childIndex(_spBar, childIndex(btnIcon()));
    _spBar->x(xHidden);
    _spBar->mask(makeMask(ICON_WIDTH, _width - ICON_WIDTH));
    drawBar();

    // The label is there twice, so that its letters can be darker on the bar. The mask of the darker one moves with the
    // bar.
    _txtOnBar = makeLabel(UtilsColor::COLOR_BLACK);
    _shTextMask = makeMask(0, _width);
    _shTextMask->x(xHidden);
    _txtOnBar->mask(_shTextMask);
}

Ref<Shape> GUIRessourceProgressWidget::makeMask(double x, double nWidth)
{
    const Ref<Shape> mask = ShapePool::getShape(this);
    Pen(mask).drawRect(x, 0, nWidth, _height, 0x000000);
    return mask;
}

void GUIRessourceProgressWidget::drawBar()
{
    const StyleGUIRessourceProgressWidget& style = *_styleGUIRessourceProgressWidget;
    Pen pen(_spBar);
    pen.clear();
    pen.drawButtonBackground(_width, _height, style.rounding, style.colorGradDescrBG, style.lineStyleDescrEdge,
                             style.lineStyleDescrOutline);
}

void GUIRessourceProgressWidget::setLabel(const QString& sLabel)
{
    GUIRessourceWidget::setLabel(sLabel);
    _txtOnBar->setText(txtLabel()->sText());
    _txtOnBar->fitInto(_height);
}

void GUIRessourceProgressWidget::setTextFormat(quint32 nIdFormat)
{
    txtLabel()->setTextFormat(nIdFormat, GUIText::AtOnce);
    _txtOnBar->setTextFormat(nIdFormat, GUIText::AtOnce);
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
    for (Node* moved : {static_cast<Node*>(_spBar), static_cast<Node*>(_shTextMask)})
        tween(moved, nSeconds, {TweenTo::x(x)}, {.ease = Ease::CircInOut});
    _nFactor = nFactor;
}
