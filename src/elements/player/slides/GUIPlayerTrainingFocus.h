#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class ElementMouseEvent;
class GUIText;
class GUITile;

// Chooses the position for which a footballer trains.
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
    // The note that is shown while the footballer has to get used to the last change.
    Ref<GUIText> _txtPenalty;
    // The tiles in the order of POSITIONS.
    std::vector<Ref<GUITile>> _positions;
};
