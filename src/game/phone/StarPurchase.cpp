#include "game/phone/StarPurchase.h"

#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "runtime/services/PhoneServices.h"

namespace {

// Errors of the store: it is busy with something else, or the player still has such a product.
constexpr Literal BUSY = u"6";
constexpr Literal STILL_OWNED = u"7";

// How long the store may take where it does not wait for the player.
constexpr double Timeout = 20'000;

BillingService& store() { return *PhoneServices::getInstance()->billing; }

bool isSound(const StorePurchase& purchase)
{
    return purchase.error.isEmpty() && !purchase.transactionReceipt.isEmpty() && !purchase.signedData.isEmpty();
}

} // namespace

using enum PendingPurchase::State;

// Each step says: in this state, when this happens, the purchase comes into that state, and this is done.
const StarPurchase::Step StarPurchase::Steps[] = {
    // Wanted: the player has tapped on the product.
    {Wanted, On::Turn, Selling, &StarPurchase::sell},
    {Wanted, On::Barred, Over, &StarPurchase::tellObstacle},
    {Wanted, On::Replaced, Over},
    // Without the store's list, something that is paid already could be paid again.
    {Wanted, On::NoList, Over, &StarPurchase::tellFailed},
    {Wanted, On::NotNoted, Over, &StarPurchase::tellNotNoted},

    // Selling: the player has the store's dialog before him. Unless the phone has noted who buys, another manager could get
    // the stars after the program has ended.
    {Selling, On::NotNoted, Over, &StarPurchase::tellNotNoted},
    {Selling, On::Sold, Pricing, &StarPurchase::price},
    {Selling, On::Unpaid, Unpaid, &StarPurchase::tellUnpaid},
    {Selling, On::Cancelled, Over},
    {Selling, On::Unsold, Unsold, &StarPurchase::tellFailed},
    {Selling, On::StillOwned, Doubled, &StarPurchase::askForListAgain},
    // The player is back from the store's dialog, whose answer may never come.
    {Selling, On::Waking, Selling, &StarPurchase::askForListAgain},
    {Selling, On::Missing, Unsure},
    {Selling, On::NoList, Unsure},

    // Unsure: nobody knows whether the store has sold the product. The dialog's answer may come after the store's list.
    {Unsure, On::Sold, Paid},
    {Unsure, On::Unpaid, Unpaid, &StarPurchase::tellUnpaid},
    {Unsure, On::Cancelled, Over},
    {Unsure, On::Unsold, Unsold, &StarPurchase::tellFailed},
    {Unsure, On::StillOwned, Doubled, &StarPurchase::askForListAgain},
    {Unsure, On::Expired, Over},
    // Unpaid: the store waits for the player's money.
    {Unpaid, On::Sold, Paid},
    {Unpaid, On::Cancelled, Over},
    {Unpaid, On::Unsold, Unsold},
    {Unpaid, On::Expired, Over},
    // Unsold: the store has said no, but its list may show soon that the player has paid.
    {Unsold, On::Sold, Paid},
    {Unsold, On::Expired, Over},

    // Doubled: the store does not sell the product, since the player still has one.
    {Doubled, On::Turn, Clearing, &StarPurchase::giveBack},
    {Doubled, On::Barred, Over, &StarPurchase::tellObstacle},
    {Doubled, On::Replaced, Over},
    {Doubled, On::NoList, Over, &StarPurchase::tellFailed},
    // Clearing: the store is asked to take that one back, and then sells the product anew.
    {Clearing, On::Returned, Selling, &StarPurchase::sellAgain},
    {Clearing, On::Busy, Clearing, &StarPurchase::pause},
    {Clearing, On::Again, Clearing, &StarPurchase::giveBack},
    {Clearing, On::Refused, Over, &StarPurchase::tellFailed},
    {Clearing, On::Silence, Over, &StarPurchase::tellFailed},

    // Paid: the store has the money. An earlier purchase is Found until the player has read of it.
    {Paid, On::Turn, Found, &StarPurchase::tellFound},
    {Found, On::Read, Pricing, &StarPurchase::price},
    // After a sleep of the phone the booking does not wait for the player any more.
    {Found, On::Waking, Pricing, &StarPurchase::price},
    // Pricing: the store is asked for the price, which the booking needs.
    {Pricing, On::Priced, Booking, &StarPurchase::book},
    {Pricing, On::Refused, Paid, &StarPurchase::tellFailed},
    {Pricing, On::Silence, Paid, &StarPurchase::tellFailed},
    {Booking, On::Booked, Returning, &StarPurchase::giveBack},
    {Booking, On::NeverBooked, Returning, &StarPurchase::tellRefused},
    {Booking, On::NotBooked, Paid, &StarPurchase::tellFailed},

    // Settled: the server has decided. The store still has to forget the purchase: Returning.
    {Settled, On::Turn, Returning, &StarPurchase::giveBack},
    {Settled, On::Returned, Over},
    {Settled, On::Missing, Over},
    {Returning, On::Returned, Over},
    {Returning, On::Busy, Returning, &StarPurchase::pause},
    {Returning, On::Again, Returning, &StarPurchase::giveBack},
    {Returning, On::Refused, Settled},
    {Returning, On::Silence, Settled},
};

