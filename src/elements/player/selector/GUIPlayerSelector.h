#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/ui/elements/GUIElement.h"

class Data_v_player_master;
class Data_youthplayer;
class GUI_KQ_ViewStepper;

// Steps through footballers, and shows each with his portrait and some facts. Its owner gives it a list, or lets it
// follow the squad. ElementEvent::CHANGE_EVENT tells that another footballer is selected. It also comes once after each
// new list.
class GUIPlayerSelector : public GUIElement {
public:
    using Players = QList<Ref<Data_v_player_master>>;

    // Builds everything at once, so that the owner only has to place it.
    explicit GUIPlayerSelector(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    // Returns the selected footballer; nullptr if the list is empty.
    Ref<Data_v_player_master> getSelectedPlayer() const;
    int getSelectedIndex() const;
    void selectIndex(int nIndex);
    // Selects the footballer, if he is in the list.
    void selectPlayer(qint64 nId);
    // Selects nobody, without an event. The last page stays on view.
    void resetIndex();

    // Sets the footballers. The selected one stays selected if he is in the new list. Does nothing while the selector
    // follows the squad.
    void updatePlayerList(const Players& vectPlayers);
    // Returns the footballers in the order in which the selector steps through them.
    const Players& vSortedPlayerData() const { return _vSortedPlayerData; }

    // Whether the selector follows the squad, instead of a list of its owner's.
    bool bUseServerData() const { return _bUseServerData; }
    void bUseServerData(bool bUseServerData);

    // The arrows beside the name, which owners may lock.
    const Ref<GUI_KQ_ViewStepper>& playerStepper() const { return _playerStepper; }

protected:
    void init() override;
    void build() override;

    // Returns the types of the news that tell of a change in the squad.
    virtual QStringList aNews() const;
    // Takes the footballers of the squad.
    virtual void loadPlayers();
    void createPlayerItems(const Players& vectPlayers);

private:
    void onChange();
    void onNews();

    Ref<GUI_KQ_ViewStepper> _playerStepper;
    Players _vSortedPlayerData;
    bool _bUseServerData = false;
};

// A selector that steps through the youth squad.
class GUIYouthPlayerSelector : public GUIPlayerSelector {
public:
    using GUIPlayerSelector::GUIPlayerSelector;

    Ref<Data_youthplayer> getSelectedYouthPlayer() const;
    // Returns the position of the selected youth player.
    QString getPlayerPosition() const;

protected:
    QStringList aNews() const override;
    void loadPlayers() override;

private:
    void onPlayers(const Ref<DataVect>& players);

    PendingRead _getPlayers;
};
