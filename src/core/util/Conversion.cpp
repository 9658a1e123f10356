#include "core/util/Conversion.h"

#include "core/datas/DataFrame.h"
#include "core/storage/Settings.h"
#include "core/style/Style.h"
#include "core/types/Constants.h"
#include "core/util/MathUtils.h"
#include "runtime/base/PerRun.h"

namespace {

PerRun<bool> isMetric = true;

struct Format {
    int dec = 0;
    bool leadingZero = true;
    bool trailingZeros = true;
    bool grouping = true;
};

// Writes the amount without its sign.
QString digits(double amount, const Format& format)
{
    QString whole = QString::number(std::abs(amount), 'f', format.dec);
    QString fraction;
    if (const qsizetype point = whole.indexOf(u'.'); point >= 0) {
        fraction = whole.mid(point + 1);
        whole.truncate(point);
    }
    while (!format.trailingZeros && fraction.endsWith(u'0'))
        fraction.chop(1);
    if (!format.leadingZero && whole == u"0" && !fraction.isEmpty())
        whole.clear();
    for (qsizetype at = whole.size() - 3; format.grouping && at > 0; at -= 3)
        whole.insert(at, Constants::NARROW_NO_BREAK_SPACE);
    return fraction.isEmpty() ? whole : whole + Settings::DECIMAL_SEPARATOR() + fraction;
}

QString withSign(double amount, const Format& format, const QString& unit = {})
{
    // Writes a dash for a number that the gateway has not told.
    if (!std::isfinite(amount))
        return u"-"_s;
    const double rounded = MathUtils::round(amount, format.dec);
    return (rounded < 0 ? u"-"_s : QString()) + unit + digits(rounded, format);
}

// Writes a metric amount in the player's units.
QString measured(double amount, Literal metricUnit, double metricPerImperial, Literal imperialUnit)
{
    return isMetric ? numberText(amount) + metricUnit
                    : numberText(MathUtils::round(amount / metricPerImperial)) + imperialUnit;
}

} // namespace

void Conversion::initFormats(const Data_v_config_lang* dataLangConfig)
{
    isMetric = dataLangConfig->measurement_system == u"metric";
}

QString Conversion::leftToRight(const QString& sText)
{
    constexpr QChar Mark = u'\u200E';
    return Style::RTL() && !sText.startsWith(Mark) ? Mark + sText : sText;
}

QString Conversion::numberDec(double nAmount, int dec, bool leadingZero, bool withGrouping)
{
    return leftToRight(withSign(nAmount, {.dec = dec, .leadingZero = leadingZero, .grouping = withGrouping}));
}

QString Conversion::number(double nAmount, bool leadingZero, bool trailingZeros, bool withGrouping)
{
    return leftToRight(withSign(nAmount, {2, leadingZero, trailingZeros, withGrouping}));
}

QString Conversion::currency(double nAmount, int dec, bool withGrouping, bool bWithCurrencySymbol)
{
    const QString unit = bWithCurrencySymbol ? Settings::CURRENCY_SYMBOL() : Settings::CURRENCY_ISO();
    // Keeps number and unit in one line.
    constexpr QChar NoBreakSpace = u'\u00A0';
    return leftToRight(withSign(nAmount, {.dec = dec, .grouping = withGrouping}, unit + NoBreakSpace));
}

QString Conversion::getCurrencyCode() { return Settings::CURRENCY_ISO(); }

QString Conversion::height(double nCentimeter)
{
    // Writes a dash for a height that the gateway does not tell.
    if (nCentimeter < 0)
        return u"-"_s;
    if (!isMetric) {
        const double inches = nCentimeter / Constants::CM_PER_INCH;
        const int feet = int(inches / Constants::INCH_PER_FOOT);
        return leftToRight((feet > 0 ? QString::number(feet) + u'\'' : QString()) +
                           QString::number(int(inches - feet * Constants::INCH_PER_FOOT)) + u"''"_s);
    }
    if (nCentimeter <= 100)
        return leftToRight(numberText(nCentimeter) + u" cm"_s);
    const int centimeter = int(nCentimeter);
    return numberDec(centimeter / 100.0, centimeter % 100 == 0 ? 0 : 2) + u" m"_s;
}

QString Conversion::distance(double nMeter)
{
    if (isMetric) {
        if (nMeter <= 100)
            return leftToRight(numberText(nMeter) + u" m"_s);
        const int rest = int(std::fmod(nMeter, 1000));
        const QString fraction =
            rest == 0 ? QString() : Settings::DECIMAL_SEPARATOR() + u"%1"_s.arg(rest / 10, 2, 10, QChar(u'0'));
        return numberDec(std::floor(nMeter / 1000)) + fraction + u" km"_s;
    }
    const double miles = nMeter / 1000 / Constants::KM_PER_MILE;
    const int yards = int((miles - std::floor(miles)) * Constants::YARD_PER_MILE);
    if (miles < 1)
        return leftToRight(QString::number(yards) + u" yards"_s);
    // What stands behind the comma are yards, and no fraction of a mile.
    return numberDec(std::floor(miles)) + (yards == 0 ? QString() : u",%1"_s.arg(yards)) + u" miles"_s;
}

QString Conversion::weight(double nKg) { return leftToRight(measured(nKg, u" kg", Constants::KG_PER_LBS, u" lbs")); }
QString Conversion::speed(double nKmh)
{
    return leftToRight(measured(nKmh, u" km/h", Constants::KM_PER_MILE, u" mph"));
}
QString Conversion::capacity(double nLiter)
{
    return leftToRight(measured(nLiter, u" l", Constants::LITER_PER_GAL, u" gal"));
}
QString Conversion::temperature(double nDegrees) { return leftToRight(numberText(nDegrees) + u"°C"_s); }
