#pragma once

#include "core/ui/elements/GUIElement.h"

class FormationEditor;
class GUIImage;
class GUIText;

// Counts down the last hour in which the line-up can be saved for its match. Before that it is hidden.
class GUIFormationTimer : public GUIElement {
public:
    static constexpr double TIMER_WIDTH = 52, TIMER_HEIGHT = 12;

    GUIFormationTimer(Sprite* spParent, const Ref<FormationEditor>& editor);

protected:
    void build() override;

private:
    void update();

    const Ref<FormationEditor> _editor;
    Ref<GUIImage> _icon;
    Ref<GUIText> _txtTime;
    // Whether the deadline had passed at the last update.
    bool _bWasOver = false;
};
