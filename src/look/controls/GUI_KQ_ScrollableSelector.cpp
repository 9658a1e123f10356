#include "look/controls/GUI_KQ_ScrollableSelector.h"

#include "core/events/ElementMouseEvent.h"
#include "look/controls/GUI_KQ_ScrollableSelectorItem.h"

void GUI_KQ_ScrollableSelector::build()
{
    _scrollPane = make<GUIHorizontalScrollPane>(this);
    _scrollPane->styleGUIBlittedScrollPane(_style->styleGUIHorizontalScrollPane);
    _scrollPane->setSize(_width, _height);
    if (!_style->bScrollable) {
        _scrollPane->disable();
        // The items still take taps.
        _scrollPane->mouseChildren(true);
    }
}

void GUI_KQ_ScrollableSelector::addSelectorItem(GUI_KQ_ScrollableSelectorItem* selectorItem, bool bDoArrange)
{
    selectorItem->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUI_KQ_ScrollableSelector::onItemClicked});
    _vectSelectorItems.push_back(selectorItem);
    if (bDoArrange)
        arrangeItems();
}

void GUI_KQ_ScrollableSelector::arrangeItems()
{
    double x = _style->nItemSpacerSize;
    for (const Ref<GUI_KQ_ScrollableSelectorItem>& item : _vectSelectorItems) {
        item->move(x, _style->nItemSpacerSize);
        x += item->width() + _style->nItemSpacerSize;
    }
    _scrollPane->update();
}

void GUI_KQ_ScrollableSelector::clear()
{
    _nSelectedIndex = -1;
    for (const Ref<GUI_KQ_ScrollableSelectorItem>& item : std::exchange(_vectSelectorItems, {}))
        item->destroy();
}

void GUI_KQ_ScrollableSelector::onItemClicked(const ElementMouseEvent& event)
{
    select(int(std::ranges::find(_vectSelectorItems, event.element()) - _vectSelectorItems.begin()));
}

void GUI_KQ_ScrollableSelector::select(int nIndex, bool bWithDeselect)
{
    if (nIndex < 0 || nIndex >= int(_vectSelectorItems.size()))
        return;
    const Ref<GUI_KQ_ScrollableSelectorItem> item = _vectSelectorItems[nIndex];
    if (nIndex == _nSelectedIndex) {
        if (bWithDeselect)
            deSelectAllItems();
        return;
    }
    if (_nSelectedIndex >= 0)
        _vectSelectorItems[_nSelectedIndex]->deselect();
    _nSelectedIndex = nIndex;
    item->select();
    // The chosen item comes to the front, so that its outline and its notch lie over its neighbours.
    getScrollContainer()->childIndex(item, getScrollContainer()->numChildren() - 1);
    dispatchSelection(item);
}

void GUI_KQ_ScrollableSelector::deSelectAllItems(bool bSilent)
{
    if (_vectSelectorItems.empty())
        return;
    for (const Ref<GUI_KQ_ScrollableSelectorItem>& item : _vectSelectorItems)
        item->deselect();
    _nSelectedIndex = -1;
    if (!bSilent)
        dispatchSelection(nullptr);
}

void GUI_KQ_ScrollableSelector::disableAllItems()
{
    for (const Ref<GUI_KQ_ScrollableSelectorItem>& item : _vectSelectorItems)
        item->disable();
    _nSelectedIndex = -1;
}

void GUI_KQ_ScrollableSelector::dispatchSelection(GUI_KQ_ScrollableSelectorItem* item)
{
    dispatchEvent(ElementEvent(ElementEvent::SELECT_EVENT, item));
}
