#pragma once

#include "views/games/elements/cups/GUICupsRewardTab.h"

class GUICupDataModel;

// The trophies and the money of both national cups: that of the upper leagues, and that of the lower ones.
class GUICupRewardTab : public GUICupsRewardTab {
public:
    using GUICupsRewardTab::GUICupsRewardTab;

    void setData(const GUICupDataModel& model);
};
