/*
 * Describes the view for the one-on-ones by its class and the classes of its three screens, in the
 * order challenges, ladder and special cups.
 */
#include "views/torvel1on1/GUIViewTorvel1on1.h"

#include "views/torvel1on1/screens/challenges/GUIScreenChallenges.h"
#include "views/torvel1on1/screens/specialCups/GUIScreenSpecialCups.h"
#include "views/torvel1on1/screens/torvelLadder/GUIScreenTorvelLadder.h"

UtilsViewScreen::Entry GUIViewTorvel1on1::entry()
{
    return {classOf<GUIViewTorvel1on1>(),
            {
                classOf<GUIScreenChallenges>(),
                classOf<GUIScreenTorvelLadder>(),
                classOf<GUIScreenSpecialCups>(),
            }};
}
