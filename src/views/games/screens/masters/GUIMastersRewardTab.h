#pragma once

#include "views/games/elements/cups/GUICupsRewardTab.h"

class GUIMastersDataModel;

// The trophies, the money and the stars that can be won in the gold and in the silver classes.
class GUIMastersRewardTab : public GUICupsRewardTab {
public:
    using GUICupsRewardTab::GUICupsRewardTab;

    void setData(const GUIMastersDataModel& model);

protected:
    void init() override;

private:
    static void fill(GUICupsTrophyWidget& widget, const GUIMastersDataModel& model, const QString& sMastersType);
};
