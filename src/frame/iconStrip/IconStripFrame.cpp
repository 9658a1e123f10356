#include "frame/iconStrip/IconStripFrame.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/util/UtilsColor.h"
#include "runtime/display/Sprite.h"

namespace {

constexpr double Radius = 4, DotSize = 4, DotStep = 10;
constexpr Rgb BetweenIcons = 0xB9B9B9;

} // namespace

void IconStripFrame::draw(Sprite* strip, double nWidth, int nIcons, bool bHasMore)
{
    const Rounding rounding(Radius, Radius, Radius, Radius);
    const double nHeight = height(nIcons);
    Pen background(strip);
    background.clear();
    background.drawRoundRect(0, 0, nWidth, nHeight, rounding, UtilsColor::COLOR_QUEUE_BACKGROUND);

    if (!_shLines)
        _shLines = ShapePool::getShape(strip);
    // Puts the lines above icons that were added since the last time.
    strip->addChild(_shLines);
    Pen pen(_shLines);
    pen.clear();
    // The first line parts the strip's button from the icons, and the last one the icons from the foot.
    for (int i = 0; i <= nIcons; ++i) {
        const double y = (i + 1) * ELEMENT_SIZE;
        const bool bIsBetween = i > 0 && i < nIcons;
        pen.lineStyle({1, bIsBetween ? BetweenIcons : UtilsColor::COLOR_QUEUE_OUTLINE}, LineCaps::None,
                      LineJoints::Miter, Pen::PixelHinting);
        pen.drawLine(0, y, nWidth, y);
    }
    pen.lineStyle({1, UtilsColor::COLOR_QUEUE_OUTLINE}, LineCaps::Round, LineJoints::Round, Pen::PixelHinting);
    pen.drawRoundRect(0, 0, nWidth, nHeight, rounding);
    pen.lineStyle();
    if (!bHasMore)
        return;
    const double x = (nWidth - 2 * DotStep - DotSize) / 2, y = nHeight - (GameStyle::BOT_BORDER_HEIGHT + DotSize) / 2;
    for (int i = 0; i < 3; ++i)
        pen.drawRect(x + i * DotStep, y, DotSize, DotSize, UtilsColor::COLOR_WHITE);
}
