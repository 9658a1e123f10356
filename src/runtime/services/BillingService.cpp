/*
 * Answers the requests of the shop in two ways: as a phone without a store, which refuses each
 * with UNSUPPORTED, and as a scripted store that lives in memory. The scripted one first notes a
 * request in calls and takes the failure planned for it, if there is one. It then changes its list
 * of owned purchases at once, while the answer follows through answer() in a later turn. So
 * dropping an answer does not undo a purchase: loadOwned() still finds it.
 */
#include "runtime/services/BillingService.h"

void BillingService::setUp(const QString&, const Done& done)
{
    answer([done] { done(UNSUPPORTED); });
}

void BillingService::loadProducts(const QStringList&, const ProductsDone& done)
{
    answer([done] { done(UNSUPPORTED, {}); });
}

void BillingService::purchase(const QString& productId, const PurchaseDone& done)
{
    // The code goes into the purchase too, for listeners that look only there.
    answer([done, productId] { done(UNSUPPORTED, {.productId = productId, .error = UNSUPPORTED}); });
}

void BillingService::loadOwned(const PurchasesDone& done)
{
    answer([done] { done(UNSUPPORTED, {}); });
}

void BillingService::consume(const QString&, const Done& done)
{
    answer([done] { done(UNSUPPORTED); });
}

// Uses up the earliest failure planned for this name, so two planned for "purchase" make the next
// two purchases fail, in their order.
QString ScriptedBillingService::noteCall(const QString& call, const QString& ids)
{
    calls.append(ids.isEmpty() ? call : call + u' ' + ids);
    const auto planned =
        std::find_if(_failures.begin(), _failures.end(), [&](const auto& failure) { return failure.first == call; });
    if (planned == _failures.end())
        return {};
    // Copied first, since erasing destroys the entry.
    const QString error = planned->second;
    _failures.erase(planned);
    return error;
}

QList<StorePurchase>::iterator ScriptedBillingService::findOwned(const QString& productId)
{
    return std::find_if(owned.begin(), owned.end(),
                        [&](const StorePurchase& purchase) { return purchase.productId == productId; });
}

void ScriptedBillingService::setUp(const QString&, const Done& done)
{
    answer([done, error = noteCall(u"setUp"_s)] { done(error); });
}

void ScriptedBillingService::loadProducts(const QStringList& ids, const ProductsDone& done)
{
    const QString error = noteCall(u"loadProducts"_s, ids.join(u' '));
    QList<StoreProduct> found;
    // Made-up prices follow the place in this request: "b" costs $1.99 when asked for after "a",
    // but $0.99 when asked for alone.
    for (const QString& id : ids) {
        const auto product = std::find_if(products.begin(), products.end(), [&](const auto& p) { return p.id == id; });
        if (product != products.end())
            found.append(*product);
        else if (products.isEmpty())
            // Makes up a product: the first one costs $0.99, the next one $1.99.
            found.append({id, double(found.size()) + 0.99, u'$' + QString::number(found.size()) + u".99"_s, u"USD"_s,
                          u"en_US@currency=USD"_s});
    }
    answer([done, error, found] { done(error, error.isEmpty() ? found : QList<StoreProduct>()); });
}

void ScriptedBillingService::purchase(const QString& productId, const PurchaseDone& done)
{
    // A planned failure goes before ALREADY_OWNED.
    QString error = noteCall(u"purchase"_s, productId);
    if (error.isEmpty() && findOwned(productId) != owned.end())
        error = ALREADY_OWNED;
    StorePurchase purchase = {.productId = productId, .error = error};
    if (error.isEmpty()) {
        // By the time the receipt also differs from those of earlier runs.
        purchase.transactionReceipt =
            u"receipt-"_s + QString::number(qint64(Clock::current().wallTime())) + u'-' + QString::number(calls.size());
        // The count includes this purchase, which noteCall() has just added: bought right after a
        // first setUp(), it gets "TEST-2".
        purchase.signedData = uR"({"orderId":"TEST-%3","productId":"%1","purchaseToken":"%2"})"_s
                                  .arg(productId, purchase.transactionReceipt)
                                  .arg(calls.size());
        purchase.signature = u"signed"_s;
        owned.append(purchase);
    }
    answer([done, purchase] { done(purchase.error, purchase); });
}

void ScriptedBillingService::loadOwned(const PurchasesDone& done)
{
    const QString error = noteCall(u"loadOwned"_s);
    // Copies the list now, so a purchase made before the answer arrives is not in it.
    answer([done, error, found = error.isEmpty() ? owned : QList<StorePurchase>()] { done(error, found); });
}

void ScriptedBillingService::consume(const QString& productId, const Done& done)
{
    const QString error = noteCall(u"consume"_s, productId);
    // Consuming what is not owned changes nothing and still succeeds.
    if (const auto purchase = findOwned(productId); error.isEmpty() && purchase != owned.end())
        owned.erase(purchase);
    answer([done, error] { done(error); });
}

// The purchase stays in owned, so buying the product again is refused until consume().
void ScriptedBillingService::finish(const StorePurchase& purchase) { noteCall(u"finish"_s, purchase.productId); }
