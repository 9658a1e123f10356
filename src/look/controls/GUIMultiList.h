#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class ElementEvent;
class GUISplitScrollPane;
class GameDataEvent;
class ScrollEvent;

class StyleGUIMultiList : public Object {
public:
    StyleGUIMultiList();

    // The left section's share of the list's width.
    double nRatioLeftRight = 0.5;
    // The width of all columns of the right section together. It scrolls if they are wider than the section.
    double nWidthHorizontalContent = 400;
    bool bVerticalScrollable = true;
    // How far the shadows on the right go on below the rows.
    double nHeightAdditionalShadow = 8;

    // The styles of both sections' heads and rows. The rows must have the same height in both.
    Ref<StyleGUIDataGrid> styleGUIDataGridLeftHeader;
    Ref<StyleGUIDataGrid> styleGUIDataGridRightHeader;
    Ref<StyleGUIDataGrid> styleGUIDataGridLeftContent;
    Ref<StyleGUIDataGrid> styleGUIDataGridRightContent;
};

// A wide table in two sections. The columns of the left one keep their place, while those of the right one scroll
// sideways. A row goes through both: it scrolls up and down, and is selected and sorted, as one.
//
// Its events:
// - ElementMouseEvent::CLICK_EVENT and DOUBLE_CLICK_EVENT for taps on a row;
// - GameDataEvent::DATA_EVENT with the record of a newly selected row;
// - ElementEvent::SORT_EVENT after the player has sorted the rows. Its element is the grid with the tapped head.
class GUIMultiList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Add a column to a section, as GUIDataGrid::addColumn() does to a grid.
    void addLeftSectionColumn(const QString& sName, double nWidth = 1,
                              const ClassCell& = classOf<GUIDataGridCell_Text>(), const ColumnParams& params = {});
    void addRightSectionColumn(const QString& sName, double nWidth = 1,
                               const ClassCell& = classOf<GUIDataGridCell_Text>(), const ColumnParams& params = {});

    void addRow(const Value& oRowLeft, const Value& oRowRight);
    void updateRow(int nIndex, const Value& oRowLeft, const Value& oRowRight);
    void deleteRow(int nIndex);
    void removeAllRows();
    // Replaces all rows by those that addRows adds. If a record was there before, its row stays the same object. For
    // this the values of both sections must hold the record.
    void replaceRows(const std::function<void()>& addRows);
    // Runs a change for which the player has not asked. Rows that move by it ignore taps for a moment.
    void changeRows(const std::function<void()>& change);
    // Sets other backgrounds than those of the row styles. With an alpha of 0 the row has none.
    void setRowColor(int nRow, Rgb nColorLeft, Rgb nColorRight, double nAlpha = 0);
    int getNumOfRows() const { return _dgContentLeftSection->getNumOfRows(); }
    // Returns the record that a section's values of this row hold.
    const Ref<Data>& getRowData(int nIndex, bool bLeft = true) const;

    // Selects a row; -1 for none.
    void selectRow(int nIndex);
    int getSelectedRowIndex() const { return _dgContentLeftSection->nCurrentSelectedRow(); }

    double getScrollHeight() const;
    double getVisibleHeight() const;
    // Returns the y of the scrolled rows: 0 at the top of the list, below 0 further down.
    double getVerticalScrollContentY() const;
    void setScrollPosition(double nY);

    void enable();
    void disable();
    bool bEnabled() const;

    const Ref<GUIDataGrid>& dgHeaderLeftSection() const { return _dgHeaderLeftSection; }
    const Ref<GUIDataGrid>& dgHeaderRightSection() const { return _dgHeaderRightSection; }
    const Ref<GUIDataGrid>& dgContentLeftSection() const { return _dgContentLeftSection; }
    const Ref<GUIDataGrid>& dgContentRightSection() const { return _dgContentRightSection; }
    const Ref<StyleGUIMultiList>& styleGUIMultiList() const { return _styleGUIMultiList; }

protected:
    void init() override;
    void build() override;

private:
    void layOut();
    Ref<GUIDataGrid> makeHeader(KQSprite* parent, const Ref<StyleGUIDataGrid>& style, double nWidth);
    Ref<GUIDataGrid> makeContent(KQSprite* parent, const Ref<StyleGUIDataGrid>& style, double nWidth);
    void buildPanes(double nLeft, double nHeader);

    void onScrollHorizontally(const ScrollEvent& event);
    void onSort(const ElementEvent& event);
    void onRowClick(const ElementMouseEvent& event);
    void onRowDoubleClick();
    void onRowData(const GameDataEvent& event);

    Ref<StyleGUIMultiList> _styleGUIMultiList;
    PendingLayout _layout{{this, &GUIMultiList::layOut}};
    Ref<GUISplitScrollPane> _panes;
    Ref<GUIDataGrid> _dgHeaderLeftSection;
    Ref<GUIDataGrid> _dgHeaderRightSection;
    Ref<GUIDataGrid> _dgContentLeftSection;
    Ref<GUIDataGrid> _dgContentRightSection;
};
