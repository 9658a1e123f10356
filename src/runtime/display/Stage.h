#pragma once

#include "runtime/base/Callback.h"
#include "runtime/display/Sprite.h"

#include <QImage>
#include <QRegion>

enum class Quality : quint8 { Low, Medium, High, Best };

// The root of everything shown. It knows its size in pixels, draws what has changed, and is where pointer and key
// events end up. The window owns the picture and the input; tests use a stage without a window.
class Stage : public Sprite {
public:
    static Stage* getInstance();

    // Returns the stage's size in pixels of the device.
    QSize size() const { return _size; }
    void resize(const QSize& size);
    // Returns the size of the device's whole screen, whatever the window's size.
    QSize fullScreenSize() const { return _fullScreenSize; }
    void fullScreenSize(const QSize& size) { _fullScreenSize = size; }

    Rgb color() const { return _color; }
    void color(Rgb color);
    Quality quality() const { return _quality; }
    void quality(Quality quality);
    double frameRate() const { return _frameRate; }
    void frameRate(double framesPerSecond);

    // Returns the node that gets the key events, or nullptr.
    Node* focus() const { return _focus; }
    void focus(Node* node);

    // Makes a frame: next-frame calls, ENTER_FRAME, then the changed areas are drawn into the picture. Returns the area
    // that was redrawn.
    QRegion renderFrame();
    const QImage& picture() const { return _picture; }

    // Whether next to nothing moves that is seen, so that there is time to prepare what would hold up a later frame.
    bool isAtRest() const;
    // Makes the pictures of a node that is not seen yet, for the frame that first shows it.
    void paintAhead(const Node* node) const;

    // Calls once before the next frame is drawn. The same callback asked for several times is called once.
    void callNextFrame(const Callback<>& callback);

    // Returns the innermost node that takes the pointer at this place, or nullptr.
    Node* nodeAt(const QPointF& stagePoint) const;

    // Tells the stage where the pointer is now. A node that is being dragged follows.
    void pointerMoved(const QPointF& stagePoint);

private:
    friend struct Maker;
    friend class Node;
    friend class Sprite;

    Stage();

    void addFrameListener(Node* node);
    void enterFrame();
    void markAll();
    void markArea(const QRectF& area);
    // Marks the areas of the node and of all in it, where they have changed. What is covered is marked already.
    void collectChanges(const Node* node, bool covered);

    void startDrag(Sprite* node, bool lockCenter, const std::optional<QRectF>& within);
    void stopDrag(const Sprite* node);

    QSize _size;
    QSize _fullScreenSize;
    QImage _picture;
    std::vector<QRect> _changedAreas;
    // The number of pixels that were painted for the last frame.
    qint64 _nPixelsPainted = 0;
    Rgb _color = 0;
    Quality _quality = Quality::High;
    double _frameRate = 30;
    Weak<Node> _focus;
    std::vector<Callback<>> _nextFrameCalls;
    std::vector<Weak<Node>> _frameListeners;

    // The pointer's last place.
    QPointF _pointer;
    // The node that follows the pointer. All places are in its parent's space.
    struct Drag {
        Weak<Sprite> node;
        std::optional<QRectF> within;
        // The way from the pointer to the node.
        QPointF offset;
        // Where the pointer has put the node last.
        QPointF position;
    };
    Drag _drag;
};
