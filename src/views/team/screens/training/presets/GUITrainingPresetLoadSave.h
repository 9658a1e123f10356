#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

class Data_v_trainingplan_preset_info;
class GUIContextSaveProgress;
class GUILoadSaveButton;
class GUIText;
class GUITrainingPresetNameInput;
class GUITrainingPresetSelection;
class GameNotificationEventVirtualTrainingPresetInfo;
class TrainingPlanner;

// Saves the training week under a name, and brings saved weeks back: the first tap on one shows it in the plan, a
// second one on the button puts it into the week. Only members have it.
class GUITrainingPresetLoadSave : public GUIElement {
public:
    // Makes the buttons. The bubbles lie on the screen.
    GUITrainingPresetLoadSave(Sprite* spParent, KQSprite* spScreen, const Ref<TrainingPlanner>& planner);

protected:
    void build() override;

private:
    Ref<GUILoadSaveButton> buildButton(double x, bool bSave);
    // Opens one of the two lists, also before it is known what it holds.
    void open(GUITrainingPresetSelection& bubble, GUIElement* button);
    void readPresets(GUITrainingPresetSelection& bubble);
    void onPresets(const Ref<DataVect>& rows);
    void onNews(const GameNotificationEventVirtualTrainingPresetInfo& event);
    void takeInfo(const Ref<Data_v_trainingplan_preset_info>& info);
    void showInfos();
    void updateButtons();
    bool bIsWriting() const { return _writeCall.isRunning(); }
    void write(const Order& order, const ResponseCallback& onResult, const ResponseCallback& onFailure,
               const QString& sLoading);

    void onLoadButton();
    void onLoadChosen();
    void onPreset(const Ref<DataVect>& rows);
    void onLoadAborted();
    void onApplied(const Ref<DataVect>& rows);
    void onNotApplied();
    void endPreview();

    void onSaveButton();
    void onSaveChosen();
    void onName();
    void onSaved(const Ref<DataVect>& rows);
    void onNotSaved();

    KQSprite* const _spScreen;
    const Ref<TrainingPlanner> _planner;
    QList<Ref<Data_v_trainingplan_preset_info>> _infos;
    Ref<GUILoadSaveButton> _btnLoad;
    Ref<GUILoadSaveButton> _btnSave;
    Ref<GUITrainingPresetSelection> _loadBubble;
    Ref<GUITrainingPresetSelection> _saveBubble;
    Ref<GUITrainingPresetNameInput> _nameBubble;
    Ref<GUIContextSaveProgress> _progress;
    // The name that was refused, and for which place.
    QString _sNotSaved;
    qint64 _nNotSaved = 0;
    PendingRead _readCall;
    PendingWrite _writeCall;
};
