#include "elements/stadium/TicketPrices.h"

#include "game/calls/ArenaController.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

namespace {

// The prices on their way to the server. They outlive the page on which they were chosen.
struct SentPrices : Object {
    std::array<qint64, TicketPrices::MATCH_TYPES.size()> prices = {};
};

bool isOnItsWay() { return ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_SET_TICKET_PRICES); }

} // namespace

void TicketPrices::constructed()
{
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_SET_TICKET_PRICES,
                                                     {this, &TicketPrices::onAnswer});
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_REFUSED, {this, &TicketPrices::onRefused});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE, {this, &TicketPrices::onClub});
}

TicketPrices::Prices TicketPrices::stored()
{
    if (isOnItsWay())
        return perLogin<SentPrices>()->prices;
    const Data_club& club = *DataStorage::dataClub();
    return {club.arena_ticketprice_league, club.arena_ticketprice_im, club.arena_ticketprice_friendly,
            club.arena_ticketprice_cup};
}

// Compares the prices with those that were sent last, not with the club's: the player may take back a change before its
// answer has come.
bool TicketPrices::save(const QString& sLoading)
{
    if (!bIsEdited()) {
        // While the last prices are still being saved, onAnswer() will call _onSaved().
        if (!_bIsSaving)
            _onSaved();
        return false;
    }
    _stored = _prices;
    _bIsSaving = true;
    perLogin<SentPrices>()->prices = _prices;
    ArenaController::getInstance()->setTicketPrices(_prices, sLoading);
    return true;
}

void TicketPrices::onAnswer()
{
    // Leaves the answer to another page if that one has sent the prices.
    if (!std::exchange(_bIsSaving, false))
        return;
    takeOver();
    _onSaved();
}

void TicketPrices::takeOver()
{
    const Prices before = std::exchange(_stored, stored());
    for (std::size_t i = 0; i < before.size(); ++i)
        if (_prices[i] == before[i])
            _prices[i] = _stored[i];
}

// Takes over the prices that the player has set elsewhere: on another phone, or in another window here. Each is a later
// choice than one that still waits to be saved on this page.
void TicketPrices::onClub()
{
    if (isOnItsWay())
        return;
    const Prices before = std::exchange(_stored, stored());
    if (_stored == before)
        return;
    for (std::size_t i = 0; i < before.size(); ++i)
        if (_stored[i] != before[i])
            _prices[i] = _stored[i];
    _onOtherPrices();
}

void TicketPrices::onRefused()
{
    // While the last prices are still on their way, it was another call that was refused.
    if (isOnItsWay())
        return;
    const Prices before = _stored;
    // The refused prices stay on the page, so that the player can send them again. takeOver() would replace them, since
    // they are the ones that were sent.
    if (std::exchange(_bIsSaving, false))
        _stored = stored();
    else
        takeOver();
    if (_stored != before)
        _onOtherPrices();
}
