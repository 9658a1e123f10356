#pragma once

#include "core/ui/controls/GUIElementScrollList.h"

class GUIInteractiveScrollItem;

// A GUIElementScrollList whose elements are GUIInteractiveScrollItems, one or none of which is selected. A selection,
// by tap or by select(), brings the item into view and is told by ElementEvent::CHANGE_EVENT.
class GUIInteractiveScrollList : public GUIElementScrollList {
public:
    using GUIElementScrollList::GUIElementScrollList;

    using GUIElementScrollList::addElement;
    void addElement(GUIElement* element) override;
    // The selection follows its item, or goes with it.
    void removeElement(GUIElement* element) override;
    void clearAllElements() override;

    // An index outside changes nothing. With force the selected item is selected anew.
    virtual void select(int nIndex, bool bDispatchChangeEvent = true, bool bForceUpdate = false);
    // -1 for none.
    int getSelectedIndex() const;
    GUIInteractiveScrollItem* getSelectedElement() const { return _selected; }
    GUIInteractiveScrollItem* getElementAt(int nIndex) const;

    // Whether taps select, of the items to come too.
    void setInteraction(bool bEnabled);

private:
    void onTap(const ElementMouseEvent& event);

    Ref<GUIInteractiveScrollItem> _selected;
    bool _bIsEnabled = true;
};
