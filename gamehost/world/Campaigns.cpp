#include "gamehost/world/Campaigns.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/Texts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/News.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// How many days a campaign takes.
constexpr int Length = 3;

struct Campaign {
    Literal name;
    // The shop's tab that has the offer.
    Literal tab;
};

constexpr std::array Offers = {Campaign{u"stars_discount", u"stars"},
                               Campaign{u"event_offer_instant_heal", u"offers"},
                               Campaign{u"offer_5plus1", u"booster"},
                               Campaign{u"event_offer_def_training_licensed", u"upgrades"},
                               Campaign{u"event_offer_premium_free", u"premium"},
                               Campaign{u"event_offer_talentpack", u"offers"},
                               Campaign{u"tutorial_topplayer_offer", u"offers"},
                               Campaign{u"tutorial_topplayer_offer_reminder", u"offers"},
                               Campaign{u"event_offer_stars_s1", u"stars"},
                               Campaign{u"offer_building_upgrade", u"upgrades"},
                               Campaign{u"offer_general", u"offers"},
                               Campaign{u"event_offer_mid_training_licensed", u"upgrades"},
                               Campaign{u"event_offer_actionpack", u"offers"},
                               Campaign{u"event_offer_stars_s2", u"stars"},
                               Campaign{u"event_offer_bruised", u"offers"},
                               Campaign{u"tutorial_luxury_offer_1", u"upgrades"},
                               Campaign{u"event_offer_wng_training_licensed", u"upgrades"},
                               Campaign{u"offer_premium_365_plus", u"premium"},
                               Campaign{u"event_offer_relegationpack", u"offers"},
                               Campaign{u"event_offer_stars_repeating", u"stars"},
                               Campaign{u"event_offer_footchange", u"offers"},
                               Campaign{u"event_offer_off_training_licensed", u"upgrades"},
                               Campaign{u"event_offer_team_spirit", u"offers"},
                               Campaign{u"event_offer_stars_big", u"stars"}};

// The notices of the game's makers. One comes on the second day of every other campaign.
constexpr std::array<Literal, 6> Notices = {u"kq_vomo_teaser1", u"app_rating",   u"newsletter",
                                            u"offer_present",   u"event_system", u"kq_vomo_teaser2"};

Value percentOf(const Value& percent, const Value& price)
{
    return std::round(price.toNumber() * percent.toNumber() / 100);
}

} // namespace

Campaigns::Campaigns(const Host& host, const News& news)
    : _host(host),
      _news(news),
      _bundle(host.rows.row(u"global_shop_offer.bundle"_s).copyOfMembers()),
      _packs(host.rows.matching(u"boosterpack_offers"_s, Value::record({{u"type"_s, u"special"}}))
                 .first()
                 .copyOfMembers()),
      _firstDay(days::startOf(host.time()))
{
    for (const QString& table : {u"club_user_event_history"_s, u"club_user_event"_s}) {
        for (const Value& event : _host.rows.table(table))
            _examples.set(event[u"data_user_event"_s][u"name"_s].toText(), event.copyOfMembers());
    }
    // These news carry the bundle itself, and with it the end that begin() sets there.
    _examples[u"offer_general"_s].set(u"ent"_s, _bundle);
}

void Campaigns::moveOn()
{
    if (clearShop())
        tellShop();
}

void Campaigns::beginDay()
{
    // The first campaign begins on day 3: until then the offers of the row files run.
    const int day = int((_host.time() - _firstDay) / days::Day), campaign = day / Length, dayOfCampaign = day % Length;
    tellShop();
    if (dayOfCampaign == 0) {
        end();
        const Campaign& next = Offers[std::size_t(campaign - 1) % Offers.size()];
        begin(next.name, next.tab);
    } else if (dayOfCampaign == 1 && campaign % 2 == 1) {
        const QString notice = Notices[std::size_t(campaign / 2) % Notices.size()];
        tell(notice, _examples[notice][u"locas"_s], {});
    }
}

