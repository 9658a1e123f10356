#pragma once

#include "views/games/screens/cups/GUICupsBasicCont.h"

class GUIMastersScheduleInfoPanel;
class GUIMastersScheduleKOPanel;
class GUIMastersSchedulePrelimPanel;

// The right half of the masters screen: the matches of a group, the tree, or what the masters are about.
class GUIMastersScheduleCont : public GUICupsBasicCont {
public:
    using GUICupsBasicCont::GUICupsBasicCont;

    const Ref<GUIMastersScheduleInfoPanel>& contIMInfo() const { return _contIMInfo; }
    const Ref<GUIMastersSchedulePrelimPanel>& panelPrelim() const { return _panelPrelim; }
    const Ref<GUIMastersScheduleKOPanel>& panelKO() const { return _panelKO; }

protected:
    void build() override;
    // The controller shows the panel that fits.
    void controlChildVisibility(bool bShow) override;

private:
    Ref<GUIMastersScheduleInfoPanel> _contIMInfo;
    Ref<GUIMastersSchedulePrelimPanel> _panelPrelim;
    Ref<GUIMastersScheduleKOPanel> _panelKO;
};
