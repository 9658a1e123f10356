#pragma once

#include "core/types/ColorGradientDescriptor.h"

#include <numbers>

// Colours that tell whether a value is low, fair or high in its range.
struct ValueBands {
    static constexpr Rgb RED_LIGHT = 0xB20926;
    static constexpr Rgb RED_DARK = 0xA10024;
    static constexpr Rgb YELLOW_LIGHT = 0xE2BC05;
    static constexpr Rgb YELLOW_DARK = 0xBC8E00;
    static constexpr Rgb GREEN_LIGHT = 0xB7C131;
    static constexpr Rgb GREEN_DARK = 0x9C9F26;

    static ColorGradientDescriptor gradient(Rgb nLight, Rgb nDark)
    {
        constexpr double TopToBottom = std::numbers::pi / 2;
        return {{nLight, nDark}, {1, 1}, {0, 255}, TopToBottom};
    }

    // Where each band ends, as a share of the range.
    std::vector<double> aCueValuePoints = {0.4, 0.75, 1};
    // The colours of each band.
    std::vector<ColorGradientDescriptor> vectValueBarGradientColorsKQ = {
        gradient(RED_LIGHT, RED_DARK), gradient(YELLOW_LIGHT, YELLOW_DARK), gradient(GREEN_LIGHT, GREEN_DARK)};

    // Returns the colours for a value, given as a share of the range. Beyond the last band they are those of that band.
    const ColorGradientDescriptor& gradientAt(double nRatio) const;
};
