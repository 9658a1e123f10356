#include "frame/cardDeck/GUICardDeckPageControl.h"

#include "core/GameStyle.h"
#include "core/events/ElementMouseEvent.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckCategoryButton.h"

static constexpr Rgb Colors[] = {0x6D8294, 0xA23534, 0x7C883D, 0xD4A500, 0x4289B0};

void GUICardDeckPageControl::init()
{
    GUIElement::init();
    _width = GameStyle::QUEUE_WIDTH;
    _height = _width * std::size(Colors);
}

void GUICardDeckPageControl::build()
{
    for (const Rgb nColor : Colors) {
        const int nIndex = int(_buttons.size());
        const auto button = make<GUICardDeckCategoryButton>(this, GUICardDeck::PAGE_CONTEXT[nIndex].text(), nColor);
        button->setSize(_width, _width);
        button->move(0, nIndex * _width);
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDeckPageControl::onButton});
        _buttons.append(button);
    }
}

void GUICardDeckPageControl::onButton(const ElementEvent& event)
{
    _nCurrentTabIndex = int(_buttons.indexOf(as<GUICardDeckCategoryButton>(event.element())));
    resetAllPressedHighlights();
    _buttons[_nCurrentTabIndex]->showPressedHighlight(true);
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUICardDeckPageControl::resetAllPressedHighlights()
{
    for (const Ref<GUICardDeckCategoryButton>& button : _buttons)
        button->showPressedHighlight(false);
}
