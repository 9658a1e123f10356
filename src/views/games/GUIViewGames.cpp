#include "views/games/GUIViewGames.h"

#include "views/games/screens/cup/GUIScreenCup.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/masters/GUIScreenMasters.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"

UtilsViewScreen::Entry GUIViewGames::entry()
{
    return {classOf<GUIViewGames>(),
            {
                classOf<GUIScreenLeague>(),
                classOf<GUIScreenCup>(),
                classOf<GUIScreenMasters>(),
                classOf<GUIScreenSchedule>(),
                classOf<GUIScreenLiveticker>(),
            }};
}
