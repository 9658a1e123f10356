#pragma once

#include "views/games/screens/cups/GUICupsBasicCont.h"

class GUICupKOTab;
class GUICupRewardTab;
class GUI_KQ_TabSheet;

// The left half of the national cup screen: how the own club stands in its cup, and what there is to win.
class GUICupLeagueCont : public GUICupsBasicCont {
public:
    enum Tab { TAB_KNOCKOUT, TAB_REWARDS };

    using GUICupsBasicCont::GUICupsBasicCont;

    const Ref<GUI_KQ_TabSheet>& tabSheet() const { return _tabSheet; }
    const Ref<GUICupKOTab>& tabKO() const { return _tabKO; }
    const Ref<GUICupRewardTab>& tabReward() const { return _tabReward; }

protected:
    void build() override;
    void controlChildVisibility(bool bShow) override;

private:
    Ref<GUI_KQ_TabSheet> _tabSheet;
    Ref<GUICupKOTab> _tabKO;
    Ref<GUICupRewardTab> _tabReward;
};
