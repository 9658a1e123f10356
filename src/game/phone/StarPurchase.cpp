#include "game/phone/StarPurchase.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/RemoteService.h"
#include "core/util/MathUtils.h"
#include "game/phone/ConversionTracking.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/services/PhoneServices.h"

namespace {

// The store is busy with something else.
constexpr Literal BUSY = u"6";
constexpr Literal STILL_OWNED = u"7";

BillingService& store() { return *PhoneServices::getInstance()->billing; }

// As the server expects it: the low byte of each character, and a line feed after every 76 letters, also after the last ones.
QString encoded(const QString& sSignedData)
{
    constexpr qsizetype LineLength = 76;
    QByteArray bytes;
    for (const QChar character : sSignedData)
        bytes.append(char(character.unicode() & 0xFF));
    QString text = QString::fromLatin1(bytes.toBase64());
    for (qsizetype end = LineLength; end <= text.size(); end += LineLength + 1)
        text.insert(end, u'\n');
    return text;
}

} // namespace

void StarPurchase::buy(const StoreProduct& product) { begin(product); }

void StarPurchase::scan() { begin({}); }

void StarPurchase::begin(const StoreProduct& wanted)
{
    if (_attempt)
        return;
    _attempt = make<Object>();
    _nAccount = DataStorage::dataAccount()->account_id;
    _wanted = wanted;
    _purchases = PendingPurchaseStorage::getPurchases();
    // The system may have refused to keep it the last time.
    save();
    _sCurrent.clear();
    _kept.clear();
    _bIsWaiting = _bIsTold = _bIsBooked = _bIsSecondOrder = false;
    findOwned();
    dispatchEvent(Event(CHANGE));
}

void StarPurchase::end()
{
    _attempt = nullptr;
    _pause.stop();
    dispatchEvent(Event(CHANGE));
}

void StarPurchase::stop()
{
    if (!_attempt)
        return;
    _booking = {};
    end();
}

void StarPurchase::fail()
{
    const Ref<Object> attempt = _attempt;
    _onNews(News::Failed);
    if (attempt == _attempt)
        end();
}

PendingPurchase* StarPurchase::paid(const QString& sReceipt)
{
    const auto found = std::ranges::find_if(_purchases, [&](const PendingPurchase& pending) {
        return pending.bIsPaid() && pending.purchase.transactionReceipt == sReceipt;
    });
    return found == _purchases.end() ? nullptr : &*found;
}

// Find

void StarPurchase::findOwned()
{
    store().loadOwned(
        {_attempt.get(), [this](const QString& sError, const QList<StorePurchase>& owned) { onOwned(sError, owned); }});
}

void StarPurchase::onOwned(const QString& sError, const QList<StorePurchase>& owned)
{
    if (sError.isEmpty()) {
        const auto isOwned = [&](const PendingPurchase& pending) {
            return std::ranges::any_of(owned, [&](const StorePurchase& purchase) {
                return purchase.transactionReceipt == pending.purchase.transactionReceipt;
            });
        };
        _purchases.removeIf([&](const PendingPurchase& pending) { return pending.bIsSettled && !isOwned(pending); });
        adopt(owned);
    } else if (!_wanted.id.isEmpty()) {
        // Something that is paid already could be paid again.
        return fail();
    }
    next();
}

// The program may have ended before it heard that something was sold. Who wanted to buy it then has paid for it.
void StarPurchase::adopt(const QList<StorePurchase>& owned)
{
    for (const StorePurchase& purchase : owned) {
        const bool bIsSound =
            purchase.error.isEmpty() && !purchase.transactionReceipt.isEmpty() && !purchase.signedData.isEmpty();
        if (!bIsSound || paid(purchase.transactionReceipt))
            continue;
        PendingPurchase pending = {.purchase = purchase, .product = {}, .nAccount = _nAccount};
        for (const PendingPurchase& ordered : std::as_const(_purchases)) {
            if (ordered.bIsPaid() || ordered.purchase.productId != purchase.productId)
                continue;
            pending.nAccount = ordered.nAccount;
            pending.product = ordered.product;
        }
        _purchases.append(pending);
    }
    // What else was ordered was never sold.
    dropOrders();
}

void StarPurchase::dropOrders()
{
    _purchases.removeIf([](const PendingPurchase& pending) { return !pending.bIsPaid(); });
    save();
}

void StarPurchase::next()
{
    for (const PendingPurchase& pending : std::as_const(_purchases))
        if (pending.bIsSettled && !_kept.contains(pending.purchase.transactionReceipt))
            return finish(pending);
    const bool bIsScan = _wanted.id.isEmpty();
    if (_bIsBooked && !bIsScan)
        return end();
    for (const PendingPurchase& pending : std::as_const(_purchases)) {
        // While the store can't be asked, nobody knows whether it has sold what was ordered.
        if (!pending.bIsPaid() || pending.bIsSettled || (!bIsScan && pending.purchase.productId != _wanted.id))
            continue;
        if (pending.nAccount == _nAccount)
            return book(pending);
        // The store sells it to nobody before its first owner has got his stars.
        if (!bIsScan)
            return fail();
    }
    if (bIsScan)
        end();
    else
        order();
}

