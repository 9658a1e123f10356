#pragma once

#include "core/types/IndexPair.h"
#include "core/types/LineStyleDescriptor.h"

#include <QString>

#include <optional>
#include <vector>

// A series of a chart.
struct ChartData {
    // Names the chart, to show and hide it.
    QString sChartName;
    // The number and the value of each column; std::nullopt where there is no value.
    std::vector<std::optional<IndexPair>> vectPositions = {};
    LineStyleDescriptor lineStyleDescr = {1, 0xFFFFFF};
    Rgb colorFill = 0;
    double alphaFill = 0.4;
};
