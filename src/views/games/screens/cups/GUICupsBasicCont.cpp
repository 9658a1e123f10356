/*
 * Lets go of the controller before the base class takes the container down.
 */
#include "views/games/screens/cups/GUICupsBasicCont.h"

#include "views/games/screens/cups/GUICupsController.h"

void GUICupsBasicCont::onDestroy()
{
    _ctr = nullptr;
    GUI_KQ_Container::onDestroy();
}
