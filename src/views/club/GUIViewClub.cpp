/*
 * Pairs the class of the club view with the classes of its screens in a single entry, without
 * making any of them.
 */
#include "views/club/GUIViewClub.h"

#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"
#include "views/club/screens/sponsors/GUIScreenSponsors.h"

UtilsViewScreen::Entry GUIViewClub::entry()
{
    // Screens are named by class alone, so each one listed needs its header included above.
    return {classOf<GUIViewClub>(),
            {
                classOf<GUIScreenArena>(),
                classOf<GUIScreenMerchandising>(),
                classOf<GUIScreenSponsors>(),
                classOf<GUIScreenFinances>(),
                classOf<GUIScreenBank>(),
                classOf<GUIScreenEmployees>(),
            }};
}
