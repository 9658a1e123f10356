#pragma once

#include "views/games/screens/cups/GUICupsScheduleKOPanel.h"

class GUICupDataModel;

// The tree of a national cup.
class GUICupScheduleKOPanel : public GUICupsScheduleKOPanel {
public:
    using GUICupsScheduleKOPanel::GUICupsScheduleKOPanel;

    // The parameter bags that load a page of a cup, and that on which the own club plays.
    static Value loadOf(qint64 nCupId, const KnockOutPage& page, qint64 nClubId = 0);
    static Value loadOfClub(const GUICupDataModel& model);

protected:
    void build() override;

    KnockOutTree tree() const override;
    bool bClubIsInTree() const override;
    Value loadOf(const KnockOutPage& page, bool bOwn) const override;
    void fillFinal(GUICupsScheduleKORoundFinalMatchTree& final) override;
};
