#pragma once

#include "core/types/RGB.h"

#include <QPointF>
#include <QString>

#include <algorithm>
#include <cmath>
#include <numbers>

struct MathUtils {
    static constexpr double deg2rad(double nAngle) { return nAngle * std::numbers::pi / 180; }
    static constexpr double rad2deg(double nRad) { return nRad * 180 / std::numbers::pi; }

    // Returns the direction from one point to another in radians, clockwise: down is a quarter turn, and to the right a
    // full turn, not 0. Returns NaN for equal points.
    static double getRotationInRad(const QPointF& p1, const QPointF& p2);
    static double getRotationInDeg(const QPointF& p1, const QPointF& p2) { return rad2deg(getRotationInRad(p1, p2)); }

    // Writes a number from 0 to 255 as two hexadecimal digits.
    static QString decToHex(quint32 nDec);
    static RGB hexToRGB(quint32 colorHex) { return RGB(colorHex); }

    static double abs(double nValue) { return std::abs(nValue); }
    // Keeps a value between two bounds. If nMin is above nMax, it returns nMax.
    static double clamp(double nValue, double nMin, double nMax) { return std::min(std::max(nValue, nMin), nMax); }
    // Does the same as clamp(), except for swapped bounds: then a value below nMin becomes nMin.
    static double preserveRange(double nValue, double nMin, double nMax)
    {
        return nValue < nMin ? nMin : std::min(nValue, nMax);
    }

    // Returns the index in a ring of nCount places, also after several rounds in either direction; 0 if it has none.
    static constexpr int inRing(int nPlace, int nCount) { return nCount > 0 ? (nPlace % nCount + nCount) % nCount : 0; }

    // Returns any number from nMin up to nMax, but never nMax itself. Without bFloat it is a whole one, and can also be
    // nMax. Then nMin and nMax come half as often as the numbers between them.
    static double random(double nMin, double nMax, bool bFloat = true);

    // Rounds to the nearest whole number, halves upwards: -2.5 becomes -2.
    static double round(double nValue)
    {
        const double whole = std::floor(nValue);
        return nValue - whole < 0.5 ? whole : whole + 1;
    }
    // Rounds to nPrecision decimal places. With -1 it rounds to tens, with -2 to hundreds.
    static double round(double nValue, int nPrecision);
    // Rounds to nDigits decimal places first, and then to one.
    static double roundToTenth(double nValue, int nDigits = 2);
};
