#pragma once

#include "gamehost/GameHost.h"

// Lets the host choose the clubs of the masters once more, by what its rows say when it next looks. It has chosen them
// when it started.
inline void drawMastersAnew(GameHost& host)
{
    Rows& rows = host.rows();
    for (const QString& table : {u"im_subscription"_s, u"im_league"_s}) {
        for (const Value& row : rows.table(table))
            rows.remove(table, row);
    }
    const Value season = rows.row(u"v_config_game"_s)[u"season_current"_s];
    host.world().matches().withdraw(
        rows.matching(u"match"_s, Value::record({{u"match_type"_s, u"masters"}, {u"season"_s, season}})));
}
