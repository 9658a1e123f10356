#pragma once

#include "core/types/ItemData.h"
#include "core/ui/elements/GUINestedElement.h"

// The base of controls that hold a list of items, of which one or none is the current one. How they show them is up to
// them: they provide those of the hooks whose operations they support.
//
// Owners listen for ElementEvent::CHANGE_EVENT. To fill a control anew, they delete all items and add the new ones.
class AGUIItemControl : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Adds an item. The selected index stays as it is when items come and go.
    void addItem(const Ref<ItemData>& item, bool bUpdate = true);
    void replaceItem(int nIndex, const Ref<ItemData>& item);
    virtual void deleteItemAt(int nIndex);
    void deleteAllItems();

    int getNumOfItems() const { return int(_vectorItems.size()); }
    Ref<ItemData> getItemAt(int nIndex) const;
    // Returns the index of the item that holds this very object, or an equal text or number; -1 if there is none.
    int getIndexOf(const Value& oItemData) const;

    // Returns the index of the current item; -1 if there is none.
    int getSelectedIndex() const { return _nCurrentIndex; }
    // Returns the index of the item that was the current one before; -1 if there is none.
    int getLastIndex() const { return _nLastIndex; }
    Ref<ItemData> getSelectedItem() const;

    void selectItemAt(int nIndex, bool bDispatchChange = true);
    // Selects the first item whose data have the same values. If there is none, the selection stays, here and in the
    // two functions below.
    void selectItem(const Value& oItemData);
    // Selects the first item that has these values, perhaps among others.
    void selectItem2(const Value& oValues);
    // Selects the first item whose data meet the condition.
    void selectItemByCondition(const std::function<bool(const Value& oItemData)>& condition);
    // Forgets the selection without an event.
    void resetIndex() { _nCurrentIndex = _nLastIndex = -1; }

    const std::vector<Ref<ItemData>>& vectorItems() const { return _vectorItems; }

protected:
    // Shows the selection. In this hook and those below the indices are set and the list is as it will be. bUpdate is
    // false while more items follow.
    virtual void doSelectItemAt(int nIndex);
    virtual void doAddItem(const Ref<ItemData>& item, bool bUpdate);
    virtual void doDeleteItemAt(int nIndex);
    virtual void doReplaceItemAt(int nIndex, const Ref<ItemData>& item);

    std::vector<Ref<ItemData>> _vectorItems;
    int _nCurrentIndex = -1;
    int _nLastIndex = -1;
};
