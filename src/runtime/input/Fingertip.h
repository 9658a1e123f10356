#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <optional>

class Node;
class Sprite;

// A fingertip hides what it points at, and many targets are smaller. A tap that nothing answers counts for the nearest
// target that it has missed by so many pixels at most. The player means what is nearest, also if that is switched off:
// then nothing happens.
class Fingertip {
public:
    // Returns the sprite that answers a tap on the node: itself or one around it. Returns nullptr for the stage, where
    // listeners wait for taps anywhere.
    static const Sprite* answering(const Node* node);

    explicit Fingertip(double reach) : _reach(reach) {}

    // Returns where the tap counts in place of there; std::nullopt if it has missed nothing.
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
    bool isMeant(const Sprite* target, double part) const;

    double _reach;
};
