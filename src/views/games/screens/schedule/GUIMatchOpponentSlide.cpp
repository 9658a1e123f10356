#include "views/games/screens/schedule/GUIMatchOpponentSlide.h"

#include "core/datas/DataVect.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/contextContainer/GUIContextClub.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/gateway/MatchGateway.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/rules/ClubVisit.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/games/screens/schedule/GUIMatchStatistics.h"
#include "views/games/screens/schedule/MatchReports.h"

namespace {

constexpr double VersusHeight = 120, Gap = 5, ZonesHeight = 220;

} // namespace

void GUIMatchOpponentSlide::build()
{
    _panel = make<GUIInfoContainer>(getContent());
    _panel->setSize(_width, _height);
    _panel->setLocaTitle(u"label_matchstatistics"_s);
    _read.panel(_panel);
    // The statistics begin behind the lower edge of the score.
    buildStatistics(VersusHeight - Gap);
    _versus = make<GUIVersusScoreMatches>(_panel->getContainer());
    _versus->setSize(_width, VersusHeight);
    buildLastMatches(VersusHeight);
}

void GUIMatchOpponentSlide::buildStatistics(double y)
{
    // As many rows as showStatistics() adds. The table has its full height, since it scrolls together with the pitch
    // below.
    constexpr int Rows = 16;
    constexpr double RowHeight = 32;
    _scrollPane = make<GUIBlittedScrollPane>(_panel->getContainer());
    _scrollPane->setSize(_width, _panel->getContainerHeight() - y);
    _scrollPane->move(0, y);
    _statistics = make<GUIMatchStatistics>(_scrollPane->getContainer());
    _statistics->styleGUIDataGrid()->bHasScrollPane = false;
    _statistics->setSize(_scrollPane->getContainerWidth(), Rows * RowHeight);
    _zones = make<GUIField>(_scrollPane->getContainer());
    _zones->setSize(std::floor(GUIField::getWidthByHeight(ZonesHeight)), ZonesHeight);
    _zones->move((_scrollPane->getContainerWidth() - _zones->width()) / 2, Rows * RowHeight + 2 * Gap, Rounded);
}

void GUIMatchOpponentSlide::buildLastMatches(double y)
{
    constexpr double Edge = 10, CaptionY = 17, CaptionHeight = 20, RowHeight = 33;
    _spLastMatches = SpritePool::getSprite(_panel->getContainer());
    _spLastMatches->y(y);
    _txtLastMatches =
        makeText(_spLastMatches, {Edge, CaptionY, _width - 2 * Edge}, colorText(UtilsColor::COLOR_GRAY_DARK));

    const double yGrid = CaptionY + CaptionHeight + 6;
    _lastMatches = make<GUI_KQ_DataGrid>(_spLastMatches);
    StyleGUIDataGrid& style = *_lastMatches->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = false;
    style.bHasOutline = style.bHasAdditionalCellSeperatorLines = style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    _lastMatches->setSize(_width, _panel->getContainerHeight() - y - yGrid);
    _lastMatches->move(0, yGrid);
    const ColumnParams centered = {.sAlign = GUI_Enum_Alignment::CENTER};
    _lastMatches->addColumn(u"date"_s, 0.25, classOf<GUIDataGridCell_Date>(), centered);
    _lastMatches->addColumn(u"opponent"_s, 0.4, classOf<GUIDataGridCell_Text>(), centered);
    _lastMatches->addColumn(u"result"_s, 0.15, classOf<GUIDataGridCell_Text>(), centered);
    _lastMatches->addColumn(u"homeAway"_s, 0.1, classOf<GUIDataGridCell_Text>(), centered);
    _lastMatches->addColumn(u"more"_s, 0.1, classOf<GUIDataGridCell_ContextButton>(), centered);
}

void GUIMatchOpponentSlide::setData(const MatchReport& report)
{
    // The answer about the match that was shown before may still be on its way.
    _read.drop();
    _read.showContent();
    _match = as<Data_match>(report.match);
    _versus->setMatch(_match);
    const bool bIsOver = MatchObserverHandler::follow(_match)->timeState()->isOver();
    const bool bIsKnown = report.sides[0].formation || report.sides[1].formation;
    // A match without any line-up has no statistics either.
    _scrollPane->bIsVisible(bIsOver && bIsKnown);
    _spLastMatches->visible(!bIsOver);
    if (!bIsOver)
        return requestLastMatches();
    if (!bIsKnown)
        return;
    showStatistics(report);
    showZones(*_match);
    _scrollPane->update();
}

