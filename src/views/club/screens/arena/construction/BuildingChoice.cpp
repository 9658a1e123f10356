#include "views/club/screens/arena/construction/BuildingChoice.h"

#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"
#include "game/rules/Quests.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"

namespace {

template <class Record, class Condition>
qint64 count(const DataVect* records, const Condition& condition)
{
    return records ? std::ranges::count_if(records->getElements<Record>(), condition) : 0;
}

template <class Condition>
qint64 countPlots(const Condition& condition)
{
    return count<Data_club_building>(DataStorage::dataVectClubBuilding(), condition);
}

} // namespace

bool Price::isMoneyShort() const { return DataStorage::dataClub()->money < nMoney; }
bool Price::isStarsShort() const { return DataStorage::dataAccount()->coins < nStars; }

bool BuildingChoice::isStanding() const { return _plot.arena_building_id == _building.arena_building_id; }

bool BuildingChoice::isStepDown() const
{
    const bool bLosesLuxury = _building.level == _plot.level && _plot.v_has_stars_model_building && !isStanding();
    return _building.level < _plot.level || bLosesLuxury;
}

bool BuildingChoice::hasJob() const
{
    return _plot.v_queued > 0 && _plot.build_arena_building_id == _building.arena_building_id;
}

bool BuildingChoice::isForAnyLevel() const { return _plot.v_head_level == BuildingJob::ANY_LEVEL; }

bool BuildingChoice::wasBuiltBefore() const
{
    if (_building.level == 0)
        return true;
    // Here v_head_level is the highest level that has stood on the plot.
    if (!isForAnyLevel())
        return _plot.v_head_level >= _building.level;
    // Parts of the arena and pitches always count as built before.
    const bool bIsPitch = _plot.v_category == u"gras";
    return _building.v_is_arena || bIsPitch || (_building.v_is_decor && nStock() > 0);
}

bool BuildingChoice::isInStock() const
{
    if (!wasBuiltBefore() || hasJob())
        return false;
    // A bare plot is free for every club that has built anything.
    if (_building.level == 0)
        return _memory && _memory->length() > 0;
    if (_building.v_is_decor)
        return nStock() > 0;
    return count<Data_building_memory>(_memory, [this](const Ref<Data_building_memory>& row) {
               return row->arena_building_id == _building.arena_building_id;
           }) > 0;
}

qint64 BuildingChoice::nStock() const
{
    const qint64 nId = _building.arena_building_id;
    const qint64 nOwned = count<Data_building_memory>(
        _memory, [&](const Ref<Data_building_memory>& row) { return row->arena_building_id == nId; });
    const qint64 nPlaced =
        countPlots([&](const Ref<Data_club_building>& plot) { return plot->arena_building_id == nId; });
    // A job that cost nothing puts up a copy from the stock. One that was paid for brings a new copy.
    const qint64 nUnderWay = countPlots([&](const Ref<Data_club_building>& plot) {
        return plot->v_queued > 0 && plot->build_arena_building_id == nId && plot->arena_building_id != nId &&
               plot->build_cost_ingame == 0 && plot->build_cost_stars == 0;
    });
    return nOwned - nPlaced - nUnderWay;
}

bool BuildingChoice::isListedAsFree() const
{
    const bool bIsBarePlot = _building.level == 0;
    return isInStock() && (bIsBarePlot || !isForAnyLevel() ||
                           _building.v_needed_career_level < DataStorage::dataClub()->v_career_level);
}

bool BuildingChoice::isTooEarly() const
{
    const bool bIsBarePlot = _building.level == 0;
    if (isStanding() || hasJob() || bIsBarePlot)
        return false;
    // A level that the plot has had can come back, whatever the club's career level is now.
    if (!isForAnyLevel() && wasBuiltBefore())
        return false;
    return _building.v_needed_career_level > DataStorage::dataClub()->v_career_level || isLevelMissing();
}

bool BuildingChoice::isLevelMissing() const
{
    const double nNeeded = _building.precond_level > 0 ? _building.precond_level : double(_building.level - 1);
    const bool bIsMissing = double(_plot.v_head_level) < nNeeded;
    // On a bare plot these buildings can begin with level 2.
    if (_building.category == u"factory" || _building.category == u"foodservice" || _building.category == u"shop")
        return nNeeded > 1 && bIsMissing;
    return !_building.v_is_decor && !_building.v_is_arena && bIsMissing;
}

bool BuildingChoice::isLimitReached() const
{
    const qint64 nId = _building.arena_building_id;
    const bool bHasLimit = _building.v_num_possible_instances >= 0;
    if (!bHasLimit)
        return false;
    const qint64 nBuilt = countPlots([&](const Ref<Data_club_building>& plot) {
        return plot->arena_building_id == nId || plot->build_arena_building_id == nId;
    });
    return nBuilt >= _building.v_num_possible_instances;
}

Price BuildingChoice::price() const { return priceOf(_building); }

Price BuildingChoice::otherPrice() const { return {_building.price_ingame_option2, _building.price_stars_option2}; }

bool BuildingChoice::hasOtherPrice() const
{
    return _building.price_ingame_option2 > 0 && _building.price_stars_option2 > 0;
}

bool isOnOffer(const Data_arena_building& building)
{
    // An offer without a duration or an end goes on until news end it.
    return building.v_isOffer &&
           (building.v_offerDuration <= 0 || building.nOfferEnd == 0 || offerSecondsLeft(building.nOfferEnd) > 0);
}

Price priceOf(const Data_arena_building& building)
{
    // When an offer ends without news, the row still has its price.
    if (building.v_isOffer && !isOnOffer(building))
        return {building.price_ingame, building.price_stars};
    return {building.v_modPriceIngame, building.v_modPriceStars};
}

void remember(DataVect& memory, const Ref<Data_building_memory>& building)
{
    QList<Ref<Data>>& rows = memory.vectData();
    const auto known = std::ranges::find_if(rows, [&](const Ref<Data>& row) {
        const auto* other = as<Data_building_memory>(row);
        return other && other->building_memory_id == building->building_memory_id;
    });
    if (known == rows.end())
        rows.append(building);
    else
        *known = building;
}

// What the tutorial asks for is built in ten seconds: a stand while its quest runs, and a station while both quests do.
qint64 buildDuration(const Data_arena_building& building)
{
    constexpr int SeatsQuest = 10, StationQuest = 11;
    constexpr qint64 FirstStand = 2, LastStand = 5, Station = 55, TenSeconds = 10;
    const qint64 nId = building.arena_building_id;
    const Quests& quests = Quests::current();
    if (quests.isQuestIDActive(SeatsQuest) &&
        ((nId >= FirstStand && nId <= LastStand) || (nId == Station && quests.isQuestIDActive(StationQuest))))
        return TenSeconds;
    return building.v_modBuildDuration;
}

QString reasonNotForSale(const Data_arena_building& building)
{
    if (building.v_locked_due_missing_feature)
        return u"text_not_released"_s;
    if (building.available_from != 0 && secondsLeft(building.available_from) > 0)
        return u"label_error_still_inactive"_s;
    if (building.available_till != 0 && secondsLeft(building.available_till) < 0)
        return u"text_upgrade_deprecated"_s;
    return {};
}
