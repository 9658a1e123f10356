#include "game/rules/PlayerCards.h"

#include "game/records/DataPlayer.h"
#include "game/rules/Rules.h"

QString competitionOf(const QString& sMatchType)
{
    // Matches and cards have different words for the masters.
    if (sMatchType == u"masters")
        return u"im"_s;
    const bool bKnown = sMatchType == u"league" || sMatchType == u"cup" || sMatchType == u"im";
    return bKnown ? sMatchType : QString();
}

int mostYellowCards(const QString& sCompetition)
{
    return sCompetition == u"league" ? Rules::MAX_YELLOW_CARDS_LEAGUE
           : sCompetition == u"cup"  ? Rules::MAX_YELLOW_CARDS_CUP
                                     : Rules::MAX_YELLOW_CARDS_IM;
}

const QString& PlayerCards::yellow()
{
    static const QString path = u"icons/card_yellow.swf"_s;
    return path;
}
const QString& PlayerCards::yellowYellow()
{
    static const QString path = u"icons/card_yellow_yellow.swf"_s;
    return path;
}
const QString& PlayerCards::red()
{
    static const QString path = u"icons/card_red.swf"_s;
    return path;
}

QString PlayerCards::icon(const Data_v_player_master& player, const QString& sCompetition)
{
    const bool bLeague = sCompetition == u"league", bCup = sCompetition == u"cup";
    if (!bLeague && !bCup && sCompetition != u"im")
        return {};
    const double nYellow = bLeague ? player.yellow_cards_actual
                           : bCup  ? player.yellow_cards_actual_cup
                                   : player.yellow_cards_actual_im;
    const double nRed = bLeague ? player.red_cards_actual
                        : bCup  ? player.red_cards_actual_cup
                                : player.red_cards_actual_im;
    if (nRed > 0 || nYellow > mostYellowCards(sCompetition))
        return red();
    if (nYellow > 1)
        return yellowYellow();
    return nYellow == 1 ? yellow() : QString();
}
