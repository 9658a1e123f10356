#include "container/GUISlideShowContainer.h"

#include "core/ComponentFactory.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/container/GUIContainer.h"

// Of the panel's lower corners, which the strip shows around.
static constexpr double Corner = 7;

void GUISlideShowContainer::build()
{
    constexpr double Inset = 8;
    const double C = _styleGUISlideShowContainer->nHeightControlSection;
    Pen(ShapePool::getShape(getContent()))
        .drawRoundRect(0, _height - C - Corner, _width, C + Corner, Rounding(0, 0, Corner, Corner),
                       _styleGUISlideShowContainer->colorGradientDescrBackground);

    _elContainer = ComponentFactory::createContainer(getContent());
    _elContainer->setSize(_width, _height - C);
    drawFlap();

    const Ref<StyleGUISlideShow>& style = _styleGUISlideShowContainer->styleGUISlideShow;
    style->nAdditionalMargin = style->nMarginSlideElements = 0;
    style->nHeightControlSection = C;
    style->nMarginContentWidth = style->nMarginContentHeight = Inset;
    style->rounding = Rounding();
    _slideShow = make<GUISlideShow>(getContent());
    _slideShow->styleGUISlideShow(style);
    _slideShow->setSize(_elContainer->getContainerWidth(), _elContainer->getContainerHeight() + C + 2);
    _slideShow->move(0, _elContainer->height() - _elContainer->getContainerHeight());
}

// A tongue that hangs from the panel into the strip.
void GUISlideShowContainer::drawFlap()
{
    constexpr double a = 9, b = 37, Line = 1;
    const double y = _elContainer->getContainerHeight() - Line / 2, W = _width;
    Pen pen(_elContainer->getContainer());
    pen.lineStyle(Line, 0xFFFFFF, 0.5);
    pen.beginFill(_styleGUISlideShowContainer->colorGradientDescrFlap, {b, y, W - 2 * b, 2 * a});
    pen.moveTo(b, y);
    pen.curveTo(b + 0.8 * a, y + a, b + 0.3 * a, y + 0.2 * a);
    pen.curveTo(b + 2 * a, y + 2 * a, b + 1.4 * a, y + 2 * a);
    pen.lineTo(W - b - 2 * a, y + 2 * a);
    pen.curveTo(W - b - 0.8 * a, y + a, W - b - 1.4 * a, y + 2 * a);
    pen.curveTo(W - b, y, W - b - 0.3 * a, y + 0.2 * a);
    pen.lineTo(b, y);
    pen.endFill();
}

void GUISlideShowContainer::setTitle(const QString& sTitle) { _elContainer->setTitle(sTitle.toUpper()); }
