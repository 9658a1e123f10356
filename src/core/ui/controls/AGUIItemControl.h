#pragma once

#include "core/types/ItemData.h"
#include "core/ui/elements/GUINestedElement.h"

// The base of controls that hold a list of items, of which one can be selected. Derived classes show the items: for
// each operation that they support they override a hook, such as doAddItem() for addItem().
//
// ElementEvent::CHANGE_EVENT tells of a new selection. To fill a control anew, delete all items and add the new ones.
class AGUIItemControl : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Adds an item. With !UpdateNow the control may wait for the last item before it shows them. Neither adding nor
    // deleting an item changes the selected index.
    static constexpr bool UpdateNow = true;
    void addItem(const Ref<ItemData>& item, bool bUpdate = true);
    void replaceItem(int nIndex, const Ref<ItemData>& item);
    virtual void deleteItemAt(int nIndex);
    void deleteAllItems();

    int getNumOfItems() const { return int(_vectorItems.size()); }
    Ref<ItemData> getItemAt(int nIndex) const;
    // Returns the index of the item that holds this very object, or an equal text or number; -1 if there is none.
    int getIndexOf(const Value& oItemData) const;

    // Returns the index of the selected item; -1 if there is none.
    int getSelectedIndex() const { return _nCurrentIndex; }
    // Returns the index of the item that was selected before; -1 if there is none.
    int getLastIndex() const { return _nLastIndex; }
    Ref<ItemData> getSelectedItem() const;

    // Selects an item. With !TellChange there is no CHANGE_EVENT.
    static constexpr bool TellChange = true;
    void selectItemAt(int nIndex, bool bDispatchChange = true);
    // Selects the first item whose data are exactly these values. If there is none, the selection stays.
    void selectItem(const Value& oItemData);
    // Do the same with the first item that has these values, perhaps beside others, or that meets the condition.
    void selectItem2(const Value& oValues);
    void selectItemByCondition(const std::function<bool(const Value& oItemData)>& condition);
    // Forgets the selection without an event.
    void resetIndex() { _nCurrentIndex = _nLastIndex = -1; }

    const std::vector<Ref<ItemData>>& vectorItems() const { return _vectorItems; }

protected:
    // The hooks. They are called when the list of items and the selected index have changed already.
    virtual void doSelectItemAt(int nIndex);
    virtual void doAddItem(const Ref<ItemData>& item, bool bUpdate);
    virtual void doDeleteItemAt(int nIndex);
    virtual void doReplaceItemAt(int nIndex, const Ref<ItemData>& item);

    std::vector<Ref<ItemData>> _vectorItems;
    int _nCurrentIndex = -1;
    int _nLastIndex = -1;
};
