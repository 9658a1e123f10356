/*
 * Draws grey blocks once, each with a green filling that starts hidden. setData() only switches
 * the fillings, so it must follow the build.
 */
#include "elements/activity/GUIProfileActivityIndicator.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/util/GLocale.h"

void GUIProfileActivityIndicator::build()
{
    constexpr double Gap = 6, Inset = 2;
    constexpr Rgb Gray = 0x9D9EA3, Green = 0xBCFC0B;
    // Rounded down to whole units: a width of 100 leaves 88 for three blocks, so each is 29 wide,
    // and they start at 0, 35 and 70.
    const double nWidth = std::floor((_width - (NUM_BLOCKS - 1) * Gap) / NUM_BLOCKS);
    Pen pen(this);
    for (int i = 0; i < NUM_BLOCKS; ++i) {
        const double x = i * (nWidth + Gap);
        pen.drawRect(x, 0, nWidth, _height, Gray);
        _fills[i] = ShapePool::getShape(this);
        _fills[i]->visible(false);
        Pen(_fills[i]).drawRect(x + Inset, Inset, nWidth - 2 * Inset, _height - 2 * Inset, Green);
    }
    // The area that takes taps reaches beyond the bar, which is smaller than a finger.
    constexpr double Reach = 7;
    const auto area = make<GUIClickLayer>(this);
    area->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::BOTTOM;
    area->sTooltip(GLocale::getLang(u"label_activity"_s));
    area->setSize(_width, _height + 2 * Reach);
    // Moved up by the reach, the area extends 7 above and 7 below the bar.
    area->move(0, -Reach);
}

void GUIProfileActivityIndicator::setData(int nActivityStatus)
{
    // A status of 2 shows the first two fillings; 0 or less shows none, 3 or more shows all.
    for (int i = 0; i < NUM_BLOCKS; ++i)
        _fills[i]->visible(i < nActivityStatus);
}
