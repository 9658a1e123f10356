#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class ElementMouseEvent;
class FormationEditor;
class GUICheckBox;
class GUIInfoContainer;
class GUITileList;

// Lets the player choose how hard the team tries, whether it plays the offside trap, and how it marks.
class GUIEffortSelection : public GUIElement {
public:
    GUIEffortSelection(Sprite* spParent, const Ref<FormationEditor>& editor);

protected:
    void build() override;

private:
    // Builds the next panel, below those that are there.
    Ref<GUIInfoContainer> buildPanel(double nHeight, const QString& sLocaTitle);
    void buildEffort();
    void buildOffsideTrap();
    void buildMarking();

    void onLineUpChanged();
    bool bWasClosingTap();
    void onEffort(const ElementMouseEvent& event);
    void onOffsideTrap();
    void onMarking();

    const Ref<FormationEditor> _editor;
    // The boxes for the five steps of effort, the least first.
    std::array<Ref<GUICheckBox>, 5> _effort;
    Ref<GUICheckBox> _chkOffsideTrap;
    Ref<GUITileList> _marking;
    // Where the next panel goes.
    double _yNext = 0;
};
