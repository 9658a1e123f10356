#include "frame/cardDeck/GUICardStackPage.h"

#include "core/events/DragEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "frame/cardDeck/CardPopup.h"
#include "frame/cardDeck/GUICardDeckCardSlot.h"
#include "frame/cardDeck/GUICardInteractionView.h"
#include "frame/cardDeck/GUICardPurchaseView.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

// Returns the open tab of the open card mask, or nullptr.
static const GUICardMaskRegisterCard* maskTab()
{
    const GUICardMaskWindow* mask = GUICardMaskManager::getInstance()->currCardMaskWindow();
    return mask ? mask->currentTab() : nullptr;
}

// Called when the player lets go of a card elsewhere than he has pressed it. One that does not fit the card mask can't
// be lifted, and whoever has tried to drag it there reads so.
static void onReleasedElsewhere(const GUICardDeckCardSlot& slot)
{
    const GUICardMaskRegisterCard* tab = maskTab();
    if (tab && slot.nAmount() > 0 && !slot.bIsItemDraggable() && tab->cardSlot()->bIsBelowPointer())
        tab->cardSlot()->tellRefusal();
}

GUICardStackPage::GUICardStackPage(Sprite* spParent, const QString& sContext, const QList<qint64>& aCardIds)
    : GUICardDeckPage(spParent, sContext),
      _aCardIds(aCardIds),
      _popup(make<CardPopup>())
{}

void GUICardStackPage::show()
{
    constexpr double Width = 91, Height = 130, GapX = 18, GapY = 14;
    GUICardDeckPage::show();
    for (int i = int(_slots.size()); i < _aCardIds.size(); ++i) {
        const auto slot = make<GUICardDeckCardSlot>(this);
        const QPointF place = UtilsCard::getCardPosition(i, Width, Height, GapX, GapY);
        slot->move(place.x(), place.y());
        slot->setSize(Width, Height);
        slot->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardStackPage::onCard});
        slot->addEventListener(PointerEvent::RELEASE_OUTSIDE,
                               {this, [slot = slot.get()] { onReleasedElsewhere(*slot); }});
        _slots.append(slot);
    }
    GUIDragManagerCard* const manager = GUIDragManagerCard::getInstance();
    // A second tap on a card closes its popup, and that unselects the card already.
    manager->bDisableClickDeselection(true);
    manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUICardStackPage::onDropped});
    updateCardStacks();
}

void GUICardStackPage::hide()
{
    GUICardDeckPage::hide();
    _popup->close();
    for (const Ref<GUICardDeckCardSlot>& slot : std::exchange(_slots, {}))
        slot->destroy();
}

GUIDragTargetSlot* GUICardStackPage::getSlot(qint64 nCardId) const
{
    for (const Ref<GUICardDeckCardSlot>& slot : _slots) {
        if (slot->bIsVisible() && slot->card() && slot->card()->card_id == nCardId)
            return slot;
    }
    return nullptr;
}

// Returns the id of the card that lies unplayed in the open card mask, and is missing in its stack; 0 if there is none.
static qint64 cardInMask()
{
    const GUICardMaskRegisterCard* tab = maskTab();
    return tab ? tab->nUnplayedCardId() : 0;
}

// Returns the stack that takes a place on the page; nullptr if the club has never had the card.
static const Data_v_card_stack* stackOf(qint64 nCardId)
{
    const Ref<Data_card> card = UtilsCard::getCard(nCardId);
    const Data_v_card_stack* stack = card ? UtilsCard::getStack(*card) : nullptr;
    return stack && !stack->is_hidden ? stack : nullptr;
}

bool GUICardStackPage::bIsBlank() const { return std::ranges::none_of(_aCardIds, stackOf); }

void GUICardStackPage::updateCardStacks()
{
    const qint64 nCardInMask = cardInMask();
    int nNext = 0;
    for (const qint64 nCardId : _aCardIds) {
        const Data_v_card_stack* stack = stackOf(nCardId);
        // While the page is hidden there are no slots.
        if (!stack || nNext == _slots.size())
            continue;
        const int nAmount = int(stack->getPlayableCardAmount()) - (nCardInMask == nCardId ? 1 : 0);
        const Ref<GUICardDeckCardSlot> slot = _slots[nNext++];
        slot->show();
        slot->bIsDisabled(false);
        slot->showStack(UtilsCard::getCard(nCardId), std::max(nAmount, 0), !stack->card_not_usable);
    }
    for (; nNext < _slots.size(); ++nNext) {
        _slots[nNext]->hide();
        _slots[nNext]->bIsDisabled(true);
    }
}

void GUICardStackPage::markDraggableCards(const DragItemPolicyCardMask* policy)
{
    for (const Ref<GUICardDeckCardSlot>& slot : _slots) {
        if (slot->bIsVisible())
            slot->markAsDraggable(policy && slot->card() && policy->checkCardData(*slot->card()));
    }
}

void GUICardStackPage::onCard(const ElementEvent& event)
{
    const Ref<GUICardDeckCardSlot> slot = as<GUICardDeckCardSlot>(event.element());
    // A card in flight was dropped, or this tap has moved it into the card mask: then there is nothing to open.
    if (GUIDragManagerCard::getInstance()->bHasItemsOnTheirWay())
        return;
    if (_bHasJustDropped)
        return GUIDragManagerCard::getInstance()->unselectSlot(slot);
    // The popup opens over the other page, or over the card mask beside a page that lies alone.
    const QString sAlign = side() == PageSide::Right ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT;
    if (slot->nAmount() == 0 && UtilsCard::cardShopAvailable(slot->card()->card_id))
        _popup->open<GUICardPurchaseView>(slot, sAlign, slot->card());
    else
        _popup->open<GUICardInteractionView>(slot, sAlign, slot->card());
    // A popup that has just been closed does not open again. Then the slot must not stay selected either.
    if (!_popup->bOpen())
        GUIDragManagerCard::getInstance()->unselectSlot(slot);
}

void GUICardStackPage::onDropped()
{
    constexpr double Moment = 0.5;
    // The player goes on in the card mask. His tap there must play the card, and not close the bubble first.
    _popup->close();
    _bHasJustDropped = true;
    delayedCall(Moment, {this, &GUICardStackPage::forgetDrop});
}

void GUICardStackPage::forgetDrop() { _bHasJustDropped = false; }

void GUICardStackPage::onCardDeckHide() { _popup->close(); }
