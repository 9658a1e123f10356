#pragma once

#include "game/phone/StarPurchase.h"

#include <QHash>

// Sells stars through the phone's store while somebody is logged in, and tells the player what became of his money. It
// knows the products; StarPurchase leads each purchase from the store to the player's stars.
class InAppBillingManager : public EventDispatcher {
public:
    // Tells that the player has begun to buy, or is done with it. Meanwhile he can buy nothing else.
    static constexpr Literal CHANGE = StarPurchase::CHANGE;

    static InAppBillingManager* getInstance();

    // Begins to sell, after a login.
    void init();
    // Ends the sales at the logout.
    void deinit();

    // Buys a product that was loaded before. A popup tells the player if that fails.
    void purchaseProduct(const QString& sProductId);
    // Whether the player waits for a purchase.
    bool isPurchasing() const { return _purchase->isBuying(); }

    // Asks the store for these products, their prices above all. done() tells whether it has answered
    // without an error.
    void loadProducts(const QStringList& aProductIds, const Callback<bool>& done);
    // Returns nullptr for a product that the store does not sell.
    const StoreProduct* getAppStoreProduct(const QString& sProductId) const;

protected:
    void constructed() override;

private:
    // Connects to the phone's store.
    void setUp();
    void onSetUp(const QString& sError);
    // Finds out the id of the phone, which the game's server gets with each purchase.
    void askForDeviceId();
    void onSuspend() { _bWasSuspended = true; }
    void onActivate();
    void onNews(StarPurchase::News news, const PendingPurchase& purchase);

    const Ref<StarBooking> _booking = make<StarBooking>();
    const Ref<StarPurchase> _purchase = make<StarPurchase>(_booking);
    // The loaded products by their ids.
    QHash<QString, StoreProduct> _products;
    // Whether somebody is logged in, between init() and deinit().
    bool _bIsRunning = false;
    bool _bWasSuspended = false;
    // How often the set-up was tried again since the program has begun.
    int _nRetries = 0;
    Timer _setUpTimeout;
};
