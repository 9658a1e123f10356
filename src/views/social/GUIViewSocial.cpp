#include "views/social/GUIViewSocial.h"

#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/mails/GUIScreenMails.h"
#include "views/social/screens/tellAFriend/GUIScreenTellAFriend.h"

UtilsViewScreen::Entry GUIViewSocial::entry()
{
    return {classOf<GUIViewSocial>(),
            {
                classOf<GUIScreenFriendList>(),
                classOf<GUIScreenTellAFriend>(),
                classOf<GUIScreenMails>(),
            }};
}
