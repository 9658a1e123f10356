#pragma once

#include "views/games/screens/masters/GUIMastersBasicTab.h"

class GUICupsKOTabList;

// The knock-out round: the own club's way through it.
class GUIMastersKOTab : public GUIMastersBasicTab {
public:
    using GUIMastersBasicTab::GUIMastersBasicTab;

    void showCupState() override;

protected:
    void build() override;
    QString roundInfo() const override;
    void showStage() override;

private:
    void showMatches(const Literal& sLocaTitle);
    QString groupPosition() const;

    Ref<GUICupsKOTabList> _matches;
};
