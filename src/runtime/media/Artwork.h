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

// Items of an Artwork that are drawn one after another, with no part of it between them.
struct ArtworkLayer {
    std::vector<ArtworkItem> items;
    // The number of the artwork's parts that lie below the layer.
    std::size_t partsBelow = 0;
    QRectF bounds;
    // The area that is painted: corners of lines reach beyond the bounds.
    QRectF paintedBounds;
    // The pictures of the layer as it was shown last.
    std::shared_ptr<SharedPictures> pictures = std::make_shared<SharedPictures>();
};

// What a vector picture consists of, or one named group in it. It never changes once it is read, so all nodes that show
// it share it.
struct Artwork {
    QString name;
    // Where a part stands in the group around it, and how it looks there at first.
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
    // Whether a Movie that shows it begins anew after its last frame. Which of the parts are frames, their names tell.
    bool loops = true;
    std::vector<ArtworkLayer> layers;
    // The named groups in it, the lowest first.
    std::vector<std::shared_ptr<const Artwork>> parts;
};
