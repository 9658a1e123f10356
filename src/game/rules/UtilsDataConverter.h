#pragma once

#include "core/datas/Data.h"

#include <QHash>

class Data_building_upgrades;
class Data_v_config_youth;
class Data_youthplayer;

// Turns the youth academy's answers into records.
class UtilsDataConverter {
public:
    // Returns the footballers whom the scouts suggest and the player does not observe yet. Each position has a list,
    // with at most as many as the configuration allows.
    static QHash<QString, QList<Ref<Data_youthplayer>>> convertToGroupedSuggestedYouthPlayersForScouting(
        const Value& aSuggestedYouthPlayers, const Data_v_config_youth& dataYouthConfig);
    // Returns the building upgrades for youth work that the club has.
    static QList<Ref<Data_building_upgrades>> getUpgradesFromConfig(const Data_v_config_youth& dataYouthConfig);
};
