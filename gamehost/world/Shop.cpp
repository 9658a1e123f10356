#include "gamehost/world/Shop.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Perks.h"

#include <QDateTime>
#include <QJsonDocument>
#include <QJsonObject>
#include <QTimeZone>

Shop::Shop(const Host& host, const News& news) : _host(host), _news(news), _purse(host), _deck(host), _rewards(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData buyBoosterPackOffer"_s, this, &Shop::buyPacks);
    gateway.on(u"processData buyCardOffer"_s, this, &Shop::buyCard);
    gateway.on(u"processData buyUserOffer"_s, this, &Shop::buyPersonalOffer);
    gateway.on(u"setElement global_shop_offer buy"_s, this, &Shop::buyGlobalOffer);
    gateway.on(u"setElement v_shop_premium_offer book"_s, this, &Shop::buyPremium);
    gateway.on(u"getData buildingUpgradeOffers"_s, [this](const Call&, Answer& answer) { answerUpgrades(answer); });
    gateway.on(u"processData SaiBookProduct"_s, this, &Shop::bookBoughtStars);
    gateway.on(u"processData redeemVoucher"_s, this, &Shop::redeemVoucher);
}

Value Shop::payFor(const QString& table, const QString& column, const Value& id, const QString& priceColumn,
                   Answer& answer)
{
    const Value offer = _host.rows.matching(table, Value::record({{column, id}})).value(0);
    if (!offer.isRecord()) {
        answer.refuse(u"text_error_general"_s);
        return {};
    }
    const Value price = offer[priceColumn];
    const Value stars = price.isRecord() ? price[u"stars"_s] : price;
    return _purse.payStars(answer, offer[u"isFree"_s].toBool() ? 0 : stars.toNumber()) ? offer : Value();
}

int Shop::premiumDaysLeft() const
{
    const Value account = _host.manager();
    const double seconds = account[u"package_duration"_s].toNumber() - _host.time();
    return std::max(0, int(std::ceil(seconds / days::Day)));
}

void Shop::moveOn()
{
    const int left = premiumDaysLeft();
    Value account = _host.manager();
    // There is only something to tell when a day has gone.
    if (std::exchange(_lastPremiumDays, left) <= left || !account[u"v_is_premium"_s].toBool())
        return;
    Value resources = _host.rows.row(u"v_club_resources"_s);
    account.set(u"v_is_premium"_s, left > 0);
    account.set(u"v_was_premium"_s, true);
    account.set(u"v_premium_days_left"_s, left);
    resources.set(u"premiumDaysLeft"_s, left);
    _host.gateway.push(u"account"_s, account);
    _host.gateway.push(u"v_club_resources"_s, resources);
}

void Shop::buyPacks(const Call& call, Answer& answer)
{
    const Value offer = payFor(u"boosterpack_offers"_s, u"boosterpack_offers_id"_s,
                               call.parameters[u"boosterpack_offer_id"_s], u"v_price"_s, answer);
    if (offer.isRecord())
        _rewards.give(answer, u"boosterpack"_s, offer[u"amount"_s].toInt() + offer[u"v_additional_amount"_s].toInt(),
                      offer[u"host_pack"_s]);
}

void Shop::buyCard(const Call& call, Answer& answer)
{
    const Value offer =
        payFor(u"card_offer"_s, u"card_offers_id"_s, call.parameters[u"card_offer_id"_s], u"v_price"_s, answer);
    if (offer.isRecord())
        _deck.add(answer, offer[u"card_id"_s]);
}

void Shop::buyPersonalOffer(const Call& call, Answer& answer)
{
    const Value offer = payFor(u"v_user_offer"_s, u"handlerId"_s, call.parameters[u"handlerId"_s], u"price"_s, answer);
    if (!offer.isRecord())
        return;
    // The data are the id of a card, or a list of packs.
    if (offer[u"clientType"_s].toText() == u"card")
        _deck.add(answer, offer[u"data"_s]);
    for (const Value& pack : offer[u"data"_s].items())
        _deck.addPack(answer, pack);
    _host.rows.remove(u"v_user_offer"_s, offer);
    answer.add(u"result"_s, Value::record({{u"value"_s, true}}));
}

void Shop::buyGlobalOffer(const Call& call, Answer& answer)
{
    const QString table = u"global_shop_offer"_s;
    const Value id = call.rowId();
    const Value wanted = _host.rows.byId(table, id);
    const int most = wanted[u"v_max_buy"_s].toInt();
    if (most > 0 && wanted[u"bought"_s].toInt() >= most)
        return answer.refuse(u"text_host_offer_used"_s);
    const Value offer = payFor(table, u"global_shop_offer_id"_s, id, u"v_package_price"_s, answer);
    if (!offer.isRecord())
        return;
    for (const Value& item : offer[u"v_package_items"_s].items()) {
        _rewards.give(answer, item[u"type"_s].toText(), item[u"amount"_s].toInt(), item[u"f_id"_s]);
        if (item[u"type"_s].toText() == u"premium")
            thankForPremium(item[u"amount"_s]);
    }
    grow(offer, u"bought"_s, 1);
    answer.notify(table, offer);
}

