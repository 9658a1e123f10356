#pragma once

#include "core/message/ScreenBus.h"
#include "elements/playerlist/PlayerListColumns.h"
#include "game/messages/PlayerListMessage.h"
#include "runtime/value/Value.h"

class DataVect;
class Data_formation_base;
class ElementEvent;
class ElementMouseEvent;
class GUIContextPlayerListSetup;
class GUIDataGridCell_Player;
class GUIDragManager;
class GUIDragTargetSlotJersey;
class GUIMultiList;
class GameDataEvent;
class GameNotificationEventDataStoragePlayerUpdate;
class GameNotificationEventPlayer;

// A club's squad, with the columns that the player has chosen. It tells of a selected player by GameDataEvent::DATA_EVENT, and its
// screen's bus of every change of rows or order, see PlayerListMessage.
class GUIPlayerList : public GUIElement {
public:
    explicit GUIPlayerList(Sprite* spParent) : GUIElement(spParent) {}

    // Before setSize(). Another club than the own one is the one that is visited.
    bool bIsUser = true;
    bool bInitSelection = true;
    Ref<PlayerListSettings> settings;
    // The share of the columns that keep their place.
    double nRatioLeftRight = 0.49;
    // For a list from which players are dragged into a line-up.
    void dragManager(const Ref<GUIDragManager>& manager);

    // Scrolling brings the row to the middle.
    void selectPlayer(const Data_player* dataPlayer, bool bScroll = false);
    void selectPlayerById(qint64 nPlayerId, bool bScroll = false);
    void selectPlayerRow(int nIndex, bool bScroll = true);
    Ref<Data_player> getSelectedPlayer() const;
    // As they are shown.
    QList<Ref<Data_player>> getCurrentPlayerData() const;

    void scrollToIndex(int nIndex, bool bCenter = true);
    // Shows who plays there.
    void markPositionSuggestion(const QString& sPosition);

    // Marks who stands in the line-up. With a drag manager the others can be dragged from here.
    void initWithFormation(const Data_formation_base& formation);
    void updatePlayersStatesWithMatchType(const QString& sMatchType);
    GUIDragTargetSlotJersey* getJerseySlotByPlayerId(qint64 nPlayerId) const;

    // The bubble in which the columns are chosen.
    void openSetupContext(GUIElement* element, const QString& sAlign = GUI_Enum_Alignment::RIGHT);

    const Ref<GUIMultiList>& multiList() const { return _multiList; }

protected:
    void build() override;

private:
    void buildColumns();
    Value leftRow(const Ref<Data_player>& player) const;
    Value rightRow(const Ref<Data_player>& player) const;
    int indexOf(qint64 nPlayerId) const;
    GUIDataGridCell_Player* cellAt(int nIndex) const;

    void groupByPositions();
    void tellOrder(const QString& sMessage);
    void onOrderWanted() { tellOrder(PlayerListMessage::UPDATED); }

    void onSort(const ElementEvent& event);
    void onData(const GameDataEvent& event);
    void onClick();
    void onPlayer(const GameNotificationEventPlayer& event);
    void onSquad(const GameNotificationEventDataStoragePlayerUpdate& event);
    // Shows him as he is, in the row that he has or gets. Who plays elsewhere by now loses his.
    bool update(const Ref<Data_player>& player);
    void tellUpdate();
    void onStartDrag();
    void onStopDrag();

    const ScreenBus _bus;
    Ref<GUIMultiList> _multiList;
    Ref<GUIDragManager> _dragManager;
    Ref<GUIContextPlayerListSetup> _setup;
};
