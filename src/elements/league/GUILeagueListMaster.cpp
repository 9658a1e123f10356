#include "elements/league/GUILeagueListMaster.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/ColorUtils.h"
#include "elements/league/GUIDataGridCell_LeaguePosition.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataLeague.h"
#include "game/rules/LeagueStructure.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/WhiteHead.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr double Side = 6, HeaderHeight = 26;
// The gap that a GUIMultiList leaves between its header and its rows.
static constexpr double BelowHeader = 6;
static constexpr int Clubs = 12;

void GUILeagueListMaster::build()
{
    _contBackground = make<GUIInfoContainer>(getContent());
    _contBackground->setSize(_width, _height);

    _multiList = make<GUIMultiList>(getContent());
    StyleGUIMultiList& style = *_multiList->styleGUIMultiList();
    style.nRatioLeftRight = 0.49;
    style.nWidthHorizontalContent = _width;
    style.bVerticalScrollable = false;
    style.nHeightAdditionalShadow = Side;
    for (const auto& header : {style.styleGUIDataGridLeftHeader, style.styleGUIDataGridRightHeader}) {
        header->nHeaderHeight = HeaderHeight;
        header->bIsSortable = false;
        header->bIsSelectable = false;
    }
    for (const auto& content : {style.styleGUIDataGridLeftContent, style.styleGUIDataGridRightContent}) {
        content->nCellHeight = (_height - 2 * Side - HeaderHeight) / Clubs;
        content->bHasAdditionalCellSeperatorLines = true;
        // The rows have no highlight, since their colours tell who goes up and down.
        content->styleGUIDataGridRow->colorDescrHighlight.nAlpha = 0;
    }
    _multiList->setSize(_width - 2 * Side, _height - 2 * Side);
    _multiList->move(Side, 0);
    buildColumns();
    _shSeparators = ShapePool::getShape(getContent());
    // The table appears with the first answer.
    _multiList->hide();
    // After each match day the server tells that the matches read before are out of date, and so is this table.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                        {this, &GUILeagueListMaster::onOutdated});
}

void GUILeagueListMaster::onOutdated()
{
    if (_league.isSet())
        getData(_league);
}

void GUILeagueListMaster::buildColumns()
{
    const auto head = [](const Literal& sLocaId, const Literal& sAlign) {
        ColumnParams params = whiteHead(sLocaId, sAlign);
        params.bSortable = false;
        return params;
    };
    _multiList->addLeftSectionColumn(u"position"_s, 0.34, classOf<GUIDataGridCell_LeaguePosition>(),
                                     head(u"label_position", GUI_Enum_Alignment::LEFT));
    _multiList->addLeftSectionColumn(u"club_name"_s, 0.66, classOf<GUIDataGridCell_TextBold>(),
                                     head(u"label_club", GUI_Enum_Alignment::LEFT));
    static constexpr std::pair<Literal, Literal> Figures[] = {
        {u"goals", u"label_goals"}, {u"diff", u"label_goaldifference"}, {u"points", u"label_points"},
        {u"wins", u"label_wins"},   {u"draws", u"label_draw_medium"},   {u"losses", u"label_defeats"}};
    for (const auto& [sName, sLocaId] : Figures)
        _multiList->addRightSectionColumn(sName, 1.0 / std::size(Figures), classOf<GUIDataGridCell_TextBold>(),
                                          head(sLocaId, GUI_Enum_Alignment::CENTER));
    for (const auto& section : {_multiList->dgHeaderLeftSection(), _multiList->dgHeaderRightSection()})
        for (const Ref<GUIDataGridHeaderCell>& cell : section->vectColumns())
            cell->txt()->move(cell->txt()->x(), cell->txt()->y() - 1);
}

void GUILeagueListMaster::getData(const LeagueId& league)
{
    // Until the answer comes, the clubs of the last league would stand under the name of the new one.
    if (_league != league) {
        Pen(_shSeparators).clear();
        _multiList->removeAllRows();
    }
    _league = league;
    _read.start([=, this] { return request(league); }, {this, &GUILeagueListMaster::onAnswer}, {}, u"getLeague"_s);
}

