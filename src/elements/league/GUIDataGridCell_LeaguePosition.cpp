#include "elements/league/GUIDataGridCell_LeaguePosition.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"
#include "core/util/UtilsColor.h"

CellLeaguePosition::operator Value() const
{
    return recordOfGiven({{u"nPos"_s, nPos}, {u"nPrePos"_s, nPrePos}, {u"nTendency"_s, nTendency}});
}

void GUIDataGridCell_LeaguePosition::build()
{
    const auto addText = [&](double x, double w, Rgb nColor, bool bBold) {
        return makeText(this, {x, -1, w, _height}, colorText(nColor).small().bold(bBold).center());
    };
    constexpr double Left = 4;
    _txtPosition = addText(Left, _width / 4, 0x707070, true);
    _txtPositionPrevious = addText(Left + _width / 4, _width / 3, 0x70777C, false);
    _shTendency = ShapePool::getShape(this);
    _shTendency->x(_width - _height / 4 - 8);
    _shTendency->y(_height / 2);
    _shTendency->filters({GlowFilter{.color = 0x707070, .alpha = 1, .blurX = 2, .blurY = 2}});
}

void GUIDataGridCell_LeaguePosition::setValue(const Value& oValue)
{
    const int nPos = oValue[u"nPos"_s].toInt(), nTendency = oValue[u"nTendency"_s].toInt();
    _txtPosition->setText(QString::number(nPos));
    _txtPositionPrevious->setText(u"(%1)"_s.arg(oValue[u"nPrePos"_s].toInt()));
    _oSort = nPos;
    const double h = _height / 4;
    Pen pen(_shTendency);
    pen.clear();
    if (nTendency == 0)
        pen.drawCircle(0, 0, _height / 10, UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT);
    else
        // Turned by 180 degrees the triangle points down.
        pen.drawTriangle(0, 0, h + 2, h, nTendency > 0 ? 0 : 180, 0xEFEFEF);
}
