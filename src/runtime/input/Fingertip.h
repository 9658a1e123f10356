#pragma once

#include "runtime/base/Object.h"

#include <QPointF>

#include <optional>

class Node;
class Sprite;

// A fingertip hides what it points at, and many targets are smaller. A tap that nothing answers is for the nearest target that it
// has missed by so many pixels at most. He means what is nearest, also if that is switched off: then nothing happens.
class Fingertip {
public:
    // The sprite that answers a tap on the node, itself or one around it. None for the stage, where those listen who wait for taps
    // anywhere.
    static const Sprite* answering(const Node* node);

    explicit Fingertip(double reach) : _reach(reach) {}

    // Where to tap in place of there; none if he has missed nothing.
    std::optional<QPointF> targetBeside(const Node* pressed, const QPointF& place) const;

    // What only the game knows. Until it has told, each tap is for what it hits.
    struct Rules {
        // The window or bubble around a node, or none. A tap in one is for nothing outside.
        const Sprite* (*frameOf)(const Node*) = nullptr;
        // How much of that reach a target has: less if it may cost something, and 0 if it ends something and must be hit itself.
        double (*reachOf)(const Sprite*) = nullptr;
    };
    static void init(const Rules& rules);

private:
    bool isMeant(const Sprite* target, double part) const;

    double _reach;
};
