#pragma once

#include "core/ui/elements/GUIElement.h"

class FormationEditor;
class FormationSaving;
class GUIContextFormationLoad;
class GUIContextFormationSave;
class GUIContextFormationSaveProgress;
class GUIDragManager;
class GUILoadSaveButton;
class LineUpLeaving;

// Two buttons, one at each end of the element: the left one loads a line-up, the right one saves it. Each opens a
// bubble in which the player chooses what to load, or where to save. While a bubble is open, the other button is
// disabled. What is chosen for loading is seen on the pitch at once, as a preview. The player keeps it, or closes the
// bubble and gets his line-up back.
class GUIFormationPresets : public GUIElement {
public:
    static constexpr double ButtonSize = 40;

    // Makes the buttons. The bubbles lie on the panel.
    GUIFormationPresets(Sprite* spParent, KQSprite* spPanel, const QSizeF& bubbleSize,
                        const Ref<FormationEditor>& editor, const Ref<GUIDragManager>& dragManager);

    // Opens the bubble for loading.
    void openLoadDialog();
    // Opens the bubble for loading, with this preset chosen.
    void openLoadDialog(qint64 nPresetId);

    // Closes both bubbles, without loading or saving.
    void closeDialogs();
    // Asks a player who leaves whether to save the line-up. leaving() tells how that ends.
    void askToSave();
    const Ref<LineUpLeaving>& leaving() const { return _leaving; }

    // Locks the buttons and the places on the pitch, while the server fills the line-up.
    void lock(bool bLock);

protected:
    void build() override;

private:
    Ref<GUILoadSaveButton> buildButton(double x, bool bSave, const Listener& onClick);
    void onLineUpChanged();
    void updateButtons();

    void onLoadButton();
    void keepPreview();
    void flashLoadButton();
    void onLoadAborted();
    void endPreview();
    void closeLoadDialog();

    void onSaveButton();
    void openSaveDialog();
    void saveTicked();
    void giveUpSaving();
    void updateSaveFlash();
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
    // What the player had chosen when the bubble for loading was opened.
    Value _before;
    bool _bIsLocked = false;
    // Whether the places on the pitch are locked by this object.
    bool _bSlotsLocked = false;
};
