#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/controls/PanelRead.h"

class Data_lottery_booth_ticket;
class GameNotificationEventLotteryBoothTicket;

// The scratch cards whose prizes the club has not collected yet, and what the player does with them. The gateway
// decides what each one brings.
class ScratchCards : public EventDispatcher {
public:
    using Ticket = Data_lottery_booth_ticket;

    // Tells that the stack has changed, or that a call has begun or ended.
    static constexpr Literal CHANGED = u"scratchCardsChanged";
    // Tells by a GameDataEvent that the club has got what a card brings.
    static constexpr Literal REDEEMED = u"scratchCardRedeemed";

    ScratchCards();

    void load();
    // Returns the read of the cards. The owner gives it the panel that shows whether it still loads or has failed.
    PanelRead& reading() { return _reading; }
    bool bIsLoaded() const { return _bIsLoaded; }

    // Returns the cards. The last one lies on top. Scratched cards lie above whole ones.
    const QList<Ref<Ticket>>& stack() const { return _stack; }
    Ref<Ticket> top() const { return _stack.isEmpty() ? nullptr : _stack.last(); }

    // Whether an order is on its way. Until its answer comes, a second one is not made.
    bool bIsBusy() const { return _writing.isRunning(); }
    bool bIsBuying() const { return _bIsBuying && bIsBusy(); }
    // Tells the gateway that the card on top is scratched.
    void scratch();
    // Collects what the card on top brings.
    void redeem();
    void buy(int nAmount);

private:
    void onTickets(const Ref<DataVect>& rows);
    // Sends an order for the card on top.
    void send(Order (*order)(qint64 nCard), const QString& sStatusAfter);
    void onDone(const Ref<DataVect>& rows, qint64 nId, const QString& sStatus);
    void onBought(const Ref<DataVect>& rows);
    void onRefused();

    void onNews(const GameNotificationEventLotteryBoothTicket& event);
    // Takes over what the news tell of a ticket.
    void takeOver(const Ref<Ticket>& ticket);
    void addToStack(const Ref<Ticket>& ticket);
    void tellChange() { dispatchEvent(Event(CHANGED)); }

    QList<Ref<Ticket>> _stack;
    bool _bIsLoaded = false;
    bool _bIsBuying = false;
    // The id of the redeemed ticket whose prize is still to be told; 0 for none.
    qint64 _nRedeemed = 0;
    PanelRead _reading;
    PendingWrite _writing;
};
