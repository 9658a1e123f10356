#include "frame/support/GUISupportButton.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"

#include <numbers>

void GUISupportButton::setAllLabel(const QString& sMainLabel, const QString& sSubLabel)
{
    constexpr double X = 34, Y = 20, Gap = 10;
    const double w = _width - 2 * X;
    const auto title = makeText(getContent(), {X, Y, w}, greyBoldText().size(StyleGUIText::STD_XL), sMainLabel);
    title->fitIntoLine();
    const double y = Y + title->textHeight() + Gap;
    makeText(getContent(), {X, y, w}, greyText().wrapped(), sSubLabel)->fitInto(_height - y - Gap);
}

void GUISupportButton::drawBackground()
{
    Pen pen(getBackground());
    pen.clear();
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawRoundRect(0, 0, _width, _height, styleGUIButton()->rounding,
                      ColorGradientDescriptor{{0xFFFFFF, 0xDDDDDD}, {1, 1}, {0, 255}, std::numbers::pi / 2});
}
