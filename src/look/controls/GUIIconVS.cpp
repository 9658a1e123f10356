#include "look/controls/GUIIconVS.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"

void GUIIconVS::build()
{
    constexpr double Rim = 4;
    Pen pen(this);
    pen.lineStyle(Rim, UtilsColor::COLOR_WHITE);
    pen.drawCircle(_width / 2, _height / 2, _width / 2, COLOR_BACKGROUND);
    makeText(this, {0, 0, _width, _height}, whiteText().size(_nIdFormat).bold().center(), u"label_vs_caps"_s);
}
