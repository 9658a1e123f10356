/*
 * Pairs a colour with its opacity, full unless set otherwise.
 */
#pragma once

#include "runtime/display/Color.h"

struct ColorDescriptor {
    Rgb nColor;
    double nAlpha = 1;
};
