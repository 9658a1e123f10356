#pragma once

#include "elements/formation/LineUpDragging.h"

class FormationEditor;
class GUIElement;
class GUIFormationField;
class GUIFormationSettings;

// Dragging in the line-up of the first team, which has a bench, and roles for its starters.
class FormationDragging : public LineUpDragging {
public:
    explicit FormationDragging(const Ref<FormationEditor>& editor);

    // Connects the parts of the line-up. The panel holds the pitch with its bench: a footballer who is dropped beyond
    // its edge leaves the line-up.
    void connect(GUIFormationSettings* settings, GUIFormationField* field, GUIElement* panel);

protected:
    GUIPlayerListBase* list() const override;
    bool goesBackTo(const GUIDragTargetSlot* from) const override;
    void settle() override;
    void onStartDrag() override;
    void onSlotSelected(const DragManagerEvent& event) override;

private:
    static bool maySwapByTaps(const GUIDragTargetSlot* selected, const GUIDragTargetSlot* clicked);
    void onViewChanged();
    void onPlayerTapped(const GameDataEvent& event);
    void onPlayerShown(const GameDataEvent& event);

    const Ref<FormationEditor> _editor;
    Weak<GUIFormationSettings> _settings;
    Weak<GUIElement> _panel;
};
