#pragma once

// The space inside a box: top, right, bottom, left.
struct Padding {
    double nT = 0;
    double nR = 0;
    double nB = 0;
    double nL = 0;
};
