/*
 * Describes a line: one unit thick, black and opaque by default.
 */
#pragma once

#include "runtime/display/Color.h"

struct LineStyleDescriptor {
    double nThickness = 1;
    Rgb nColor = 0;
    double nAlpha = 1;
};
