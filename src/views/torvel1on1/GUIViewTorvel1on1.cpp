#include "views/torvel1on1/GUIViewTorvel1on1.h"

#include "pending/GUIScreenChallenges.h"
#include "pending/GUIScreenSpecialCups.h"
#include "pending/GUIScreenTorvelLadder.h"

UtilsViewScreen::Entry GUIViewTorvel1on1::entry()
{
    return {classOf<GUIViewTorvel1on1>(),
            {
                classOf<GUIScreenChallenges>(),
                classOf<GUIScreenTorvelLadder>(),
                classOf<GUIScreenSpecialCups>(),
            }};
}
