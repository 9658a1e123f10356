/*
 * Fills the screen with one panel under the club's full name, then reports each of the HOME
 * preloader steps as passed.
 */
#include "pending/GUIScreenProfile.h"

#include "container/GUI_KQ_Container.h"
#include "datas/DataClub.h"
#include "enums/Core_Enum_PreloaderSteps.h"
#include "observer/PreloadObserver.h"
#include "storage/DataStorage.h"

void GUIScreenProfile::build()
{
    const auto panel = make<GUI_KQ_Container>(getContainer());
    panel->setSize(_width, _height);
    // The club's data must be in DataStorage by now.
    panel->setTitle(DataStorage::dataClub()->v_name_full);
    for (const Literal step : Core_Enum_PreloaderSteps::HOME)
        PreloadObserver::passStep(step);
}
