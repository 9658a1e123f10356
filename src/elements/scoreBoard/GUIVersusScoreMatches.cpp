#include "elements/scoreBoard/GUIVersusScoreMatches.h"

#include "core/util/GLocale.h"
#include "elements/scoreBoard/GUIScoreBoard.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUIVersusBar.h"

void GUIVersusScoreMatches::build()
{
    _versusBar = make<GUIVersusBar>(getContent());
    StyleGUIVersusBar& style = *_versusBar->styleGUIVersusBar();
    style.bDrawTopRounding = true;
    style.nTopRoundingHeight = 8;
    if (bIsBare)
        style.nHeightVersusBar = 30;
    const double nBar = style.nHeightVersusBar;
    // setMatch() brings the names of the clubs.
    _versusBar->setData(GLocale::getLang(u"label_vs_caps"_s), {}, {}, _width, nBar);
    _versusBar->move(0, _height - nBar);
    _scoreBoard = makeScoreBoard();
    _scoreBoard->bHasJumplinks = bHasJumplinks;
    _scoreBoard->bIsBare = bIsBare;
    _scoreBoard->setSize(_width, _height - nBar);
}

Ref<GUIScoreBoardStatic> GUIVersusScoreMatches::makeScoreBoard() { return make<GUIScoreBoard>(getContent()); }

Ref<GUIScoreBoardStatic> GUIVersusScoreMatchesStatic::makeScoreBoard()
{
    return make<GUIScoreBoardStatic>(getContent());
}

void GUIVersusScoreMatches::setMatch(const Ref<Data_match>& match)
{
    showClubs(*match);
    _scoreBoard->setMatch(match);
    if (match->v_is_bye)
        showBye(*match);
}

void GUIVersusScoreMatches::showBye(const Data_match& match)
{
    const bool bClubIsAtHome = match.club_1_id > 0;
    if (bClubIsAtHome)
        _versusBar->setAwayTeam(GLocale::getLang(u"label_bye"_s));
    else
        _versusBar->setHomeTeam(GLocale::getLang(u"label_bye"_s));
    _scoreBoard->setMatchResultLocaled(UtilsMatches::getByeResult(match));
    _scoreBoard->setMatchTime({});
}

void GUIVersusScoreMatches::showClubs(const Data_match& match)
{
    _versusBar->setHomeTeam(match.club_1_name);
    _versusBar->setAwayTeam(match.club_2_name);
    _scoreBoard->showClubs(match);
}
