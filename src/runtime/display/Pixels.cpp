#include "runtime/display/Pixels.h"

#include <QPainter>

namespace {

uchar channel(double value) { return uchar(std::clamp(int(std::floor(value + 0.5)), 0, 255)); }

// Calls for each pixel that is not clear, with its colour not premultiplied.
template <class Change>
QImage eachPixel(const QImage& image, const Change& change)
{
    QImage result = image.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < result.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(result.scanLine(y));
        for (int x = 0; x < result.width(); ++x) {
            if (line[x] != 0)
                line[x] = qPremultiply(change(qUnpremultiply(line[x])));
        }
    }
    return result;
}

using Curve = std::array<uchar, 256>;

Curve curve(double multiplier, double offset)
{
    Curve result;
    for (int value = 0; value < 256; ++value)
        result[std::size_t(value)] = channel(value * multiplier + offset);
    return result;
}

// Each pixel becomes the mean of those above and below it, `height` in all. Channels are alike, and rows go side by side.
void blurDown(QImage& image, double height)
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
    // What a whole pixel counts for, and one that the box covers only in part at its ends.
    constexpr int Bits = 22;
    constexpr quint32 One = 1 << Bits;
    const auto share = quint32(One / height), part = quint32(One * (radius - whole) / height);
    std::vector<quint32> sums(std::size_t(values), 0);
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

void blur(QImage& image, const QSizeF& box, int quality)
{
    for (int pass = 0; box.height() > 1 && pass < quality; ++pass)
        blurDown(image, box.height());
    if (box.width() <= 1)
        return;
    image = image.transformed(QTransform().rotate(90));
    for (int pass = 0; pass < quality; ++pass)
        blurDown(image, box.width());
    image = image.transformed(QTransform().rotate(-90));
}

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
    QImage shape(image.size(), QImage::Format_Alpha8);
    shape.fill(0);
    QPainter(&shape).drawImage(offset.toPoint(), image);
    blur(shape, boxIn(space, filter.blurX, filter.blurY), filter.quality);

    // How dark the shadow is for each value of the blurred shape; an inner one is cast by what lies around it.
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
        painter.drawImage(0, 0, image);
    };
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
    return {0, 0, f.color, f.alpha, f.blurX, f.blurY, f.strength, f.quality, f.inner, f.knockout};
}

QImage filtered(const QImage& image, const Filter& filter, const QTransform& space)
{
    return std::visit([&](const auto& f) { return apply(image, f, space); }, filter);
}