// Whether something is being done about the order just now. Such a state ends with the program. atRest() returns what
// then remains: of Booking it is Paid, of Clearing nothing.
static bool isUnderWay(const PendingPurchase& order) { return order.state != atRest(order.state); }

// Whether the order only waits for its turn to be sold.
static bool isToBeSold(const PendingPurchase& order) { return order.state == Wanted || order.state == Doubled; }

const StarPurchase::Step* StarPurchase::stepOf(const Order* order, On on)
{
    const auto* const step = std::ranges::find_if(
        Steps, [&](const Step& each) { return order && each.state == order->state && each.on == on; });
    return step == std::end(Steps) ? nullptr : step;
}

bool StarPurchase::happen(int nId, On on)
{
    Order* const order = find(nId);
    const Step* const step = stepOf(order, on);
    if (!step)
        return false;
    const State before = std::exchange(order->state, step->next);
    // The phone keeps each purchase in the state that remains of it at rest.
    const bool bIsToBeSaved = atRest(before) != atRest(order->state);
    // What the store calls a failure may have been paid, and its list may not know yet.
    constexpr qint64 Lag = 10 * 60;
    if (order->state == Unsold)
        order->nEndStamp = RemoteServiceTime::getInstance()->getTime() + Lag;
    // The order is copied, since the action may end it.
    const Order now = *order;
    if (now.state == Over)
        _orders.removeIf([&](const Order& each) { return each.nId == nId; });
    const bool bIsNoted = !bIsToBeSaved || save();
    if (now.state == Selling && !bIsNoted)
        happen(nId, On::NotNoted);
    else if (step->act)
        (this->*step->act)(now);
    // The list that is on its way may be older than this answer.
    if (_nAwaitedList != 0 && (on == On::Sold || on == On::Returned))
        askForList();
    return true;
}

StarPurchase::Order* StarPurchase::findExpecting(int nId, On on)
{
    Order* const order = find(nId);
    if (stepOf(order, on))
        return order;
    qInfo("StarPurchase: answer %d was not expected by purchase %d in state %d", int(on), nId,
          order ? int(order->state) : int(Over));
    return nullptr;
}

void StarPurchase::handleAnswer(int nId, On on)
{
    if (!findExpecting(nId, on))
        return;
    happen(nId, on);
    giveTurns();
}

// The round

void StarPurchase::buy(const StoreProduct& product)
{
    if (isBuying())
        return;
    // If a round for all purchases is under way, it goes on with all of them.
    const bool bIsRoundForAll = isRunning() && _sProductId.isEmpty();
    beginRound(bIsRoundForAll ? QString() : product.id);
    // Stores give up a payment that has not come after three days.
    constexpr qint64 LatestPayment = 3 * 24 * 60 * 60;
    add({.purchase = {.productId = product.id},
         .product = product,
         .nEndStamp = RemoteServiceTime::getInstance()->getTime() + LatestPayment});
    askForList();
    giveTurns();
}

void StarPurchase::resumeAll()
{
    if (!isRunning()) {
        beginRound({});
        askForList();
    } else {
        for (const Order& order : QList(_orders))
            happen(order.nId, On::Waking);
    }
    giveTurns();
}

void StarPurchase::goOn()
{
    const auto found = std::ranges::find(_orders, Found, &Order::state);
    handleAnswer(found == _orders.end() ? 0 : found->nId, On::Read);
}

void StarPurchase::stop()
{
    _nAccount = _nAwaitedList = 0;
    _listTimeout.stop();
    _timeout.stop();
    _server->drop();
    for (Order& order : _orders)
        order.state = atRest(order.state);
    _orders.removeIf([](const Order& order) { return order.state == Over; });
    // Without an account nobody gets a turn. This only tells that the player no longer buys.
    giveTurns();
}

