#include "core/util/path/PathSpline.h"

#include "core/error/GameError.h"

void PathSpline::addNewControlPoint(const QPointF& p, bool bUpdate)
{
    insertControlPoint(getNumControlPoints(), p, bUpdate);
}

void PathSpline::insertControlPoint(int nIndex, const QPointF& p, bool bUpdate)
{
    Precondition::checkIndex(nIndex, _points.size() + 1);
    _points.insert(_points.begin() + nIndex, p);
    if (bUpdate)
        updateAllSegments();
}

void PathSpline::removeControlPoint(int nIndex)
{
    Precondition::checkIndex(nIndex, _points.size());
    _points.erase(_points.begin() + nIndex);
    updateAllSegments();
}

void PathSpline::updatePoint(int nIndex, double x, double y)
{
    Precondition::checkIndex(nIndex, _points.size());
    _points[std::size_t(nIndex)] = {x, y};
    updateAllSegments();
}

void PathSpline::reset()
{
    _points.clear();
    _segments.clear();
}

void PathSpline::updateAllSegments()
{
    const std::size_t count = _points.size();
    // An open curve has no pieces that begin at its last three points.
    _segments.resize(_isClosed ? count : std::max<std::size_t>(count, 3) - 3);
    for (std::size_t i = 0; i < _segments.size(); ++i) {
        const QPointF& a = _points[i];
        const QPointF& b = _points[(i + 1) % count];
        const QPointF& c = _points[(i + 2) % count];
        const QPointF& d = _points[(i + 3) % count];
        // The factors that a uniform cubic B-spline has between b and c.
        _segments[i] = {(a + 4 * b + c) / 6, (c - a) / 2, (a - 2 * b + c) / 2, (3 * (b - c) + d - a) / 6};
    }
}

QPointF PathSpline::at(int nIndex, double t) const
{
    Precondition::checkIndex(nIndex, _segments.size());
    const Q_t_& segment = _segments[std::size_t(nIndex)];
    return ((segment.p4 * t + segment.p3) * t + segment.p2) * t + segment.p1;
}
