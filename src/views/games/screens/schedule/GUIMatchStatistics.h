#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

// A table with the figures of both sides of a match, and between them what they are.
class GUIMatchStatistics : public GUI_KQ_DataGrid {
public:
    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    void addFigures(const QString& sLocaId, const Value& home, const Value& away, const QString& sIcon = {});
    // Adds a row of percentages, which its caption says.
    void addPercentages(const QString& sLocaId, qint64 nHome, qint64 nAway);

protected:
    void init() override;
    void build() override;

private:
    void add(const QString& sName, const Value& home, const Value& away, const QString& sIcon);
};
