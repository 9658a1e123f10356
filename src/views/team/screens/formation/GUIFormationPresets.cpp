#include "views/team/screens/formation/GUIFormationPresets.h"

#include "core/manager/PopupManager.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/util/GLocale.h"
#include "elements/formation/LineUpLeaving.h"
#include "game/calls/PlayerSales.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/MakeButton.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/FormationSaving.h"
#include "views/team/screens/formation/GUIContextFormationLoad.h"
#include "views/team/screens/formation/GUIContextFormationSave.h"
#include "views/team/screens/formation/GUIContextFormationSaveProgress.h"

static constexpr bool ForMatch = true;

GUIFormationPresets::GUIFormationPresets(Sprite* spParent, KQSprite* spPanel, const QSizeF& bubbleSize,
                                         const Ref<FormationEditor>& editor, const Ref<GUIDragManager>& dragManager)
    : GUIElement(spParent),
      _spPanel(spPanel),
      _bubbleSize(bubbleSize),
      _editor(editor),
      _dragManager(dragManager),
      _saving(make<FormationSaving>(editor)),
      _leaving(make<LineUpLeaving>())
{}

void GUIFormationPresets::build()
{
    constexpr bool Saves = true;
    _btnLoad = buildButton(0, !Saves, {this, &GUIFormationPresets::onLoadButton});
    _btnSave = buildButton(_width - ButtonSize, Saves, {this, &GUIFormationPresets::onSaveButton});

    _loadBubble = make<GUIContextFormationLoad>(_btnLoad, _spPanel, _editor);
    _loadBubble->setSize(_bubbleSize.width(), _bubbleSize.height());
    _loadBubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationPresets::flashLoadButton});
    _loadBubble->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUIFormationPresets::onLoadAborted});
    _saveBubble = make<GUIContextFormationSave>(_btnSave, _spPanel, _editor);
    _saveBubble->setSize(_bubbleSize.width(), _bubbleSize.height());
    _saveBubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationPresets::updateSaveFlash});
    _saveBubble->addEventListener(ElementEvent::ABORT_EVENT, {this, &GUIFormationPresets::giveUpSaving});

    _saving->addEventListener(FormationSaving::SAVED, {this, &GUIFormationPresets::onSaved});
    _saving->addEventListener(FormationSaving::FAILED, {this, &GUIFormationPresets::onNotSaved});
    _leaving->addEventListener(LineUpLeaving::SAVE, {this, &GUIFormationPresets::saveForMatch});
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIFormationPresets::onLineUpChanged});
    _editor->addEventListener(FormationEditor::FINISH_EDITS, {this, &GUIFormationPresets::endPreview});
    PlayerSales::getInstance()->addEventListener(PlayerSales::CHANGED, {this, &GUIFormationPresets::updateButtons});
    updateButtons();
}

Ref<GUILoadSaveButton> GUIFormationPresets::buildButton(double x, bool bSave, const Listener& onClick)
{
    Ref<GUILoadSaveButton> button =
        make<GUILoadSaveButton>(getContent(), bSave ? GUILoadSaveButton::TYPE_SAVE : GUILoadSaveButton::TYPE_LOAD);
    const QString sNoLabel;
    setUpButton(*button, {x, 0, ButtonSize, ButtonSize}, sNoLabel, onClick, bSave ? u"save"_s : u"load"_s);
    return button;
}

void GUIFormationPresets::onLineUpChanged()
{
    _btnSave->setSaveStatus(_editor->bIsUnsaved());
    updateButtons();
}

void GUIFormationPresets::lock(bool bLock)
{
    _bIsLocked = bLock;
    updateButtons();
}

// Enables or disables the buttons, and locks or frees the places on the pitch.
void GUIFormationPresets::updateButtons()
{
    const auto enable = [](const Ref<GUILoadSaveButton>& button, bool bEnable, const QString& sWhyNot = {}) {
        if (bEnable && !button->bEnabled())
            button->enable();
        else if (!bEnable)
            button->disable(sWhyNot);
    };
    const bool bFree = _editor->bIsOpen() && !_bIsLocked && !_saving->bIsRunning();
    enable(_btnLoad, bFree && !_saveBubble->bOpen() && !_editor->bIsGuided());
    // The line-up that is saved must not have anybody who is being sold.
    const bool bIsSelling = PlayerSales::getInstance()->isSellingAnybody();
    enable(_btnSave, bFree && !_loadBubble->bOpen() && !bIsSelling,
           bIsSelling ? GLocale::getLang(u"text_temp_locked"_s) : QString());
    const bool bLockSlots = _bIsLocked || _loadBubble->bOpen();
    if (std::exchange(_bSlotsLocked, bLockSlots) != bLockSlots)
        _dragManager->lockSlots(bLockSlots);
}

// Loading

void GUIFormationPresets::onLoadButton()
{
    if (_loadBubble->bOpen())
        keepPreview();
    else
        openLoadDialog();
}

// Leaves the player with the preset that he sees.
void GUIFormationPresets::keepPreview()
{
    _before = {};
    closeLoadDialog();
}

void GUIFormationPresets::openLoadDialog()
{
    _dragManager->bringItemsIn();
    _before = LineUp::choicesOf(_editor->formation());
    _loadBubble->open(GUIContextContainer::Animated, _btnLoad);
    updateButtons();
}

void GUIFormationPresets::openLoadDialog(qint64 nPresetId)
{
    openLoadDialog();
    _loadBubble->selectPresetByID(nPresetId);
}

// Draws the player's eye to the button, by which he keeps the line-up that he sees.
void GUIFormationPresets::flashLoadButton() { _btnLoad->setFlash(true); }

