#pragma once

#include "core/ui/controls/GUIDataGrid.h"

class ElementEvent;
class GUISplitScrollPane;
class GameDataEvent;
class ScrollEvent;

class StyleGUIMultiList : public Object {
public:
    StyleGUIMultiList();

    // The share of the left section, which keeps its place.
    double nRatioLeftRight = 0.5;
    // The width of all columns on the right.
    double nWidthHorizontalContent = 400;
    bool bVerticalScrollable = true;
    // How far the shadows on the right go on below the rows.
    double nHeightAdditionalShadow = 8;

    // The style of the left side's head. Both sides have rows of the same height.
    Ref<StyleGUIDataGrid> styleGUIDataGridLeftHeader;
    Ref<StyleGUIDataGrid> styleGUIDataGridRightHeader;
    Ref<StyleGUIDataGrid> styleGUIDataGridLeftContent;
    Ref<StyleGUIDataGrid> styleGUIDataGridRightContent;
};

// A wide table: its first columns keep their place while the others scroll sideways. Rows scroll, are selected and
// sorted as one. It tells of taps by ElementMouseEvent::CLICK_EVENT and DOUBLE_CLICK_EVENT, of a newly selected left
// record by GameDataEvent::DATA_EVENT, and of a new order by ElementEvent::SORT_EVENT with the head's grid as its
// element.
class GUIMultiList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Adds a column on the left. This and the next function take what a data grid's addColumn() takes.
    void addLeftSectionColumn(const QString& sName, double nWidth = 1,
                              const ClassCell& = classOf<GUIDataGridCell_Text>(), const ColumnParams& params = {});
    void addRightSectionColumn(const QString& sName, double nWidth = 1,
                               const ClassCell& = classOf<GUIDataGridCell_Text>(), const ColumnParams& params = {});

    void addRow(const Value& oRowLeft, const Value& oRowRight);
    void updateRow(int nIndex, const Value& oRowLeft, const Value& oRowRight);
    void deleteRow(int nIndex);
    void removeAllRows();
    // Replaces all rows by those that addRows adds. A record that was there before keeps its row, so both sides of a
    // row must name their record.
    void replaceRows(const std::function<void()>& addRows);
    // Makes a change that the player has not asked for. A row that comes where another one stood takes no tap for a
    // moment.
    void changeRows(const std::function<void()>& change);
    void setRowColor(int nRow, Rgb nColorLeft, Rgb nColorRight, double nAlpha = 0);
    int getNumOfRows() const { return _dgContentLeftSection->getNumOfRows(); }
    const Ref<Data>& getRowData(int nIndex, bool bLeft = true) const;

    // Selects a row; -1 for none.
    void selectRow(int nIndex);
    int getSelectedRowIndex() const { return _dgContentLeftSection->nCurrentSelectedRow(); }

    double getScrollHeight() const;
    double getVisibleHeight() const;
    // How far the list is scrolled: 0 or below.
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
