#include "views/social/GUIViewSocial.h"

#include "pending/GUIScreenFriendList.h"
#include "pending/GUIScreenMails.h"
#include "pending/GUIScreenTellAFriend.h"

UtilsViewScreen::Entry GUIViewSocial::entry()
{
    return {classOf<GUIViewSocial>(),
            {
                classOf<GUIScreenFriendList>(),
                classOf<GUIScreenTellAFriend>(),
                classOf<GUIScreenMails>(),
            }};
}
