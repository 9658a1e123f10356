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

    // The share of the width that the scrolling facts have. Counts only before setSize().
    double nRatioLeftRight = 0.525;
    // Whether a tap on a column's head sorts the list. Counts only before setSize().
    bool bIsSortable = true;

    struct Group {
        // The text on the bar above the group; a null string for a group without one.
        QString sLabel;
        QList<Ref<Data_transferplayer>> players;
    };
    // A row with a button that leads to another page, and the numbers of the auctions there.
    struct Page {
        Literal sLocaLabel;
        int nFirst = 0;
        int nLast = 0;
        Listener onTap;
    };
    // Shows the groups. The list stays where the player has scrolled it. The selected auction stays selected, if it is
    // still there.
    void show(const QList<Group>& groups);
    // Shows a page of results, and where there are others, the ways there.
    void showPage(const QList<Ref<Data_transferplayer>>& players, const std::optional<Page>& back,
                  const std::optional<Page>& next);
    // Scrolls to the selected auction, or else to the top.
    void scrollToSelection();

protected:
    void build() override;
    void onDestroy() override;

private:
    struct Column;
    static const std::vector<Column>& columns();

    Ref<GUI_KQ_DataGrid> buildHead(KQSprite* parent, double x, double w);
    // Adds and removes rows. The list stays where it is scrolled to.
    void rebuild(const std::function<void()>& addAll);
    void addGroup(const Group& group);
    void addPage(const Page& page);
    void addColumns(int nGroup);
    // Returns where the auction is in the list, if it is there.
    std::optional<GUISeparatorMultiList::Place> placeOf(const Data_transferplayer& player) const;
    // Selects the row of the auction that is selected on the market.
    void showSelection();
    void onMarketSelected();

    void onScroll(const ScrollEvent& event);
    void onSort(const ElementEvent& event);
    // Sorts as the player has sorted the list last. The heads follow.
    void sort();
    void onRowSelected(const GameDataEvent& event);
    void onAuctionChanged(const GameDataEvent& event);

    const Ref<TransferMarket> _market;
    Ref<GUI_KQ_DataGrid> _headLeft;
    Ref<GUI_KQ_DataGrid> _headRight;
    Ref<GUISeparatorMultiList> _list;
    // The number of the list's items, and which of them are groups of auctions. The others lead to other pages.
    int _nItems = 0;
    QList<int> _groups;
    // Whether the list has shown anything.
    bool _bHasShown = false;
    // Whether the list itself is changing its selection. Then the new one is not the player's choice.
    bool _bSelectsByItself = false;
};
