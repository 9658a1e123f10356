#include "game/gateway/ShopGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "core/util/MathUtils.h"
#include "game/gateway/Spending.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataShop.h"
#include "game/stores/DataStorage.h"
#include "runtime/services/BillingService.h"

namespace {

// Makes a call that has parameters, but no action.
Ref<RPCRequest> process(const QString& sContext, const Value& oParams)
{
    return Remote::processData(sContext, u""_s, oParams);
}

// Orders something for stars. If nobody can tell whether that was done, the player reads that he should look at his
// cards and packs.
Order buy(const QString& sContext, const QString& sColumn, const Value& offer)
{
    return {process(sContext, Value::record({{sColumn, offer}})), Spending::ofStars(u"text_look_cards"_s)};
}

// Returns all that a voucher may change, as the trace of its redemption: the player's stars, his premium time and his
// packs.
Value possessions()
{
    const Data_account& account = *DataStorage::dataAccount();
    return QString::number(account.coins) + u'/' + QString::number(account.package_duration) + u'/' +
           QString::number(DataStorage::dataVirtualCardDeckBoosterAmount()->sumBooster);
}

// Encodes the data as the server expects it: the low byte of each character, and a line feed after every 76 letters,
// even if none follow.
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

Ref<RPCRequest> ShopGateway::config()
{
    constexpr int OnlyRow = 1;
    return Remote::getElement(Data_v_config_shop::DATA_ID, OnlyRow);
}

Ref<RPCRequest> ShopGateway::specialOffers() { return Remote::getData(u"getShopOffers"_s); }

Ref<RPCRequest> ShopGateway::starPackages() { return Remote::getData(STAR_PACKAGES); }

Ref<RPCRequest> ShopGateway::premiumOffers() { return Remote::getData(u"premiumAccountOffers"_s); }

Ref<RPCRequest> ShopGateway::packOffers() { return Remote::getData(u"getBoosterOffers"_s); }

Ref<RPCRequest> ShopGateway::purchases() { return Remote::getData(u"ShopHistory"_s); }

Order ShopGateway::buyCardOffer(qint64 nOffer) { return buy(u"buyCardOffer"_s, u"card_offer_id"_s, nOffer); }

Order ShopGateway::buyPersonalOffer(const QString& sOffer) { return buy(u"buyUserOffer"_s, u"handlerId"_s, sOffer); }

Order ShopGateway::startBundle(qint64 nOffer)
{
    return {Remote::setElement(Data_global_shop_offer::DATA_ID, nOffer, u"activate"_s), Trace::sendAgain()};
}

Order ShopGateway::buyBundle(qint64 nOffer, qint64 nBought)
{
    // The stars tell nothing, since the bundle may bring some. The number of bought ones does, until the bundle leaves
    // the offers: when it is sold out, or when its time is over.
    const auto isDone = [=](const DataVect& rows) -> std::optional<bool> {
        const auto* now = rows.getElementById<Data_global_shop_offer>(nOffer);
        return now ? std::optional(now->bought > nBought) : std::nullopt;
    };
    return {Remote::setElement(Data_global_shop_offer::DATA_ID, nOffer, u"buy"_s),
            {specialOffers(), isDone, u"text_look_cards"_s}};
}

Order ShopGateway::buyPacks(qint64 nOffer) { return buy(u"buyBoosterPackOffer"_s, u"boosterpack_offer_id"_s, nOffer); }

Order ShopGateway::buyPremium(qint64 nOffer)
{
    // package_duration is when premium ends: once it was bought, later than before.
    return {Remote::setElement(Data_v_shop_premium_offer::DATA_ID, nOffer, u"book"_s),
            [] { return DataStorage::dataAccount()->package_duration; }};
}

Order ShopGateway::redeemVoucher(const QString& sCode)
{
    return {process(u"redeemVoucher"_s, Value::record({{u"code"_s, sCode}})), &possessions};
}

// The order may be sent again: a receipt is booked only once.
Order ShopGateway::bookStars(const StorePurchase& purchase, const StoreProduct& product, const QString& sDeviceId)
{
    return {process(u"SaiBookProduct"_s, Value::record({{u"receipt"_s, encoded(purchase.signedData)},
                                                        {u"deviceId"_s, sDeviceId},
                                                        {u"signature"_s, purchase.signature},
                                                        {u"price"_s, MathUtils::round(product.price, 2)},
                                                        {u"currency"_s, product.currency},
                                                        {u"productId"_s, product.id}})),
            Trace::sendAgain()};
}
