/*
 * Redraws the whole dot for each status; a width of 10 gives radius 5 around (5, 5).
 */
#include "elements/activity/GUIOnlineStatus.h"

#include "core/drawing/Pen.h"
#include "core/util/UtilsColor.h"

void GUIOnlineStatus::setStatus(bool bOnline)
{
    constexpr Rgb Online = 0xB5F80B;
    const double nRadius = _width / 2;
    Pen pen(this);
    pen.clear();
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_DARK);
    pen.drawCircle(nRadius, nRadius, nRadius, bOnline ? Online : UtilsColor::COLOR_GRAY_LIGHT);
}
