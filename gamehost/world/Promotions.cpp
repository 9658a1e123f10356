#include "gamehost/world/Promotions.h"

#include "gamehost/Rows.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/PlayOffs.h"

#include <algorithm>

void Promotions::exchangeClubs()
{
    for (const QString& country : _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s].keys())
        if (_leagues.hasMatches(country))
            exchangeClubs(country);
}

void Promotions::exchangeClubs(const QString& country)
{
    const int layers = _host.rows.row(u"v_config_game"_s)[u"valid_ccodes"_s][country][u"max_layer"_s].toInt();
    // Pairs of a club that goes up and one that goes down. All are found before the first club moves, since moving
    // changes the tables.
    QList<std::pair<Value, Value>> exchanges;
    for (int layer = 1; layer < layers; ++layer) {
        for (int division = 1; division <= _leagues.divisionsOf(layer); ++division) {
            const Value league = Value::record({{u"ccode"_s, country}, {u"layer"_s, layer}, {u"division"_s, division}});
            // The places of a table are marked: a "winner" goes up, a "loser" goes down, and whoever stands on a place
            // marked "relegate" defends it in the play-offs.
            QList<Value> down = _leagues.entriesMarked(league, u"loser"_s), up;
            for (const Value& lower : _leagues.leaguesBelow(league))
                up += _leagues.entriesMarked(lower, u"winner"_s);
            // The best of the play-offs get the places in the higher league. Who plays there already stays.
            const QList<Value> candidates = _playOffs.rankedCandidates(league);
            const qsizetype places = _leagues.entriesMarked(league, u"relegate"_s).size();
            for (qsizetype rank = 0; rank < candidates.size(); ++rank) {
                const bool isAbove = candidates[rank][u"layer"_s].toInt() == layer, shallBeAbove = rank < places;
                if (isAbove && !shallBeAbove)
                    down.append(candidates[rank]);
                else if (!isAbove && shallBeAbove)
                    up.append(candidates[rank]);
            }
            for (qsizetype pair = 0; pair < std::min(up.size(), down.size()); ++pair)
                exchanges.append({up[pair], down[pair]});
        }
    }
    for (auto& [riser, faller] : exchanges) {
        for (const QString& column : {u"layer"_s, u"division"_s}) {
            const Value place = riser[column];
            riser.set(column, faller[column]);
            faller.set(column, place);
        }
    }
}
