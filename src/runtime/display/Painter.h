#pragma once

#include "runtime/display/Color.h"

#include <QPainter>

class Graphics;
class Node;

// Draws display trees into one picture. It carries down what multiplies along the tree: place, alpha and colours.
class Painter {
public:
    // Draws through `base`, and only what reaches into `visible`, in pixels of the picture.
    Painter(QPainter& painter, const QTransform& base, const QRectF& visible, bool smooth = true);

    // A node at its place in its parent, or only what is in it.
    void draw(const Node* node);
    void drawContent(const Node* node);

    // For the nodes' own paint().
    void drawGraphics(const Graphics& graphics);
    void drawImage(const QRectF& target, const QImage& image, bool smooth);
    // The painter, set up for the current node, and the colour that a colour has there.
    QPainter& painter();
    QColor colorHere(Rgb color, double alpha = 1) const;

private:
    struct State {
        QTransform transform;
        double alpha = 1;
        ColorTransform colors;
    };

    QBrush brushHere(const QBrush& brush) const;

    QPainter& _painter;
    QRectF _visible;
    State _state;
    bool _smooth;
};
