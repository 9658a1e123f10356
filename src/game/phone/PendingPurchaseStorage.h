#pragma once

#include "runtime/services/BillingService.h"

// A purchase of stars, from the player's tap to its end.
struct PendingPurchase {
    enum class State : quint8 {
        // The player has tapped on it. What the store has sold him before goes first.
        Wanted,
        // The player has the store's dialog before him.
        Selling,
        // The store has not said whether it has sold it. The phone may have ended the game behind the store's dialog.
        Unsure,
        // The store waits for the player's money: he pays at a till, or asks his parents.
        Unpaid,
        // The store has said no. Its list proves it.
        Unsold,
        // The store says that the player still has one, and is asked for it once more.
        Doubled,
        // It knows nothing of that one, and is to take it back.
        Clearing,
        // The store has the money, and the game's server shall hear of it.
        Paid,
        // The player reads that it was found.
        Found,
        // The store tells its price.
        Pricing,
        // The server is asked to book it.
        Booking,
        // The server has decided. The store still counts it as the player's.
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
    // The server's time after which the store sells it no more.
    qint64 nEndStamp = 0;
    State state = State::Wanted;
};

// What remains of it when the player logs out or the program ends.
PendingPurchase::State atRest(PendingPurchase::State state);

// Keeps them beyond the end of the program, in the system's store for secrets.
struct PendingPurchaseStorage {
    static constexpr Literal ID_PURCHASE = u"purchase";

    // The system has said what it keeps. Before that nothing may be concluded from it, nor written over it.
    static bool isOpen();
    // In the order in which they were begun, and all at rest. An entry that makes no sense is set aside, and counts as
    // none.
    static QList<PendingPurchase> getPurchases();
    // Keeps the purchases, but for those that would be over at rest.
    static void setPurchases(const QList<PendingPurchase>& purchases);

    // How long the store may take to sell what is ordered now.
    static qint64 latestSale();
};
