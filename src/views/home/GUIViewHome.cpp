#include "views/home/GUIViewHome.h"

#include "views/home/screens/profile/GUIScreenProfile.h"

UtilsViewScreen::Entry GUIViewHome::entry()
{
    return {classOf<GUIViewHome>(),
            {
                classOf<GUIScreenProfile>(),
            }};
}
