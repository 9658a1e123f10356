#pragma once

#include "runtime/base/Object.h"
#include "runtime/display/Color.h"

#include <QImage>
#include <QRect>

class BitmapNode;
class Node;

// A picture of pixels. Several nodes and fills may show one.
class Bitmap : public Object {
public:
    // The greatest length of a side. A bitmap that asks for more is empty.
    static constexpr int MaxSide = 2880;

    Bitmap(int width, int height, bool transparent = true, quint32 argb = 0);
    explicit Bitmap(const QImage& image);

    int width() const { return _image.width(); }
    int height() const { return _image.height(); }
    const QImage& image() const { return _image; }
    // Returns the number of nodes that show the bitmap.
    int numShown() const { return int(_shownBy.size()); }

    // Returns a pixel as 0xAARRGGBB, not premultiplied; 0 outside.
    quint32 pixel(int x, int y) const;
    void setPixel(int x, int y, quint32 argb);
    void fill(const QRect& area, quint32 argb);

    // Draws a subtree in its own coordinates under a matrix, clipped in pixels of this bitmap. The node's own place,
    // scale and visibility do not count.
    void draw(const Node* node, const QTransform& matrix = {}, const QRect& clip = {}, bool smooth = true);
    void draw(const Bitmap* source, const QTransform& matrix = {}, const QRect& clip = {}, bool smooth = true);

    // Frees the pixels before the last holder lets go.
    void dispose();

private:
    friend class BitmapNode;

    // Tells the nodes that show the bitmap that its pixels will change. Must come before the change.
    void aboutToChange();

    QImage _image;
    std::vector<BitmapNode*> _shownBy;
};