void GUIMatchOpponentSlide::showStatistics(const MatchReport& report)
{
    const Data_match& match = *_match;
    GUIMatchStatistics& table = *_statistics;
    // Adds a row with a figure of each line-up; "-" for a side without one.
    const auto add = [&](const QString& sLocaId, const auto& figure, const QString& sIcon = {}) {
        const auto of = [&](int nSide) {
            const Ref<Data_v_formation_stats>& formation = report.sides[nSide].formation;
            return formation ? Value(figure(*formation)) : Value(u"-"_s);
        };
        table.addFigures(sLocaId, of(0), of(1), sIcon);
    };
    using Side = Data_v_formation_stats;
    table.removeAllRows();
    add(u"label_effort"_s, [](const Side& side) { return UtilsFormation::getEffortLabel(int(side.engagement)); });
    add(u"label_tactic"_s, [](const Side& side) { return UtilsFormation::getTacticLabel(side.tactic); });
    add(u"label_formation"_s,
        [](const Side& side) { return GLocale::getLang(u"label_formation_%1"_s.arg(side.formation_type_id)); });
    table.addFigures(u"label_shotsgoal"_s, match.stat_shots_1, match.stat_shots_2);
    table.addFigures(u"label_corners"_s, match.stat_corner_1, match.stat_corner_2);
    table.addFigures(u"label_freekicks"_s, match.stat_freekick_1, match.stat_freekick_2);
    table.addFigures(u"label_penalty"_s, match.stat_penalty_1, match.stat_penalty_2);
    table.addFigures(u"label_fouls"_s, match.stat_fouls_1, match.stat_fouls_2);
    add(
        u"label_yellowcards"_s, [](const Side& side) { return side.v_p_ycards; }, u"icons/card_yellow.swf"_s);
    add(
        u"label_redcards"_s, [](const Side& side) { return side.v_p_rcards; }, u"icons/card_red.swf"_s);
    table.addPercentages(u"label_possession"_s, match.stat_posession, 100 - match.stat_posession);
    add(u"label_passes"_s, [](const Side& side) { return side.v_p_pass_r; });
    table.addPercentages(u"label_successpasses"_s, match.stat_pass_1, match.stat_pass_2);
    table.addPercentages(u"label_successduels"_s, match.stat_tack_1, match.stat_tack_2);
    table.addFigures(u"label_offside"_s, match.stat_offside_1, match.stat_offside_2);
    add(u"label_distance"_s, [](const Side& side) { return side.v_p_km; });
}

void GUIMatchOpponentSlide::showZones(const Data_match& match)
{
    constexpr int Zones = 9;
    constexpr bool Show = true;
    QStringList shares;
    for (int nZone = 1; nZone <= Zones; ++nZone)
        shares.append(match.get(u"spqr_%1"_s.arg(nZone)).toText() + u'%');
    _zones->showInfluences(Show, shares);
}

// Before the match

void GUIMatchOpponentSlide::requestLastMatches()
{
    // If the own club does not play, the home side counts as the opponent.
    const bool bOpponentIsAway = isOwnClub(_match->club_1_id, _match->club_1_db);
    const std::pair before(_nOpponentId, _sOpponentDb);
    _nOpponentId = bOpponentIsAway ? _match->club_2_id : _match->club_1_id;
    _sOpponentDb = bOpponentIsAway ? _match->club_2_db : _match->club_1_db;
    _sOpponentName = bOpponentIsAway ? _match->club_2_name : _match->club_1_name;
    // Until the answer comes, the matches of another club would stand here.
    if (before != std::pair(_nOpponentId, _sOpponentDb)) {
        _lastMatches->removeAllRows();
        _lastMatches->showEmptyText();
        _txtLastMatches->setText();
    }
    _read.start([nId = _nOpponentId, sType = _match->match_type] { return MatchGateway::lastOf(nId, sType); },
                {this, &GUIMatchOpponentSlide::onLastMatches}, {}, u"GetOpponentMatches"_s);
}

void GUIMatchOpponentSlide::addLastMatch(const Ref<Data_match>& match)
{
    const auto text = [](const QString& sText) {
        return CellText{.sText = sText, .nColor = UtilsColor::COLOR_GRAY_DARK};
    };
    const bool bIsHome = UtilsMatches::isAtHome(*match, _nOpponentId, _sOpponentDb);
    const ClubVisit other{bIsHome ? match->club_2_id : match->club_1_id, bIsHome ? match->club_2_db : match->club_1_db};
    _lastMatches->addRow(Value::record(
        {{u"date"_s, match->gmt_time},
         {u"opponent"_s, text(bIsHome ? match->club_2_name : match->club_1_name)},
         {u"result"_s, text(GLocale::getLang(u"label_gameresult"_s,
                                             Value::record({{u"0"_s, match->goals_1}, {u"1"_s, match->goals_2}})))},
         {u"homeAway"_s, text(GLocale::getLang(bIsHome ? u"label_home_short"_s : u"label_away_short"_s))},
         {u"more"_s, CellContextButton{.classContext = classOf<GUIContextClub>(), .data = other}},
         {u"data"_s, match}}));
}

void GUIMatchOpponentSlide::onLastMatches(const Ref<DataVect>& rows)
{
    refill(_lastMatches, [&] {
        for (const Ref<Data_match>& match : rows->getElements<Data_match>())
            addLastMatch(match);
    });
    _lastMatches->showEmptyText(_lastMatches->getNumOfRows() > 0 ? QString() : GLocale::getLang(u"text_info_nodata"_s));
    const QString sType = UtilsLoca::getMatchTypeLocaString(_match->match_type, _match->v_licenced_match != 0);
    _txtLastMatches->setText(GLocale::getLang(
        u"label_recentmatches"_s, Value::record({{u"clubname"_s, _sOpponentName}, {u"matchtype"_s, sType}})));
    _txtLastMatches->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
}
