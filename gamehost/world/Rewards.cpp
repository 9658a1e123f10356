#include "gamehost/world/Rewards.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <algorithm>
#include <cmath>

// Adds career points to those that the club has for its present level. Lifts it to the next ones, if there are enough.
static void addPoints(Value club, int points)
{
    double current = club[u"v_career_points_current"_s].toNumber();
    double wholeLevel = current + club[u"v_career_points_needed"_s].toNumber();
    current += points;
    while (current >= wholeLevel) {
        // What was gained beyond a level counts for the next, which takes 100 points more.
        current -= wholeLevel;
        wholeLevel += 100;
        grow(club, u"v_career_level"_s, 1);
    }
    club.set(u"v_career_points_current"_s, current);
    club.set(u"v_career_points_needed"_s, wholeLevel - current);
    grow(club, u"v_career_points_total"_s, points);
}

void Rewards::give(Answer& answer, const Value& rewards)
{
    for (const Value& reward : rewards.values()) {
        const QString type = reward[u"reward_type"_s].toText();
        const Value entity = reward[u"entity"_s];
        // A one-on-one brings an item, which has a type of its own.
        if (type == u"torvel1on1")
            give(answer, entity[u"v_torvel_1on1_reward_item_type"_s].toText(), entity[u"amount"_s].toInt(),
                 entity[u"fid"_s]);
        // Money is booked as a reward, unless it has a category of its own, such as a bank's interest.
        else if (const Value category = reward[u"host_category"_s]; category.toBool())
            _purse.earn(answer, reward[u"amount"_s].toNumber(), {category.toText()});
        else
            give(answer, type, reward[u"amount"_s].toInt(), entity[type + u"_id"_s]);
        // A present is a parcel with several things.
        for (const Value& item : entity[u"v_incentive_package_items"_s].values())
            give(answer, item[u"type"_s].toText(), item[u"amount"_s].toInt(),
                 item[u"v_data"_s][item[u"type"_s].toText() + u"_id"_s]);
    }
}

void Rewards::collect(const Value& rewards)
{
    Answer answer;
    give(answer, rewards);
    for (const auto& [table, rows] : answer.notifications()) {
        for (const Value& row : rows)
            _host.gateway.push(table, row);
    }
}

void Rewards::give(Answer& answer, const QString& type, int amount, const Value& id)
{
    if (type == u"money")
        return _purse.earn(answer, amount, {u"misc"_s});
    if (type == u"stars")
        return _purse.earnStars(answer, amount);
    if (type == u"card")
        return _deck.add(answer, id, std::max(1, amount));
    if (type == u"boosterpack" || type == u"booster") {
        for (int left = std::max(1, amount); left > 0; --left)
            _deck.addPack(answer, _host.rows.byId(u"boosterpack"_s, id));
        return;
    }
    if (type == u"pa" || type == u"premium")
        return givePremium(answer, amount);
    if (type == u"career_points")
        return giveCareerPoints(answer, amount, u"reward"_s);
    // All other types are given elsewhere: a trophy is in the club's profile before the news tell of it.
    if (type != u"matchpoints")
        return;
    Value resources = _host.rows.row(u"v_club_resources"_s);
    grow(resources, u"matchpoints"_s, amount);
    answer.notify(u"v_club_resources"_s, resources);
}

void Rewards::givePremium(Answer& answer, int days)
{
    constexpr int Day = 86400;
    Value account = _host.manager();
    Value resources = _host.rows.row(u"v_club_resources"_s);
    // Despite its name, this column is the moment at which the membership ends.
    account.set(u"package_duration"_s,
                std::max(std::floor(_host.time()), account[u"package_duration"_s].toNumber()) + days * Day);
    account.set(u"v_is_premium"_s, true);
    grow(account, u"v_premium_days_left"_s, days);
    grow(resources, u"premiumDaysLeft"_s, days);
    answer.notify(u"account"_s, account);
    answer.notify(u"v_club_resources"_s, resources);
}

void Rewards::giveCareerPoints(Answer& answer, int points, const QString& category, const QString& trigger)
{
    Value club = _host.rows.row(u"club.own"_s);
    addPoints(club, points);
    Value resources = _host.rows.row(u"v_club_resources"_s);
    const int updateId = resources[u"host_career_log"_s].toInt() + 1;
    resources.set(u"host_career_log"_s, updateId);
    const auto careerWith = [&club](const Value& updates) {
        return Value::record({{u"level"_s, club[u"v_career_level"_s]},
                              {u"points_current"_s, club[u"v_career_points_current"_s]},
                              {u"points_needed"_s, club[u"v_career_points_needed"_s]},
                              {u"last_updates"_s, updates}});
    };
    resources.set(u"career"_s, careerWith(Value::list()));
    // The new points go out in a row of their own. The one that is kept is sent again with the next money, and a header
    // that is built anew would show them once more.
    const Value update = Value::record(
        {{u"log_career_id"_s, updateId}, {u"category"_s, category}, {u"trigger"_s, trigger}, {u"points"_s, points}});
    answer.notify(u"club"_s, club);
    answer.notify(u"v_club_resources"_s, Value::record({{u"career"_s, careerWith(Value::list({update}))}}));
}
