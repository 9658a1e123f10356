#include "views/games/screens/league/GUILeagueList.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "game/gateway/LeagueGateway.h"
#include "game/records/DataLeague.h"
#include "game/rules/MatchLinks.h"
#include "look/controls/GUIMultiList.h"

void GUILeagueList::build()
{
    GUILeagueListMaster::build();
    _multiList->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILeagueList::onClub});
}

Ref<RPCRequest> GUILeagueList::request(const LeagueId& league) const { return LeagueGateway::clubs(league); }

void GUILeagueList::onGetLeague(const Ref<DataVect>& rows)
{
    const QList<Ref<Data_league>> clubs = rows->getElements<Data_league>();
    constexpr Rgb Grey = 0x70777C;
    for (const Ref<Data_league>& club : clubs)
        addClub(*club, club->v_inactive == 1 ? UtilsColor::COLOR_RED : Grey);
    if (!clubs.isEmpty())
        markZones(int(clubs.first()->layer));
}

void GUILeagueList::onClub()
{
    const int nRow = _multiList->getSelectedRowIndex();
    const Ref<Data_league> club = nRow < 0 ? nullptr : as<Data_league>(_multiList->getRowData(nRow));
    if (!club)
        return;
    if (club->v_inactive == 1)
        explainInactive();
    else
        MatchLinks::visit(club->club_id, club->db());
}

void GUILeagueList::explainInactive()
{
    constexpr int UntilRead = 3000, Width = 240;
    if (const Ref<GUIElement> old = std::exchange(_tooltip, nullptr); old && !old->bIsDestroyed())
        old->destroy();
    const auto tooltip = make<GUIClickTooltip>(_multiList->dgContentLeftSection()->getSelectedRow(),
                                               GUI_Enum_Alignment::RIGHT, BuildLater);
    tooltip->styleGUIContextContainer()->nMillisecondsToClose = UntilRead;
    tooltip->styleGUISimpleContextContainer()->nContextOffsetX = -16;
    tooltip->setSize(Width);
    tooltip->setLocaText(u"text_inactive_league"_s);
    tooltip->open();
    _tooltip = tooltip;
}
