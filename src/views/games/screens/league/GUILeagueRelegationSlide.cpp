#include "views/games/screens/league/GUILeagueRelegationSlide.h"

#include "core/ComponentFactory.h"
#include "core/datas/DataVect.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/text/MakeText.h"
#include "elements/league/LeagueId.h"
#include "game/records/DataLeague.h"
#include "game/rules/LeagueStructure.h"
#include "look/controls/BareTable.h"

void GUILeagueRelegationSlide::build()
{
    constexpr double Margin = 12, Info = 64;
    _txtInfo = makeText(getContent(), {2 * Margin, Margin, _width - 4 * Margin}, noteText().lineSpacing(4).center());

    _clubs = ComponentFactory::createDatagrid(getContent());
    _clubs->styleGUIDataGrid()->bIsSelectable = false;
    _clubs->styleGUIDataGrid()->bIsSortable = false;
    _clubs->styleGUIDataGrid()->nCellHeight = 32;
    _clubs->setSize(_width - 2 * Margin, _height - Info - Margin);
    _clubs->move(Margin, Info);
    _clubs->addColumn(u"pos"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    _clubs->addColumn(u"club"_s, 0.6, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    _clubs->addColumn(u"points"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    _clubs->hide();
}

void GUILeagueRelegationSlide::setNoRelegation(bool bUp)
{
    showAlone(bUp ? u"text_relegation_noup"_s : u"text_relegation_nodown"_s);
}

void GUILeagueRelegationSlide::showAlone(const QString& sLocaId)
{
    _txtInfo->setLocaText(sLocaId);
    _txtInfo->move(_txtInfo->x(), (_height - _txtInfo->textHeight()) / 2, true);
}

// The same read as that of the table.
void GUILeagueRelegationSlide::getData(const LeagueId& league, bool bUp)
{
    _bUp = bUp;
    _txtInfo->setLocaText(bUp ? u"text_relegation_up"_s : u"text_relegation_down"_s);
    _read.start([=] { return league.request(); }, {this, &GUILeagueRelegationSlide::onLeague});
}

void GUILeagueRelegationSlide::onLeague(const Ref<DataVect>& rows)
{
    const QList<Ref<Data_league>> clubs = rows->getElements<Data_league>();
    if (clubs.isEmpty())
        return showAlone(u"text_info_nodata"_s);
    for (const LeagueZone& zone : LeagueStructure::zonesOf(int(clubs.first()->layer))) {
        if (zone.kind != (_bUp ? LeagueZone::CLIMBER : LeagueZone::RELEGATE))
            continue;
        for (const Ref<Data_league>& club : clubs.mid(zone.nFirst, zone.nCount))
            _clubs->addRow(Value::record({{u"pos"_s, QString::number(club->pos)},
                                          {u"club"_s, club->club_name},
                                          {u"points"_s, QString::number(club->points)}}));
    }
    _clubs->show();
}
