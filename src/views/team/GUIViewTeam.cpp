#include "views/team/GUIViewTeam.h"

#include "pending/GUIScreenTraining.h"
#include "pending/GUIScreenTransfers.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"

UtilsViewScreen::Entry GUIViewTeam::entry()
{
    return {classOf<GUIViewTeam>(),
            {
                classOf<GUIScreenPlayer>(),
                classOf<GUIScreenTraining>(),
                classOf<GUIScreenFormation>(),
                classOf<GUIScreenTransfers>(),
            }};
}
