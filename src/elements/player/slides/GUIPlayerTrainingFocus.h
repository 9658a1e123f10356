#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class ElementMouseEvent;
class GUIText;
class GUITile;

// The slide on which the player chooses the position for which a footballer trains.
class GUIPlayerTrainingFocus : public GUIPlayerDecisionSlide {
public:
    using GUIPlayerDecisionSlide::GUIPlayerDecisionSlide;

protected:
    void build() override;
    void update() override;

private:
    // Builds the tiles of the positions, and returns where they end.
    double buildPositions(double y);
    void onPosition(const ElementMouseEvent& event);

    Ref<GUIText> _txtDescription;
    // Tells for how many days the footballer still has to get used to the last change, or that he hasn't to.
    Ref<GUIText> _txtPenalty;
    // The tiles in the order of POSITIONS.
    std::vector<Ref<GUITile>> _positions;
};
