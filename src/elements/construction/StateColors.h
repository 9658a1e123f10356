#pragma once

#include "core/util/UtilsColor.h"

// The colours by which the construction windows tell how things stand.
struct StateColors {
    // The colour of what is free, or at work.
    Rgb nColorBlue = UtilsColor::COLOR_STADIUM_BLUE;
    // The colour of what stands or is being built, and of the prices of offers.
    Rgb nColorGreen = UtilsColor::COLOR_STADIUM_GREEN;
    // The colour of a price that the player can't pay.
    Rgb nColorRed = UtilsColor::COLOR_STADIUM_RED;
    // The colour of an offer, or of something else that the player can't pay either.
    Rgb nColorYellow = UtilsColor::COLOR_STADIUM_YELLOW;
};
