#pragma once

#include "core/ui/context/GUIContextContainer.h"

class ElementMouseEvent;
class FormationEditor;
class GUIListButton;
class GUI_KQ_Button;

// Asks for what the line-up is to be saved: the coming match, and any of the presets. SAVE_REQUIRED tells that the
// player wants it now.
class GUIContextFormationSave : public GUIContextContainer {
public:
    GUIContextFormationSave(GUIElement* anchor, Sprite* spParent, const Ref<FormationEditor>& editor);

    bool currentFormationToBeSaved() const;
    // Returns the slots of the chosen presets.
    QList<int> getFormationPresetsToBeSaved() const;
    bool bHasSelection() const { return currentFormationToBeSaved() || !getFormationPresetsToBeSaved().isEmpty(); }

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIListButton> buildRow(int nRow);
    void fill();
    void fillRow(int nRow, const QString& sName, const QString& sDate, qint64 nFormationTypeId);
    void tick(GUIListButton* row, bool bTicked);
    void updateButton();
    void onRow(const ElementMouseEvent& event);
    void onEditor();

    const Ref<FormationEditor> _editor;
    // The match, then the presets by their slots.
    std::vector<Ref<GUIListButton>> _rows;
    Ref<GUI_KQ_Button> _btnSave;
    bool _bIsTooLate = false;
};
