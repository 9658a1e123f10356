#pragma once

#include "core/ui/elements/GUIElement.h"

class GUILeagueSelectorOverview;

// Lets a club without a league choose one. It begins with show(). ElementEvent::COMPLETE_EVENT tells that the club has
// joined.
class GUILeagueAllocation : public GUIElement {
public:
    using GUIElement::GUIElement;

    void show() override;

protected:
    void build() override;

private:
    void buildInformation();
    void onJoined();

    Ref<GUILeagueSelectorOverview> _leagueSelector;
};
