#include "runtime/display/Pixels.h"

#include <QPainter>

namespace {

uchar channel(double value) { return uchar(std::clamp(int(std::floor(value + 0.5)), 0, 255)); }

// Replaces the colour of each pixel that is not clear by what change() returns for it. change() takes and returns
// colours that are not premultiplied.
template <class Change>
QImage eachPixel(const QImage& image, const Change& change)
{
    QImage result = image.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < result.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(result.scanLine(y));
        // Remembers the last colour and what became of it, since neighbours often have the same one.
        QRgb last = 0, changed = 0;
        for (int x = 0; x < result.width(); ++x) {
            if (line[x] != last) {
                last = line[x];
                changed = last != 0 ? qPremultiply(change(qUnpremultiply(last))) : 0;
            }
            line[x] = changed;
        }
    }
    return result;
}

// What becomes of each value of a channel.
using Curve = std::array<uchar, 256>;

Curve curve(double multiplier, double offset)
{
    Curve result;
    for (int value = 0; value < 256; ++value)
        result[std::size_t(value)] = channel(value * multiplier + offset);
    return result;
}

// Blurs an image vertically: each pixel becomes the mean of a column of `height` pixels around it. All channels are
// treated alike, so a row is one long line of values.
void blurVertically(QImage& image, double height)
{
    const QImage before = image;
    const int values = int(image.bytesPerLine());
    const QByteArray outside(values, 0);
    const auto row = [&](int y) {
        return y >= 0 && y < before.height() ? before.constScanLine(y)
                                             : reinterpret_cast<const uchar*>(outside.constData());
    };
    const double radius = (height - 1) / 2;
    const int whole = int(radius);
    // The weights of the pixels: that of a whole one, and that of one which the column covers only in part at its ends.
    constexpr int Bits = 22;
    constexpr quint32 One = 1 << Bits;
    const auto share = quint32(One / height), part = quint32(One * (radius - whole) / height);
    // The sums of the whole pixels of the columns. With each row the columns move on: a pixel comes in at the lower
    // end, and one goes out at the upper end.
    std::vector<quint32> sums(std::size_t(values), 0);
    // Begins with the sums for the first row, without the row `whole`, which the next loop adds. Above the image is
    // nothing.
    for (int y = 0; y < whole; ++y)
        std::transform(sums.begin(), sums.end(), row(y), sums.begin(), std::plus());
    for (int y = 0; y < image.height(); ++y) {
        const uchar *first = row(y - whole), *last = row(y + whole), *above = row(y - whole - 1),
                    *below = row(y + whole + 1);
        quint32* __restrict sum = sums.data();
        uchar* __restrict result = image.scanLine(y);
        for (int i = 0; i < values; ++i) {
            sum[i] += last[i];
            result[i] = uchar((sum[i] * share + quint32(above[i] + below[i]) * part + One / 2) >> Bits);
            sum[i] -= first[i];
        }
    }
}

// Blurs an image vertically, and then horizontally: for that it is turned on its side.
void blur(QImage& image, const QSizeF& box, int quality)
{
    for (int pass = 0; box.height() > 1 && pass < quality; ++pass)
        blurVertically(image, box.height());
    if (box.width() <= 1)
        return;
    image = image.transformed(QTransform().rotate(90));
    for (int pass = 0; pass < quality; ++pass)
        blurVertically(image, box.width());
    image = image.transformed(QTransform().rotate(-90));
}

// Below, a shape is a picture of alphas only, with one byte for each pixel.

// A range of rows or columns that are all alike.
struct Span {
    int begin = 0, end = 0;
    int size() const { return end - begin; }
    // Returns the rows that can be cut out before a blur. The blur changes only the rows near the ends, as far as it
    // reaches. Of the rows between them one stays, and stands for the others.
    Span removable(int reach) const { return size() > 2 * reach + 1 ? Span{begin + reach + 1, end - reach} : Span(); }
};

