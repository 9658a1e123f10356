#pragma once

#include "elements/formation/LineUpDragging.h"

class GUIYouthFormationField;
class GUIYouthFormationSelectionContainer;
class YouthFormationEditor;

// Dragging in the youth's line-up, whose footballers stay on the pitch until others take their places.
class YouthFormationDragging : public LineUpDragging {
public:
    explicit YouthFormationDragging(const Ref<YouthFormationEditor>& editor);

    // Names the panel with the list and the pitch, between which the footballers are dragged.
    void connect(GUIYouthFormationSelectionContainer* selection, GUIYouthFormationField* field);

protected:
    GUIPlayerListBase* list() const override;
    bool bListFollowsPitch() const override { return false; }
    bool goesBackTo(const GUIDragTargetSlot* from) const override;
    void onStartDrag() override;
    void onStopDrag() override;

private:
    // Takes the list's rows away as targets, or gives them back.
    void withdrawList(bool bWithdraw);

    Weak<GUIYouthFormationSelectionContainer> _selection;
    bool _bIsListWithdrawn = false;
};
