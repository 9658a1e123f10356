#pragma once

#include "runtime/display/Color.h"

#include <array>
#include <variant>

struct BlurFilter {
    double blurX = 4;
    double blurY = 4;
    int quality = 1;
    bool operator==(const BlurFilter&) const = default;
};

struct GlowFilter {
    Rgb color = 0xFF0000;
    double alpha = 1;
    double blurX = 6;
    double blurY = 6;
    double strength = 2;
    int quality = 1;
    bool inner = false;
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
    // Whether the shadow is drawn without what casts it.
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
