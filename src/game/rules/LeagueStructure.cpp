#include "game/rules/LeagueStructure.h"

#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

QList<LeagueZone> LeagueStructure::zonesOf(int nLayer)
{
    const QList<Value> layers = DataStorage::dataConfigGame()->cfg_league_struct.values();
    if (layers.isEmpty())
        return {};
    QList<LeagueZone> zones;
    int nFirst = 0;
    // Layers below the ones that are named are like the last one.
    for (const Value& zone : layers[std::clamp<qsizetype>(nLayer - 1, 0, layers.size() - 1)].values()) {
        const int nCount = zone[u"cnt"_s].toInt();
        const LeagueZone::Kind kind = zone[u"winner"_s].toBool()     ? LeagueZone::WINNER
                                      : zone[u"climber"_s].toBool()  ? LeagueZone::CLIMBER
                                      : zone[u"relegate"_s].toBool() ? LeagueZone::RELEGATE
                                      : zone[u"loser"_s].toBool()    ? LeagueZone::LOSER
                                                                     : LeagueZone::NONE;
        if (nCount > 0)
            zones.append({nFirst, nCount, kind});
        nFirst += nCount;
    }
    return zones;
}

int LeagueStructure::getLowestLayer(const QString& sCcode)
{
    return DataStorage::dataConfigGame()->valid_ccodes[sCcode.toUpper()][u"max_layer"_s].toInt();
}

static bool has(int nLayer, LeagueZone::Kind kind)
{
    const QList<LeagueZone> zones = LeagueStructure::zonesOf(nLayer);
    return std::ranges::any_of(zones, [&](const LeagueZone& zone) { return zone.kind == kind; });
}

bool LeagueStructure::hasPlayoffs(int nLayer)
{
    return has(nLayer, LeagueZone::CLIMBER) || has(nLayer, LeagueZone::RELEGATE);
}

bool LeagueStructure::hasPromotionPlayoff(int nLayer) { return has(nLayer, LeagueZone::CLIMBER); }

bool LeagueStructure::hasRelegationPlayoff(const QString& sCcode, int nLayer)
{
    return has(nLayer, LeagueZone::RELEGATE) && nLayer != getLowestLayer(sCcode);
}
