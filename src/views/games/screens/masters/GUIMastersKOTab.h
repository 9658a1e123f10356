#pragma once

#include "views/games/screens/masters/GUIMastersBasicTab.h"

class GUICupsKOTabList;

// The tab about the knock-out rounds, with the own club's matches in them.
class GUIMastersKOTab : public GUIMastersBasicTab {
public:
    using GUIMastersBasicTab::GUIMastersBasicTab;

protected:
    void build() override;
    QString roundInfo(const GUIMastersDataModel& model) const override;
    void fill(GUIMastersDataModel& model) override;
    void showStage(const GUIMastersDataModel& model) override;

private:
    static QString groupPosition(const GUIMastersDataModel& model);

    Ref<GUICupsKOTabList> _matches;
};
