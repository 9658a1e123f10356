#pragma once

#include "views/games/screens/cups/GUICupsRewardTab.h"

class GUIMastersDataModel;

// What there is to win in the gold classes, and in the silver ones.
class GUIMastersRewardTab : public GUICupsRewardTab {
public:
    using GUICupsRewardTab::GUICupsRewardTab;

    void setData(const GUIMastersDataModel& model);

protected:
    void init() override;

private:
    static void fill(GUICupsTrophyWidget& widget, const GUIMastersDataModel& model, const QString& sMastersType);
};
