#pragma once

#include "views/games/screens/cups/GUICupsScheduleKOPanel.h"

// The tree of a national cup.
class GUICupScheduleKOPanel : public GUICupsScheduleKOPanel {
public:
    using GUICupsScheduleKOPanel::GUICupsScheduleKOPanel;

    static Value loadOf(qint64 nCupId, const KnockOutPage& page, qint64 nClubId = 0);

protected:
    void build() override;

    KnockOutTree tree() const override;
    bool bClubIsInTree() const override;
    Value loadOf(const KnockOutPage& page, bool bOwn) const override;
    void fillFinal(GUICupsScheduleKORoundFinalMatchTree& final) override;
};
