/*
 * Shows a Bitmap and keeps itself listed in that bitmap's _shownBy, so that a change of pixels
 * reaches invalidatePicture(). The setter moves the entry from the old bitmap to the new one, and
 * the destructor removes it by setting null.
 */
#include "runtime/display/BitmapNode.h"

#include "runtime/display/Painter.h"

BitmapNode::BitmapNode(const Ref<Bitmap>& bitmap, bool smooth) : _smooth(smooth) { this->bitmap(bitmap); }
BitmapNode::~BitmapNode() { bitmap(nullptr); }

void BitmapNode::bitmap(const Ref<Bitmap>& bitmap)
{
    // Setting the same bitmap again must not list the node twice.
    if (bitmap == _bitmap)
        return;
    invalidatePicture();
    if (_bitmap)
        std::erase(_bitmap->_shownBy, this);
    _bitmap = bitmap;
    if (_bitmap)
        _bitmap->_shownBy.push_back(this);
}

void BitmapNode::smooth(bool smooth)
{
    if (smooth == _smooth)
        return;
    invalidatePicture();
    _smooth = smooth;
}

void BitmapNode::invalidatePicture()
{
    invalidate();
    _scaled.drop();
}

void BitmapNode::paint(Painter& painter) const
{
    if (_bitmap)
        painter.drawImage(ownBounds(), _bitmap->image(), _smooth, &_scaled);
}

QRectF BitmapNode::ownBounds() const { return _bitmap ? QRectF(0, 0, _bitmap->width(), _bitmap->height()) : QRectF(); }
