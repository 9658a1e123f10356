#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class Data;
class Data_v_player_master;
class ElementEvent;
class GUIDataGridCell_Player;
class GUIDragManager;
class GUIDragTargetSlotJersey;
class GUIMultiList;
class GUIText;
class GameDataEvent;

// Footballers, grouped by position, with a row each: the column with the name keeps its place, and what is known of the
// footballer scrolls sideways beside it. It tells of a selected footballer by GameDataEvent::DATA_EVENT. Derived lists
// say what there is to know.
class GUIPlayerListBase : public GUIElement {
public:
    using Player = Ref<Data_v_player_master>;

    explicit GUIPlayerListBase(Sprite* spParent) : GUIElement(spParent) {}

    // The share of the columns that keep their place. Counts only before setSize().
    double nRatioLeftRight = 0.49;
    // Sets the manager of a list from which footballers are dragged elsewhere.
    void dragManager(const Ref<GUIDragManager>& manager);
    const Ref<GUIDragManager>& dragManager() const { return _dragManager; }

    // The arguments for bScroll.
    static constexpr bool SCROLLS = true, STAYS = false;
    // Selects the footballer's row, and scrolls it to the middle if told to.
    void selectPlayer(const Data_v_player_master* player, bool bScroll = false);
    void selectPlayerById(qint64 nPlayerId, bool bScroll = false);
    void selectPlayerRow(int nIndex, bool bScroll = true);
    Player getSelectedPlayer() const;
    // Returns the footballers in the order of the rows.
    QList<Player> getCurrentPlayerData() const;

    void scrollToIndex(int nIndex, bool bCenter = true);
    // Scrolls to the footballers who play in that position.
    virtual void markPositionSuggestion(const QString& sPosition);

    // Marks who stands in the line-up. With a drag manager the others can be dragged from here.
    void initWithFormation(const Data& formation);
    // Marks the places in the line-up, and changes nothing else.
    void markFormation(const Data& formation);
    GUIDragTargetSlotJersey* getJerseySlotByPlayerId(qint64 nPlayerId) const;

    const Ref<GUIMultiList>& multiList() const { return _multiList; }

protected:
    void build() override;
    virtual double rowHeight() const;
    // The width of all columns on the right.
    virtual double columnsWidth() const = 0;
    virtual void buildColumns(double nWidth) = 0;
    virtual Value rightRow(const Data_v_player_master& player) const = 0;
    virtual Rgb strengthColor(const Data_v_player_master& player) const;
    // Whether the rows stay grouped by position when the player sorts them: by the first column or, without bByPlayer,
    // by another one.
    virtual bool bIsGrouped(bool bByPlayer) const { return bByPlayer; }

    // Returns the key of the text that says what to do when the list is empty.
    virtual QString sLocaEmpty() const = 0;

    // Replaces all rows.
    void setPlayers(const QList<Player>& players);
    // Shows the footballer as he is, in the row that he has or gets. If he no longer belongs here, he loses it. Returns
    // false if there is nothing to do.
    bool update(const Player& player, bool bBelongs);
    void groupByPositions();

    int indexOf(qint64 nPlayerId) const;
    GUIDataGridCell_Player* cellAt(int nIndex) const;
    // Returns the cell with the footballer of a row; nullptr for a row that was not seen yet.
    GUIDataGridCell_Player* seenCellAt(int nIndex) const;

private:
    void change(const Player& player, int nIndex, bool bBelongs);
    Value leftRow(const Player& player) const;
    void showWhetherEmpty();
    void onSort(const ElementEvent& event);
    void onData(const GameDataEvent& event);
    void onClick();

    Ref<GUIMultiList> _multiList;
    Ref<GUIText> _txtEmpty;
    Ref<GUIDragManager> _dragManager;
};
