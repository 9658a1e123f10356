#include "views/club/screens/employees/GUIEmployeeApplicationTabIndicator.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"

#include <numbers>

static constexpr double Height = 13, Margin = 2;

void GUIEmployeeApplicationTabIndicator::build()
{
    // A tap on the label goes to what lies below it.
    mouseEnabled(false);
    mouseChildren(false);
    _shBG = ShapePool::getShape(getContent());
    _txtCounter = makeText(getContent(), {Margin, 0, Unset, Height}, whiteText().small());
    _txtCounter->filters({DropShadowFilter{
        .distance = 1, .angle = 90, .color = 0x000000, .alpha = 1, .blurX = 3, .blurY = 3, .quality = 2}});
    setSpecialIndicator({});
}

void GUIEmployeeApplicationTabIndicator::setSpecialIndicator(const QString& sText)
{
    constexpr double Corner = 1, Faint = 0.3;
    _txtCounter->setText(sText);
    _width = _txtCounter->width() + 2 * Margin;
    _height = Height;
    Pen pen(_shBG);
    pen.clear();
    pen.drawRoundRect(0, 0, _width, _height, Rounding(Corner, Corner, Corner, Corner),
                      UtilsColor::COLOR_STATUS_BAR_BLUE);
    // A line along the lower and the left edge fades towards both its ends.
    pen.lineStyle(1);
    pen.drawGradientLine(0, _height, _width, _height, {{0, 0}, {Faint, 0}, {0, 255}});
    pen.drawGradientLine(0, 0, 0, _height, {{0, 0}, {0, Faint}, {0, 255}, std::numbers::pi / 2});
    bIsVisible(!sText.isEmpty());
}