// Closes the bubble for loading, and brings back the line-up from before if the player has only looked at a preset.
void GUIFormationPresets::onLoadAborted()
{
    if (const Value before = std::exchange(_before, {}); !before.isNone() && _loadBubble->bHasSelection())
        _editor->restore(before);
    closeLoadDialog();
}

// Ends the look at a preset, which is no part of what the player edits, and so brings back his own line-up.
void GUIFormationPresets::endPreview()
{
    if (_loadBubble->bOpen())
        onLoadAborted();
}

void GUIFormationPresets::closeLoadDialog()
{
    _editor->changeView([](FormationEditor::View& view) { view.bPreview = false; });
    _loadBubble->unselect();
    _btnLoad->setFlash(false);
    if (_loadBubble->bOpen())
        _loadBubble->close();
    updateButtons();
}

// Saving

void GUIFormationPresets::onSaveButton()
{
    // A footballer who is still on his way to a place belongs to what is saved.
    _dragManager->bringItemsIn();
    // In the first lesson the player is not asked: the line-up is saved for the match and into all presets.
    if (Quests::current().isQuestIDActive(FormationEditor::FirstLineUp)) {
        if (_editor->formation().formation_type_id != 0)
            save(ForMatch, {1, 2, 3, 4, 5, 6});
        return;
    }
    if (_saveBubble->bOpen())
        saveTicked();
    else
        openSaveDialog();
}

void GUIFormationPresets::openSaveDialog()
{
    _saveBubble->open(GUIContextContainer::Animated, _btnSave);
    updateSaveFlash();
    updateButtons();
}

// Saves the line-up wherever the player has ticked in the bubble. His ticks stay until it is saved, so that he need not
// repeat them after a refusal.
void GUIFormationPresets::saveTicked()
{
    if (!_saveBubble->bHasSelection())
        return giveUpSaving();
    closeSaveDialog();
    save(_saveBubble->currentFormationToBeSaved(), _saveBubble->getFormationPresetsToBeSaved());
}

// Closes the bubble for saving without saving, and forgets what was ticked there: a later save must not overwrite a
// preset that the player no longer thinks of.
void GUIFormationPresets::giveUpSaving()
{
    closeSaveDialog();
    _saveBubble->beginAnew();
}

void GUIFormationPresets::updateSaveFlash() { _btnSave->setFlash(_saveBubble->bHasSelection()); }

void GUIFormationPresets::closeSaveDialog()
{
    _btnSave->setFlash(false);
    if (_saveBubble->bOpen())
        _saveBubble->close();
    updateButtons();
}

void GUIFormationPresets::save(bool bForMatch, const QList<int>& presetSlots)
{
    // The lines of the bubble that shows the progress: one for each place where the line-up is saved, and one if
    // somebody is missing.
    QStringList entries;
    // A line-up that comes too late for its match is sent all the same, but the gateway does not save it. So the match
    // is not listed.
    if (bForMatch && !_editor->bIsDeadlineOver())
        entries += _saveBubble->matchName();
    for (const int nSlot : presetSlots)
        if (const Data_formation_preset* preset = _editor->presetOf(nSlot))
            entries += UtilsLoca::getFormationPresetTypeLocaString(preset->label);
    // Whoever is suspended for the match can play in others, for which a preset may be.
    if (LineUp::needsOthers(_editor->formation(), bForMatch ? _editor->match().match_type : QString()))
        entries += GLocale::getLang(u"text_lineup_gaps"_s);
    _progress = make<GUIContextFormationSaveProgress>(_btnSave, _spPanel, entries);
    _saving->save(bForMatch, presetSlots);
    updateButtons();
}

void GUIFormationPresets::onSaved()
{
    updateButtons();
    _saveBubble->beginAnew();
    if (const Ref<GUIContextFormationSaveProgress> progress = std::exchange(_progress, nullptr);
        progress && !progress->bIsDestroyed())
        progress->endSaving();
    // Whoever saves has chosen a formation, perhaps before the quest came. So the step of choosing one (task2) is done
    // too.
    Quests::tellDone(u"tutorial_formation_1_task2"_s, this);
    Quests::tellDone(u"tutorial_formation_1_task3"_s, this);
    Quests::tellDone(u"tutorial_formation_2_task3"_s, this);
    constexpr int LeaguePreset = 1;
    if (_saving->presetSlots().contains(LeaguePreset))
        Quests::tellDone(u"tutorial_formation_4_task2"_s, this);
    Quests::tellDone(u"tutorial_formation_5_task3"_s, this);
    _leaving->saveDone(_saving->bIsStillUnsaved());
}

void GUIFormationPresets::onNotSaved()
{
    updateButtons();
    if (const Ref<GUIContextFormationSaveProgress> progress = std::exchange(_progress, nullptr);
        progress && !progress->bIsDestroyed())
        progress->closeAtOnce();
    _leaving->saveFailed();
}

// Leaving

void GUIFormationPresets::closeDialogs()
{
    _dragManager->bringItemsIn();
    giveUpSaving();
    endPreview();
}

void GUIFormationPresets::askToSave()
{
    closeDialogs();
    const bool bIsBeingSaved = _editor->bIsAsSent();
    _leaving->ask(_btnSave, _spPanel, _editor->bIsUnsaved(), bIsBeingSaved);
}

// Saves for a player who is leaving, without the bubble that shows the progress.
void GUIFormationPresets::saveForMatch()
{
    // While somebody is being sold, the button is locked, and so is this way to save. The player stays, and sees the
    // gap that the sale leaves.
    if (PlayerSales::getInstance()->isSellingAnybody()) {
        _leaving->saveFailed();
        PopupManager::showMessagePopup(GLocale::getLang(u"text_temp_locked"_s));
        return;
    }
    _saving->save(ForMatch);
    updateButtons();
}
