#pragma once

#include "core/util/UtilsColor.h"

// The colours by which the construction windows tell how things stand.
struct StateColors {
    // An upgrade that has its effect, and a building that the club can build again for nothing.
    Rgb nColorBlue = UtilsColor::COLOR_STADIUM_BLUE;
    // A building that stands or is being built, and in the details the new price of an offer.
    Rgb nColorGreen = UtilsColor::COLOR_STADIUM_GREEN;
    // What the player can't pay, and an upgrade whose time is over.
    Rgb nColorRed = UtilsColor::COLOR_STADIUM_RED;
    // The price of an offer in the list, and in some of the details the stars that the player lacks.
    Rgb nColorYellow = UtilsColor::COLOR_STADIUM_YELLOW;
};
