#include "core/ui/elements/GUINestedElement.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/loading/GUILoadingCircle.h"

void GUINestedElement::createContent() { _spContent = SpritePool::getSprite(this); }

void GUINestedElement::doMove()
{
    // Without a size the content stays where it was.
    const bool bHasWidth = !std::isnan(_width), bHasHeight = !std::isnan(_height);
    KQSprite::x(_pLocalPosition.x() + (bHasWidth ? _width / 2 : 0));
    KQSprite::y(_pLocalPosition.y() + (bHasHeight ? _height / 2 : 0));
    if (bHasWidth)
        _spContent->x(-_width / 2);
    if (bHasHeight)
        _spContent->y(-_height / 2);
}

void GUINestedElement::centerLoadingCircle(double nCircleSize, double yOffset)
{
    GUIElement::centerLoadingCircle(nCircleSize, yOffset);
    // The circle hangs in the element itself, which has its origin in the centre and not in the upper left corner.
    GUIElement* icon = loadingIcon();
    icon->move(icon->getPosition().x() + _spContent->x(), icon->getPosition().y() + _spContent->y());
}

void GUINestedElement::drawBoundingBox(Rgb nColor, double nAlpha, double nAlphaLine, double nThicknessLine,
                                       Rgb nColorLine, bool)
{
    constexpr double Faded = 0.8;
    const double w = std::isnan(width()) ? 1 : width(), h = std::isnan(height()) ? 1 : height();
    const auto draw = [&](KQSprite* sprite, Rgb nColorFill) {
        sprite->alpha(Faded);
        Pen pen(sprite);
        pen.lineStyle(nThicknessLine, nColorLine, nAlphaLine);
        pen.drawRect(0, 0, w, h, {nColorFill, nAlpha});
        // Marks the pivot: a circle without a radius is a dot as wide as the line.
        pen.drawCircle(0, 0, 0);
    };
    draw(this, nColor);
    draw(_spContent, 0x58FF55);
}
