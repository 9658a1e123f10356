#include "views/home/GUIViewHome.h"

#include "pending/GUIScreenProfile.h"

UtilsViewScreen::Entry GUIViewHome::entry()
{
    return {classOf<GUIViewHome>(),
            {
                classOf<GUIScreenProfile>(),
            }};
}
