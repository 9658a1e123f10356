#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "runtime/display/Filter.h"
#include "runtime/value/Value.h"

class GUIText;

class GUIDataGridCell : public GUIElement {
public:
    using GUIElement::GUIElement;
    void setValue(const Value& value);

protected:
    void build() override;

private:
    Ref<GUIText> _text;
};

class StyleGUIDataGridRow : public Object {
public:
    bool bDrawCellBg = false;
    Rgb nColorCellBgAA = 0xFFFFFF, nColorCellBgAB = 0xFFFFFF, nColorCellBgBA = 0xFFFFFF, nColorCellBgBB = 0xFFFFFF;
    double nAlphaCellBgAA = 1, nAlphaCellBgAB = 1, nAlphaCellBgBA = 1, nAlphaCellBgBB = 1;
    ColorDescriptor colorDescrHighlight;
    DropShadowFilter dropShadowFilterHighlight;
};

class GUIDataGridRow : public GUIElement {
public:
    using GUIElement::GUIElement;
    GUIDataGridCell* getCellAt(int nIndex) const { return cells.at(nIndex); }

    std::vector<Ref<GUIDataGridCell>> cells;

protected:
    void build() override {}
};

class StyleGUIDataGrid : public Object {
public:
    bool bHeaderShown = true;
    bool bIsSelectable = true;
    double nCellHeight = 22;
    Ref<StyleGUIDataGridRow> styleGUIDataGridRow = make<StyleGUIDataGridRow>();
};

// Rows of texts.
class GUIDataGrid : public GUIElement {
public:
    using ClassCell = Class<GUIDataGridCell(KQSprite*)>;
    using GUIElement::GUIElement;

    // A part of the grid's width.
    void addColumn(const QString& sName, double nWidth, const ClassCell& classCell = classOf<GUIDataGridCell>());
    int getColumnIndexByName(const QString& sName) const;
    Ref<GUIDataGridRow> addRow(const Value& oData, bool bUpdate = true);
    void deleteRow(int nIndex);
    GUIDataGridRow* getRowAt(int nIndex) const { return _rows.at(nIndex); }

    const Ref<StyleGUIDataGrid>& styleGUIDataGrid() const { return _styleGUIDataGrid; }
    void styleGUIDataGrid(const Ref<StyleGUIDataGrid>& style) { _styleGUIDataGrid = style; }

protected:
    void build() override {}

private:
    struct Column {
        QString sName;
        double nWidth;
        ClassCell classCell;
    };
    std::vector<Column> _columns;
    std::vector<Ref<GUIDataGridRow>> _rows;
    Ref<StyleGUIDataGrid> _styleGUIDataGrid = make<StyleGUIDataGrid>();
};
