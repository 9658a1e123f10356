#include "look/controls/GUIContextMenuContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUIListButton.h"
#include "look/controls/MakeButton.h"

constexpr Rgb ColorSelected = 0x70777C;

void GUIContextMenuContainer::build()
{
    constexpr double xTriangle = 2, yTriangle = 10, Base = 5, Height = 3;
    GUIContent::build();
    const double nMenuWidth = _styleGUIContextMenuContainer->nMenuWidth;
    _contMenuButtons = make<GUIContent>(getContainer());
    _contMenuButtons->setSize(nMenuWidth, _height);
    _contContext = make<GUIContent>(getContainer());
    _contContext->move(nMenuWidth, 0);
    _contContext->setSize(_width - nMenuWidth, _height);
    // An invisible rectangle makes the container as large as the place beside the menu. The panels that open there keep
    // within the container.
    Pen(_contContext->getContainer()).drawRect(0, 0, _width - nMenuWidth, _height, {0x000000, 0});
    _shTriangle = ShapePool::getShape(_contMenuButtons->getContainer());
    _shTriangle->visible(false);
    Pen(_shTriangle).drawTriangle(xTriangle, yTriangle, Base, Height, 90, ColorSelected);
}

void GUIContextMenuContainer::addMenuItem(const QString& sLabel, const ClassContext& contextClass,
                                          const QString& sWhyNot)
{
    constexpr double FromTop = 15;
    const StyleGUIContextMenuContainer& style = *_styleGUIContextMenuContainer;
    const auto button = make<GUIListButton>(_contMenuButtons->getContainer());
    button->styleGUIButton()->bDrawBG = false;
    button->styleGUIButton()->styleGUITextLabel->nColor = 0x676767;
    button->styleGUIButton()->styleGUITextLabel->sAlign = GUI_Enum_Alignment::LEFT;
    setUpButton(*button,
                {0, FromTop + style.nMenuLineSpace * double(_items.size()), style.nMenuWidth, style.nMenuLineHeight},
                sLabel, {this, &GUIContextMenuContainer::onItemTapped});
    if (!sWhyNot.isEmpty())
        button->disable(sWhyNot);
    _items.push_back({button, contextClass, nullptr});
}

void GUIContextMenuContainer::select(int nIndex)
{
    const int nItems = int(_items.size());
    if (nIndex >= nItems)
        nIndex = 0;
    for (int i = 0; i < nItems; ++i) {
        const int nFound = (nIndex + i) % nItems;
        if (!_items[nFound].button->bEnabled())
            continue;
        mark(_items[nFound]);
        _nActiveItemID = nFound;
        return openContext(_items[nFound]);
    }
}

void GUIContextMenuContainer::mark(const Item& marked)
{
    constexpr double Indent = 8;
    for (const Item& item : _items) {
        const bool bMarked = item.button == marked.button;
        item.button->setLabelPosition(bMarked ? Indent : 0);
        item.button->txtLabel()->setColor(bMarked ? ColorSelected : 0x707070);
    }
    _shTriangle->y(marked.button->y());
    _shTriangle->visible(true);
}

void GUIContextMenuContainer::openContext(Item& item)
{
    if (!item.context || item.context->bIsDestroyed())
        item.context = item.contextClass.make(item.button, _contContext->getContainer());
    const Ref<GUIContextContainer> context = item.context;
    context->styleGUISimpleContextContainer()->bPlaySound = _styleGUIContextMenuContainer->bPlaySound;
    context->open(!GUIContextContainer::Animated);
}

void GUIContextMenuContainer::closeMenuContainer()
{
    for (const Item& item : _items) {
        if (item.context)
            item.context->closeAtOnce();
    }
}

void GUIContextMenuContainer::onItemTapped(const ElementMouseEvent& event)
{
    const auto found = std::ranges::find(_items, event.element(), &Item::button);
    const int nIndex = int(found - _items.begin());
    if (nIndex == _nActiveItemID)
        return;
    closeMenuContainer();
    select(nIndex);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, event.element(), Event::Bubbles));
}
