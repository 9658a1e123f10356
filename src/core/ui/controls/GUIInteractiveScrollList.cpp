/*
 * Keeps at most one item of a scroll list selected. An item reports a tap by CLICK_EVENT,
 * onItemTapped() turns the item into its index, and select() scrolls there, unselects the old item
 * and selects the new one. _selected is dropped when its item leaves the list.
 */
#include "core/ui/controls/GUIInteractiveScrollList.h"

#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIInteractiveScrollItem.h"

void GUIInteractiveScrollList::addElement(GUIElement* element)
{
    auto* const item = as<GUIInteractiveScrollItem>(element);
    Precondition::checkBool(item, GameError::ERROR_NOT_ALLOWED);
    if (!_bIsEnabled)
        item->disable();
    item->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollList::onItemTapped});
    GUIElementScrollList::addElement(item);
}

void GUIInteractiveScrollList::removeElement(GUIElement* element)
{
    if (element == _selected)
        _selected = nullptr;
    GUIElementScrollList::removeElement(element);
}

void GUIInteractiveScrollList::clearAllElements()
{
    _selected = nullptr;
    GUIElementScrollList::clearAllElements();
}

GUIInteractiveScrollItem* GUIInteractiveScrollList::getElementAt(int nIndex) const
{
    return as<GUIInteractiveScrollItem>(getElementById(nIndex));
}

int GUIInteractiveScrollList::getSelectedIndex() const { return getElementId(_selected); }

void GUIInteractiveScrollList::select(int nIndex, bool bDispatchChangeEvent, bool bForceUpdate)
{
    // The Ref keeps the item alive while listeners run below, even if one of them removes it from
    // the list.
    const Ref<GUIInteractiveScrollItem> item = getElementAt(nIndex);
    if (!item)
        return;
    const bool bIsNew = item != _selected || bForceUpdate;
    scrollToElement(nIndex);
    if (!bIsNew)
        return;
    constexpr bool WithEvent = true;
    // With bForceUpdate this can be the same item. Unselecting it silently first makes the next
    // select() a real change, so its event is sent again.
    if (_selected)
        _selected->select(false, !WithEvent);
    _selected = item;
    // The item sends CLICK_EVENT, as after a tap. This list stops listening for a moment, since it knows already.
    item->removeEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollList::onItemTapped});
    // After a tap the item is selected already, so the base select() sends no second event.
    item->select(true, WithEvent);
    item->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollList::onItemTapped});
    // A listener of the item's CLICK_EVENT may have destroyed this list by now.
    if (bDispatchChangeEvent && !bIsDestroyed())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIInteractiveScrollList::onItemTapped(const ElementMouseEvent& event) { select(getElementId(event.element())); }

void GUIInteractiveScrollList::setInteraction(bool bEnabled)
{
    _bIsEnabled = bEnabled;
    for (int i = 0; i < getNumTabs(); ++i) {
        if (bEnabled)
            getElementAt(i)->enable();
        else
            getElementAt(i)->disable();
    }
}
