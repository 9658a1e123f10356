#pragma once

#include "core/style/Style.h"

#include <cmath>
#include <limits>

// The radii of a box's corners: top left, top right, bottom left, bottom right. An Unset one is the game's usual
// radius.
struct Rounding {
    static constexpr double Unset = std::numeric_limits<double>::quiet_NaN();

    explicit Rounding(double nTL = Unset, double nTR = Unset, double nBL = Unset, double nBR = Unset)
        : nTL(orUsual(nTL)),
          nTR(orUsual(nTR)),
          nBL(orUsual(nBL)),
          nBR(orUsual(nBR))
    {}

    void setAll(double nRounding) { nTL = nTR = nBL = nBR = nRounding; }

    double nTL;
    double nTR;
    double nBL;
    double nBR;

private:
    static double orUsual(double nRadius) { return std::isnan(nRadius) ? Style::ROUNDING() : nRadius; }
};
