#pragma once

#include "look/panels/GUI_KQ_Container.h"

#include <array>

class Data_youthplayer;
class GUIInfoContainer;
class GUIText;
class GUIYouthScoutingPlayerWidget;
class GUI_KQ_ViewStepper;

// The position for which the scouts look, and whom they suggest there: three at a time.
class GUIYouthScoutingExploreContainer : public GUI_KQ_Container {
public:
    // Tells that another position is chosen.
    static constexpr Literal POSITION = u"youthScoutingPosition";
    // Tells by a GameDataEvent that a youth player is to be taken into the squad.
    static constexpr Literal PROMOTE = u"youthScoutingPromote";

    using GUI_KQ_Container::GUI_KQ_Container;

    QString sPosition() const;
    // Return the panels of the position and of the suggested footballers.
    GUIElement* positions() const;
    GUIElement* suggestions() const;

protected:
    void build() override;

private:
    static constexpr int NUMBER_OF_WIDGETS = 3;

    void buildPositions(double y);
    void buildSuggestions(double y);
    void onPosition();
    // Shows the first footballers of the position.
    void showFirst();
    // Called when YouthScouting has read everything anew, and when anything else has changed there.
    void onLoaded();
    void onChanged();
    // Updates the places. Youth players who are shown stay, and the next one takes a free place. Without bIsSettled an
    // answer may be on its way, so the reels of a footballer who is being scouted go on turning.
    void update(bool bIsSettled);
    void showCounter();
    void onCardPlay();

    Ref<GUIInfoContainer> _position;
    // The stepper that chooses the position, hidden until there is something to choose from.
    Ref<GUI_KQ_ViewStepper> _positions;
    Ref<GUIInfoContainer> _suggestions;
    Ref<GUIText> _txtCounter;
    // Tells why nobody is suggested: without an academy the club has no scouts, or the player has decided about all.
    Ref<GUIText> _txtNobody;
    std::array<Ref<GUIYouthScoutingPlayerWidget>, NUMBER_OF_WIDGETS> _widgets;
};
