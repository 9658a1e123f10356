/*
 * Builds a background shape and a text on it, and leaves the outline and the text's place to the
 * derived class through placeText() and drawBackground(Pen&). The style is read while building, so
 * a change to it shows only where a setter applies it again.
 */
#include "look/controls/badges/GUICornerBadge.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"

void GUICornerBadge::build()
{
    _shBG = ShapePool::getShape(this);
    // The text may run along the diagonal.
    const double nDiagonal = std::hypot(_width, _height);
    _txtBadge = makeText(this, {.w = nDiagonal}, whiteText().size(style()->nTextSize).center());
    _txtBadge->setText(_sText);
    placeText(_txtBadge);
    drawBackground();
    if (style()->bDrawShadowEffect && Settings::FILTER_ON())
        _shBG->filters({style()->filterShadow});
}

void GUICornerBadge::setText(const QString& sText)
{
    if (!_txtBadge)
        return;
    // The text gets the size that the style has now.
    _txtBadge->setTextFormat(style()->nTextSize);
    _txtBadge->setText(sText);
}

void GUICornerBadge::setColor(const ColorGradientDescriptor& colorGradDescr)
{
    // The style keeps the colour, so a badge that is not yet built picks it up in build().
    style()->colorGradDescrBG = colorGradDescr;
    if (_shBG)
        drawBackground();
}

void GUICornerBadge::drawBackground()
{
    Pen pen(_shBG);
    pen.clear();
    drawBackground(pen);
}

void GUICornerBadge::turnText(GUIText* txtBadge, double nDegrees, const QPointF& middle, double yOffset)
{
    // The text turns about its own upper left corner, so that corner is turned too. For a 40 by 10
    // text at 90 degrees, (-20, -5) becomes (5, -20) from the middle.
    const QPointF corner(-txtBadge->width() / 2, -txtBadge->height() / 2 + yOffset);
    const QPointF place = middle + QTransform().rotate(nDegrees).map(corner);
    txtBadge->rotation(nDegrees);
    txtBadge->move(place.x(), place.y());
}
