#include "views/games/screens/schedule/GUIMatchReportYouth.h"

#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/scoreBoard/GUIScoreBoardStatic.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "look/controls/GUIVersusBar.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/games/screens/schedule/GUIMatchStatistics.h"
#include "views/games/screens/schedule/MatchReports.h"

void GUIMatchReportYouth::build()
{
    constexpr double VersusHeight = 120, CaptionY = 155, GridY = 180;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width, _height);
    panel->setLocaTitle(u"label_matchtimeline"_s);
    _versus = make<GUIVersusScoreMatchesStatic>(panel->getContainer());
    _versus->setSize(_width, VersusHeight);
    makeText(panel->getContainer(), {0, CaptionY, _width}, colorText(UtilsColor::COLOR_GRAY_DARK).center(),
             u"label_matchstatistics"_s);
    _statistics = make<GUIMatchStatistics>(panel->getContainer());
    _statistics->setSize(_width, panel->getContainerHeight() - GridY);
    _statistics->move(0, GridY);
}

void GUIMatchReportYouth::setData(const MatchReport& report)
{
    const auto& match = *as<Data_youthmatch>(report.match);
    showClubs(report);
    _versus->scoreBoard()->setMatchTypeText(GLocale::getLang(u"label_youthmatch_caps"_s));
    _statistics->removeAllRows();
    if (match.played) {
        _versus->scoreBoard()->setMatchResult(QString::number(match.goals_1), QString::number(match.goals_2));
        _statistics->addFigures(u"label_shotsgoal"_s, match.stat_shots_1, match.stat_shots_2);
        _statistics->addPercentages(u"label_possession"_s, match.stat_posession, 100 - match.stat_posession);
        _statistics->addPercentages(u"label_successpasses"_s, match.stat_pass_1, match.stat_pass_2);
        _statistics->addPercentages(u"label_successduels"_s, match.stat_tackling, 100 - match.stat_tackling);
        _statistics->addFigures(u"label_fouls"_s, match.stat_fouls_1, match.stat_fouls_2);
        _statistics->addPercentages(u"label_formation_bonus"_s, match.v_formationbonus_1, match.v_formationbonus_2);
    } else {
        _versus->scoreBoard()->setMatchResult(u"-"_s, u"-"_s);
        const QString sNone = u"-"_s;
        _statistics->addFigures(u"label_shotsgoal"_s, sNone, sNone);
        for (const Literal& sLocaId :
             {Literal(u"label_possession"), Literal(u"label_successpasses"), Literal(u"label_successduels")})
            _statistics->addPercentages(sLocaId, sNone, sNone);
        for (const Literal& sLocaId : {Literal(u"label_fouls"), Literal(u"label_formation_bonus")})
            _statistics->addFigures(sLocaId, sNone, sNone);
    }
}

void GUIMatchReportYouth::showClubs(const MatchReport& report)
{
    const auto name = [&](int nSide) {
        return report.clubs[nSide] ? report.clubs[nSide]->name : GLocale::getLang(u"label_club_deleted"_s);
    };
    const auto emblem = [&](int nSide) {
        return report.clubs[nSide] ? report.clubs[nSide]->dataAvatar : Data_v_avatar::getQuestionMarkLogo();
    };
    _versus->versusBar()->setHomeTeam(name(0));
    _versus->versusBar()->setAwayTeam(name(1));
    // Only the emblem of a club that still exists can be tapped.
    _versus->scoreBoard()->setHomeAvatar(emblem(0), bool(report.clubs[0]));
    _versus->scoreBoard()->setAwayAvatar(emblem(1), bool(report.clubs[1]));
}
