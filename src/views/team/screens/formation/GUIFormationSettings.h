#pragma once

#include "core/remoteservice/PendingRead.h"
#include "look/panels/GUI_KQ_Container.h"

class DataVect;
class Data_player;
class ElementEvent;
class FormationEditor;
class GUIAccordionTabSheet;
class GUIDragManagerClick;
class GUIFormationPresets;
class GUIFormationSelection;
class GUIIconTextElement;
class GUIPlayerList;
class GUIText;
class GUI_KQ_Button;
class GameNotificationEventQuestList;
class PlayerListSettings;
class SettingsEvent;

// The left half of the line-up screen. Four tabs lead through the choice of formation, footballers, effort and tactic.
// On both sides of the tabs stand the buttons that load and save, and below them the opponent's name. The title bar
// counts down to the deadline.
class GUIFormationSettings : public GUI_KQ_Container {
public:
    enum Tab { FORMATION_TYPE, PLAYERLIST, EFFORT, TACTIC };

    // Tells by a GameDataEvent which footballer was tapped in the list.
    static constexpr Literal PLAYER_TAPPED = u"playerSelectedInList";
    // Tells by a GameDataEvent whom the list has selected when it opens, and by one without a record that it has gone.
    static constexpr Literal PLAYER_SHOWN = u"playerShownInList";
    // The HotlinkController's key for a footballer of the list, while the player looks at him on another screen.
    static constexpr Literal PLAYER_TO_RETURN_TO = u"formationSelection";

    GUIFormationSettings(Sprite* spParent, const Ref<FormationEditor>& editor,
                         const Ref<GUIDragManagerClick>& dragManager);

    // Returns the list of footballers; nullptr while another tab is shown.
    const Ref<GUIPlayerList>& playerList() const { return _playerList; }
    // Opens the list at the footballer, if there is one.
    void openPlayerList(const Data_player* player);
    const Ref<GUIFormationPresets>& presets() const { return _presets; }
    const Ref<GUIAccordionTabSheet>& tabs() const { return _tabs; }

protected:
    void build() override;

private:
    void buildTabs();
    void buildOpponentLine();

    // Called when the line-up has changed, or is that of another match.
    void onLineUpChanged();
    // Names the kind of match in the title bar, or says that its line-up is closed.
    void showTitle();
    // Shows whom the team meets, after another match has been loaded.
    void showMatch();
    void onQuests(const GameNotificationEventQuestList& event);
    void loadOpponent();
    void onOpponent(const Ref<DataVect>& rows);
    void onNoOpponent();
    void showOpponent(const QString& sName);

    // Replaces the page of the last tab by that of the present one.
    void onTab();
    void buildPage(KQSprite* page);
    void buildPlayerList();
    void markPlayers();
    void onColumnsChanged(const SettingsEvent& event);
    void onColumnsButton();
    void tellPlayer(const QString& sEvent);
    void onPlayerClick();
    void onPlayerDoubleClick();
    void showSelectedPlayer();

    void onFormationChosen();
    void fillPlaces(bool bAnew);
    void onFilled(const Ref<DataVect>& rows);
    void onNotFilled();

    const Ref<FormationEditor> _editor;
    const Ref<GUIDragManagerClick> _dragManager;
    // The buttons that load and save. They are locked while the server fills the empty places.
    Ref<GUIFormationPresets> _presets;
    Ref<GUIAccordionTabSheet> _tabs;
    Ref<GUIText> _txtOpponent;
    Ref<GUIIconTextElement> _opponentStrength;
    // The button that offers the columns of the list, and the columns that are chosen.
    Ref<GUI_KQ_Button> _btnColumns;
    Ref<PlayerListSettings> _columns;
    // The page of the tab that is shown.
    Ref<GUIElement> _page;
    Ref<GUIPlayerList> _playerList;
    PendingRead _opponentCall;
    PendingRead _fillCall;
    // The type of formation whose places the server is filling.
    qint64 _nTypeIdToFill = 0;
    // The match whose opponent is shown, and whether the title says that its line-up is closed.
    qint64 _nShownMatchId = 0;
    bool _bIsShownClosed = false;
};
