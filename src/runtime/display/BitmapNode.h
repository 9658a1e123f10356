#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/display/KeptPicture.h"
#include "runtime/display/Node.h"

// Shows a bitmap. Its size is the bitmap's in points: a bitmap taken at the device's scale is shown at the inverse
// scale.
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

    // Marks the node for the next frame, before it gets another bitmap or the bitmap other pixels.
    void invalidatePicture();

    Ref<Bitmap> _bitmap;
    mutable KeptPicture _scaled;
    bool _smooth;
};
