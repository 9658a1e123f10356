#include "views/social/GUIViewSocial.h"

#include "pending/GUIScreenTellAFriend.h"
#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/mails/GUIScreenMails.h"

UtilsViewScreen::Entry GUIViewSocial::entry()
{
    return {classOf<GUIViewSocial>(),
            {
                classOf<GUIScreenFriendList>(),
                classOf<GUIScreenTellAFriend>(),
                classOf<GUIScreenMails>(),
            }};
}
