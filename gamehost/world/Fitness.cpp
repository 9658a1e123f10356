#include "gamehost/world/Fitness.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/TransferHistory.h"

#include <QDateTime>
#include <QTimeZone>

#include <algorithm>
#include <cmath>

void Fitness::beginDay()
{
    // A night brings so much freshness, but no more than this in all. Who has more keeps it.
    constexpr int NightsRest = 6, Rested = 98;
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const int healedDays = healedOvernight();
    for (Value player : _host.rows.table(u"player"_s)) {
        const bool wasInjured = player[u"injury"_s].toInt() > 0;
        const bool wasReduced = player[u"v_sv_reduced_days"_s].toInt() > 0;
        if (wasInjured) {
            const int days = looselyEqual(player[u"club_id"_s], own) ? healedDays : 1;
            player.set(u"injury"_s, std::max(0, player[u"injury"_s].toInt() - days));
        }
        // The days for which the footballer learns less after a change of his training, and sells for less.
        for (const QString& daysLeft : {u"v_type_changed_days"_s, u"v_sv_reduced_days"_s}) {
            if (player[daysLeft].toInt() > 0)
                grow(player, daysLeft, -1);
        }
        if (wasReduced && player[u"v_sv_reduced_days"_s].toInt() == 0)
            player.set(u"v_current_sv"_s, player[u"v_max_sv"_s]);
        const int freshness = player[u"prop_freshness"_s].toInt();
        player.set(u"prop_freshness"_s, std::max(freshness, std::min(Rested, freshness + NightsRest)));
        player.set(u"age"_s, ageOf(player));
        if (wasInjured && player[u"injury"_s].toInt() == 0 && looselyEqual(player[u"club_id"_s], own))
            _news.tell(newsOf({.name = u"player_fit"_s,
                               .category = u"team"_s,
                               .icon = u"MENU__AB_SQUAD"_s,
                               .place = u"team_player"_s,
                               .label = u"squad_caps"_s},
                              Value::record({{u"player"_s, nameOf(player)}})));
    }
}

int Fitness::healedOvernight() const
{
    // The share of his days that an injured footballer is spared by the medical centre, and by the best doctor.
    const double byCentre = perks::buildingEffect(_host.rows, u"medical"_s) - 1, byDoctor = 0.25;
    const double spared = byCentre + byDoctor * perks::efficiencyOf(_host.rows, u"doctor"_s);
    const double pace = 1 / (1 - spared);
    const int today = days::numberOf(_host.time());
    return int(std::floor(today * pace) - std::floor((today - 1) * pace));
}

int Fitness::ageOf(const Value& player) const
{
    const auto dateOf = [](double stamp) {
        return QDateTime::fromSecsSinceEpoch(qint64(stamp), QTimeZone::utc()).date();
    };
    const QDate birthday = dateOf(player[u"v_birthday_stamp"_s].toNumber()), today = dateOf(_host.time());
    const int years = today.year() - birthday.year();
    const bool isBirthdayAhead = birthday.addYears(years) > today;
    return isBirthdayAhead ? years - 1 : years;
}
