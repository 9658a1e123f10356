#pragma once

#include "core/util/GLocale.h"
#include "views/games/screens/cups/GUICupsScheduleInfoPanel.h"

// Says that the cup has not begun yet.
class GUICupScheduleInfoPanel : public GUICupsScheduleInfoPanel {
public:
    using GUICupsScheduleInfoPanel::GUICupsScheduleInfoPanel;

protected:
    void build() override { addText(GLocale::getLang(u"text_nocup3"_s)); }
};
