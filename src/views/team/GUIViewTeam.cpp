#include "views/team/GUIViewTeam.h"

#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/transfers/GUIScreenTransfers.h"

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
