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
    QString transactionReceipt = {};
    // The error code; empty for a purchase that is in order.
    QString error = {};
    int quantity = 1;
};

// Sells products through the phone's store. Answers carry an error code of the store; an empty one means success.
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
    // Asks for what the player has paid for and not consumed yet, also for what an earlier run never heard of.
    virtual void loadOwned(const PurchasesDone& done);
    // Lets the product be bought again.
    virtual void consume(const QString& productId, const Done& done);
    // Closes a purchase in the store.
    virtual void finish(const StorePurchase&) {}
};

// A store without money: sells what it is told to and fails when told to, for tests and for trying out the shop.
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
    // Notes the call and returns the error that is planned for it.
    QString begin(const QString& call, const QString& ids = {});
    QList<StorePurchase>::iterator findOwned(const QString& productId);

    QList<std::pair<QString, QString>> _failures;
};
