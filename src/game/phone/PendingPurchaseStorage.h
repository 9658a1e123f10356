#pragma once

#include "runtime/services/BillingService.h"

// A purchase of stars, from the player's tap to its end.
struct PendingPurchase {
    enum class State : quint8 {
        // The player has tapped on the product. What the store has sold him before goes first.
        Wanted,
        // The player has the store's dialog before him.
        Selling,
        // The store has not said whether it has sold the product. The phone may have ended the game behind the store's
        // dialog.
        Unsure,
        // The store waits for the player's money: he pays at a till, or asks his parents.
        Unpaid,
        // The store has said no. If its list has the purchase within the next minutes, it was paid all the same.
        Unsold,
        // The store does not sell the product, since the player still has one. Its list must show whether he has paid
        // for that.
        Doubled,
        // The list has no purchase for the product that the player still has. So the store is asked to take the product
        // back, and then sells it anew.
        Clearing,
        // The store has the money, and the game's server shall hear of it.
        Paid,
        // The player reads that an earlier purchase was found.
        Found,
        // The store is asked for the product's price.
        Pricing,
        // The server is asked to book the purchase.
        Booking,
        // The server has decided. The store still counts the product as the player's.
        Settled,
        // The store is asked to let the product be bought again.
        Returning,
        Over,
    };

    StorePurchase purchase;
    // The product with its price of that moment; without an id it is not known.
    StoreProduct product;
    // The account that pays, and gets the stars.
    qint64 nAccount = 0;
    QString sManager = {};
    // The server's time after which the store no longer sells what was ordered.
    qint64 nEndStamp = 0;
    State state = State::Wanted;
};

// Returns the state that remains of a purchase when the player logs out or the program ends.
PendingPurchase::State atRest(PendingPurchase::State state);

// Keeps purchases beyond the end of the program, in the system's store for secrets.
struct PendingPurchaseStorage {
    static constexpr Literal ID_PURCHASE = u"purchase";

    // Whether the system has said what it keeps. Before that nothing may be concluded from it, nor written over it.
    static bool isOpen();
    // Asks the system again for what it has refused to tell, or for room to keep something.
    static void askAgain();
    // Returns the purchases in the order in which they were begun, all at rest. An entry that makes no sense is set
    // aside, and counts as none.
    static QList<PendingPurchase> getPurchases();
    // Keeps the purchases, but for those that would be over at rest. Returns false if the phone refuses them.
    static bool setPurchases(const QList<PendingPurchase>& purchases);
};
