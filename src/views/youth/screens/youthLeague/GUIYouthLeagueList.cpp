#include "views/youth/screens/youthLeague/GUIYouthLeagueList.h"

#include "core/datas/DataVect.h"
#include "game/gateway/YouthGateway.h"
#include "game/records/DataYouth.h"

Ref<RPCRequest> GUIYouthLeagueList::request(const LeagueId& league) const { return YouthGateway::league(league); }

void GUIYouthLeagueList::onGetLeague(const Ref<DataVect>& rows)
{
    QList<Ref<Data_league_youth>> clubs = rows->getElements<Data_league_youth>();
    std::ranges::stable_sort(clubs, {}, [](const Ref<Data_league_youth>& club) { return club->pos; });
    for (const Ref<Data_league_youth>& club : clubs) {
        // The list finds the club's row again by this id.
        club->id(club->club_id);
        addClub(*club, UtilsColor::COLOR_TEXT_DATAGRID_GREY);
    }
}
