#pragma once

#include "runtime/base/Object.h"

#include <QPointF>
#include <QString>

#include <vector>

class Node;
class Sprite;

// The finger or mouse that plays. The window tells it what the device saw, in pixels of the stage; it tells the display
// tree, in the one order on which every control relies:
//
//     press     rollOut, rollOver, mouseDown
//     release   swipe, mouseUp, then on the pressed node: click and perhaps doubleClick, or releaseOutside if the
//               finger is elsewhere by now
class Pointer : public Object {
public:
    static Pointer* getInstance();

    // Tells of a finger or button that goes down. The reach is how far, in pixels, a finger may miss a small target; 0
    // for a mouse.
    void press(const QPointF& place, Qt::KeyboardModifiers modifiers = {}, double reach = 0);
    void move(const QPointF& place, Qt::KeyboardModifiers modifiers = {});
    void release(const QPointF& place, Qt::KeyboardModifiers modifiers = {});
    void wheel(const QPointF& place, int steps, Qt::KeyboardModifiers modifiers = {});
    // Returns what lies below the finger, or the target that it misses a little; nullptr while none is down.
    Node* touched() const;
    // Lets the touch be for what lies there now, since what was pressed has closed by it.
    void aimAgain();
    // Ends the press without a click, since the system took the touch away. Listeners hear of a release on the stage.
    void cancel();
    // Tells that the sprite has just come up, or shows or does something else now. After news or an answer no tap reaches
    // it for a moment, since none can be meant for it. What changes while listeners hear of a touch is the player's own
    // doing: he expects it, and only the second of two quick taps is lost.
    void cameUp(const Sprite* sprite);
    // Tells that this touch closes a bubble, for which the player may tap anywhere. Until the next touch
    // hasClosedBubble() tells so to whoever would move or change what it hits.
    void closesBubble() { _hasClosedBubble = true; }
    bool hasClosedBubble() const { return _hasClosedBubble; }
    // Whether this touch may give an order, which can't be taken back. One that closes a bubble may not, nor the next
    // one of a quick series in the same place: nobody has read yet what lies there now. Nor may whoever taps on there,
    // if an answer has only just brought the button back.
    bool mayOrder() const { return _mayOrder && !_hasClosedBubble; }
    // Whether a tap at this place would reach the node that lies there. One is lost if the node has just come up. So is
    // the second of two quick taps in one place, unless what has answered the first one still lies there: the player has
    // not seen yet what lies there now. Drags and swipes always reach it.
    bool reaches(const QPointF& place) const;
    // Tells that the pointer is over nothing any more: the mouse has left the window, or the finger is lifted.
    void leave();

    // Returns how fast the finger moves, or did when it was lifted, in units of that node's space a second; (0, 0) if
    // it rests.
    QPointF speed(const Node* space) const;

    // Sets the cursor: "hand" or "ibeam" everywhere, or "auto", a hand over what can be tapped and else an arrow.
    void cursor(const QString& name) { _cursor = name; }
    Qt::CursorShape cursorShape() const;

private:
    // Times are in milliseconds of the elapsed clock, places in pixels of the stage.
    struct Step {
        double time;
        QPointF place;
    };
    struct Arrival {
        Weak<const Sprite> sprite;
        double time;
    };
    static constexpr double Never = -1e9;

    // Whether the last press was at this place.
    bool isSamePlace(const QPointF& place) const;
    // Whether the last tap has just ended.
    bool isQuick() const;
    // Whether what lies at this place has come up by surprise within that time.
    bool hasComeUp(const QPointF& place, double milliseconds) const;
    Ref<Node> arrive(const QPointF& place, Qt::KeyboardModifiers modifiers);
    void begin(const Ref<Node>& target);
    void hover(Node* innermost);
    void send(const QString& type, const Ref<Node>& target, int delta = 0);
    bool sendSwipe(const Ref<Node>& pressed);
    void tap(const Ref<Node>& pressed, bool isAnswered);
    void tapAt(const QPointF& place);
    void click(const Ref<Node>& target);

    // The nodes below the pointer, innermost first.
    std::vector<Weak<Node>> _hovered;
    // The node on which the finger came down; nullptr while no finger is down.
    Ref<Node> _pressed;
    double _reach = 0;
    bool _hasClosedBubble = false;
    bool _mayOrder = true;
    // Whether this touch goes on where the last tap has just been.
    bool _tapsOn = false;
    QPointF _place;
    Qt::KeyboardModifiers _modifiers;
    // What has come up by surprise in the last second.
    std::vector<Arrival> _arrivals;
    // Whether listeners of the pointer's events are running.
    bool _isTelling = false;
    // Where the last press was, also if it was ignored.
    QPointF _lastPress;
    // The places of the pressed finger, as far as they are recent.
    std::vector<Step> _trail;
    // The sprite that has answered the last touch that was not ignored, and the time; Never if nothing has.
    Weak<const Sprite> _answering;
    double _answerTime = Never;
    // The node that was clicked last, unless that was a double click.
    Weak<Node> _clicked;
    double _clickTime = 0;
    QString _cursor;
    // Whether the finger is down and its press was ignored, as long as it may still be a tap.
    bool _isIgnored = false;
};
