#pragma once

#include "game/phone/PendingPurchaseStorage.h"
#include "game/phone/StarBooking.h"
#include "runtime/base/Event.h"
#include "runtime/time/Clock.h"

// The way of a purchase from the store to the player's stars: the store takes the money, the game's server books the
// stars, and only then the store may forget the purchase. Each purchase has a state, and the table in the source file
// says what becomes of it: when the store or the server answers, when time passes, and when its turn comes. What the
// table does not expect changes nothing.
//
// The purchases take their turns after a login, when the phone wakes up, and when the player wants to buy. Before that
// the store is asked for its list of what it has sold and not got back.
class StarPurchase : public EventDispatcher {
public:
    // Tells that the player has begun to buy, or is done with it.
    static constexpr Literal CHANGE = u"change";

    enum class News : quint8 {
        // A purchase was found that was paid before. It waits for goOn().
        Found,
        // The server does not accept the purchase.
        Refused,
        // The product could not be bought or booked now. What was paid is tried again later.
        Failed,
        // The store waits for the player's money.
        Unpaid,
        // Another manager is not done with buying the same product. The news are about his purchase.
        OfAnother,
    };

    explicit StarPurchase(const Ref<StarBooking>& server = make<StarBooking>()) : _server(server) {}

    // Sets the function that tells the player.
    void onNews(const Callback<News, const PendingPurchase&>& onNews) { _onNews = onNews; }

    // Buys a product. Does nothing while the player buys something else.
    void buy(const StoreProduct& product);
    // Goes through all purchases, after the player has logged in or the phone has woken up.
    void scan();
    void goOn();
    // Stops at the logout. What is paid waits for the player.
    void stop();
    bool isBuying() const;
    // Whether a purchase is under way, also while the client only looks after older ones, of which the player needs to
    // know nothing.
    bool isRunning() const;

private:
    using State = PendingPurchase::State;
    // The events in the life of a purchase.
    enum class On : quint8 {
        // The order has its turn.
        Turn,
        // The order would have its turn, but the same product is under way already.
        Barred,
        // A purchase that was paid before is booked in the order's place.
        Replaced,
        // The phone has woken up.
        Waking,
        // The player has read that an earlier purchase was found.
        Read,
        // The store's list: the order is not in it, is not in it and too late for it, or there is no list.
        Missing,
        Expired,
        NoList,
        // The answers of the store's dialog.
        Sold,
        Unpaid,
        Cancelled,
        Unsold,
        StillOwned,
        // The store's other answers.
        Priced,
        Returned,
        Busy,
        Refused,
        // No answer came in time.
        Silence,
        // The pause is over.
        Again,
        // The server's answers.
        Booked,
        NeverBooked,
        NotBooked,
    };
    struct Order : PendingPurchase {
        int nId = 0;
        // Whether the store's latest list has the purchase.
        bool bIsListed = false;
        bool bHadTurn = false;
        bool bIsSecondTry = false;
        int nBusy = 0;
    };
    struct Step {
        State state;
        On on;
        State next;
        // The action that comes with the change of state; nullptr for none.
        void (StarPurchase::*act)(const Order& order) = nullptr;
    };
    static const Step Steps[];
    static const Step* stepOf(const Order* order, On on);

    void begin(const QString& sProductId);
    void load();
    void next();
    Order* nextInTurn();
    bool isBusy() const;
    void add(const PendingPurchase& pending);
    Order* find(int nId);
    // Returns the order that keeps the store from selling this one, or nullptr.
    const Order* obstacle(const Order& wanted) const;
    void save() const;

    // Changes the order's state as the table says. Returns whether the event was expected.
    bool happen(int nId, On on);
    // Handles an answer of the store as happen() does, and logs one that was not expected.
    void answer(int nId, On on);
    Order* expecting(int nId, On on);

    void look();
    void lookAgain(const Order& /*order*/) { look(); }
    void onList(const QString& sError, const QList<StorePurchase>& owned);
    void adopt(const StorePurchase& purchase);
    // Takes over what the store has sold for the order. Returns whether it was sold for this one.
    bool take(int nId, const StorePurchase& purchase);

    void sell(const Order& order);
    void sellAgain(const Order& order);
    void onSale(int nId, const QString& sError, const StorePurchase& purchase);
    void onOtherSale(const StorePurchase& purchase);
    // Whether the player still waits for what becomes of the order.
    bool isAwaited(const Order& order) const;
    void price(const Order& order);
    void book(const Order& order);
    void giveBack(const Order& order);
    void pause(const Order& order);
    void await(int nId, On on, double nMilliseconds);

    void tellFound(const Order& order);
    void tellRefused(const Order& order);
    void tellFailed(const Order& order);
    void tellUnpaid(const Order& order);
    void tellObstacle(const Order& order);

    const Ref<StarBooking> _server;
    Callback<News, const PendingPurchase&> _onNews;
    // The account that buys; 0 while nobody is logged in.
    qint64 _nAccount = 0;
    QList<Order> _orders;
    bool _bIsLoaded = false;
    bool _bWasBuying = false;
    int _nLastId = 0;
    // The order that keeps the one whose turn has come from being sold; 0 for none.
    int _nObstacle = 0;
    // The product whose purchases have their turn; when empty, all have.
    QString _sProductId;
    // Whether the player was told of these in the present round, so that he does not read the same twice.
    bool _bIsFoundTold = false;
    bool _bIsFailureTold = false;

    // The number of the latest question for the store's list, while its answer is awaited.
    int _nLook = 0;
    int _nLooks = 0;
    Timer _listPatience;
    Timer _patience;
};
