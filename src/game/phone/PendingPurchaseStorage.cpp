#include "game/phone/PendingPurchaseStorage.h"

#include "runtime/storage/SecretStore.h"
#include "runtime/value/Amf3.h"

namespace {

using State = PendingPurchase::State;

Value toValue(const PendingPurchase& pending)
{
    const StorePurchase& purchase = pending.purchase;
    const StoreProduct& product = pending.product;
    const State state = atRest(pending.state);
    return Value::record({{u"productId"_s, purchase.productId},
                          {u"signedData"_s, purchase.signedData},
                          {u"signature"_s, purchase.signature},
                          {u"transactionReceipt"_s, purchase.transactionReceipt},
                          {u"quantity"_s, purchase.quantity},
                          {u"product"_s, product.id},
                          {u"price"_s, product.price},
                          {u"priceText"_s, product.priceText},
                          {u"currency"_s, product.currency},
                          {u"locale"_s, product.locale},
                          {u"account"_s, pending.nAccount},
                          {u"manager"_s, pending.sManager},
                          {u"end"_s, pending.nEndStamp},
                          {u"unsold"_s, state == State::Unsold},
                          {u"unpaid"_s, state == State::Unpaid},
                          {u"settled"_s, state == State::Settled}});
}

PendingPurchase fromValue(const Value& entry)
{
    const auto text = [&](const QString& sName) { return entry[sName].toText(); };
    PendingPurchase pending = {.purchase = {.productId = text(u"productId"_s),
                                            .signedData = text(u"signedData"_s),
                                            .signature = text(u"signature"_s),
                                            .transactionReceipt = text(u"transactionReceipt"_s),
                                            .quantity = entry[u"quantity"_s].toInt()},
                               .product = {.id = text(u"product"_s),
                                           .price = entry[u"price"_s].toNumber(),
                                           .priceText = text(u"priceText"_s),
                                           .currency = text(u"currency"_s),
                                           .locale = text(u"locale"_s)},
                               .nAccount = qint64(entry[u"account"_s].toUInt()),
                               .sManager = text(u"manager"_s),
                               .nEndStamp = qint64(entry[u"end"_s].toUInt())};
    if (!pending.purchase.transactionReceipt.isEmpty())
        pending.state = entry[u"settled"_s].toBool() ? State::Settled : State::Paid;
    else if (entry[u"unsold"_s].toBool())
        pending.state = State::Unsold;
    else
        pending.state = entry[u"unpaid"_s].toBool() ? State::Unpaid : State::Unsure;
    return pending;
}

// Returns the purchases that an entry holds; nothing if it makes no sense.
std::optional<QList<PendingPurchase>> purchasesIn(const QString& sEntry)
{
    const QByteArray stored = SecretStore::current().read(sEntry);
    QList<PendingPurchase> purchases;
    if (stored.isEmpty())
        return purchases;
    const std::optional<Value> list = readAmf3(stored);
    if (!list || !list->isList())
        return std::nullopt;
    for (const Value& entry : list->items())
        purchases.append(fromValue(entry));
    return purchases;
}

} // namespace

PendingPurchase::State atRest(State state)
{
    switch (state) {
    case State::Selling:
        return State::Unsure;
    case State::Found:
    case State::Pricing:
    case State::Booking:
        return State::Paid;
    case State::Returning:
        return State::Settled;
    case State::Wanted:
    case State::Doubled:
    case State::Clearing:
        return State::Over;
    default:
        return state;
    }
}

bool PendingPurchaseStorage::isOpen()
{
    const SecretStore& store = SecretStore::current();
    return !store.isAwaited(ID_PURCHASE) && !store.isAwaited(SecretStore::asideOf(ID_PURCHASE));
}

void PendingPurchaseStorage::askAgain() { SecretStore::current().askAgain(); }

QList<PendingPurchase> PendingPurchaseStorage::getPurchases()
{
    SecretStore& store = SecretStore::current();
    // Older purchases may have been set aside, because the system has told of them only after newer ones were written.
    // They are read first, since setAside() writes over them.
    const QString sAside = SecretStore::asideOf(ID_PURCHASE);
    const QList<PendingPurchase> older = purchasesIn(sAside).value_or(QList<PendingPurchase>());
    const auto kept = purchasesIn(ID_PURCHASE);
    if (!kept)
        store.setAside(ID_PURCHASE);
    const QList<PendingPurchase> all = older + kept.value_or(QList<PendingPurchase>());
    if (!older.isEmpty()) {
        setPurchases(all);
        // From now on the older ones stand in the entry, too. If setAside() has put something else in their place, that
        // stays there.
        if (kept)
            store.write(sAside, {});
    }
    return all;
}

bool PendingPurchaseStorage::setPurchases(const QList<PendingPurchase>& purchases)
{
    Value list = Value::list();
    for (const PendingPurchase& pending : purchases)
        if (atRest(pending.state) != State::Over)
            list.append(toValue(pending));
    const bool bIsEmpty = list.items().isEmpty();
    // An empty entry would be written for nothing at every login.
    const bool bIsKept = bIsEmpty && SecretStore::current().read(ID_PURCHASE).isEmpty();
    return bIsKept || SecretStore::current().write(ID_PURCHASE, bIsEmpty ? QByteArray() : writeAmf3(list));
}
