#include "elements/player/jersey/GUIDragTargetSlotJersey.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/KQSprite.h"
#include "core/pools/ShapePool.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "game/rules/Mapping.h"
#include "game/rules/Rules.h"

static constexpr double Proportion = 1.1;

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
    // Both lie behind the jersey. The contour has a shape of its own, so that the other one's glow leaves it white.
    for (Ref<Shape>* shape : {&_shOutline, &_shContour}) {
        *shape = ShapePool::getShape(getContent());
        getContent()->childIndex(*shape, getContent()->childIndex(spAnchorItem));
    }
}

GUIDragItemJersey* GUIDragTargetSlotJersey::jerseyItem() const { return as<GUIDragItemJersey>(_item); }

void GUIDragTargetSlotJersey::setPosition(const QString& sPosition)
{
    // The outline of a shirt's right half, downwards from the collar, in shares of the slot's size.
    static constexpr QPointF Half[] = {{0.5, 0.1},    {0.71, 0.1}, {1.01, 0.24}, {0.915, 0.43},
                                       {0.81, 0.405}, {0.81, 1.0}, {0.5, 1.0}};
    _sPosition = sPosition;
    const bool bDouble = Rules::isDoublePosition(sPosition);
    const QList<QString> positions =
        bDouble ? Rules::getPositionsOfDoublePosition(sPosition) : QList<QString>{sPosition, sPosition};
    const double w = _width, h = _height;
    Pen pen(_shOutline);
    pen.clear();
    constexpr bool Right = true;
    const auto drawHalf = [&](bool bRight, Rgb nColor) {
        pen.lineStyle(0.07 * w, nColor, 1, LineCaps::None, LineJoints::Miter);
        pen.beginFill(nColor);
        for (const QPointF& point : Half) {
            const double x = (bRight ? point.x() : 1 - point.x()) * w;
            if (&point == Half)
                pen.moveTo(x, point.y() * h);
            else
                pen.lineTo(x, point.y() * h);
        }
        pen.lineTo(0.5 * w, 0.1 * h);
        pen.endFill();
    };
    drawHalf(Right, Mapping::mapPlayerPositionToPositionColor(positions.value(1)));
    drawHalf(!Right, Mapping::mapPlayerPositionToPositionColor(positions.value(0)));

    _shOutline->filters(
        {GlowFilter{.color = 0, .alpha = 0.7, .blurX = 5, .blurY = 5, .strength = 1, .quality = 3, .inner = true}});

    // A thin white contour goes all around the shirt: the points of both halves, moved a little outwards.
    const double d = 1.2;
    const QPointF contour[] = {{0.5 * w, h + d},
                               {0.19 * w - d, h + d},
                               {0.19 * w - d, 0.405 * h + 1.6 * d},
                               {0.085 * w - d, 0.43 * h + 1.6 * d},
                               {-0.01 * w - 1.4 * d, 0.24 * h - d},
                               {0.29 * w, 0.1 * h - d},
                               {0.71 * w, 0.1 * h - d},
                               {1.01 * w + 1.4 * d, 0.24 * h - d},
                               {0.915 * w + d, 0.43 * h + 1.6 * d},
                               {0.81 * w + d, 0.405 * h + 1.6 * d},
                               {0.81 * w + d, h + d},
                               {0.5 * w, h + d}};
    Pen white(_shContour);
    white.clear();
    white.lineStyle(1, 0xFFFFFF, 1, LineCaps::None, LineJoints::Miter);
    white.moveTo(contour[0].x(), contour[0].y());
    for (const QPointF& point : contour)
        white.lineTo(point.x(), point.y());
}

void GUIDragTargetSlotJersey::highlight(bool bHighlight) { glow(bHighlight && bGlowsAsTarget); }

void GUIDragTargetSlotJersey::glow(bool bGlow)
{
    if (bGlow)
        filters({GlowFilter{.color = 0xFFEC8B, .alpha = 1, .blurX = 4, .blurY = 4, .strength = 10, .quality = 2}});
    else
        filters({});
}
