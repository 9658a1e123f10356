#include "look/controls/badges/GUIBanderole.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUIText.h"

void GUIBanderole::placeText(GUIText* txtBadge)
{
    // The point lies on the middle line of the ribbon, a little further along it for larger letters.
    const double nEdge = coveredEdge(), nAlong = txtBadge->height() / 4;
    turnText(txtBadge, 45, {nEdge + nAlong, nEdge / 2 + nAlong}, _styleGUIBanderole->yOffset);
}

void GUIBanderole::drawBackground(Pen& pen) const
{
    const double nEdge = coveredEdge();
    pen.beginFill(_styleGUIBanderole->colorGradDescrBG, {0, 0, nEdge, nEdge});
    pen.moveTo(0, 0);
    pen.lineTo(nEdge, 0);
    pen.lineTo(_width, _height - nEdge);
    pen.lineTo(_width, _height);
    pen.lineTo(0, 0);
    pen.endFill();
    pen.lineStyle(_styleGUIBanderole->lineStyleDescrEdge);
    pen.drawLine(nEdge - 1, 1, _width - 1, _height - nEdge + 1);
}
