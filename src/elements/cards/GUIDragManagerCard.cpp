#include "elements/cards/GUIDragManagerCard.h"

#include "elements/cards/CardBook.h"
#include "elements/cards/GUICardSlot.h"
#include "game/records/DataCard.h"

// Lets a card that is dropped where no slot takes it go back to its place in the book.
GUIDragManagerCard::GUIDragManagerCard()
    : GUIDragManagerClick([](const Data* data) -> GUIDragTargetSlot* {
          const auto* card = as<const Data_card>(data);
          return card ? CardBook::current().getDefaultSlot(*card) : nullptr;
      })
{}

void GUIDragManagerCard::freeInstance()
{
    GUIDragManagerCard* const manager = getInstance();
    manager->unselectSlot();
    manager->disableDragging();
    manager->removeAllTargetSlots();
}

void GUIDragManagerCard::constructed()
{
    GUIDragManagerClick::constructed();
    disableDragging();
}

bool GUIDragManagerCard::isCardSelected(const Data_card& card) const
{
    const auto* slot = as<GUICardSlot>(slotCurrent());
    const Ref<Data_card> selected = slot ? slot->dataCard() : nullptr;
    return selected && selected->card_id == card.card_id;
}

void GUIDragManagerCard::pushToCardMask(const Ref<Data_card>& card, GUICardSlot* cardMaskSlot)
{
    GUIDragTargetSlot* const deckSlot = CardBook::current().getDefaultSlot(*card);
    if (hasTargetSlot(deckSlot) && deckSlot->itemData()) {
        switchItemsBetweenSlots(deckSlot, cardMaskSlot);
    } else {
        // The card's page is not open, so there is nothing to move.
        clearSlot(cardMaskSlot);
        cardMaskSlot->setItemData(card);
    }
    unselectSlot();
}

void GUIDragManagerCard::onSlotClicked(const ElementMouseEvent& event)
{
    _bIsTapped = true;
    GUIDragManagerClick::onSlotClicked(event);
    _bIsTapped = false;
}

void GUIDragManagerCard::selectSlot(GUIDragTargetSlot* slotClicked)
{
    // The base class would take the selection back.
    if (_bIsTapped && _bDisableClickDeselection && slotCurrent() == slotClicked)
        return;
    GUIDragManagerClick::selectSlot(slotClicked);
}
