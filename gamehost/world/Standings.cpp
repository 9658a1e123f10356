#include "gamehost/world/Standings.h"

#include "gamehost/world/Days.h"

#include <algorithm>
#include <tuple>

namespace {

// Counts a match for one of its clubs.
void countMatch(Value entry, int scored, int conceded)
{
    const auto add = [&](const QString& column, int by) { entry.set(column, entry[column].toInt() + by); };
    add(u"played_games"_s, 1);
    add(scored > conceded ? u"wins"_s : scored < conceded ? u"losses"_s : u"ties"_s, 1);
    add(u"points"_s, scored > conceded ? 3 : scored < conceded ? 0 : 1);
    add(u"goals_shot"_s, scored);
    add(u"goals_get"_s, conceded);
}

bool isBetter(const Value& a, const Value& b)
{
    const auto rank = [](const Value& entry) {
        return std::tuple(entry[u"points"_s].toInt(), entry[u"goals_shot"_s].toInt() - entry[u"goals_get"_s].toInt(),
                          entry[u"goals_shot"_s].toInt());
    };
    return rank(a) > rank(b);
}

QList<Value> rankedAfter(const QList<Value>& entries, const QList<Value>& matches)
{
    QList<Value> table;
    for (const Value& entry : entries) {
        Value counted = entry.copyOfMembers();
        for (const QString& column :
             {u"played_games"_s, u"wins"_s, u"ties"_s, u"losses"_s, u"points"_s, u"goals_shot"_s, u"goals_get"_s})
            counted.set(column, 0);
        counted.set(u"points"_s, -entry[u"penalty_points"_s].toInt());
        table.append(counted);
    }
    const auto entryOf = [&](const Value& club) {
        const auto found = std::find_if(table.begin(), table.end(),
                                        [&](const Value& entry) { return looselyEqual(entry[u"club_id"_s], club); });
        // What is counted for a club that is not in the table goes into a record that nobody reads.
        return found == table.end() ? Value::record() : *found;
    };
    for (const Value& match : matches) {
        const Value goals = match[u"v_live_goals"_s];
        countMatch(entryOf(match[u"club_1_id"_s]), goals.at(0).toInt(), goals.at(1).toInt());
        countMatch(entryOf(match[u"club_2_id"_s]), goals.at(1).toInt(), goals.at(0).toInt());
    }
    std::stable_sort(table.begin(), table.end(), isBetter);
    for (qsizetype index = 0; index < table.size(); ++index)
        table[index].set(u"pos"_s, int(index) + 1);
    return table;
}

} // namespace

QList<Value> standings(const QList<Value>& entries, const QList<Value>& matches)
{
    const auto dayOf = [](const Value& match) { return days::startOf(match[u"gmt_time"_s].toNumber()); };
    double lastDay = 0;
    for (const Value& match : matches)
        lastDay = std::max(lastDay, dayOf(match));
    QList<Value> earlier = matches;
    earlier.removeIf([&](const Value& match) { return dayOf(match) == lastDay; });
    const QList<Value> before = rankedAfter(entries, earlier);
    // Clubs that are equal keep the order that they had before.
    QList<Value> table = rankedAfter(before, matches);
    for (Value& entry : table) {
        const auto same = [&](const Value& other) { return looselyEqual(other[u"club_id"_s], entry[u"club_id"_s]); };
        const int oldPlace = (*std::ranges::find_if(before, same))[u"pos"_s].toInt(), place = entry[u"pos"_s].toInt();
        entry.set(u"old_pos"_s, oldPlace);
        entry.set(u"tendency"_s, oldPlace > place ? 1 : oldPlace < place ? -1 : 0);
    }
    return table;
}
