#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/controls/PanelRead.h"

class Data_lottery_booth_ticket;
class GameNotificationEventLotteryBoothTicket;

// The club's scratch cards that it has not cashed yet, and what the player does with them. The gateway decides what
// each one brings.
class ScratchCards : public EventDispatcher {
public:
    using Ticket = Data_lottery_booth_ticket;

    // Tells that other cards lie there, or that the player may do something else with them.
    static constexpr Literal CHANGED = u"scratchCardsChanged";
    // Tells by a GameDataEvent that the club has got what a card brings.
    static constexpr Literal REDEEMED = u"scratchCardRedeemed";

    ScratchCards();

    void load();
    PanelRead& reading() { return _reading; }
    bool bIsLoaded() const { return _bIsLoaded; }

    // Returns the cards that are not cashed yet. The last one lies on top: those that are scratched already come first.
    const QList<Ref<Ticket>>& stack() const { return _stack; }
    Ref<Ticket> top() const { return _stack.isEmpty() ? nullptr : _stack.last(); }

    // Whether an order is on its way. Until its answer comes, a second one is not made.
    bool bIsBusy() const { return _writing.isRunning(); }
    bool bIsBuying() const { return _bIsBuying && bIsBusy(); }
    // Scratches the ticket on top.
    void scratch();
    void redeem();
    void buy(int nAmount);

private:
    void onTickets(const Ref<DataVect>& rows);
    void write(Order (*order)(qint64 nCard), const QString& sStatusAfter);
    void onWritten(const Ref<DataVect>& rows, qint64 nId, const QString& sStatus);
    void onBought(const Ref<DataVect>& rows);
    void onRefused();

    void onNews(const GameNotificationEventLotteryBoothTicket& event);
    // Takes over what the news tell of a ticket.
    void take(const Ref<Ticket>& ticket);
    void put(const Ref<Ticket>& ticket);
    void tell() { dispatchEvent(Event(CHANGED)); }

    QList<Ref<Ticket>> _stack;
    bool _bIsLoaded = false;
    bool _bIsBuying = false;
    // The id of the redeemed ticket whose prize is still to be told; 0 for none.
    qint64 _nRedeemed = 0;
    PanelRead _reading;
    PendingWrite _writing;
};
