#include "core/ui/container/ScrollAxis.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "runtime/input/Finger.h"
#include "runtime/time/Tween.h"

#include <numbers>

ScrollAxis::ScrollAxis(KQSprite* pane, Node* content, bool bVertical)
    : _content(content),
      _bVertical(bVertical),
      _scrollBar(ComponentFactory::createScrollBar(pane)),
      _shOverStart(ShapePool::getShape(pane)),
      _shOverEnd(ShapePool::getShape(pane))
{
    _scrollBar->styleGUIScrollBar()->bVertical = bVertical;
}

void ScrollAxis::setLengths(double nContent, double nVisible)
{
    _nContent = nContent;
    _nVisible = nVisible;
}

double ScrollAxis::position() const { return _bVertical ? _content->y() : _content->x(); }

void ScrollAxis::position(double nPosition)
{
    if (_bVertical)
        _content->y(nPosition);
    else
        _content->x(nPosition);
}

void ScrollAxis::scrollTo(double nPosition)
{
    // The bar tells its owner when the player moves it, and then the content follows. Here it has moved already.
    constexpr bool TellOwner = true;
    position(std::clamp(nPosition, end(), 0.0));
    _scrollBar->setScrollPosition(scrolledShare(), !TellOwner);
}

void ScrollAxis::snapToPixel()
{
    const QPointF point = _content->parent()->localToGlobal({1, 1}) - _content->parent()->localToGlobal({0, 0});
    const double nPixelsPerPoint = _bVertical ? point.y() : point.x();
    scrollTo(std::round(position() * nPixelsPerPoint) / nPixelsPerPoint);
}

// The functions below follow the finger.

int ScrollAxis::ways() const
{
    const int nBack = position() < 0;
    const int nOn = position() > end();
    return _bVertical ? nBack * Finger::Down | nOn * Finger::Up : nBack * Finger::Right | nOn * Finger::Left;
}

void ScrollAxis::startPull(const QSizeF& pane, const StyleGUIBlittedScrollPane& style)
{
    drawMarks(pane, style);
    _nHeldAt = position();
    _nWay = 0;
}

void ScrollAxis::pull(double nWay)
{
    if (!canScroll())
        return;
    // The mark has its full size when the finger pulls so far beyond the end.
    constexpr double FullMark = 100;
    _nWay = nWay;
    scaleMark(_shOverStart, (_nHeldAt + nWay) / FullMark);
    scaleMark(_shOverEnd, (end() - _nHeldAt - nWay) / FullMark);
}

void ScrollAxis::shrinkMarks(double nSeconds)
{
    scaleMark(_shOverStart, 0, nSeconds);
    scaleMark(_shOverEnd, 0, nSeconds);
}

TweenTo ScrollAxis::restAfterFlick(double nSpeed) const
{
    // After a flick of 600 points a second the content runs on by 100.
    constexpr double Resistance = 6;
    const double nPlace = std::clamp(position() + nSpeed / Resistance, end(), 0.0);
    return _bVertical ? TweenTo::y(nPlace) : TweenTo::x(nPlace);
}

// The functions below belong to the marks at the edges.

void ScrollAxis::drawMarks(const QSizeF& pane, const StyleGUIBlittedScrollPane& style)
{
    constexpr double Depth = 20;
    const auto draw = [&](Shape* mark, const QPointF& corner, double nFrom, double nRotation) {
        mark->x(corner.x());
        mark->y(corner.y());
        scaleMark(mark, 0);
        const ColorGradientDescriptor glow = {
            {0x6666FF, 0x3333FF, 0x0000FF}, style.aAlphaOverscroll, {0, 40, 255}, nRotation * std::numbers::pi / 180};
        Pen pen(mark);
        pen.clear();
        if (_bVertical)
            pen.drawRoundRect(0, nFrom, pane.width(), Depth, style.rounding, glow);
        else
            pen.drawRoundRect(nFrom, 0, Depth, pane.height(), style.rounding, glow);
    };
    draw(_shOverStart, QPointF(), 0, _bVertical ? 90 : 0);
    draw(_shOverEnd, _bVertical ? QPointF(0, pane.height()) : QPointF(pane.width(), 0), -Depth, _bVertical ? -90 : 180);
}

void ScrollAxis::scaleMark(Shape* mark, double nScale, double nSeconds) const
{
    nScale = std::max(0.0, nScale);
    tween(mark, nSeconds, {_bVertical ? TweenTo::scaleY(nScale) : TweenTo::scaleX(nScale)});
}
