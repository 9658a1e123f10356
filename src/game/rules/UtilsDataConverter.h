#pragma once

#include "core/datas/Data.h"

#include <QHash>

class Data_building_upgrades;
class Data_v_config_youth;
class Data_youthplayer;

// Turns the youth academy's answers into records.
class UtilsDataConverter {
public:
    // Returns the suggested footballers that are not under observation, by position, as many of each as the
    // configuration allows. All five positions are there.
    static QHash<QString, QList<Ref<Data_youthplayer>>> convertToGroupedSuggestedYouthPlayersForScouting(
        const Value& aSuggestedYouthPlayers, const Data_v_config_youth& dataYouthConfig);
    // Returns the available upgrades that the configuration names, by their places in its list.
    static QList<Ref<Data_building_upgrades>> getUpgradesFromConfig(const Data_v_config_youth& dataYouthConfig);
};
