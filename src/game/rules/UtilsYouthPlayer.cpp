/*
 * Decides from the columns of a row who belongs to the youth squad, keeps a squad list in step
 * with new rows, and adds up the strength of a line-up. The list is changed in place, and
 * membership is judged by isInSquad() on the new row alone.
 */
#include "game/rules/UtilsYouthPlayer.h"

#include "core/util/GLocale.h"
#include "game/records/DataFormation.h"
#include "game/records/DataYouth.h"
#include "game/rules/LineUp.h"

bool UtilsYouthPlayer::isInSquad(const Data_youthplayer& player)
{
    // A row may lack "promoted", which is NaN then. "promoted <= 0" would be false for it.
    return player.scouted > 0 && player.recruited > 0 && !(player.promoted > 0) && player.released <= 0;
}

bool UtilsYouthPlayer::updateSquad(QList<Ref<Data_youthplayer>>& squad, const Ref<Data_youthplayer>& player)
{
    // The id is compared and not the pointer, so a new object finds the old row of the same
    // footballer. Replacing it keeps his position in the list.
    const auto known = std::ranges::find(squad, player->youthplayer_id, &Data_youthplayer::youthplayer_id);
    const bool bWasIn = known != squad.end(), bIsIn = isInSquad(*player);
    if (bWasIn && bIsIn)
        *known = player;
    else if (bWasIn)
        squad.erase(known);
    else if (bIsIn)
        squad.append(player);
    return bWasIn || bIsIn;
}

QString UtilsYouthPlayer::formationName(const Data_youth_formation_type& type)
{
    return GLocale::getLang(u"label_formation_youth_"_s + type.type.toLower());
}

double UtilsYouthPlayer::calcYouthTeamMatchStrength(const QList<Ref<Data_youthplayer>>& players, const Data* formation)
{
    double nStrength = 0;
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        // Without a formation each place counts as empty, so the first pass already returns NaN. A
        // negative strength is one that is not known.
        const qint64 nPlayerId = formation ? LineUp::playerAt(*formation, nPlace) : 0;
        const auto player = std::ranges::find(players, nPlayerId, &Data_youthplayer::youthplayer_id);
        if (nPlayerId == 0 || player == players.end() || (*player)->strength < 0)
            return std::numeric_limits<double>::quiet_NaN();
        nStrength += (*player)->strength;
    }
    return nStrength;
}
