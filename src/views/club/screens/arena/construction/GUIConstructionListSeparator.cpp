#include "views/club/screens/arena/construction/GUIConstructionListSeparator.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"

void GUIConstructionListSeparator::setLabel(const QString& sLocaKey, const Value& oObj)
{
    constexpr double TextY = 3, LineY = 4, Side = 6, BesideText = 12;
    const auto label = makeText(this, {}, greyBoldText(), sLocaKey, oObj);
    label->move((_width - label->textWidth()) / 2, TextY, Rounded);

    const double y = std::floor(label->textHeight() / 2) + LineY;
    Pen pen(this);
    pen.lineStyle(1, UtilsColor::COLOR_TEXT_DARKGREY_BOLD);
    pen.drawDottedLine(Side, y, label->x() - BesideText, y);
    pen.drawDottedLine(label->x() + label->textWidth() + BesideText, y, _width - Side, y);
}
