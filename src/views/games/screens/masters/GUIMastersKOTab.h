#pragma once

#include "views/games/screens/masters/GUIMastersBasicTab.h"

class GUICupsKOTabList;

// The tab about the knock-out rounds, with the own club's matches in them.
class GUIMastersKOTab : public GUIMastersBasicTab {
public:
    using GUIMastersBasicTab::GUIMastersBasicTab;

protected:
    void build() override;
    QString stageInfo(const GUIMastersDataModel& model) const override;
    void fill(GUIMastersDataModel& model) override;
    // Called by showClubState() if the own club takes part in the masters.
    void showOwnClub(const GUIMastersDataModel& model) override;

private:
    static QString groupPlaceInfo(const GUIMastersDataModel& model);

    Ref<GUICupsKOTabList> _matches;
};
