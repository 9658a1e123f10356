#include "core/ui/controls/GUITendencyBar.h"

#include "core/pools/ShapePool.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/controls/GUIValueBar.h"

void GUITendencyBar::init()
{
    _width = 200;
    _height = 14;
}

void GUITendencyBar::build()
{
    _valueBar = ComponentFactory::createValueBar(this);
    _valueBar->setSize(_width, _height);
    _shTendency = ShapePool::getShape(this);
    _shTendency->x(_width / 2);
    _shTendency->y(std::floor(_height / 2) - 1);
    _shTendency->filters({_styleGUITendencyBar->dropShadowFilter});
}

void GUITendencyBar::setValueAndTendency(double nValue, double nTendency)
{
    _valueBar->setValue(nValue);
    _styleGUITendencyBar->drawOnBar(_shTendency, _height, nTendency);
}
