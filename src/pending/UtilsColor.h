/*
 * Colours fixed at compile time; each has equal red, green and blue, so they run from grey to
 * white.
 */
#pragma once

#include "runtime/display/Color.h"

// The game's colours.
struct UtilsColor {
    static constexpr Rgb COLOR_WHITE = 0xFFFFFF;
    static constexpr Rgb COLOR_GRAY_DARK = 0x666666;
    static constexpr Rgb COLOR_GRAY_MIDDLE = 0x999999;
    static constexpr Rgb COLOR_CONTAINER_BG_GRAY_VERYLIGHT = 0xEEEEEE;
};
