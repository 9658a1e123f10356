#pragma once

#include "views/games/elements/cups/GUIScreenCupsBasic.h"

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
    // Returns the panel that belongs beside a tab.
    Panel panelBeside(int nTab) const;
    // Returns the panel beside the rewards and the attendees, which have none of their own. It follows the own club: it
    // shows the groups or the tree, wherever the club has come to. In another class it follows the class.
    Panel panelOfStage() const;
    // Whether the class that is shown has come to its knock-out tree.
    bool bHasTree() const;
    // Whether the matches that the panel shows are there.
    bool hasMatchesFor(Panel panel) const;
    // Asks for the matches that a panel lacks. When they come, the screen fills everything again.
    void readMatchesFor(Panel panel);

    const Ref<GUIMastersDataModel> _model;
    Ref<GUIMastersPrelimTab> _tabPrelim;
    Ref<GUIMastersKOTab> _tabKO;
    Ref<GUIMastersRewardTab> _tabReward;
    Ref<GUIMastersAttendeeTab> _tabAttendee;
    Ref<GUIMastersSchedulePrelimPanel> _panelPrelim;
};
