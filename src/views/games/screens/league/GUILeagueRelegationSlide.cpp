/*
 * Fills one slide in up to two steps. getData() asks for the play-offs, and onPlayOffs() shows
 * their table and matches; if the answer has no clubs, readLeague() asks for the league table
 * instead, and onLeague() picks the clubs from the zones that lead into the play-offs. Both
 * answers pass through _shown, which remembers the records on display, so that a repeated answer
 * does not rebuild the slide. A notification about outdated matches starts the same path again.
 */
#include "views/games/screens/league/GUILeagueRelegationSlide.h"

#include "core/datas/DataVect.h"
#include "core/ui/text/MakeText.h"
#include "elements/league/GUIMatchTable.h"
#include "game/gateway/LeagueGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/rules/LeagueStructure.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUI_KQ_DataGrid.h"

static constexpr double Margin = 12, Info = 64, RowHeight = 28;

void GUILeagueRelegationSlide::build()
{
    _txtInfo = makeText(getContent(), {2 * Margin, Margin, _width - 4 * Margin}, noteText().lineSpacing(4).center());

    _clubs = make<GUI_KQ_DataGrid>(getContent());
    _clubs->styleGUIDataGrid()->bIsSelectable = false;
    _clubs->styleGUIDataGrid()->bIsSortable = false;
    _clubs->styleGUIDataGrid()->nCellHeight = RowHeight;
    _clubs->setSize(_width - 2 * Margin, _height - Info - Margin);
    _clubs->move(Margin, Info);
    _clubs->addColumn(u"pos"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    _clubs->addColumn(u"club"_s, 0.6, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    _clubs->addColumn(u"points"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    _clubs->hide();
    // After each match day the server tells that the matches read before are out of date.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                        {this, &GUILeagueRelegationSlide::reread});
}

// The notification can come before getData() has named a league, or on a slide that got
// setNoRelegation() instead. Then there is nothing to read again.
void GUILeagueRelegationSlide::reread()
{
    if (_league.isSet())
        getData(_league, _bUp);
}

void GUILeagueRelegationSlide::clear()
{
    // Forgetting the records belongs to emptying the slide. If they stayed, the next equal answer
    // would count as already shown, and the slide would remain empty.
    _shown = ShownRecords();
    _clubs->removeAllRows();
    // The member is emptied before the table is destroyed, so it does not keep pointing to a
    // destroyed element. It is null as long as no play-offs were shown.
    if (const Ref<GUIMatchTable> old = std::exchange(_matches, nullptr))
        old->destroy();
}

void GUILeagueRelegationSlide::addClub(qint64 nPos, const QString& sName, qint64 nPoints)
{
    // The keys must be those of the columns added in build().
    _clubs->addRow(Value::record(
        {{u"pos"_s, QString::number(nPos)}, {u"club"_s, sName}, {u"points"_s, QString::number(nPoints)}}));
    // build() and showAlone() hide the grid, so the first row has to bring it back.
    _clubs->show();
}

void GUILeagueRelegationSlide::setNoRelegation(bool bUp)
{
    showAlone(bUp ? u"text_relegation_noup"_s : u"text_relegation_nodown"_s);
}

void GUILeagueRelegationSlide::showInfo(const QString& sLocaId)
{
    _txtInfo->setLocaText(sLocaId);
    _txtInfo->move(_txtInfo->x(), Margin);
}

void GUILeagueRelegationSlide::showAlone(const QString& sLocaId)
{
    clear();
    _clubs->hide();
    _txtInfo->setLocaText(sLocaId);
    // The height can be measured only once the new text is set. In a slide 300 high, a text of 40
    // starts at (300 - 40) / 2 = 130.
    _txtInfo->move(_txtInfo->x(), (_height - _txtInfo->textHeight()) / 2, Rounded);
}

void GUILeagueRelegationSlide::getData(const LeagueId& league, bool bUp)
{
    // Both are stored before the read starts, because the handlers of the answers and reread()
    // take them from here.
    _league = league;
    _bUp = bUp;
    _read.start([=] { return LeagueGateway::playOffs(league, bUp); }, {this, &GUILeagueRelegationSlide::onPlayOffs});
}

void GUILeagueRelegationSlide::onPlayOffs(const Ref<DataVect>& rows)
{
    const QList<Ref<Data_league_relegation>> clubs = rows->getElements<Data_league_relegation>();
    if (clubs.isEmpty())
        return readLeague();
    if (_shown.are(rows->vectData()))
        return;
    clear();
    _shown = rows->vectData();
    showInfo(_bUp ? u"text_relegation_up_runs"_s : u"text_relegation_down_runs"_s);
    for (const Ref<Data_league_relegation>& club : clubs)
        addClub(club->pos, club->club_name, club->points);
    // The matches begin right below the last row of clubs. With four clubs that is 64 + 4 * 28 +
    // 12 = 188.
    const double y = Info + double(clubs.size()) * RowHeight + Margin;
    _matches = make<GUIMatchTable>(getContent());
    _matches->setSize(_width - 2 * Margin, _height - y - Margin);
    _matches->move(Margin, y);
    QList<Ref<Data_match>> matches = rows->getElements<Data_match>();
    // The sort is stable, so matches with the same kick-off keep the order in which they came.
    std::ranges::stable_sort(matches, {}, [](const Ref<Data_match>& match) { return match->gmt_time; });
    // Each club plays once a day, so four clubs make two matches. A single club would give 0,
    // which is raised to 1.
    const int nMatchesPerDay = std::max(int(clubs.size()) / 2, 1);
    _matches->setMatches(matches, nMatchesPerDay);
}

// Makes the same request as the table at the left, so that the cache answers it.
void GUILeagueRelegationSlide::readLeague()
{
    showInfo(_bUp ? u"text_relegation_up"_s : u"text_relegation_down"_s);
    _read.start([league = _league] { return LeagueGateway::clubs(league); },
                {this, &GUILeagueRelegationSlide::onLeague});
}

void GUILeagueRelegationSlide::onLeague(const Ref<DataVect>& rows)
{
    const QList<Ref<Data_league>> clubs = rows->getElements<Data_league>();
    if (clubs.isEmpty())
        return showAlone(u"text_info_nodata"_s);
    if (_shown.are(clubs))
        return;
    clear();
    _shown = clubs;
    // The places of the table from which clubs go into these play-offs.
    const LeagueZone::Kind kind = _bUp ? LeagueZone::CLIMBER : LeagueZone::RELEGATE;
    // The layer of the first club stands for the whole table. A zone is cut out by list index,
    // counted from 0: nFirst 2 and nCount 3 take the third to the fifth club. If the list is
    // shorter, mid() returns what is there.
    for (const LeagueZone& zone : LeagueStructure::zonesOf(int(clubs.first()->layer)))
        if (zone.kind == kind)
            for (const Ref<Data_league>& club : clubs.mid(zone.nFirst, zone.nCount))
                addClub(club->pos, club->club_name, club->points);
}
