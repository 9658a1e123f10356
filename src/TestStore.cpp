#include "TestStore.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/storage/FileSystemStorage.h"
#include "core/util/GLocale.h"
#include "runtime/text/PhoneLanguage.h"

#include <QLocale>

namespace {

// The key under which the client keeps what was bought and not booked yet, for its next start.
constexpr Literal OWNED = u"test_store";

// Returns a product with its price in euros, written in the phone's language.
StoreProduct product(const QString& sId, double nPrice)
{
    const QString sLanguage = PhoneLanguage::code();
    return {.id = sId,
            .price = nPrice,
            .priceText = QLocale(sLanguage).toCurrencyString(nPrice, u"€"_s),
            .currency = u"EUR"_s,
            .locale = sLanguage + u"@currency=EUR"_s};
}

} // namespace

TestStore::TestStore()
{
    products = {product(u"stars_package_s"_s, 1.99),         product(u"stars_package_m"_s, 4.99),
                product(u"stars_package_l"_s, 9.99),         product(u"stars_package_xl"_s, 19.99),
                product(u"stars_package_xl_offer"_s, 14.99), product(u"stars_package_xxl"_s, 39.99)};
    for (const Value& entry : FileSystemStorage::preferences()->readKey(OWNED).values())
        owned.append({.productId = entry[u"productId"_s].toText(),
                      .signedData = entry[u"signedData"_s].toText(),
                      .signature = entry[u"signature"_s].toText(),
                      .transactionReceipt = entry[u"receipt"_s].toText()});
}

void TestStore::save() const
{
    Value entries = Value::list();
    for (const StorePurchase& purchase : owned)
        entries.append(Value::record({{u"productId"_s, purchase.productId},
                                      {u"signedData"_s, purchase.signedData},
                                      {u"signature"_s, purchase.signature},
                                      {u"receipt"_s, purchase.transactionReceipt}}));
    FileSystemStorage::preferences()->writeKey(OWNED, entries);
}

void TestStore::purchase(const QString& productId, const PurchaseDone& done)
{
    const auto known = std::ranges::find(products, productId, &StoreProduct::id);
    const QString sPrice = known == products.end() ? QString() : known->priceText;
    const auto onDecision = [=, this](const DecisionEvent& event) {
        if (event.bYes())
            sell(productId, done);
        else
            done(CANCELLED, {.productId = productId, .error = CANCELLED});
    };
    PopupManager::showDecisionPopup(GLocale::getLang(u"text_host_test_store"_s, Value::record({{u"price"_s, sPrice}})),
                                    GLocale::getLang(u"text_host_test_store_caps"_s))
        ->addEventListener(DecisionEvent::EVENT, {this, onDecision});
}

void TestStore::sell(const QString& productId, const PurchaseDone& done)
{
    ScriptedBillingService::purchase(productId, done);
    save();
    PopupManager::showMessagePopup(GLocale::getLang(u"text_host_test_store_sold"_s),
                                   GLocale::getLang(u"text_host_test_store_caps"_s));
}

void TestStore::consume(const QString& productId, const Done& done)
{
    ScriptedBillingService::consume(productId, done);
    save();
}
