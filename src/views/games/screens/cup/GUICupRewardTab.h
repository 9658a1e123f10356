#pragma once

#include "views/games/screens/cups/GUICupsRewardTab.h"

class GUICupDataModel;

// What there is to win in the cup of the upper leagues, and in those of the lower ones.
class GUICupRewardTab : public GUICupsRewardTab {
public:
    using GUICupsRewardTab::GUICupsRewardTab;

    void setData(const GUICupDataModel& model);
};
