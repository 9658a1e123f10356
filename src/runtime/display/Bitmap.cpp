/*
 * Keeps a picture's pixels in a QImage and changes them one by one, by filled areas, or by drawing
 * nodes and other bitmaps into it. Each change first runs aboutToChange(), which marks the nodes
 * that show the bitmap, and only then touches the image. A null image stands for a bitmap that was
 * refused or disposed of, and the drawing calls return at once on it.
 */
#include "runtime/display/Bitmap.h"

#include "runtime/display/BitmapNode.h"
#include "runtime/display/Painter.h"

namespace {

QImage blank(int width, int height, bool transparent, quint32 argb)
{
    // A refused size gives a null image, not an error: 2881 x 10 has width 0 and height 0.
    if (width <= 0 || height <= 0 || width > Bitmap::MaxSide || height > Bitmap::MaxSide)
        return {};
    QImage image(width, height, transparent ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
    image.fill(QColor::fromRgba(argb));
    return image;
}

} // namespace

Bitmap::Bitmap(int width, int height, bool transparent, quint32 argb) : _image(blank(width, height, transparent, argb))
{}

Bitmap::Bitmap(const QImage& image) : _image(image.convertToFormat(QImage::Format_ARGB32_Premultiplied)) {}

quint32 Bitmap::pixel(int x, int y) const { return _image.valid(x, y) ? _image.pixelColor(x, y).rgba() : 0; }

void Bitmap::setPixel(int x, int y, quint32 argb)
{
    if (!_image.valid(x, y))
        return;
    aboutToChange();
    _image.setPixelColor(x, y, QColor::fromRgba(argb));
}

void Bitmap::fill(const QRect& area, quint32 argb)
{
    if (_image.isNull())
        return;
    aboutToChange();
    QPainter painter(&_image);
    // Source mode replaces the pixels with their alpha, so a clear colour erases. The default mode
    // would blend it and change nothing.
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    painter.fillRect(area, QColor::fromRgba(argb));
}

void Bitmap::draw(const Node* node, const QTransform& matrix, const QRect& clip, bool smooth)
{
    if (_image.isNull() || !node)
        return;
    aboutToChange();
    const QRect area = clip.isNull() ? _image.rect() : clip & _image.rect();
    QPainter painter(&_image);
    painter.setClipRect(area);
    Painter(painter, matrix, area, smooth).drawContent(node);
}

void Bitmap::draw(const Bitmap* source, const QTransform& matrix, const QRect& clip, bool smooth)
{
    if (_image.isNull() || !source)
        return;
    aboutToChange();
    // A painter must not read the image that it writes to, so a bitmap drawn into itself is copied
    // first.
    const QImage picture = source == this ? source->image().copy() : source->image();
    QPainter painter(&_image);
    if (!clip.isNull())
        painter.setClipRect(clip);
    painter.setRenderHint(QPainter::SmoothPixmapTransform, smooth);
    painter.setTransform(matrix);
    painter.drawImage(0, 0, picture);
}

void Bitmap::dispose()
{
    aboutToChange();
    _image = QImage();
}

void Bitmap::aboutToChange()
{
    for (BitmapNode* node : _shownBy)
        node->invalidatePicture();
}
