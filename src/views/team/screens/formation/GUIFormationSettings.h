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

// The left half of the line-up screen: against whom and until when, the presets, and in four steps the formation, the
// footballers, the effort and the tactic.
class GUIFormationSettings : public GUI_KQ_Container {
public:
    enum Tab { FORMATION_TYPE, PLAYERLIST, EFFORT, TACTIC };

    // Tells by a GameDataEvent which footballer was tapped in the list.
    static constexpr Literal PLAYER_TAPPED = u"playerSelectedInList";
    // The name under which the HotlinkController keeps a footballer of the list while the player looks at him
    // elsewhere.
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

    void onEditor();
    void onQuests(const GameNotificationEventQuestList& event);
    void loadOpponent();
    void onOpponent(const Ref<DataVect>& rows);
    void onNoOpponent();
    void showOpponent(const QString& sName);

    void onTab();
    void buildPage(KQSprite* page);
    void buildPlayerList();
    void markPlayers();
    void onColumns(const SettingsEvent& event);
    void onSetup();
    void onPlayerClick();
    void onPlayerDoubleClick();
    void showSelectedPlayer();

    void onFormationChosen();
    void fill();
    void onFilled(const Ref<DataVect>& rows);
    void onNotFilled();

    const Ref<FormationEditor> _editor;
    const Ref<GUIDragManagerClick> _dragManager;
    Ref<GUIFormationPresets> _presets;
    Ref<GUIAccordionTabSheet> _tabs;
    Ref<GUIText> _txtOpponent;
    Ref<GUIIconTextElement> _strength;
    Ref<GUI_KQ_Button> _btnColumns;
    Ref<PlayerListSettings> _columns;
    // The page of the tab that is shown.
    Ref<GUIElement> _page;
    Ref<GUIPlayerList> _playerList;
    PendingRead _opponentCall;
    PendingRead _fillCall;
    // The formation for which the server is asked to fill the places.
    qint64 _nFilledTypeId = 0;
    qint64 _nMatchId = 0;
};