void StarPurchase::beginRound(const QString& sProductId)
{
    _nAccount = DataStorage::dataAccount()->account_id;
    _sProductId = sProductId;
    _bIsFoundTold = _bIsFailureTold = false;
    // The player may have unlocked his phone since.
    PendingPurchaseStorage::askAgain();
    loadKept();
    for (Order& order : _orders) {
        order.bHadTurn = false;
        order.nBusy = 0;
    }
    // The system may have refused to keep the purchases the last time.
    save();
}

// Takes over the purchases that the phone has kept, which it may tell only after the login. They were begun before all
// others.
void StarPurchase::loadKept()
{
    if (_bIsLoaded || !PendingPurchaseStorage::isOpen())
        return;
    _bIsLoaded = true;
    QList<Order> orders;
    for (const PendingPurchase& pending : PendingPurchaseStorage::getPurchases())
        orders.append(Order{pending, ++_nLastId});
    _orders = orders + _orders;
}

void StarPurchase::giveTurns()
{
    while (_nAccount != 0 && !isBusy()) {
        Order* const order = nextInTurn();
        if (!order)
            break;
        order->bHadTurn = true;
        const Order* const other = obstacle(*order);
        order->nObstacle = other ? other->nId : 0;
        happen(order->nId, other ? On::Barred : On::Turn);
    }
    if (const bool bIsBuying = isBuying(); std::exchange(_bWasBuying, bIsBuying) != bIsBuying)
        dispatchEvent(Event(CHANGE));
}

// Returns the order that comes next: what was sold before goes first.
StarPurchase::Order* StarPurchase::nextInTurn()
{
    const auto isSold = [this](const Order& order) {
        if (order.bHadTurn)
            return false;
        // The store can forget what is settled, whoever has bought it.
        if (order.state == Settled)
            return order.bIsListed;
        const bool bIsInRound = _sProductId.isEmpty() || order.purchase.productId == _sProductId;
        return order.state == Paid && order.nAccount == _nAccount && bIsInRound;
    };
    auto found = std::ranges::find_if(_orders, isSold);
    if (found == _orders.end())
        found = std::ranges::find_if(_orders, isToBeSold);
    return found == _orders.end() ? nullptr : &*found;
}

// Whether the next turn has to wait.
bool StarPurchase::isBusy() const
{
    const auto holdsUp = [](const Order& order) { return isUnderWay(order) && !isToBeSold(order); };
    return _nAwaitedList != 0 || std::ranges::any_of(_orders, holdsUp);
}

// Once the player has his stars, he waits no more: only the client cares that the store forgets the purchase.
bool StarPurchase::isBuying() const
{
    return std::ranges::any_of(_orders,
                               [](const Order& order) { return order.state != Returning && isUnderWay(order); });
}

bool StarPurchase::isRunning() const { return _nAwaitedList != 0 || std::ranges::any_of(_orders, isUnderWay); }

void StarPurchase::add(const PendingPurchase& pending)
{
    Order order = {pending, ++_nLastId};
    order.nAccount = _nAccount;
    order.sManager = DataStorage::dataAccount()->alias;
    order.bIsListed = pending.state == Paid;
    _orders.append(order);
    save();
}

StarPurchase::Order* StarPurchase::find(int nId)
{
    const auto found = std::ranges::find(_orders, nId, &Order::nId);
    return found == _orders.end() ? nullptr : &*found;
}

bool StarPurchase::save() const
{
    return _bIsLoaded && PendingPurchaseStorage::setPurchases(QList<PendingPurchase>(_orders.begin(), _orders.end()));
}

// Returns the order that stands in the way. The store has one of each product, and gives it to nobody else before its
// first owner has got his stars.
const StarPurchase::Order* StarPurchase::obstacle(const Order& wanted) const
{
    if (!isToBeSold(wanted))
        return nullptr;
    const auto isInTheWay = [&](const Order& order) {
        if (order.nId == wanted.nId || order.purchase.productId != wanted.purchase.productId)
            return false;
        // The store has refused to sell another one: any order that may have been paid can be the reason.
        if (wanted.state == Doubled)
            return order.state == Unsure || order.state == Unpaid || order.state == Unsold || order.state == Paid;
        // The store has not been asked yet, so only a purchase of another manager that it surely knows counts. What the
        // player has paid himself is booked first, in this order's place.
        const bool bIsSold = order.state == Paid && order.bIsListed;
        return order.nAccount != _nAccount && (order.state == Unpaid || bIsSold);
    };
    const auto found = std::ranges::find_if(_orders, isInTheWay);
    return found == _orders.end() ? nullptr : &*found;
}

