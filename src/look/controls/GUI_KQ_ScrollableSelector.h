#pragma once

#include "core/ui/container/GUIHorizontalScrollPane.h"

class ElementMouseEvent;
class GUI_KQ_ScrollableSelectorItem;

class StyleGUI_KQ_ScrollableSelector : public Object {
public:
    bool bScrollable = true;
    // The gap between the items, before the first item and above all of them.
    double nItemSpacerSize = 2;
    Ref<StyleGUIHorizontalScrollPane> styleGUIHorizontalScrollPane = make<StyleGUIHorizontalScrollPane>();
};

// A strip of panels, of which the player chooses one. A tap on the chosen one deselects it:
//
//     _selector = make<GUI_KQ_ScrollableSelector>(getContainer());
//     _selector->setSize(800, 110);
//     for (const auto& product : products) {
//         const auto item = make<GUIProductItem>(_selector->getScrollContainer());
//         item->setSize(100, 106);
//         _selector->addSelectorItem(item, product == products.back());
//     }
//
// ElementEvent::SELECT_EVENT tells of each choice, with the item or with none.
class GUI_KQ_ScrollableSelector : public GUIElement {
public:
    using GUIElement::GUIElement;

    KQSprite* getScrollContainer() const { return _scrollPane->getContainer(); }
    // Adds an item. Set bDoArrange with the last one, so that all items find their places.
    void addSelectorItem(GUI_KQ_ScrollableSelectorItem* selectorItem, bool bDoArrange = false);
    void arrangeItems();
    void clear();

    // Chooses an item. One that is chosen already is deselected, unless bWithDeselect is false. An index outside
    // changes nothing.
    void select(int nIndex, bool bWithDeselect = true);
    // Returns the index of the chosen item; -1 if there is none.
    int nSelectedIndex() const { return _nSelectedIndex; }
    // Deselects the chosen item, without an event if bSilent is set.
    void deSelectAllItems(bool bSilent = false);
    // Disables and deselects all items, without an event.
    void disableAllItems();
    const std::vector<Ref<GUI_KQ_ScrollableSelectorItem>>& vectSelectorItems() const { return _vectSelectorItems; }

    const Ref<StyleGUI_KQ_ScrollableSelector>& style() const { return _style; }

protected:
    void build() override;
    virtual void onItemClicked(const ElementMouseEvent& event);

private:
    void dispatchSelection(GUI_KQ_ScrollableSelectorItem* item);

    Ref<StyleGUI_KQ_ScrollableSelector> _style = make<StyleGUI_KQ_ScrollableSelector>();
    Ref<GUIHorizontalScrollPane> _scrollPane;
    std::vector<Ref<GUI_KQ_ScrollableSelectorItem>> _vectSelectorItems;
    int _nSelectedIndex = -1;
};
