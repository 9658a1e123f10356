#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <optional>

class Node;
class Sprite;

// A fingertip hides what it points at, and many targets are smaller. So a tap that nothing answers counts for the
// nearest target within the finger's reach. If the nearest one is switched off, nothing happens: the player has meant
// that one.
class Fingertip {
public:
    // Returns the sprite that answers a tap on the node: itself or one around it. Returns nullptr for the stage, where
    // listeners wait for taps anywhere.
    static const Sprite* answering(const Node* node);

    // The reach is how far a tap may miss a target, in pixels of the stage.
    explicit Fingertip(double reach) : _reach(reach) {}

    // Returns a place on the target that a tap here has missed; std::nullopt if it has missed none.
    std::optional<QPointF> targetBeside(const Node* pressed, const QPointF& place) const;

    // Rules that only the game knows. Until it has set them by init(), each tap counts for what it hits.
    struct Rules {
        // Returns the window or bubble around a node, or nullptr. A tap in it is for nothing outside.
        const Sprite* (*frameOf)(const Node*) = nullptr;
        // Returns the share of the reach, 0 to 1, within which a tap counts for the target. It is small if the target
        // may cost something. It is 0 if the target ends something: then only a tap on the target itself counts.
        double (*shareOfReach)(const Sprite*) = nullptr;
    };
    static void init(const Rules& rules);

private:
    // Whether a tap that has missed the target by this share of the reach counts for it.
    bool isMeant(const Sprite* target, double share) const;

    double _reach;
};
