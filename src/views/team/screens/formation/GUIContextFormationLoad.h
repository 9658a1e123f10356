#pragma once

#include "core/ui/context/GUIContextContainer.h"

class ElementMouseEvent;
class FormationEditor;
class GUIListButton;

// Lists the presets, and the line-ups of the last matches. A tap on a row shows its line-up on the pitch as a preview,
// and sends CHANGE_EVENT. The player takes it over by a second tap on the button that has opened this bubble. If he
// closes the bubble otherwise, he gets his own line-up back.
class GUIContextFormationLoad : public GUIContextContainer {
public:
    GUIContextFormationLoad(GUIElement* anchor, Sprite* spParent, const Ref<FormationEditor>& editor);

    // Selects the preset as a tap on its row does.
    void selectPresetByID(qint64 nPresetId);
    // Ends the selection. The line-up on the pitch stays.
    void unselect();
    bool bHasSelection() const { return _nSelected >= 0; }

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;

protected:
    void init() override;
    void build() override;

private:
    void fill();
    void select(int nRow);
    void onRow(const ElementMouseEvent& event);

    const Ref<FormationEditor> _editor;
    // The presets by their slots, then the matches.
    std::vector<Ref<GUIListButton>> _rows;
    int _nSelected = -1;
};
