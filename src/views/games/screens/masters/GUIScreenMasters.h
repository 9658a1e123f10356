#pragma once

#include "views/games/screens/cups/GUIScreenCupsBasic.h"

class GUIMastersAttendeeTab;
class GUIMastersDataModel;
class GUIMastersKOTab;
class GUIMastersPrelimTab;
class GUIMastersRewardTab;
class GUIMastersSchedulePrelimPanel;

// The masters: clubs of all countries play in classes, first in groups and then in a tree. The matches on the right
// follow the tab on the left.
class GUIScreenMasters : public GUIScreenCupsBasic {
public:
    explicit GUIScreenMasters(Sprite* spParent);

protected:
    void build() override;
    int nFirstTab() const override;
    void fillTab(int nTab) override;
    void fillSchedule(int nTab) override;
    void showTitle() override;
    bool bHasOthers() const override;
    Ref<GUIContextContainer> openSelector() override;

private:
    enum Tab { TAB_PRELIM, TAB_KNOCKOUT, TAB_REWARDS, TAB_ATTENDEE };
    enum Panel { INFO, PRELIM, KNOCKOUT };

    GUIScreenMasters(Sprite* spParent, const Ref<GUIMastersDataModel>& model);
    void buildInfo();
    // Returns the panel that belongs beside a tab. Rewards and attendees have none of their own: beside them stands the
    // panel of a stage. In the own club's class it is the stage that the club has reached, in another class the one
    // that the class has reached.
    Panel wishedPanel(int nTab) const;
    // Asks for what the panel shows if it is not there yet: the matches of the group, or a page of the tree. Returns
    // whether it is there. When it comes, the screen fills everything again.
    bool ensureLoaded(Panel panel);

    const Ref<GUIMastersDataModel> _model;
    Ref<GUIMastersPrelimTab> _tabPrelim;
    Ref<GUIMastersKOTab> _tabKO;
    Ref<GUIMastersRewardTab> _tabReward;
    Ref<GUIMastersAttendeeTab> _tabAttendee;
    Ref<GUIMastersSchedulePrelimPanel> _panelPrelim;
};