// Finds the rows around the middle that are alike.
Span alikeRows(const QImage& shape)
{
    const int middle = shape.height() / 2;
    const auto isAlike = [&](int y) {
        return std::equal(shape.constScanLine(y), shape.constScanLine(y) + shape.width(), shape.constScanLine(middle));
    };
    Span rows = {middle, middle};
    while (rows.begin > 0 && isAlike(rows.begin - 1))
        --rows.begin;
    while (rows.end < shape.height() && isAlike(rows.end))
        ++rows.end;
    return rows;
}

// Finds the columns around the middle that are alike. Begins with all of them. In each row it looks from the middle to
// both sides, and drops the columns from the first value on that differs.
Span alikeColumns(const QImage& shape)
{
    const int middle = shape.width() / 2;
    Span columns = {0, shape.width()};
    for (int y = 0; y < shape.height() && columns.size() > 0; ++y) {
        const uchar* const line = shape.constScanLine(y);
        const auto isOther = [value = line[middle]](uchar other) { return other != value; };
        const std::reverse_iterator leftwards(line + middle), leftEnd(line + columns.begin);
        columns.begin = int(std::find_if(leftwards, leftEnd, isOther).base() - line);
        columns.end = int(std::find_if(line + middle, line + columns.end, isOther) - line);
    }
    return columns;
}

// Blurs a shape. Most shapes are panels and buttons, whose middle rows and columns are alike. These are cut out; the
// rest is blurred; then the middle is put back by repeating its neighbour.
void blurShape(QImage& shape, const QSizeF& box, int quality)
{
    const auto reach = [&](double size) { return quality * int(std::ceil(size / 2 + 1)); };
    const Span rows = alikeRows(shape).removable(reach(box.height())),
               columns = alikeColumns(shape).removable(reach(box.width()));
    QImage part(shape.width() - columns.size(), shape.height() - rows.size(), shape.format());
    for (int y = 0; y < part.height(); ++y) {
        const uchar* const from = shape.constScanLine(y < rows.begin ? y : y + rows.size());
        uchar* const right = std::copy_n(from, columns.begin, part.scanLine(y));
        std::copy(from + columns.end, from + shape.width(), right);
    }
    blur(part, box, quality);
    for (int y = 0; y < shape.height(); ++y) {
        // In place of the rows that were cut out comes the one before them, again and again.
        const uchar* const from = part.constScanLine(y < rows.begin ? y : std::max(y - rows.size(), rows.begin - 1));
        uchar* const to = std::copy_n(from, columns.begin, shape.scanLine(y));
        if (columns.size() > 0)
            std::fill_n(to, columns.size(), from[columns.begin - 1]);
        std::copy(from + columns.begin, from + part.width(), to + columns.size());
    }
}

// Returns the alphas of a picture, moved by `offset`. What lies outside of the picture is clear.
QImage shapeOf(const QImage& image, const QPoint& offset)
{
    QImage shape(image.size(), QImage::Format_Alpha8);
    shape.fill(0);
    const QRect moved = image.rect().translated(offset) & image.rect();
    for (int y = moved.top(); y <= moved.bottom(); ++y) {
        const auto* const line = reinterpret_cast<const QRgb*>(image.constScanLine(y - offset.y()));
        const auto* const from = line + moved.left() - offset.x();
        std::transform(from, from + moved.width(), shape.scanLine(y) + moved.left(),
                       [](QRgb pixel) { return uchar(qAlpha(pixel)); });
    }
    return shape;
}

// Returns the width and height of a blur in the picture's pixels.
QSizeF boxIn(const QTransform& space, double blurX, double blurY)
{
    return {blurX * std::hypot(space.m11(), space.m12()), blurY * std::hypot(space.m21(), space.m22())};
}

QImage apply(const QImage& image, const BlurFilter& filter, const QTransform& space)
{
    QImage result = image;
    blur(result, boxIn(space, filter.blurX, filter.blurY), filter.quality);
    return result;
}

