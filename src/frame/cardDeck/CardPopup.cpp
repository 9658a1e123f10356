#include "frame/cardDeck/CardPopup.h"

#include "core/events/ElementEvent.h"
#include "elements/cards/GUICardSlot.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "frame/cardDeck/GUICardDetailView.h"
#include "game/records/DataCard.h"
#include "runtime/time/Tween.h"

CardPopup::~CardPopup()
{
    if (_popup)
        _popup->destroy();
}

bool CardPopup::bOpen() const { return _popup != nullptr; }

bool CardPopup::isDeaf(const GUIElement* tapped) const
{
    // Nothing is heard when another bubble closes the popup, or a change of the screen behind the book. Then the card
    // takes taps at once.
    const bool bIsGone = _popup && !_popup->bOpen();
    return _tapped == tapped && !bIsGone;
}

void CardPopup::show(const Ref<GUICardDetailView>& popup, GUIElement* tapped, const Ref<Data_card>& card)
{
    cancelDelayedCalls(this);
    if (const Ref<GUICardDetailView> old = std::exchange(_popup, popup))
        old->destroy();
    _tapped = tapped;
    popup->setSize();
    popup->addEventListener(ElementEvent::ABORT_EVENT, {this, &CardPopup::onClosed});
    popup->addEventListener(ElementEvent::UPDATE_EVENT, {this, &CardPopup::onClosed});
    popup->openWithCard(card);
}

void CardPopup::close() { onClosed(); }

void CardPopup::onClosed()
{
    constexpr double Deaf = 0.5;
    const Ref<GUICardDetailView> popup = std::exchange(_popup, nullptr);
    if (!popup)
        return;
    popup->destroy();
    // The tap that opened the popup has selected the card's slot. The player has only looked at it, so it is selected
    // no longer.
    if (const Ref<GUICardSlot> slot = as<GUICardSlot>(_tapped.get()))
        GUIDragManagerCard::getInstance()->unselectSlot(slot);
    delayedCall(Deaf, {this, &CardPopup::forget});
}

void CardPopup::forget() { _tapped = nullptr; }
