#include "gamehost/world/LoginRewards.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"

#include <algorithm>
#include <cstdlib>

// The column with the place of today's reward, at which the client opens the list.
static constexpr Literal TODAY = u"v_account_level";
// The column with the id of the marathon that runs, or 0. The client opens the marathon at each login, but not for an id
// below 0: with that it rests until tomorrow, since today nothing more can be had.
static constexpr Literal MARATHON = u"login_marathon_preset_id";

LoginRewards::LoginRewards(const Host& host) : _host(host), _purse(host), _rewards(host)
{
    Gateway& gateway = host.gateway;
    gateway.on(u"processData rewardLoginBonus"_s, [this](const Call&, Answer& answer) { giveBonus(answer); });
    gateway.on(u"processData loginMarathon"_s, this, &LoginRewards::collect);
    gateway.on(u"processData loginMarathonFinish"_s, [this](const Call&, Answer& answer) { finishMarathon(answer); });
}

void LoginRewards::openDay() const
{
    const double today = days::startOf(_host.time());
    const QList<Value> all = _host.rows.table(u"login_marathon_item"_s);
    for (qsizetype day = 0; day < all.size(); ++day) {
        Value item = all[day];
        if (item[u"v_status"_s].toText() == u"current")
            item.set(u"v_status"_s, u"unlockable");
        if (item[u"v_startstamp"_s].toNumber() != today)
            continue;
        item.set(u"v_status"_s, u"current");
        _host.rows.row(u"login_marathon_preset"_s).set(TODAY, qint64(day));
    }
    _host.gateway.outdate(u"getData"_s, u"loginMarathonItems"_s);
}

void LoginRewards::beginDay()
{
    openDay();
    Value config = _host.rows.row(u"v_config_club"_s);
    // A midnight has passed since the club began. From its second day on the client offers the daily bonus.
    config.set(u"second_day"_s, true);
    config.set(MARATHON, std::abs(config[MARATHON].toInt()));
    // Tests start without gifts, and get none later.
    if (!_host.rows.row(u"v_config_info"_s)[u"host_greets"_s].toBool())
        return;
    // No call is answered here, so this answer goes nowhere. The row that is pushed at the end says the same.
    Answer unheard;
    const double today = days::startOf(_host.time());
    const bool isMarathonOver = std::ranges::all_of(_host.rows.table(u"login_marathon_item"_s), [&](const Value& item) {
        return item[u"v_startstamp"_s].toNumber() < today;
    });
    if (isMarathonOver)
        finishMarathon(unheard);
    // There is no bonus while a marathon runs, which then has its id here.
    const bool runsMarathon = config[MARATHON].toInt() != 0;
    if (!runsMarathon)
        _host.gateway.setClubConfig(u"login_bonus_rewarded"_s, 0, unheard);
    _host.gateway.push(u"v_config_club"_s, config);
}

void LoginRewards::beginClub()
{
    // In the row files the marathon is half over.
    setDays();
    _isMarathonAhead = _host.rows.row(u"v_config_info"_s)[u"host_greets"_s].toBool();
}

void LoginRewards::beginMarathon()
{
    if (!std::exchange(_isMarathonAhead, false))
        return;
    setDays();
    Value config = _host.rows.row(u"v_config_club"_s);
    config.set(MARATHON, _host.rows.row(u"login_marathon_preset"_s)[MARATHON]);
    _host.gateway.push(u"v_config_club"_s, config);
}

void LoginRewards::setDays()
{
    double day = days::startOf(_host.time());
    for (Value item : _host.rows.table(u"login_marathon_item"_s)) {
        item.set(u"v_status"_s, day > _host.time() ? u"hidden"_s : u"current"_s);
        item.set(u"v_startstamp"_s, day);
        day += days::Day;
    }
    _host.rows.row(u"login_marathon_preset"_s).set(TODAY, 0);
}

void LoginRewards::giveBonus(Answer& answer)
{
    const Value config = _host.rows.row(u"v_config_club"_s), boni = config[u"login_boni"_s];
    // The manager has taken the bonus on another phone.
    if (config[u"club_config"_s][u"login_bonus_rewarded"_s].toBool())
        return answer.notify(u"v_config_club"_s, config);
    _rewards.give(answer, u"money"_s, boni[u"login_bonus_money"_s].toInt(), {});
    _rewards.giveCareerPoints(answer, boni[u"login_bonus_careerpoints"_s].toInt(), u"misc"_s);
    _rewards.give(answer, u"matchpoints"_s, boni[u"login_bonus_matchpoints"_s].toInt(), {});
    _host.gateway.setClubConfig(u"login_bonus_rewarded"_s, 1, answer);
}

void LoginRewards::collect(const Call& call, Answer& answer)
{
    Value item = _host.rows.byId(u"login_marathon_item"_s, call.parameters[u"loginMarathonItemId"_s]);
    const bool isMissed = call.action == u"unlock";
    if (item[u"v_status"_s].toText() != (isMissed ? u"unlockable"_s : u"current"_s))
        return answer.refuse(u"text_error_general"_s);
    const Value preset = _host.rows.row(u"login_marathon_preset"_s);
    if (isMissed && !_purse.payStars(answer, preset[u"v_unlock_costs"_s].toNumber()))
        return;
    item.set(u"v_status"_s, u"won");
    _rewards.give(answer, item[u"type"_s].toText(), item[u"amount"_s].toInt(), item[u"item_id"_s]);
    const auto canBeHad = [](const Value& other) {
        const QString status = other[u"v_status"_s].toText();
        return status == u"current" || status == u"unlockable";
    };
    Value config = _host.rows.row(u"v_config_club"_s);
    if (std::ranges::none_of(_host.rows.table(u"login_marathon_item"_s), canBeHad))
        config.set(MARATHON, -std::abs(config[MARATHON].toInt()));
}

void LoginRewards::finishMarathon(Answer& answer)
{
    Value config = _host.rows.row(u"v_config_club"_s);
    config.set(MARATHON, 0);
    answer.notify(u"v_config_club"_s, config);
}
