#pragma once

#include "core/ui/elements/GUIElement.h"
#include "views/games/elements/lineup/MatchSide.h"

#include <array>

class GUIMatchFormationTab;
class GUITabSheet;

// The line-ups of both sides of a match, each behind a tab with the club's name. It begins with the player's own.
class GUIMatchFormations : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setFormation(const MatchSide& home, const MatchSide& away, const QList<Ref<Data_keyevent>>& aKeyEvents = {});

    const Ref<GUIMatchFormationTab>& homeFormationTab() const { return _tabs[0]; }
    const Ref<GUIMatchFormationTab>& awayFormationTab() const { return _tabs[1]; }

protected:
    void build() override;

private:
    Ref<GUITabSheet> _tabSheet;
    std::array<Ref<GUIMatchFormationTab>, 2> _tabs;
};