QImage apply(const QImage& image, const DropShadowFilter& filter, const QTransform& space)
{
    const QPointF offset = space.map(filter.offset()) - space.map(QPointF());
    QImage shape = shapeOf(image, offset.toPoint());
    blurShape(shape, boxIn(space, filter.blurX, filter.blurY), filter.quality);

    // How dark the shadow is for each value of the blurred shape. An inner shadow is cast by what lies around the
    // shape.
    std::array<QRgb, 256> shades;
    for (int value = 0; value < 256; ++value) {
        const int cast = filter.inner ? 255 - value : value;
        const int alpha = channel(std::min(255.0, cast * filter.strength) * filter.alpha);
        shades[std::size_t(value)] = qPremultiply((filter.color & 0xFFFFFF) | QRgb(alpha) << 24);
    }
    QImage shadow(image.size(), QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < shadow.height(); ++y) {
        const uchar* from = shape.constScanLine(y);
        std::transform(from, from + shadow.width(), reinterpret_cast<QRgb*>(shadow.scanLine(y)),
                       [&](uchar value) { return shades[value]; });
    }

    const auto combine = [&](QPainter::CompositionMode mode) {
        QPainter painter(&shadow);
        painter.setCompositionMode(mode);
        // Draws strips that are so low that Qt wakes no threads for them.
        for (int y = 0; y < image.height(); y += RowsAtOnce)
            painter.drawImage(0, y, image, 0, y, -1, RowsAtOnce);
    };
    // An inner shadow lies on the object and ends at its outline. An outer one lies beneath the object, or is cut out
    // there (knockout). "Alone" means that the object itself is not drawn.
    const bool alone = filter.knockout || filter.hideObject;
    if (filter.inner)
        combine(alone ? QPainter::CompositionMode_DestinationIn : QPainter::CompositionMode_DestinationAtop);
    else if (filter.knockout)
        combine(QPainter::CompositionMode_DestinationOut);
    else if (!alone)
        combine(QPainter::CompositionMode_SourceOver);
    return shadow;
}

QImage apply(const QImage& image, const GlowFilter& filter, const QTransform& space)
{
    return apply(image, shadowOf(filter), space);
}

QImage apply(const QImage& image, const ColorMatrixFilter& filter, const QTransform&)
{
    const auto& m = filter.matrix;
    return eachPixel(image, [&](QRgb c) {
        const auto row = [&](std::size_t i) {
            return channel(m[i] * qRed(c) + m[i + 1] * qGreen(c) + m[i + 2] * qBlue(c) + m[i + 3] * qAlpha(c) +
                           m[i + 4]);
        };
        return qRgba(row(0), row(5), row(10), row(15));
    });
}

} // namespace

QColor recolored(const QColor& color, const ColorTransform& t)
{
    return QColor(channel(color.red() * t.redMultiplier + t.redOffset),
                  channel(color.green() * t.greenMultiplier + t.greenOffset),
                  channel(color.blue() * t.blueMultiplier + t.blueOffset),
                  channel(color.alpha() * t.alphaMultiplier + t.alphaOffset));
}

QImage recolored(const QImage& image, const ColorTransform& t)
{
    const Curve red = curve(t.redMultiplier, t.redOffset), green = curve(t.greenMultiplier, t.greenOffset),
                blue = curve(t.blueMultiplier, t.blueOffset), alpha = curve(t.alphaMultiplier, t.alphaOffset);
    return eachPixel(image, [&](QRgb c) {
        return qRgba(red[std::size_t(qRed(c))], green[std::size_t(qGreen(c))], blue[std::size_t(qBlue(c))],
                     alpha[std::size_t(qAlpha(c))]);
    });
}

DropShadowFilter shadowOf(const GlowFilter& f)
{
    return {.distance = 0,
            .angle = 0,
            .color = f.color,
            .alpha = f.alpha,
            .blurX = f.blurX,
            .blurY = f.blurY,
            .strength = f.strength,
            .quality = f.quality,
            .inner = f.inner,
            .knockout = f.knockout};
}

QImage filtered(const QImage& image, const Filter& filter, const QTransform& space)
{
    return std::visit([&](const auto& f) { return apply(image, f, space); }, filter);
}
