#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

class Data_match;

// Matches of a small group, day by day: who plays whom, and how it ended or when it begins. A tap on a club leads
// there, and one on the result to the match's report.
class GUIMatchTable : public GUI_KQ_DataGrid {
public:
    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    // Takes the matches in the order in which they are played. The days are numbered from nFirstDay on.
    void setMatches(const QList<Ref<Data_match>>& matches, int nMatchesPerDay, int nFirstDay = 1);

protected:
    void init() override;
    void build() override;

private:
    void onRowTapped();
};
