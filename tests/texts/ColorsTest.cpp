#include "core/util/UtilsColor.h"
#include "runtime/base/Error.h"
#include "runtime/display/Pixels.h"

#include <gtest/gtest.h>

namespace {

Rgb filtered(const ColorMatrixFilter& filter, Rgb color)
{
    QImage image(1, 1, QImage::Format_ARGB32_Premultiplied);
    image.fill(QColor(color));
    const QImage result = filtered(image, Filter(filter), QTransform());
    return result.pixel(result.width() / 2, result.height() / 2) & 0xFFFFFF;
}

TEST(ColorsTest, MixAndDarken)
{
    EXPECT_EQ(ColorUtils::blend(0xFF0000, 0x0000FF, 0.5), 0x7F007Fu);
    // The first colour has its alpha in the top byte. If that is 0, the second colour is returned.
    EXPECT_EQ(ColorUtils::getMultipliedColor(0xFF808080, 0xFF00FF), 0xFF800080u);
    EXPECT_EQ(ColorUtils::getMultipliedColor(0x00808080, 0xFF00FF), 0xFF00FFu);
    // White shines through a colour that is half transparent.
    EXPECT_EQ(ColorUtils::getMultipliedColor(0x80FF0000, 0xFFFFFF), 0x80FF7F7Fu);
    EXPECT_EQ(ColorUtils::getColorBrightness(RGB(0xFFFFFF)), 255);

    // Goes by the hue: between red and green lies yellow.
    EXPECT_EQ(UtilsColor::interpolate(0xFF0000, 0x00FF00, 0.5), 0xFFFF00u);
    EXPECT_EQ(UtilsColor::interpolate(0xFFFFFF, 0xFF0000, 1), 0xFF0000u);
    EXPECT_EQ(UtilsColor::interpolate(0x202020, 0x606060, 0.5), 0x404040u);
}

TEST(ColorsTest, TintTowardsAColor)
{
    // Red, green, blue and alpha are multiplied by the first four numbers; the others are added.
    EXPECT_EQ(UtilsColor::getColorTransform(0x8F9B2A), (ColorTransform{0, 0, 0, 1, 143, 155, 42, 0}));
    EXPECT_EQ(UtilsColor::getColorTransform(0xFFFFFF, 0.5), (ColorTransform{0.5, 0.5, 0.5, 1, 128, 128, 128, 0}));
    EXPECT_TRUE(UtilsColor::getColorTransform(0xFFFFFF, 0).isIdentity());
}

TEST(ColorsTest, FiltersAdjustWhatIsDrawn)
{
    // The numbers are hue, saturation, brightness and contrast. A brightness of 50 adds 0x32 to each channel.
    EXPECT_EQ(filtered(ColorUtils::getColorMatrixFilter(0, 0, 0, 0), 0x8F9B2A), 0x8F9B2Au);
    EXPECT_EQ(filtered(ColorUtils::getColorMatrixFilter(0, 0, 50, 0), 0x102030), 0x425262u);
    const RGB grey(filtered(ColorUtils::getBlackAndWhiteFilter(), 0x8F9B2A));
    EXPECT_TRUE(grey.r == grey.g && grey.g == grey.b);
    // A hue that is turned by 180 degrees becomes its opposite: red turns into a mix of green and blue.
    const RGB turned(filtered(ColorUtils::getColorMatrixFilter(180, 0, 0, 0), 0xC02020));
    EXPECT_LT(turned.r, turned.g);
}

TEST(ColorsTest, RaritiesHaveColours)
{
    EXPECT_EQ(UtilsColor::getCardRarityColors(u"coupon"_s).base, UtilsColor::getCardRarityColors(u"special"_s).base);
    // A rarity that the client does not know looks like the common one.
    EXPECT_EQ(UtilsColor::getCardRarityColors(u"later"_s).base, UtilsColor::getCardRarityColors(u"common"_s).base);
    EXPECT_EQ(UtilsColor::getBoosterColor(u"ultrarare"_s), 0x7528B0u);
    // Packs know no such rarity, and so no colour for it.
    EXPECT_EQ(UtilsColor::getBoosterColor(u"common"_s), 0u);
}

} // namespace
