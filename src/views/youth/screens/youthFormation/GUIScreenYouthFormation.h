#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUIFormationPanel;
class GUIYouthFormationField;
class GUIYouthFormationInfluenceContainer;
class GUIYouthFormationSelectionContainer;
class LineUpDraft;
class YouthFormationDragging;
class YouthFormationEditor;

// The player sets the line-up in which his youth team plays from now on.
class GUIScreenYouthFormation : public GUI_KQ_Screen {
public:
    explicit GUIScreenYouthFormation(Sprite* spParent);

    // The post condition of this screen is that the player has said whether to save the line-up, before he leaves.
    bool hasPostConditionToHandle() const override;
    void handlePostCondition() override;
    void ignorePostCondition() override;
    void hide() override;

    const Ref<YouthFormationEditor>& editor() const { return _editor; }

protected:
    void arrive(const Value& args) override;
    void build() override;
    void onDestroy() override;

private:
    void showPanels(bool bShow);
    void endWaiting();
    void onEditor();
    void onLoading();
    void onRefused();
    // The two ends of the question whether to save before the player leaves.
    void onMayLeave();
    void onStay();

    const Ref<YouthFormationEditor> _editor;
    // Keeps the unsaved line-up for the player's next visit, and for the new screen when this one is built anew.
    const Ref<LineUpDraft> _draft;
    Ref<YouthFormationDragging> _dragging;
    Ref<GUIYouthFormationSelectionContainer> _selection;
    Ref<GUIFormationPanel> _fieldPanel;
    Ref<GUIYouthFormationField> _field;
    Ref<GUIYouthFormationInfluenceContainer> _influence;
    // Shows on the selection how the editor's read goes.
    PanelRead _read;
};
