#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_v_achievement_summary;

// Shows how many achievements the club has reached: a bar for each category, and one for all of them.
class GUIAchievementsResultsProgressTab : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Fills the tab, once.
    void setData(const Data_v_achievement_summary& summary);

protected:
    void build() override;

private:
    void buildTable(const Data_v_achievement_summary& summary);
    void buildTotal(const Data_v_achievement_summary& summary);
};
