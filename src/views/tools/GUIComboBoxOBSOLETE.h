#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/controls/AGUIItemControl.h"
#include "look/controls/GUI_KQ_DataGrid.h"

#include <numbers>

class GUI_KQ_Button;
class GUI_KQ_Content;
class Shape;

class StyleGUIComboBoxOBSOLETE : public Object {
public:
    // Whether the list opens below the button, and not above it.
    bool bIsScrolledDown = true;
    // The greatest height of the open list.
    double nHeightItemsSection = 220;
    // The seconds in which the list opens or closes.
    double nSpeedSlide = 0.75;
    ColorGradientDescriptor colorGradDescrOpeningArrow = {
        {UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT, UtilsColor::COLOR_GRAY_MIDDLE},
        {1, 1},
        {0, 255},
        std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDescrOpeningArrow = {1, 0x000000, 0.5};
    // The style of the list. It begins to scroll by itself when it has too many rows.
    Ref<StyleGUIDataGrid> styleItemsDatagrid = GUI_KQ_DataGrid::createStyle();
};

// A drop-down list with columns, which slides out of a button. The button shows the selected item. The data of an item
// hold one value for each column:
//
//     _list->setSize(240, 30);
//     _list->addItemColumn(u"widget"_s);
//     _list->addItem(make<ItemData>(Value::record({{u"widget"_s, u"GUIBadge"_s}})));
//
// ElementMouseEvent::CLICK_EVENT tells that the list opens or closes. New screens take a GUIComboBox.
class GUIComboBoxOBSOLETE : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Adds a column, after setSize() and before the first item. A width up to 1 is a share of the list's.
    void addItemColumn(const QString& sName, double nWidth = 1,
                       const ClassCell& classCell = classOf<GUIDataGridCell_Text>());

    void enable();
    void disable(const QString& sTooltipDisabled = {});
    bool bIsOpen() const { return _bIsOpen; }

    const Ref<StyleGUIComboBoxOBSOLETE>& styleGUIComboBox() const { return _styleGUIComboBox; }

protected:
    void init() override;
    void build() override;

    void doSelectItemAt(int nIndex) override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doDeleteItemAt(int nIndex) override;
    void doReplaceItemAt(int nIndex, const Ref<ItemData>& item) override;

private:
    void buildButton();
    void buildGrid();
    void drawArrow();
    // Makes the list anew, with a scroll bar.
    void letScroll();
    void fitToRows();
    void showSelected();

    // Returns the height of all rows, or what is seen of them.
    double nVisibleHeight() const;
    double yOfList() const;
    double yOfArrow() const;
    // Opens or closes the list.
    void slide();
    void onSlid();
    void onRow();

    Ref<StyleGUIComboBoxOBSOLETE> _styleGUIComboBox = make<StyleGUIComboBoxOBSOLETE>();
    Ref<GUI_KQ_Button> _button;
    Ref<GUIDataGrid> _selected;
    Ref<KQSprite> _spArrow;
    // What slides: the list on its panel. The mask shows it outside the button only.
    Ref<KQSprite> _spList;
    Ref<Shape> _shMask;
    Ref<GUI_KQ_Content> _panel;
    Ref<GUIDataGrid> _grid;
    bool _bIsOpen = false;
};
