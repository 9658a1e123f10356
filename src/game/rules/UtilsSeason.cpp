#include "game/rules/UtilsSeason.h"

#include "core/types/Constants.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

static QString labelOf(const UtilsSeason::Season& season)
{
    return GLocale::getLang(u"label_season_number"_s,
                            Value::record({{u"0"_s, season.season}, {u"year"_s, season.year}}));
}

QList<UtilsSeason::Season> UtilsSeason::getSeasonDatesAsObj()
{
    // A season counts for the year in which its middle lies.
    const double nHalf = double(DataStorage::dataConfigGame()->season_days) / 2 * Constants::DAY_IN_SECS;
    constexpr bool FourDigits = true;
    QList<Season> seasons;
    for (const Value& stamp : DataStorage::dataConfigGame()->season_start_stamps.values()) {
        const QString year = Conversion::stampTo_YEAR(stamp.toNumber() + nHalf, FourDigits);
        const bool isSameYear = !seasons.isEmpty() && seasons.last().year == year;
        seasons.append({isSameYear ? seasons.last().season + 1 : 1, year});
    }
    return seasons;
}

QStringList UtilsSeason::getSeasonDatesAsString()
{
    QStringList labels;
    for (const Season& season : getSeasonDatesAsObj())
        labels += labelOf(season);
    return labels;
}

std::optional<UtilsSeason::Season> UtilsSeason::getSeasonByTimestamp(qint64 nTimestamp)
{
    const QList<Value> stamps = DataStorage::dataConfigGame()->season_start_stamps.values();
    const auto found =
        std::ranges::find_if(stamps, [&](const Value& stamp) { return stamp.toNumber() >= double(nTimestamp); });
    if (stamps.isEmpty())
        return {};
    return getSeasonDatesAsObj().at(std::min(found - stamps.begin(), stamps.size() - 1));
}

QString UtilsSeason::getSeasonStringByTimestamp(qint64 nTimestamp)
{
    const std::optional<Season> season = getSeasonByTimestamp(nTimestamp);
    return season ? labelOf(*season) : QString();
}

qint64 UtilsSeason::numberAt(qint64 nTimestamp)
{
    const Data_v_config_game& game = *DataStorage::dataConfigGame();
    const QList<Value> stamps = game.season_start_stamps.values();
    const auto nBegunLater =
        std::ranges::count_if(stamps, [&](const Value& stamp) { return stamp.toNumber() > double(nTimestamp); });
    return std::max<qint64>(qint64(game.season_current) - nBegunLater, 1);
}
