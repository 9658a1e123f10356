#pragma once

#include "game/phone/PendingPurchaseStorage.h"
#include "game/phone/StarBooking.h"
#include "runtime/base/Event.h"
#include "runtime/time/Clock.h"

// The way of each purchase from the store to the player's stars: the store takes the money, the game's server books the
// stars, and only then the store may forget the purchase. Each purchase has a state. The table Steps says which state
// comes next when something happens: an answer of the store or the server, the end of a time, the purchase's turn. What
// the table does not name changes nothing.
//
// A turn takes a purchase as far as it comes now: it is sold, booked or given back. In a round each has one turn, one
// after the other. A round begins after a login, when the phone wakes up, and when the player wants to buy. Before it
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
        // Nothing was bought, because the phone does not note who buys.
        NotNoted,
        // The store waits for the player's money.
        Unpaid,
        // Another manager has not finished buying the same product. The news are about his purchase.
        OfAnother,
    };

    explicit StarPurchase(const Ref<StarBooking>& server = make<StarBooking>()) : _server(server) {}

    // Sets the function that tells the player.
    void onNews(const Callback<News, const PendingPurchase&>& onNews) { _onNews = onNews; }

    // Buys a product. Does nothing while the player buys something else.
    void buy(const StoreProduct& product);
    // Goes on with all purchases, after the player has logged in or the phone has woken up.
    void resumeAll();
    // Goes on with the purchase of which News::Found has told, once the player has read that.
    void goOn();
    // Stops at the logout. What is paid waits for the player.
    void stop();
    // Whether the player waits for a purchase.
    bool isBuying() const;
    // Whether any purchase is under way, also one for which the player need not wait.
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
        // The order is not in the store's list.
        Missing,
        // The order is not in the store's list, and too old to be sold any more.
        Expired,
        // There is no list from which anything can be concluded.
        NoList,
        // The phone refuses to note who buys, or to tell who has bought before.
        NotNoted,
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
        // The server's answers. What is not booked can be tried again.
        Booked,
        NeverBooked,
        NotBooked,
    };
    // A purchase as it goes through its states.
    struct Order : PendingPurchase {
        int nId = 0;
        // Whether the store's latest list has the purchase.
        bool bIsListed = false;
        bool bHadTurn = false;
        bool bIsSecondTry = false;
        // How often the store was busy when it should take the product back.
        int nBusy = 0;
        // The other order that keeps this one from being sold; 0 for none.
        int nObstacle = 0;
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

    // Begins a round for the purchases of a product; without one for all.
    void beginRound(const QString& sProductId);
    void loadKept();
    // Gives the next orders their turns, until one has to wait for an answer.
    void giveTurns();
    Order* nextInTurn();
    bool isBusy() const;
    void add(const PendingPurchase& pending);
    Order* find(int nId);
    // Returns the order that keeps the store from selling this one, or nullptr.
    const Order* obstacle(const Order& wanted) const;
    // Returns whether the phone keeps the purchases.
    bool save() const;

    // Changes the order's state as the table says. Returns whether the event was expected. An order that is over leaves
    // _orders, so a loop over them needs a copy of the list.
    bool happen(int nId, On on);
    // Lets an answer happen, and the orders after it go on.
    void handleAnswer(int nId, On on);
    // Returns the order; nullptr, and a line in the log, if it does not expect this now.
    Order* findExpecting(int nId, On on);

    void askForList();
    // Does the same as an action of the table Steps.
    void askForListAgain(const Order& /*order*/) { askForList(); }
    void onList(const QString& sError, const QList<StorePurchase>& owned);
    void adopt(const StorePurchase& purchase);
    // Takes over what the store has sold for the order. Returns whether it was sold for this one.
    bool takeSale(int nId, const StorePurchase& purchase);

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
    void happenAfter(double nMilliseconds, int nId, On on);

    void tellFound(const Order& order);
    void tellRefused(const Order& order);
    void tellFailed(const Order& order);
    void tellNotNoted(const Order& order);
    void tellUnpaid(const Order& order);
    void tellObstacle(const Order& order);

    const Ref<StarBooking> _server;
    Callback<News, const PendingPurchase&> _onNews;
    // The account that buys; 0 while nobody is logged in.
    qint64 _nAccount = 0;
    QList<Order> _orders;
    // Whether the purchases that the phone keeps are among the orders by now.
    bool _bIsLoaded = false;
    bool _bWasBuying = false;
    int _nLastId = 0;
    // The product whose purchases have their turn; when empty, all have.
    QString _sProductId;
    // Whether the player was told of these in the present round. He need not read the same twice.
    bool _bIsFoundTold = false;
    bool _bIsFailureTold = false;

    // The number of the latest question for the store's list, while its answer is awaited; else 0.
    int _nAwaitedList = 0;
    int _nListsAsked = 0;
    Timer _listTimeout;
    Timer _timeout;
};
