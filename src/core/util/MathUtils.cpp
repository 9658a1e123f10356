#include "core/util/MathUtils.h"

#include "core/error/GameError.h"
#include "runtime/base/Chance.h"

double MathUtils::getRotationInRad(const QPointF& p1, const QPointF& p2)
{
    const QPointF way = p2 - p1;
    if (way.x() == 0 && way.y() == 0)
        return std::numeric_limits<double>::quiet_NaN();
    const double angle = std::atan2(way.y(), way.x());
    return angle > 0 ? angle : angle + 2 * std::numbers::pi;
}

QString MathUtils::decToHex(quint32 nDec) { return u"%1"_s.arg(nDec, 2, 16, QChar(u'0')).toUpper(); }

double MathUtils::random(double nMin, double nMax, bool bFloat)
{
    Precondition::checkBool(nMax >= nMin, u"Max value is smaller than the min value."_s);
    const double value = chance().generateDouble() * (nMax - nMin) + nMin;
    return bFloat ? value : round(value);
}

double MathUtils::round(double nValue, int nPrecision)
{
    // Computes with 10 or 100, and never with 0.1 or 0.01, which are no exact numbers.
    const double scale = std::pow(10, std::abs(nPrecision));
    return nPrecision < 0 ? round(nValue / scale) * scale : round(nValue * scale) / scale;
}

double MathUtils::roundToTenth(double nValue, int nDigits)
{
    const double whole = std::floor(nValue);
    const double hundredths = (round(nValue, nDigits) - whole) * 100;
    const double tenths = std::floor((hundredths + 5) / 10);
    return whole + std::clamp(tenths, 0.0, 10.0) / 10;
}
