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

// A wheel of five rows. The finger turns it, slowly or with a flick, and after the last item the first one follows,
// unless the rows would then show an item twice; the one in the middle is the current one. Its items are rows of a
// table, so columns come first:
//
//     _spinnerCountry = ComponentFactory::createSpinner(getContainer());
//     _spinnerCountry->setSize(200, 110);
//     _spinnerCountry->addItemColumn(u"name"_s);
//     _spinnerCountry->addItem(make<ItemData>(Value::record({{u"name"_s, sName}})));
//     _spinnerCountry->selectItemAt(0);
//
// ElementEvent::CHANGE_EVENT comes for every item that passes the middle under the finger.
class GUISpinner : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Adds a column, whose width is a part of the whole. Without a class its cells are texts.
    void addItemColumn(const QString& sName, double nWidth = 1, const ClassCell& classCell = {});

    // Returns the item's row; that of the current item for -1.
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

    // Turns the wheel on by so many items, or back if nItems is negative.
    void roll(int nItems, double nSeconds = 1);
    // Whether the touch counts as a tap, since it has not turned the wheel.
    bool bAllowClick() const { return _bAllowClick; }
    // Returns how many rows below the current one a place lies, which is measured from the top of the wheel.
    int nRowsToCurrent(double y) const { return int(std::floor((y - yCurrentRow()) / nHeightRow())); }

    const Ref<GUIDataGrid>& dgItems() const { return _dgItems; }

private:
    double nHeightRow() const;
    double yCurrentRow() const;
    bool isEndless() const;
    void drawFrames();
    void updateItems();
    void updateDragging();
    void updateCopies();

    // Returns which item is in the middle, and as a fraction how far it has moved on.
    double nPosition() const { return _nPosition; }
    void nPosition(double nPosition);
    void jumpTo(double nPosition);
    void turnTo(double nPosition, double nSeconds);

    void onDrag(const DragEvent& event);
    void onStartDrag();
    void onMove();
    void onStopDrag();

    Ref<StyleGUISpinner> _styleGUISpinner = make<StyleGUISpinner>();
    Ref<GUIDataGrid> _dgItems;
    Ref<KQSprite> _spItemsAnchor;
    Ref<KQSprite> _spCopies;
    double _nPosition = 0;
    bool _bEnabled = true;
    bool _bAllowClick = true;
    // Whether the selection changes because the wheel turns: then it must not move the rows itself.
    bool _bIsTurning = false;
};
