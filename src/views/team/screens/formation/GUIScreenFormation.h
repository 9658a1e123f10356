#pragma once

#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Screen.h"

class DataVect;
class Data_formation_base;
class FormationController;
class FormationDragging;
class FormationEditor;
class GUIFormationField;
class GUIFormationInfluencesRoles;
class GUIFormationPanel;
class GUIFormationSettings;
class GameNotificationEventFormation;
class GameNotificationEventMatch;
class LineUpDraft;

// The player sets his line-up for one match: the next one, or the one at which the screen was opened. A jump link can
// also name a line-up or a preset.
class GUIScreenFormation : public GUI_KQ_Screen {
public:
    GUIScreenFormation(Sprite* spParent);

    bool hasPostConditionToHandle() const override;
    void handlePostCondition() override;
    void ignorePostCondition() override;

    void comeHome() override;
    void hide() override;
    Ref<Object> unsaved() const override;
    void takeUnsaved(const Ref<Object>& unsaved) override;

    const Ref<FormationEditor>& editor() const { return _editor; }
    const Ref<GUIFormationSettings>& settings() const { return _settings; }
    const Ref<GUIFormationField>& field() const { return _field; }

protected:
    void arrive(const Value& args) override;
    void build() override;
    void onDestroy() override;

private:
    struct Unsaved;

    void buildPitch();

    void loadNext();
    void load(qint64 nMatchId);
    void onFormation(const Ref<DataVect>& rows);
    void onReady();
    void onFailure();

    void onEditor();
    void onFormationNews(const GameNotificationEventFormation& event);
    void onMatchNews(const GameNotificationEventMatch& event);
    void onMinute();
    void onSquadNews();
    void onSquad();
    void onMayLeave();
    void onStay();

    const Ref<FormationEditor> _editor;
    const Ref<LineUpDraft> _draft;
    const Ref<FormationController> _loader;
    Ref<FormationDragging> _dragging;
    Ref<GUIFormationSettings> _settings;
    Ref<GUIFormationPanel> _pitch;
    Ref<GUIFormationField> _field;
    Ref<GUIFormationInfluencesRoles> _influences;

    PendingRead _formationCall;
    // Shows on the settings how the loader's read of the match goes.
    PanelRead _matchRead;
    qint64 _nMatchId = 0;
    // Whether the match was still to be played when the screen was opened.
    bool _bWasAhead = false;
    // The preset to be looked at as soon as all is there; 0 for none.
    qint64 _nPresetId = 0;
    // The line-up to which a link has led, until its match is there.
    Ref<Data_formation_base> _linked;
    // What the player had not saved when the screen was built anew, until its match is there.
    Ref<Unsaved> _unsaved;
};
