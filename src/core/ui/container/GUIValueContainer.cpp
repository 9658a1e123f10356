#include "core/ui/container/GUIValueContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"

void GUIValueContainer::build()
{
    _spBG = SpritePool::getSprite(getContent());
    _shOutline = ShapePool::getShape(getContent());
    _spContainer = SpritePool::getSprite(getContent());
    redrawBackground();
}

void GUIValueContainer::redrawBackground()
{
    _spBG->graphics().clear();
    drawBackground(_spBG);
    _shOutline->graphics().clear();
    drawOutline(_shOutline);
}

void GUIValueContainer::drawBackground(KQSprite* spBG)
{
    // Draws the ground a little smaller, so that it stays below the outline.
    const double nInset = _styleGUIValueContainer->lineStyleDescrOutline.nThickness / 4;
    Pen(spBG).drawRoundRect(nInset, nInset, _width - 2 * nInset, _height - 2 * nInset,
                            _styleGUIValueContainer->rounding, _styleGUIValueContainer->colorGradDescrBG);
}

void GUIValueContainer::drawOutline(Shape* shOutline)
{
    Pen pen(shOutline);
    pen.lineStyle(_styleGUIValueContainer->lineStyleDescrOutline);
    pen.drawRoundRect(0, 0, _width, _height, _styleGUIValueContainer->rounding);
}
