/*
 * Stacks paragraphs downwards, each placed by the measured end of the one before; a _yNext of 0
 * means that there is none yet.
 */
#include "views/games/elements/cups/GUICupsScheduleInfoPanel.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"

void GUICupsScheduleInfoPanel::addText(const QString& sText)
{
    constexpr double OuterMargin = 48, Margin = 24;
    const auto text = makeText<GUITextHtml>(
        getContent(), {OuterMargin, _yNext > 0 ? _yNext : OuterMargin, _width - 2 * OuterMargin}, greyText().wrapped());
    text->setText(sText);
    _yNext = text->y() + text->textHeight() + Margin;
}
