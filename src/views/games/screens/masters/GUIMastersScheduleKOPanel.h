#pragma once

#include "views/games/screens/cups/GUICupsScheduleKOPanel.h"

// The tree of a class.
class GUIMastersScheduleKOPanel : public GUICupsScheduleKOPanel {
public:
    using GUICupsScheduleKOPanel::GUICupsScheduleKOPanel;

protected:
    KnockOutTree tree() const override;
    bool bClubIsInTree() const override;
    Value loadOf(const KnockOutPage& page, bool bOwn) const override;
    void fillFinal(GUICupsScheduleKORoundFinalMatchTree& final) override;
};
