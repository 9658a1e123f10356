#include "runtime/display/BitmapNode.h"

#include "runtime/display/Painter.h"

BitmapNode::BitmapNode(const Ref<Bitmap>& bitmap, bool smooth) : _bitmap(bitmap), _smooth(smooth) {}

void BitmapNode::bitmap(const Ref<Bitmap>& bitmap)
{
    if (bitmap == _bitmap)
        return;
    invalidate();
    _bitmap = bitmap;
}

void BitmapNode::smooth(bool smooth)
{
    if (smooth == _smooth)
        return;
    invalidate();
    _smooth = smooth;
}

void BitmapNode::paint(Painter& painter) const
{
    if (_bitmap)
        painter.drawImage(ownBounds(), _bitmap->image(), _smooth);
}

QRectF BitmapNode::ownBounds() const { return _bitmap ? QRectF(0, 0, _bitmap->width(), _bitmap->height()) : QRectF(); }
