#pragma once

#include "runtime/display/Color.h"
#include "runtime/display/KeptPicture.h"

#include <QPainter>

class Graphics;
class Node;
struct DropShadowFilter;
struct Stroke;

// Draws display trees into one picture. It carries down what multiplies along the tree: place, alpha and colours.
class Painter {
public:
    // Whether to keep pictures of what may be drawn alike again, as on the stage. Within a kept picture only that is kept
    // which comes again and again.
    enum class Keep { No, Yes, Within };

    // Makes a painter that draws through `base`, and only what reaches into `visible`, in pixels of the picture. With
    // `smooth` edges are anti-aliased and images smoothed.
    Painter(QPainter& painter, const QTransform& base, const QRectF& visible, bool smooth, Keep keep = Keep::No);

    // Draws a node at its place in its parent; drawContent() draws only what is in it.
    void draw(const Node* node);
    void drawContent(const Node* node);

    // Draws a vector drawing. The nodes call this and the functions below in their paint().
    void drawGraphics(const Graphics& graphics);
    // Draws something that stays as it is, within an area. Once it was drawn alike a few times, it is kept as a picture.
    // If it is faded, it fades as one picture: its lower parts don't show through the upper ones. SharedPictures are for
    // what several nodes show: they hold a picture for each size and colour.
    void drawAndKeep(KeptPicture& kept, const QRectF& area, const std::function<void(Painter&)>& draw);
    void drawAndKeep(SharedPictures& kept, const QRectF& area, const std::function<void(Painter&)>& draw);
    // Draws an image. If it is drawn scaled or tinted again and again, `kept` holds the result.
    void drawImage(const QRectF& target, const QImage& image, bool smooth, KeptPicture* kept = nullptr);
    // Fills a path. Call this for a path that may be a high rectangle: QPainter::fillPath() would wake threads for it.
    void fillPath(const QPainterPath& path, const QBrush& brush);
    // Returns the painter, set up for the current node.
    QPainter& painter();
    // colorHere() and brushHere() return what a colour or a brush becomes by the colour transforms of the current node.
    QColor colorHere(Rgb color, double alpha = 1) const;
    QBrush brushHere(const QBrush& brush) const;

    // Returns how many drawings were painted in this run from their outlines, or through a filter or a mask, since no
    // kept picture showed them. While nothing changes the number stays the same, however much of the screen is drawn
    // again.
    static int numPaintedAnew();

private:
    struct State {
        QTransform transform;
        // The area that is to be drawn at all, in the node's own coordinates.
        QRectF visible;
        double alpha = 1;
        ColorTransform colors;
        // Whether `colors` changes anything.
        bool colored = false;
    };

    // Changes _state to the node's own coordinates.
    void enter(const Node* node);
    void drawBehindMask(const Node* node, const Node* mask);
    void drawUnmasked(const Node* node);
    bool drawOnShadow(const Node* node);
    void drawAsPicture(const Node* node);
    KeptPicture& pictureOfAll(const Node* node) const;
    void drawWithinScrollRect(const Node* node);
    void drawGroups(const Graphics& graphics);
    void drawStroke(const Stroke& stroke);
    void drawScaled(const QRectF& target, const QImage& image, bool smooth);

    std::vector<KeptPicture::Piece> rimOfShadow(const Graphics& ground, const DropShadowFilter& filter,
                                                const QRect& pixels) const;

    // Returns the pixels that an area of the current node may touch.
    QRect pixelsOf(const QRectF& area) const;
    // Makes a picture of a part of the target, drawn by a painter in the current node's coordinates, at full alpha.
    template <class Draw>
    KeptPicture::Piece pictureOf(const QRect& pixels, const Draw& draw) const;
    struct Keeping {
        // Whether the drawing is kept from the first time on. Otherwise it is once it was drawn alike a few times.
        bool atOnce = false;
        // Whether the drawing stays on whole pixels when it moves.
        bool snaps = false;
    };
    std::vector<KeptPicture::Piece> piecesOf(const Graphics& graphics, const QRect& pixels) const;
    // Draws the kept picture for as long as it would look the same, else has a new one made and draws that. Returns
    // false, and draws nothing, if a picture does not pay yet or would be too large: then the caller draws without one.
    template <class Make>
    bool drawFromKept(KeptPicture& kept, const QRectF& area, Keeping keeping, const Make& make);
    void drawAndKeep(KeptPicture& kept, const QRectF& area, Keeping keeping, const std::function<void(Painter&)>& draw);
    void drawPixels(const KeptPicture::Piece& piece, const QPoint& offset = {});
    void drawPieces(const std::vector<KeptPicture::Piece>& pieces, const QPoint& offset = {});

    QPainter& _painter;
    // The area that is to be drawn at all, in pixels of the picture.
    QRectF _visible;
    State _state;
    bool _smooth;
    Keep _keep;
};
