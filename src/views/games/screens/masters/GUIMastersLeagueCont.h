/*
 * Owns the tab sheet of the masters and its four pages, and hands them out to the controller,
 * which fills them. The pages are created in build(), so the getters return nullptr before it has
 * run.
 */
#pragma once

#include "views/games/screens/cups/GUICupsBasicCont.h"

class GUIMastersAttendeeTab;
class GUIMastersKOTab;
class GUIMastersPrelimTab;
class GUIMastersRewardTab;
class GUIScrollableTabSheet;

// The left half of the masters screen: groups, knock-out, what there is to win, and who takes part.
class GUIMastersLeagueCont : public GUICupsBasicCont {
public:
    // These values are positions in the tab sheet. A new tab needs its caption at the same place
    // in build() and a case in the controller's fillTab().
    enum Tab { TAB_PRELIM, TAB_KNOCKOUT, TAB_REWARDS, TAB_ATTENDEE };

    using GUICupsBasicCont::GUICupsBasicCont;

    const Ref<GUIScrollableTabSheet>& tabSheet() const { return _tabSheet; }
    const Ref<GUIMastersPrelimTab>& tabPrelim() const { return _tabPrelim; }
    const Ref<GUIMastersKOTab>& tabKO() const { return _tabKO; }
    const Ref<GUIMastersRewardTab>& tabReward() const { return _tabReward; }
    const Ref<GUIMastersAttendeeTab>& tabAttendee() const { return _tabAttendee; }

protected:
    void build() override;
    // Switches the tab sheet, in whose contents the pages lie.
    void controlChildVisibility(bool bShow) override;

private:
    Ref<GUIScrollableTabSheet> _tabSheet;
    Ref<GUIMastersPrelimTab> _tabPrelim;
    Ref<GUIMastersKOTab> _tabKO;
    Ref<GUIMastersRewardTab> _tabReward;
    Ref<GUIMastersAttendeeTab> _tabAttendee;
};
