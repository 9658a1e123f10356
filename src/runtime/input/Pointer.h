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
    // Ends the press without a click, since the system took the touch away. Listeners hear of a release on the stage.
    void cancel();
    // Tells that the node has come up just now, or that its content has moved, perhaps under the finger. A tap that
    // follows at once is not meant for the node, and reaches nobody. If the player's own tap has brought the node, only
    // further taps in the same place are lost.
    void cameUp(Node* node);
    // Tells that a button which the player has seen before is active now, or does something else. After a tap on this
    // button the next one may still be meant for what it did before. So that one is ignored if it comes before he can
    // see the change, or in a quick series, for up to a second.
    void changedMeaning(Node* button);
    // Tells that the player has used the keyboard: his next tap is not the second of two.
    void typed() { _lastPress = Nowhere; }
    // Tells that the node shows what a tap has asked for, though it comes later. The player has waited for it, so it is
    // no surprise and takes his next tap.
    void showsResult(Node* node);
    // Tells that the sprite goes now. If the player has tapped it away, a second quick tap there is not meant for what
    // the sprite has covered, and is lost.
    void goesAway(const Sprite* sprite);
    // Tells that the sprite was built again while the player uses it: it only looks new, and takes his next tap.
    void builtAgain(const Sprite* sprite);
    // Tells that this touch closes a bubble, for which the player may tap anywhere. Until the next touch
    // hasClosedBubble() tells so to whoever would move or change what it hits.
    void closesBubble() { _hasClosedBubble = true; }
    bool hasClosedBubble() const { return _hasClosedBubble; }
    // Whether this touch may give an order, which can't be taken back. One that closes a bubble may not, nor one after
    // ordersNothing(), nor the next one of a quick series in the same place: nobody has read yet what lies there now.
    bool mayOrder() const { return _mayOrder && !_hasClosedBubble; }
    void ordersNothing() { _mayOrder = false; }
    // Whether a press at this place would reach the node that lies there, and would not be ignored because that node
    // has just come up.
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
    // A node that has just come up or changed, so that the next tap there may not be meant for it.
    struct Change {
        Weak<Node> node;
        // Whether news or an answer have made the change, so that the player can't know of it yet.
        bool isSurprise;
        // Whether the node is a button that was there before, and does something else now.
        bool isNewMeaning = false;
        double time = 0;
    };
    static constexpr QPointF Nowhere{-1e6, -1e6};

    void addChange(const Change& change);
    // Whether a press is meant for what has come up at its place, or for a button that does something else now.
    bool isMeantForNew(const Change& change, const QPointF& place) const;
    bool isMeantForChanged(const Change& change) const;
    // Whether the last press was at this place.
    bool isSamePlace(const QPointF& place) const;
    // Whether the last tap has just ended.
    bool isQuick() const;
    Ref<Node> arrive(const QPointF& place, Qt::KeyboardModifiers modifiers);
    void hover(Node* innermost);
    void send(const QString& type, const Ref<Node>& target, int delta = 0);
    bool sendSwipe(const Ref<Node>& pressed);
    void tap(const Ref<Node>& pressed);
    void tapAt(const QPointF& place);
    void click(const Ref<Node>& target);

    // The nodes below the pointer, innermost first.
    std::vector<Weak<Node>> _hovered;
    // The node on which the finger came down; nullptr while no finger is down.
    Ref<Node> _pressed;
    double _reach = 0;
    // Whether this touch has made something come or go, such as a bubble that closes by a tap elsewhere.
    bool _hasChangedSomething = false;
    bool _hasClosedBubble = false;
    bool _mayOrder = true;
    QPointF _place;
    Qt::KeyboardModifiers _modifiers;
    std::vector<Change> _changes;
    // Whether listeners of the pointer's events are running: what comes up meanwhile is the player's own doing.
    bool _isTelling = false;
    // Where the last press was, also if it was ignored.
    QPointF _lastPress = Nowhere;
    // The node that the last press has reached, also after its end.
    Weak<Node> _lastPressed;
    // The places of the pressed finger, as far as they are recent.
    std::vector<Step> _trail;
    // The sprite that was the last to answer a tap.
    Weak<const Sprite> _answered;
    // The node that was clicked last, unless that was a double click.
    Weak<Node> _clicked;
    double _clickTime = 0;
    QString _cursor;
};
