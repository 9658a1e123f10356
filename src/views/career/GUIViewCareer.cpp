#include "views/career/GUIViewCareer.h"

#include "pending/GUIScreenAchievements.h"
#include "pending/GUIScreenTombola.h"

UtilsViewScreen::Entry GUIViewCareer::entry()
{
    return {classOf<GUIViewCareer>(),
            {
                classOf<GUIScreenTombola>(),
                classOf<GUIScreenAchievements>(),
            }};
}
