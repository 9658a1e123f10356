#pragma once

#include "runtime/display/Color.h"

#include <array>
#include <variant>

struct BlurFilter {
    // The size of the box over which each pixel is averaged.
    double blurX = 4;
    double blurY = 4;
    // How many times the picture is blurred.
    int quality = 1;
    bool operator==(const BlurFilter&) const = default;
};

struct GlowFilter {
    Rgb color = 0xFF0000;
    double alpha = 1;
    double blurX = 6;
    double blurY = 6;
    // The factor for the alpha of the blurred shape: more makes the glow's edge harder.
    double strength = 2;
    int quality = 1;
    // Whether the glow lies on the object, from its edge inwards, and not around it.
    bool inner = false;
    // Whether the object is cut out, so that only the glow around it is left.
    bool knockout = false;
    bool operator==(const GlowFilter&) const = default;
};

struct DropShadowFilter {
    double distance = 4;
    // The direction in degrees, clockwise from the right.
    double angle = 45;
    Rgb color = 0;
    double alpha = 1;
    double blurX = 4;
    double blurY = 4;
    double strength = 1;
    int quality = 1;
    bool inner = false;
    bool knockout = false;
    // Whether the shadow is drawn without the object that casts it, and also where that would lie.
    bool hideObject = false;

    QPointF offset() const;
    bool operator==(const DropShadowFilter&) const = default;
};

// Computes colours anew by four rows (red, green, blue, alpha) of five factors each: red, green, blue, alpha, offset.
struct ColorMatrixFilter {
    std::array<double, 20> matrix = {1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0};
    bool operator==(const ColorMatrixFilter&) const = default;

    // Changes the saturation: 1 leaves the colours, 0 gives greys.
    static ColorMatrixFilter saturation(double amount);
};

using Filter = std::variant<BlurFilter, GlowFilter, DropShadowFilter, ColorMatrixFilter>;

// Returns the area with all that the filters spread around it.
QRectF withReach(QRectF area, const std::vector<Filter>& filters);
