/*
 * Puts each new paragraph below the last one, using the height that its text takes at the given
 * width. A first text 60 high starts at 48, so the next one starts at 48 + 60 + 24 = 132.
 */
#include "views/games/screens/cups/GUICupsScheduleInfoPanel.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/util/UtilsColor.h"

void GUICupsScheduleInfoPanel::addText(const QString& sText)
{
    constexpr double OuterMargin = 48, Margin = 24;
    const auto text = make<GUITextHtml>(getContent());
    text->styleGUIText()->bIsMultiline = true;
    text->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    text->setSize(_width - 2 * OuterMargin);
    text->move(OuterMargin, _yNext > 0 ? _yNext : OuterMargin);
    text->setText(sText);
    _yNext = text->y() + text->textHeight() + Margin;
}
