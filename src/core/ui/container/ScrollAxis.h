#pragma once

#include "core/pools/KQSprite.h"

#include <array>

class GUIScrollBar;
class Shape;
class StyleGUIBlittedScrollPane;
class TweenTo;

// One direction in which a pane's content moves: its place, its scroll bar, the finger that pulls it, and the marks
// that grow at the pane's edges when it pulls beyond them. The position is 0 at the start of the content, and negative
// further on.
class ScrollAxis : public Object {
public:
    ScrollAxis(KQSprite* pane, Node* content, bool bVertical);

    bool bVertical() const { return _bVertical; }
    const Ref<GUIScrollBar>& scrollBar() const { return _scrollBar; }

    // Sets how long the content is, and how much of it has room in the pane.
    void lengths(double nContent, double nVisible);

    bool canScroll() const { return end() < 0; }
    // Returns the position at which the end of the content is seen.
    double end() const { return std::min(0.0, _nVisible - _nContent); }
    double nContent() const { return _nContent; }

    double position() const;
    // Moves the content anywhere, also beyond the ends, and leaves the bar where it is.
    void position(double nPosition);
    // Moves the content, but not beyond the ends.
    void scrollTo(double nPosition);
    // Moves the content to a whole pixel, where it looks as before and need not be drawn anew.
    void snap();
    // Returns how far the content is scrolled, from 0 to 1.
    double share() const { return canScroll() ? position() / end() : 0; }

    // Returns the ways in which the finger can pull the content from here.
    int ways() const;
    // Remembers where the content is when the finger comes down on a pane of that size.
    void hold(const QSizeF& pane, const StyleGUIBlittedScrollPane& style);
    // Notes that the finger has moved so far since hold().
    void pull(double nWay);
    // Returns how far the content can follow the finger, up to an edge.
    double nPulled() const { return std::abs(std::clamp(_nHeldAt + _nWay, end(), 0.0) - _nHeldAt); }
    // Moves the content to the finger.
    void follow() { scrollTo(_nHeldAt + _nWay); }
    // Fades the marks at the edges within so many seconds, once the finger has gone.
    void letGo(double nSeconds);
    // Returns where the content comes to rest after a flick of that speed (points a second).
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

    // Where the content was when the finger came down.
    double _nHeldAt = 0;
    // How far the finger has moved since.
    double _nWay = 0;
};
