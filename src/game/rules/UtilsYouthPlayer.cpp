#include "game/rules/UtilsYouthPlayer.h"

#include "game/records/DataYouth.h"
#include "game/rules/LineUp.h"

bool UtilsYouthPlayer::isInSquad(const Data_youthplayer& player)
{
    return player.scouted > 0 && player.recruited > 0 && !(player.promoted > 0) && player.released <= 0;
}

double UtilsYouthPlayer::calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation)
{
    double nStrength = 0;
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        const qint64 nPlayerId = formation ? LineUp::playerAt(*formation, nPlace) : 0;
        const auto player = std::ranges::find(players, nPlayerId, &Data_youthplayer::youthplayer_id);
        if (nPlayerId == 0 || player == players.end() || (*player)->strength < 0)
            return std::numeric_limits<double>::quiet_NaN();
        nStrength += (*player)->strength;
    }
    return nStrength;
}
