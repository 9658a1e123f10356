/*
 * Reports sessions and purchases to a tracking service, and starts a second service for
 * attribution, each behind its own flag in the server's configuration. The first getInstance()
 * call decides whether the conversion service is started at all. Later calls go through running(),
 * which gives nullptr when there is nothing to report to.
 */
#include "game/phone/ConversionTracking.h"

#include "core/util/MathUtils.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/services/BillingService.h"
#include "runtime/services/PhoneServices.h"

ConversionTracking* ConversionTracking::getInstance() { return single<ConversionTracking>(); }

void ConversionTracking::constructed()
{
    const Data_v_config_info& config = *DataStorage::dataConfigInfo();
    if (!config.tracking_mat)
        return;
    guard([&] {
        const Ref<ConversionService> service = PhoneServices::getInstance()->conversion;
        service->start(config.tracking_mat_advertise_id, config.tracking_mat_conversion_key,
                       config.tracking_mat_debug_mode);
        // Set only once start() has returned: if it throws, _service stays null and the tracking
        // methods do nothing.
        _service = service;
    });
}

ConversionService* ConversionTracking::running() const
{
    // The flag is read at each call, so switching it off stops the reports at once. Switching it
    // on later does not start a service that constructed() left out.
    return DataStorage::dataConfigInfo()->tracking_mat ? _service.get() : nullptr;
}

void ConversionTracking::trackSessionStart()
{
    if (ConversionService* service = running())
        guard([&] { service->measureSession(QString::number(DataStorage::dataAccount()->account_id)); });
}

void ConversionTracking::trackPurchase(const StorePurchase& purchase, const StoreProduct& product)
{
    ConversionService* service = running();
    if (!service)
        return;
    // The price is rounded before it is multiplied, so that the revenue matches the unit price
    // sent: 3 pieces at 1.989 give 3 * 1.99 = 5.97, not 5.967.
    const double nPrice = MathUtils::round(product.price, 2), nRevenue = purchase.quantity * nPrice;
    // The locale is like "en_US@currency=USD".
    const QString sCurrency = product.locale.section(u'=', 1, 1);
    const Value oItem = Value::record({{u"item"_s, purchase.productId},
                                       {u"unit_price"_s, nPrice},
                                       {u"quantity"_s, purchase.quantity},
                                       {u"revenue"_s, nRevenue}});
    guard([&] {
        // A locale without "=" leaves sCurrency empty, and the product's own currency is sent.
        service->measureEvent(Value::record({{u"name"_s, u"purchase"},
                                             {u"revenue"_s, nRevenue},
                                             {u"currency"_s, sCurrency.isEmpty() ? product.currency : sCurrency},
                                             {u"eventItems"_s, Value::list({oItem})},
                                             {u"receipt"_s, purchase.transactionReceipt}}));
    });
}

void AttributionTracking::init()
{
    const Data_v_config_info& config = *DataStorage::dataConfigInfo();
    if (config.tracking_adjust)
        guard([&] {
            PhoneServices::getInstance()->attribution->start(config.tracking_adjust_token,
                                                             config.tracking_adjust_sandbox_mode);
        });
}
