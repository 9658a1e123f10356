/*
 * Describes the career view as an entry: its own class, followed by the classes of its screens.
 */
#include "views/career/GUIViewCareer.h"

#include "views/career/screens/achievements/GUIScreenAchievements.h"
#include "views/career/screens/tombola/GUIScreenTombola.h"

UtilsViewScreen::Entry GUIViewCareer::entry()
{
    return {classOf<GUIViewCareer>(),
            {
                classOf<GUIScreenTombola>(),
                classOf<GUIScreenAchievements>(),
            }};
}
