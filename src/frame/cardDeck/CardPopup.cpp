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

bool CardPopup::isOpenOrJustClosed(const GUIElement* tapped) const
{
    if (_tapped != tapped)
        return false;
    const bool bIsJustClosed = !_popup;
    // A bubble that is held but not open was closed by something else than a tap, such as another bubble. The next tap
    // may open it again.
    return bIsJustClosed || _popup->bOpen();
}

void CardPopup::show(const Ref<GUICardDetailView>& popup, GUIElement* tapped, const Ref<Data_card>& card)
{
    // An earlier bubble may have closed just now, and the call that close() has delayed would forget the new card.
    cancelDelayedCalls(this);
    if (const Ref<GUICardDetailView> old = std::exchange(_popup, popup))
        old->destroy();
    _tapped = tapped;
    popup->setSize();
    // The first event tells that the player has closed the bubble, the other one that he has played the card.
    popup->addEventListener(ElementEvent::ABORT_EVENT, {this, &CardPopup::close});
    popup->addEventListener(ElementEvent::UPDATE_EVENT, {this, &CardPopup::close});
    popup->openWithCard(card);
}

void CardPopup::close()
{
    constexpr double Moment = 0.5;
    const Ref<GUICardDetailView> popup = std::exchange(_popup, nullptr);
    if (!popup)
        return;
    popup->destroy();
    // The tap that opened the bubble has also selected the card's slot.
    if (const Ref<GUICardSlot> slot = as<GUICardSlot>(_tapped.get()))
        GUIDragManagerCard::getInstance()->unselectSlot(slot);
    delayedCall(Moment, {this, &CardPopup::forgetTapped});
}

void CardPopup::forgetTapped() { _tapped = nullptr; }
