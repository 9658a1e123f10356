/*
 * Places the jersey left of a dividing line, and the name above the talent on its right.
 */
#include "elements/youth/GUIDataGridCell_YouthPlayer.h"

GUIDataGridCell_Player::Layout GUIDataGridCell_YouthPlayer::layout() const
{
    constexpr double Margin = 6, LineX = 60, JerseyProportion = 1.1;
    const double h = _height - 2 * Margin;
    // Centres the jersey before the line: _height 56 gives h 44, width 40 and x 10.
    return {.jersey = {std::round((LineX - h / JerseyProportion) / 2), Margin},
            .nJerseyHeight = h,
            .xLine = LineX,
            .nLine = 0.5,
            .xRest = LineX + Margin,
            .yName = Margin,
            .yTalent = Margin + h / 2,
            .bHasExtras = false};
}
