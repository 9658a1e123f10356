#pragma once

#include "views/games/screens/masters/GUIMastersBasicTab.h"

class Data_im_league;
class GUI_KQ_DataGrid;

// The tab about the preliminary round, with the table of the group that is shown.
class GUIMastersPrelimTab : public GUIMastersBasicTab {
public:
    using GUIMastersBasicTab::GUIMastersBasicTab;

protected:
    void build() override;
    QString stageInfo(const GUIMastersDataModel& model) const override;
    void fill(GUIMastersDataModel& model) override;
    // Shows the table of the own club's group. Its title says whether the club still plays there, went on or went out.
    void showOwnClub(const GUIMastersDataModel& model) override;

private:
    // Shows the table of the group that is on view.
    void showTable(const QString& sTitle, const GUIMastersDataModel& model);
    void addClub(const Ref<Data_im_league>& club);

    Ref<GUI_KQ_DataGrid> _table;
    // The group whose table is shown: the id of its class, which the model calls a cup, and its number there.
    std::pair<qint64, int> _shown;
};
