#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

#include <array>

class ElementEvent;
class GUIMatchFormationTab;
class GUIMatchFormationYouthTab;
class GUITabSheet;
struct YouthSide;

// The line-ups of both sides of a match, each behind a tab with the club's name.
class GUIMatchFormations : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows a match of the first team. For another match than before, the tab of the player's own side is opened. In
    // the live ticker the half-time cards lie below the pitches.
    void setFormation(const MatchSide& home, const MatchSide& away, const QList<Ref<Data_keyevent>>& aKeyEvents = {},
                      bool bIsLiveTicker = false);
    // Shows a match of the youth. The open tab stays, home or away, also for another match.
    void setYouthFormation(const YouthSide& home, const YouthSide& away);

    const Ref<GUIMatchFormationTab>& homeFormationTab() const { return _tabs[0]; }
    const Ref<GUIMatchFormationTab>& awayFormationTab() const { return _tabs[1]; }

protected:
    void build() override;

private:
    template <class Tab>
    Ref<Tab> makeTab(int nTab) const;
    void setLabels(const Data_v_match_master& match);
    void onTick(const ElementEvent& event);

    Ref<Data_v_match_master> _match;
    Ref<GUITabSheet> _tabSheet;
    std::array<Ref<GUIMatchFormationTab>, 2> _tabs;
    // The line-ups of a youth match; nullptr before the first one.
    std::array<Ref<GUIMatchFormationYouthTab>, 2> _youthTabs;
};
