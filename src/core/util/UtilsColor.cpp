#include "core/util/UtilsColor.h"

#include <QColor>
#include <QHash>

UtilsColor::RarityColors UtilsColor::getCardRarityColors(const QString& sRarity)
{
    static const QHash<QString, RarityColors> colors = {
        {u"common"_s, {0xA1A3A6, 0x4D4D4F}},  {u"uncommon"_s, {0xD3DA20, 0x636E34}},
        {u"rare"_s, {0x42BAE7, 0x3569AC}},    {u"ultrarare"_s, {0xCE68F4, 0x5A3C7B}},
        {u"special"_s, {0xE08E19, 0xA1522B}}, {u"coupon"_s, {0xE08E19, 0xA1522B}},
    };
    return colors.value(sRarity, colors[u"common"_s]);
}

Rgb UtilsColor::getBoosterColor(const QString& sRarity)
{
    static const QHash<QString, Rgb> colors = {
        {u"starter"_s, 0xC0192F}, {u"misc"_s, 0xC0192F},      {u"uncommon"_s, 0x84A930},
        {u"rare"_s, 0x1956C0},    {u"ultrarare"_s, 0x7528B0}, {u"special"_s, 0x19AAC0},
    };
    const auto found = colors.find(sRarity);
    if (found == colors.end()) {
        qWarning("UtilsColor: GameError.error(GameError.ERROR_UNKNOWN_IDENTIFIER) --> %s", qUtf8Printable(sRarity));
        return 0;
    }
    return *found;
}

Rgb UtilsColor::interpolate(Rgb nStartColor, Rgb nStopColor, double nRatio)
{
    const QColor start(nStartColor), stop(nStopColor);
    // Greys have no hue and take that of the other colour.
    const double startHue = start.hueF() < 0 ? std::max(stop.hueF(), 0.0f) : start.hueF();
    const double stopHue = stop.hueF() < 0 ? startHue : stop.hueF();
    const auto between = [nRatio](double from, double to) { return float(from + (to - from) * nRatio); };
    const QColor color =
        QColor::fromHsvF(between(startHue, stopHue), between(start.hsvSaturationF(), stop.hsvSaturationF()),
                         between(start.valueF(), stop.valueF()));
    return color.rgb() & 0xFFFFFF;
}
