#include "game/rules/UtilsDataConverter.h"

#include "game/records/DataConfig.h"
#include "game/records/DataStadium.h"
#include "game/records/DataYouth.h"
#include "game/rules/Rules.h"

QHash<QString, QList<Ref<Data_youthplayer>>> UtilsDataConverter::convertToGroupedSuggestedYouthPlayersForScouting(
    const Value& aSuggestedYouthPlayers, const Data_v_config_youth& dataYouthConfig)
{
    QHash<QString, QList<Ref<Data_youthplayer>>> groups;
    for (const Literal& position :
         {Rules::POSITION_KEP, Rules::POSITION_DEF, Rules::POSITION_MID, Rules::POSITION_WNG, Rules::POSITION_OFF})
        groups.insert(position, {});
    for (const Ref<Data_youthplayer>& player : newRecords<Data_youthplayer>(aSuggestedYouthPlayers)) {
        const auto group = groups.find(player->position);
        if (player->observe <= 0 && group != groups.end() && group->size() < dataYouthConfig.youth_scouting_suggested)
            group->append(player);
    }
    return groups;
}

QList<Ref<Data_building_upgrades>> UtilsDataConverter::getUpgradesFromConfig(const Data_v_config_youth& dataYouthConfig)
{
    // The server names the club's upgrades by their places in the list of all.
    const QList<Ref<Data_building_upgrades>>& all = dataYouthConfig.youth_available_building_upgrades;
    QList<Ref<Data_building_upgrades>> upgrades;
    for (const Value& place : dataYouthConfig.youth_building_upgrades.values())
        if (const auto upgrade = all.value(place.toInt()))
            upgrades.append(upgrade);
    return upgrades;
}
