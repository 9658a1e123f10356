#include "core/style/GameStyle.h"

Style::Metrics GameStyle::metrics()
{
    return {
        .STAGE_WIDTH = STAGE_WIDTH,
        .STAGE_HEIGHT = STAGE_HEIGHT,
        .VIEW_WIDTH = VIEW_WIDTH,
        .VIEW_HEIGHT = VIEW_HEIGHT,
        .VIEW_POS_X = VIEW_POS_X,
        .VIEW_POS_Y = VIEW_POS_Y,
        .VIEW_OFFSET = HEADER_ADSCREEN_OFFSET,
        .TEXT_COLOR = TEXT_COLOR,
        .TEXT_COLOR_DATAGRID = TEXT_COLOR_DATA_GRID,
        // Holds only until the gateway tells the language's own direction. Before that only a popup about the
        // connection can show, and its centred line looks the same either way.
        .TEXT_DIRECTION = u"rtl"_s,
        .ROUNDING = ROUNDING,
        .SCROLLBAR_SIZE = SCROLLBAR_SIZE,
        .BUTTON_WIDTH = BUTTON_WIDTH,
        .BUTTON_HEIGHT = BUTTON_HEIGHT,
        .BG_OFFSET_X = BG_OFFSET_X,
        .BG_OFFSET_Y = BG_OFFSET_Y,
        .COLORTRANSFORM_PRESSED = COLOR_TRANSFORM_PRESSED,
        .COLORTRANSFORM_ROLLOVER = COLOR_TRANSFORM_ROLLOVER,
    };
}
