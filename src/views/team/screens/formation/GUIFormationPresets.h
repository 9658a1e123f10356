#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_formation_base;
class FormationEditor;
class FormationSaving;
class GUIContextFormationLoad;
class GUIContextFormationSave;
class GUIContextFormationSaveProgress;
class GUIDragManager;
class GUILoadSaveButton;
class LineUpLeaving;

// The two buttons by which line-ups are loaded and saved, at both ends of the element, with the bubbles in which the
// player chooses which. While one is open the other rests.
class GUIFormationPresets : public GUIElement {
public:
    static constexpr double ButtonSize = 40;

    // Makes the buttons. The bubbles lie on the panel.
    GUIFormationPresets(Sprite* spParent, KQSprite* spPanel, const QSizeF& bubbleSize,
                        const Ref<FormationEditor>& editor, const Ref<GUIDragManager>& dragManager);

    void openLoadDialog();
    void openLoadDialog(qint64 nPresetId);

    // Closes the dialogs before another match is shown.
    void closeDialogs();
    // Asks whether to save the line-up, since the player leaves.
    void askToSave();
    const Ref<LineUpLeaving>& leaving() const { return _leaving; }

    // Keeps the buttons disabled while the line-up is being filled.
    void lock(bool bLock);

protected:
    void build() override;

private:
    Ref<GUILoadSaveButton> buildButton(double x, bool bSave);
    void onEditor();
    void updateButtons();

    void onLoadButton();
    void onLoadSelection();
    void onLoadAborted();
    void endPreview();
    void closeLoadDialog();

    void onSaveButton();
    void onSaveSelection();
    void closeSaveDialog();
    void save(bool bForMatch, const QList<int>& presetSlots);

    void saveForMatch();
    void onSaved();
    void onNotSaved();

    KQSprite* const _spPanel;
    const QSizeF _bubbleSize;
    const Ref<FormationEditor> _editor;
    const Ref<GUIDragManager> _dragManager;
    const Ref<FormationSaving> _saving;
    const Ref<LineUpLeaving> _leaving;
    Ref<GUILoadSaveButton> _btnLoad;
    Ref<GUILoadSaveButton> _btnSave;
    Ref<GUIContextFormationLoad> _loadBubble;
    Ref<GUIContextFormationSave> _saveBubble;
    Ref<GUIContextFormationSaveProgress> _progress;
    // The line-up from before the player looked at others.
    Ref<Data_formation_base> _before;
    bool _bIsLocked = false;
    bool _bSlotsLocked = false;
};
