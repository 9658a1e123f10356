#pragma once

#include "views/games/screens/cups/GUICupsScheduleInfoPanel.h"

// What the masters are about, stage by stage.
class GUIMastersScheduleInfoPanel : public GUICupsScheduleInfoPanel {
public:
    using GUICupsScheduleInfoPanel::GUICupsScheduleInfoPanel;

protected:
    void build() override;
};
