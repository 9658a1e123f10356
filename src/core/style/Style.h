#pragma once

#include "runtime/base/Literal.h"
#include "runtime/display/Color.h"

// The metrics that every element is laid out by, in points of the design stage. The game sets its own before it makes
// the first element; from then on only the text direction changes.
class Style {
public:
    struct Metrics {
        int STAGE_WIDTH = 1024;
        int STAGE_HEIGHT = 768;
        int VIEW_WIDTH = 924;
        int VIEW_HEIGHT = 668;
        int VIEW_POS_X = 50;
        int VIEW_POS_Y = 50;
        int VIEW_OFFSET = 0;
        int MARGIN_S = 8;
        int MARGIN_STD = 12;
        Rgb TEXT_COLOR = 0xFFFFFF;
        Rgb TEXT_COLOR_DATAGRID = 0xFFFFFF;
        QString TEXT_DIRECTION = u"ltr"_s;
        double ROUNDING = 4;
        int SCROLLBAR_SIZE = 10;
        int BUTTON_WIDTH = 140;
        int BUTTON_HEIGHT = 32;
        int BG_OFFSET_X = 200;
        int BG_OFFSET_Y = 200;
        ColorTransform COLORTRANSFORM_PRESSED = {};
        ColorTransform COLORTRANSFORM_ROLLOVER = {};
    };
    static void init(const Metrics& metrics) { _metrics = metrics; }

    static int STAGE_WIDTH() { return _metrics.STAGE_WIDTH; }
    static int STAGE_HEIGHT() { return _metrics.STAGE_HEIGHT; }

    // The area between header and menu, in which the views stand. The header reaches into it by the offset.
    static int VIEW_WIDTH() { return _metrics.VIEW_WIDTH; }
    static int VIEW_HEIGHT() { return _metrics.VIEW_HEIGHT; }
    static int VIEW_POS_X() { return _metrics.VIEW_POS_X; }
    static int VIEW_POS_Y() { return _metrics.VIEW_POS_Y; }
    static int VIEW_OFFSET() { return _metrics.VIEW_OFFSET; }

    static int MARGIN_S() { return _metrics.MARGIN_S; }
    static int MARGIN_STD() { return _metrics.MARGIN_STD; }

    static Rgb TEXT_COLOR() { return _metrics.TEXT_COLOR; }
    static Rgb TEXT_COLOR_DATAGRID() { return _metrics.TEXT_COLOR_DATAGRID; }

    // Returns "ltr" or "rtl".
    static const QString& TEXT_DIRECTION() { return _metrics.TEXT_DIRECTION; }
    static void TEXT_DIRECTION(const QString& sDirection) { _metrics.TEXT_DIRECTION = sDirection; }
    static bool RTL() { return TEXT_DIRECTION() == u"rtl"; }

    static double ROUNDING() { return _metrics.ROUNDING; }
    static int SCROLLBAR_SIZE() { return _metrics.SCROLLBAR_SIZE; }
    static int BUTTON_WIDTH() { return _metrics.BUTTON_WIDTH; }
    static int BUTTON_HEIGHT() { return _metrics.BUTTON_HEIGHT; }

    // Returns how far backgrounds and covers reach beyond the stage on each side, for screens of another shape.
    static int BG_OFFSET_X() { return _metrics.BG_OFFSET_X; }
    static int BG_OFFSET_Y() { return _metrics.BG_OFFSET_Y; }

    static const ColorTransform& COLORTRANSFORM_PRESSED() { return _metrics.COLORTRANSFORM_PRESSED; }
    static const ColorTransform& COLORTRANSFORM_ROLLOVER() { return _metrics.COLORTRANSFORM_ROLLOVER; }

private:
    static Metrics _metrics;
};
