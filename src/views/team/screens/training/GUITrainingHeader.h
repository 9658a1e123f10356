#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class GUITrainingEfficiencyContext;
class GUI_KQ_ValueBar;
class TrainingPlanner;

// The strip above the training plan. It tells how good the selected day is, and in a bubble what would make it better.
// While the player chooses a saved plan or looks at one, it only says that this is a preview.
class GUITrainingHeader : public GUIElement {
public:
    static constexpr double HEIGHT = 50;
    // The width at the right end that belongs to the report's button.
    static constexpr double REPORT_WIDTH = 192;

    GUITrainingHeader(Sprite* spParent, const Ref<TrainingPlanner>& planner);

protected:
    void build() override;

private:
    void update();

    const Ref<TrainingPlanner> _planner;
    // The day and its bar.
    Ref<GUIElement> _efficiency;
    Ref<GUIText> _txtDay;
    Ref<GUI_KQ_ValueBar> _bar;
    Ref<GUITrainingEfficiencyContext> _hint;
    Ref<GUIText> _txtPreview;
};
