#pragma once

#include <QRectF>
#include <QTransform>

#include <vector>

// Colours are 0xRRGGBB, alphas run from 0 to 1.
using Rgb = quint32;

// A change of colours: each channel becomes channel x multiplier + offset (-255 to 255), on colour that is not
// premultiplied. Transforms multiply down the display tree.
struct ColorTransform {
    double redMultiplier = 1;
    double greenMultiplier = 1;
    double blueMultiplier = 1;
    double alphaMultiplier = 1;
    double redOffset = 0;
    double greenOffset = 0;
    double blueOffset = 0;
    double alphaOffset = 0;

    bool operator==(const ColorTransform&) const = default;
    bool isIdentity() const { return *this == ColorTransform(); }

    // Returns one transform that does what `inner` and then this one do.
    ColorTransform after(const ColorTransform& inner) const;
};

// Moves every colour towards this one by a share of 0 to 1, and keeps the alpha. The whole share gives a flat
// silhouette.
ColorTransform tint(Rgb color, double amount = 1);

enum class GradientType : quint8 { Linear, Radial };
enum class SpreadMethod : quint8 { Pad, Reflect, Repeat };

// A gradient over a box of its own: linear from the box's left to its right side, radial as the ellipse in the box.
struct Gradient {
    GradientType type = GradientType::Linear;
    std::vector<Rgb> colors = {};
    std::vector<double> alphas = {};
    // The places of the colours, from 0 to 255, ascending. One stop is a plain colour, two at the same ratio are a hard
    // edge.
    std::vector<double> ratios = {};
    QTransform box = {};
    SpreadMethod spread = SpreadMethod::Pad;
    // Where a radial gradient has its first colour: 0 is the middle of the box, -1 its left side, 1 its right side.
    double focalPoint = 0;
};

// Returns the box of a gradient, turned about its centre by `rotation` radians.
QTransform gradientBox(double width, double height, double rotation = 0, double x = 0, double y = 0);
