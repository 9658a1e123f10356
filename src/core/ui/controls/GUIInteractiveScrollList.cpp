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
    item->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollList::onTap});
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
    const Ref<GUIInteractiveScrollItem> item = getElementAt(nIndex);
    if (!item)
        return;
    const bool bIsNew = item != _selected || bForceUpdate;
    scrollToElement(nIndex);
    if (!bIsNew)
        return;
    if (_selected)
        // Unselects the former item without an event.
        _selected->select(false, false);
    _selected = item;
    // Stops listening for a moment: others may hear of the item's selection, but this list knows already.
    item->removeEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollList::onTap});
    item->select(true, true);
    item->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInteractiveScrollList::onTap});
    if (bDispatchChangeEvent && !bIsDestroyed())
        dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIInteractiveScrollList::onTap(const ElementMouseEvent& event) { select(getElementId(event.element())); }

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
