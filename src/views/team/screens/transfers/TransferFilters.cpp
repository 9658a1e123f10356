#include "views/team/screens/transfers/TransferFilters.h"

#include "core/util/GLocale.h"
#include "core/util/Places.h"
#include "game/gateway/TransferGateway.h"
#include "game/records/DataConfig.h"
#include "game/rules/Mapping.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "runtime/text/Language.h"

// Returns the ranges between two values as choices. Whole numbers are 1 apart, as in 16 - 19 and 20 - 23. With 0 each
// range begins where the one before it ends, as in 2 - 4 and 4 - 6.
static QList<ListFilter::Choice> ranges(double nMin, double nMax, double nStep, double nApart)
{
    QList<ListFilter::Choice> choices;
    // However wide the gateway's limits are, the list stays short enough to look through.
    nMax = std::min(nMax, nMin + placesFor(qint64(nMax - nMin)));
    // A whole number that is left at the end is a choice of its own.
    for (double n = nMin; n < nMax + nApart; n += nStep) {
        const double nLast = std::min(n + nStep - nApart, nMax);
        choices.append(
            {n < nLast ? u"%1 - %2"_s.arg(n).arg(nLast) : QString::number(n), TransferGateway::between(n, nLast)});
    }
    return choices;
}

QList<ListFilter> transferFilters()
{
    constexpr double AgeStep = 4, StrengthStep = 2, OneApart = 1, Touching = 0;
    const Data_v_config_player& rules = *DataStorage::dataConfigPlayer();
    const auto choicesOf = [](const QString& sPrefix, const Value& codes) {
        QList<ListFilter::Choice> choices;
        for (const Value& code : codes.values())
            choices.append({GLocale::getLang(sPrefix + code.toText()), code});
        return choices;
    };
    QList<ListFilter::Choice> positions;
    for (const Value& code : rules.positions.values())
        positions.append(
            {Mapping::mapPlayerPositionToPositionLabel(code.toText()), TransferGateway::position(code.toText())});
    QList<ListFilter::Choice> countries;
    for (const Value& code : DataStorage::dataConfigGame()->nationalities.values())
        countries.append({.sLabel = UtilsLoca::getFullCountryName(code.toText(), UtilsLoca::Translated),
                          .value = code,
                          .sCcode = code.toText().toLower()});
    Language::sort(countries, &ListFilter::Choice::sLabel);
    return {
        {TransferGateway::COUNTRY, GLocale::getLang(u"label_nationality"_s), countries},
        {TransferGateway::TALENT, GLocale::getLang(u"label_talent"_s), choicesOf(u"label_talent"_s, rules.talents)},
        {TransferGateway::AGE, GLocale::getLang(u"label_age"_s),
         ranges(rules.min_age, rules.max_age, AgeStep, OneApart)},
        {TransferGateway::POSITION, GLocale::getLang(u"label_position"_s), positions},
        {TransferGateway::CHARACTER, GLocale::getLang(u"label_personality"_s), choicesOf(u"label_"_s, rules.natures)},
        {TransferGateway::STRENGTH, GLocale::getLang(u"label_strength"_s),
         ranges(rules.min_strength, rules.max_strength, StrengthStep, Touching)}};
}
