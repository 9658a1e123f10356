/*
 * Builds a bold title and a smaller line of information for each of two columns, which setColumn()
 * then fills. The column serves as index into both arrays, so build() must have run before.
 */
#include "views/games/screens/cups/GUICupsScheduleKOHeader.h"

#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"

void GUICupsScheduleKOHeader::build()
{
    // Room for the arrows.
    constexpr double Side = 50, TitleY = 22, InfoY = 44;
    // Each text is centred in half the width less the side room. In a header 600 wide, the columns
    // go from 50 to 300 and from 300 to 550.
    const auto addText = [&](double x, double y, quint32 nIdFormat, bool bBold) {
        const auto text = make<GUIText>(getContent());
        text->styleGUIText()->nIdFormat = nIdFormat;
        text->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
        text->styleGUIText()->bBold = bBold;
        text->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
        text->setSize(_width / 2 - Side);
        text->move(x, y);
        return text;
    };
    for (const Column column : {LEFT, RIGHT}) {
        const double x = column == LEFT ? Side : _width / 2;
        _txtTitle[column] = addText(x, TitleY, StyleGUIText::STD_L, true);
        _txtInfo[column] = addText(x, InfoY, StyleGUIText::STD_S, false);
    }
}

void GUICupsScheduleKOHeader::setColumn(Column column, const QString& sTitle, const QString& sInfo)
{
    _txtTitle[column]->setText(sTitle);
    _txtInfo[column]->setText(sInfo);
}
