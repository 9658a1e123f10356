#pragma once

#include <QString>

class Data_arena_building;

// Returns the name by which the player knows a building. The bare plot, level 0, is named after the plot's category.
QString buildingName(const Data_arena_building& building, const QString& sPlotCategory);
// Returns the name of the building that has to stand on a plot before something else can.
QString neededBuildingName(const QString& sCategory, qint64 nLevel);
QString buildingDescription(const Data_arena_building& building);
