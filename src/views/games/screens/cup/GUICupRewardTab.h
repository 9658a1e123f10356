#pragma once

#include "views/games/screens/cups/GUICupsRewardTab.h"

class GUICupDataModel;

// The trophies and the money of the upper leagues' cup, and of the lower leagues' cups.
class GUICupRewardTab : public GUICupsRewardTab {
public:
    using GUICupsRewardTab::GUICupsRewardTab;

    void setData(const GUICupDataModel& model);
};
