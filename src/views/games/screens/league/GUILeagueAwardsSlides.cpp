#include "views/games/screens/league/GUILeagueAwardsSlides.h"

#include "controls/BareTable.h"
#include "core/ComponentFactory.h"
#include "core/datas/DataVect.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "datas/DataLeague.h"
#include "elements/league/LeagueId.h"
#include "utils/LeagueStructure.h"

void GUILeagueAwardsSlide::buildList(const QString& sLocaTitle, double nValueWidth)
{
    constexpr double Margin = 12, Title = 32;
    const auto title = make<GUIText>(getContent());
    title->styleGUIText()->bBold = true;
    title->styleGUIText()->nColor = 0x707070;
    title->setSize(_width - 2 * Margin);
    title->setLocaText(sLocaTitle);
    title->move(Margin, GUIText::calcTextCenteredY(Title, StyleGUIText::STD));

    _list = ComponentFactory::createDatagrid(getContent());
    _list->styleGUIDataGrid()->bIsSelectable = false;
    _list->styleGUIDataGrid()->bIsSortable = false;
    _list->styleGUIDataGrid()->nCellHeight = 26;
    _list->setSize(_width - 2 * Margin, _height - Title - Margin);
    _list->move(Margin, Title);
    _list->addColumn(u"place"_s, 0.2, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::CENTER));
    if (nValueWidth < 0.8)
        _list->addColumn(u"club"_s, 0.8 - nValueWidth, classOf<GUIDataGridCell_TextBold>(),
                         aligned(GUI_Enum_Alignment::LEFT));
    _list->addColumn(u"value"_s, nValueWidth, classOf<GUIDataGridCell_TextBold>(),
                     aligned(nValueWidth < 0.8 ? GUI_Enum_Alignment::CENTER : GUI_Enum_Alignment::LEFT));
}

void GUILeagueAwardsSlide::addRow(const QString& sPlace, const QString& sClub, const QString& sValue)
{
    Value oRow = Value::record({{u"place"_s, sPlace}, {u"value"_s, sValue}});
    if (!sClub.isNull())
        oRow.set(u"club"_s, sClub);
    _list->addRow(oRow);
}

void GUILeagueAwardsPricesSlide::build() { buildList(u"label_league_rewards"_s, 0.8); }

void GUILeagueAwardsPricesSlide::getData(const LeagueId& league)
{
    const bool bLowest = league.nLayer == LeagueStructure::getLowestLayer(league.sCcode);
    for (const LeagueZone& zone : LeagueStructure::zonesOf(league.nLayer)) {
        const bool bDown = zone.kind == LeagueZone::RELEGATE || zone.kind == LeagueZone::LOSER;
        if (zone.kind == LeagueZone::NONE || (bDown && bLowest))
            continue;
        const QString sPlaces = zone.nCount == 1 ? QString::number(zone.nFirst + 1)
                                                 : u"%1 - %2"_s.arg(zone.nFirst + 1).arg(zone.nFirst + zone.nCount);
        addRow(sPlaces, {},
               GLocale::getLang(zone.kind == LeagueZone::WINNER && league.nLayer == 1 ? u"label_league_champion"_s
                                : zone.kind == LeagueZone::WINNER                     ? u"label_league_up"_s
                                : zone.kind == LeagueZone::CLIMBER                    ? u"label_playoffsup"_s
                                : zone.kind == LeagueZone::RELEGATE                   ? u"label_playoffsdown"_s
                                                                                      : u"label_league_down"_s));
    }
}

void GUILeagueAwardsGoalGetterSlide::build() { buildList(u"label_goalgetters"_s, 0.2); }

void GUILeagueAwardsGoalGetterSlide::getData(const LeagueId& league)
{
    startWaiting();
    _call.start(league.request(), {this, &GUILeagueAwardsGoalGetterSlide::onLeague},
                {this, &GUILeagueAwardsGoalGetterSlide::onFailure});
}

void GUILeagueAwardsGoalGetterSlide::onLeague(const Ref<DataVect>& rows)
{
    stopWaiting();
    QList<Ref<Data_league>> clubs = rows->getElements<Data_league>();
    std::ranges::stable_sort(clubs, std::greater(), [](const Ref<Data_league>& club) { return club->goals_shot; });
    for (qsizetype i = 0; i < clubs.size(); ++i)
        addRow(QString::number(i + 1), clubs[i]->club_name, QString::number(clubs[i]->goals_shot));
}
