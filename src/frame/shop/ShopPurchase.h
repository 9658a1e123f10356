#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

// An order that is paid in stars.
struct ShopOrder {
    Order order;
    // The name of the loading state while the order is on its way.
    QString sLoading;
};

// Lets the player buy one thing at a time: the parts of the shop lock themselves while isRunning(), and ask again at
// each CHANGE. The shop may close before the answer comes: it still counts.
class ShopPurchase : public EventDispatcher {
public:
    // The event that tells that a purchase has begun or ended, also one with real money or for the stadium.
    static constexpr Literal CHANGE = u"change";

    static ShopPurchase* getInstance();

    // Starts a purchase. The caller gets the answer; a refusal is told to the player.
    void start(const ShopOrder& order, const ResponseCallback& onBought);
    bool isRunning() const;
    // Tells the listeners to ask isRunning() again. Called for orders that others send.
    void tellChange() { dispatchEvent(Event(CHANGE)); }

protected:
    void constructed() override;

private:
    PendingWrite _order;
};
