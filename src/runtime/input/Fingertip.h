#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <optional>

class Node;
class Sprite;

// A fingertip hides what it points at, and many targets are smaller. A tap that nothing answers counts for the nearest
// target, if that lies within the reach. The player means what is nearest, also if that is switched off: then nothing
// happens.
class Fingertip {
public:
    // Returns the sprite that answers a tap on the node: itself or one around it. Returns nullptr for the stage, where
    // listeners wait for taps anywhere.
    static const Sprite* answering(const Node* node);

    // The reach is how far a tap may miss a target, in pixels of the stage.
    explicit Fingertip(double reach) : _reach(reach) {}

    // Returns a place on the target that a tap here has missed; std::nullopt if it has missed none.
    std::optional<QPointF> targetBeside(const Node* pressed, const QPointF& place) const;

    // Rules that only the game knows. Until it has set them, each tap counts for what it hits.
    struct Rules {
        // Returns the window or bubble around a node, or nullptr. A tap in it is for nothing outside.
        const Sprite* (*frameOf)(const Node*) = nullptr;
        // Returns the part of the usual reach that a target has: less if it may cost something, and 0 if it ends
        // something and must be hit itself.
        double (*reachOf)(const Sprite*) = nullptr;
    };
    static void init(const Rules& rules);

private:
    // Whether a tap that has missed the target by this part of the reach counts for it.
    bool isMeant(const Sprite* target, double part) const;

    double _reach;
};
