#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class GUISplitScrollPane;
class GameDataEvent;
class ScrollEvent;

// The position of a row in a GUISeparatorMultiList: its item, and its place in that item.
struct KQ_Struct_SeparatorMultiListSelection {
    int nItemIndex = -1;
    int nRowIndex = -1;
    bool operator==(const KQ_Struct_SeparatorMultiListSelection&) const = default;
};

// The values of a row, in its two sections.
struct KQ_Struct_SeparatorMultiListItemRow {
    Value oLeft;
    Value oRight;
};

class StyleGUISeparatorMultiList : public Object {
public:
    double nCellHeight = 24;
    // The right section's share of the list's width, which is rounded down to whole points.
    double nRatioLeftRight = 0.5;
    // The width of all columns on the right.
    double nWidthHorizontalContent = 400;
    Rgb nRightDataGridRowBackgroundColor = UtilsColor::COLOR_DATAGRID_BG_GRAY;
    // The width of the shadows at the edges of the right section. Owners draw them on above and below the list.
    double nShadowWidth = 26;
    double nHeightSeparator = 22;
};

// Covers one row in both sections, for whatever its owner builds in getContent().
class GUISeparatorMultiListItemOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override {}
};

// A list of groups that scroll as one, each with a bar that names it. As in a GUIMultiList the columns on the right
// scroll sideways; its owner draws the heads, and moves them by ScrollEvent::SCROLL_X_EVENT, which has the offset in
// points. GameDataEvent::DATA_EVENT tells of a newly selected record.
class GUISeparatorMultiList : public GUIElement {
public:
    static constexpr Literal LEFT = u"left";
    static constexpr Literal RIGHT = u"right";
    using Place = KQ_Struct_SeparatorMultiListSelection;

    using GUIElement::GUIElement;

    void addItem(const QString& sLabel, bool bSeparator = true);
    void deleteAllItems();
    void addLeftSectionColumn(int nItem, const QString& sName, double nWidth = 1,
                              const ClassCell& classCell = classOf<GUIDataGridCell_Text>(),
                              const ColumnParams& params = {});
    void addRightSectionColumn(int nItem, const QString& sName, double nWidth = 1,
                               const ClassCell& classCell = classOf<GUIDataGridCell_Text>(),
                               const ColumnParams& params = {});

    // Adds a row to an item. The values of its left section hold the row's record.
    void addRow(int nItem, const Value& oRowLeft, const Value& oRowRight, bool bLastRow = false);
    // Gives a row new values. Columns for which there is none stay as they are; overrideRow() empties them.
    void updateRow(int nItem, int nRow, const Value& oRowLeft, const Value& oRowRight);
    void overrideRow(int nItem, int nRow, const Value& oRowLeft, const Value& oRowRight);
    void deleteRow(int nItem, int nRow);
    void deleteAllRows(int nItem);
    // Makes a change that the player has not asked for. A row that comes where another one stood takes no tap for a
    // moment.
    void changeRows(int nItem, const std::function<void()>& change);
    int getNumOfRows(int nItem) const;
    const Ref<Data>& getRowData(int nItem, int nRow) const;
    void setRowColor(int nItem, int nRow, Rgb nColorLeft, double nAlphaLeft, Rgb nColorRight, double nAlphaRight);
    // Lets taps select the row, as they do at first. disableRow() ends that.
    void enableRow(int nItem, int nRow);
    void disableRow(int nItem, int nRow);

    // Lays an element over the row, as large as the row.
    Ref<GUISeparatorMultiListItemOverlay> addRowOverlay(int nItem, int nRow);
    void removeAllRowOverlays(int nItem);

    // Selects the row, the only selected one in the whole list.
    void selectRow(int nItem, int nRow);
    void deselectRow();
    std::optional<Place> getSelectedRowIndex() const;
    Ref<Data> getSelectedRowData() const;

    // Sorts an item by a column of the "left" or "right" section; the other one follows.
    void sortBySection(int nItem, int nColumn, const QString& sDirection, const QString& sSection);

    bool isVerticalScrollBarVisible() const;
    double getScrollHeight() const;
    double getVisibleHeight() const;
    // How far the list is scrolled: 0 or below.
    double getVerticalScrollContentY() const;
    void setScrollPosition(double nY);
    // Scrolls the row to the middle, as far as the list reaches.
    void scrollToRow(int nItem, int nRow);

    const Ref<StyleGUISeparatorMultiList>& styleGUISeparatorMultiList() const { return _styleGUISeparatorMultiList; }

protected:
    void init() override;
    void build() override;

private:
    struct Overlay {
        Ref<GUISeparatorMultiListItemOverlay> element;
        Ref<GUIDataGridRow> row;
    };
    struct Item {
        Ref<KQSprite> spSeparator;
        Ref<GUIDataGrid> left;
        Ref<GUIDataGrid> right;
        std::vector<Overlay> overlays;
    };
    Ref<GUIDataGrid> makeGrid(KQSprite* parent, double nWidth);
    Ref<KQSprite> makeSeparator(const QString& sLabel);
    void layOut();
    // Deselects the rows of all items but this one; with -1, of all.
    void deselectOthers(int nItem);

    void onScroll(const ScrollEvent& event);
    void onRowClick(const ElementMouseEvent& event);
    void onRowData(const GameDataEvent& event);

    Ref<StyleGUISeparatorMultiList> _styleGUISeparatorMultiList = make<StyleGUISeparatorMultiList>();
    PendingLayout _layout{{this, &GUISeparatorMultiList::layOut}};
    Ref<GUISplitScrollPane> _panes;
    std::vector<Item> _items;
};
