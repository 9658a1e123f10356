#pragma once

#include "runtime/base/Callback.h"
#include "runtime/display/Sprite.h"

#include <QImage>
#include <QRegion>

// How finely the stage is drawn. Low leaves edges rough; the others all smooth them alike.
enum class Quality : quint8 { Low, Medium, High, Best };

// The root of everything shown. It knows its size in pixels, draws what has changed, and is where pointer and key
// events end up. The window shows the picture and brings the input; tests use a stage without a window.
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

    // Makes a frame: runs the calls that wait for it, sends ENTER_FRAME, then draws what has changed into the picture.
    // Returns the area that was redrawn.
    QRegion renderFrame();
    const QImage& picture() const { return _picture; }

    // Whether hardly anything on the screen moves. Then there is time to prepare what would hold up a later frame.
    bool isAtRest() const;
    // Draws a node that is not seen yet, for the painter to keep its pictures: the first frame with it is quicker then.
    void paintAhead(const Node* node) const;

    // Calls once before the next frame is drawn. The same callback asked for several times is called once.
    void callNextFrame(const Callback<>& callback);

    // Returns the innermost node that takes the pointer at this place, or nullptr.
    Node* nodeAt(const QPointF& stagePoint) const;
    // Returns how far, in pixels, a place is from what is seen of the node and from all that lies in it. Its own drawing
    // without colour, such as a rim, counts only if there is nothing else. Returns 0 for a node that draws nothing.
    static double distanceTo(const Node* node, const QPointF& stagePoint);

    // Tells the stage where the pointer is now. A node that is being dragged follows.
    void pointerMoved(const QPointF& stagePoint);

private:
    friend struct Maker;
    friend class Node;
    friend class Sprite;

    Stage();

    // Called when a node begins to listen for ENTER_FRAME.
    void addFrameListener(Node* node);
    void sendEnterFrame();
    void markAll();
    void markArea(const QRectF& area);
    // Marks the areas of the node and of those in it that have changed. With isMarked they lie in an area that is
    // marked already.
    void markChanges(const Node* node, bool isMarked = false);
    bool isSmooth() const { return _quality != Quality::Low; }

    // Lets the node follow the pointer. With lockCenter its origin lies at the pointer, else it keeps its distance.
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

    // Where the pointer is.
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
