#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/display/KeptPicture.h"
#include "runtime/display/Node.h"

// Shows a bitmap. Each of its pixels is as large as one unit of the node's coordinates. So a bitmap that was drawn
// larger, to be sharp on the device, needs a smaller scale.
class BitmapNode : public Node {
public:
    explicit BitmapNode(const Ref<Bitmap>& bitmap = nullptr, bool smooth = true);
    ~BitmapNode() override;

    Bitmap* bitmap() const { return _bitmap; }
    void bitmap(const Ref<Bitmap>& bitmap);
    bool smooth() const { return _smooth; }
    void smooth(bool smooth);

protected:
    void paint(Painter& painter) const override;
    QRectF ownBounds() const override;

private:
    friend class Bitmap;

    // Marks the node for the next frame. Must come before the node gets another bitmap, and before its bitmap gets
    // other pixels.
    void invalidatePicture();

    Ref<Bitmap> _bitmap;
    // The bitmap as it is drawn, if it is scaled or tinted.
    mutable KeptPicture _scaled;
    bool _smooth;
};
