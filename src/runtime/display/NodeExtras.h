#pragma once

#include "runtime/display/KeptPicture.h"
#include "runtime/display/Node.h"

// The properties that few nodes have. The others are smaller without them.
struct Node::Extras {
    double rotation = 0;
    double rotationY = 0;
    ColorTransform colors;
    BlendMode blendMode = BlendMode::Normal;
    std::vector<Filter> filters;
    std::optional<QRectF> scrollRect;
    Weak<Node> mask;
    // The node that this one masks. A mask is not drawn itself.
    Weak<Node> maskOf;
    QString name;
    // The picture of the node with all in it, for as long as nothing inside changes.
    KeptPicture picture;
};
