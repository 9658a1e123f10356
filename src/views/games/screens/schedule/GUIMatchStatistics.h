#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

// A table of a match's figures: at the left those of the home side, at the right those of the away side, and between
// them their names.
class GUIMatchStatistics : public GUI_KQ_DataGrid {
public:
    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    // Adds a row. If there is an icon, it stands beside both figures.
    void addFigures(const QString& sLocaId, const Value& home, const Value& away, const QString& sIcon = {});
    // Adds a row of percentages, with their sign behind the caption.
    void addPercentages(const QString& sLocaId, const Value& home, const Value& away);

protected:
    void init() override;
    void build() override;

private:
    void add(const QString& sName, const Value& home, const Value& away, const QString& sIcon);
};
