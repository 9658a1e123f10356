#pragma once

#include "runtime/display/Color.h"

// A gradient for boxes of any size. Each stop has a colour, an alpha and a place from 0 to 255.
struct ColorGradientDescriptor {
    std::vector<Rgb> aColor;
    std::vector<double> aAlpha;
    std::vector<double> aRatio;
    // The direction in radians: 0 runs from left to right, a quarter turn from top to bottom.
    double nRotation = 0;
    GradientType type = GradientType::Linear;
};
