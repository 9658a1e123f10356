/*
 * Makes a title and an info line for each of two columns, which setColumn() then fills by the
 * column's index.
 */
#include "views/games/elements/cups/GUICupsScheduleKOHeader.h"

#include "core/ui/text/MakeText.h"

void GUICupsScheduleKOHeader::build()
{
    // There is an arrow at either end.
    constexpr double ArrowWidth = 50, TitleY = 22, InfoY = 44;
    constexpr bool Bold = true;
    const auto addText = [&](double x, double y, quint32 nIdFormat, bool bBold) {
        return makeText(getContent(), {x, y, _width / 2 - ArrowWidth}, greyText().size(nIdFormat).bold(bBold).center());
    };
    for (const Column column : {LEFT, RIGHT}) {
        // The columns meet in the middle and leave room for the arrows outside. With a width of
        // 600 they cover 50 to 300 and 300 to 550.
        const double x = column == LEFT ? ArrowWidth : _width / 2;
        _txtTitle[column] = addText(x, TitleY, StyleGUIText::STD_L, Bold);
        _txtInfo[column] = addText(x, InfoY, StyleGUIText::STD_S, !Bold);
    }
}

void GUICupsScheduleKOHeader::setColumn(Column column, const QString& sTitle, const QString& sInfo)
{
    _txtTitle[column]->setText(sTitle);
    _txtInfo[column]->setText(sInfo);
}
