#include "look/panels/GUISlideShowContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "look/panels/Flap.h"
#include "look/panels/GUI_KQ_Container.h"
#include "runtime/text/Language.h"

// The radius of the panel's lower corners. The strip reaches up behind them.
static constexpr double Corner = 7;

void GUISlideShowContainer::build()
{
    // The dots stand a little below the middle of the strip.
    constexpr double Inset = 8, DotsLower = 2;
    const double nStrip = _styleGUISlideShowContainer->nHeightControlSection;
    Pen(ShapePool::getShape(getContent()))
        .drawRoundRect(0, _height - nStrip - Corner, _width, nStrip + Corner, Rounding(0, 0, Corner, Corner),
                       _styleGUISlideShowContainer->colorGradientDescrBackground);

    _elContainer = make<GUI_KQ_Container>(getContent());
    if (const int nColor = _styleGUISlideShowContainer->nColorDecorationBar; nColor >= 0)
        _elContainer->styleGUI_KQ_Container()->lineStyleDescrTitleDecorationBar.nColor = Rgb(nColor);
    _elContainer->setSize(_width, _height - nStrip);
    if (Settings::FILTER_ON())
        _elContainer->filters({_elContainer->styleGUI_KQ_Container()->dropShadowFilterFlap});
    drawPanelFlap();

    const Ref<StyleGUISlideShow>& style = _styleGUISlideShowContainer->styleGUISlideShow;
    style->nAdditionalMargin = style->nMarginSlideElements = 0;
    style->nHeightControlSection = nStrip;
    style->nMarginContentWidth = style->nMarginContentHeight = Inset;
    style->rounding = Rounding();
    _slideShow = make<GUISlideShow>(getContent());
    _slideShow->styleGUISlideShow(style);
    _slideShow->setSize(_elContainer->getContainerWidth(), _elContainer->getContainerHeight() + nStrip + DotsLower);
    _slideShow->move(0, _elContainer->height() - _elContainer->getContainerHeight());
}

void GUISlideShowContainer::drawPanelFlap()
{
    constexpr double Line = 1;
    Pen pen(_elContainer->getContainer());
    pen.lineStyle(Line, 0xFFFFFF, 0.5);
    drawFlap(pen, _width, _elContainer->getContainerHeight() - Line / 2,
             _styleGUISlideShowContainer->colorGradientDescrFlap);
    pen.lineStyle();
    drawFlapEdge(pen, _width, _elContainer->getContainerHeight(), Corner);
}

void GUISlideShowContainer::setTitle(const QString& sTitle) { _elContainer->setTitle(Language::capitals(sTitle)); }