void StarPurchase::goOn()
{
    if (!_attempt || !std::exchange(_bIsWaiting, false))
        return;
    if (const PendingPurchase* pending = paid(_sCurrent))
        book(*pending);
    else
        end();
}

// Buy

void StarPurchase::order()
{
    _purchases.append({.purchase = {.productId = _wanted.id}, .product = _wanted, .nAccount = _nAccount});
    save();
    store().purchase(_wanted.id, {_attempt.get(), [this](const QString& sError, const StorePurchase& purchase) {
                                      onOrdered(sError, purchase);
                                  }});
}

void StarPurchase::onOrdered(const QString& sError, const StorePurchase& purchase)
{
    if (sError == STILL_OWNED && !std::exchange(_bIsSecondOrder, true))
        return findOwned();
    if (!sError.isEmpty()) {
        store().finish(purchase);
        if (sError != BillingService::CANCELLED)
            return fail();
        dropOrders();
        return end();
    }
    _bIsTold = true;
    adopt({purchase});
    // Without a receipt there is nothing to book, and to order it once more could cost twice.
    if (paid(purchase.transactionReceipt))
        next();
    else
        fail();
}

// Book

void StarPurchase::book(PendingPurchase pending)
{
    _sCurrent = pending.purchase.transactionReceipt;
    if (!std::exchange(_bIsTold, true)) {
        _bIsWaiting = true;
        return _onNews(News::Found);
    }
    if (!pending.product.id.isEmpty())
        return send();
    store().loadProducts(
        {pending.purchase.productId},
        {_attempt.get(), [this](const QString&, const QList<StoreProduct>& products) { onProduct(products); }});
}

void StarPurchase::onProduct(const QList<StoreProduct>& products)
{
    PendingPurchase* pending = paid(_sCurrent);
    if (!pending || products.isEmpty())
        return fail();
    pending->product = products.first();
    save();
    send();
}

void StarPurchase::send()
{
    const PendingPurchase& pending = *paid(_sCurrent);
    const StorePurchase& purchase = pending.purchase;
    const StoreProduct& product = pending.product;
    const Value oReceipt = Value::record({{u"receipt"_s, encoded(purchase.signedData)},
                                          {u"deviceId"_s, _sDeviceId},
                                          {u"signature"_s, purchase.signature},
                                          {u"price"_s, MathUtils::round(product.price, 2)},
                                          {u"currency"_s, product.currency},
                                          {u"productId"_s, product.id}});
    _booking.start(RemoteService::getInstance()->processData(u"SaiBookProduct"_s, u""_s, oReceipt), Trace::again(),
                   {_attempt.get(), [this](const Ref<DataVect>& records) { onBooked(records); }},
                   toldBy(_attempt.get(), [this] { fail(); }));
}

void StarPurchase::onBooked(const Ref<DataVect>& records)
{
    using Status = Data_v_sai_status_code;
    const Status* status = records->getElement<Status>();
    const int nCode = status ? status->code : 0;
    PendingPurchase* pending = paid(_sCurrent);
    if (!pending ||
        (nCode != Status::CODE_SUCCESS && nCode != Status::CODE_GAME_ERROR && nCode != Status::CODE_SAI_ERROR)) {
        reportError(u"InAppBillingManager >> received unsupported result code: "_s + QString::number(nCode));
        return fail();
    }
    pending->bIsSettled = _bIsBooked = true;
    save();
    if (nCode == Status::CODE_SUCCESS)
        ConversionTracking::getInstance()->trackPurchase(pending->purchase, pending->product);
    else
        _onNews(News::Refused);
    next();
}

// Finish

void StarPurchase::finish(PendingPurchase pending)
{
    _sCurrent = pending.purchase.transactionReceipt;
    _nTries = 0;
    store().finish(pending.purchase);
    consume();
}

void StarPurchase::consume()
{
    store().consume(paid(_sCurrent)->purchase.productId,
                    {_attempt.get(), [this](const QString& sError) { onConsumed(sError); }});
}

void StarPurchase::onConsumed(const QString& sError)
{
    constexpr int MoreTries = 3, Second = 1000;
    if (sError == BUSY && _nTries++ < MoreTries)
        return _pause.start(Second, {_attempt.get(), [this] { consume(); }});
    if (sError.isEmpty()) {
        _purchases.removeIf([this](const PendingPurchase& pending) {
            return pending.bIsPaid() && pending.purchase.transactionReceipt == _sCurrent;
        });
        save();
    } else {
        _kept.insert(_sCurrent);
    }
    next();
}