// The store's list

void StarPurchase::askForList()
{
    const int nAsked = _nAwaitedList = ++_nListsAsked;
    const auto onOwned = [=, this](const QString& sError, const QList<StorePurchase>& owned) {
        if (nAsked == _nAwaitedList)
            onList(sError, owned);
        else
            qInfo("StarPurchase: a list has come that nobody waits for");
    };
    store().loadOwned({this, onOwned});
    // No answer counts like an error.
    _listTimeout.start(Timeout, {this, [this] { onList(BillingService::UNSUPPORTED, {}); }});
}

void StarPurchase::onList(const QString& sError, const QList<StorePurchase>& owned)
{
    _nAwaitedList = 0;
    _listTimeout.stop();
    loadKept();
    for (Order& order : _orders)
        order.bIsListed = !order.purchase.transactionReceipt.isEmpty() &&
                          std::ranges::any_of(owned, [&](const StorePurchase& purchase) {
                              return purchase.transactionReceipt == order.purchase.transactionReceipt;
                          });
    for (const StorePurchase& purchase : owned)
        if (sError.isEmpty() && isSound(purchase))
            adopt(purchase);
    const qint64 nNow = RemoteServiceTime::getInstance()->getTime();
    // Before the phone has told which purchases it keeps, nothing can be concluded from the list: what is paid already
    // could be given back, or paid once more. Nor would the phone keep what is sold now.
    for (const Order& order : QList(_orders)) {
        const bool bIsExpired = stepOf(&order, On::Expired) && order.nEndStamp < nNow;
        if (!sError.isEmpty())
            happen(order.nId, On::NoList);
        else if (!_bIsLoaded)
            happen(order.nId, On::NotNoted);
        else if (!order.bIsListed)
            happen(order.nId, bIsExpired ? On::Expired : On::Missing);
    }
    giveTurns();
}

// Takes up a purchase that was sold while nobody listened: it belongs to the player who has ordered such a one, or else
// to the one who is here. Who has ordered is known once the phone has told which purchases it keeps.
void StarPurchase::adopt(const StorePurchase& purchase)
{
    if (!_bIsLoaded)
        return;
    const auto isKnown = [&](const Order& order) {
        return order.purchase.transactionReceipt == purchase.transactionReceipt;
    };
    if (std::ranges::any_of(_orders, isKnown))
        return;
    // Of several orders for the product the latest one gets the sale.
    for (qsizetype i = _orders.size() - 1; i >= 0; --i)
        if (_orders[i].purchase.productId == purchase.productId && takeSale(_orders[i].nId, purchase))
            return;
    add({.purchase = purchase, .product = {}, .state = Paid});
}

// Buy

void StarPurchase::sell(const Order& order)
{
    store().purchase(order.purchase.productId,
                     {this, [this, nId = order.nId](const QString& sError, const StorePurchase& purchase) {
                          onSale(nId, sError, purchase);
                      }});
}

void StarPurchase::sellAgain(const Order& order)
{
    Order* const again = find(order.nId);
    // An answer to the first try does not count for this one.
    again->nId = ++_nLastId;
    again->bIsSecondTry = true;
    sell(*again);
}

void StarPurchase::onSale(int nId, const QString& sError, const StorePurchase& purchase)
{
    const Order* const order = find(nId);
    if (sError.isEmpty() && isSound(purchase)) {
        if (!findExpecting(nId, On::Sold))
            return;
        if (purchase.productId != order->purchase.productId)
            return onOtherSale(purchase);
        takeSale(nId, purchase);
        // If the player has stopped waiting for the purchase, no round is under way that would book it.
        const bool bNeedsRound = _nAccount != 0 && !isRunning();
        return bNeedsRound ? resumeAll() : giveTurns();
    }
    const bool bIsOwned = sError == STILL_OWNED && order && !order->bIsSecondTry && isAwaited(*order);
    const On on = sError.isEmpty()                      ? On::Unpaid
                  : sError == BillingService::CANCELLED ? On::Cancelled
                  : bIsOwned                            ? On::StillOwned
                                                        : On::Unsold;
    // The dialog has ended without a sale, so the attempt is closed in the store.
    if (on == On::Cancelled || on == On::Unsold)
        store().finish(purchase);
    handleAnswer(nId, on);
}

