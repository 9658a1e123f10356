#include "elements/player/jersey/GUIDragTargetSlotJersey.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/KQSprite.h"
#include "core/pools/ShapePool.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "game/rules/Mapping.h"
#include "game/rules/Rules.h"

namespace {

constexpr double Proportion = 1.1;
constexpr bool Right = true;

// A corner of a shirt's right half, in shares of the slot's size, and the way from there to the contour around it.
struct Corner {
    QPointF place;
    QPointF outwards;
};
// The corners, downwards from the collar.
constexpr Corner RightHalf[] = {{{0.5, 0.1}, {0, -1}},     {{0.71, 0.1}, {0, -1}},    {{1.01, 0.24}, {1.4, -1}},
                                {{0.915, 0.43}, {1, 1.6}}, {{0.81, 0.405}, {1, 1.6}}, {{0.81, 1}, {1, 1}},
                                {{0.5, 1}, {0, 1}}};

// Returns the place of a corner in a slot of that size, or of the opposite corner in the left half. With a distance
// returns the place on the contour that lies so far outside.
QPointF pointOf(const Corner& corner, bool bRight, const QSizeF& slot, double nDistance = 0)
{
    const QPointF place = corner.place, outwards = nDistance * corner.outwards;
    return {bRight ? place.x() * slot.width() + outwards.x() : (1 - place.x()) * slot.width() - outwards.x(),
            place.y() * slot.height() + outwards.y()};
}

void drawLines(Pen& pen, const std::vector<QPointF>& points)
{
    pen.moveTo(points.front().x(), points.front().y());
    for (const QPointF& point : points)
        pen.lineTo(point.x(), point.y());
}

} // namespace

void GUIDragTargetSlotJersey::init()
{
    constexpr double Border = 2;
    GUIDragTargetSlot::init();
    styleGUIDragTargetSlot()->nSpaceBorderX = styleGUIDragTargetSlot()->nSpaceBorderY = Border;
    _width = 42;
    _height = _width * Proportion;
}

void GUIDragTargetSlotJersey::setSize(double w, double h)
{
    if (!std::isnan(w) && !std::isnan(h))
        GameError::error(u"Only one value can be set, the other one is calculated automatically!"_s);
    if (std::isnan(w) && std::isnan(h))
        return GUIDragTargetSlot::setSize();
    GUIDragTargetSlot::setSize(std::isnan(w) ? h / Proportion : w, std::isnan(h) ? w * Proportion : h);
}

void GUIDragTargetSlotJersey::buildItem(KQSprite* spAnchorItem)
{
    _item = make<GUIDragItemJersey>(spAnchorItem);
    // Puts outline and contour behind the jersey. They are two shapes, since the outline's glow would darken the white
    // contour.
    for (Ref<Shape>* shape : {&_shOutline, &_shContour}) {
        *shape = ShapePool::getShape(getContent());
        getContent()->childIndex(*shape, getContent()->childIndex(spAnchorItem));
    }
}

GUIDragItemJersey* GUIDragTargetSlotJersey::jerseyItem() const { return as<GUIDragItemJersey>(_item); }

void GUIDragTargetSlotJersey::setPosition(const QString& sPosition)
{
    _sPosition = sPosition;
    const QList<QString> positions = Rules::getPositionsOfDoublePosition(sPosition);
    Pen(_shOutline).clear();
    drawHalf(Right, Mapping::mapPlayerPositionToPositionColor(positions.last()));
    drawHalf(!Right, Mapping::mapPlayerPositionToPositionColor(positions.first()));
    _shOutline->filters(
        {GlowFilter{.color = 0, .alpha = 0.7, .blurX = 5, .blurY = 5, .strength = 1, .quality = 3, .inner = true}});
    drawContour();
}

void GUIDragTargetSlotJersey::drawHalf(bool bRight, Rgb nColor)
{
    std::vector<QPointF> half;
    for (const Corner& corner : RightHalf)
        half.push_back(pointOf(corner, bRight, {_width, _height}));
    half.push_back(half.front());
    Pen pen(_shOutline);
    pen.lineStyle(0.07 * _width, nColor, 1, LineCaps::None, LineJoints::Miter);
    pen.beginFill(nColor);
    drawLines(pen, half);
    pen.endFill();
}

void GUIDragTargetSlotJersey::drawContour()
{
    constexpr double Distance = 1.2;
    std::vector<QPointF> contour;
    // Leads up the left side, straight across the collar, and down the right side.
    for (std::size_t i = std::size(RightHalf) - 1; i > 0; --i)
        contour.push_back(pointOf(RightHalf[i], !Right, {_width, _height}, Distance));
    for (std::size_t i = 1; i < std::size(RightHalf); ++i)
        contour.push_back(pointOf(RightHalf[i], Right, {_width, _height}, Distance));
    Pen pen(_shContour);
    pen.clear();
    pen.lineStyle(1, 0xFFFFFF, 1, LineCaps::None, LineJoints::Miter);
    drawLines(pen, contour);
}

void GUIDragTargetSlotJersey::highlight(bool bHighlight) { glow(bHighlight && bGlowsAsTarget); }

void GUIDragTargetSlotJersey::glow(bool bGlow)
{
    if (bGlow)
        filters({GlowFilter{.color = 0xFFEC8B, .alpha = 1, .blurX = 4, .blurY = 4, .strength = 10, .quality = 2}});
    else
        filters({});
}
