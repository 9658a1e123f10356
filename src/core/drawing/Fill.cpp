#include "core/drawing/Fill.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Graphics.h"

Fill::Fill(const ColorGradientDescriptor& gradient, const std::optional<QTransform>& box)
    : _fill(Gradient{gradient.type, gradient.aColor, gradient.aAlpha, gradient.aRatio, box.value_or(QTransform())})
{
    if (!box)
        _nRotation = gradient.nRotation;
}

void Fill::begin(Graphics& graphics, const QRectF& box) const
{
    if (const auto* color = std::get_if<ColorDescriptor>(&_fill)) {
        graphics.beginFill(color->nColor, color->nAlpha);
    } else if (const auto* gradient = std::get_if<Gradient>(&_fill)) {
        if (!_nRotation)
            return graphics.beginGradientFill(*gradient);
        Gradient placed = *gradient;
        placed.box = gradientBox(box.width(), box.height(), *_nRotation, box.x(), box.y());
        graphics.beginGradientFill(placed);
    } else if (const auto* pattern = std::get_if<Ref<Bitmap>>(&_fill)) {
        constexpr bool Repeated = true, Smooth = true;
        graphics.beginBitmapFill(*pattern, {}, Repeated, Smooth);
    }
}
