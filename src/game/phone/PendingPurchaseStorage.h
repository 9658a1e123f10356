#pragma once

#include "runtime/services/BillingService.h"

// A purchase of stars that is not over yet.
struct PendingPurchase {
    // Without a receipt the store was asked to sell, and nobody knows yet whether it has.
    StorePurchase purchase;
    // With its price of that moment; without an id it is not known.
    StoreProduct product;
    // Who pays, and gets the stars.
    qint64 nAccount = 0;
    // The game's server has decided about it. Only the store still counts it as the player's.
    bool bIsSettled = false;

    bool bIsPaid() const { return !purchase.transactionReceipt.isEmpty(); }
};

// Keeps them beyond the end of the program, in the system's store for secrets.
struct PendingPurchaseStorage {
    static constexpr Literal ID_PURCHASE = u"purchase";

    // In the order in which they were begun. An entry that makes no sense is set aside, and counts as none.
    static QList<PendingPurchase> getPurchases();
    static void setPurchases(const QList<PendingPurchase>& purchases);
};