// Takes up a sale that is not the expected one: the player may have paid just now for what he has ordered at a till.
// The store's list tells what becomes of the latest order.
void StarPurchase::onOtherSale(const StorePurchase& purchase)
{
    if (_nAccount == 0)
        return;
    adopt(purchase);
    // All purchases have their turn in this round, that of the sold product included.
    _sProductId.clear();
    resumeAll();
}

bool StarPurchase::isAwaited(const Order& order) const
{
    // The store's list may have ended the state Selling before the dialog's answer comes. The player still waits then,
    // unless another purchase has come since.
    const bool bIsLatest = order.nAccount == _nAccount && order.nId == _nLastId;
    return order.state == Selling || (bIsLatest && !isBuying());
}

bool StarPurchase::takeSale(int nId, const StorePurchase& purchase)
{
    Order* const order = find(nId);
    if (!stepOf(order, On::Sold))
        return false;
    order->purchase = purchase;
    order->bIsListed = true;
    // An order that comes from the dialog goes on at once, and needs no turn. Others get one.
    order->bHadTurn = order->state == Selling;
    return happen(nId, On::Sold);
}

// Book

void StarPurchase::price(const Order& order)
{
    const int nId = order.nId;
    if (!order.product.id.isEmpty()) {
        happen(nId, On::Priced);
        return;
    }
    const auto onProducts = [=, this](const QString&, const QList<StoreProduct>& products) {
        if (products.isEmpty())
            return handleAnswer(nId, On::Refused);
        if (Order* const priced = findExpecting(nId, On::Priced))
            priced->product = products.first();
        happen(nId, On::Priced);
        giveTurns();
    };
    store().loadProducts({order.purchase.productId}, {this, onProducts});
    happenAfter(Timeout, nId, On::Silence);
}

void StarPurchase::book(const Order& order)
{
    using Answer = StarBooking::Answer;
    _server->send(order, {this, [this, nId = order.nId](Answer booked) {
                              handleAnswer(nId, booked == Answer::Booked    ? On::Booked
                                                : booked == Answer::Refused ? On::NeverBooked
                                                                            : On::NotBooked);
                          }});
}

// Give back

void StarPurchase::giveBack(const Order& order)
{
    const int nId = order.nId;
    // In the state Clearing the store knows no purchase that could be closed, only the product.
    if (order.state == Returning) {
        // The store takes back by the product. If this purchase is not in its list, that could hit another one of which
        // nobody has heard yet.
        if (!order.bIsListed) {
            happen(nId, On::Refused);
            return;
        }
        store().finish(order.purchase);
    }
    const auto onAnswer = [=, this](const QString& sError) {
        constexpr int MoreTries = 3;
        Order* const returned = find(nId);
        const bool bIsBusy = sError == BUSY && returned && returned->nBusy++ < MoreTries;
        handleAnswer(nId, sError.isEmpty() ? On::Returned : bIsBusy ? On::Busy : On::Refused);
    };
    store().consume(order.purchase.productId, {this, onAnswer});
    happenAfter(Timeout, nId, On::Silence);
}

void StarPurchase::pause(const Order& order)
{
    constexpr double Second = 1000;
    happenAfter(Second, order.nId, On::Again);
}

void StarPurchase::happenAfter(double nMilliseconds, int nId, On on)
{
    _timeout.start(nMilliseconds, {this, [=, this] {
                                       if (happen(nId, on))
                                           giveTurns();
                                   }});
}

// Tell

void StarPurchase::tellFound(const Order& order)
{
    for (const Order& other : QList(_orders))
        if (other.purchase.productId == order.purchase.productId)
            happen(other.nId, On::Replaced);
    if (std::exchange(_bIsFoundTold, true))
        happen(order.nId, On::Read);
    else
        _onNews(News::Found, order);
}

void StarPurchase::tellRefused(const Order& order)
{
    // The server will never book the purchase, so the store need not keep it for that.
    _onNews(News::Refused, order);
    giveBack(order);
}

// Tells of a failure, unless another manager has logged in meanwhile: it does not concern him.
void StarPurchase::tellFailed(const Order& order)
{
    if (order.nAccount == _nAccount && !std::exchange(_bIsFailureTold, true))
        _onNews(News::Failed, order);
}

void StarPurchase::tellNotNoted(const Order& order) { _onNews(News::NotNoted, order); }

void StarPurchase::tellUnpaid(const Order& order)
{
    if (order.nAccount == _nAccount)
        _onNews(News::Unpaid, order);
}

void StarPurchase::tellObstacle(const Order& order)
{
    const Order other = *find(order.nObstacle);
    _onNews(other.nAccount == _nAccount ? News::Unpaid : News::OfAnother, other);
}
