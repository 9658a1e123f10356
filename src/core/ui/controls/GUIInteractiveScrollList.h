#pragma once

#include "core/ui/controls/GUIElementScrollList.h"

class GUIInteractiveScrollItem;

// A GUIElementScrollList of GUIInteractiveScrollItems, of which one can be selected. A selection, by a tap or by
// select(), brings the item into view and sends ElementEvent::CHANGE_EVENT.
class GUIInteractiveScrollList : public GUIElementScrollList {
public:
    using GUIElementScrollList::GUIElementScrollList;

    using GUIElementScrollList::addElement;
    void addElement(GUIElement* element) override;
    // Removes an element. If it was the selected one, none is selected afterwards.
    void removeElement(GUIElement* element) override;
    void clearAllElements() override;

    // Selects an item. An index outside the list changes nothing. With bForceUpdate the selected item is selected anew.
    virtual void select(int nIndex, bool bDispatchChangeEvent = true, bool bForceUpdate = false);
    // Returns the index of the selected item; -1 if there is none.
    int getSelectedIndex() const;
    GUIInteractiveScrollItem* getSelectedElement() const { return _selected; }
    GUIInteractiveScrollItem* getElementAt(int nIndex) const;

    // Sets whether taps select items, also those that are added later.
    void setInteraction(bool bEnabled);

private:
    void onItemTapped(const ElementMouseEvent& event);

    Ref<GUIInteractiveScrollItem> _selected;
    bool _bIsEnabled = true;
};
