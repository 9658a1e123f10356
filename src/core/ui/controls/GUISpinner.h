#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/AGUIItemControl.h"
#include "core/ui/controls/GUIDataGrid.h"

class DragEvent;
class Shape;

class StyleGUISpinner : public Object {
public:
    // The frames around the current item, and around the whole wheel.
    ColorDescriptor colorDescrFrame = {0x727272, 0};
    LineStyleDescriptor lineStyleDescrFrame = {1, 0x727272, 0};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0x727272};
    Rounding rounding = Rounding(0, 0, 0, 0);
    Ref<StyleGUIDataGrid> styleItemsDatagrid = make<StyleGUIDataGrid>();
};

// A wheel that shows five rows and is turned with the finger. The item in the middle is the selected one, and after the
// last item comes the first one again. The items are rows of a table, so add the columns first:
//
//     _spinnerCountry = make<GUI_KQ_Spinner>(getContainer());
//     _spinnerCountry->setSize(200, 110);
//     _spinnerCountry->addItemColumn(u"name"_s);
//     _spinnerCountry->addItem(make<ItemData>(Value::record({{u"name"_s, sName}})));
//     _spinnerCountry->selectItemAt(0);
//
// ElementEvent::CHANGE_EVENT comes for every item that passes the middle under the finger, and when the finger lets go,
// for the item to which the wheel runs on.
class GUISpinner : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Adds a column. Its width is a share of the spinner's. Without a class its cells are texts.
    void addItemColumn(const QString& sName, double nWidth = 1, const ClassCell& classCell = {});

    // Return the row of an item, and a cell there. -1 stands for the selected item.
    GUIDataGridRow* getRow(int nIndex = -1) const;
    GUIDataGridCell* getCell(const QString& cellName, int nIndex = -1) const;

    void enable();
    void disable();
    bool bEnabled() const { return _bEnabled; }

    const Ref<StyleGUISpinner>& styleGUISpinner() const { return _styleGUISpinner; }

protected:
    void init() override;
    void build() override;

    void doSelectItemAt(int nIndex) override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doDeleteItemAt(int nIndex) override;
    void onDestroy() override;

    // Marks the selected row, or takes its mark off. It is off while the wheel makes pictures of its rows.
    virtual void markCurrentRow(bool /*bMark*/) {}

    // Turns the wheel on by so many items, or back if nItems is negative.
    void roll(int nItems, double nSeconds = 1);
    // Returns whether the last touch was a tap: it has not turned the wheel.
    bool bAllowClick() const { return _bAllowClick; }
    // Returns how many rows below the selected one y is; negative for above. At the top of the wheel y is 0.
    int nRowsBelowCurrent(double y) const { return int(std::floor((y - yCurrentRow()) / nHeightRow())); }

    const Ref<GUIDataGrid>& dgItems() const { return _dgItems; }

private:
    double nHeightRow() const;
    double yCurrentRow() const;
    void drawFrames();
    void updateItems();
    void updateDragging();
    void updateCopies();

    // Returns the index of the item in the middle. While the wheel turns, its fraction tells how far it has gone on to
    // the next one.
    double nPosition() const { return _nPosition; }
    void nPosition(double nPosition);
    void jumpTo(double nPosition);
    void turnTo(double nPosition, double nSeconds);
    // Selects the item that a turn has brought, or will bring, into the middle. nPlace may lie beyond the ends.
    void selectByTurning(int nPlace);

    void onDrag(const DragEvent& event);
    void onStartDrag();
    void onMove();
    void onStopDrag();

    Ref<StyleGUISpinner> _styleGUISpinner = make<StyleGUISpinner>();
    Ref<GUIDataGrid> _dgItems;
    // What turns: the table and its copies.
    Ref<KQSprite> _spItemsAnchor;
    // Pictures of the first and last rows, which stand beyond the last and the first one as the wheel goes round.
    Ref<KQSprite> _spCopies;
    double _nPosition = 0;
    bool _bEnabled = true;
    bool _bAllowClick = true;
    // Whether the selection changes because the wheel turns. Any other new selection turns the wheel.
    bool _bIsTurning = false;
};
