#pragma once

#include "elements/upgradesDisplay/GUIUpgradesInfoContainer.h"

class ElementEvent;
class GUIAccordionTabSheet;
class GUIDragManagerClick;
class GUILoadSaveButton;
class GUIText;
class GUITileList;
class GUIYouthPlayerList;
class LineUpLeaving;
class YouthFormationEditor;

// The left half of the youth's line-up screen. It names the next opponent, and has a page for the formation, another
// one for the players, and the button that saves. A badge counts the building upgrades that help the youth.
class GUIYouthFormationSelectionContainer : public GUIUpgradesInfoContainer {
public:
    enum Tab { FORMATION_SELECTION, PLAYERLIST };

    // Tells by a GameDataEvent which footballer was tapped in the list.
    static constexpr Literal PLAYER_TAPPED = u"playerSelectedInList";

    GUIYouthFormationSelectionContainer(Sprite* spParent, const Ref<YouthFormationEditor>& editor,
                                        const Ref<GUIDragManagerClick>& dragManager);

    // Returns the list of footballers; nullptr before it was first wanted.
    const Ref<GUIYouthPlayerList>& playerList() const { return _playerList; }
    // Whether there is something to save, and nothing forbids it.
    bool bCanSave() const;
    // Asks whether to save the line-up, since the player leaves.
    void askToSave();
    const Ref<LineUpLeaving>& leaving() const { return _leaving; }

protected:
    void build() override;

private:
    void buildFormations(KQSprite* page);
    void buildPlayers(KQSprite* page);

    void onEditorChanged();
    // Shows the two pages and the button that saves, which are hidden until there is a line-up.
    void showPages();
    void showFormations();
    void showConfig();
    void showPlayers();
    void showSaving();
    // Looks whether the server has switched off what the player does here.
    void checkRestriction();
    void onWhyNoPlayers();

    void onFormation();
    void onPlayerClick();
    void onSave();
    void onSaved();
    void onNotSaved();

    const Ref<YouthFormationEditor> _editor;
    const Ref<GUIDragManagerClick> _dragManager;
    const Ref<LineUpLeaving> _leaving;
    Ref<GUIAccordionTabSheet> _tabSheet;
    Ref<GUILoadSaveButton> _btnSave;
    Ref<GUIText> _txtOpponentInfo;
    // The row that names the next opponent and the upgrades, as it is shown.
    Ref<Data_v_config_youth> _config;
    Ref<GUITileList> _formations;
    Ref<GUIYouthPlayerList> _playerList;
    // The reason why nothing can be changed; null while it can.
    QString _sRestriction;
};
