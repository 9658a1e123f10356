#pragma once

#include "runtime/display/KeptPicture.h"

#include <QBrush>
#include <QPainterPath>
#include <QPen>
#include <QSizeF>
#include <QString>
#include <QTransform>

#include <memory>
#include <optional>
#include <vector>

// One outline of a vector picture with its fill and its line.
struct ArtworkItem {
    QPainterPath path;
    QBrush fill;
    QPen line = QPen(Qt::NoPen);
    // The shapes that cut the item; it shows only where all of them lie.
    std::vector<QPainterPath> clips;
};

// Everything that is drawn between two parts.
struct ArtworkLayer {
    std::vector<ArtworkItem> items;
    // The number of parts that lie below the layer.
    std::size_t above = 0;
    QRectF bounds;
    // The area that is painted: corners of lines reach beyond the bounds.
    QRectF paintedBounds;
    // The pictures of the layer as it was shown last.
    std::shared_ptr<SharedPictures> pictures = std::make_shared<SharedPictures>();
};

// What a vector picture, or one named group in it, consists of. It does not change once it is read, so that all nodes
// that show it share it.
struct Artwork {
    QString name;
    // The part's place in the group around it.
    double x = 0;
    double y = 0;
    double scaleX = 1;
    double scaleY = 1;
    double rotation = 0;
    double alpha = 1;
    bool visible = true;
    QTransform place() const { return QTransform().translate(x, y).rotate(rotation).scale(scaleX, scaleY); }

    // The size that the file declares; only the whole picture has one.
    std::optional<QSizeF> size;
    bool loops = true;
    std::vector<ArtworkLayer> layers;
    std::vector<std::shared_ptr<const Artwork>> parts;
};
