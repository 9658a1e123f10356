#include "views/opponent/screens/GUIScreenOpponentGames.h"

#include "game/records/DataClub.h"
#include "game/stores/DataStorageOpponent.h"

ScheduleClub GUIScreenOpponentGames::club() const
{
    const Ref<Data_club>& visited = DataStorageOpponent::dataClub();
    if (!visited)
        return {.bIsUser = false};
    return {.bIsUser = false,
            .nClubId = visited->club_id,
            .sClubDb = visited->club_db,
            .nFirstSeason = visited->v_first_season};
}
