#include "gamehost/world/ShopOffers.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/News.h"

#include <cmath>

ShopOffers::ShopOffers(const Host& host, const News& news) : _host(host), _news(news)
{
    _host.gateway.on(u"getData getShopOffers"_s, [this](const Call&, Answer&) { countDown(); });
}

void ShopOffers::moveOn() const
{
    if (clearShop())
        tellShop();
    markTabs();
}

void ShopOffers::countDown() const
{
    const double now = std::floor(_host.time());
    for (Value offer : _host.rows.table(u"v_user_offer"_s)) {
        if (!offer.has(u"host_end"_s))
            offer.set(u"host_end"_s, now + offer[u"remainingTime"_s].toNumber());
        offer.set(u"remainingTime"_s, offer[u"host_end"_s].toNumber() - now);
    }
}

bool ShopOffers::isOver(const Value& offer, const QString& endColumn) const
{
    const double end = offer[endColumn].toNumber();
    return end > 0 && end <= _host.time();
}

bool ShopOffers::clearShop() const
{
    bool hasEnded = false;
    for (const auto& [table, end] :
         {std::pair(u"global_shop_offer"_s, u"expired_stamp"_s), std::pair(u"boosterpack_offers"_s, u"endtime"_s),
          std::pair(u"v_user_offer"_s, u"host_end"_s)}) {
        for (const Value& offer : _host.rows.table(table)) {
            if (!isOver(offer, end))
                continue;
            _host.rows.remove(table, offer);
            for (const Value& event : _host.rows.matching(u"club_user_event"_s, Value::record({{u"ent"_s, offer}})))
                _news.remove(event);
            hasEnded = true;
        }
    }
    for (Value offer : _host.rows.matching(u"v_shop_premium_offer"_s, Value::record({{u"isOffer"_s, true}}))) {
        if (!isOver(offer, u"endstamp"_s))
            continue;
        for (const QString& column : {u"isOffer"_s, u"card_amount"_s, u"booster_amount"_s, u"endstamp"_s})
            offer.set(column, 0);
        offer.remove(u"booster_infos"_s);
        hasEnded = true;
    }
    for (const Value& package : _host.rows.row(u"v_mobile_shop_products"_s)[u"normal"_s].items())
        hasEnded |= endStarsOffer(package);
    return hasEnded;
}

bool ShopOffers::endStarsOffer(Value package) const
{
    const bool isPromoOver = package[u"promo"_s].toBool() && isOver(package, u"validTo"_s);
    if (isPromoOver) {
        package.set(u"credit"_s, package[u"creditOld"_s]);
        package.set(u"creditOld"_s, 0);
        package.set(u"promo"_s, false);
    }
    // An offer for this manager alone is a product of its own in the phone's store.
    const bool isOwnOver = package[u"v_isUserOffer"_s].toBool() && isOver(package, u"v_userOfferExpireStamp"_s);
    if (isOwnOver) {
        package.set(u"packageId"_s, package[u"v_origPackageId"_s]);
        package.set(u"v_origPackageId"_s, u"");
        package.set(u"v_isUserOffer"_s, false);
        _news.forget(u"stars_discount"_s);
    }
    return isPromoOver || isOwnOver;
}

void ShopOffers::tellShop() const
{
    for (const QString& offers : {u"saiPackages"_s, u"premiumAccountOffers"_s, u"getBoosterOffers"_s,
                                  u"getShopOffers"_s, u"buildingUpgradeOffers"_s})
        _host.gateway.outdate(u"getData"_s, offers);
}

void ShopOffers::markTabs() const
{
    const Rows& rows = _host.rows;
    Value stars = Value::record(), packs = Value::record(), upgrades = Value::list();
    for (const Value& package : rows.row(u"v_mobile_shop_products"_s)[u"normal"_s].items()) {
        if (package[u"promo"_s].toBool() || package[u"v_isUserOffer"_s].toBool())
            stars.set(u"normal"_s, true);
    }
    for (const Value& offer : rows.matching(u"boosterpack_offers"_s, Value::record({{u"type"_s, u"special"}})))
        packs.set(offer[u"v_boosterpack_rarity"_s].toText(), true);
    for (const Value& upgrade : rows.matching(u"building_upgrades"_s, Value::record({{u"v_isDiscounted"_s, true}}))) {
        if (upgrade[u"v_OfferEndStamp"_s].toNumber() > _host.time())
            upgrades.append(upgrade[u"arena_building_category"_s]);
    }
    // The client takes also an empty record for an offer.
    const auto unlessEmpty = [](const Value& marks) { return marks.keys().isEmpty() ? Value(nullptr) : marks; };
    Value states = Value::record(
        {{u"stars"_s, unlessEmpty(stars)},
         {u"premium"_s, !rows.matching(u"v_shop_premium_offer"_s, Value::record({{u"isOffer"_s, true}})).isEmpty()},
         {u"booster"_s, unlessEmpty(packs)},
         {u"upgrades"_s, upgrades.size() > 0 ? upgrades : Value(nullptr)},
         {u"user_offers"_s, !rows.table(u"v_user_offer"_s).isEmpty()},
         {u"global_offers"_s, !rows.table(u"global_shop_offer"_s).isEmpty()}});
    bool isAnyActive = false;
    for (const auto& [tab, offers] : states.members())
        isAnyActive |= offers.toBool();
    states.set(u"offer_active"_s, isAnyActive);
    const Value told = rows.row(u"v_shop_offer_states"_s);
    if (deeplyEqual(told, states))
        return;
    setColumns(told, states);
    _host.gateway.push(u"v_shop_offer_states"_s, told);
}
