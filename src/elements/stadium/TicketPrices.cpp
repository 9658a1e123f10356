#include "elements/stadium/TicketPrices.h"

#include "game/calls/ArenaController.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

void TicketPrices::constructed()
{
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_SET_TICKET_PRICES,
                                                     {this, &TicketPrices::onAnswer});
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_REFUSED, {this, &TicketPrices::onRefused});
}

TicketPrices::Prices TicketPrices::ofClub()
{
    const Data_club& club = *DataStorage::dataClub();
    return {club.arena_ticketprice_league, club.arena_ticketprice_im, club.arena_ticketprice_friendly,
            club.arena_ticketprice_cup};
}

// Against what was sent last: the player may take back a change before its answer has come.
bool TicketPrices::save()
{
    if (_prices == _stored) {
        if (!_bIsSaving)
            _onSaved();
        return false;
    }
    _stored = _prices;
    _bIsSaving = true;
    ArenaController::getInstance()->setTicketPrices(_prices);
    return true;
}

void TicketPrices::onAnswer()
{
    _bIsSaving = false;
    _onSaved();
}

void TicketPrices::onRefused()
{
    // It may have been another call.
    if (ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_SET_TICKET_PRICES))
        return;
    if (!std::exchange(_bIsSaving, false))
        return;
    _stored = ofClub();
    _onRefusal();
}
