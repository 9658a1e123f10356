#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/context/GUISimpleContextContainer.h"

class Data_v_trainingplan_preset_info;
class GUIContextSaveProgress;
class GUILoadSaveButton;
class GUIText;
class GUITrainingPresetNameInput;
class GUITrainingPresetSelection;
class GameNotificationEventVirtualTrainingPresetInfo;
class TrainingPlanner;

// The bubble beside the training plan with two buttons: one saves the week as a plan with a name, the other loads a
// saved plan. To load, the player taps a plan in a list, and sees it in place of the week. A second tap on the button
// then puts it into the week. Only members have the buttons. The bubble is a part of the screen: it neither opens nor
// closes.
class GUITrainingPresetLoadSave : public GUISimpleContextContainer {
public:
    // Makes the bubble at the lower end of the plan. The bubbles that its buttons open lie on the screen.
    GUITrainingPresetLoadSave(GUIElement* plan, Sprite* spParent, KQSprite* spScreen,
                              const Ref<TrainingPlanner>& planner);

protected:
    void init() override;
    void build() override;

private:
    void buildNote(double x, double w, const QString& sLocaId);
    void showNote(const QString& sLocaId, const Value& oReplace = {});
    Ref<GUILoadSaveButton> buildButton(double x, bool bSave);
    void buildBubbles();
    // Opens one of the two lists of plans. If they are not known yet, they are read now.
    void openList(GUITrainingPresetSelection& bubble, GUIElement* button);
    void readPresets(GUITrainingPresetSelection& bubble);
    void onPresetList(const Ref<DataVect>& rows);
    void onNews(const GameNotificationEventVirtualTrainingPresetInfo& event);
    // Puts the latest record of a place into both lists.
    void replaceInfo(const Ref<Data_v_trainingplan_preset_info>& info);
    void showInfos();
    void updateButtons();
    bool bIsWriting() const { return _applyCall.isRunning() || _saveCall.isRunning(); }

    void onLoadButton();
    void applyPlan();
    void readChosenPlan();
    void onPlanToPreview(const Ref<DataVect>& rows);
    void onApplied(qint64 nPlan, const Ref<DataVect>& week);
    void onNotApplied();
    // Closes the list for loading, and shows the player's week again.
    void endPreview();

    void onSaveButton();
    void askForName();
    void savePlan();
    void onSaved(const Ref<DataVect>& rows);
    void onNotSaved();

    KQSprite* const _spScreen;
    const Ref<TrainingPlanner> _planner;
    // The places for saved plans, as both lists show them.
    QList<Ref<Data_v_trainingplan_preset_info>> _infos;
    // Whether the gateway has told the places in _infos.
    bool _bHasInfos = false;
    // What the buttons do, or why there are none.
    Ref<GUIText> _txtNote;
    Ref<GUILoadSaveButton> _btnLoad;
    Ref<GUILoadSaveButton> _btnSave;
    Ref<GUITrainingPresetSelection> _loadBubble;
    Ref<GUITrainingPresetSelection> _saveBubble;
    Ref<GUITrainingPresetNameInput> _nameBubble;
    // The bubble that tells that a plan is being saved.
    Ref<GUIContextSaveProgress> _progress;
    PendingRead _readCall;
    PendingWrite _applyCall;
    PendingWrite _saveCall;
};
