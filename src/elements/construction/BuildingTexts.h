#pragma once

#include <QString>

class Data_arena_building;

// By which the player knows a building, or the bare plot.
QString buildingName(const Data_arena_building& building, const QString& sPlotCategory);
// Of what has to stand on a plot before something else can.
QString neededBuildingName(const QString& sCategory, qint64 nLevel);
QString buildingDescription(const Data_arena_building& building);
