#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

// Figures of both sides of a match, with what they mean between them.
class GUIMatchStatistics : public GUI_KQ_DataGrid {
public:
    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    void addFigures(const QString& sLocaId, const Value& home, const Value& away, const QString& sIcon = {});
    // Adds a row of shares that make up a whole; the other side has the rest.
    void addPercentages(const QString& sLocaId, qint64 nHome, qint64 nAway);

protected:
    void init() override;
    void build() override;

private:
    void add(const QString& sName, const Value& home, const Value& away, const QString& sIcon);
};
