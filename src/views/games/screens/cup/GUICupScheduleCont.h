#pragma once

#include "views/games/screens/cups/GUICupsBasicCont.h"

class GUICupScheduleInfoPanel;
class GUICupScheduleKOPanel;

// The right half of the national cup screen: the tree, or what the cup is about while there is none.
class GUICupScheduleCont : public GUICupsBasicCont {
public:
    using GUICupsBasicCont::GUICupsBasicCont;

    const Ref<GUICupScheduleInfoPanel>& panelCupInfo() const { return _panelCupInfo; }
    const Ref<GUICupScheduleKOPanel>& panelKO() const { return _panelKO; }

protected:
    void build() override;
    // The controller shows the panel that fits.
    void controlChildVisibility(bool bShow) override;

private:
    Ref<GUICupScheduleInfoPanel> _panelCupInfo;
    Ref<GUICupScheduleKOPanel> _panelKO;
};
