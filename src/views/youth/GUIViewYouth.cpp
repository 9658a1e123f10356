#include "views/youth/GUIViewYouth.h"

#include "pending/GUIScreenYouthFormation.h"
#include "pending/GUIScreenYouthScouting.h"
#include "pending/GUIScreenYouthSquad.h"
#include "views/youth/screens/youthLeague/GUIScreenYouthLeague.h"

UtilsViewScreen::Entry GUIViewYouth::entry()
{
    return {classOf<GUIViewYouth>(),
            {
                classOf<GUIScreenYouthFormation>(),
                classOf<GUIScreenYouthLeague>(),
                classOf<GUIScreenYouthScouting>(),
                classOf<GUIScreenYouthSquad>(),
            }};
}
