#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <vector>

class Node;

// Decides what the finger moves: one thing at a time. A press reaches all parts that could move with the finger: a
// list, the slide on which it lies, the file card around both. Each part then offers the directions in which it can
// move. Once the finger has moved too far for a tap, the part that is pulled farthest gets it, and keeps it until the
// finger is lifted. No other part moves, and what was pressed is not tapped.
//
//     press     offer(this, Finger::Up | Finger::Down)
//     move      if (!holds(this)) return
class Finger : public Object {
public:
    enum Direction {
        Left = 1,
        Right = 2,
        Up = 4,
        Down = 8,
        Sideways = Left | Right,
        UpAndDown = Up | Down,
        Anywhere = 15
    };

    // How far the finger may move from where it came down, in points of the game, and still tap.
    static constexpr double TapDistance = 12;

    static Finger* getInstance();

    void offer(const Object* part, int directions);
    // Says that the part will take() the finger by itself, once it has been pulled far or long enough: an item that can
    // be lifted off its list, for example. If it is pulled just as far as an offered part, that one gets the finger.
    void mayTakeLater(const Object* part);
    // Takes the finger at once, whichever way it goes. Returns false if another part has it.
    bool take(const Object* part);

    bool isFree() const { return !_isTaken; }
    bool holds(const Object* part) const { return _isTaken && _holder == part; }
    // Whether the finger is no farther than TapDistance from where it came down.
    bool isTap() const;
    // Returns how far the finger has gone in one of these directions: the largest of the distances.
    double pullOf(int directions) const;
    // Whether the finger moves something, and not just the pointer.
    bool isPulling() const { return _isPulling; }

    // press() and move() are called by the pointer, with places in pixels of the stage.
    void press(const Node* pressed, const QPointF& place);
    void move(const QPointF& place);
    // Notes that the system has taken the finger away, for a call or a gesture of its own. Whoever holds the finger
    // asks isCancelled() at its end, and puts back what was moved instead of dropping it.
    void cancel() { _isCancelled = true; }
    bool isCancelled() const { return _isCancelled; }

    // Returns true once a touch: at the first call after the finger has begun to pull. Then the caller must tell the
    // pressed node that it is let go.
    bool takeLetGo() { return _isPulling && !std::exchange(_hasLetGo, true); }

private:
    struct Offer {
        Weak<const Object> part;
        int directions;
        // Whether the part takes the finger by itself, if at all.
        bool takesLater;
    };

    void giveToFarthest();

    // The offers of this touch, the innermost part first.
    std::vector<Offer> _offers;
    Weak<const Object> _holder;
    bool _isTaken = false;
    bool _isPulling = false;
    bool _hasLetGo = false;
    bool _isCancelled = false;
    // The child of the stage that is touched: its units are points of the game.
    Weak<const Node> _layer;
    // Where the finger came down, in pixels of the stage.
    QPointF _pressed;
    // The distance of the finger from there, in points of the game.
    QPointF _distance;
};
