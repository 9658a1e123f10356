#include "frame/cardDeck/GUICardDeckPageControl.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/style/GameStyle.h"
#include "core/ui/Controller.h"
#include "core/util/UtilsColor.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckCategoryButton.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"
#include "runtime/display/NextFrame.h"
#include "runtime/time/Tween.h"

static constexpr double Border = GameStyle::BOT_BORDER_HEIGHT;
// One for each of GUICardDeck::PAGE_CONTEXT.
static constexpr Rgb Colors[] = {0x6D8294, 0xA23534, 0x7C883D, 0xD4A500, 0x4289B0};

void GUICardDeckPageControl::init()
{
    GUIElement::init();
    _width = GameStyle::QUEUE_WIDTH;
    _height = _width * std::size(Colors) + 2 * Border;
}

void GUICardDeckPageControl::build()
{
    for (const Rgb nColor : Colors) {
        const int nIndex = int(_buttons.size());
        const auto button = make<GUICardDeckCategoryButton>(this, GUICardDeck::PAGE_CONTEXT[nIndex].text(), nColor);
        button->setSize(_width, _width);
        button->move(0, Border + nIndex * _width);
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDeckPageControl::onButton});
        _buttons.append(button);
    }
    drawFrame();
    updateAmounts();
    for (const Literal& sNews :
         {GameNotificationEventCardStack::TYPE, GameNotificationEventCardDeckBoosterAmount::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews, {this, &GUICardDeckPageControl::onNews});
}

void GUICardDeckPageControl::drawFrame()
{
    const Rounding corners(4, 4, 4, 4);
    Pen(this).drawRoundRect(0, 0, _width, _height, corners, UtilsColor::COLOR_QUEUE_BACKGROUND);
    Pen outline(ShapePool::getShape(this).get());
    outline.lineStyle(1, UtilsColor::COLOR_QUEUE_OUTLINE);
    outline.drawRoundRect(0, 0, _width, _height, corners);
    for (double y = Border; y <= _height - Border; y += _width)
        outline.drawLine(0, y, _width, y);
}

void GUICardDeckPageControl::onNews()
{
    // A new player has no bar yet. He gets it with his first cards.
    show();
    updateAmounts();
}

void GUICardDeckPageControl::updateAmounts()
{
    constexpr auto& Contexts = GUICardDeck::PAGE_CONTEXT;
    const Ref<Data_v_card_deck_booster_amount>& packs = DataStorage::dataVirtualCardDeckBoosterAmount();
    // The first context is that of the packs. The others are categories of cards.
    int amounts[std::size(Contexts)] = {packs ? packs->sumBooster : 0};
    for (const Ref<Data_v_card_stack>& stack : DataStorage::dataVectCardStack()->getElements<Data_v_card_stack>()) {
        const Data_card* card = UtilsCard::getCard(stack->card_id);
        const auto context = card ? std::ranges::find(Contexts, card->category, &Literal::text) : std::end(Contexts);
        if (context != std::end(Contexts))
            amounts[context - Contexts] += int(stack->getPlayableCardAmount());
    }
    for (int i = 0; i < int(std::size(amounts)); ++i)
        _buttons[i]->setAmount(amounts[i]);
    if (!packs)
        return;
    if (const int nBefore = std::exchange(_nPacks, packs->sumBooster); nBefore >= 0 && _nPacks > nBefore)
        showNewPacks();
}

// Lets the packs' button flash. While a window such as the shop lies above it, tries again before each frame, until the
// player can see it.
void GUICardDeckPageControl::showNewPacks()
{
    if (Controller::spWindows()->numChildren() > 0)
        NextFrame::getInstance()->callBefore({this, &GUICardDeckPageControl::showNewPacks});
    else
        _buttons.front()->flash();
}

void GUICardDeckPageControl::onButton(const ElementEvent& event)
{
    // Lets the player see his press before the card book follows.
    constexpr double UntilSeen = 0.25;
    _nCurrentTabIndex = int(_buttons.indexOf(as<GUICardDeckCategoryButton>(event.element())));
    delayedCall(UntilSeen, {this, &GUICardDeckPageControl::showChoice});
}

void GUICardDeckPageControl::showChoice()
{
    resetAllPressedHighlights();
    _buttons[_nCurrentTabIndex]->showPressedHighlight(true);
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUICardDeckPageControl::resetAllPressedHighlights()
{
    for (const Ref<GUICardDeckCategoryButton>& button : _buttons)
        button->showPressedHighlight(false);
}
