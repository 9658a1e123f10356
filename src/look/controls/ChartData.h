#pragma once

#include "core/types/IndexPair.h"
#include "core/types/LineStyleDescriptor.h"

#include <QString>

#include <optional>
#include <vector>

// One series of a chart.
struct ChartData {
    // By which it is shown and hidden.
    QString sChartName;
    // One for each column, in their order; none where there is no value.
    std::vector<std::optional<IndexPair>> vectPositions = {};
    LineStyleDescriptor lineStyleDescr = {1, 0xFFFFFF};
    Rgb colorFill = 0;
    double alphaFill = 0.4;
};
