#include "look/controls/badges/GUIBanderole.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUIText.h"

void GUIBanderole::placeText(GUIText* txtBadge)
{
    const double nSize = ribbonSize(), nAlong = txtBadge->height() / 4;
    turnText(txtBadge, 45, {nSize + nAlong, nSize / 2 + nAlong}, _styleGUIBanderole->yOffset);
}

void GUIBanderole::drawBackground(Pen& pen) const
{
    const double nSize = ribbonSize();
    pen.beginFill(_styleGUIBanderole->colorGradDescrBG, {0, 0, nSize, nSize});
    pen.moveTo(0, 0);
    pen.lineTo(nSize, 0);
    pen.lineTo(_width, _height - nSize);
    pen.lineTo(_width, _height);
    pen.lineTo(0, 0);
    pen.endFill();
    pen.lineStyle(_styleGUIBanderole->lineStyleDescrEdge);
    pen.drawLine(nSize - 1, 1, _width - 1, _height - nSize + 1);
}
