#include "views/career/screens/tombola/ScratchCards.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "game/gateway/TombolaGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataLottery.h"

static qsizetype placeOf(const QList<Ref<ScratchCards::Ticket>>& tickets, qint64 nId)
{
    const auto found = std::ranges::find_if(
        tickets, [&](const Ref<ScratchCards::Ticket>& ticket) { return ticket->lottery_booth_ticket_id == nId; });
    return found == tickets.end() ? -1 : found - tickets.begin();
}

ScratchCards::ScratchCards()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventLotteryBoothTicket::TYPE,
                                                        {this, &ScratchCards::onNews});
    NotificationSystem::getInstance()->addEventListener(NotificationEvent::MISSED, {this, &ScratchCards::load});
}

void ScratchCards::load()
{
    _reading.start(&TombolaGateway::scratchCards, {this, &ScratchCards::onTickets}, {this, &ScratchCards::tellChange},
                   u"loadLotteryTickets"_s);
    tellChange();
}

void ScratchCards::onTickets(const Ref<DataVect>& rows)
{
    _bIsLoaded = true;
    _stack.clear();
    for (const Ref<Ticket>& ticket : rows->getElements<Ticket>())
        addToStack(ticket);
    // If the news have not told of a redeemed card yet, they were lost with the answer to that order.
    const Ref<Ticket> redeemed = rows->getElementById<Ticket>(std::exchange(_nRedeemed, 0));
    if (redeemed && redeemed->status == Ticket::STATUS_REDEEMED)
        dispatchEvent(GameDataEvent(REDEEMED, redeemed));
    tellChange();
}

// Adds a ticket, unless it is used up. A scratched one comes to lie on top, a whole one on the other whole ones.
void ScratchCards::addToStack(const Ref<Ticket>& ticket)
{
    if (ticket->status != Ticket::STATUS_CREATED && ticket->status != Ticket::STATUS_SCRATCHED)
        return;
    const auto firstScratched = std::ranges::find_if(
        _stack, [](const Ref<Ticket>& other) { return other->status == Ticket::STATUS_SCRATCHED; });
    _stack.insert(ticket->status == Ticket::STATUS_CREATED ? firstScratched : _stack.end(), ticket);
}

void ScratchCards::scratch() { send(&TombolaGateway::scratch, Ticket::STATUS_SCRATCHED); }

void ScratchCards::redeem() { send(&TombolaGateway::redeem, Ticket::STATUS_REDEEMED); }

void ScratchCards::send(Order (*order)(qint64 nCard), const QString& sStatusAfter)
{
    if (!top() || bIsBusy())
        return;
    _bIsBuying = false;
    const qint64 nId = top()->lottery_booth_ticket_id;
    if (sStatusAfter == Ticket::STATUS_REDEEMED)
        _nRedeemed = nId;
    const auto onResult = [=, this](const Ref<DataVect>& rows) { onDone(rows, nId, sStatusAfter); };
    _writing.start(order(nId), {this, onResult}, {this, &ScratchCards::onRefused});
    tellChange();
}

void ScratchCards::onDone(const Ref<DataVect>& rows, qint64 nId, const QString& sStatus)
{
    // An answer without meta data stands for one that was lost. Its news are lost as well, so the cards are read anew.
    if (rows->meta().keys().isEmpty())
        return load();
    // The card is looked up, since a free one may have come to lie on top of it meanwhile. A redeemed card is taken
    // away by its news, which also bring the prize.
    const qsizetype nPlace = placeOf(_stack, nId);
    if (sStatus == Ticket::STATUS_SCRATCHED && nPlace >= 0) {
        const Ref<Ticket> ticket = _stack.takeAt(nPlace);
        ticket->status = sStatus;
        addToStack(ticket);
    }
    tellChange();
}

void ScratchCards::buy(int nAmount)
{
    if (bIsBusy())
        return;
    _bIsBuying = true;
    _writing.start(TombolaGateway::buyScratchCards(nAmount), {this, &ScratchCards::onBought},
                   {this, &ScratchCards::onRefused}, u"buy_tickets"_s);
    tellChange();
}

void ScratchCards::onBought(const Ref<DataVect>& rows)
{
    // The answer was lost, as in onDone().
    if (rows->meta().keys().isEmpty())
        return load();
    onTickets(rows);
}

void ScratchCards::onRefused()
{
    _nRedeemed = 0;
    load();
}

void ScratchCards::onNews(const GameNotificationEventLotteryBoothTicket& event)
{
    // The stack gets a copy, since onDone() changes its tickets.
    takeOver(as<Ticket>(event.dataLotteryBoothTicket()->clone()));
    tellChange();
}

void ScratchCards::takeOver(const Ref<Ticket>& ticket)
{
    const qsizetype nPlace = placeOf(_stack, ticket->lottery_booth_ticket_id);
    if (nPlace < 0)
        return addToStack(ticket);
    if (ticket->status == Ticket::STATUS_CREATED) {
        _stack[nPlace] = ticket;
        return;
    }
    // Puts a scratched card on top. A redeemed one does not come back.
    _stack.removeAt(nPlace);
    addToStack(ticket);
    if (ticket->status != Ticket::STATUS_REDEEMED)
        return;
    _nRedeemed = 0;
    dispatchEvent(GameDataEvent(REDEEMED, ticket));
}
