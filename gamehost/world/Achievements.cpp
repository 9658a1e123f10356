#include "gamehost/world/Achievements.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Matches.h"
#include "gamehost/world/News.h"

#include <algorithm>

namespace {

constexpr Literal TABLE = u"club_achievement";

bool isCompleted(const Value& achievement) { return achievement[u"state"_s].toText() != u"active"; }

} // namespace

Achievements::Achievements(const Host& host, const News& news)
    : _host(host),
      _news(news),
      _rewards(host),
      _countedTransfers(host.rows.table(u"transfer_history"_s).size()),
      _countedRecruits(recruits())
{
    _host.gateway.on(u"getData achievementInit"_s, [this](const Call&, Answer& answer) { answerRecent(answer); });
}

void Achievements::answerRecent(Answer& answer) const
{
    QList<Value> recent = _host.rows.matching(TABLE, Value::record({{u"host_recent"_s, 1}}));
    std::ranges::stable_sort(recent, std::greater(),
                             [](const Value& achievement) { return achievement[u"passed_stamp"_s].toNumber(); });
    for (const Value& achievement : std::as_const(recent))
        answer.add(TABLE, achievement);
    answer.add(u"v_achievement_summary"_s, _host.rows.row(u"v_achievement_summary"_s));
}

void Achievements::moveOn()
{
    const Rows& rows = _host.rows;
    const Value club = rows.row(u"club.own"_s);
    const auto sizeOf = [&](const QString& table, const Value& columns) {
        return int(rows.matching(table, columns).size());
    };
    reach(u"stadium_seats"_s, club[u"arena_seating"_s].toInt());
    const Value carPark =
        rows.matching(u"club_building"_s,
                      Value::record({{u"club_id"_s, club[u"club_id"_s]}, {u"v_category"_s, u"parking"_s}}))
            .value(0);
    reach(u"stadium_parking"_s, rows.byId(u"arena_building"_s, carPark[u"arena_building_id"_s])[u"capacity"_s].toInt());
    reach(u"employees"_s, sizeOf(u"employee"_s, Value::record({{u"status"_s, u"hired"}})));
    reach(u"friends"_s, sizeOf(u"buddylist"_s, Value::record({{u"buddyType"_s, u"buddy"}})));
    for (const qsizetype all = recruits(); _countedRecruits < all; ++_countedRecruits)
        count(u"youth_recruited"_s);
    const QList<Value> transfers = rows.table(u"transfer_history"_s);
    for (const Value& transfer : transfers.mid(_countedTransfers)) {
        if (transfer[u"status"_s].toText() == u"bought" && looselyEqual(transfer[u"club_id"_s], club[u"club_id"_s]))
            count(u"player_bought"_s);
    }
    _countedTransfers = transfers.size();
}

qsizetype Achievements::recruits() const
{
    return _host.rows.matching(u"youthplayer"_s, Value::record({{u"recruited"_s, 1}})).size();
}

void Achievements::countMatch(const Value& match, int side)
{
    constexpr int Victory = 15, Draw = 8, Defeat = 4;
    const int lead = leadOf(match, side);
    const int points = lead > 0 ? Victory : lead == 0 ? Draw : Defeat;
    _rewards.collect(Value::list({Value::record({{u"reward_type"_s, u"career_points"}, {u"amount"_s, points}})}));
    const QString type = match[u"match_type"_s].toText();
    if (type == u"league" && lead > 0)
        count(u"league_wins"_s);
    // Whoever wins has reached the next round.
    if (type == u"cup")
        reach(u"cup_round"_s, match[u"v_round"_s].toInt() + (lead > 0));
}

void Achievements::count(const QString& name)
{
    const Value known = _host.rows.matching(TABLE, Value::record({{u"v_name"_s, name}})).value(0);
    reach(name, known[u"v_counter"_s].toInt() + 1);
}

void Achievements::reach(const QString& name, int count)
{
    for (Value achievement : _host.rows.matching(TABLE, Value::record({{u"v_name"_s, name}}))) {
        if (count <= achievement[u"v_counter"_s].toInt())
            continue;
        achievement.set(u"v_counter"_s, count);
        if (!isCompleted(achievement) && count >= achievement[u"v_value_max"_s].toInt())
            complete(achievement);
    }
}

void Achievements::complete(Value achievement)
{
    achievement.set(u"state"_s, u"passed");
    achievement.set(u"passed_stamp"_s, std::floor(_host.time()));
    // Achievements with this mark are the answer to "getData achievementInit".
    achievement.set(u"host_recent"_s, 1);
    _rewards.collect(achievement[u"v_rewards"_s]);
    tellOfCards(achievement[u"v_rewards"_s]);
    // A child is a part of another achievement, and no news tell of it.
    if (!achievement[u"v_is_child"_s].toBool())
        tellOf(achievement);
    updateSummary();
    reachCombined();
}

void Achievements::tellOf(const Value& achievement) const
{
    // In the place of "##key##" the client shows the text of that key.
    const QString name = u"##label_achievement_%1##"_s.arg(achievement[u"v_name"_s].toText());
    _news.tell(newsOf({.name = u"achievement_passed"_s,
                       .category = u"career"_s,
                       .icon = u"MENU__AB_ACHIEVEMENTS"_s,
                       .place = u"career_achievements"_s,
                       .label = u"achievements_caps"_s},
                      Value::record({{u"achievement"_s, name}})));
}

void Achievements::reachCombined()
{
    const QList<Value> parts = _host.rows.matching(
        TABLE, Value::record({{u"v_is_child"_s, true}, {u"v_category_name"_s, u"achievement_club"}}));
    reach(u"stadium_complete"_s, int(std::ranges::count_if(parts, isCompleted)));
    reach(u"squad_complete"_s, completed({u"achievement_team"_s, u"achievement_sport"_s}));
    // "vyx_first" comes with any other achievement, "vyx_all" with many of them.
    reach(u"vyx_first"_s, 1);
    reach(u"vyx_all"_s, completed());
}

void Achievements::tellOfCards(const Value& rewards) const
{
    for (const Value& reward : rewards.values()) {
        if (reward[u"reward_type"_s].toText() == u"card")
            _news.tell(newsOf({.name = u"card_won"_s,
                               .category = u"cards"_s,
                               .icon = u"MENU__AB_ACHIEVEMENTS"_s,
                               .place = u"carddeck"_s,
                               .label = u"cards_caps"_s},
                              Value::record({{u"amount"_s, reward[u"amount"_s]}}),
                              Value::record({{u"param"_s, reward[u"entity"_s][u"card_id"_s]}})));
    }
}

int Achievements::completed(const QStringList& categories) const
{
    const QList<Value> all = _host.rows.table(TABLE);
    return int(std::ranges::count_if(all, [&](const Value& achievement) {
        return isCompleted(achievement) && !achievement[u"v_is_child"_s].toBool() &&
               (categories.isEmpty() || categories.contains(achievement[u"v_category_name"_s].toText()));
    }));
}

void Achievements::updateSummary() const
{
    Value summary = _host.rows.row(u"v_achievement_summary"_s);
    // Each item has the figures of one category, under its name. A copy of a record is the same record, so that set()
    // changes the summary.
    for (const Value& category : summary[u"category_stats"_s].items()) {
        for (const auto& [name, row] : category.members()) {
            Value figures = row;
            figures.set(u"finished"_s, completed({name}));
        }
    }
    summary.set(u"total_finished"_s, completed());
    for (const QString& read : {u"achievementInit"_s, u"achievementsCategory"_s})
        _host.gateway.outdate(u"getData"_s, read);
}
