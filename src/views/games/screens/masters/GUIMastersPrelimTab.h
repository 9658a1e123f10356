#pragma once

#include "views/games/screens/masters/GUIMastersBasicTab.h"

class Data_im_league;
class GUI_KQ_DataGrid;

// The preliminary round: the table of the group that is shown.
class GUIMastersPrelimTab : public GUIMastersBasicTab {
public:
    using GUIMastersBasicTab::GUIMastersBasicTab;

    void showCupState() override;

protected:
    void build() override;
    QString roundInfo() const override;
    void showStage() override;

private:
    void showTable(const QString& sTitle);
    void addClub(const Data_im_league& entry);

    Ref<GUI_KQ_DataGrid> _table;
};
