#include "game/phone/PendingPurchaseStorage.h"

#include "runtime/storage/SecretStore.h"
#include "runtime/value/Amf3.h"

namespace {

Value toValue(const PendingPurchase& pending)
{
    const StorePurchase& purchase = pending.purchase;
    const StoreProduct& product = pending.product;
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
                          {u"settled"_s, pending.bIsSettled}});
}

PendingPurchase fromValue(const Value& entry)
{
    const auto text = [&](const QString& sName) { return entry[sName].toText(); };
    return {.purchase = {.productId = text(u"productId"_s),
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
            .bIsSettled = entry[u"settled"_s].toBool()};
}

} // namespace

QList<PendingPurchase> PendingPurchaseStorage::getPurchases()
{
    SecretStore& store = SecretStore::current();
    const QByteArray stored = store.read(ID_PURCHASE);
    if (stored.isEmpty())
        return {};
    QList<PendingPurchase> purchases;
    const std::optional<Value> list = readAmf3(stored);
    if (!list || !list->isList()) {
        store.setAside(ID_PURCHASE);
        return {};
    }
    for (const Value& entry : list->items())
        purchases.append(fromValue(entry));
    return purchases;
}

void PendingPurchaseStorage::setPurchases(const QList<PendingPurchase>& purchases)
{
    Value list = Value::list();
    for (const PendingPurchase& pending : purchases)
        list.append(toValue(pending));
    // An empty entry would be written for nothing at every login.
    if (!purchases.isEmpty() || !SecretStore::current().read(ID_PURCHASE).isEmpty())
        SecretStore::current().write(ID_PURCHASE, purchases.isEmpty() ? QByteArray() : writeAmf3(list));
}
