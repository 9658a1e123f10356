#include "core/ui/controls/GUITendencyCircle.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"

void GUITendencyCircle::init()
{
    GUINestedElement::init();
    StyleGUIValueCircle& style = *_styleGUITendencyCircle->styleGUIValueCircle;
    _width = 140;
    _height = 2 * style.nRadius;
    style.styleGUIText->bBold = true;
    style.styleGUIText->nColor = 0x707070;
}

void GUITendencyCircle::build()
{
    _valueCircle = make<GUIValueCircle>(getContent());
    _valueCircle->styleGUIValueCircle(_styleGUITendencyCircle->styleGUIValueCircle);
    _valueCircle->setSize(_width, _height);

    const int nRadius = _styleGUITendencyCircle->styleGUIValueCircle->nRadius;
    _shTendency = ShapePool::getShape(getContent());
    _shTendency->x(nRadius);
    _shTendency->y(nRadius);
    _shTendency->filters({_styleGUITendencyCircle->dropShadowFilter});
}

void GUITendencyCircle::setValueAndTendency(double nValue, double nTendency)
{
    _valueCircle->setValue(nValue);
    const double nRadius = _styleGUITendencyCircle->styleGUIValueCircle->nRadius;
    const double nLength = 2 * nRadius, nHeight = 1.5 * nRadius;
    // The arrow leads from the circle's centre to the right, and is turned up or down.
    const bool bArrow = nTendency == 1 || nTendency == -1;
    Pen(_shTendency).clear();
    _shTendency->rotation(bArrow ? -45 * nTendency : 0);
    if (bArrow)
        _styleGUITendencyCircle->drawArrow(_shTendency, nRadius, nLength, nHeight);
    else if (nTendency == 0)
        Pen(_shTendency).drawCircle(0, 0, nRadius / 2, _styleGUITendencyCircle->colorDescrTendency.nColor);
}
