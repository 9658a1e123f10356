#include "views/youth/GUIViewYouth.h"

#include "views/youth/screens/youthFormation/GUIScreenYouthFormation.h"
#include "views/youth/screens/youthLeague/GUIScreenYouthLeague.h"
#include "views/youth/screens/youthScouting/GUIScreenYouthScouting.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"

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
