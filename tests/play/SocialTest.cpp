#include "play/Play.h"
#include "views/social/screens/friendList/GUIScreenFriendList.h"
#include "views/social/screens/mails/GUIScreenMails.h"

namespace {

struct SocialTest : Play {};

} // namespace

TEST_F(SocialTest, FriendsAndRequestsAreListed)
{
    open<GUIScreenFriendList>();
    shot(u"friends"_s);
    driver->tap(u"RECEIVED"_s);
    driver->wait(1);
    shot(u"friends-in"_s);
    driver->tap(u"SENT"_s);
    driver->wait(1);
    shot(u"friends-out"_s);
}

TEST_F(SocialTest, AMailIsReadAndAnswered)
{
    open<GUIScreenMails>();
    driver->tap(u"Ingrid"_s);
    driver->wait(1);
    shot(u"mails"_s);
    driver->tap(u"REPLY"_s);
    driver->wait(1);
    shot(u"mails-new"_s);
}
