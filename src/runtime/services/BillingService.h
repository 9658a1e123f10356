#pragma once

#include "runtime/services/PhoneService.h"

#include <QList>
#include <QString>

// A product as the phone's store knows it.
struct StoreProduct {
    QString id = {};
    // The price in the player's currency.
    double price = 0;
    // The price as the store writes it for the player.
    QString priceText = {};
    QString currency = {};
    QString locale = {};
};

struct StorePurchase {
    QString productId = {};
    // The purchase's data, as the store has signed them.
    QString signedData = {};
    QString signature = {};
    // The receipt, by which the client knows the purchase again.
    QString transactionReceipt = {};
    // The error code; empty for a purchase that is in order.
    QString error = {};
    int quantity = 1;
};

// Sells products through the phone's store. The first argument of each answer is the store's error code; an empty one
// means success. This class itself stands for a phone without a store, and answers everything with UNSUPPORTED.
class BillingService : public PhoneService {
public:
    static constexpr Literal UNSUPPORTED = u"unsupported";
    // The "error" of a purchase that the player gave up.
    static constexpr Literal CANCELLED = u"cancelled";

    using Done = Callback<const QString&>;
    using ProductsDone = Callback<const QString&, const QList<StoreProduct>&>;
    using PurchaseDone = Callback<const QString&, const StorePurchase&>;
    using PurchasesDone = Callback<const QString&, const QList<StorePurchase>&>;

    // Connects to the store. The key checks the signatures of purchases.
    virtual void setUp(const QString& publicKey, const Done& done);
    virtual void loadProducts(const QStringList& ids, const ProductsDone& done);
    virtual void purchase(const QString& productId, const PurchaseDone& done);
    // Asks for the purchases that are paid and not consumed yet, also for those of which an earlier run never heard.
    virtual void loadOwned(const PurchasesDone& done);
    // Uses up a product that was bought. Then it can be bought again.
    virtual void consume(const QString& productId, const Done& done);
    // Closes a purchase in the store, once its stars are booked or it has come to nothing. That does not consume the
    // product.
    virtual void finish(const StorePurchase&) {}
};

// A store that takes no money, for tests and for trying out the shop. It sells what it is told to, and fails when told
// to.
class ScriptedBillingService : public BillingService {
public:
    // The store's code for a product that must be consumed before it can be bought again.
    static constexpr Literal ALREADY_OWNED = u"7";

    // The products of the store. While there are none, it has every product that it is asked for.
    QList<StoreProduct> products;
    // The purchases that were bought and not consumed yet.
    QList<StorePurchase> owned;
    // The calls with their product ids: "purchase stars_100".
    QStringList calls;

    // Lets the next call of that name fail with an error: "setUp", "loadProducts", "purchase", "loadOwned" or
    // "consume".
    void failNext(const QString& call, const QString& error) { _failures.append({call, error}); }

    bool isSupported() const override { return true; }
    void setUp(const QString& publicKey, const Done& done) override;
    void loadProducts(const QStringList& ids, const ProductsDone& done) override;
    void purchase(const QString& productId, const PurchaseDone& done) override;
    void loadOwned(const PurchasesDone& done) override;
    void consume(const QString& productId, const Done& done) override;
    void finish(const StorePurchase& purchase) override;

private:
    // Notes the call. Returns the error with which it is to fail; an empty text for none.
    QString noteCall(const QString& call, const QString& ids = {});
    QList<StorePurchase>::iterator findOwned(const QString& productId);

    QList<std::pair<QString, QString>> _failures;
};
