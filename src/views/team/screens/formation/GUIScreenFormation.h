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

// The player sets his line-up for one match: the next one, or the one for which the screen was opened. A jump link can
// also open a certain line-up or preset.
class GUIScreenFormation : public GUI_KQ_Screen {
public:
    GUIScreenFormation(Sprite* spParent);

    // Keep a player who leaves until he has said whether to save his line-up.
    bool hasPostConditionToHandle() const override;
    void handlePostCondition() override;
    void ignorePostCondition() override;

    void hide() override;
    // Let the new screen open the same match when this one is built anew while its line-up is unsaved. The draft brings
    // the line-up.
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
    void buildPitch();

    void loadNextMatch();
    // Stands for the next match in place of an id.
    static constexpr qint64 NextMatch = 0;
    // Loads a match with its line-up. If a link leads to the match, the gateway has another call for the line-up.
    void loadMatch(qint64 nMatchId, bool bByLink = false);
    static constexpr bool ByLink = true;
    void onLinkedLineUp(const Ref<DataVect>& rows);
    void onMatchLoaded();
    // Opens the list of footballers at the one from whose page the player comes back, if he does.
    void returnToFootballer();
    void onMatchFailed();

    void onLineUpChanged();
    void onFormationNews(const GameNotificationEventFormation& event);
    void onMatchNews(const GameNotificationEventMatch& event);
    void onMinute();
    void onSquadNews();
    void refreshLineUp();
    void onLeavingAllowed();
    void onLeavingCancelled();

    const Ref<FormationEditor> _editor;
    // Keeps an unsaved line-up for the player's next visit, even when the game ends before that.
    const Ref<LineUpDraft> _draft;
    const Ref<FormationController> _loader;
    Ref<FormationDragging> _dragging;
    Ref<GUIFormationSettings> _settings;
    Ref<GUIFormationPanel> _pitch;
    Ref<GUIFormationField> _field;
    Ref<GUIFormationInfluencesRoles> _influences;

    PendingRead _linkedCall;
    // Shows in the left half of the screen whether the match is still being loaded, or could not be.
    PanelRead _matchRead;
    // The match that was asked for last, and whether by a link.
    qint64 _nMatchId = NextMatch;
    bool _bIsLinked = false;
    // Whether the match was not over yet when it was loaded.
    bool _bWasAhead = false;
    // The preset that a link asks for, until its match is loaded; 0 for none.
    qint64 _nLinkedPresetId = 0;
    // The line-up that a link asks for, until its match is loaded.
    Ref<Data_formation_base> _linkedLineUp;
};