void GUILeagueListMaster::onAnswer(const Ref<DataVect>& rows)
{
    Pen(_shSeparators).clear();
    _multiList->show();
    _multiList->replaceRows([&] { onGetLeague(rows); });
    if (_multiList->getNumOfRows() == 0)
        _read.showEmpty();
}

void GUILeagueListMaster::addClub(Data_v_league_master& club, Rgb nNameColor)
{
    const auto figure = [](const QString& sText) {
        return CellText{.sText = sText, .nColor = UtilsColor::COLOR_WHITE};
    };
    _multiList->addRow(
        Value::record(
            {{u"position"_s, CellLeaguePosition{.nPos = club.pos, .nPrePos = club.old_pos, .nTendency = club.tendency}},
             {u"club_name"_s, CellText{.sText = club.club_name, .nColor = nNameColor}},
             {u"data"_s, &club}}),
        Value::record({{u"goals"_s, figure(u"%1 : %2"_s.arg(club.goals_shot).arg(club.goals_get))},
                       {u"diff"_s, figure(QString::number(club.goals_shot - club.goals_get))},
                       {u"points"_s, figure(QString::number(club.points))},
                       {u"wins"_s, figure(QString::number(club.wins))},
                       {u"draws"_s, figure(QString::number(club.ties))},
                       {u"losses"_s, figure(QString::number(club.losses))},
                       {u"data"_s, &club}}));
}

void GUILeagueListMaster::markZones(int nLayer)
{
    const StyleGUILeagueList& style = *_styleGUILeagueList;
    const bool bIsHighest = nLayer == 1, bIsLowest = nLayer == LeagueStructure::getLowestLayer(_league.sCcode);
    // A country's lowest layer shows the play-offs for going up, but on purpose not if it is the eighth.
    constexpr int DeepestLayer = 8;
    const bool bShowsClimbers = !(bIsLowest && nLayer == DeepestLayer);
    for (const LeagueZone& zone : LeagueStructure::zonesOf(nLayer)) {
        if (zone.kind == LeagueZone::WINNER && !bIsHighest) {
            // The green line stands under the champion, however many clubs go up.
            drawLine(1, style.nColorGreen);
            tint(zone.nFirst, zone.nCount, style.nColorGreen, style.nColorGreenAlphaOff, style.nColorGreenRightContent);
        } else if (zone.kind == LeagueZone::CLIMBER && bShowsClimbers) {
            drawLine(zone.nFirst + zone.nCount, style.nColorYellow);
        } else if (zone.kind == LeagueZone::RELEGATE && !bIsLowest) {
            drawLine(zone.nFirst, style.nColorYellow);
        } else if (zone.kind == LeagueZone::LOSER && !bIsLowest) {
            drawLine(zone.nFirst, style.nColorRed);
            tint(zone.nFirst, zone.nCount, style.nColorRed, style.nColorRedAlphaOff, style.nColorRedRightContent);
        }
    }
}

void GUILeagueListMaster::drawLine(int nRowsAbove, Rgb nColor)
{
    const double nRow = _multiList->styleGUIMultiList()->styleGUIDataGridLeftContent->nCellHeight;
    const double y = HeaderHeight + BelowHeader + nRowsAbove * nRow;
    Pen pen(_shSeparators);
    pen.lineStyle(2, nColor, 1, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
    pen.drawLine(Side, y, _width - Side, y);
}

void GUILeagueListMaster::tint(int nFirst, int nCount, Rgb nColor, Rgb nColorAlphaOff, Rgb nColorRight)
{
    constexpr double RightAlpha = 0.9;
    const StyleGUIDataGridRow& row = *_multiList->styleGUIMultiList()->styleGUIDataGridLeftContent->styleGUIDataGridRow;
    const Rgb nTint = Settings::ALPHA_ON() ? nColor : nColorAlphaOff;
    for (int i = nFirst; i < std::min(nFirst + nCount, _multiList->getNumOfRows()); ++i) {
        const bool bEven = i % 2 == 0;
        _multiList->dgContentLeftSection()->setRowColor(
            i, ColorUtils::getMultipliedColor(bEven ? row.nColorCellBgAA : row.nColorCellBgBA, nTint),
            bEven ? row.nAlphaCellBgAA : row.nAlphaCellBgBA);
        _multiList->dgContentRightSection()->setRowColor(i, nColorRight, RightAlpha);
    }
}
