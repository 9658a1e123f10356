#pragma once

#include "look/controls/GUISeparatorMultiList.h"
#include "look/panels/GUIInfoContainer.h"

class Data_transferplayer;
class ElementEvent;
class GUI_KQ_DataGrid;
class GameDataEvent;
class TransferMarket;

// Auctions, in groups: each footballer beside columns of facts that scroll sideways. A tap selects one on the market.
class GUITransferPlayerList : public GUIInfoContainer {
public:
    GUITransferPlayerList(Sprite* spParent, const Ref<TransferMarket>& market);

    // The share of the facts, and whether a tap on a head sorts. They count only before setSize().
    double nRatioLeftRight = 0.525;
    bool bIsSortable = true;

    struct Group {
        // The text on the bar above the group; a null string for a group without one.
        QString sLabel;
        QList<Ref<Data_transferplayer>> players;
    };
    // Shows the groups. The list keeps the place where the finger has left it, and the selected auction if it is still
    // there.
    void show(const QList<Group>& groups);
    void scrollToTop();

protected:
    void build() override;
    void onDestroy() override;

private:
    struct Column;
    static const std::vector<Column>& columns();

    Ref<GUI_KQ_DataGrid> buildHead(KQSprite* parent, double x, double w);
    void addColumns(int nItem);
    void markSelected();
    void onSelected();

    void onScroll(const ScrollEvent& event);
    void onSort(const ElementEvent& event);
    void sort();
    void onRow(const GameDataEvent& event);
    void onChanged(const GameDataEvent& event);

    const Ref<TransferMarket> _market;
    Ref<GUI_KQ_DataGrid> _headLeft;
    Ref<GUI_KQ_DataGrid> _headRight;
    // The head whose column sorts the list, or nullptr.
    Ref<GUI_KQ_DataGrid> _headSorted;
    Ref<GUISeparatorMultiList> _list;
    // The number of rows in each group.
    QList<int> _rows;
    // Whether the list changes its selection by itself, which is no choice of the player's.
    bool _bIsFilling = false;
};