void Shop::buyPremium(const Call& call, Answer& answer)
{
    Value offer = payFor(u"v_shop_premium_offer"_s, u"v_shop_premium_offer_id"_s, call.rowId(), u"price"_s, answer);
    if (!offer.isRecord())
        return;
    _rewards.give(answer, u"premium"_s, offer[u"days"_s].toInt(), {});
    thankForPremium(offer[u"days"_s]);
    // Each manager gets the free days only once.
    if (offer[u"isFree"_s].toBool()) {
        offer.set(u"isFree"_s, false);
        _host.gateway.outdate(u"getData"_s, u"premiumAccountOffers"_s);
    }
    if (const int cards = offer[u"card_amount"_s].toInt(); cards > 0)
        _deck.add(answer, offer[u"card_id"_s], cards);
    for (const Value& pack : offer[u"booster_infos"_s].values())
        _deck.addPack(answer, pack);
}

void Shop::thankForPremium(const Value& days) const
{
    _news.tell(newsOf({.name = u"stuff_bought_arrived"_s, .category = u"shop"_s, .icon = u"MENU__AB_TOP_MANAGER"_s},
                      Value::record({{u"days"_s, days}})));
}

void Shop::answerUpgrades(Answer& answer) const
{
    const QString key = u"building_upgrades_id"_s;
    for (const Value& upgrade : _host.rows.table(u"building_upgrades"_s)) {
        const Value owned =
            _host.rows.matching(u"club_building_upgrades"_s, Value::record({{key, upgrade[key]}})).value(0);
        const bool isActive = owned[u"v_is_valid"_s].toBool();
        Value offer = upgrade.copyOfMembers();
        offer.set(u"v_visible"_s, owned[u"visible"_s].toBool());
        offer.set(u"v_status"_s, isActive ? u"active"_s : owned.isRecord() ? u"expired"_s : QString());
        offer.set(u"v_remainingDays"_s, isActive ? owned[u"v_valid_days"_s].toInt() : -1);
        offer.set(u"v_clubBuildingId"_s, owned[u"club_building_upgrades_id"_s].toInt());
        // The stadium's own upgrades need no other building.
        const QString category = upgrade[u"arena_building_category"_s].toText();
        offer.set(u"v_purchasable"_s, category == u"arena" || perks::buildingLevel(_host.rows, category) > 0);
        answer.add(u"upgrade_offer"_s, offer);
    }
}

void Shop::bookBoughtStars(const Call& call, Answer& answer)
{
    constexpr int Booked = 200, Invalid = 900;
    const auto answerCode = [&](int code) { answer.add(u"v_sai_status_code"_s, Value::record({{u"code"_s, code}})); };
    const QJsonObject receipt =
        QJsonDocument::fromJson(QByteArray::fromBase64(call.parameters[u"receipt"_s].toText().toLatin1())).object();
    const QString token = receipt[u"purchaseToken"_s].toString();
    // The scripted store, which stands for the phone's, signs every receipt with this word.
    if (call.parameters[u"signature"_s].toText() != u"signed" || token.isEmpty())
        return answerCode(Invalid);
    // The client sends a receipt again if it has not heard the answer. Its stars are booked only once.
    if (_bookedTokens.contains(token))
        return answerCode(Booked);
    for (const Value& package : _host.rows.row(u"v_mobile_shop_products"_s)[u"normal"_s].items()) {
        // Who has paid while the package was cheaper may hear of it only after the offer's end.
        const QString product = receipt[u"productId"_s].toString();
        if (package[u"packageId"_s].toText() != product && package[u"host_offer"_s].toText() != product)
            continue;
        _bookedTokens.insert(token);
        _purse.earnStars(answer, package[u"credit"_s].toNumber());
        notePurchase(package, call.parameters);
        return answerCode(Booked);
    }
    answerCode(Invalid);
}

void Shop::notePurchase(const Value& package, const Value& paid)
{
    const QString currency = paid[u"currency"_s].toText();
    const QString price = QString::number(paid[u"price"_s].toNumber(), 'f', 2);
    const QDateTime now = QDateTime::fromSecsSinceEpoch(qint64(_host.time()) + days::ahead, QTimeZone::utc());
    _host.rows.add(u"v_shop_orderings"_s, Value::record({{u"date"_s, now.toString(u"dd.MM.yyyy"_s)},
                                                         {u"amount"_s, package[u"credit"_s].toText()},
                                                         {u"price"_s, price},
                                                         {u"priceFormatted"_s, u"%1 %2"_s.arg(price, currency)},
                                                         {u"currency"_s, currency}}));
}

void Shop::redeemVoucher(const Call& call, Answer& answer)
{
    const QString table = u"voucher"_s;
    Value voucher =
        _host.rows.matching(table, Value::record({{u"code"_s, call.parameters[u"code"_s]}, {u"status"_s, u"new"}}))
            .value(0);
    if (!voucher.isRecord())
        return answer.refuse(u"text_host_no_voucher"_s, u"code"_s);
    voucher.set(u"status"_s, u"used");
    _purse.earnStars(answer, voucher[u"amount"_s].toNumber());
    answer.add(table, voucher);
}
