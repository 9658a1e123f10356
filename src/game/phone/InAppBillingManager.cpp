/*
 * Leads the store connection through login and logout, and hands purchases to _purchase. init()
 * finds the device id for the bookings and connects to the store; the store's answer or a timeout
 * then lets _purchase resume what is unfinished. Products have to be loaded before they can be
 * bought, and deinit() forgets them. News of a purchase comes back through onNews() and ends in a
 * popup.
 */
#include "game/phone/InAppBillingManager.h"

#include "core/config/BuildSettings.h"
#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/util/GLocale.h"
#include "runtime/base/Single.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/window/Application.h"

namespace {

PhoneServices& phone() { return *PhoneServices::getInstance(); }

// Returns the id from the service's answer, which is like {"adid":"…", …}.
QString advertisingId(const QString& sAnswer)
{
    // Takes the first field only: {"adid":"ab-1","x":0} is cut to {"adid":"ab-1" and then to ab-1.
    // The brace has to go for an answer with a single field.
    return sAnswer.section(u',', 0, 0).section(u':', 1, 1).remove(u'"').remove(u'}').trimmed();
}

// Returns the number that the store wrote on the player's bill.
QString orderNumber(const StorePurchase& purchase)
{
    // The key must match to the letter, without a space after the colon. From "orderId":"A7","x":1
    // comes A7; where the key is not found, the receipt stands in for the number.
    const QString sNumber = purchase.signedData.section(u"\"orderId\":\""_s, 1, 1).section(u'"', 0, 0);
    return sNumber.isEmpty() ? purchase.transactionReceipt : sNumber;
}

} // namespace

InAppBillingManager* InAppBillingManager::getInstance() { return single<InAppBillingManager>(); }

void InAppBillingManager::constructed()
{
    EventDispatcher::constructed();
    // These listeners are added once and stay through logouts, which is why onActivate() checks
    // _bIsRunning.
    _purchase->onNews({this, &InAppBillingManager::onNews});
    _purchase->addEventListener(StarPurchase::CHANGE, {this, [this] { dispatchEvent(Event(CHANGE)); }});
    Application* application = Application::getInstance();
    application->addEventListener(Application::SUSPEND, {this, &InAppBillingManager::onSuspend});
    application->addEventListener(Application::ACTIVATE, {this, &InAppBillingManager::onActivate});
}

void InAppBillingManager::init()
{
    // Has to be set before setUp(), because onSetUp() drops each answer that comes while it is
    // false.
    _bIsRunning = true;
    askForDeviceId();
    setUp();
}

void InAppBillingManager::deinit()
{
    _bIsRunning = _bWasSuspended = false;
    // Without this, the timeout could resume purchases after the logout.
    _setUpTimeout.stop();
    _purchase->stop();
    _products.clear();
}

void InAppBillingManager::setUp()
{
    constexpr double Timeout = 20'000;
    phone().billing->setUp(BuildSettings::current().storeKey, {this, &InAppBillingManager::onSetUp});
    // What is paid already can be booked also if the store never answers.
    _setUpTimeout.start(Timeout, {_purchase.get(), &StarPurchase::resumeAll});
}

void InAppBillingManager::onSetUp(const QString& sError)
{
    constexpr int MAX_TRIES_TO_INIT = 3;
    if (!_bIsRunning)
        return;
    _setUpTimeout.stop();
    // A store that is not supported is neither tried again nor reported; it goes straight on to
    // resumeAll().
    if (!sError.isEmpty() && phone().billing->isSupported()) {
        // The first three failures each start a new try, and the fourth is reported. The count is
        // not reset by a success or a logout, so once it is used up, a later failure is reported
        // at once.
        if (_nRetries++ < MAX_TRIES_TO_INIT)
            return setUp();
        reportError(u"InAppBillingManagerNew >> onSetupFailed Event: "_s + sError);
    }
    // What is paid already can be booked without the store.
    _purchase->resumeAll();
}

void InAppBillingManager::askForDeviceId()
{
    // Set first, so that bookings have an id while the request below runs, and keep it if the
    // answer holds none.
    _booking->deviceId(phone().deviceId);
    // The advertising id takes its place, where the phone has one.
    if (!phone().advertisingId->isSupported())
        return;
    phone().advertisingId->request({this, [this](const QString& sAnswer) {
                                        if (const QString sId = advertisingId(sAnswer); !sId.isEmpty())
                                            _booking->deviceId(sId);
                                    }});
}

// Looks after a running purchase when the client wakes up: the store's own dialog suspends it, too.
void InAppBillingManager::onActivate()
{
    // The exchange stands first so that the flag is cleared even when nobody is logged in. An
    // activation without a suspension before it resumes nothing.
    if (std::exchange(_bWasSuspended, false) && _bIsRunning)
        _purchase->resumeAll();
}

void InAppBillingManager::purchaseProduct(const QString& sProductId)
{
    // The id is found only if loadProducts() has brought it since the last deinit().
    if (const StoreProduct* product = getAppStoreProduct(sProductId))
        _purchase->buy(*product);
}

void InAppBillingManager::loadProducts(const QStringList& aProductIds, const Callback<bool>& done)
{
    const auto onProducts = [=, this](const QString& sError, const QList<StoreProduct>& products) {
        if (sError.isEmpty() && products.isEmpty())
            reportError(u"InAppBillingManagerNew >> No appstore products found."_s);
        // Adds to the products of earlier calls and replaces those with the same id. This comes
        // before done(), so that the callback can already look them up. An empty list without an
        // error still counts as success there.
        for (const StoreProduct& product : products)
            _products.insert(product.id, product);
        done(sError.isEmpty());
    };
    phone().billing->loadProducts(aProductIds, {this, onProducts});
}

const StoreProduct* InAppBillingManager::getAppStoreProduct(const QString& sProductId) const
{
    const auto found = _products.constFind(sProductId);
    // The pointer leads into _products: do not keep it beyond the next loaded products or
    // deinit().
    return found == _products.constEnd() ? nullptr : &*found;
}

void InAppBillingManager::onNews(StarPurchase::News news, const PendingPurchase& purchase)
{
    using News = StarPurchase::News;
    // Each kind of news needs an entry here, as a missing one would give an empty text key.
    static const QHash<News, QString> texts = {{News::Found, u"text_purchase_pending_transaction_found"_s},
                                               {News::Refused, u"text_purchase_check_failed"_s},
                                               {News::Failed, u"text_shoperror"_s},
                                               {News::NotNoted, u"text_purchase_not_noted"_s},
                                               {News::Unpaid, u"text_purchase_unpaid"_s},
                                               {News::OfAnother, u"text_purchase_of_another"_s}};
    const QString sManager =
        purchase.sManager.isEmpty() ? GLocale::getLang(u"label_another_manager"_s) : purchase.sManager;
    const Value parts = Value::record({{u"order"_s, orderNumber(purchase.purchase)}, {u"manager"_s, sManager}});
    // A purchase that is found counts as an error too: something has kept it from the account until now.
    const bool bIsError = news != News::Unpaid && news != News::OfAnother;
    const auto popup =
        PopupManager::showMessagePopup(GLocale::getLang(texts[news], parts),
                                       GLocale::getLang(bIsError ? u"label_error_caps"_s : u"label_attention_caps"_s));
    if (news != News::Found)
        return;
    // The purchase goes on with the popup's DecisionEvent, so the close button is hidden to lead
    // the player to that decision.
    popup->showHeaderBtnClose(false);
    popup->addEventListener(DecisionEvent::EVENT, {_purchase.get(), &StarPurchase::goOn});
}
