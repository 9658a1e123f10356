#pragma once

#include "runtime/display/Sprite.h"

struct Artwork;

// A vector picture as a display subtree. Each of its named groups is a child, in the order of the file, which can be
// found, hidden, tinted and written into. The child is a movie too. The picture is as large as its file declares,
// whatever it draws.
//
// Groups named "frame-1", "frame-4" … are the pictures of an animation: the first is shown until frame 4 comes. A movie
// plays from the start, by elapsed time. It begins anew after its last frame, unless the file says data-loop="false".
class Movie : public Sprite {
public:
    static constexpr double FramesPerSecond = 30;
    // Tells that a movie which plays has come to its last frame.
    static constexpr Literal LAST_FRAME = u"lastFrame";

    explicit Movie(std::shared_ptr<const Artwork> artwork);
    ~Movie() override;

    // Returns the frame that is shown, counted from 1. Setting one stops the movie there; play() goes on from it.
    int frame() const { return _frame; }
    void frame(int frame);
    int numFrames() const;

    const std::shared_ptr<const Artwork>& artwork() const { return _artwork; }

    // Paints all of a drawing once, hidden parts too, for nobody to see. Any thread may do so.
    static void tryOut(const Artwork& artwork);

    bool isPlaying() const { return _playing; }
    void play();
    void stop();

protected:
    void constructed() override;
    void paint(Painter& painter) const override;
    QRectF ownBounds() const override;
    QRectF ownPaintedBounds() const override;
    bool ownContains(const QPointF& point) const override;
    QPainterPath fillArea() const override;
    Extent computeExtent() const override;

private:
    struct Frame {
        int number;
        Ref<Node> node;
    };

    void show(int frame);
    void onEnterFrame();

    std::shared_ptr<const Artwork> _artwork;
    std::vector<Frame> _frames;
    int _frame = 1;
    bool _playing = false;
    // When the frame on show began, on the elapsed clock.
    double _frameBegan = 0;
};

// Stops all movies in a picture where they are.
void stopMovies(Node* picture);
