#include "gamehost/world/Stadium.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int Day = 86400;
// An upgrade can be prolonged when it lasts no longer than that.
constexpr int MostDaysToExtend = 365;

// Returns the price that an upgrade has now: the lower one while it is on offer.
double priceOf(const Value& upgrade, double now)
{
    // The end 0 stands for an offer without one.
    const double end = upgrade[u"v_OfferEndStamp"_s].toNumber();
    const bool isOnOffer = upgrade[u"v_isDiscounted"_s].toBool() && (end == 0 || now < end);
    return upgrade[isOnOffer ? u"v_discountPrice"_s : u"price"_s].toNumber();
}

// Only premium themes have to be bought before they can be chosen.
bool mustBeBought(const Value& theme)
{
    return theme[u"is_premium"_s].toBool() && !theme[u"v_in_possession"_s].toBool();
}

} // namespace

Stadium::Stadium(const Host& host) : _host(host), _purse(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData buildingUpgrades buy"_s, this, &Stadium::buyUpgrade);
    gateway.on(u"setElement club_building_upgrades extend"_s, this, &Stadium::extendUpgrade);
    gateway.on(u"setElement club_building_upgrades visibility"_s, this, &Stadium::setUpgradeVisible);
    gateway.on(u"processData arenaTheme buyTheme"_s, this, &Stadium::buyTheme);
    gateway.on(u"processData arenaTheme activate"_s, this, &Stadium::chooseTheme);
    gateway.on(u"setElement club arena_name"_s, this, &Stadium::renameStadium);
    gateway.on(u"processData checkArenaName"_s,
               [this](const Call& call, Answer& answer) { checkName(call.parameters[u"name"_s], answer); });
}

void Stadium::moveOn()
{
    for (const Value& owned :
         _host.rows.matching(u"club_building_upgrades"_s, Value::record({{u"v_is_valid"_s, true}}))) {
        const int before = owned[u"v_valid_days"_s].toInt();
        updateDaysLeft(owned);
        if (owned[u"v_valid_days"_s].toInt() != before)
            _host.gateway.push(u"club_building_upgrades"_s, owned);
    }
}

void Stadium::buyUpgrade(const Call& call, Answer& answer)
{
    const Value upgrade = _host.rows.byId(u"building_upgrades"_s, call.parameters[u"building_upgrade_id"_s]);
    const Value id = Value::record({{u"building_upgrades_id"_s, upgrade[u"building_upgrades_id"_s]}});
    Value owned = _host.rows.matching(u"club_building_upgrades"_s, id).value(0);
    if (!upgrade.isRecord() || owned[u"v_is_valid"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, priceOf(upgrade, _host.time())))
        return;
    if (!owned.isRecord())
        owned = _host.rows.add(u"club_building_upgrades"_s,
                               Value::record({{u"building_upgrades_id"_s, upgrade[u"building_upgrades_id"_s]},
                                              {u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]},
                                              {u"name"_s, upgrade[u"name"_s]},
                                              {u"in_possession"_s, 1},
                                              {u"visible"_s, 1},
                                              {u"v_arena_building_category"_s, upgrade[u"arena_building_category"_s]},
                                              {u"v_image"_s, upgrade[u"v_image"_s]}}));
    prolong(owned, upgrade);
    answer.notify(u"club_building_upgrades"_s, owned);
}

void Stadium::extendUpgrade(const Call& call, Answer& answer)
{
    const Value owned = _host.rows.byId(u"club_building_upgrades"_s, call.rowId());
    const Value upgrade = _host.rows.byId(u"building_upgrades"_s, owned[u"building_upgrades_id"_s]);
    if (!upgrade.isRecord() || !owned[u"v_is_extend_allowed"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, priceOf(upgrade, _host.time())))
        return;
    prolong(owned, upgrade);
    answer.notify(u"club_building_upgrades"_s, owned);
}

