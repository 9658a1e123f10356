#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "game/phone/PendingPurchaseStorage.h"
#include "runtime/base/Event.h"
#include "runtime/time/Clock.h"

#include <QSet>

// The way of a purchase from the store to the player's stars: the store takes the money, the game's server books the stars, and
// only then the store may forget the purchase. Whatever happens on this way, it goes on with the next attempt, for the account
// that has paid.
//
//     find    what the store counts as the player's and the server does not know yet goes first, instead of a new purchase
//     buy     the store sells
//     book    the server credits the stars; asked again about the same receipt, it credits nothing twice
//     finish  the store lets the product be bought again
class StarPurchase : public EventDispatcher {
public:
    // An attempt has begun or ended.
    static constexpr Literal CHANGE = u"change";

    enum class News {
        // A purchase that was paid before. It waits for goOn().
        Found,
        // The server does not accept it.
        Refused,
        // It could not be bought or booked now. What was paid is tried again later.
        Failed,
    };

    // Who tells the player.
    void onNews(const Callback<News>& onNews) { _onNews = onNews; }
    void deviceId(const QString& sDeviceId) { _sDeviceId = sDeviceId; }

    // While an attempt runs, both do nothing.
    void buy(const StoreProduct& product);
    // Only looks for what is not over.
    void scan();
    void goOn();
    // He has logged out. What is paid waits for him.
    void stop();
    bool isRunning() const { return _attempt; }

private:
    void begin(const StoreProduct& wanted);
    void findOwned();
    void onOwned(const QString& sError, const QList<StorePurchase>& owned);
    void adopt(const QList<StorePurchase>& owned);
    // Keeps only what is paid.
    void dropOrders();
    void next();

    void order();
    void onOrdered(const QString& sError, const StorePurchase& purchase);

    // By value, for these two change the list that it comes from.
    void book(PendingPurchase pending);
    void onProduct(const QList<StoreProduct>& products);
    void send();
    void onBooked(const Ref<DataVect>& records);

    void finish(PendingPurchase pending);
    void consume();
    void onConsumed(const QString& sError);

    void fail();
    void end();
    void save() const { PendingPurchaseStorage::setPurchases(_purchases); }
    // None when it is over.
    PendingPurchase* paid(const QString& sReceipt);

    Callback<News> _onNews;
    QString _sDeviceId;
    // All that is on its way belongs to it, and reaches nobody after its end.
    Ref<Object> _attempt;
    qint64 _nAccount = 0;
    // What the player wants to buy; without an id this is only a scan.
    StoreProduct _wanted;
    QList<PendingPurchase> _purchases;
    // The receipt of the purchase that is being worked on.
    QString _sCurrent;
    bool _bIsWaiting = false;
    bool _bIsTold = false;
    bool _bIsBooked = false;
    bool _bIsSecondOrder = false;
    // Which the store would not let go of in this attempt.
    QSet<QString> _kept;
    int _nTries = 0;
    Timer _pause;
    PendingWrite _booking;
};
