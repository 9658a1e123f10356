#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"
#include "runtime/value/Value.h"

class Data;
class Data_v_player_master;
class DragManagerEvent;
class ElementEvent;
class GUIDataGridCell_Player;
class GUIDragManager;
class GUIDragTargetSlotJersey;
class GUIMultiList;
class GUIText;
class GameDataEvent;

// A list of footballers, grouped by position. On the left, name and strength keep their place; on the right, the
// columns that a derived class adds scroll sideways. When a footballer is selected, GameDataEvent::DATA_EVENT tells of
// him. ElementMouseEvent::CLICK_EVENT tells of each tap on a row, also on the selected one.
class GUIPlayerListBase : public GUIElement {
public:
    using Player = Ref<Data_v_player_master>;

    explicit GUIPlayerListBase(Sprite* spParent) : GUIElement(spParent) {}

    // The share of the width that the columns on the left take. Set before setSize().
    double nRatioLeftRight = 0.49;
    // Lets footballers be dragged from the list to the slots of this manager. Set before the rows are there.
    void dragManager(const Ref<GUIDragManager>& manager);
    const Ref<GUIDragManager>& dragManager() const { return _dragManager; }

    // The arguments for bScroll.
    static constexpr bool SCROLLS = true, NO_SCROLLING = false;
    // Selects the footballer's row, and scrolls it to the middle if told to.
    void selectPlayer(const Data_v_player_master* player, bool bScroll = false);
    void selectPlayerById(qint64 nPlayerId, bool bScroll = false);
    void selectPlayerRow(int nIndex, bool bScroll = true);
    Player getSelectedPlayer() const;
    bool has(const Data_v_player_master& player) const;
    // Returns the footballers in the order of the rows.
    QList<Player> getCurrentPlayerData() const;

    // Puts the footballers into the order in which another list of the same squad shows them.
    void takeOrder(const GUIPlayerListBase& other);

    // Scrolls to a row, or to a place between two rows.
    void scrollToIndex(double nIndex, bool bCenter = true);
    // Scrolls to the footballers who play in that position.
    virtual void markPositionSuggestion(const QString& sPosition);

    // Marks who stands in the line-up. In a list with a drag manager the others can then be dragged there.
    void initWithFormation(const Data& formation);
    // Marks who stands in the line-up, and changes nothing else.
    void markFormation(const Data& formation);
    GUIDragTargetSlotJersey* getJerseySlotByPlayerId(qint64 nPlayerId) const;

    const Ref<GUIMultiList>& multiList() const { return _multiList; }

protected:
    void build() override;
    virtual double rowHeight() const;
    // Returns the class of the cells with the footballers.
    virtual ClassCell playerCell() const;
    // Returns the key of the text that explains the column with the strengths; empty for none.
    virtual QString sLocaStrength() const { return u"label_strength"_s; }
    // Returns what comes to the middle of the list when it scrolls to a row: 0 is its upper edge, 1 the lower one.
    virtual double middleOfRow() const { return 0.5; }
    // Returns how much width all columns on the right need.
    virtual double columnsWidth() const = 0;
    // Adds the columns on the right, which fill this width.
    virtual void buildColumns(double nWidth) = 0;
    // Returns the footballer's values for the columns on the right.
    virtual Value rightRow(const Data_v_player_master& player) const = 0;
    virtual Rgb strengthColor(const Data_v_player_master& player) const;
    // Whether the rows stay grouped by position after the player has sorted them. The argument says whether he has done
    // so by the first column.
    virtual bool staysGrouped(bool bByFirstColumn) const { return bByFirstColumn; }

    // Returns the key of the text that says what to do when the list is empty.
    virtual QString sLocaEmpty() const = 0;

    // Replaces all rows.
    void setPlayers(const QList<Player>& players);
    // Brings the footballer's row up to date, or adds it. If he doesn't belong here, his row goes. Returns false if he
    // has none and needs none.
    bool updateRow(const Player& player, bool bBelongs);
    void groupByPositions();

    int indexOf(qint64 nPlayerId) const;
    // Returns the cell with the footballer of a row. If the row has no cells yet, it gets them.
    GUIDataGridCell_Player* cellAt(int nIndex) const;
    // Returns the cell with the footballer of a row, or nullptr if the row has no cells yet.
    GUIDataGridCell_Player* builtCellAt(int nIndex) const;

private:
    // Makes the list without columns, and returns how much width those on the right get.
    double buildList();
    void buildLeftColumns();
    void changeRow(const Player& player, int nIndex, bool bBelongs);
    Value leftRow(const Player& player) const;
    void showWhetherEmpty();
    // Sorts the rows by a number that each footballer has. Those with the same number keep their order.
    void arrange(const std::function<int(const Player&)>& rank);
    void onSort(const ElementEvent& event);
    void onData(const GameDataEvent& event);
    void onClick();
    void onJerseyPress(const DragManagerEvent& event);

    Ref<GUIMultiList> _multiList;
    // Whether the rows are grouped by positions now.
    bool _bIsGrouped = false;
    Ref<GUIText> _txtEmpty;
    Ref<GUIDragManager> _dragManager;
};
