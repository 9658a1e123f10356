#pragma once

#include "core/style/Style.h"

#include <cmath>
#include <limits>

// The radii of a box's corners: top left, top right, bottom left, bottom right. A radius that is not given is the
// game's usual one.
struct Rounding {
    static constexpr double Unset = std::numeric_limits<double>::quiet_NaN();

    explicit Rounding(double nTL = Unset, double nTR = Unset, double nBL = Unset, double nBR = Unset)
        : nTL(given(nTL)),
          nTR(given(nTR)),
          nBL(given(nBL)),
          nBR(given(nBR))
    {}

    void setAll(double nRounding) { nTL = nTR = nBL = nBR = nRounding; }

    double nTL;
    double nTR;
    double nBL;
    double nBR;

private:
    static double given(double nRadius) { return std::isnan(nRadius) ? Style::ROUNDING() : nRadius; }
};
