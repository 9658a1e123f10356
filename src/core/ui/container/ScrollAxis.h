#pragma once

#include "core/pools/KQSprite.h"

#include <array>

class GUIScrollBar;
class Shape;
class StyleGUIBlittedScrollPane;
class TweenTo;

// One of the two directions in which a pane's content moves. It knows the content's position there, the scroll bar, how
// far the finger pulls, and the marks that grow at the pane's edges when the finger pulls beyond the content's ends.
// The position is 0 at the start of the content, and negative further on.
class ScrollAxis : public Object {
public:
    ScrollAxis(KQSprite* pane, Node* content, bool bVertical);

    bool bVertical() const { return _bVertical; }
    const Ref<GUIScrollBar>& scrollBar() const { return _scrollBar; }

    // Sets the length of the content, and that of the part that the pane shows.
    void setLengths(double nContent, double nVisible);

    bool canScroll() const { return end() < 0; }
    // Returns the position at which the pane shows the end of the content.
    double end() const { return std::min(0.0, _nVisible - _nContent); }
    double nContent() const { return _nContent; }

    double position() const;
    // Moves the content anywhere, also beyond the ends, and leaves the bar where it is.
    void position(double nPosition);
    // Moves the content, but not beyond the ends.
    void scrollTo(double nPosition);
    // Moves the content to a whole pixel, where it looks as before and need not be drawn anew.
    void snapToPixel();
    // Returns how far the content is scrolled, from 0 to 1.
    double scrolledShare() const { return canScroll() ? position() / end() : 0; }

    // Returns the ways in which the finger can pull the content from here, such as Finger::Up | Finger::Down.
    int ways() const;
    // Notes where the content is when the finger comes down, and draws the marks for a pane of that size.
    void startPull(const QSizeF& pane, const StyleGUIBlittedScrollPane& style);
    // Notes how far the finger has moved since startPull(), and lets the marks grow. The content stays.
    void pull(double nWay);
    // Moves the content to the finger.
    void follow() { scrollTo(_nHeldAt + _nWay); }
    // Lets the marks vanish within so many seconds.
    void shrinkMarks(double nSeconds);
    // Returns the position at which the content comes to rest after a flick of that speed (points a second).
    TweenTo restAfterFlick(double nSpeed) const;

private:
    void drawMarks(const QSizeF& pane, const StyleGUIBlittedScrollPane& style);
    // Lets a mark grow or shrink to a share of its full size.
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
