#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class ElementMouseEvent;
class GUIText;
class GUITile;

// For which position a player trains.
class GUIPlayerTrainingFocus : public GUIPlayerDecisionSlide {
public:
    using GUIPlayerDecisionSlide::GUIPlayerDecisionSlide;

protected:
    void build() override;
    void update() override;

private:
    // Answers where they end.
    double buildPositions(double y);
    void onPosition(const ElementMouseEvent& event);

    Ref<GUIText> _txtDescription;
    // While he has to get used to the last change.
    Ref<GUIText> _txtPenalty;
    // In the order of POSITIONS.
    std::vector<Ref<GUITile>> _positions;
};
