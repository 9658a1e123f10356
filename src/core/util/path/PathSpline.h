#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <vector>

// One piece of the curve: Q(t) = p1 + p2 t + p3 t² + p4 t³, for t from 0 to 1.
struct Q_t_ {
    QPointF p1;
    QPointF p2;
    QPointF p3;
    QPointF p4;
};

// A smooth curve that passes near its control points, not through them (a uniform cubic B-spline). Each piece depends
// on four points in a row; a closed curve goes on from its last points to its first.
class PathSpline : public Object {
public:
    // Without bUpdate the segments stay as they are until the next change that updates them.
    void addNewControlPoint(const QPointF& p, bool bUpdate = true);
    void insertControlPoint(int nIndex, const QPointF& p, bool bUpdate = true);
    void removeControlPoint(int nIndex = 0);
    void updatePoint(int nIndex, double x, double y);
    void reset();

    int getNumControlPoints() const { return int(_points.size()); }
    int getNumSegments() const { return int(_segments.size()); }
    // Returns the x of a place on a segment, for t from 0 to 1.
    double getQx(int nIndex, double t) const { return at(nIndex, t).x(); }
    double getQy(int nIndex, double t) const { return at(nIndex, t).y(); }

    // Whether the curve is closed. After a change the segments follow with the next update.
    bool isClosed() const { return _isClosed; }
    void isClosed(bool value) { _isClosed = value; }
    void updateAllSegments();

private:
    QPointF at(int nIndex, double t) const;

    std::vector<QPointF> _points;
    std::vector<Q_t_> _segments;
    bool _isClosed = true;
};
