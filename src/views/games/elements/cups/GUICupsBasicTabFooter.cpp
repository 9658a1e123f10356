/*
 * Draws a box with rounded lower corners and centres a heading and a text in it as one block. The
 * positions depend on the measured heights, so setData() sets both texts first and moves them
 * afterwards.
 */
#include "views/games/elements/cups/GUICupsBasicTabFooter.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"

static constexpr double Margin = 20, Gap = 6;

void GUICupsBasicTabFooter::init() { _height = 90; }

void GUICupsBasicTabFooter::build()
{
    constexpr double BottomRadius = 7;
    Pen(getContent())
        .drawRoundRect(0, 0, _width, _height, Rounding(0, 0, BottomRadius, BottomRadius),
                       UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT);
    _txtHeading = makeText<GUITextHtml>(getContent(), {.w = _width - 2 * Margin},
                                        colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD));
    _txtText = makeText(getContent(), {Margin, 0, _width - 2 * Margin}, noteText());
}

void GUICupsBasicTabFooter::setData(const QString& sHeading, const QString& sText)
{
    _txtHeading->setText(sHeading);
    _txtText->setText(sText);
    // An empty heading takes neither height nor gap. With a height of 90, a heading of 20 and a
    // text of 30, the block starts at 17 and the text at 43.
    const double nHeading = sHeading.isEmpty() ? 0 : _txtHeading->textHeight() + Gap;
    const double yTop = std::max(Gap, (_height - nHeading - _txtText->textHeight()) / 2);
    _txtHeading->move(Margin, yTop, Rounded);
    _txtText->move(Margin, yTop + nHeading, Rounded);
}
