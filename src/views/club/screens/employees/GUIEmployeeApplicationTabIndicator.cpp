#include "views/club/screens/employees/GUIEmployeeApplicationTabIndicator.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"

static constexpr double Height = 16, Margin = 5;

void GUIEmployeeApplicationTabIndicator::build()
{
    // A tap on the label goes to what lies below it.
    mouseEnabled(false);
    mouseChildren(false);
    _shBG = ShapePool::getShape(getContent());
    _txtCounter = makeText(getContent(), {Margin, 0, Unset, Height}, whiteText().small().bold());
    setSpecialIndicator({});
}

void GUIEmployeeApplicationTabIndicator::setSpecialIndicator(const QString& sText)
{
    constexpr double Corner = 2;
    _txtCounter->setText(sText);
    _width = _txtCounter->width() + 2 * Margin;
    _height = Height;
    Pen pen(_shBG);
    pen.clear();
    pen.drawRoundRect(0, 0, _width, _height, Rounding(Corner, Corner, Corner, Corner),
                      UtilsColor::COLOR_STATUS_BAR_BLUE);
    bIsVisible(!sText.isEmpty());
}
