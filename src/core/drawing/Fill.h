#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/ColorGradientDescriptor.h"
#include "runtime/base/Object.h"

#include <optional>
#include <variant>

class Bitmap;
class Graphics;

// The filling of a shape: nothing, a colour with its alpha, a gradient, or a picture that repeats.
//
//     pen.drawRect(0, 0, 100, 20, 0xEEEEEE);
//     pen.drawRect(0, 0, 100, 20, {0x000000, 0.5});
//     pen.drawRect(0, 0, 100, 20, _styleGUIValueBar->colorGradDesrBG);
//     pen.drawRect(0, 0, 100, 20, BgPattern::getInstance()->getGrid());
class Fill {
public:
    Fill() = default;
    Fill(Rgb nColor, double nAlpha = 1) : _fill(ColorDescriptor{nColor, nAlpha}) {}
    Fill(const ColorDescriptor& color) : _fill(color) {}
    // Makes a fill of a gradient, which spans each shape that is drawn with it, unless it gets a box by gradientBox().
    Fill(const ColorGradientDescriptor& gradient, const std::optional<QTransform>& box = std::nullopt);
    Fill(const Ref<Bitmap>& pattern) : _fill(pattern) {}

    explicit operator bool() const { return _fill.index() != 0; }

private:
    friend class Pen;

    void begin(Graphics& graphics, const QRectF& box) const;

    std::variant<std::monostate, ColorDescriptor, Gradient, Ref<Bitmap>> _fill;
    // The rotation of a gradient that still needs its box; std::nullopt for all other fills.
    std::optional<double> _nRotation;
};
