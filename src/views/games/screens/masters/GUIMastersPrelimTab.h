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
    void showOwnClub(const GUIMastersDataModel& model) override;

private:
    // Shows the table of the group that is on view.
    void showTable(const QString& sTitle, const GUIMastersDataModel& model);
    void addClub(const Ref<Data_im_league>& club);

    Ref<GUI_KQ_DataGrid> _table;
    // The group whose table is shown: the id of its class, and its number there.
    std::pair<qint64, int> _shown;
};
