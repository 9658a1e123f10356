#pragma once

#include "core/pools/KQSprite.h"

#include <array>

class GUIScrollBar;
class Shape;
class StyleGUIBlittedScrollPane;
class TweenTo;

// One direction in which a pane's content moves: its place, its scroll bar, the finger that pulls it, and the marks that grow
// at the pane's edges when he pulls beyond them. Its position is 0 at the start of the content, and below from there on.
class ScrollAxis : public Object {
public:
    ScrollAxis(KQSprite* pane, Node* content, bool bVertical);

    bool bVertical() const { return _bVertical; }
    const Ref<GUIScrollBar>& scrollBar() const { return _scrollBar; }

    void lengths(double nContent, double nVisible);

    bool canScroll() const { return end() < 0; }
    double end() const { return std::min(0.0, _nVisible - _nContent); }
    double nContent() const { return _nContent; }

    double position() const;
    // Anywhere, and without the bar.
    void position(double nPosition);
    // Not beyond the ends.
    void scrollTo(double nPosition);
    // On a whole pixel, where the content looks as before and need not be drawn anew.
    void snap();
    // How far that is, from 0 to 1.
    double share() const { return canScroll() ? position() / end() : 0; }

    // The ways that the finger can pull it from here.
    int ways() const;
    // He is down on a pane of that size, has moved so far since, and the content goes with him.
    void hold(const QSizeF& pane, const StyleGUIBlittedScrollPane& style);
    void pull(double nWay);
    // How far, up to an edge.
    double nPulled() const { return std::abs(std::clamp(_nHeldAt + _nWay, end(), 0.0) - _nHeldAt); }
    void follow() { scrollTo(_nHeldAt + _nWay); }
    // He is gone, and was that fast, in points a second. The content runs on to there.
    void letGo(double nSeconds);
    TweenTo runOn(double nSpeed) const;

private:
    void drawMarks(const QSizeF& pane, const StyleGUIBlittedScrollPane& style);
    void scaleMark(Shape* mark, double nScale, double nSeconds = 0) const;

    Ref<Node> _content;
    bool _bVertical;
    Ref<GUIScrollBar> _scrollBar;
    Ref<Shape> _shOverStart;
    Ref<Shape> _shOverEnd;
    double _nContent = 0;
    double _nVisible = 0;

    // Where the content was when the finger came down, and how far he has moved since.
    double _nHeldAt = 0;
    double _nWay = 0;
};
