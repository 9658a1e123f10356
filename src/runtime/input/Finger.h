#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <vector>

class Node;

// One finger moves one thing. A press goes through all that could move with it: a list, the slide on which it lies, the file card
// around both. Each offers there the ways that it can go. The one that is pulled farthest gets the finger, as soon as that is no
// tap any more, and keeps it until he is lifted. All others let go, and what was pressed is not tapped.
//
//     press     offer(this, Finger::Up | Finger::Down)
//     move      if (!holds(this)) return
class Finger : public Object {
public:
    enum Way { Left = 1, Right = 2, Up = 4, Down = 8, Sideways = Left | Right, UpAndDown = Up | Down, Anywhere = 15 };

    // He taps while he is no farther than this from where he came down, in points of the game.
    static constexpr double TapWay = 12;

    static Finger* getInstance();

    void offer(const Object* part, int ways);
    // For what decides by itself when it has been pulled far or long enough, such as an item that can be lifted off its list.
    // What is pulled the same way goes first.
    void offerLater(const Object* part);
    // A grip goes with the finger from the first, whichever way. False if somebody else has him.
    bool take(const Object* part);

    bool isFree() const { return !_isTaken; }
    bool holds(const Object* part) const { return _isTaken && _holder == part; }
    bool isTap() const;
    // He moves something, and not just the pointer.
    bool isPulling() const { return _isPulling; }

    // The pointer tells where he is.
    void press(const Node* pressed, const QPointF& place);
    void move(const QPointF& place);
    // The system has taken him away, by a call or a gesture of its own: what he holds is not dropped where he is, but back where
    // it was.
    void takeAway() { _isTakenAway = true; }
    bool isTakenAway() const { return _isTakenAway; }

    // True once, when he pulls: what was pressed is no longer his.
    bool letsGo() { return _isPulling && !std::exchange(_hasLetGo, true); }

private:
    struct Offer {
        Weak<const Object> part;
        int ways;
        bool decidesItself;
    };

    double pullOf(int ways) const;
    void giveToFarthest();

    // Innermost first.
    std::vector<Offer> _offers;
    Weak<const Object> _holder;
    bool _isTaken = false;
    bool _isPulling = false;
    bool _hasLetGo = false;
    bool _isTakenAway = false;
    // The layer of the stage that he touches, which has the game's measure.
    Weak<const Node> _layer;
    QPointF _pressed;
    QPointF _way;
};
