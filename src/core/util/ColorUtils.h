#pragma once

#include "core/types/RGB.h"
#include "runtime/display/Filter.h"

// Computes with colours. The game's own colours are in UtilsColor.
struct ColorUtils {
    static constexpr Rgb COLOR_BLACK = 0x000000;
    static constexpr Rgb COLOR_LINK = 0x3A90E5;

    // Returns a colour by chance, to tell areas apart while somebody looks for a fault.
    static Rgb getRandomColor();
    static Rgb getRandomGoldColor();

    // Returns how bright the eye sees a colour, from 0 to 255.
    static int getColorBrightness(const RGB& rgb);
    // Darkens each channel by the same channel of another colour; the alpha in the top byte stays. A colour without any
    // alpha gives the other one.
    static quint32 getMultipliedColor(quint32 oldColor, quint32 mulColor);
    // Mixes two colours: a share of 0 gives the first one, 1 the second.
    static Rgb blend(Rgb first, Rgb second, double share);

    // Tints what is drawn: 0 changes nothing, and 1 gives a flat silhouette.
    static ColorTransform getColorTransform(Rgb nColor, double nAlpha = 1);

    static ColorMatrixFilter getBlackAndWhiteFilter() { return getColorMatrixFilter(0, -100, -10, 10); }
    // Returns a filter that changes colours. The hue turns by -180 to 180 degrees; the others run from -100 to 100. 0
    // changes nothing.
    static ColorMatrixFilter getColorMatrixFilter(int hue, int saturation, int brightness, int contrast);
};