// The shop may be open. This tells it also of what beginDay() changes next.
void Campaigns::tellShop() const
{
    for (const QString& offers : {u"saiPackages"_s, u"premiumAccountOffers"_s, u"getBoosterOffers"_s,
                                  u"getShopOffers"_s, u"buildingUpgradeOffers"_s})
        _host.gateway.outdate(u"getData"_s, offers);
}

bool Campaigns::isOver(const Value& offer, const QString& endColumn) const
{
    const double end = offer[endColumn].toNumber();
    return end > 0 && end <= _host.time();
}

bool Campaigns::clearShop() const
{
    bool hasEnded = false;
    for (const auto& [table, end] :
         {std::pair(u"global_shop_offer"_s, u"expired_stamp"_s), std::pair(u"boosterpack_offers"_s, u"endtime"_s)}) {
        for (const Value& offer : _host.rows.table(table)) {
            if (!isOver(offer, end))
                continue;
            _host.rows.remove(table, offer);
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

bool Campaigns::endStarsOffer(Value package) const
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
    }
    return isPromoOver || isOwnOver;
}

void Campaigns::begin(const QString& name, const QString& tab)
{
    const double end = _host.time() + Length * days::Day;
    Value locas = _examples[name][u"locas"_s].copyOfMembers();
    if (name == u"offer_general") {
        _bundle.set(u"expired_stamp"_s, end);
        addForNow(u"global_shop_offer"_s, _bundle.copyOfMembers());
        return tell(name, locas, tab);
    }
    // Some texts call the end of the offer "endtime", others "end".
    locas.set(locas.has(u"endtime"_s) ? u"endtime"_s : u"end"_s, end);
    if (name == u"offer_5plus1") {
        _packs.set(u"endtime"_s, end);
        addForNow(u"boosterpack_offers"_s, _packs.copyOfMembers());
    } else if (tab == u"stars") {
        discountStars(locas, end);
    } else if (tab == u"premium") {
        discountPremium(name, locas, end);
    } else if (tab == u"upgrades") {
        discountUpgrades(locas, end);
    } else {
        offerPersonally(name, locas, end);
    }
    tell(name, locas, tab);
}

void Campaigns::end()
{
    for (const auto& [row, before] : _changed)
        setColumns(row, before);
    for (const auto& [table, row] : _added)
        _host.rows.remove(table, row);
    _changed.clear();
    _added.clear();
    // The offers of the row files have news too.
    for (const Campaign& offer : Offers)
        _news.forget(offer.name);
}

void Campaigns::tell(const QString& name, const Value& locas, const QString& tab) const
{
    const Value example = _examples[name], kind = example[u"data_user_event"_s];
    Value more = Value::record();
    for (const QString& column : {u"title"_s, u"text"_s, u"ent_table"_s, u"ent"_s, u"v_rewards"_s,
                                  u"v_sys_event_image"_s, u"v_sys_event_image_pos"_s, u"v_sys_event_image_ratio"_s}) {
        if (example.has(column))
            more.set(column, example[column]);
    }
    _news.tell(newsOf({.name = name,
                       .category = kind[u"category"_s].toText(),
                       .icon = kind[u"event_list_icon"_s].toText(),
                       .place = tab.isEmpty() ? kind[u"go_to"_s].toText() : u"shops_"_s + tab,
                       .label = tab.isEmpty() ? kind[u"go_to_label"_s].toText() : u"shop_caps"_s,
                       .sticky = kind[u"sticky"_s].toInt()},
                      locas, more));
}

// Gives so many more stars for the same price that each costs a fifth less, as the news say.
void Campaigns::discountStars(Value locas, double end)
{
    constexpr int Percent = 20;
    for (const QString& column : {u"min_percentage"_s, u"max_percentage"_s})
        locas.set(column, Percent);
    locas.set(u"image"_s, u"shop/star_package_l.swf");
    const QString chosen = u"stars_package_l"_s;
    locas.set(u"acpcodes"_s, Value::list({chosen}));
    for (const Value& package : _host.rows.row(u"v_mobile_shop_products"_s)[u"normal"_s].items()) {
        const Value credit = package[u"credit"_s];
        if (package[u"packageId"_s].toText() == chosen)
            setForNow(package, Value::record({{u"creditOld"_s, credit},
                                              {u"credit"_s, std::round(credit.toNumber() * 100 / (100 - Percent))},
                                              {u"promo"_s, true},
                                              {u"validTo"_s, end}}));
    }
}

// Gives more days of premium membership for the same price. Here the "discount" is the number of these days.
void Campaigns::discountPremium(const QString& name, const Value& locas, double end)
{
    const Value offer = _host.rows.byId(u"v_shop_premium_offer"_s, locas[u"premiumId"_s]);
    setForNow(offer, Value::record({{u"isOffer"_s, true},
                                    {u"endstamp"_s, end},
                                    {u"isFree"_s, name == u"event_offer_premium_free"},
                                    {u"days"_s, offer[u"days"_s].toInt() + locas[u"discount"_s].toInt()}}));
}

void Campaigns::discountUpgrades(Value locas, double end)
{
    const Value percent = locas[u"discount"_s];
    // The luxury offer names no building: it is for all upgrades of the stadium.
    const bool isLuxury = !locas.has(u"buildingName"_s);
    for (const Value& upgrade : _host.rows.matching(
             u"building_upgrades"_s, isLuxury ? Value::record({{u"arena_building_category"_s, u"arena"}})
                                              : Value::record({{u"name"_s, locas[u"buildingName"_s]}}))) {
        locas.set(u"buildingId"_s, upgrade[u"building_upgrades_id"_s]);
        setForNow(upgrade, Value::record({{u"v_isDiscounted"_s, true},
                                          {u"v_discountPercentage"_s, percent},
                                          {u"v_discountPrice"_s, percentOf(100 - percent.toInt(), upgrade[u"price"_s])},
                                          {u"v_OfferEndStamp"_s, end}}));
    }
}

// Offers this manager alone a pack of cards, a card or a top player. "host_end" is for the shop, which counts from it
// the time that is left.
void Campaigns::offerPersonally(const QString& name, Value locas, double end)
{
    constexpr int PackPrice = 9;
    Value sold, price = locas[u"price"_s];
    QString type = u"card"_s, headline = locas[u"headline"_s].toText();
    if (locas.has(u"boosterName"_s)) {
        type = u"boosterpack"_s;
        price = PackPrice;
        const Value ofName = Value::record({{u"boosterpack_name"_s, locas[u"boosterName"_s]}});
        sold = Value::list({_host.rows.matching(u"boosterpack"_s, ofName).value(0)});
    } else if (locas.has(u"cardId"_s)) {
        sold = locas[u"cardId"_s];
    } else {
        // The club hires a top player with a card, and that is what it buys.
        sold = _host.rows.matching(u"card"_s, Value::record({{u"name"_s, u"top_player"}})).value(0)[u"card_id"_s];
        headline = u"label_"_s + name;
        presentTopPlayer();
    }
    locas.set(u"offerId"_s, name);
    addForNow(u"v_user_offer"_s, Value::record({{u"handlerId"_s, name},
                                                {u"ccodeId"_s, name},
                                                {u"clientType"_s, type},
                                                {u"offerType"_s, u"price"},
                                                {u"offerHeadline"_s, Texts::placeholder(headline)},
                                                {u"offerText"_s, Texts::placeholder(u"text_"_s + name)},
                                                {u"host_end"_s, end},
                                                {u"price"_s, Value::record({{u"stars"_s, price}})},
                                                {u"data"_s, sold}}));
}

void Campaigns::presentTopPlayer() const
{
    Value club = _host.rows.row(u"v_config_club"_s);
    if (club.has(u"topPlayer"_s))
        return;
    club.set(u"topPlayer"_s, _host.rows.row(u"top_player.offer"_s));
    _host.gateway.push(u"v_config_club"_s, club);
}

void Campaigns::setForNow(Value row, const Value& columns)
{
    Value before = Value::record();
    for (const QString& column : columns.keys())
        before.set(column, row[column]);
    setColumns(row, columns);
    _changed.append({row, before});
}

void Campaigns::addForNow(const QString& table, const Value& columns)
{
    _added.append({table, _host.rows.add(table, columns)});
}
