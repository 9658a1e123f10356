#pragma once

#include "core/types/RGB.h"
#include "runtime/display/Filter.h"

// Computes with colours. The game's own colours are in UtilsColor.
struct ColorUtils {
    static constexpr Rgb COLOR_BLACK = 0x000000;
    static constexpr Rgb COLOR_LINK = 0x3A90E5;

    // Returns any colour. Developers use it to tell areas apart.
    static Rgb getRandomColor();
    static Rgb getRandomGoldColor();

    // Returns how bright the eye sees a colour, from 0 to 255.
    static int getColorBrightness(const RGB& rgb);
    // Multiplies two colours channel by channel, so that the first one becomes darker. Its alpha, in the top byte,
    // stays. If that is 0 the second colour is returned.
    static quint32 getMultipliedColor(quint32 oldColor, quint32 mulColor);
    // Mixes two colours: a share of 0 gives the first one, 1 the second.
    static Rgb blend(Rgb first, Rgb second, double share);

    // Returns what tints a drawing. nAlpha is the strength: 0 changes nothing, and 1 gives a flat silhouette.
    static ColorTransform getColorTransform(Rgb nColor, double nAlpha = 1);

    static ColorMatrixFilter getBlackAndWhiteFilter() { return getColorMatrixFilter(0, -100, -10, 10); }
    // Returns a filter that changes colours. The hue is turned by -180 to 180 degrees. The other values are from -100
    // to 100. 0 changes nothing.
    static ColorMatrixFilter getColorMatrixFilter(int hue, int saturation, int brightness, int contrast);
};
