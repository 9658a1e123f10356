#pragma once

#include "core/types/IndexPair.h"
#include "core/types/LineStyleDescriptor.h"

#include <QString>

#include <optional>
#include <vector>

// A series of values in a GUIChart.
struct ChartData {
    // The series' name, by which it is shown and hidden.
    QString sChartName;
    // For each value the number of its column and the value itself; std::nullopt where there is none.
    std::vector<std::optional<IndexPair>> vectPositions = {};
    LineStyleDescriptor lineStyleDescr = {1, 0xFFFFFF};
    Rgb colorFill = 0;
    double alphaFill = 0.4;
};
