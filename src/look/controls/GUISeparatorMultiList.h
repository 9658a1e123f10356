#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class GUISplitScrollPane;
class GameDataEvent;
class ScrollEvent;

// The place of a row in a GUISeparatorMultiList: the index of its group, and its own index there.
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
    // The right section's share of the list's width. The section is as wide as that, rounded down to whole points.
    double nRatioLeftRight = 0.5;
    // The width of all columns of the right section together. It scrolls if they are wider than the section.
    double nWidthHorizontalContent = 400;
    Rgb nRightDataGridRowBackgroundColor = UtilsColor::COLOR_DATAGRID_BG_GRAY;
    // The width of the shadows at the edges of the right section, and how far they go on above and below the list.
    double nShadowWidth = 26;
    double nShadowAbove = 0;
    double nShadowBelow = 0;
    double nHeightSeparator = 22;
};

// An element that covers one row in both sections. Its owner builds in getContent() what is seen there.
class GUISeparatorMultiListItemOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override {}
};

// A list in two sections, of which the right one also scrolls sideways. Its rows stand in groups. Here a group is
// called item. It can have a bar with its name above its rows.
//
// The owner draws the heads of the columns. It has to move those of the right section when ScrollEvent::SCROLL_X_EVENT
// tells how far the columns have scrolled. GameDataEvent::DATA_EVENT tells of the record of a newly selected row.
class GUISeparatorMultiList : public GUIElement {
public:
    static constexpr Literal LEFT = u"left";
    static constexpr Literal RIGHT = u"right";
    using Place = KQ_Struct_SeparatorMultiListSelection;

    using GUIElement::GUIElement;

    // Adds a group. Without bSeparator it has no bar with its name.
    void addItem(const QString& sLabel, bool bSeparator = true);
    void deleteAllItems();
    void addLeftSectionColumn(int nItem, const QString& sName, double nWidth = 1,
                              const ClassCell& classCell = classOf<GUIDataGridCell_Text>(),
                              const ColumnParams& params = {});
    void addRightSectionColumn(int nItem, const QString& sName, double nWidth = 1,
                               const ClassCell& classCell = classOf<GUIDataGridCell_Text>(),
                               const ColumnParams& params = {});

    // Adds a row to a group. oRowLeft holds the row's record as "data". bLastRow draws a line below the row.
    void addRow(int nItem, const Value& oRowLeft, const Value& oRowRight, bool bLastRow = false);
    // Gives a row new values. Columns for which there is none stay as they are.
    void updateRow(int nItem, int nRow, const Value& oRowLeft, const Value& oRowRight);
    // Gives a row new values. Columns for which there is none are emptied.
    void overrideRow(int nItem, int nRow, const Value& oRowLeft, const Value& oRowRight);
    void deleteRow(int nItem, int nRow);
    void deleteAllRows(int nItem);
    // Runs a change for which the player has not asked. Rows that move by it ignore taps for a moment.
    void changeRows(int nItem, const std::function<void()>& change);
    int getNumOfRows(int nItem) const;
    const Ref<Data>& getRowData(int nItem, int nRow) const;
    void setRowColor(int nItem, int nRow, Rgb nColorLeft, double nAlphaLeft, Rgb nColorRight, double nAlphaRight);
    // Say whether a tap can select the row. At first it can.
    void enableRow(int nItem, int nRow);
    void disableRow(int nItem, int nRow);

    // Lays an element over the row, as large as the row itself.
    Ref<GUISeparatorMultiListItemOverlay> addRowOverlay(int nItem, int nRow);
    void removeAllRowOverlays(int nItem);

    // Selects the row, and deselects the one that was selected before in any group.
    void selectRow(int nItem, int nRow);
    void deselectRow();
    std::optional<Place> getSelectedRowIndex() const;
    Ref<Data> getSelectedRowData() const;

    // Sorts a group by a column. sSection says whether that is in the LEFT or the RIGHT section.
    void sortBySection(int nItem, int nColumn, const QString& sDirection, const QString& sSection);

    bool isVerticalScrollBarVisible() const;
    double getScrollHeight() const;
    double getVisibleHeight() const;
    // Returns the y of the scrolled rows: 0 at the top of the list, below 0 further down.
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
    static constexpr int NoItem = -1;
    // Deselects the rows of all groups but this one.
    void deselectOthers(int nItem);

    void onScroll(const ScrollEvent& event);
    void onRowClick(const ElementMouseEvent& event);
    void onRowData(const GameDataEvent& event);

    Ref<StyleGUISeparatorMultiList> _styleGUISeparatorMultiList = make<StyleGUISeparatorMultiList>();
    PendingLayout _layout{{this, &GUISeparatorMultiList::layOut}};
    Ref<GUISplitScrollPane> _panes;
    std::vector<Item> _items;
};
