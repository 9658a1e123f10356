#include "core/ui/controls/GUIComboBox.h"

#include "core/events/ElementMouseEvent.h"

void GUIComboBox::build()
{
    const Ref<StyleGUIComboBoxButton> style = _styleGUIComboBox->styleButton;
    style->classElement = _styleGUIComboBox->classElement;
    style->oElementStyle = _styleGUIComboBox->oElementStyle;
    _btnExpand = make<GUIComboBoxButton>(getContent());
    _btnExpand->styleGUIComboBoxButton(style);
    _btnExpand->setSize(width(), _styleGUIComboBox->nHeightElement);
    _btnExpand->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIComboBox::slide});

    _list = make<GUIComboList>(getContent(), _styleGUIComboBox);
    _list->setSize(width(), height());
    _list->addEventListener(ElementEvent::SELECT_EVENT, {this, &GUIComboBox::onSelect});
}

void GUIComboBox::slide()
{
    _list->slide();
    _btnExpand->showExpanded(_list->bIsExpanded());
}

void GUIComboBox::onSelect(const ElementEvent& event)
{
    _btnExpand->showExpanded(false);
    selectItemAt(_list->getIndexOf(event.element()));
}

GUIComboBoxElement* GUIComboBox::getSelectedElement() const { return _list->getRow(getSelectedIndex()); }

void GUIComboBox::enable() { _btnExpand->enable(); }

void GUIComboBox::disable()
{
    if (_list->bIsExpanded())
        slide();
    _btnExpand->disable();
}

void GUIComboBox::doSelectItemAt(int nIndex)
{
    _btnExpand->setCurrentElement(_list->getRow(nIndex)->getDisplayingData());
}

void GUIComboBox::doAddItem(const Ref<ItemData>& item, bool) { _list->addRow(item->oItemData()); }

void GUIComboBox::doDeleteItemAt(int nIndex)
{
    _list->deleteRow(nIndex);
    _btnExpand->showExpanded(_list->bIsExpanded());
}

void GUIComboBox::doReplaceItemAt(int nIndex, const Ref<ItemData>& item)
{
    _list->getRow(nIndex)->setDisplayingData(item->oItemData()[u"displayingData"_s]);
}