void Stadium::prolong(Value owned, const Value& upgrade) const
{
    const double now = std::floor(_host.time());
    const double start = std::max(now, owned[u"valid_till"_s].isNone() ? 0 : owned[u"valid_till"_s].toNumber());
    owned.set(u"valid_till"_s, start + upgrade[u"contract_duration"_s].toNumber() * Day);
    updateDaysLeft(owned);
}

void Stadium::updateDaysLeft(Value owned) const
{
    const double days = std::ceil((owned[u"valid_till"_s].toNumber() - std::floor(_host.time())) / Day);
    owned.set(u"v_valid_days"_s, std::max(days, 0.0));
    owned.set(u"v_is_valid"_s, days > 0);
    owned.set(u"v_is_extend_allowed"_s, days <= MostDaysToExtend);
}

void Stadium::setUpgradeVisible(const Call& call, Answer& answer)
{
    Value owned = _host.rows.byId(u"club_building_upgrades"_s, call.rowId());
    if (!owned.isRecord())
        return answer.refuse(u"text_error_general"_s);
    owned.set(u"visible"_s, int(call.parameters[u"visible"_s].toBool()));
    answer.notify(u"club_building_upgrades"_s, owned);
}

bool Stadium::isThemeOpen(const Value& theme) const
{
    return theme[u"career_level"_s].toInt() <= _host.rows.row(u"club.own"_s)[u"v_career_level"_s].toInt();
}

void Stadium::buyTheme(const Call& call, Answer& answer)
{
    Value theme = _host.rows.byId(u"arena_theme"_s, call.parameters[u"arena_theme_id"_s]);
    if (!theme.isRecord() || !mustBeBought(theme) || !isThemeOpen(theme))
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, theme[u"costs_stars"_s].toNumber()))
        return;
    theme.set(u"v_in_possession"_s, true);
    answer.notify(u"arena_theme"_s, theme);
}

void Stadium::chooseTheme(const Call& call, Answer& answer)
{
    const Value theme = _host.rows.byId(u"arena_theme"_s, call.parameters[u"arena_theme_id"_s]);
    if (!theme.isRecord() || mustBeBought(theme) || !isThemeOpen(theme))
        return answer.refuse(u"text_error_general"_s);
    for (Value other : _host.rows.table(u"arena_theme"_s)) {
        const bool isChosen = looselyEqual(other[u"arena_theme_id"_s], theme[u"arena_theme_id"_s]);
        if (other[u"v_selected"_s].toBool() == isChosen)
            continue;
        other.set(u"v_selected"_s, isChosen);
        answer.notify(u"arena_theme"_s, other);
    }
    Value club = _host.rows.row(u"club.own"_s);
    const Value former = _host.rows.byId(u"arena_theme"_s, club[u"arena_current_theme_id"_s]);
    grow(club, u"reputation"_s, theme[u"reputation"_s].toNumber() - former[u"reputation"_s].toNumber());
    club.set(u"arena_current_theme_id"_s, theme[u"arena_theme_id"_s]);
    answer.notify(u"club"_s, club);
}

bool Stadium::checkName(const Value& name, Answer& answer) const
{
    const QString text = name.toText();
    const bool isTaken = !_host.rows.matching(u"club"_s, Value::record({{u"arena_name"_s, text}})).isEmpty();
    // The client has texts for these codes: one about spaces, and one about a name that is taken.
    if (text.trimmed() != text || text.isEmpty())
        answer.refuse(u"CLUB_3"_s);
    else if (isTaken)
        answer.refuse(u"CLUB_2"_s);
    return answer.isOk();
}

void Stadium::renameStadium(const Call& call, Answer& answer)
{
    const Value name = call.parameters[u"arena_name"_s];
    if (!checkName(name, answer) ||
        !_purse.pay(answer, _host.rows.row(u"v_config_game"_s)[u"cost_namechange"_s].toNumber(),
                    {.category = u"misc"_s}))
        return;
    const Value club = _host.rows.row(u"club.own"_s);
    // Changes the name in all rows that carry it, so that no answer which the client has kept is right any more.
    _host.rows.rename(club[u"arena_name"_s].toText(), name.toText());
    _host.gateway.outdateAll();
    answer.notify(u"club"_s, club);
}
