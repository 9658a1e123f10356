#pragma once

#include "elements/matchSelector/GUIMatch.h"

// A match in the game's header, with its kick-off. A button leads to the line-up before the match, to the live ticker
// while it runs, and to the report afterwards.
class GUIMatchHeader : public GUIMatch {
public:
    using GUIMatch::GUIMatch;

    void setData(const Ref<Data_match>& dataMatch) override;

protected:
    void build() override;
    void setMatchType() override;

private:
    // Where _btnSwitchView leads.
    enum Target { SWITCH_VIEW_TARGET_FORMATION, SWITCH_VIEW_TARGET_MATCH_REPORT };
    void setSwitch(Target nTarget, const QString& sLabel);
    void onSwitch();
    void onTicker();

    Ref<GUI_KQ_Button> _btnSwitchView;
    Ref<GUI_KQ_Button> _btnLiveTicker;
    Target _nTarget = SWITCH_VIEW_TARGET_FORMATION;
};
