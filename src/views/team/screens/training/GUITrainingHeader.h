#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class GUI_KQ_ValueBar;
class TrainingPlanner;

// The strip above the training plan. It tells how good the selected day is, and what would make it better. While the
// player looks at a saved plan, it only says that this is a preview.
class GUITrainingHeader : public GUIElement {
public:
    static constexpr double HEIGHT = 50;

    GUITrainingHeader(Sprite* spParent, const Ref<TrainingPlanner>& planner);

protected:
    void build() override;

private:
    void update();

    const Ref<TrainingPlanner> _planner;
    Ref<GUIText> _txtDay;
    Ref<GUI_KQ_ValueBar> _bar;
    Ref<GUIText> _txtHint;
    Ref<GUIText> _txtPreview;
};
