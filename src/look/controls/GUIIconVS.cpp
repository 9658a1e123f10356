#include "look/controls/GUIIconVS.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"

void GUIIconVS::build()
{
    constexpr double Rim = 4;
    Pen pen(this);
    pen.lineStyle(Rim, UtilsColor::COLOR_WHITE);
    pen.drawCircle(_width / 2, _height / 2, _width / 2, COLOR_BACKGROUND);
    const auto text = make<GUIText>(this);
    text->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    text->styleGUIText()->bBold = true;
    text->styleGUIText()->nIdFormat = _nIdFormat;
    text->setSize(_width);
    text->move(0, GUIText::calcTextCenteredY(_height, _nIdFormat));
    text->setLocaText(u"label_vs_caps"_s);
}
