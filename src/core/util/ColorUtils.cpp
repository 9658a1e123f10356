#include "core/util/ColorUtils.h"

#include "core/util/MathUtils.h"

namespace {

// A colour that stands here twice is chosen twice as often.
constexpr Rgb goldColors[] = {
    0xB8860B, 0xFFB90F, 0xEEAD0E, 0xCD950C, 0x8B6508, 0xFFFACD, 0xFFFACD, 0xEEE9BF, 0xCDC9A5, 0x8B8970,
    0xEEDD82, 0xFFEC8B, 0xEEDC82, 0xCDBE70, 0x8B814C, 0xFAFAD2, 0xFFFFE0, 0xFFFFE0, 0xEEEED1, 0xCDCDB4,
    0x8B8B7A, 0xEEE8AA, 0xFFEFD5, 0xFFF8DC, 0xFFF8DC, 0xEEE8CD, 0xCDC8B1, 0x8B8878, 0xFFD700, 0xFFD700,
    0xEEC900, 0xCDAD00, 0x8B7500, 0xDAA520, 0xFFC125, 0xEEB422, 0xCD9B1D, 0x8B6914,
};

Rgb packed(double red, double green, double blue) { return Rgb(red) << 16 | Rgb(green) << 8 | Rgb(blue); }

} // namespace

Rgb ColorUtils::getRandomColor()
{
    return packed(MathUtils::random(0, 255), MathUtils::random(0, 255), MathUtils::random(0, 255));
}

// The index stays within the list, since random() returns fractions, and never its upper end.
Rgb ColorUtils::getRandomGoldColor() { return goldColors[int(MathUtils::random(0, std::size(goldColors)))]; }

int ColorUtils::getColorBrightness(const RGB& rgb)
{
    // Green counts most and blue least, in thousandths.
    return int(std::sqrt((241 * rgb.r * rgb.r + 691 * rgb.g * rgb.g + 68 * rgb.b * rgb.b) / 1000.0));
}

quint32 ColorUtils::getMultipliedColor(quint32 oldColor, quint32 mulColor)
{
    RGB color(oldColor);
    if (color.a == 0)
        return mulColor;
    const RGB factor(mulColor);
    // White shines through a colour that is not opaque.
    const quint32 light = 255 - color.a;
    color.r = std::min(color.r + light, 255u) * factor.r / 255;
    color.g = std::min(color.g + light, 255u) * factor.g / 255;
    color.b = std::min(color.b + light, 255u) * factor.b / 255;
    return color.nColor();
}

Rgb ColorUtils::blend(Rgb first, Rgb second, double share)
{
    const RGB a(first), b(second);
    const double rest = 1 - share;
    return packed(a.r * rest + b.r * share, a.g * rest + b.g * share, a.b * rest + b.b * share);
}

ColorTransform ColorUtils::getColorTransform(Rgb nColor, double nAlpha) { return tint(nColor, nAlpha); }

ColorMatrixFilter ColorUtils::getColorMatrixFilter(int hue, int saturation, int brightness, int contrast)
{
    // How much each channel adds to the brightness that the eye sees.
    constexpr double light[] = {0.213, 0.715, 0.072};
    // Turns the hue by 90 degrees, and leaves that brightness as it is.
    constexpr double turn[3][3] = {{-0.213, -0.715, 0.928}, {0.143, 0.140, -0.283}, {-0.787, 0.715, 0.072}};

    const double angle = MathUtils::deg2rad(hue);
    const double color = 1 + saturation / 100.0;
    const double spread = 1 + contrast / 100.0;
    // Each row of the matrix makes one channel: by its shares of red, green, blue and alpha, and by a number that is
    // added.
    ColorMatrixFilter filter;
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t channel = 0; channel < 3; ++channel) {
            const double own = row == channel ? 1 : 0;
            const double turned = std::cos(angle) * (own - light[channel]) + std::sin(angle) * turn[row][channel];
            filter.matrix[5 * row + channel] = spread * (light[channel] + color * turned);
        }
        // The contrast leaves the middle grey, 127.5, as it is.
        filter.matrix[5 * row + 4] = 127.5 * (1 - spread) + brightness;
    }
    return filter;
}
