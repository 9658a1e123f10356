#include "views/club/screens/finances/BalanceSeason.h"

#include "core/util/Conversion.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/rules/ServerDay.h"
#include "game/stores/DataStorage.h"

#include <algorithm>

UtilsSeason::Season seasonOf(const Data_v_income_season& sheet)
{
    const QList<Value> starts = DataStorage::dataConfigGame()->season_start_stamps.values();
    const qint64 nFirstDay = ServerDay::startOfDayMeantBy(sheet.season_start);
    const auto nBegun = std::ranges::count_if(
        starts, [&](const Value& start) { return ServerDay::startOfDayMeantBy(start.toUInt()) <= nFirstDay; });
    constexpr bool FourDigits = true;
    // The sheet may be older than the first season whose start the gateway names.
    if (nBegun == 0)
        return {int(sheet.season), Conversion::stampTo_YEAR(double(ServerDay::noonOf(sheet.season_start)), FourDigits)};
    // There is a season for each of the starts.
    return UtilsSeason::getSeasonDatesAsObj().at(nBegun - 1);
}
