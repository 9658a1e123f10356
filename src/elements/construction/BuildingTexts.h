#pragma once

#include <QString>

class Data_arena_building;

// Returns the name by which the player knows a building. A building of level 0 is a bare plot, and named after the
// plot's category.
QString buildingName(const Data_arena_building& building, const QString& sPlotCategory);
// Returns the name of the building of that level, which must stand on a plot before a higher one can.
QString neededBuildingName(const QString& sCategory, qint64 nLevel);
QString buildingDescription(const Data_arena_building& building);
